import { chestAppearances, drawChest } from '../../style/chest';
import { createPictureSet, drawHighlight, drawShadedShape, fillPath, line, place } from '../../style/draw';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, polygon, star } from '../../style/path';

const { pictures, draw } = createPictureSet('img/mini');

/**
 * Returns a function that draws a trampoline of Bounce Ball, with a soft top and a thick edge. `symbol` is drawn on the
 * trampoline.
 */
const createTrampolinePainter =
  (hue: Hue, symbol = '') =>
  (): string =>
    drawShadedShape(box(-58, -43, 116, 86, 24), hue, {
      shadeWidth: 0,
      highlightWidth: 0,
      innerDrawing:
        fillPath(box(-58, 22, 116, 30), hue.dark) +
        fillPath(box(-50, -37, 100, 56, 18), hue.light, 0.75) +
        fillPath(box(-45, -30, 90, 45, 14), hue.base) +
        fillPath(box(-40, -34, 22, 7, 3.5), '#ffffff', 0.95) +
        symbol,
    });
// Only trampolines that change the number of balls are coloured. Their colours differ from those of the balls.
draw('cell', 120, 90, createTrampolinePainter(hues.white), { border: 42 });
draw('cell_good', 120, 90, createTrampolinePainter(hues.green), { border: 42 });
draw('cell_bad', 120, 90, createTrampolinePainter(hues.red), { border: 42 });
(['orange', 'blue', 'yellow', 'purple'] as const).forEach((name) => {
  draw(
    `ball_${name}`,
    76,
    76,
    () =>
      drawShadedShape(ellipse(0, 0, 34), hues[name], { shadeWidth: 8, highlightWidth: 5 }) +
      [-11, 11]
        .map(
          (x) =>
            fillPath(ellipse(x, -3, 6.5, 8.5), INK_COLOR) + fillPath(ellipse(x - 2, -6, 2.6, 3), '#ffffff'),
        )
        .join('') +
      fillPath(closedCurve('-9,9! 9,9! 0,20'), INK_COLOR) +
      [-21, 21].map((x) => fillPath(ellipse(x, 8, 5, 3.4), hues.pink.base, 0.7)).join('') +
      drawHighlight(-15, -21, 8, 4.5),
  );
});
draw('star_on', 90, 90, () =>
  drawShadedShape(star(0, 2, 40, 20, 5, -90, 6), hues.yellow, { shadeWidth: 8, highlightWidth: 5 }),
);
draw(
  'basket',
  170,
  130,
  () =>
    drawShadedShape(polygon('-72,-40 72,-40 54,52 -54,52', 12), hues.orange, {
      shadeWidth: 10,
      highlightWidth: 5,
      innerDrawing:
        [-30, 0, 30]
          .map((x) =>
            line(
              [
                [x * 1.3, -50],
                [x, 60],
              ],
              hues.orange.dark,
              4,
            ),
          )
          .join('') + line('-80,6 80,6', hues.orange.dark, 4),
    }) + drawShadedShape(box(-80, -54, 160, 22, 10), hues.yellow, { shadeWidth: 5, highlightWidth: 4 }),
);

// Draws a plank of the fruit puzzle. `jointX` is the x coordinate at which two boards meet.
const drawPlank = (y: number, jointX: number): string =>
  fillPath(box(-90, y - 30, 180, 60), hues.wood.base) +
  fillPath(box(-90, y - 30, 180, 5), hues.wood.light) +
  fillPath(box(-90, y + 24, 180, 6), hues.wood.dark) +
  fillPath(box(jointX - 2, y - 30, 4, 60), hues.wood.dark) +
  [-12, 12].map((x) => fillPath(ellipse(jointX + x, y, 3.5), hues.wood.dark)).join('') +
  line(
    [
      [jointX + 34, y - 6],
      [jointX + 62, y - 4],
      [jointX + 84, y - 8],
    ],
    hues.wood.dark,
    2,
  );
draw('planks', 180, 120, () => drawPlank(-30, -50) + drawPlank(30, 40));
draw('dot', 16, 16, () => fillPath(ellipse(0, 0, 8), INK_COLOR) + fillPath(ellipse(0, 0, 5.5), '#ffffff'));
draw('limit', 60, 12, () => fillPath(box(-18, -5, 36, 10, 5), '#ffffff'));

/** Treasure chests from plain to golden, each closed and open. */
[chestAppearances.wood, chestAppearances.blue, chestAppearances.purple, chestAppearances.gold].forEach(
  (appearance, i) => {
    draw(`box${i + 1}`, 170, 170, () => place(0, 18, 1.6, () => drawChest(appearance)));
    draw(`box${i + 1}_open`, 170, 190, () =>
      place(0, 28, 1.6, () => drawChest({ ...appearance, open: true })),
    );
  },
);

const capsulePlacements = [
  [-56, 14, 'white'],
  [-8, 24, 'yellow'],
  [44, 16, 'blue'],
  [-32, -24, 'blue'],
  [20, -18, 'white'],
  [66, -26, 'yellow'],
  [-70, -34, 'yellow'],
] as const;
const drawCapsule = (x: number, y: number, hue: Hue): string =>
  drawShadedShape(
    closedCurve([
      [x, y - 34],
      [x + 24, y],
      [x, y + 26],
      [x - 24, y],
    ]),
    hue,
    { shadeWidth: 7, highlightWidth: 4 },
  );

/** A vending machine for toy capsules. */
draw(
  'egg_machine',
  260,
  340,
  () =>
    drawShadedShape(box(-92, 40, 184, 122, 22), hues.red, { shadeWidth: 12, highlightWidth: 6 }) +
    drawShadedShape(box(-34, 88, 68, 50, 12), hues.night, { shadeWidth: 0, highlightWidth: 0 }) +
    drawShadedShape(ellipse(64, 84, 15), hues.yellow, { shadeWidth: 4, highlightWidth: 3 }) +
    drawShadedShape(ellipse(0, -48, 104, 100), hues.ice, {
      shadeWidth: 0,
      highlightWidth: 6,
      innerDrawing: capsulePlacements.map(([x, y, name]) => drawCapsule(x, y, hues[name])).join(''),
    }) +
    drawHighlight(-52, -104, 28, 13, -36) +
    drawShadedShape(box(-100, 26, 200, 26, 12), hues.yellow, { shadeWidth: 6, highlightWidth: 4 }),
);

/** Trampolines, chests and other objects of the mini-games. */
export default pictures;
