import { M34_Pop_GameEnd } from '#game/module/ModeTideDefend/view/M34_Pop_GameEnd';
import { LevelEnd } from '#kit';

export default (
  <LevelEnd
    name="M34_Pop_GameEnd"
    view={<M34_Pop_GameEnd />}
    defeatReason="僵尸冲过了炮台"
    replayAdScene="tidedefend"
  />
);
