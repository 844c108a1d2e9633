/*
 * Turns position keyframes into points in two steps: the keyframes become cubic Bézier curves
 * joined end to end, then each curve is sampled separately. The samples leave out the start of
 * their curve, so `samplePath` puts the start of the first curve in front.
 */
import { type PositionKeyframe, Vec2 } from '#engine';

type BezierCurve = readonly [from: Vec2, c1: Vec2, c2: Vec2, to: Vec2];

/** Approximate distance between two points of a path. */
const PATH_POINT_SPACING = 16;
const LINE_SEGMENTS_PER_CURVE = 20;

/** Converts the position keyframes of an animation to points along its path. */
export function samplePath(keys: readonly PositionKeyframe[]): Vec2[] {
  const curves = createBezierCurves(keys);
  // Without curves, the path consists of the keyframes themselves.
  if (curves.length === 0) return keys.map(({ value }) => new Vec2(...value));
  return [curves[0][0], ...curves.flatMap(sampleCurve)];
}

function createBezierCurves(keys: readonly PositionKeyframe[]): BezierCurve[] {
  const curves: BezierCurve[] = [];
  let previousPoint = new Vec2();
  let outControl: Vec2 | null = null;
  for (const { value, motionPath } of keys) {
    const keyPoint = new Vec2(...value);
    // A control left from an earlier motion path shapes the way to this keyframe and serves as
    // both controls. Before the first motion path there is none, so no curve is added.
    if (outControl) curves.push([previousPoint, outControl, outControl, keyPoint]);
    previousPoint = keyPoint;
    for (const [x, y, inX, inY, outX, outY] of motionPath ?? []) {
      const inControl = new Vec2(inX, inY);
      const point = new Vec2(x, y);
      // The first curve has no outgoing control yet, so its incoming control is used twice.
      curves.push([previousPoint, outControl ?? inControl, inControl, point]);
      outControl = new Vec2(outX, outY);
      previousPoint = point;
    }
  }
  return curves;
}

function sampleCurve(curve: BezierCurve): Vec2[] {
  let length = 0;
  for (let i = 0; i < LINE_SEGMENTS_PER_CURVE; i++)
    length += getPointAt(curve, i / LINE_SEGMENTS_PER_CURVE).distance(
      getPointAt(curve, (i + 1) / LINE_SEGMENTS_PER_CURVE),
    );
  // A length of 100 gives 6 points, at t = 1/6 up to 1. A length below 16 gives none.
  const count = Math.floor(length / PATH_POINT_SPACING);
  return Array.from({ length: count }, (_, index) => getPointAt(curve, (index + 1) / count));
}

function getPointAt([from, c1, c2, to]: BezierCurve, t: number): Vec2 {
  const inverseT = 1 - t;
  return from
    .mul(inverseT ** 3)
    .addSelf(c1.mul(3 * inverseT * inverseT * t))
    .addSelf(c2.mul(3 * inverseT * t * t))
    .addSelf(to.mul(t ** 3));
}
