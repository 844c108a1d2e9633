import { Picture } from '#kit';

/** A sniper's aiming line. Code sets its length, which depends on the distance of the target. */
export default <Picture name="sniperLine" image="img/bullet/aim" size={[10, 200]} anchor={[0.5, 0]} />;
