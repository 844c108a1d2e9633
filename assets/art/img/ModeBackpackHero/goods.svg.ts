import { type ChestAppearance, chestAppearances, drawChest } from '../../style/chest';
import { createPicture, drawGlow, drawHighlight, drawShadedShape, fillPath, place } from '../../style/draw';
import { drawGem } from '../../style/gems';
import {
  coin,
  drawDiamond,
  drawParcel,
  drawPlaySymbol,
  drawSack,
  drawSparkle,
  drawTicket,
} from '../../style/money';
import { hues } from '../../style/palette';
import { ellipse, polygon, star } from '../../style/path';
import { drawRaisedPlate } from '../../style/widgets';

const picturesByPath: Record<string, string> = {};
const draw = (path: string, size: readonly [number, number], art: () => string, scale = 1): void => {
  picturesByPath[path] = createPicture(...size, place(size[0] / 2, size[1] / 2, scale, art));
};

const drawPile = (
  scale: number,
  positions: readonly (readonly [number, number])[],
  art: () => string,
): string => positions.map(([x, y]) => place(x, y, scale, art)).join('');

const drawCoinPile = (): string =>
  drawPile(
    0.62,
    [
      [-30, 26],
      [30, 28],
      [0, 30],
      [-16, 4],
      [18, 4],
      [0, -22],
    ],
    () => coin(),
  );
const drawCoinBag = (): string =>
  place(-8, -6, 1.12, () => drawSack(hues.wood, fillPath(star(0, 14, 13, 6, 5, -90, 2), hues.yellow.base))) +
  drawPile(
    0.46,
    [
      [34, 34],
      [14, 42],
    ],
    () => coin(),
  );
const drawOpenGoldenChest = (): string =>
  place(0, 6, 1.15, () => drawChest({ ...chestAppearances.gold, open: true }));
const drawDiamondPile = (): string =>
  drawPile(
    0.62,
    [
      [-28, 18],
      [28, 20],
      [0, -10],
    ],
    () => drawDiamond(),
  ) + drawSparkle(-36, -28, 14);
const createCouponPilePainter =
  (count: number): (() => string) =>
  () =>
    Array.from({ length: count }, (_, i) =>
      place((i - (count - 1) / 2) * 17, (i - (count - 1) / 2) * -15, 1, () =>
        drawTicket(hues.orange, drawPlaySymbol(0.8)),
      ),
    ).join('');

draw('img/ModeBackpackHero/good200', [130, 130], drawCoinPile);
draw('img/ModeBackpackHero/good201', [130, 130], drawCoinBag);
draw('img/ModeBackpackHero/good202', [130, 130], drawOpenGoldenChest);
draw('img/ModeBackpackHero/good300', [130, 130], drawDiamondPile);
draw('img/ModeBackpackHero/good20000', [130, 130], createCouponPilePainter(1));
draw('img/ModeBackpackHero/good20001', [130, 130], createCouponPilePainter(2));
draw('img/ModeBackpackHero/good20002', [130, 130], createCouponPilePainter(3));
draw(
  'img/ModeBackpackHero/good30000',
  [130, 130],
  () =>
    place(0, 4, 1.15, () => drawParcel(hues.orange, hues.white)) +
    place(24, 30, 0.62, () => drawTicket(hues.yellow, drawPlaySymbol(0.8))),
);

/**
 * The two chests that the shop sells. Each has a small picture for the shop page, and large pictures of the closed and
 * the open chest.
 */
for (const [id, appearance] of [
  [10001, chestAppearances.blue],
  [10101, chestAppearances.gold],
] as [number, ChestAppearance][]) {
  draw(`img/ModeBackpackHero/good${id}_shop`, [200, 180], () => drawChest(appearance), 1.75);
  draw(
    `img/ModeBackpackHero/good${id}_closed`,
    [400, 360],
    () => place(0, 10, 1, () => drawChest(appearance)),
    3.1,
  );
  draw(`img/ModeBackpackHero/good${id}`, [400, 360], () => drawChest({ ...appearance, open: true }), 3.1);
}

/** Closed and open chests along a chapter's progress bar, from small to large. */
['boxicon', 'boxicon2', 'boxicon3'].forEach((name, i) => {
  const appearance = [chestAppearances.wood, chestAppearances.blue, chestAppearances.gold][i];
  draw(`img/ModeBackpackHero/${name}_01`, [90, 90], () => drawChest(appearance), 0.78 + i * 0.06);
  draw(
    `img/ModeBackpackHero/${name}_02`,
    [90, 90],
    () => place(0, 6, 1, () => drawChest({ ...appearance, open: true })),
    0.72 + i * 0.05,
  );
});

/**
 * Draws a pumpkin with a carved face. Dragons drop the best cards in a pumpkin, normal cards in a wooden chest, and
 * weapons in a golden chest.
 */
const drawPumpkin = (): string =>
  drawShadedShape(polygon('-6,-26 2,-44 14,-42 8,-24', 3), hues.leaf, { shadeWidth: 4, highlightWidth: 2 }) +
  drawShadedShape(ellipse(-24, 6, 19, 28), hues.orange, { shadeWidth: 6, highlightWidth: 3 }) +
  drawShadedShape(ellipse(24, 6, 19, 28), hues.orange, { shadeWidth: 6, highlightWidth: 3 }) +
  drawShadedShape(ellipse(0, 6, 22, 31), hues.orange, { shadeWidth: 7, highlightWidth: 4 }) +
  fillPath(polygon('-24,-8 -8,0 -22,6', 1), hues.yellow.light) +
  fillPath(polygon('24,-8 8,0 22,6', 1), hues.yellow.light) +
  fillPath(polygon('-20,16 -10,20 -5,14 5,20 10,14 20,16 10,28 -10,28', 1), hues.yellow.light);
draw('img/ModeChains/icon_tcs_bx01', [90, 90], () => drawChest(chestAppearances.wood), 0.9);
draw('img/ModeChains/icon_tcs_bx02', [90, 90], () => drawChest(chestAppearances.gold), 0.9);
draw('img/ModeChains/icon_tcs_bx03', [90, 90], drawPumpkin, 0.96);
draw('img/ModeBackpackHero/gemicon/gem_bbbs', [110, 110], () => drawGem('hexagon', hues.teal, 'bag'));

picturesByPath['img/icon/shopbg'] = createPicture(
  214,
  252,
  drawRaisedPlate(214, 252, { light: '#ffffff', base: '#fff6e2', dark: '#d9a86e' }, 24, 9) +
    drawGlow(107, 100, 92, [
      [0, '#ffe08a', 0.9],
      [1, '#ffe08a', 0],
    ]) +
    drawHighlight(184, 20, 7, 3, 30, 0.6),
);

export default picturesByPath;
