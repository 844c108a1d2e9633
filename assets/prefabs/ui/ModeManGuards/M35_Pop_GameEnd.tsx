import { M35_Pop_GameEnd } from '#game/module/ModeManGuards/view/M35_Pop_GameEnd';
import { LevelEnd } from '#kit';

export default <LevelEnd name="M35_Pop_GameEnd" view={<M35_Pop_GameEnd />} />;
