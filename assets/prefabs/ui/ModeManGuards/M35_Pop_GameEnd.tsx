import { M35_Pop_GameEnd } from '#game/module/ModeManGuards/view/M35_Pop_GameEnd';
import { LevelEndPopup } from '#kit';

export default <LevelEndPopup name="M35_Pop_GameEnd" view={<M35_Pop_GameEnd />} />;
