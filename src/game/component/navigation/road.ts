import { type PositionKey, Vec2 } from '#engine';

/** Two ends and the controls between them. */
type Curve = readonly [from: Vec2, c1: Vec2, c2: Vec2, to: Vec2];

/** About how far two points of a road are apart. */
const STEP = 16;
const CHORDS = 20;

/** Points along the way that was drawn. */
export function roadOf(keys: readonly PositionKey[]): Vec2[] {
  const curves = curvesOf(keys);
  // Without any curve the places themselves are the road.
  if (curves.length === 0) return keys.map(({ value }) => new Vec2(...value));
  return [curves[0][0], ...curves.flatMap(pointsOf)];
}

function curvesOf(keys: readonly PositionKey[]): Curve[] {
  const curves: Curve[] = [];
  let last = new Vec2();
  let leaving: Vec2 | null = null;
  for (const { value, motionPath } of keys) {
    const place = new Vec2(...value);
    if (leaving) curves.push([last, leaving, leaving, place]);
    last = place;
    for (const [x, y, inX, inY, outX, outY] of motionPath ?? []) {
      const arriving = new Vec2(inX, inY);
      const point = new Vec2(x, y);
      curves.push([last, leaving ?? arriving, arriving, point]);
      leaving = new Vec2(outX, outY);
      last = point;
    }
  }
  return curves;
}

function pointsOf(curve: Curve): Vec2[] {
  let length = 0;
  for (let i = 0; i < CHORDS; i++) length += at(curve, i / CHORDS).distance(at(curve, (i + 1) / CHORDS));
  const count = Math.floor(length / STEP);
  return Array.from({ length: count }, (_, index) => at(curve, (index + 1) / count));
}

function at([from, c1, c2, to]: Curve, t: number): Vec2 {
  const rest = 1 - t;
  return from
    .mul(rest ** 3)
    .addSelf(c1.mul(3 * rest * rest * t))
    .addSelf(c2.mul(3 * rest * t * t))
    .addSelf(to.mul(t ** 3));
}
