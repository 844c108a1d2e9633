import { Banner } from '#kit';

/** Banner that warns of a danger. */
export default <Banner name="GameTitleToast_3" image="img/kit/title_red" />;
