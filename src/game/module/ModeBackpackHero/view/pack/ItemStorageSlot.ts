import { Button, type Node, tween } from '#engine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { M20Prop } from '../../game/items/M20Prop';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** An item is put into the slot if it is dropped within this distance, in px. */
const MAX_DROP_DISTANCE_FROM_SLOT = 100;
/** The guide uses this chapter and section to remember that the hint for the storage slot has been shown. */
export const STORAGE_SLOT_HINT_KEY = [9999, 1] as const;

/** The storage slot, a place beside the backpack that can hold a single item. */
export class ItemStorageSlot {
  constructor(private readonly view: M20_Fight_PackView) {}

  private get node(): Node {
    return this.view.StoreNode;
  }

  get isUnlocked(): boolean {
    return this.view.game.rVo.isUnlockStore;
  }

  /** Shows the slot if this isn't the player's first run. While the slot is locked, also shows a hint. */
  setUp(): void {
    const { node } = this;
    node.setActive(Manager.vo.userVo.gameCount >= 2);
    this.updateLock();
    const tips = node.getChildByName('tips')!;
    tips.setActive(node.active && !this.isUnlocked && !Manager.guide?.has(...STORAGE_SLOT_HINT_KEY));
    if (tips.active) this.view.runLater(4, () => tips.isValid && tips.setActive(false));
  }

  updateLock(): void {
    const { node, isUnlocked } = this;
    node.getChildByName('lock')!.setActive(!isUnlocked);
    if (isUnlocked) node.getComponent(Button)?.destroy();
  }

  isItemNear({ node }: M20Prop): boolean {
    return (
      this.node.active && node.uiWordPos.clone().distance(this.node.uiWordPos) < MAX_DROP_DISTANCE_FROM_SLOT
    );
  }

  /** Puts an item into the slot. The item that was there before returns to the spare row. */
  setInStore(item: M20Prop): void {
    const { view, node } = this;
    if (!this.isUnlocked) {
      view.setInSpareBox(item);
      this.offerUnlock();
      return;
    }
    const storedItem = view.StoreList.getFirst();
    if (storedItem) view.setInSpareBox(storedItem);
    view.StoreList.set(item.ID, item);
    item.removePromotelEffect();
    this.show(item);
    tween(node).stopLast().to(0.1, { scale: 1.1 }).to(0.2, { scale: 1 }).start();
  }

  /** Moves an item to the current position of the slot. */
  show(item: M20Prop): void {
    const { MoveBox } = this.view;
    item.node.parent = MoveBox;
    const { width, height } = item.blockSize;
    const scale = Math.min(1, this.node.height / Math.max(width, height)) / this.view.table.scale;
    const position = MoveBox.worldToLocal(this.node.worldPosition);
    item.moveTo({ position, angle: 0, scale });
  }

  offerUnlock(): void {
    if (this.isUnlocked) return;
    UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_UnlockPos');
  }
}
