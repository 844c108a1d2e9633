import { fill, outline, picture, place, toon, withPen } from '../../style/draw';
import { lettering } from '../../style/lettering';
import { type Hue, hues } from '../../style/palette';
import { blob, box, ellipse, polygon } from '../../style/path';

const cartridge = (hue: Hue, case_: Hue): string =>
  toon(blob('-8,4! -8,-8 0,-17 8,-8 8,4!'), hue, { shade: 3, rim: 2 }) +
  toon(box(-8.5, 2, 17, 14, 3), case_, { shade: 3, rim: 2 });
const hollow: Hue = { light: '#8c94b8', base: '#6a7196', dark: '#4d5378' };

const pictures: Record<string, string> = {
  'img/fight/img_bullet': picture(
    24,
    40,
    withPen(3, () => place(12, 21, 1, () => cartridge(hues.orange, hues.yellow))),
  ),
  'img/fight/img_bulletempty': picture(
    24,
    40,
    withPen(3, () => place(12, 21, 1, () => cartridge(hollow, hollow))),
  ),
  'img/ModeBulletsRebound/img_bullet1': picture(
    30,
    50,
    withPen(3.5, () => place(15, 26, 1.28, () => cartridge(hues.red, hues.yellow))),
  ),
  'img/ModeBulletsRebound/img_bullet0': picture(
    30,
    50,
    withPen(3.5, () => place(15, 26, 1.28, () => cartridge(hollow, hollow))),
  ),
};

/** Speed of the fight. */
[
  ['yibei', '×1', hues.steel],
  ['erbei', '×2', hues.yellow],
  ['sibei', '×4', hues.red],
].forEach(([name, text, hue]) => {
  pictures[`img/lobby/mokw_img_${name}_01`] = picture(
    60,
    40,
    place(30, 20, 1, () => lettering(text as string, 32, hue as Hue, 1, -2)),
  );
});

/** A ring that pulses where something will strike. */
const FRAMES = 16;
for (let i = 0; i < FRAMES; i++) {
  const phase = i / FRAMES;
  const size = 40 + 52 * phase;
  const strength = 1 - phase;
  pictures[`img/fight/effect/yujing_${i}`] = picture(
    200,
    200,
    fill(ellipse(100, 100, 92), hues.red.base, 0.24) +
      outline(ellipse(100, 100, 92), hues.red.base, 6) +
      `<g opacity="${strength.toFixed(2)}">${outline(ellipse(100, 100, size), hues.yellow.light, 8)}</g>` +
      [0, 90, 180, 270]
        .map(
          (a) =>
            `<g transform="rotate(${a} 100 100)">${fill(polygon('100,34 88,12 112,12', 2), hues.red.base)}</g>`,
        )
        .join(''),
    { scale: 0.75 },
  );
}

export default pictures;
