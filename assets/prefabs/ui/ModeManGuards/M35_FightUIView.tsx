import { M35_FightUIView } from '#game/module/ModeManGuards/view/M35_FightUIView';
import { LevelOverlay } from '#kit';

export default (
  <LevelOverlay
    name="M35_FightUIView"
    view={<M35_FightUIView />}
    hint="左右滑动瞄准，松手开火"
    hintBottom={520}
  />
);
