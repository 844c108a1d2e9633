/*
 * Combines the shared level-end popup with this mode's view and defeat reason.
 */
import { M36_Pop_GameEnd } from '#game/module/ModeAllOutAttack/view/M36_Pop_GameEnd';
import { LevelEndPopup } from '#kit';

export default (
  <LevelEndPopup name="M36_Pop_GameEnd" view={<M36_Pop_GameEnd />} defeatReason="敌人冲到了炮台" />
);
