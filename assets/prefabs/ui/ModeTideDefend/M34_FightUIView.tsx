import { M34_FightUIView } from '#game/module/ModeTideDefend/view/M34_FightUIView';
import { LevelOverlay } from '#kit';

export default (
  <LevelOverlay
    name="M34_FightUIView"
    view={<M34_FightUIView />}
    goalText="别让僵尸冲过炮台"
    hintText="拖动炮台，走进蓝色的门"
  />
);
