import { Banner } from '#kit';

/** Banner that announces a new wave. */
export default <Banner name="GameTitleToast_1" />;
