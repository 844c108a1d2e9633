import type { SpriteFrame } from '../assets';
import type { Affine } from '../core/affine';
import type { Painter } from '../core/painter';
import { quad } from '../core/quad';
import type { RenderComponent } from '../core/renderComponent';
import type { Point } from '../core/vec2';

/** The sliced picture, shared by every draw: cuts on the node, and where each part begins and ends in the texture. */
const x = new Float64Array(4);
const y = new Float64Array(4);
const u = new Float64Array(6);
const v = new Float64Array(6);

/** Nine parts: fixed corners, edges that stretch one way, a middle that stretches both. */
export function drawSliced(
  painter: Painter,
  matrix: Affine,
  sprite: RenderComponent,
  frame: SpriteFrame,
  tint: number,
): void {
  const { node, effects } = sprite;
  const { trim, size, border } = frame;
  cut(x, u, node.width, size.width, trim.x, trim.width, border.left, border.right, frame.u0, frame.u1);
  cut(y, v, node.height, size.height, trim.y, trim.height, border.bottom, border.top, frame.v1, frame.v0);
  const left = -node.anchorX * node.width;
  const bottom = -node.anchorY * node.height;
  for (let row = 0; row < 3; row++) {
    const low = bottom + y[row];
    const high = bottom + y[row + 1];
    if (high <= low) continue;
    for (let column = 0; column < 3; column++) {
      const from = left + x[column];
      const to = left + x[column + 1];
      if (to <= from) continue;
      const place = quad(from, low, to, high, u[2 * column], v[2 * row + 1], u[2 * column + 1], v[2 * row]);
      painter.rect(frame.texture, matrix, place, tint, effects);
    }
  }
}

/** The four cuts along one axis. Both borders shrink together on a node that has no room for them. */
function cut(
  places: Float64Array,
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
  places[0] = trimStart * shrink;
  places[1] = first * shrink;
  places[2] = length - (size - last) * shrink;
  places[3] = length - (size - trimEnd) * shrink;
  const perPixel = (to - from) / trimLength;
  // A smaller middle shows a part of the picture's: squeezed, its edges would shine through.
  const surplus = Math.max(0, last - first - (places[2] - places[1])) / 2;
  texels[0] = from;
  texels[1] = from + (first - trimStart) * perPixel;
  texels[2] = texels[1] + surplus * perPixel;
  texels[3] = from + (last - trimStart - surplus) * perPixel;
  texels[4] = from + (last - trimStart) * perPixel;
  texels[5] = to;
}

export function drawTiled(
  painter: Painter,
  matrix: Affine,
  sprite: RenderComponent,
  frame: SpriteFrame,
  tint: number,
): void {
  const { node, effects } = sprite;
  const { trim, size, texture, u0, v0, u1, v1 } = frame;
  if (size.width <= 0 || size.height <= 0) return;
  const left = -node.anchorX * node.width;
  const bottom = -node.anchorY * node.height;
  const perX = (u1 - u0) / trim.width;
  const perY = (v0 - v1) / trim.height;
  for (let tileY = trim.y; tileY < node.height; tileY += size.height) {
    const high = Math.min(trim.height, node.height - tileY);
    for (let tileX = trim.x; tileX < node.width; tileX += size.width) {
      const wide = Math.min(trim.width, node.width - tileX);
      const fromX = left + tileX;
      const fromY = bottom + tileY;
      const u = u0 + wide * perX;
      const place = quad(fromX, fromY, fromX + wide, fromY + high, u0, v1 + high * perY, u, v1);
      painter.rect(texture, matrix, place, tint, effects);
    }
  }
}

/** The part of the picture between two fractions of the node's width and height. */
export function drawPart(
  painter: Painter,
  matrix: Affine,
  sprite: RenderComponent,
  frame: SpriteFrame,
  tint: number,
  fromX: number,
  fromY: number,
  toX: number,
  toY: number,
): void {
  const { node, effects } = sprite;
  const { trim, size, u0, v0, u1, v1 } = frame;
  const left = Math.max(fromX, trim.x / size.width);
  const right = Math.min(toX, (trim.x + trim.width) / size.width);
  const bottom = Math.max(fromY, trim.y / size.height);
  const top = Math.min(toY, (trim.y + trim.height) / size.height);
  if (right <= left || top <= bottom) return;
  const perX = (u1 - u0) / trim.width;
  const perY = (v0 - v1) / trim.height;
  const place = quad(
    (left - node.anchorX) * node.width,
    (bottom - node.anchorY) * node.height,
    (right - node.anchorX) * node.width,
    (top - node.anchorY) * node.height,
    u0 + (left * size.width - trim.x) * perX,
    v1 + (top * size.height - trim.y) * perY,
    u0 + (right * size.width - trim.x) * perX,
    v1 + (bottom * size.height - trim.y) * perY,
  );
  painter.rect(frame.texture, matrix, place, tint, effects);
}

const TURN = Math.PI * 2;
/** A fan as x, y, u, v: its middle, where it begins, the corners it passes, where it ends. */
const fan = new Float32Array(7 * 4);
const FAN_INDEXES = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6];

/** A sector of the picture around `center`, begun and measured in parts of a turn. */
export function drawRadial(
  painter: Painter,
  matrix: Affine,
  sprite: RenderComponent,
  frame: SpriteFrame,
  tint: number,
  center: Point,
  start: number,
  range: number,
): void {
  if (range === 0) return;
  if (Math.abs(range) >= 1) {
    drawPart(painter, matrix, sprite, frame, tint, 0, 0, 1, 1);
    return;
  }
  const { node, effects } = sprite;
  const { trim, size, u0, v0, u1, v1 } = frame;
  const scaleX = node.width / size.width;
  const scaleY = node.height / size.height;
  const width = trim.width * scaleX;
  const height = trim.height * scaleY;
  const left = trim.x * scaleX;
  const bottom = trim.y * scaleY;
  const middleX = Math.min(width, Math.max(0, center.x * node.width - left));
  const middleY = Math.min(height, Math.max(0, center.y * node.height - bottom));
  const count = buildFan(middleX, middleY, width, height, Math.min(start, start + range), Math.abs(range));
  for (let at = 0; at < count * 4; at += 4) {
    const x = fan[at];
    const y = fan[at + 1];
    fan[at] = x + left - node.anchorX * node.width;
    fan[at + 1] = y + bottom - node.anchorY * node.height;
    fan[at + 2] = u0 + (x / width) * (u1 - u0);
    fan[at + 3] = v1 + (y / height) * (v0 - v1);
  }
  painter.triangles(frame.texture, matrix, fan, count, FAN_INDEXES, (count - 2) * 3, tint, effects);
}

/** Points of the fan within a rectangle from (0, 0) on; gives their number. */
function buildFan(
  middleX: number,
  middleY: number,
  width: number,
  height: number,
  start: number,
  range: number,
): number {
  const from = start * TURN;
  const to = from + range * TURN;
  putPoint(0, middleX, middleY);
  putEdge(1, middleX, middleY, width, height, from);
  let count = 2;
  let angle = from;
  // Counter-clockwise, each corner is the nearest one ahead of the last.
  for (let corner = 0; corner < 4; corner++) {
    let nearest = Number.POSITIVE_INFINITY;
    let cornerX = 0;
    let cornerY = 0;
    for (let i = 0; i < 4; i++) {
      const x = i === 0 || i === 3 ? width : 0;
      const y = i < 2 ? height : 0;
      const ahead = turnsAhead(Math.atan2(y - middleY, x - middleX), angle);
      if (ahead >= nearest) continue;
      nearest = ahead;
      cornerX = x;
      cornerY = y;
    }
    if (angle + nearest >= to) break;
    angle += nearest;
    putPoint(count++, cornerX, cornerY);
  }
  putEdge(count++, middleX, middleY, width, height, to);
  return count;
}

/** How far to turn counter-clockwise from `angle` to reach `target`; never 0. */
function turnsAhead(target: number, angle: number): number {
  const ahead = (target - angle) % TURN;
  return ahead > 1e-9 ? ahead : ahead + TURN;
}

function putPoint(index: number, x: number, y: number): void {
  fan[index * 4] = x;
  fan[index * 4 + 1] = y;
}

/** Where a ray from the middle leaves the rectangle. */
function putEdge(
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
  putPoint(index, middleX + dx * length, middleY + dy * length);
}
