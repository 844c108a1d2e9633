import { type Color, Component, component, type Point, tween, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { M20_Fight_PackView } from '../view/M20_Fight_PackView';
import type { BackpackWorld } from './BackpackWorld';
import { BlockSize, PackState } from './definitions';

const CELL_MOVE_SECONDS = 0.1;

/** A backpack cell, or a cell of the ground, which is the area where the backpack can be extended. */
@component('M20_PackBlockItem')
export class M20_PackBlockItem extends Component {
  /** 0 = ground cell, 2 = backpack cell. */
  blockType = 0;
  /** Position in cells, not in px. */
  readonly mapPos = new Vec2();
  /** ID of the item on this cell. Only used for backpack cells. */
  equipmentID: number | undefined;

  private get packView(): M20_Fight_PackView {
    return (Game.mgr as BackpackWorld).packView!;
  }

  get actualPos(): Vec2 {
    return this.mapPos.mul(BlockSize);
  }

  /**
   * Position at which the cell is displayed, in px. It differs from `actualPos` while the player arranges items,
   * because the backpack is then centred on the screen.
   */
  get curPos(): Vec2 {
    const { packState, OffsetBolck } = this.packView;
    return packState === PackState.Extending ? this.actualPos : this.actualPos.subSelf(OffsetBolck);
  }

  set(blockType: number, mapPos: Point): this {
    this.blockType = blockType;
    this.mapPos.set(mapPos);
    this.node.position = this.actualPos;
    return this;
  }

  /** Moves the node to `curPos`. If `newMapPos` is given, the cell first gets this new position. */
  resetPos(newMapPos?: Point, done?: () => void): void {
    if (newMapPos) this.mapPos.set(newMapPos);
    const movement = tween(this.node).stopLast().to(CELL_MOVE_SECONDS, { position: this.curPos });
    if (done) movement.call(done);
    movement.start();
  }

  /** Whether a backpack cell covers this ground cell. */
  get hasBlock(): boolean {
    return this.packView.grid.backpackCells.some(({ mapPos }) => mapPos.equals(this.mapPos));
  }

  checkHasBlock(): boolean {
    return this.hasBlock;
  }

  tint(color: Color): void {
    this.node.children[0].color = color;
  }
}
