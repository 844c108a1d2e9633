import { Picture } from '#kit';

/** Where a sniper aims; code makes it as long as the way. */
export default <Picture name="sniperLine" image="img/bullet/aim" size={[10, 200]} anchor={[0.5, 0]} />;
