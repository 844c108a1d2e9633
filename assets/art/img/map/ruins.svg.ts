import { fill, glow, line, outline, picture, place, toon } from '../../style/draw';
import { hues, INK } from '../../style/palette';
import { blob, box, ellipse } from '../../style/path';
import { rock, tuft } from '../../style/scenery';

const stone = (x: number, y: number, width: number, height: number): string =>
  toon(box(x, y, width, height, 9), hues.grey, { shade: 7, rim: 4 });

/** What is left of a wall: it still stops shots. */
const wall =
  fill(ellipse(160, 118, 152, 14), INK, 0.25) +
  stone(70, 12, 82, 40) +
  stone(154, 20, 70, 32) +
  stone(14, 48, 78, 36) +
  stone(94, 48, 96, 36) +
  stone(192, 48, 84, 36) +
  stone(6, 82, 66, 36) +
  stone(74, 82, 88, 36) +
  stone(164, 82, 72, 36) +
  stone(238, 82, 74, 36) +
  line('112,60 122,68 116,76', hues.grey.dark, 4) +
  line('256,92 262,102 256,110', hues.grey.dark, 4) +
  place(40, 50, 0.7, () => tuft(hues.leaf)) +
  place(268, 50, 0.8, () => tuft(hues.leaf));

const BRINK = 750;
/** Where the dragons' land ends; it joins itself from side to side. */
const brink =
  fill(box(-10, 58, BRINK + 20, 36), INK, 0.28) +
  [-1, 0, 1, 2, 3, 4, 5, 6, 7, 8]
    .map((i) => {
      const x = i * (BRINK / 8);
      const tall = [0, 14, 4, 18, 8, 12, 2, 16][(i + 8) % 8];
      return toon(
        blob(
          `${x - 6},78! ${x - 2},${44 - tall} ${x + 26},${26 - tall / 2} ${x + 66},${30 - tall} ${x + 98},${48 - tall / 2} ${x + 102},78! ${x + 50},88`,
        ),
        hues.grey,
        { shade: 9, rim: 5 },
      );
    })
    .join('');

const ARENA = 760;
const RINGS = [360, 250, 130];
/** Flagstones in rings. */
function arena(): string {
  const middle = ARENA / 2;
  const joint = (from: number, to: number, angle: number): string => {
    const [x, y] = [Math.cos(angle), Math.sin(angle)];
    return `M${middle + from * x} ${middle + from * y}L${middle + to * x} ${middle + to * y}`;
  };
  return (
    RINGS.map((r, i) =>
      toon(ellipse(middle, middle, r), i === 1 ? hues.steel : hues.grey, { shade: 0, rim: 6 }),
    ).join('') +
    RINGS.map((r, i) => {
      const count = [20, 14, 8][i];
      const joints = Array.from({ length: count }, (_, k) =>
        joint(RINGS[i + 1] ?? 46, r, (2 * Math.PI * (k + i / 2)) / count),
      );
      return outline(joints.join(''), hues.grey.dark, 5);
    }).join('') +
    toon(ellipse(middle, middle, 46), hues.steel, { shade: 0, rim: 5 }) +
    [0.6, 2.3, 3.9, 5.4]
      .map((angle) =>
        place(middle + 345 * Math.cos(angle), middle + 345 * Math.sin(angle), 0.8, () => rock(hues.grey)),
      )
      .join('')
  );
}

/** Where powder has gone off along the brink. */
const flash = `<g transform="scale(1 0.3)">${glow(375, 416, 375, [
  [0, '#ffffff', 0.95],
  [0.4, hues.yellow.light, 0.7],
  [1, hues.orange.base, 0],
])}</g>`;

/** What some chapters have on their ground. */
export default {
  'img/map/wall': picture(320, 134, wall),
  'img/map/brink': picture(BRINK, 96, brink),
  'img/map/flash': picture(BRINK, 250, flash, { scale: 0.5 }),
  'img/map/arena': picture(ARENA, ARENA, arena(), { alone: true }),
};
