import { Picture } from '#kit';

/** A sniper's aiming line. Its length is set during the fight, because it depends on the distance to the target. */
export default <Picture name="sniperLine" image="img/bullet/aim" size={[10, 200]} anchor={[0.5, 0]} />;
