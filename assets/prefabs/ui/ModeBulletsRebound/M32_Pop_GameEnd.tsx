import { M32_Pop_GameEnd } from '#game/module/ModeBulletsRebound/view/M32_Pop_GameEnd';
import { LevelEndPopup } from '#kit';

export default <LevelEndPopup name="M32_Pop_GameEnd" view={<M32_Pop_GameEnd />} />;
