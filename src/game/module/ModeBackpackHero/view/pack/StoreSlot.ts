import { Button, type Node, tween } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { M20Prop } from '../../game/items/M20Prop';
import type { M20_Fight_PackView } from '../M20_Fight_PackView';

/** So near to the slot a thing is put into it. */
const REACH = 100;
/** The one-off hint of the slot, among those of the guide. */
export const STORE_HINT = [9999, 1] as const;

/** A place beside the pack, for one thing. */
export class StoreSlot {
  constructor(private readonly view: M20_Fight_PackView) {}

  private get node(): Node {
    return this.view.StoreNode;
  }

  get isUnlocked(): boolean {
    return this.view.game.rVo.isUnlockStore;
  }

  /** From the second run on. */
  setUp(): void {
    const { node } = this;
    node.setActive(Manager.vo.userVo.gameCount >= 2);
    this.showLock();
    const tips = node.getChildByName('tips')!;
    tips.setActive(node.active && !this.isUnlocked && !Manager.guide?.has(...STORE_HINT));
    if (tips.active) this.view.later(4, () => tips.isValid && tips.setActive(false));
  }

  showLock(): void {
    const { node, isUnlocked } = this;
    node.getChildByName('lock')!.setActive(!isUnlocked);
    if (isUnlocked) node.getComponent(Button)?.destroy();
  }

  isUnder({ node }: M20Prop): boolean {
    return this.node.active && node.uiWordPos.clone().distance(this.node.uiWordPos) < REACH;
  }

  /** What lay there goes back to the row. */
  setInStore(item: M20Prop): void {
    const { view, node } = this;
    if (!this.isUnlocked) {
      view.setInSpareBox(item);
      this.offer();
      return;
    }
    const held = view.StoreList.getFirst();
    if (held) view.setInSpareBox(held);
    view.StoreList.set(item.ID, item);
    item.removePromotelEffect();
    this.show(item);
    tween(node).stopLast().to(0.1, { scale: 1.1 }).to(0.2, { scale: 1 }).start();
  }

  /** Puts it where the slot is on this screen. */
  show(item: M20Prop): void {
    const { MoveBox } = this.view;
    item.node.parent = MoveBox;
    const { width, height } = item.blockSize;
    const scale = Math.min(1, this.node.height / Math.max(width, height)) / this.view.table.scale;
    const position = MoveBox.toLocal(this.node.worldPosition);
    item.goTo({ position, angle: 0, scale });
  }

  offer(): void {
    if (this.isUnlocked) return;
    UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_UnlockPos', MVC.openArgs());
  }
}
