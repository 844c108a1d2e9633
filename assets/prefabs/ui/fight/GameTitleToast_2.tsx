import { Banner } from '#kit';

/** For what a mode has to tell beside its waves. */
export default <Banner name="GameTitleToast_2" image="img/kit/title_blue" />;
