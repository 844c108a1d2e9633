import { M39_FightUIView } from '#game/module/ModeJumpBall/view/M39_FightUIView';
import { LevelOverlay } from '#kit';

export default (
  <LevelOverlay
    name="M39_FightUIView"
    view={<M39_FightUIView />}
    goalText="别让球落空，跳进终点的篮子"
    hintText="拖动地板，接住小球"
    tutorialHandY={-480}
  />
);
