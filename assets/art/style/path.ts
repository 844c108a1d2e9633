/**
 * The functions in this file return outlines as SVG paths. The paths only contain absolute M, L, C and Z commands, so
 * that `translatePath` can move them.
 * Organic shapes are defined by points on a smooth line: `closedCurve('10,20 50,8 90,20! 50,70')`. A point with "!" is
 * a sharp corner.
 */
interface SplinePoint {
  x: number;
  y: number;
  /**
   * Lets the curve bend sharply here, and keeps `polygon` from rounding this point.
   */
  isCorner: boolean;
}

/**
 * Only the string form can mark corners with "!". Points given as an array are all smooth.
 */
export type Points = string | readonly (readonly [number, number])[];

/**
 * Rounds to two decimals. This also turns tiny results of sines and cosines such as 6e-15 into 0,
 * which matters because `translatePath` doesn't understand exponents.
 */
const formatCoordinate = (value: number): string => String(Math.round(value * 100) / 100);

function parsePoints(points: Points): SplinePoint[] {
  if (typeof points !== 'string') return points.map(([x, y]) => ({ x, y, isCorner: false }));
  return points
    .trim()
    .split(/\s+/)
    .map((word) => {
      const [x, y] = word.replace('!', '').split(',').map(Number);
      // A word without a comma leaves y undefined, which is caught here as well as text that isn't
      // a number.
      if (!Number.isFinite(x) || !Number.isFinite(y))
        throw new Error(`"${word}" in "${points}" is not a point`);
      return { x: x!, y: y!, isCorner: word.endsWith('!') };
    });
}

/**
 * Returns one cubic curve from `a` to `b`. Only `b` is written as an end point, so the path must
 * already be at `a`. Between two corners the control points lie on the straight line: (0, 0) to
 * (30, 0) gives "C10 0 20 0 30 0".
 */
function createSvgCurveCommand(
  a: SplinePoint,
  b: SplinePoint,
  before: SplinePoint,
  after: SplinePoint,
  curvature: number,
): string {
  // At a smooth point the tangent is parallel to the line between its two neighbours. The curves
  // before and after the point both use that direction, so they join without a kink.
  const startTangent = a.isCorner
    ? { x: (b.x - a.x) / 3, y: (b.y - a.y) / 3 }
    : getTangent(before, b, a, b, curvature);
  const endTangent = b.isCorner
    ? { x: (b.x - a.x) / 3, y: (b.y - a.y) / 3 }
    : getTangent(a, after, a, b, curvature);
  return `C${formatCoordinate(a.x + startTangent.x)} ${formatCoordinate(a.y + startTangent.y)} ${formatCoordinate(b.x - endTangent.x)} ${formatCoordinate(b.y - endTangent.y)} ${formatCoordinate(b.x)} ${formatCoordinate(b.y)}`;
}

/**
 * Returns the tangent of the curve at a point. Its length is about a third of the distance from `a` to `b`, so that
 * unevenly spaced points don't cause loops.
 */
function getTangent(
  from: SplinePoint,
  to: SplinePoint,
  a: SplinePoint,
  b: SplinePoint,
  curvature: number,
): { x: number; y: number } {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  // If both neighbours are at the same place, dx and dy are 0. Dividing by 1 then gives a zero
  // tangent instead of NaN.
  const length = Math.hypot(dx, dy) || 1;
  // Scales the vector to `curvature` times the distance from `a` to `b`. With a vector of (30,
  // 40), a distance of 20 and 0.36, the reach is 0.144 and the tangent (4.32, 5.76), which is 7.2
  // long.
  const reach = (Math.hypot(b.x - a.x, b.y - a.y) * curvature) / length;
  return { x: dx * reach, y: dy * reach };
}

/** Returns a closed, smooth outline through the points. */
export function closedCurve(points: Points, curvature = 0.36): string {
  const list = parsePoints(points);
  // Wraps around at both ends, since the loop below asks for indices from -1 to one past the
  // length. The last curve thereby returns to the first point.
  const at = (i: number): SplinePoint => list[(i + list.length) % list.length];
  const parts = list.map((knot, i) =>
    createSvgCurveCommand(knot, at(i + 1), at(i - 1), at(i + 2), curvature),
  );
  return `M${formatCoordinate(list[0].x)} ${formatCoordinate(list[0].y)}${parts.join('')}Z`;
}

/** Returns an open, smooth line through the points. */
export function curvedLine(points: Points, curvature = 0.36): string {
  const list = parsePoints(points);
  const last = list.length - 1;
  let d = `M${formatCoordinate(list[0].x)} ${formatCoordinate(list[0].y)}`;
  // There is one curve fewer than there are points. At the ends the missing neighbour is replaced
  // by the end point itself, so the line starts and finishes in the direction of the adjacent
  // point.
  for (let i = 0; i < last; i++) {
    d += createSvgCurveCommand(
      list[i],
      list[i + 1],
      list[Math.max(0, i - 1)],
      list[Math.min(last, i + 2)],
      curvature,
    );
  }
  return d;
}

/**
 * Returns the outline of a smooth line of varying thickness, for tails, horns, whiskers and whole dragons. Each point
 * is [x, y, thickness].
 */
export function taperedLine(points: readonly (readonly [number, number, number])[], smoothness = 8): string {
  const densePoints: [number, number, number][] = [];
  for (let i = 0; i < points.length - 1; i++) {
    const p = [
      points[Math.max(0, i - 1)],
      points[i],
      points[i + 1],
      points[Math.min(points.length - 1, i + 2)],
    ];
    // `t` stops short of 1 because the next section begins with that same point. The very last
    // point is therefore added after the loop: 3 points with a smoothness of 8 give 17.
    for (let k = 0; k < smoothness; k++) {
      const t = k / smoothness;
      densePoints.push(
        [0, 1, 2].map((axis) =>
          interpolateCatmullRom(
            p.map((q) => q[axis]),
            t,
          ),
        ) as [number, number, number],
      );
    }
  }
  densePoints.push([...points[points.length - 1]]);
  const left: [number, number][] = [];
  const right: [number, number][] = [];
  densePoints.forEach(([x, y, width], i) => {
    const a = densePoints[Math.max(0, i - 1)];
    const b = densePoints[Math.min(densePoints.length - 1, i + 1)];
    const length = Math.hypot(b[0] - a[0], b[1] - a[1]) || 1;
    // (nx, ny) is at right angles to the line and half the thickness long. The minimum of 0.2
    // keeps the two sides apart where the thickness is 0 or the interpolation dips below it.
    const nx = (-(b[1] - a[1]) / length) * Math.max(0.2, width / 2);
    const ny = ((b[0] - a[0]) / length) * Math.max(0.2, width / 2);
    left.push([x + nx, y + ny]);
    // Adding at the front reverses this side, so the outline runs along one side and back along
    // the other instead of crossing itself.
    right.unshift([x - nx, y - ny]);
  });
  return closedCurve([...left, ...right]);
}

/**
 * Returns b at t = 0 and c at t = 1; a and d only shape the curve between them. For 0, 10, 20, 30
 * and t = 0.5 the result is 15.
 */
function interpolateCatmullRom(p: readonly number[], t: number): number {
  const [a, b, c, d] = p as [number, number, number, number];
  return (
    0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t)
  );
}

export function ellipse(cx: number, cy: number, rx: number, ry = rx): string {
  // Handles of this share of the radius make four cubic curves follow an ellipse closely. An arc
  // command would be shorter, but `translatePath` can't move it.
  const k = 0.5523;
  return (
    `M${formatCoordinate(cx - rx)} ${formatCoordinate(cy)}` +
    `C${formatCoordinate(cx - rx)} ${formatCoordinate(cy - ry * k)} ${formatCoordinate(cx - rx * k)} ${formatCoordinate(cy - ry)} ${formatCoordinate(cx)} ${formatCoordinate(cy - ry)}` +
    `C${formatCoordinate(cx + rx * k)} ${formatCoordinate(cy - ry)} ${formatCoordinate(cx + rx)} ${formatCoordinate(cy - ry * k)} ${formatCoordinate(cx + rx)} ${formatCoordinate(cy)}` +
    `C${formatCoordinate(cx + rx)} ${formatCoordinate(cy + ry * k)} ${formatCoordinate(cx + rx * k)} ${formatCoordinate(cy + ry)} ${formatCoordinate(cx)} ${formatCoordinate(cy + ry)}` +
    `C${formatCoordinate(cx - rx * k)} ${formatCoordinate(cy + ry)} ${formatCoordinate(cx - rx)} ${formatCoordinate(cy + ry * k)} ${formatCoordinate(cx - rx)} ${formatCoordinate(cy)}Z`
  );
}

/** Returns an outline with straight edges. `radius` rounds its corners. */
export function polygon(points: Points, radius = 0): string {
  const list = parsePoints(points);
  let d = '';
  list.forEach((p, i) => {
    const a = list[(i - 1 + list.length) % list.length];
    const b = list[(i + 1) % list.length];
    const lengthBefore = Math.hypot(a.x - p.x, a.y - p.y);
    const lengthAfter = Math.hypot(b.x - p.x, b.y - p.y);
    // At most half of each adjacent edge is cut off, so two rounded corners can't overlap: on a 10
    // px edge a radius of 8 becomes 5. Repeated points give 0, and the early return below then
    // avoids a division by zero.
    const r = p.isCorner ? 0 : Math.min(radius, lengthBefore / 2, lengthAfter / 2);
    if (r === 0) {
      d += `${i ? 'L' : 'M'}${formatCoordinate(p.x)} ${formatCoordinate(p.y)}`;
      return;
    }
    const from = [p.x + ((a.x - p.x) / lengthBefore) * r, p.y + ((a.y - p.y) / lengthBefore) * r] as const;
    const to = [p.x + ((b.x - p.x) / lengthAfter) * r, p.y + ((b.y - p.y) / lengthAfter) * r] as const;
    // The control points lie 60 % of the way from the cut to the corner, which pulls the curve
    // towards it.
    const getControlPoint = (q: readonly [number, number]): string =>
      `${formatCoordinate(q[0] + (p.x - q[0]) * 0.6)} ${formatCoordinate(q[1] + (p.y - q[1]) * 0.6)}`;
    d += `${i ? 'L' : 'M'}${formatCoordinate(from[0])} ${formatCoordinate(from[1])}C${getControlPoint(from)} ${getControlPoint(to)} ${formatCoordinate(to[0])} ${formatCoordinate(to[1])}`;
  });
  return `${d}Z`;
}

/**
 * Returns beams that fan out from a point. Each beam is `width` radians wide, and the first beam begins at
 * `startAngle`.
 */
export const getSunburstOutline = (
  x: number,
  y: number,
  reach: number,
  count: number,
  width: number,
  startAngle = 0,
): string =>
  Array.from({ length: count }, (_, i) => {
    // Angles are in radians here, whereas `star` takes degrees. Each beam is a closed triangle of
    // its own.
    const from = startAngle + (i * 2 * Math.PI) / count;
    const at = (angle: number) => [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach] as const;
    return polygon([[x, y], at(from), at(from + width)]);
  }).join('');

export function box(x: number, y: number, width: number, height: number, radius = 0): string {
  const right = x + width;
  const bottom = y + height;
  return polygon(
    [
      [x, y],
      [right, y],
      [right, bottom],
      [x, bottom],
    ],
    radius,
  );
}

export function star(
  cx: number,
  cy: number,
  outerRadius: number,
  innerRadius: number,
  tipCount = 5,
  startAngle = -90,
  radius = 0,
): string {
  // Tips and inner corners alternate at equal angles, so 5 tips give 10 points, 36 degrees apart.
  // As y grows downwards, -90 degrees points up.
  const points = Array.from({ length: tipCount * 2 }, (_, i): [number, number] => {
    const angle = ((startAngle + (i * 180) / tipCount) * Math.PI) / 180;
    const r = i % 2 ? innerRadius : outerRadius;
    return [cx + Math.cos(angle) * r, cy + Math.sin(angle) * r];
  });
  return polygon(points, radius);
}

/** Returns the path, moved by (dx, dy). */
export function translatePath(d: string, dx: number, dy: number): string {
  // Numbers are taken as x and y in turn, which holds only while each command consists of complete
  // coordinate pairs. H, V or A commands would shift the order.
  let isX = false;
  return d.replace(/-?\d+(\.\d+)?/g, (text) => {
    isX = !isX;
    return formatCoordinate(Number(text) + (isX ? dx : dy));
  });
}
