import { type Point, Size, Vec2 } from '#engine';
import { BlockPos, BlockSize } from '../definitions';

/** L shapes with three cells. Their centre is the centre of the 2 × 2 square around these cells. */
const CORNER_SHAPE_IDS = [33, 34, 35, 36];
/** Key of the T shape in `BlockPos`. */
const T_SHAPE_ID = 50;
/** How far the centre of a T-shaped item is below the average position of its cells, in px. */
const T_SHAPE_OFFSET_Y = 0.3 * BlockSize;

/** Cells and size of an item, in px. */
export interface Shape {
  /** Centres of the cells, relative to the centre of the item. */
  points: readonly Vec2[];
  size: Size;
}

/** Returns the centre of an item with this shape. `positions` are the centres of its cells. */
export function getShapeCenter(shape: number, positions: readonly Point[]): Vec2 {
  const centerCells = CORNER_SHAPE_IDS.includes(shape) ? positions.slice(1, 3) : positions;
  const center = new Vec2();
  for (const position of centerCells) center.addSelf(position);
  center.mulSelf(1 / Math.max(1, centerCells.length));
  return shape === T_SHAPE_ID ? center.addSelf({ x: 0, y: -T_SHAPE_OFFSET_Y }) : center;
}

/** Returns the shape with this key in `BlockPos`. */
export function getItemShape(shape: number): Shape {
  const cells = BlockPos[shape].map(([x, y]) => new Vec2(x, y).mulSelf(BlockSize));
  const center = getShapeCenter(shape, cells);
  const points = cells.map((cell) => cell.sub(center));
  const getSideLength = (axis: 'x' | 'y') =>
    BlockSize + 2 * Math.max(...points.map((point) => Math.abs(point[axis])));
  return { points, size: new Size(getSideLength('x'), getSideLength('y')) };
}
