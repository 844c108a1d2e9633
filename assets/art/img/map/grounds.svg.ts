import { fill, gradient, picture, place, withPen } from '../../style/draw';
import { groundMark, type Land, lands } from '../../style/lands';
import { INK } from '../../style/palette';
import { blob, box, ellipse, shift } from '../../style/path';
import { scatter } from '../../style/scatter';

const WIDTH = 750;
const HEIGHT = 1700;

/** Which of the things at the sides are the land's mark: one a side, but none in the sea. */
const MARKS = { inland: [4, 13], ashore: [5, 13] };
/** Its sides lie in the shade: the eye goes to the middle. */
const SHADE = 170;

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
  const { ground: soil, tall, small, shade = INK } = land;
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
  body += land.floor({ width: WIDTH, height: HEIGHT, soil, random, wrapped });
  const sides = land.shore ? [true] : [true, false];
  const dry = land.shore ? 390 : WIDTH - 220;
  for (let i = 0; i < 34; i++) {
    const x = 110 + random() * dry;
    body += wrapped((i + random()) * (HEIGHT / 34), 20, (y) => place(x, y, 1, () => groundMark(land)));
  }
  // Its sides stand higher, and shade it.
  for (const isLeft of sides) {
    for (const more of [150, 112, 76]) {
      body += fill(verge(isLeft, more), soil.dark, 0.4) + fill(verge(isLeft, more), shade, 0.03);
    }
  }
  for (const isLeft of sides) {
    const top = verge(isLeft, 34);
    body += fill(shift(top, isLeft ? 24 : -10, 22), shade, 0.15) + fill(shift(top, 0, 14), land.mid.dark);
    body += fill(top, land.mid.light) + fill(verge(isLeft, 27), land.mid.base);
  }
  for (let i = 0; i < 20; i++) {
    // Most of them near the sides, and without a line: outlines are for what can be picked up or hit.
    const off = 60 + random() ** 2 * 260;
    const x = i % 2 || land.shore ? off : WIDTH - off;
    const art = small[i % small.length];
    body += wrapped((i + random()) * (HEIGHT / 20), 60, (y) => withPen(0, () => place(x, y, 0.95, art)));
  }
  // From the far edge to the near one, so that near things cover far ones.
  for (let i = 0; i < 19; i++) {
    const isMark = MARKS[land.shore ? 'ashore' : 'inland'].includes(i);
    const inward = isMark ? 82 : 6 + random() * 44;
    const x = i % 2 ? inward : WIDTH - inward;
    const plant = land.shore && !(i % 2) ? land.shore : tall[Math.floor(random() * tall.length)];
    const art = isMark ? land.landmark : plant;
    const scale = isMark ? 1.2 : 0.95 + random() * 0.6;
    body += wrapped(
      (i + 0.1 + random() * 0.8) * (HEIGHT / 19),
      130,
      (y) =>
        fill(ellipse(x + 22 * scale, y + 5, 52 * scale, 15 * scale), shade, 0.28) +
        withPen(2.6, () => place(x, y, scale, art)),
    );
  }
  const dusk = [
    [0, shade, 0.34],
    [0.35, shade, 0.16],
    [1, shade, 0],
  ] as const;
  body += gradient(box(0, 0, SHADE, HEIGHT), [0, 0, SHADE, 0], dusk);
  body += gradient(box(WIDTH - SHADE, 0, SHADE, HEIGHT), [WIDTH, 0, WIDTH - SHADE, 0], dusk);
  return body;
}

/** Grounds of the fights; each joins itself from top to bottom. */
export default Object.fromEntries(
  lands.map((land, i) => [
    `img/map/ground0${i + 1}`,
    picture(WIDTH, HEIGHT, ground(land, i), { alone: true }),
  ]),
);
