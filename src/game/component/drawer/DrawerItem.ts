import { Component, component, field, type Node, tween } from '#engine';
import type { Drawer } from './Drawer';

export const ITEM_RESIZE_SECONDS = 0.1;
export const DRAWER_ITEM_SIZE = 100;

/** A button in a `Drawer`. No prefab uses it. */
@component('DrawerItem')
export class DrawerItem extends Component {
  /** Whether the item stays visible when the drawer is closed. */
  @field(Boolean) isRegular = false;
  /** Position in the drawer. Items with a lower value come first. */
  @field(Number) sort = 99;
  private box!: Node;

  get myDrawer(): Drawer | null {
    return (this.box.parent?.getComponent('Drawer') ?? null) as Drawer | null;
  }

  override onLoad(): void {
    this.box = this.node.parent!;
    this.box.on('show', this.show, this);
    this.box.on('close', this.close, this);
  }

  override onDestroy(): void {
    this.box.off('show', this.show, this);
    this.box.off('close', this.close, this);
  }

  show(): void {
    if (this.isRegular) return;
    this.node.scale = 1;
    tween(this.node)
      .to(ITEM_RESIZE_SECONDS, { width: DRAWER_ITEM_SIZE, height: DRAWER_ITEM_SIZE, opacity: 255 })
      .start();
  }

  /** Hides the item. The first item always stays visible. */
  close(): void {
    if (this.isRegular || this.node.getSiblingIndex() === 0) return;
    tween(this.node).to(ITEM_RESIZE_SECONDS, { width: 0, height: 0, opacity: 0 }).set({ scale: 0 }).start();
  }
}
