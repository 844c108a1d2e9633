import { M39_FightUIView } from '#game/module/ModeJumpBall/view/M39_FightUIView';
import { LevelOverlay } from '#kit';

export default (
  <LevelOverlay name="M39_FightUIView" view={<M39_FightUIView />} hint="按住屏幕可左右移动" hintY={-510} />
);
