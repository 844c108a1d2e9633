import { createPicture, drawShadedShape, fillPath, place, strokePath, withPenWidth } from '../../style/draw';
import { drawLettering } from '../../style/lettering';
import { type Hue, hues } from '../../style/palette';
import { box, closedCurve, ellipse, polygon } from '../../style/path';

const drawCartridge = (hue: Hue, caseHue: Hue): string =>
  drawShadedShape(closedCurve('-8,4! -8,-8 0,-17 8,-8 8,4!'), hue, { shadeWidth: 3, highlightWidth: 2 }) +
  drawShadedShape(box(-8.5, 2, 17, 14, 3), caseHue, { shadeWidth: 3, highlightWidth: 2 });
const emptyCartridgeHue: Hue = { light: '#8c94b8', base: '#6a7196', dark: '#4d5378' };

const picturesByPath: Record<string, string> = {
  'img/fight/img_bullet': createPicture(
    24,
    40,
    withPenWidth(3, () => place(12, 21, 1, () => drawCartridge(hues.orange, hues.yellow))),
  ),
  'img/fight/img_bulletempty': createPicture(
    24,
    40,
    withPenWidth(3, () => place(12, 21, 1, () => drawCartridge(emptyCartridgeHue, emptyCartridgeHue))),
  ),
  'img/ModeBulletsRebound/img_bullet1': createPicture(
    30,
    50,
    withPenWidth(3.5, () => place(15, 26, 1.28, () => drawCartridge(hues.red, hues.yellow))),
  ),
  'img/ModeBulletsRebound/img_bullet0': createPicture(
    30,
    50,
    withPenWidth(3.5, () => place(15, 26, 1.28, () => drawCartridge(emptyCartridgeHue, emptyCartridgeHue))),
  ),
};

/** Labels for the fight speeds. */
[
  ['yibei', '×1', hues.steel],
  ['erbei', '×2', hues.yellow],
  ['sibei', '×4', hues.red],
].forEach(([name, text, hue]) => {
  picturesByPath[`img/lobby/mokw_img_${name}_01`] = createPicture(
    60,
    40,
    place(30, 20, 1, () => drawLettering(text as string, 32, hue as Hue, 1, -2)),
  );
});

/** Number of frames in the animation of the pulsing ring that marks where an attack is about to land. */
const WARNING_RING_FRAME_COUNT = 16;
for (let i = 0; i < WARNING_RING_FRAME_COUNT; i++) {
  const phase = i / WARNING_RING_FRAME_COUNT;
  const size = 40 + 52 * phase;
  const strength = 1 - phase;
  picturesByPath[`img/fight/effect/yujing_${i}`] = createPicture(
    200,
    200,
    fillPath(ellipse(100, 100, 92), hues.red.base, 0.24) +
      strokePath(ellipse(100, 100, 92), hues.red.base, 6) +
      `<g opacity="${strength.toFixed(2)}">${strokePath(ellipse(100, 100, size), hues.yellow.light, 8)}</g>` +
      [0, 90, 180, 270]
        .map(
          (a) =>
            `<g transform="rotate(${a} 100 100)">${fillPath(polygon('100,34 88,12 112,12', 2), hues.red.base)}</g>`,
        )
        .join(''),
    { scale: 0.75 },
  );
}

export default picturesByPath;
