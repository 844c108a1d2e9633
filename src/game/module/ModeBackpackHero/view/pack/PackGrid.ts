import { Color, type Node, type Point, Size, tween, Vec2 } from '#engine';
import { BlockLimt, BlockPos, BlockSize } from '../../game/kinds';
import { M20_PackBlockItem } from '../../game/M20_PackBlockItem';

/** The ground on which the pack may grow, and the pack itself. */
export const GROUND = 1;
export const PACK = 2;

export interface Layer {
  box: M20_PackBlockItem[];
  node: Node;
}

/** A point belongs to the nearest cell within this, squared. */
const SNAP = BlockSize ** 1.8;
/** Cells that nothing is meant with: the pack's, and those of its ground. */
const PLAIN = { 1: new Color(112, 96, 134), 2: Color.WHITE };
export const GOOD = new Color(120, 235, 90);
export const BAD = new Color(255, 214, 70);
/** What a grid piece may look like. */
const PIECES = [1, 21, 22, 31, 32, 33, 34, 35, 36];
const SIDES = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

const keyOf = (x: number, y: number): number => 100 * Math.round(x) + Math.round(y);

/** The cells: where they are, who lies on them, and how the pack can still grow. */
export class PackGrid {
  readonly map: Record<typeof GROUND | typeof PACK, Layer>;
  /** The middle of the pack, which is shown in the middle of the screen … */
  readonly offset = new Vec2();
  /** … unless its ground is shown. */
  isGroundShown = false;

  constructor(
    ground: Node,
    pack: Node,
    private readonly makeCell: () => Node,
  ) {
    this.map = { [GROUND]: { box: [], node: ground }, [PACK]: { box: [], node: pack } };
  }

  get cells(): readonly M20_PackBlockItem[] {
    return this.map[PACK].box;
  }

  get ground(): readonly M20_PackBlockItem[] {
    return this.map[GROUND].box;
  }

  /** The cell under a point. */
  nearest({ x, y }: Point, layer: typeof GROUND | typeof PACK = PACK): M20_PackBlockItem | undefined {
    const { box } = this.map[layer];
    let found: M20_PackBlockItem | undefined;
    let least = SNAP;
    for (let i = 0; i < box.length; i++) {
      const { node } = box[i];
      const distance = (node.x - x) ** 2 + (node.y - y) ** 2;
      if (distance >= least) continue;
      least = distance;
      found = box[i];
    }
    return found;
  }

  /** Where the cell belongs on the screen now. */
  shownPos(cell: M20_PackBlockItem): Vec2 {
    return this.isGroundShown ? cell.actualPos : cell.actualPos.subSelf(this.offset);
  }

  /** Lays out a ground of `BlockLimt`; a new one is never smaller. */
  layGround(id: number): void {
    const rows = BlockLimt[id] ?? BlockLimt[1];
    const { box } = this.map[GROUND];
    let i = 0;
    rows.forEach((row, y) => {
      [...row].forEach((mark, x) => {
        if (mark === '0') return;
        box[i] ??= this.addCell(GROUND);
        box[i++].set({ x: x - (row.length - 1) / 2, y: y - (rows.length - 1) / 2 });
      });
    });
    this.paint(GROUND);
  }

  /** Adds a cell to the pack. */
  grow(mapPos: Point): M20_PackBlockItem {
    const cell = this.addCell(PACK).set(mapPos);
    this.map[PACK].box.push(cell);
    cell.node.position = this.shownPos(cell);
    return cell;
  }

  private addCell(layer: typeof GROUND | typeof PACK): M20_PackBlockItem {
    const node = this.makeCell();
    node.parent = this.map[layer].node;
    return node.getComponent(M20_PackBlockItem)!;
  }

  /** The pack is shown in the middle again. */
  centre(): void {
    const { min, max } = this.extent(this.cells);
    this.offset.setVal(((min.x + max.x) / 2) * BlockSize, ((min.y + max.y) / 2) * BlockSize);
  }

  settle(): void {
    for (const cell of this.cells) cell.moveTo(this.shownPos(cell));
  }

  /** Size of what is shown. */
  get size(): Size {
    const { min, max } = this.extent(this.isGroundShown ? this.ground : this.cells);
    return new Size((max.x - min.x + 1) * BlockSize, (max.y - min.y + 1) * BlockSize);
  }

  private extent(cells: readonly M20_PackBlockItem[]): { min: Vec2; max: Vec2 } {
    const xs = cells.map(({ mapPos }) => mapPos.x);
    const ys = cells.map(({ mapPos }) => mapPos.y);
    return {
      min: new Vec2(Math.min(...xs), Math.min(...ys)),
      max: new Vec2(Math.max(...xs), Math.max(...ys)),
    };
  }

  // ── Who lies where

  leave(item: number): void {
    for (const cell of this.cells) if (cell.equipmentID === item) cell.equipmentID = undefined;
  }

  get hasSpace(): number {
    return this.cells.filter(({ equipmentID }) => equipmentID === undefined).length;
  }

  get isFullLimt(): boolean {
    return this.cells.length >= this.ground.length;
  }

  // ── How it grows

  /** Places of the ground without a cell of the pack. */
  private freeGround(): Set<number> {
    const free = new Set(this.ground.map(({ mapPos }) => keyOf(mapPos.x, mapPos.y)));
    for (const { mapPos } of this.cells) free.delete(keyOf(mapPos.x, mapPos.y));
    return free;
  }

  isFree({ mapPos }: M20_PackBlockItem): boolean {
    return !this.cells.some((cell) => cell.mapPos.equals(mapPos));
  }

  /** Whether one of these places lies side by side with one of those. */
  static touch(cells: readonly M20_PackBlockItem[], others: readonly M20_PackBlockItem[]): boolean {
    const taken = new Set(others.map(({ mapPos }) => keyOf(mapPos.x, mapPos.y)));
    return cells.some(({ mapPos }) => SIDES.some(([x, y]) => taken.has(keyOf(mapPos.x + x, mapPos.y + y))));
  }

  /** Shapes of pieces for which there is still room. */
  get checkCanGetBlockType(): number[] {
    const free = this.freeGround();
    const fits = (shape: number) =>
      this.ground.some(({ mapPos }) =>
        BlockPos[shape].every(([x, y]) => free.has(keyOf(mapPos.x + x, mapPos.y + y))),
      );
    return PIECES.filter(fits);
  }

  // ── Colours

  /** Colours the cells of a layer that are meant, and no others. */
  paint(
    layer: typeof GROUND | typeof PACK,
    meant: readonly M20_PackBlockItem[] = [],
    colorOf: (cell: M20_PackBlockItem) => Color = () => GOOD,
  ): void {
    for (const cell of this.map[layer].box) cell.tint(meant.includes(cell) ? colorOf(cell) : PLAIN[layer]);
  }

  showGround(on: boolean): void {
    this.isGroundShown = on;
    tween(this.map[GROUND].node)
      .stopLast()
      .to(0.1, { opacity: on ? 255 : 0 })
      .start();
    tween(this.map[PACK].node)
      .stopLast()
      .to(0.1, { opacity: on ? 210 : 255 })
      .start();
    this.settle();
  }
}
