import { Component, component, field, LayoutAxis, type Node, tween } from '#engine';
import { DRAWER_ITEM_SIZE, DrawerItem, ITEM_RESIZE_SECONDS } from './DrawerItem';

const ARROW_TURN_SECONDS = 0.3;
/** Z-index of the invisible node that contains the hidden items. */
const HIDDEN_ITEMS_CONTAINER_Z_INDEX = 999;

/** A bar of buttons that collapses to the first one. Items can be hidden and shown by their name. No prefab uses it. */
@component('Drawer')
export class Drawer extends Component {
  @field(LayoutAxis) stype = LayoutAxis.HORIZONTAL;
  private isOpen = false;
  /** Whether the arrow on the button that opens and closes the drawer is turning. */
  private isArrowTurning = false;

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
    if (!this.isArrowTurning) this.updateFuncShow(!this.isOpen);
  }

  updateFuncShow(open: boolean, isAnimated = true): void {
    const button = this.node.getChildByName('btnGuide')!;
    const badge = button.getChildByName('badge');
    const angle = (open ? 0 : 180) - (this.stype === LayoutAxis.HORIZONTAL ? 90 : 0);
    this.isOpen = open;
    this.isArrowTurning = true;
    if (badge) badge.opacity = open ? 0 : 255;
    tween(button.children[0])
      .to(isAnimated ? ARROW_TURN_SECONDS : 0, { angle })
      .call(() => {
        this.isArrowTurning = false;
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
    item.parent = this.hiddenItemsContainer;
    this.updateVisibility();
  }

  /** Shows a hidden item again. Returns null if there is no hidden item with this name. */
  setShow(name: string): Node | null {
    const item = this.hiddenItemsContainer.getChildByName(name);
    if (!item) return null;
    item.parent = this.box;
    item.setAttribute({ active: true, width: 0, height: 0, opacity: 0, scale: 1 });
    tween(item)
      .to(ITEM_RESIZE_SECONDS, { width: DRAWER_ITEM_SIZE, height: DRAWER_ITEM_SIZE, opacity: 255 })
      .start();
    this.updateVisibility();
    this.sortChildren();
    return item;
  }

  sortChildren(callback?: () => void): void {
    const sortOf = (item: Node) => item.getComponent(DrawerItem)?.sort ?? 0;
    this.box.children.sort((a, b) => sortOf(a) - sortOf(b));
    this.box.invalidateChildOrder();
    callback?.();
  }

  private get hiddenItemsContainer(): Node {
    return (
      this.node.getChildByName('HideBox') ??
      this.node
        .getORaddChildByName('HideBox')
        .setAttribute({ zIndex: HIDDEN_ITEMS_CONTAINER_Z_INDEX, opacity: 0, width: 0, height: 0, scale: 0 })
    );
  }

  /** Hides the drawer if it is empty. */
  private updateVisibility(): void {
    this.node.scale = this.box.childCount > 0 ? 1 : 0;
  }
}
