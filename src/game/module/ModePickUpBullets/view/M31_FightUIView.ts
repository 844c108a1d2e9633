import { component, Vec2 } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import { LevelHud } from '#game/module/miniGames/LevelHud';
import { GameUtil } from '#game/util/GameUtil';

const MONSTER_PREVIEW_SECONDS = 2;
/**
 * Maximum horizontal distance between the camera and the centre of the field. At this distance, the camera shows where
 * the monsters come from, but not the end of the ground.
 */
const MAX_CAMERA_X = 125;

@component('M31_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M31_FightUIView extends LevelHud {
  /** Click handler. The button with the data "Lock" shows the first monster for a moment. */
  override onBtn(_event: unknown, data: string): void {
    const { game } = this;
    const [first] = game?.monsterMap.map.values() ?? [];
    if (data !== 'Lock' || !game || !first) return;
    const { x, y } = first.node;
    game.gameCamera.lookPos.setVal(GameUtil.clampf(x, -MAX_CAMERA_X, MAX_CAMERA_X), y);
    Time.delay(MONSTER_PREVIEW_SECONDS, () => game.gameCamera.lookPos.set(Vec2.ZERO));
  }
}
