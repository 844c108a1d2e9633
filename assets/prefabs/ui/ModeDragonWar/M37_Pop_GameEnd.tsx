import { M37_Pop_GameEnd } from '#game/module/ModeDragonWar/view/M37_Pop_GameEnd';
import { LevelEnd } from '#kit';

export default <LevelEnd name="M37_Pop_GameEnd" view={<M37_Pop_GameEnd />} defeatReason="你的龙太小了" />;
