import { Banner } from '#kit';

/** Banner for all announcements that aren't about waves. */
export default <Banner name="GameTitleToast_2" image="img/kit/title_blue" />;
