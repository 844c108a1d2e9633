import { fill, glow, gradient, picture } from '../../style/draw';
import { INK } from '../../style/palette';
import { beams, box, ellipse, polygon } from '../../style/path';

const WIDTH = 768;
const HEIGHT = 1163;
const MIDDLE = { x: WIDTH / 2, y: 560 };

/** A wheel with teeth, hardly darker than what it turns on. */
function gear(x: number, y: number, size: number, teeth: number): string {
  const rim = Array.from({ length: teeth * 4 }, (_, i): [number, number] => {
    const turn = ((i + 0.5) * 2 * Math.PI) / (teeth * 4);
    const r = size * (i % 4 < 2 ? 1 : 0.84);
    return [x + Math.cos(turn) * r, y + Math.sin(turn) * r];
  });
  return (
    fill(polygon(rim, 4), INK, 0.1) +
    fill(ellipse(x, y, size * 0.6), '#ffffff', 0.12) +
    fill(ellipse(x, y, size * 0.26), INK, 0.14)
  );
}

/** The wall that a machine hangs on, in grey: each level gives it a colour. */
const wall =
  gradient(
    box(0, 0, WIDTH, HEIGHT),
    [0, 0, 0, HEIGHT],
    [
      [0, '#bcbcc8'],
      [0.5, '#e6e6ee'],
      [1, '#a8a8b8'],
    ],
  ) +
  fill(beams(MIDDLE.x, MIDDLE.y, 1400, 14, 0.22), '#ffffff', 0.13) +
  glow(MIDDLE.x, MIDDLE.y, 520, [
    [0, '#ffffff', 0.5],
    [1, '#ffffff', 0],
  ]) +
  gear(40, 420, 150, 12) +
  gear(238, 560, 92, 8) +
  gear(720, 860, 170, 14) +
  gear(640, 250, 110, 9) +
  gear(90, 1010, 110, 9) +
  fill(box(0, HEIGHT - 70, WIDTH, 70), INK, 0.12) +
  fill(box(0, HEIGHT - 34, WIDTH, 34), INK, 0.14);

export default { 'img/map/machine': picture(WIDTH, HEIGHT, wall, { alone: true, scale: 0.6 }) };
