import { component, field, Label } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { getUnlockConditionText } from './getUnlockConditionText';
import { M20Equipitem } from './M20Equipitem';

/** Card for a piece of equipment that the player doesn't own yet. */
@component('M20EquipitemBlock')
export class M20EquipitemBlock extends M20Equipitem {
  @field(Label) lockinfo!: Label;

  override resetState(): void {
    super.resetState();
    this.equipLv.node.setActive(false);
    this.equipImg!.node.setGray(true);
    this.lockinfo.string = getUnlockConditionText(this.equipcfg, this.mode.fragmentsPack.has(this.equipID));
  }

  /** Click handler for the card. Opens the details of the piece. */
  showInfo(): void {
    Notifier.send(ListenID.M20_ShowEquipInfo, MVC.openArgs().setParam({ equipid: this.equipID }));
  }
}
