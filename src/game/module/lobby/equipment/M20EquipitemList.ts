import { component, field, Node, tween } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { popIn } from '../popIn';
import { setPulsing } from '../setPulsing';
import type { M20_PrePare_Equip } from './M20_PrePare_Equip';
import { M20Equipitem } from './M20Equipitem';

/** Card for a piece of equipment that the player owns. A tap opens a drop-down with the possible actions. */
@component('M20EquipitemList')
export class M20EquipitemList extends M20Equipitem {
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
    this.updateHighlight(this.view?.cutSelectEquip ?? 0);
  }

  /** Click handler for the card. */
  onClick(): void {
    this.view?.onClickItem(this);
  }

  toggleDropDown(): void {
    if (this.dropNode.active) this.dropNode.active = false;
    else popIn(this.dropNode);
  }

  /**
   * Click handler. Also closes the drop-down, so that the whole card is visible when the player returns from the
   * details.
   */
  showInfo(): void {
    this.dropNode.active = false;
    Notifier.send(ListenID.M20_ShowEquipInfo, MVC.openArgs().setParam({ equipid: this.equipID }));
  }

  /** Click handler for the button that equips the piece. */
  select(): void {
    this.view?.onSelectItem(this);
  }

  /** Click handler for the button that unequips the piece. */
  delete(): void {
    this.mode.UnAssembleEquip(this.equipID);
    Notifier.send(ListenID.Refresh_List);
  }

  /**
   * Shows which pieces can be replaced by the selected one: the equipped pieces pulse, and all others are dimmed.
   * `selected` is the ID of the selected piece, or 0.
   */
  private updateHighlight(selected: number): void {
    const isEquipped = !!this.isEquip;
    const isSelected = selected === this.equipID;
    const { node } = this;
    setPulsing(node, 1.1, 0.3, selected > 0 && isEquipped);
    if (selected > 0 && !isEquipped)
      tween(node)
        .to(0.1, { scale: isSelected ? 1.1 : 1 })
        .start();
    node.opacity = selected > 0 && !isEquipped && !isSelected ? 100 : 255;
  }
}
