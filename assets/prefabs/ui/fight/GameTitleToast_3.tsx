import { Banner } from '#kit';

/** Warns of what is coming. */
export default <Banner name="GameTitleToast_3" image="img/kit/title_red" />;
