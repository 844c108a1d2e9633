import { Banner } from '#kit';

export default <Banner name="GameTitleToast_Start" image="img/kit/title_blue" text="战斗开始" />;
