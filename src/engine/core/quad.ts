/**
 * A textured rectangle: left, bottom, right and top in local space, then the texture coordinates of the upper left and
 * lower right corners.
 */
export type Quad = Float64Array;

const sharedQuad: Quad = new Float64Array(8);

/**
 * Packs a rectangle for `Painter.rect` into a shared array, which the next call overwrites. Passing eight separate
 * numbers would create half a megabyte of garbage per frame in a busy fight.
 */
export function packQuad(
  left: number,
  bottom: number,
  right: number,
  top: number,
  u0: number,
  v0: number,
  u1: number,
  v1: number,
): Quad {
  sharedQuad[0] = left;
  sharedQuad[1] = bottom;
  sharedQuad[2] = right;
  sharedQuad[3] = top;
  sharedQuad[4] = u0;
  sharedQuad[5] = v0;
  sharedQuad[6] = u1;
  sharedQuad[7] = v1;
  return sharedQuad;
}
