import { Component, component, field, LayoutAxis, type Node, tween } from '#engine';
import { DrawerItem } from './DrawerItem';

const TURN_SECONDS = 0.3;
const ITEM_SECONDS = 0.1;
const ITEM_SIZE = 100;
/** Items that were taken out wait over everything, unseen. */
const ON_TOP = 999;

/** A bar of buttons that folds up to its first one; its items can be taken out and put back by name. */
@component('Drawer')
export class Drawer extends Component {
  @field(LayoutAxis) stype = LayoutAxis.HORIZONTAL;
  private isOpen = false;
  /** The arrow turns. */
  private isBusy = false;

  private get box(): Node {
    return this.node.getChildByName('Box')!;
  }

  override onLoad(): void {
    this.sortChildren();
  }

  override start(): void {
    this.updateFuncShow(true);
  }

  onClickShowFunc(): void {
    if (!this.isBusy) this.updateFuncShow(!this.isOpen);
  }

  updateFuncShow(open: boolean, isAnimated = true): void {
    const button = this.node.getChildByName('btnGuide')!;
    const badge = button.getChildByName('badge');
    const angle = (open ? 0 : 180) - (this.stype === LayoutAxis.HORIZONTAL ? 90 : 0);
    this.isOpen = open;
    this.isBusy = true;
    if (badge) badge.opacity = open ? 0 : 255;
    tween(button.children[0])
      .to(isAnimated ? TURN_SECONDS : 0, { angle })
      .call(() => {
        this.isBusy = false;
      })
      .start();
    this.box.emit(open ? 'show' : 'close');
  }

  getItem(name: string): Node | null {
    return this.box.getChildByName(name);
  }

  setActive(name: string, on: boolean): void {
    if (on) this.setShow(name);
    else this.setHide(name);
  }

  setHide(name: string): void {
    const item = this.getItem(name);
    if (!item) return;
    item.active = false;
    item.parent = this.hideBox;
    this.fit();
  }

  /** Null when no item of that name was taken out. */
  setShow(name: string): Node | null {
    const item = this.hideBox.getChildByName(name);
    if (!item) return null;
    item.parent = this.box;
    item.setAttribute({ active: true, width: 0, height: 0, opacity: 0, scale: 1 });
    tween(item).to(ITEM_SECONDS, { width: ITEM_SIZE, height: ITEM_SIZE, opacity: 255 }).start();
    this.fit();
    this.sortChildren();
    return item;
  }

  sortChildren(callback?: () => void): void {
    const sortOf = (item: Node) => item.getComponent(DrawerItem)?.sort ?? 0;
    this.box.children.sort((a, b) => sortOf(a) - sortOf(b));
    this.box.refreshDrawOrder();
    callback?.();
  }

  private get hideBox(): Node {
    return (
      this.node.getChildByName('HideBox') ??
      this.node
        .getORaddChildByName('HideBox')
        .setAttribute({ zIndex: ON_TOP, opacity: 0, width: 0, height: 0, scale: 0 })
    );
  }

  /** An empty drawer is gone. */
  private fit(): void {
    this.node.scale = this.box.childrenCount > 0 ? 1 : 0;
  }
}
