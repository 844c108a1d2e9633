import { M30_Pop_GameEnd } from '#game/module/ModeThrowingKnife/view/M30_Pop_GameEnd';
import { LevelEnd } from '#kit';

export default <LevelEnd name="M30_Pop_GameEnd" view={<M30_Pop_GameEnd />} />;
