import { component, field, Label } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { M20Equipitem } from './M20Equipitem';
import { unlockText } from './unlockText';

/** A card that the player has yet to win. */
@component('M20EquipitemBlock')
export class M20EquipitemBlock extends M20Equipitem {
  @field(Label) lockinfo!: Label;

  override resetState(): void {
    super.resetState();
    this.equipLv.node.setActive(false);
    this.equipImg!.node.setGray(true);
    this.lockinfo.string = unlockText(this.equipcfg, this.mode.fragmentsPack.has(this.equipID));
  }

  /** Click handler. */
  showInfo(): void {
    Notifier.send(ListenID.M20_ShowEquipInfo, MVC.openArgs().setParam({ equipid: this.equipID }));
  }
}
