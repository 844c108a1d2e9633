import { Color, type Node, type Point, Size, tween, Vec2 } from '#engine';
import { BlockLimt, BlockSize } from '../../game/kinds';
import { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import { haveRoom, placeKey } from '../../game/places';

/** The ground on which the pack may grow, and the pack itself. */
export const GROUND = 1;
export const PACK = 2;

export interface Layer {
  box: M20_PackBlockItem[];
  node: Node;
}

/** A point belongs to the nearest cell within this, squared. */
const SNAP = BlockSize ** 1.8;
/** Cells that nothing is meant with, by their `blockType`. */
const PLAIN: Record<number, Color> = { 0: new Color(112, 96, 134), 2: Color.WHITE };
const GOOD = new Color(120, 235, 90);
const BAD = new Color(255, 214, 70);
/** What a grid piece may look like. */
const PIECES = [1, 21, 22, 31, 32, 33, 34, 35, 36];
/** Right, left, above, below. */
const SIDES = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

/** The cells: where they are, who lies on them, and how the pack can still grow. */
export class PackGrid {
  readonly map: Record<typeof GROUND | typeof PACK, Layer>;
  /** The middle of the pack, which is shown in the middle of the screen unless its ground is shown. */
  readonly offset = new Vec2();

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

  /** The cells under a point, nearest first. */
  checkMap({ x, y }: Point, layer: typeof GROUND | typeof PACK = PACK, count = 1): M20_PackBlockItem[] {
    const distance = ({ node }: M20_PackBlockItem) => (node.x - x) ** 2 + (node.y - y) ** 2;
    const near = this.map[layer].box.filter((cell) => distance(cell) < SNAP);
    return near.sort((a, b) => distance(a) - distance(b)).slice(0, count);
  }

  /** Those on the four sides of a point. */
  checkMapAround({ x, y }: Point, layer: typeof GROUND | typeof PACK = PACK): M20_PackBlockItem[] {
    return SIDES.flatMap(([dx, dy]) =>
      this.checkMap({ x: x + dx * BlockSize, y: y + dy * BlockSize }, layer),
    );
  }

  /** The column and the row of a point, counted from the cell that is up and right of the middle one. */
  toMapPos({ x, y }: Point, size = BlockSize): Vec2 {
    return new Vec2(Math.floor((x - size / 2) / size), Math.floor((y - size / 2) / size));
  }

  /** Cells are found by where they are: there is no list by place that would have to follow. */
  resetMap(_layer: typeof GROUND | typeof PACK = GROUND): void {}

  /** Lays out a ground of `BlockLimt`; a new one is never smaller. */
  layGround(id: number): void {
    const rows = BlockLimt[id] ?? BlockLimt[1];
    const { ground } = this;
    let i = 0;
    rows.forEach((row, y) => {
      [...row].forEach((mark, x) => {
        if (mark === '0') return;
        const cell = ground[i++] ?? this.addCell(GROUND);
        cell.set(0, { x: x - (row.length - 1) / 2, y: y - (rows.length - 1) / 2 });
      });
    });
    this.resetState();
  }

  /** Adds a cell to the pack. */
  grow(mapPos: Point): M20_PackBlockItem {
    const cell = this.addCell(PACK).set(PACK, mapPos);
    cell.node.position = cell.curPos;
    return cell;
  }

  /** Adds cells that have no place yet. */
  async newBoclkItem(count: number): Promise<M20_PackBlockItem[]> {
    return Array.from({ length: count }, () => this.addCell(PACK));
  }

  private addCell(layer: typeof GROUND | typeof PACK): M20_PackBlockItem {
    const { node, box } = this.map[layer];
    const cell = node.addChild(this.makeCell()).getComponent(M20_PackBlockItem)!;
    box.push(cell);
    return cell;
  }

  /** The pack is shown in the middle again. */
  centre(): void {
    const { min, max } = extentOf(this.cells.map(({ actualPos }) => actualPos));
    this.offset.setVal((min.x + max.x) / 2, (min.y + max.y) / 2);
  }

  settle(): void {
    for (const cell of this.cells) cell.resetPos();
  }

  /** The outermost cells of what is shown in that state of the panel, and its size. */
  getBlockSize(state: number): { min: Vec2; max: Vec2; size: Size } {
    const { min, max } = extentOf((state === 2 ? this.ground : this.cells).map(({ curPos }) => curPos));
    return { min, max, size: new Size(max.x - min.x + BlockSize, max.y - min.y + BlockSize) };
  }

  // ── Who lies where

  leave(item: number): void {
    for (const cell of this.cells) if (cell.equipmentID === item) cell.equipmentID = undefined;
  }

  get freeCells(): M20_PackBlockItem[] {
    return this.cells.filter(({ equipmentID }) => equipmentID === undefined);
  }

  get hasSpace(): number {
    return this.freeCells.length;
  }

  get isFullLimt(): boolean {
    return this.cells.length >= this.ground.length;
  }

  // ── How it grows

  get freeGround(): M20_PackBlockItem[] {
    return this.ground.filter(({ hasBlock }) => !hasBlock);
  }

  /** Whether one of these places lies side by side with one of those. */
  static touch(cells: readonly M20_PackBlockItem[], others: readonly M20_PackBlockItem[]): boolean {
    const taken = new Set(others.map(({ mapPos }) => placeKey(mapPos.x, mapPos.y)));
    return cells.some(({ mapPos }) =>
      SIDES.some(([x, y]) => taken.has(placeKey(mapPos.x + x, mapPos.y + y))),
    );
  }

  /** Shapes of pieces for which there is still room. */
  get checkCanGetBlockType(): number[] {
    const { freeGround } = this;
    return PIECES.filter((shape) => haveRoom([shape], freeGround));
  }

  // ── Colours

  /** Colours those of the cells that are meant, and no others. */
  resetState(
    cells: readonly M20_PackBlockItem[] = this.ground,
    meant: readonly M20_PackBlockItem[] = [],
    isValid = true,
  ): void {
    const color = isValid ? GOOD : BAD;
    for (const cell of cells) cell.tint(meant.includes(cell) ? color : PLAIN[cell.blockType]);
  }

  showGround(on: boolean): void {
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

function extentOf(places: readonly Point[]): { min: Vec2; max: Vec2 } {
  const xs = places.map(({ x }) => x);
  const ys = places.map(({ y }) => y);
  return {
    min: new Vec2(Math.min(...xs), Math.min(...ys)),
    max: new Vec2(Math.max(...xs), Math.max(...ys)),
  };
}
