import { Component, component, field, Layout, LayoutType, Node, ResizeMode } from '#engine';

/** Speed of the first layer, in pixels per second. */
const FIRST_LAYER_SCROLL_SPEED = 160;

/** Scrolls the layers of a background sideways at different speeds. No prefab uses this component. */
@component('BgMoveComponent')
export class BgMoveComponent extends Component {
  /** The first layer scrolls automatically. The others only move when `moveStep` is called. */
  @field([Node]) layerNodes: Node[] = [];
  /** Speed factor of each layer. Missing values and 0 count as 1. */
  @field([Number]) moveSpeedRatios: number[] = [];
  private direction = -1;
  private isReady = false;

  /**
   * Places the tiles of each layer side by side. A direction of 1 scrolls to the right, -1 to the left. Only the first
   * call has an effect.
   */
  init(direction: number): void {
    if (this.isReady) return;
    this.isReady = true;
    this.direction = direction;
    for (const layer of this.layerNodes) {
      const layout = layer.addComponent(Layout);
      layout.type = LayoutType.HORIZONTAL;
      layout.resizeMode = ResizeMode.FIT_CHILDREN;
      layout.updateLayout();
      layout.destroy();
    }
  }

  override update(dt: number): void {
    this.move(0, FIRST_LAYER_SCROLL_SPEED * dt);
  }

  moveStep(distance: number, factor: number): void {
    for (let layer = 1; layer < this.layerNodes.length; layer++) this.move(layer, distance * factor);
  }

  private move(layer: number, distance: number): void {
    const step = distance * this.direction * (this.moveSpeedRatios[layer] || 1);
    for (const tile of this.layerNodes[layer]?.children ?? []) tile.x += step;
  }
}
