import { M34_Pop_GameEnd } from '#game/module/ModeTideDefend/view/M34_Pop_GameEnd';
import { LevelEndPopup } from '#kit';

export default (
  <LevelEndPopup
    name="M34_Pop_GameEnd"
    view={<M34_Pop_GameEnd />}
    defeatReason="僵尸冲过了炮台"
    replayAdPlacementName="tidedefend"
  />
);
