import { M38_Pop_GameEnd } from '#game/module/ModeGuardingMid/view/M38_Pop_GameEnd';
import { LevelEndPopup } from '#kit';

export default (
  <LevelEndPopup
    name="M38_Pop_GameEnd"
    view={<M38_Pop_GameEnd />}
    defeatReason="僵尸冲过了小帅"
    bannerStyle="ribbon"
    replayAdPlacementName="tidedefend"
  />
);
