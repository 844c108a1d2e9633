import { Component, component, field, type Node, tween } from '#engine';
import type { Drawer } from './Drawer';

const SECONDS = 0.1;
const SIZE = 100;

/** One button of a `Drawer`. */
@component('DrawerItem')
export class DrawerItem extends Component {
  /** It never folds away. */
  @field(Boolean) isRegular = false;
  /** Its place in the bar, the lowest first. */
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
    tween(this.node).to(SECONDS, { width: SIZE, height: SIZE, opacity: 255 }).start();
  }

  /** The first one stays in sight. */
  close(): void {
    if (this.isRegular || this.node.getSiblingIndex() === 0) return;
    tween(this.node).to(SECONDS, { width: 0, height: 0, opacity: 0 }).set({ scale: 0 }).start();
  }
}
