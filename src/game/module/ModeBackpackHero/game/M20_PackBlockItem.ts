import { type Color, Component, component, type Point, tween, Vec2 } from '#engine';
import { BlockSize } from './kinds';
import type { PackCell } from './pack';

/** Seconds in which it moves to where it belongs. */
const MOVE = 0.1;

/** One square: of the pack, or of the ground on which the pack may grow. */
@component('M20_PackBlockItem')
export class M20_PackBlockItem extends Component implements PackCell {
  /** Its place, counted in cells. */
  readonly mapPos = new Vec2();
  /** Of the ground: a cell of the pack lies on it. */
  hasBlock = false;
  /** Of the pack: who lies there. */
  equipmentID: number | undefined;

  get actualPos(): Vec2 {
    return this.mapPos.mul(BlockSize);
  }

  set(mapPos: Point): this {
    this.mapPos.set(mapPos);
    this.node.position = this.actualPos;
    return this;
  }

  moveTo(place: Point): void {
    tween(this.node).stopLast().to(MOVE, { position: place }).start();
  }

  tint(color: Color): void {
    this.node.children[0].color = color;
  }
}
