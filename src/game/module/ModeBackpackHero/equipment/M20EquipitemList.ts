import { component, field, Node, tween } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { popIn } from '../lobby/popIn';
import { pulse } from '../lobby/pulse';
import type { M20_PrePare_Equip } from './M20_PrePare_Equip';
import { M20Equipitem } from './M20Equipitem';

/** A card that the player owns: a tap offers what can be done with it. */
@component('M20EquipitemList')
export class M20EquipitemList extends M20Equipitem {
  /** What a tap offers. */
  @field(Node) dropNode!: Node;
  @field(Node) btninfo!: Node;
  @field(Node) btnuse!: Node;
  @field(Node) btndel!: Node;

  private get view(): M20_PrePare_Equip | undefined {
    return Notifier.call(CallID.M20_SelectEquip);
  }

  override resetState(): void {
    super.resetState();
    this.btndel.setActive(!!this.isEquip);
    this.btnuse.setActive(!this.isEquip);
    this.dropNode.setActive(false);
    this.showSwap(this.view?.cutSelectEquip ?? 0);
  }

  /** Click handler. */
  onClick(): void {
    this.view?.onClickItem(this);
  }

  /** Opens what a tap offers, or closes it again. */
  toggleDrop(): void {
    if (this.dropNode.active) this.dropNode.active = false;
    else popIn(this.dropNode);
  }

  /** Click handlers of the drop-down. Who comes back from the details sees the card again. */
  showInfo(): void {
    this.dropNode.active = false;
    Notifier.send(ListenID.M20_ShowEquipInfo, MVC.openArgs().setParam({ equipid: this.equipID }));
  }

  select(): void {
    this.view?.onSelectItem(this);
  }

  delete(): void {
    this.mode.UnAssembleEquip(this.equipID);
    Notifier.send(ListenID.Refresh_List);
  }

  /** While a piece waits for the place of another one, those that may go for it beckon, and the rest stands back. */
  private showSwap(waiting: number): void {
    const isFitted = !!this.isEquip;
    const isWaiting = waiting === this.equipID;
    const { node } = this;
    pulse(node, 1.1, 0.3, waiting > 0 && isFitted);
    if (waiting > 0 && !isFitted)
      tween(node)
        .to(0.1, { scale: isWaiting ? 1.1 : 1 })
        .start();
    node.opacity = waiting > 0 && !isFitted && !isWaiting ? 100 : 255;
  }
}
