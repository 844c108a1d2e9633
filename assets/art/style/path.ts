/**
 * Outlines as SVG path texts with absolute M, L, C and Z only, so that `shift` can move them.
 * Organic shapes are drawn as the points a smooth line runs through: `blob('10,20 50,8 90,20! 50,70')`;
 * a point with "!" is a sharp corner.
 */
interface Knot {
  x: number;
  y: number;
  sharp: boolean;
}

export type Points = string | readonly (readonly [number, number])[];

const n = (value: number): string => String(Math.round(value * 100) / 100);

function knots(points: Points): Knot[] {
  if (typeof points !== 'string') return points.map(([x, y]) => ({ x, y, sharp: false }));
  return points
    .trim()
    .split(/\s+/)
    .map((word) => {
      const [x, y] = word.replace('!', '').split(',').map(Number);
      if (!Number.isFinite(x) || !Number.isFinite(y)) throw new Error(`"${word}" in "${points}" is no point`);
      return { x: x!, y: y!, sharp: word.endsWith('!') };
    });
}

function splineTo(a: Knot, b: Knot, before: Knot, after: Knot, bend: number): string {
  const out = a.sharp ? { x: (b.x - a.x) / 3, y: (b.y - a.y) / 3 } : tangent(before, b, a, b, bend);
  const into = b.sharp ? { x: (b.x - a.x) / 3, y: (b.y - a.y) / 3 } : tangent(a, after, a, b, bend);
  return `C${n(a.x + out.x)} ${n(a.y + out.y)} ${n(b.x - into.x)} ${n(b.y - into.y)} ${n(b.x)} ${n(b.y)}`;
}

/** Direction through a knot, as long as a third of the stretch it shapes: uneven distances make no loops. */
function tangent(from: Knot, to: Knot, a: Knot, b: Knot, bend: number): { x: number; y: number } {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  const length = Math.hypot(dx, dy) || 1;
  const reach = (Math.hypot(b.x - a.x, b.y - a.y) * bend) / length;
  return { x: dx * reach, y: dy * reach };
}

/** Closed smooth outline. */
export function blob(points: Points, bend = 0.36): string {
  const list = knots(points);
  const at = (i: number): Knot => list[(i + list.length) % list.length];
  const parts = list.map((knot, i) => splineTo(knot, at(i + 1), at(i - 1), at(i + 2), bend));
  return `M${n(list[0].x)} ${n(list[0].y)}${parts.join('')}Z`;
}

/** Open smooth line, for strokes. */
export function curve(points: Points, bend = 0.36): string {
  const list = knots(points);
  const last = list.length - 1;
  let d = `M${n(list[0].x)} ${n(list[0].y)}`;
  for (let i = 0; i < last; i++) {
    d += splineTo(list[i], list[i + 1], list[Math.max(0, i - 1)], list[Math.min(last, i + 2)], bend);
  }
  return d;
}

/** A smooth line with a changing thickness: tails, horns, whiskers, whole dragons. */
export function taper(points: readonly (readonly [number, number, number])[], smoothness = 8): string {
  const dense: [number, number, number][] = [];
  for (let i = 0; i < points.length - 1; i++) {
    const p = [
      points[Math.max(0, i - 1)],
      points[i],
      points[i + 1],
      points[Math.min(points.length - 1, i + 2)],
    ];
    for (let k = 0; k < smoothness; k++) {
      const t = k / smoothness;
      dense.push(
        [0, 1, 2].map((axis) =>
          catmull(
            p.map((q) => q[axis]),
            t,
          ),
        ) as [number, number, number],
      );
    }
  }
  dense.push([...points[points.length - 1]]);
  const left: [number, number][] = [];
  const right: [number, number][] = [];
  dense.forEach(([x, y, width], i) => {
    const a = dense[Math.max(0, i - 1)];
    const b = dense[Math.min(dense.length - 1, i + 1)];
    const length = Math.hypot(b[0] - a[0], b[1] - a[1]) || 1;
    const nx = (-(b[1] - a[1]) / length) * Math.max(0.2, width / 2);
    const ny = ((b[0] - a[0]) / length) * Math.max(0.2, width / 2);
    left.push([x + nx, y + ny]);
    right.unshift([x - nx, y - ny]);
  });
  return blob([...left, ...right]);
}

function catmull(p: readonly number[], t: number): number {
  const [a, b, c, d] = p as [number, number, number, number];
  return (
    0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t)
  );
}

export function ellipse(cx: number, cy: number, rx: number, ry = rx): string {
  const k = 0.5523;
  return (
    `M${n(cx - rx)} ${n(cy)}` +
    `C${n(cx - rx)} ${n(cy - ry * k)} ${n(cx - rx * k)} ${n(cy - ry)} ${n(cx)} ${n(cy - ry)}` +
    `C${n(cx + rx * k)} ${n(cy - ry)} ${n(cx + rx)} ${n(cy - ry * k)} ${n(cx + rx)} ${n(cy)}` +
    `C${n(cx + rx)} ${n(cy + ry * k)} ${n(cx + rx * k)} ${n(cy + ry)} ${n(cx)} ${n(cy + ry)}` +
    `C${n(cx - rx * k)} ${n(cy + ry)} ${n(cx - rx)} ${n(cy + ry * k)} ${n(cx - rx)} ${n(cy)}Z`
  );
}

/** Straight-edged outline whose corners are rounded by `radius`. */
export function polygon(points: Points, radius = 0): string {
  const list = knots(points);
  let d = '';
  list.forEach((p, i) => {
    const a = list[(i - 1 + list.length) % list.length];
    const b = list[(i + 1) % list.length];
    const la = Math.hypot(a.x - p.x, a.y - p.y);
    const lb = Math.hypot(b.x - p.x, b.y - p.y);
    const r = p.sharp ? 0 : Math.min(radius, la / 2, lb / 2);
    if (r === 0) {
      d += `${i ? 'L' : 'M'}${n(p.x)} ${n(p.y)}`;
      return;
    }
    const from = [p.x + ((a.x - p.x) / la) * r, p.y + ((a.y - p.y) / la) * r] as const;
    const to = [p.x + ((b.x - p.x) / lb) * r, p.y + ((b.y - p.y) / lb) * r] as const;
    const pull = (q: readonly [number, number]): string =>
      `${n(q[0] + (p.x - q[0]) * 0.6)} ${n(q[1] + (p.y - q[1]) * 0.6)}`;
    d += `${i ? 'L' : 'M'}${n(from[0])} ${n(from[1])}C${pull(from)} ${pull(to)} ${n(to[0])} ${n(to[1])}`;
  });
  return `${d}Z`;
}

/** Beams that fan out from a point, each `width` radians wide; the first begins at `turn`. */
export const beams = (x: number, y: number, reach: number, count: number, width: number, turn = 0): string =>
  Array.from({ length: count }, (_, i) => {
    const from = turn + (i * 2 * Math.PI) / count;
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
  outer: number,
  inner: number,
  tips = 5,
  turn = -90,
  radius = 0,
): string {
  const points = Array.from({ length: tips * 2 }, (_, i): [number, number] => {
    const angle = ((turn + (i * 180) / tips) * Math.PI) / 180;
    const r = i % 2 ? inner : outer;
    return [cx + Math.cos(angle) * r, cy + Math.sin(angle) * r];
  });
  return polygon(points, radius);
}

/** The same outline moved by (dx, dy). */
export function shift(d: string, dx: number, dy: number): string {
  let isX = false;
  return d.replace(/-?\d+(\.\d+)?/g, (text) => {
    isX = !isX;
    return n(Number(text) + (isX ? dx : dy));
  });
}
