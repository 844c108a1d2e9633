import { component, field, Label } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { translate } from '#game/language/LanguageFun';
import { LevelHud } from '#game/module/miniGames/LevelHud';
import { type GateSpec, GateType } from '../game/gates';

@component('M37_FightUIView')
@MVC.uilayer(MVC.eUILayer.Main)
export class M37_FightUIView extends LevelHud {
  @field(Label) powerLabel!: Label;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.M37_DragonWarPowerChange, this.powerChange, this);
    Notifier.changeListener(on, ListenID.M37_Wall_Enter, this.onGateReached, this);
  }

  /** Hides the hints when the battle starts, because the player can't steer in the battle. */
  private onGateReached([type]: GateSpec): void {
    if (type === GateType.Door) this.hideGoalAndHint();
  }

  powerChange(power: number): void {
    this.powerLabel.string = translate('战力:') + power;
  }
}
