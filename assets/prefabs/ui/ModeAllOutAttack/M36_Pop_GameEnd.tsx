import { M36_Pop_GameEnd } from '#game/module/ModeAllOutAttack/view/M36_Pop_GameEnd';
import { LevelEnd } from '#kit';

export default <LevelEnd name="M36_Pop_GameEnd" view={<M36_Pop_GameEnd />} defeatReason="敌人冲到了炮台" />;
