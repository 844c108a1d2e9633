import { Picture } from '#kit';

/** A sniper's aiming line. Code stretches it to the length of the shot. */
export default <Picture name="sniperLine" image="img/bullet/aim" size={[10, 200]} anchor={[0.5, 0]} />;
