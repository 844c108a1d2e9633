/** Left, bottom, right and top in local space; u and v of the picture's upper left, then of its lower right. */
export type Quad = Float64Array;

const shared: Quad = new Float64Array(8);

/**
 * A rectangle for the painter, in one list that the next call fills anew. Given to `rect` one by one, each of these
 * numbers would be wrapped in an object: half a megabyte of garbage in every frame of a full fight.
 */
export function quad(
  left: number,
  bottom: number,
  right: number,
  top: number,
  u0: number,
  v0: number,
  u1: number,
  v1: number,
): Quad {
  shared[0] = left;
  shared[1] = bottom;
  shared[2] = right;
  shared[3] = top;
  shared[4] = u0;
  shared[5] = v0;
  shared[6] = u1;
  shared[7] = v1;
  return shared;
}
