import { Banner } from '#kit';

/** Names the wave that begins. */
export default <Banner name="GameTitleToast_1" />;
