import { fill, picture, place, withPen } from '../../style/draw';
import { type Land, lands, scatter } from '../../style/lands';
import { blob, box, ellipse } from '../../style/path';

const WIDTH = 750;
const HEIGHT = 1700;

/** What is drawn at y also shows where the picture joins itself. */
const wrapped = (y: number, reach: number, art: (y: number) => string): string =>
  art(y) + (y < reach ? art(y + HEIGHT) : '') + (y > HEIGHT - reach ? art(y - HEIGHT) : '');

/** The field of a fight from above: calm in the middle, where the dragons crawl, and rich at the edges. */
function ground({ ground: soil, tall, small }: Land, seed: number): string {
  const random = scatter(seed + 7);
  const patch = (x: number, y: number, size: number, colour: string): string =>
    wrapped(y, size, (at) => {
      const points = Array.from({ length: 8 }, (_, i): [number, number] => {
        const angle = (i * Math.PI) / 4;
        const r = size * (0.72 + ((i * 37 + Math.round(x)) % 10) * 0.05);
        return [x + Math.cos(angle) * r * 1.5, at + Math.sin(angle) * r * 0.8];
      });
      return fill(blob(points), colour);
    });
  let body = fill(box(0, 0, WIDTH, HEIGHT), soil.base);
  for (let i = 0; i < 15; i++) {
    body += patch(
      random() * WIDTH,
      (i + random()) * (HEIGHT / 15),
      50 + random() * 70,
      i % 2 ? soil.light : soil.dark,
    );
  }
  for (let i = 0; i < 30; i++) {
    const x = random() * WIDTH;
    body += wrapped((i + random()) * (HEIGHT / 30), 10, (y) =>
      fill(ellipse(x, y, 9, 5), i % 2 ? soil.dark : soil.light),
    );
  }
  for (let i = 0; i < 22; i++) {
    const x = 40 + random() * (WIDTH - 80);
    const art = small[i % small.length]!;
    body += wrapped((i + random()) * (HEIGHT / 22), 60, (y) => withPen(2.5, () => place(x, y, 0.72, art)));
  }
  // From the far edge to the near one, so that near things cover far ones.
  for (let i = 0; i < 17; i++) {
    const x = i % 2 ? 14 + random() * 24 : WIDTH - 14 - random() * 24;
    const art = tall[Math.floor(random() * tall.length)]!;
    const scale = 1.05 + random() * 0.4;
    body += wrapped(
      (i + 0.3 + random() * 0.4) * (HEIGHT / 17),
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
