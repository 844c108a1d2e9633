import { clip, fill, gradient, outline, picture, toon } from './draw';
import { type Hue, hues } from './palette';
import { box, ellipse, polygon } from './path';

const WIDTH = 170;
const HEIGHT = 110;
const POST = 26;

/** A light between two posts, which stretches to any size. Whatever passes it comes out changed. */
export function gate(hue: Hue): string {
  const light = box(14, 10, WIDTH - 28, HEIGHT - 20, 6);
  const post = (x: number): string =>
    toon(box(x, 3, POST, HEIGHT - 6, 11), hues.white, {
      shade: 7,
      rim: 0,
      inside:
        fill(box(x - 2, 0, POST + 4, 30), hue.base) + fill(box(x - 2, HEIGHT - 26, POST + 4, 30), hue.dark),
    }) + fill(ellipse(x + POST / 2 - 2, 14, 5.5, 4), '#ffffff', 0.9);
  return picture(
    WIDTH,
    HEIGHT,
    gradient(
      light,
      [0, 10, 0, HEIGHT - 10],
      [
        [0, '#ffffff', 0.95],
        [0.16, hue.light, 0.95],
        [0.5, hue.base, 0.92],
        [1, hue.dark, 0.95],
      ],
    ) +
      clip(light, fill(polygon('40,110 62,110 100,0 78,0'), '#ffffff', 0.22)) +
      outline(light) +
      post(3) +
      post(WIDTH - 3 - POST),
    { border: { left: 36, right: 36, top: 36, bottom: 32 } },
  );
}
