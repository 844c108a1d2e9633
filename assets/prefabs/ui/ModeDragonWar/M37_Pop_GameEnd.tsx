import { M37_Pop_GameEnd } from '#game/module/ModeDragonWar/view/M37_Pop_GameEnd';
import { LevelEndPopup } from '#kit';

export default (
  <LevelEndPopup name="M37_Pop_GameEnd" view={<M37_Pop_GameEnd />} defeatReason="你的龙太小了" />
);
