/**
 * A textured rectangle: left, bottom, right and top in local space, then the texture coordinates of the upper left and
 * lower right corners.
 */
export type Quad = Float64Array;

const tempQuad: Quad = new Float64Array(8);

/**
 * Packs a rectangle for `Painter.drawQuad` into a shared array, which the next call overwrites. Passing eight separate
 * numbers would create half a megabyte of garbage per frame in a busy fight.
 */
export function setTempQuad(
  left: number,
  bottom: number,
  right: number,
  top: number,
  u0: number,
  v0: number,
  u1: number,
  v1: number,
): Quad {
  tempQuad[0] = left;
  tempQuad[1] = bottom;
  tempQuad[2] = right;
  tempQuad[3] = top;
  tempQuad[4] = u0;
  tempQuad[5] = v0;
  tempQuad[6] = u1;
  tempQuad[7] = v1;
  return tempQuad;
}
