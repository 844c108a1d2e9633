import { component, Vec2 } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import { LevelHud } from '#game/module/smallModes/LevelHud';
import { GameUtil } from '#game/util/GameUtil';

/** Seconds for which the camera looks at who is coming. */
const LOOK = 2;
/** So far to a side it sees where they come from, but not where the ground ends. */
const ASIDE = 125;

@component('M31_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M31_FightUIView extends LevelHud {
  /** Click handler: "Lock" shows the first monster for a moment. */
  override onBtn(_event: unknown, what: string): void {
    const { game } = this;
    const [first] = game?.monsterMap.map.values() ?? [];
    if (what !== 'Lock' || !game || !first) return;
    const { x, y } = first.node;
    game.gameCamera.lookPos.setVal(GameUtil.clampf(x, -ASIDE, ASIDE), y);
    Time.delay(LOOK, () => game.gameCamera.lookPos.set(Vec2.ZERO));
  }
}
