import { Color, type Node, type Point, Size, tween, Vec2 } from '#engine';
import { BlockSize, PackState } from '../../game/definitions';
import { M20_PackBlockItem } from '../../game/M20_PackBlockItem';
import { canPlaceAllShapes, getCellKey } from '../../game/placements';

/** Layer of the ground around the backpack. The backpack can be extended there. */
export const GROUND_LAYER_INDEX = 1;
/** Layer of the backpack itself. */
export const BACKPACK_LAYER_INDEX = 2;
type LayerIndex = typeof GROUND_LAYER_INDEX | typeof BACKPACK_LAYER_INDEX;

export interface CellLayer {
  box: M20_PackBlockItem[];
  node: Node;
}

/** A point belongs to a cell if its squared distance from the cell's centre is at most this. */
const MAX_SNAP_DISTANCE_SQUARED = BlockSize ** 1.8;
/** Normal cell colours, keyed by `blockType`. */
const NORMAL_CELL_COLOR_BY_TYPE: Record<number, Color> = { 0: new Color(112, 96, 134), 2: Color.WHITE };
/** Darker and cooler than the yellow for invalid cells. Otherwise, colour-blind players couldn't tell them apart. */
const VALID_CELL_COLOR = new Color(56, 184, 104);
const INVALID_CELL_COLOR = new Color(255, 214, 70);
/** Possible shapes of grid pieces. */
const GRID_PIECE_SHAPE_IDS = [1, 21, 22, 31, 32, 33, 34, 35, 36];
/** Right, left, up and down. */
const NEIGHBOR_DIRECTIONS = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

/**
 * Manages the cells of the backpack and of the ground around it. Knows which cells are free, and which grid pieces
 * still fit on the ground.
 */
export class BackpackGrid {
  readonly map: Record<LayerIndex, CellLayer>;
  /** Centre of the backpack. While the ground is hidden, this point is in the middle of the screen. */
  readonly offset = new Vec2();

  constructor(
    groundCells: Node,
    pack: Node,
    private readonly createCell: () => Node,
  ) {
    this.map = {
      [GROUND_LAYER_INDEX]: { box: [], node: groundCells },
      [BACKPACK_LAYER_INDEX]: { box: [], node: pack },
    };
  }

  get backpackCells(): readonly M20_PackBlockItem[] {
    return this.map[BACKPACK_LAYER_INDEX].box;
  }

  get groundCells(): readonly M20_PackBlockItem[] {
    return this.map[GROUND_LAYER_INDEX].box;
  }

  /** Returns the cells at a point, starting with the nearest. */
  checkMap({ x, y }: Point, layer: LayerIndex = BACKPACK_LAYER_INDEX, count = 1): M20_PackBlockItem[] {
    const distance = ({ node }: M20_PackBlockItem) => (node.x - x) ** 2 + (node.y - y) ** 2;
    const nearCells = this.map[layer].box.filter((cell) => distance(cell) < MAX_SNAP_DISTANCE_SQUARED);
    return nearCells.sort((a, b) => distance(a) - distance(b)).slice(0, count);
  }

  /** Returns the nearest cell to each point. Points outside the layer have none, and no cell is returned twice. */
  getCellsAt(points: readonly Point[], layer: LayerIndex = BACKPACK_LAYER_INDEX): M20_PackBlockItem[] {
    return [...new Set(points.flatMap((point) => this.checkMap(point, layer)))];
  }

  /** Returns the cells above, below, to the left and to the right of a point. */
  checkMapAround({ x, y }: Point, layer: LayerIndex = BACKPACK_LAYER_INDEX): M20_PackBlockItem[] {
    return NEIGHBOR_DIRECTIONS.flatMap(([dx, dy]) =>
      this.checkMap({ x: x + dx * BlockSize, y: y + dy * BlockSize }, layer),
    );
  }

  /**
   * Converts a point in px to a column and a row. Column 0 and row 0 belong to the cell to the upper right of the
   * middle cell.
   */
  toMapPos({ x, y }: Point, size = BlockSize): Vec2 {
    return new Vec2(Math.floor((x - size / 2) / size), Math.floor((y - size / 2) / size));
  }

  /** Does nothing. Cells are found by their positions, so there is no index to update. */
  resetMap(_layer: LayerIndex = GROUND_LAYER_INDEX): void {}

  /**
   * Creates the cells of a ground with their centres at the given positions, in px. A new ground must have at least as
   * many cells as the previous one.
   */
  createGroundCells(positions: readonly Point[]): void {
    positions.forEach(({ x, y }, i) => {
      const cell = this.groundCells[i] ?? this.addCell(GROUND_LAYER_INDEX);
      cell.set(0, { x: x / BlockSize, y: y / BlockSize });
    });
    this.resetState();
  }

  addBackpackCell(mapPos: Point): M20_PackBlockItem {
    const cell = this.addCell(BACKPACK_LAYER_INDEX).set(BACKPACK_LAYER_INDEX, mapPos);
    cell.node.position = cell.curPos;
    return cell;
  }

  /** Adds cells to the backpack. They don't have a position yet. */
  async newBoclkItem(count: number): Promise<M20_PackBlockItem[]> {
    return Array.from({ length: count }, () => this.addCell(BACKPACK_LAYER_INDEX));
  }

  private addCell(layer: LayerIndex): M20_PackBlockItem {
    const { node, box } = this.map[layer];
    const cell = node.addChild(this.createCell()).getComponent(M20_PackBlockItem)!;
    box.push(cell);
    return cell;
  }

  /** Updates `offset` after the backpack has changed. */
  updateCenterOffset(): void {
    const { min, max } = getBounds(this.backpackCells.map(({ actualPos }) => actualPos));
    this.offset.setVal((min.x + max.x) / 2, (min.y + max.y) / 2);
  }

  resetCellPositions(): void {
    for (const cell of this.backpackCells) cell.resetPos();
  }

  /** Returns the size of the visible area, and the positions of its outermost cells. */
  getBlockSize(state: PackState): { min: Vec2; max: Vec2; size: Size } {
    const { min, max } = getBounds(
      (state === PackState.Extending ? this.groundCells : this.backpackCells).map(({ curPos }) => curPos),
    );
    return { min, max, size: new Size(max.x - min.x + BlockSize, max.y - min.y + BlockSize) };
  }

  // ── Occupied cells

  removeItem(item: number): void {
    for (const cell of this.backpackCells) if (cell.equipmentID === item) cell.equipmentID = undefined;
  }

  get freeCells(): M20_PackBlockItem[] {
    return this.backpackCells.filter(({ equipmentID }) => equipmentID === undefined);
  }

  get hasSpace(): number {
    return this.freeCells.length;
  }

  get isFullLimt(): boolean {
    return this.backpackCells.length >= this.groundCells.length;
  }

  // ── Free ground

  get freeGroundCells(): M20_PackBlockItem[] {
    return this.groundCells.filter(({ hasBlock }) => !hasBlock);
  }

  /** Whether any cell in `cells` is next to a cell in `others`. */
  static areNeighbors(cells: readonly M20_PackBlockItem[], others: readonly M20_PackBlockItem[]): boolean {
    const occupiedKeys = new Set(others.map(({ mapPos }) => getCellKey(mapPos.x, mapPos.y)));
    return cells.some(({ mapPos }) =>
      NEIGHBOR_DIRECTIONS.some(([x, y]) => occupiedKeys.has(getCellKey(mapPos.x + x, mapPos.y + y))),
    );
  }

  /** Shapes of grid pieces that still fit on the ground. */
  get checkCanGetBlockType(): number[] {
    const { freeGroundCells } = this;
    return GRID_PIECE_SHAPE_IDS.filter((shape) => canPlaceAllShapes([shape], freeGroundCells));
  }

  // ── Cell colours and visibility

  /** Highlights some of the cells, and resets the colours of the others. */
  resetState(
    cells: readonly M20_PackBlockItem[] = this.groundCells,
    highlighted: readonly M20_PackBlockItem[] = [],
    isValid = true,
  ): void {
    const color = isValid ? VALID_CELL_COLOR : INVALID_CELL_COLOR;
    for (const cell of cells)
      cell.tint(highlighted.includes(cell) ? color : NORMAL_CELL_COLOR_BY_TYPE[cell.blockType]);
  }

  fadeGroundInOrOut(on: boolean): void {
    tween(this.map[GROUND_LAYER_INDEX].node)
      .stopLast()
      .to(0.1, { opacity: on ? 255 : 0 })
      .start();
    this.resetCellPositions();
  }
}

function getBounds(positions: readonly Point[]): { min: Vec2; max: Vec2 } {
  const xs = positions.map(({ x }) => x);
  const ys = positions.map(({ y }) => y);
  return {
    min: new Vec2(Math.min(...xs), Math.min(...ys)),
    max: new Vec2(Math.max(...xs), Math.max(...ys)),
  };
}
