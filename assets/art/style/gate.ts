import { clip, fill, gradient, outline, picture, toon } from './draw';
import { type Hue, hues } from './palette';
import { box, ellipse, polygon } from './path';

const WIDTH = 170;
const HEIGHT = 110;
const POST = 26;
/** Of the pillar that parts two gates: it covers the posts between them. */
const PILLAR = { width: 64, height: 140 };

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

/** Between two gates of which one is taken. */
export function pillar(): string {
  const { width, height } = PILLAR;
  const shaft = box(9, 18, width - 18, height - 34, 8);
  return picture(
    width,
    height,
    toon(shaft, hues.yellow, { shade: 9, rim: 5 }) +
      toon(box(3, height - 28, width - 6, 25, 9), hues.yellow, { shade: 7, rim: 4 }) +
      toon(box(3, 3, width - 6, 30, 11), hues.yellow, { shade: 7, rim: 4 }) +
      fill(ellipse(width / 2 - 10, 14, 9, 4), '#ffffff', 0.9),
  );
}
