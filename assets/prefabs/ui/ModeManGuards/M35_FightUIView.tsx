import { M35_FightUIView } from '#game/module/ModeManGuards/view/M35_FightUIView';
import { LevelOverlay } from '#kit';

export default (
  <LevelOverlay
    name="M35_FightUIView"
    view={<M35_FightUIView />}
    goalText="消灭所有敌人，自己别中弹"
    hintText="滑动一起转，松手一起射"
    tutorialHandY={330}
  />
);
