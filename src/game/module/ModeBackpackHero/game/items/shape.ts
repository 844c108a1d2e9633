import { type Point, Size, Vec2 } from '#engine';
import { BlockPos, BlockSize } from '../kinds';

/** A corner's middle is that of the square which it belongs to. */
const CORNERS = [33, 34, 35, 36];
/** The T's stem is narrow: its picture hangs a little lower. */
const TEE = 50;
const TEE_DROP = 0.3 * BlockSize;

/** How a thing lies in the pack. */
export interface Shape {
  /** The middles of its cells, from its own. */
  points: readonly Vec2[];
  size: Size;
}

/** Where a thing of that shape hangs when its cells lie at these places. */
export function middleOf(shape: number, places: readonly Point[]): Vec2 {
  const counted = CORNERS.includes(shape) ? places.slice(1, 3) : places;
  const middle = new Vec2();
  for (const place of counted) middle.addSelf(place);
  middle.mulSelf(1 / Math.max(1, counted.length));
  return shape === TEE ? middle.addSelf({ x: 0, y: -TEE_DROP }) : middle;
}

function layOut(shape: number): Shape {
  const cells = BlockPos[shape].map(([x, y]) => new Vec2(x, y).mulSelf(BlockSize));
  const middle = middleOf(shape, cells);
  const points = cells.map((cell) => cell.sub(middle));
  const side = (axis: 'x' | 'y') => BlockSize + 2 * Math.max(...points.map((point) => Math.abs(point[axis])));
  return { points, size: new Size(side('x'), side('y')) };
}

const shapes = new Map<number, Shape>();

export function shapeOf(id: number): Shape {
  let shape = shapes.get(id);
  if (!shape) {
    shape = layOut(id);
    shapes.set(id, shape);
  }
  return shape;
}
