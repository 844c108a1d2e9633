import { type Color, Component, component, type Point, tween, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { M20_Fight_PackView } from '../view/M20_Fight_PackView';
import { BlockSize } from './kinds';
import type { PackWorld } from './PackWorld';

/** Seconds in which it moves to where it belongs. */
const MOVE = 0.1;

/** One square: of the pack, or of the ground on which the pack may grow. */
@component('M20_PackBlockItem')
export class M20_PackBlockItem extends Component {
  /** 0 = of the ground, 2 = of the pack. */
  blockType = 0;
  /** Its place, counted in cells. */
  readonly mapPos = new Vec2();
  /** Of the pack: who lies there. */
  equipmentID: number | undefined;

  private get panel(): M20_Fight_PackView {
    return (Game.mgr as PackWorld).packView!;
  }

  get actualPos(): Vec2 {
    return this.mapPos.mul(BlockSize);
  }

  /** Where it is seen now: while things are arranged, the pack's middle is that of the screen. */
  get curPos(): Vec2 {
    const { packState, OffsetBolck } = this.panel;
    return packState === 2 ? this.actualPos : this.actualPos.subSelf(OffsetBolck);
  }

  set(blockType: number, mapPos: Point): this {
    this.blockType = blockType;
    this.mapPos.set(mapPos);
    this.node.position = this.actualPos;
    return this;
  }

  /** Moves to where it belongs now, or to a new place. */
  resetPos(newMapPos?: Point, done?: () => void): void {
    if (newMapPos) this.mapPos.set(newMapPos);
    const way = tween(this.node).stopLast().to(MOVE, { position: this.curPos });
    if (done) way.call(done);
    way.start();
  }

  /** Of the ground: a cell of the pack lies on it. */
  get hasBlock(): boolean {
    return this.panel.map[2].box.some(({ mapPos }) => mapPos.equals(this.mapPos));
  }

  checkHasBlock(): boolean {
    return this.hasBlock;
  }

  tint(color: Color): void {
    this.node.children[0].color = color;
  }
}
