import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelHud } from '#game/module/miniGames/LevelHud';
import { Gate } from '../game/Gate';

const isGate = (entity: unknown): boolean => entity instanceof Gate;

@component('M34_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M34_FightUIView extends LevelHud {
  /**
   * When only zombies are visible, replaces the steering hint with the goal of the level, because the hint mentions a
   * gate.
   */
  override onUpdate(): void {
    if (!this.hint!.active) return;
    const { size, arr } = this.game!.monsterMap;
    if (size > 0 && !arr.some(isGate)) this.setSteeringHintVisible(false);
  }
}
