import { Component, component, field, Layout, LayoutType, Node, ResizeMode } from '#engine';

/** How fast the first layer runs by itself, in px/s. */
const SPEED = 160;

/** Layers of a background that run sideways, each at its own share of the speed. */
@component('BgMoveComponent')
export class BgMoveComponent extends Component {
  /** The first one runs by itself, the others when they are told. */
  @field([Node]) layerNodes: Node[] = [];
  /** 0 and none are 1. */
  @field([Number]) moveSpeedRatios: number[] = [];
  private direction = -1;
  private isReady = false;

  /** Lays the tiles of each layer side by side; 1 = to the right. Only the first call counts. */
  init(direction: number): void {
    if (this.isReady) return;
    this.isReady = true;
    this.direction = direction;
    for (const layer of this.layerNodes) {
      const layout = layer.addComponent(Layout);
      layout.type = LayoutType.HORIZONTAL;
      layout.resizeMode = ResizeMode.CONTAINER;
      layout.updateLayout();
      layout.destroy();
    }
  }

  override update(dt: number): void {
    this.move(0, SPEED * dt);
  }

  moveStep(distance: number, factor: number): void {
    for (let layer = 1; layer < this.layerNodes.length; layer++) this.move(layer, distance * factor);
  }

  private move(layer: number, distance: number): void {
    const step = distance * this.direction * (this.moveSpeedRatios[layer] || 1);
    for (const tile of this.layerNodes[layer]?.children ?? []) tile.x += step;
  }
}
