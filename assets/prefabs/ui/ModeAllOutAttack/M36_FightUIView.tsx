/*
 * Lays the goal, the hint and the message position of this mode over the fight through the shared
 * overlay, and pins the castle's health bar 8 below the top, centered.
 */
import { Widget } from '#engine';
import { ScreenMatch } from '#game/component/UI/ScreenMatch';
import { M36_FightUIView } from '#game/module/ModeAllOutAttack/view/M36_FightUIView';
import { BossHpBar, LevelOverlay } from '#kit';

export default (
  <LevelOverlay
    name="M36_FightUIView"
    view={<M36_FightUIView />}
    goalText="攻下上方的城堡"
    hintText="拖动炮台，让士兵穿过门"
    messageY={190}
    tutorialHandY={-600}
  >
    <BossHpBar barNodeName="baseHealth" textNodeName="percent" text="100" size={[440, 44]}>
      <Widget top={8} horizontalCenter={0} />
      <ScreenMatch />
    </BossHpBar>
  </LevelOverlay>
);
