import { fill, picture, place, withPen } from '../../style/draw';
import { groundMark, type Land, lands, scatter } from '../../style/lands';
import { blob, box, ellipse } from '../../style/path';

const WIDTH = 750;
const HEIGHT = 1700;

/** What is drawn at y also shows where the picture joins itself. */
const wrapped = (y: number, reach: number, art: (y: number) => string): string =>
  art(y) + (y < reach ? art(y + HEIGHT) : '') + (y > HEIGHT - reach ? art(y - HEIGHT) : '');

/** The richer soil along one side, its edge wavy; `more` widens it. */
function verge(isLeft: boolean, more: number): string {
  const points = Array.from({ length: 35 }, (_, i): string => {
    const turn = (i / 34) * 2 * Math.PI;
    const width = 50 + more + 17 * Math.sin(turn * 3 + (isLeft ? 0 : 2)) + 9 * Math.sin(turn * 8 + 1);
    return `${Math.round(isLeft ? width : WIDTH - width)},${i * 50}`;
  });
  const outside = isLeft ? -60 : WIDTH + 60;
  return blob(`${points.join(' ')}! ${outside},${HEIGHT}! ${outside},0!`);
}

/** The field of a fight from above: calm in the middle, where the dragons crawl, and rich at the edges. */
function ground(land: Land, seed: number): string {
  const { ground: soil, tall, small } = land;
  const random = scatter(seed + 7);
  const patch = (x: number, y: number, size: number, colour: string): string =>
    wrapped(y, size, (at) => {
      const points = Array.from({ length: 8 }, (_, i): [number, number] => {
        const angle = (i * Math.PI) / 4;
        const r = size * (0.78 + ((i * 37 + Math.round(x)) % 10) * 0.04);
        return [x + Math.cos(angle) * r * 1.6, at + Math.sin(angle) * r * 0.7];
      });
      return fill(blob(points), colour, 0.5);
    });
  let body = fill(box(0, 0, WIDTH, HEIGHT), soil.base);
  for (let i = 0; i < 12; i++) {
    const x = 120 + random() * (WIDTH - 240);
    body += patch(x, (i + random()) * (HEIGHT / 12), 50 + random() * 50, i % 3 ? soil.light : soil.dark);
  }
  for (let i = 0; i < 34; i++) {
    const x = 110 + random() * (WIDTH - 220);
    body += wrapped((i + random()) * (HEIGHT / 34), 20, (y) => place(x, y, 1, () => groundMark(land)));
  }
  for (const isLeft of [true, false]) {
    body += fill(verge(isLeft, 22), soil.dark, 0.45) + fill(verge(isLeft, 0), soil.dark);
  }
  for (let i = 0; i < 20; i++) {
    // Most of them near the sides, and without a line: outlines are for what can be picked up or hit.
    const off = 60 + random() ** 2 * 260;
    const x = i % 2 ? off : WIDTH - off;
    const art = small[i % small.length];
    body += wrapped((i + random()) * (HEIGHT / 20), 60, (y) => withPen(0, () => place(x, y, 0.95, art)));
  }
  // From the far edge to the near one, so that near things cover far ones.
  for (let i = 0; i < 19; i++) {
    const x = i % 2 ? 6 + random() * 44 : WIDTH - 6 - random() * 44;
    const art = tall[Math.floor(random() * tall.length)];
    const scale = 0.95 + random() * 0.6;
    body += wrapped(
      (i + 0.1 + random() * 0.8) * (HEIGHT / 19),
      130,
      (y) => fill(ellipse(x + 6, y + 2, 40 * scale, 12 * scale), '#2b1a40', 0.22) + place(x, y, scale, art),
    );
  }
  return body;
}

/** Grounds of the fights; each joins itself from top to bottom. */
export default Object.fromEntries(
  lands.map((land, i) => [
    `img/map/ground0${i + 1}`,
    picture(WIDTH, HEIGHT, ground(land, i), { alone: true }),
  ]),
);
