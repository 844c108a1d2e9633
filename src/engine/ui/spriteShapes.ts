import type { SpriteFrame } from '../assets';
import type { Matrix } from '../core/matrix';
import type { Painter } from '../core/painter';
import { setTempQuad } from '../core/quad';
import type { RenderComponent } from '../core/renderComponent';
import type { Point } from '../core/vec2';

/**
 * The horizontal positions on the node that divide a sliced image into three columns. The array is reused for every
 * image.
 */
const columnEdges = new Float64Array(4);
/** The vertical positions on the node that divide a sliced image into three rows. */
const rowEdges = new Float64Array(4);
/** The texture coordinates at which each column starts and ends. */
const columnTextureCoordinates = new Float64Array(6);
/** The texture coordinates at which each row starts and ends. */
const rowTextureCoordinates = new Float64Array(6);

/**
 * Draws an image in nine parts. The corners have a fixed size, the edges are stretched in one direction, and the middle
 * is stretched in both.
 */
export function drawNineSliceImage(
  painter: Painter,
  matrix: Matrix,
  sprite: RenderComponent,
  frame: SpriteFrame,
  tint: number,
): void {
  const { node, packedColorEffects } = sprite;
  const { contentArea, size, border } = frame;
  calculateSliceEdges(
    columnEdges,
    columnTextureCoordinates,
    node.width,
    size.width,
    contentArea.x,
    contentArea.width,
    border.left,
    border.right,
    frame.u0,
    frame.u1,
  );
  calculateSliceEdges(
    rowEdges,
    rowTextureCoordinates,
    node.height,
    size.height,
    contentArea.y,
    contentArea.height,
    border.bottom,
    border.top,
    frame.v1,
    frame.v0,
  );
  const left = -node.anchorX * node.width;
  const bottom = -node.anchorY * node.height;
  for (let row = 0; row < 3; row++) {
    const low = bottom + rowEdges[row];
    const high = bottom + rowEdges[row + 1];
    if (high <= low) continue;
    for (let column = 0; column < 3; column++) {
      const from = left + columnEdges[column];
      const to = left + columnEdges[column + 1];
      if (to <= from) continue;
      const quad = setTempQuad(
        from,
        low,
        to,
        high,
        columnTextureCoordinates[2 * column],
        rowTextureCoordinates[2 * row + 1],
        columnTextureCoordinates[2 * column + 1],
        rowTextureCoordinates[2 * row],
      );
      painter.drawQuad(frame.texture, matrix, quad, tint, packedColorEffects);
    }
  }
}

/**
 * Divides a sliced image into three parts along one axis. If the node is too small for both borders, they are reduced
 * by the same factor.
 */
function calculateSliceEdges(
  positions: Float64Array,
  texels: Float64Array,
  length: number,
  size: number,
  trimStart: number,
  trimLength: number,
  startBorder: number,
  endBorder: number,
  from: number,
  to: number,
): void {
  const trimEnd = trimStart + trimLength;
  const first = Math.max(startBorder, trimStart);
  const last = Math.min(size - endBorder, trimEnd);
  const fixed = startBorder + endBorder;
  const shrink = fixed > length ? length / fixed : 1;
  positions[0] = trimStart * shrink;
  positions[1] = first * shrink;
  positions[2] = length - (size - last) * shrink;
  positions[3] = length - (size - trimEnd) * shrink;
  const perPixel = (to - from) / trimLength;
  // If the middle of the image is larger than the space for it, its outer parts are cut off. If it were squeezed
  // instead, the seams between the parts would become visible.
  const surplus = Math.max(0, last - first - (positions[2] - positions[1])) / 2;
  texels[0] = from;
  texels[1] = from + (first - trimStart) * perPixel;
  texels[2] = texels[1] + surplus * perPixel;
  texels[3] = from + (last - trimStart - surplus) * perPixel;
  texels[4] = from + (last - trimStart) * perPixel;
  texels[5] = to;
}

export function drawTiledImage(
  painter: Painter,
  matrix: Matrix,
  sprite: RenderComponent,
  frame: SpriteFrame,
  tint: number,
): void {
  const { node, packedColorEffects } = sprite;
  const { contentArea, size, texture, u0, v0, u1, v1 } = frame;
  if (size.width <= 0 || size.height <= 0) return;
  const left = -node.anchorX * node.width;
  const bottom = -node.anchorY * node.height;
  const uPerPixel = (u1 - u0) / contentArea.width;
  const vPerPixel = (v0 - v1) / contentArea.height;
  for (let tileY = contentArea.y; tileY < node.height; tileY += size.height) {
    const visibleHeight = Math.min(contentArea.height, node.height - tileY);
    for (let tileX = contentArea.x; tileX < node.width; tileX += size.width) {
      const visibleWidth = Math.min(contentArea.width, node.width - tileX);
      const fromX = left + tileX;
      const fromY = bottom + tileY;
      const u = u0 + visibleWidth * uPerPixel;
      const quad = setTempQuad(
        fromX,
        fromY,
        fromX + visibleWidth,
        fromY + visibleHeight,
        u0,
        v1 + visibleHeight * vPerPixel,
        u,
        v1,
      );
      painter.drawQuad(texture, matrix, quad, tint, packedColorEffects);
    }
  }
}

/**
 * Draws a part of the image. The coordinates are fractions of the node's size, from (0, 0) at the lower left to (1, 1)
 * at the upper right.
 */
export function drawImagePart(
  painter: Painter,
  matrix: Matrix,
  sprite: RenderComponent,
  frame: SpriteFrame,
  tint: number,
  fromX: number,
  fromY: number,
  toX: number,
  toY: number,
): void {
  const { node, packedColorEffects } = sprite;
  const { contentArea, size, u0, v0, u1, v1 } = frame;
  const left = Math.max(fromX, frame.left);
  const right = Math.min(toX, frame.right);
  const bottom = Math.max(fromY, frame.bottom);
  const top = Math.min(toY, frame.top);
  if (right <= left || top <= bottom) return;
  const uPerPixel = (u1 - u0) / contentArea.width;
  const vPerPixel = (v0 - v1) / contentArea.height;
  const quad = setTempQuad(
    (left - node.anchorX) * node.width,
    (bottom - node.anchorY) * node.height,
    (right - node.anchorX) * node.width,
    (top - node.anchorY) * node.height,
    u0 + (left * size.width - contentArea.x) * uPerPixel,
    v1 + (top * size.height - contentArea.y) * vPerPixel,
    u0 + (right * size.width - contentArea.x) * uPerPixel,
    v1 + (bottom * size.height - contentArea.y) * vPerPixel,
  );
  painter.drawQuad(frame.texture, matrix, quad, tint, packedColorEffects);
}

const FULL_TURN_RADIANS = Math.PI * 2;
/**
 * The vertices of a triangle fan, each with the values x, y, u and v. The first vertex is the centre, followed by up to
 * six points on the edge of the image.
 */
const sectorVertices = new Float32Array(7 * 4);
const SECTOR_TRIANGLE_INDEXES = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6];

/** Draws a sector of the image around `center`. `start` and `range` are fractions of a full turn. */
export function drawRadialFill(
  painter: Painter,
  matrix: Matrix,
  sprite: RenderComponent,
  frame: SpriteFrame,
  tint: number,
  center: Point,
  start: number,
  range: number,
): void {
  if (range === 0) return;
  if (Math.abs(range) >= 1) {
    drawImagePart(painter, matrix, sprite, frame, tint, 0, 0, 1, 1);
    return;
  }
  const { node, packedColorEffects } = sprite;
  const { contentArea, size, u0, v0, u1, v1 } = frame;
  const scaleX = node.width / size.width;
  const scaleY = node.height / size.height;
  const width = contentArea.width * scaleX;
  const height = contentArea.height * scaleY;
  const left = contentArea.x * scaleX;
  const bottom = contentArea.y * scaleY;
  const middleX = Math.min(width, Math.max(0, center.x * node.width - left));
  const middleY = Math.min(height, Math.max(0, center.y * node.height - bottom));
  const count = calculateSectorVertices(
    middleX,
    middleY,
    width,
    height,
    Math.min(start, start + range),
    Math.abs(range),
  );
  for (let at = 0; at < count * 4; at += 4) {
    const x = sectorVertices[at];
    const y = sectorVertices[at + 1];
    sectorVertices[at] = x + left - node.anchorX * node.width;
    sectorVertices[at + 1] = y + bottom - node.anchorY * node.height;
    sectorVertices[at + 2] = u0 + (x / width) * (u1 - u0);
    sectorVertices[at + 3] = v1 + (y / height) * (v0 - v1);
  }
  painter.drawTriangles(
    frame.texture,
    matrix,
    sectorVertices,
    SECTOR_TRIANGLE_INDEXES,
    (count - 2) * 3,
    tint,
    packedColorEffects,
  );
}

/**
 * Calculates the vertices of the fan within a rectangle whose lower left corner is at (0, 0). Returns the number of
 * vertices.
 */
function calculateSectorVertices(
  middleX: number,
  middleY: number,
  width: number,
  height: number,
  start: number,
  range: number,
): number {
  const from = start * FULL_TURN_RADIANS;
  const to = from + range * FULL_TURN_RADIANS;
  setSectorVertex(0, middleX, middleY);
  setSectorVertexOnEdge(1, middleX, middleY, width, height, from);
  let count = 2;
  let angle = from;
  // Add the corners in counter-clockwise order. The next corner is always the one with the smallest angle from the
  // current direction.
  for (let corner = 0; corner < 4; corner++) {
    let nearest = Number.POSITIVE_INFINITY;
    let cornerX = 0;
    let cornerY = 0;
    for (let i = 0; i < 4; i++) {
      const x = i === 0 || i === 3 ? width : 0;
      const y = i < 2 ? height : 0;
      const ahead = getCounterclockwiseTurn(Math.atan2(y - middleY, x - middleX), angle);
      if (ahead >= nearest) continue;
      nearest = ahead;
      cornerX = x;
      cornerY = y;
    }
    if (angle + nearest >= to) break;
    angle += nearest;
    setSectorVertex(count++, cornerX, cornerY);
  }
  setSectorVertexOnEdge(count++, middleX, middleY, width, height, to);
  return count;
}

/**
 * Returns the counter-clockwise angle from `angle` to `target` in radians. If both are equal, it returns a full turn
 * instead of 0.
 */
function getCounterclockwiseTurn(target: number, angle: number): number {
  const ahead = (target - angle) % FULL_TURN_RADIANS;
  return ahead > 1e-9 ? ahead : ahead + FULL_TURN_RADIANS;
}

function setSectorVertex(index: number, x: number, y: number): void {
  sectorVertices[index * 4] = x;
  sectorVertices[index * 4 + 1] = y;
}

/** Sets a vertex to the point at which a ray from the centre leaves the rectangle. */
function setSectorVertexOnEdge(
  index: number,
  middleX: number,
  middleY: number,
  width: number,
  height: number,
  angle: number,
): void {
  const dx = Math.cos(angle);
  const dy = Math.sin(angle);
  const alongX = dx > 0 ? (width - middleX) / dx : dx < 0 ? -middleX / dx : Number.POSITIVE_INFINITY;
  const alongY = dy > 0 ? (height - middleY) / dy : dy < 0 ? -middleY / dy : Number.POSITIVE_INFINITY;
  const length = Math.min(alongX, alongY);
  setSectorVertex(index, middleX + dx * length, middleY + dy * length);
}
