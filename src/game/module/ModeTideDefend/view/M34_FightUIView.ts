import { component } from '#engine';
import { MVC } from '#game/framework/MVC';
import { LevelHud } from '#game/module/smallModes/LevelHud';
import { Gate } from '../game/Gate';

const isGate = (one: unknown): boolean => one instanceof Gate;

@component('M34_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M34_FightUIView extends LevelHud {
  /** How to steer speaks of a gate: once only zombies are in sight, it says what wins. */
  override onUpdate(): void {
    if (!this.hint!.active) return;
    const { size, arr } = this.game!.monsterMap;
    if (size > 0 && !arr.some(isGate)) this.teach(false);
  }
}
