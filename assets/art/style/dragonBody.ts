import { type DragonLook, dragonJoint, dragonTail } from './dragon';
import { fill, place, withPen } from './draw';
import { INK } from './palette';
import { ellipse } from './path';

/** Points that a dragon crawls through, tail first: x, y, size of its links there. */
export type Way = readonly (readonly [x: number, y: number, size: number])[];

/** A body of links along a smooth way, the way the dragons of the fights are built. */
export function dragonBody(look: DragonLook, way: Way): string {
  return linksAlong(way)
    .map(([x, y, size, angle], i) => {
      const isLeftward = Math.cos(angle) < 0;
      const turn = (angle * 180) / Math.PI - (isLeftward ? 180 : 0);
      const art = i ? dragonJoint : dragonTail;
      // Far links have finer lines.
      return withPen(Math.min(5, 2 + size * 3), () => place(x, y, size, () => art(look), turn, isLeftward));
    })
    .join('');
}

/** What the body darkens below itself. */
export function dragonShadow(way: Way): string {
  const spots = linksAlong(way).map(([x, y, size]) =>
    fill(ellipse(x, y + size * 54, size * 62, size * 20), INK),
  );
  return `<g opacity="0.22">${spots.join('')}</g>`;
}

/** Links half a width apart: x, y, size, direction. */
function linksAlong(way: Way): [number, number, number, number][] {
  const list: [number, number, number, number][] = [];
  let next = 0;
  let walked = 0;
  for (let i = 0; i < way.length - 1; i++) {
    const p = [way[Math.max(0, i - 1)], way[i], way[i + 1], way[Math.min(way.length - 1, i + 2)]] as const;
    const at = (axis: 0 | 1 | 2, t: number): number => {
      const [a, b, c, d] = p.map((q) => q[axis]) as [number, number, number, number];
      return (
        0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t ** 3)
      );
    };
    for (let k = 0; k < 60; k++) {
      const [x0, y0, x1, y1] = [at(0, k / 60), at(1, k / 60), at(0, (k + 1) / 60), at(1, (k + 1) / 60)];
      walked += Math.hypot(x1 - x0, y1 - y0);
      const size = at(2, k / 60);
      if (walked >= next) {
        list.push([x1, y1, size, Math.atan2(y1 - y0, x1 - x0)]);
        next = walked + size * 50;
      }
    }
  }
  return list;
}
