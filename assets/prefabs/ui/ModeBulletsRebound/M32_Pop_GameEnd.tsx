import { M32_Pop_GameEnd } from '#game/module/ModeBulletsRebound/view/M32_Pop_GameEnd';
import { LevelEnd } from '#kit';

export default <LevelEnd name="M32_Pop_GameEnd" view={<M32_Pop_GameEnd />} />;
