import { type DragonColors, drawDragonSegment, drawDragonTail } from './dragon';
import { fillPath, place, withPenWidth } from './draw';
import { INK_COLOR } from './palette';
import { ellipse } from './path';

/** Points along a dragon's body, starting at the tail. `size` is the scale of the body parts at that point. */
export type DragonBodyPath = readonly (readonly [x: number, y: number, size: number])[];

/** Draws a body that consists of round parts along a smooth path, like the dragons in the fights. */
export function drawDragonBody(colors: DragonColors, path: DragonBodyPath): string {
  return getBodyPartPlacements(path)
    .map(([x, y, size, angle], i) => {
      const isLeftward = Math.cos(angle) < 0;
      const rotation = (angle * 180) / Math.PI - (isLeftward ? 180 : 0);
      const art = i ? drawDragonSegment : drawDragonTail;
      // Distant body parts have thinner outlines.
      return withPenWidth(Math.min(5, 2 + size * 3), () =>
        place(x, y, size, () => art(colors), rotation, isLeftward),
      );
    })
    .join('');
}

/** Draws the shadow under a dragon's body. */
export function drawDragonShadow(path: DragonBodyPath): string {
  const spots = getBodyPartPlacements(path).map(([x, y, size]) =>
    fillPath(ellipse(x, y + size * 54, size * 62, size * 20), INK_COLOR),
  );
  return `<g opacity="0.22">${spots.join('')}</g>`;
}

/**
 * Returns the parts of a body as [x, y, size, direction in radians]. The distance between two parts is half their
 * width.
 */
function getBodyPartPlacements(path: DragonBodyPath): [number, number, number, number][] {
  const joints: [number, number, number, number][] = [];
  let nextJointDistance = 0;
  let coveredDistance = 0;
  for (let i = 0; i < path.length - 1; i++) {
    const p = [
      path[Math.max(0, i - 1)],
      path[i],
      path[i + 1],
      path[Math.min(path.length - 1, i + 2)],
    ] as const;
    const interpolate = (axis: 0 | 1 | 2, t: number): number => {
      const [a, b, c, d] = p.map((q) => q[axis]) as [number, number, number, number];
      return (
        0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t ** 3)
      );
    };
    for (let k = 0; k < 60; k++) {
      const [x0, y0, x1, y1] = [
        interpolate(0, k / 60),
        interpolate(1, k / 60),
        interpolate(0, (k + 1) / 60),
        interpolate(1, (k + 1) / 60),
      ];
      coveredDistance += Math.hypot(x1 - x0, y1 - y0);
      const size = interpolate(2, k / 60);
      if (coveredDistance >= nextJointDistance) {
        joints.push([x1, y1, size, Math.atan2(y1 - y0, x1 - x0)]);
        nextJointDistance = coveredDistance + size * 50;
      }
    }
  }
  return joints;
}
