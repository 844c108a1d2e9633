import { chestAppearances, drawChest } from '../../style/chest';
import { dragonColors } from '../../style/dragon';
import {
  createPicture,
  drawHighlight,
  drawShadedShape,
  fillPath,
  line,
  place,
  strokePath,
} from '../../style/draw';
import { drawKeg } from '../../style/keg';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { closedCurve, ellipse, polygon } from '../../style/path';

/** Draws a front claw of the divine dragon from above, with the talons at the bottom. */
function drawClaw(): string {
  const { skin, belly, mane } = dragonColors.divine;
  const drawToe = (): string =>
    drawShadedShape(closedCurve('-9,36! 9,36! 12,52 7,68 -6,84! -3,66 -10,52'), belly, {
      shadeWidth: 5,
      highlightWidth: 3,
    }) +
    drawShadedShape(closedCurve('-15,-14 15,-14 17,10 19,28 12,43 -12,43 -19,28 -17,10'), skin, {
      shadeWidth: 7,
      highlightWidth: 4,
      innerDrawing: line('-9,14 0,18 9,14', skin.dark, 4) + line('-9,25 0,29 9,25', skin.dark, 4),
    });
  const toes: [number, number, number, boolean][] = [
    [-29, -4, 20, false],
    [29, -4, -20, true],
    [0, 12, 0, false],
  ];
  return (
    drawShadedShape(
      closedCurve(
        '-25,-44! -46,-66! -29,-70 -31,-94! -13,-80 0,-98! 13,-80 31,-94! 29,-70 46,-66! 25,-44!',
        0.32,
      ),
      mane,
      {
        shadeWidth: 7,
        highlightWidth: 4,
      },
    ) +
    toes.map(([x, y, angle, flip]) => place(x, y, 1, drawToe, angle, flip)).join('') +
    drawShadedShape(
      closedCurve('0,-66 24,-60 37,-34 41,-8 31,14 14,20 0,18 -14,20 -31,14 -41,-8 -37,-34 -24,-60'),
      skin,
      {
        shadeWidth: 9,
        highlightWidth: 5,
      },
    ) +
    drawShadedShape(polygon('0,-54 15,-28 0,4 -15,-28', 4), belly, { shadeWidth: 5, highlightWidth: 3 }) +
    drawHighlight(-23, -40, 10, 5, -50)
  );
}

const drawMeteor = (): string =>
  drawShadedShape(
    closedCurve(
      '-42,18 -46,-16! -33,-6 -30,-40! -16,-24 -2,-62! 12,-26 30,-44! 32,-8 47,-20! 42,18 0,40',
      0.34,
    ),
    hues.orange,
    {
      shadeWidth: 0,
      highlightWidth: 4,
      innerDrawing: fillPath(
        closedCurve('-30,20 -26,-10! -14,-2 0,-36! 13,-4 26,-14! 30,20 0,40', 0.34),
        hues.yellow.base,
      ),
    },
  ) +
  drawShadedShape(closedCurve('-36,20 -30,-4 -8,-14 18,-10 35,6 36,28 18,48 -8,52 -30,42'), hues.leather, {
    shadeWidth: 10,
    highlightWidth: 5,
    innerDrawing:
      fillPath(ellipse(-12, 10, 9, 7), hues.leather.dark) +
      fillPath(ellipse(14, 28, 8, 6), hues.leather.dark) +
      fillPath(ellipse(14, 4, 4, 3), hues.leather.dark) +
      strokePath('M-32 30L-18 34L-10 28M2 50L4 40L12 42', hues.orange.base, 4),
  });

/** Creates the picture of a splintered board. */
const createSplinterPicture = (hue: Hue): string =>
  createPicture(
    60,
    30,
    place(30, 15, 1, () =>
      drawShadedShape(closedCurve('-26,-7! -10,-9 20,-8! 14,-2! 26,3! 12,9 -20,8! -14,2!', 0.2), hue, {
        shadeWidth: 4,
        highlightWidth: 3,
      }),
    ),
  );
/** Creates the picture of half a metal hoop, which flies off a broken barrel or lock. */
const createBrokenHoopPicture = (): string =>
  createPicture(
    60,
    36,
    place(
      30,
      14,
      1,
      () =>
        strokePath('M-22 -4C-16 14 14 16 22 -2', INK_COLOR, 13) +
        strokePath('M-22 -4C-16 14 14 16 22 -2', hues.steel.base, 6),
    ),
  );
const createStonePicture = (): string =>
  createPicture(
    40,
    40,
    place(20, 20, 1, () =>
      drawShadedShape(closedCurve('-14,-6 -4,-15 12,-11 15,4 4,14 -11,11'), hues.leather, {
        shadeWidth: 5,
        highlightWidth: 3,
      }),
    ),
  );

export default {
  'img/monster/bits/red': createSplinterPicture(hues.red),
  'img/monster/bits/wood': createSplinterPicture(hues.wood),
  'img/monster/bits/hoop': createBrokenHoopPicture(),
  'img/monster/bits/stone': createStonePicture(),
  'img/monster/divine_top/claw': createPicture(200, 200, place(100, 100, 1, drawClaw), { scale: 3 }),
  'img/monster/keg': createPicture(90, 110, place(45, 60, 1.08, drawKeg)),
  'img/monster/meteor': createPicture(120, 120, place(60, 64, 0.98, drawMeteor)),
  'img/monster/crate': createPicture(
    110,
    100,
    place(55, 50, 1.1, () => drawChest(chestAppearances.wood)),
  ),
  // Shadow under characters in the interface.
  'img/kit/shadow': createPicture(100, 34, fillPath(ellipse(50, 17, 48, 15), hues.night.dark, 0.35)),
};
