/**
 * A textured rectangle: left, bottom, right and top in local space, then the texture coordinates of the upper left and
 * lower right corners.
 */
export type Quad = Float64Array;

const reusedQuad: Quad = new Float64Array(8);

/**
 * Packs a rectangle for `Painter.rect` into a shared array, which the next call overwrites. Passing eight separate
 * numbers would create half a megabyte of garbage per frame in a busy fight.
 */
export function fillReusedQuad(
  left: number,
  bottom: number,
  right: number,
  top: number,
  u0: number,
  v0: number,
  u1: number,
  v1: number,
): Quad {
  reusedQuad[0] = left;
  reusedQuad[1] = bottom;
  reusedQuad[2] = right;
  reusedQuad[3] = top;
  reusedQuad[4] = u0;
  reusedQuad[5] = v0;
  reusedQuad[6] = u1;
  reusedQuad[7] = v1;
  return reusedQuad;
}
