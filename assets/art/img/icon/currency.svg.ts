import { chestAppearances, drawChest } from '../../style/chest';
import { createPicture, drawHighlight, drawShadedShape, fillPath, place, strokePath } from '../../style/draw';
import { drawKeg } from '../../style/keg';
import * as money from '../../style/money';
import { type Hue, hues, INK_COLOR, rarityHues } from '../../style/palette';
import { box, closedCurve, ellipse, polygon, star } from '../../style/path';

const drawHorns = (): string =>
  drawShadedShape(closedCurve('-30,-30! -46,-44 -38,-58 -28,-46 -14,-38!'), hues.cream, { shadeWidth: 5 }) +
  drawShadedShape(closedCurve('30,-30! 46,-44 38,-58 28,-46 14,-38!'), hues.cream, { shadeWidth: 5 });

/** Draws a living treasure chest with horns, glowing eyes and teeth. */
const drawDemonTreasureChest = (): string =>
  drawChest({
    bodyHue: hues.night,
    trimHue: hues.purple,
    backdropDrawing: drawHorns(),
    symbolDrawing:
      fillPath(polygon('-26,-30 -6,-22 -10,-14 -24,-18', 3), hues.red.base) +
      fillPath(polygon('26,-30 6,-22 10,-14 24,-18', 3), hues.red.base) +
      drawShadedShape(polygon('-24,-6 -16,8 -8,-6 0,8 8,-6 16,8 24,-6', 1), hues.white, {
        shadeWidth: 0,
        highlightWidth: 0,
      }),
  });

const goldMine = (): string =>
  drawShadedShape(closedCurve('-44,34 -38,6 -20,-16 2,-28 24,-12 40,8 44,34 20,41 -20,41'), hues.grey, {
    shadeWidth: 10,
    highlightWidth: 5,
  }) +
  drawShadedShape(polygon('-24,14 -12,0 4,6 2,22 -16,26', 4), hues.yellow, { shadeWidth: 4 }) +
  drawShadedShape(polygon('10,-4 22,-8 28,6 16,12', 4), hues.yellow, { shadeWidth: 4 }) +
  drawShadedShape(polygon('14,22 28,16 34,30 20,34', 4), hues.yellow, { shadeWidth: 4 }) +
  money.drawSparkle(-18, 2, 11) +
  money.drawSparkle(26, -12, 9);

/** Draws a card with a symbol. Such cards are the icons of the boosts that drop in fights. */
const drawCard = (hue: Hue, symbol: string): string =>
  `<g transform="rotate(-8)">${drawShadedShape(box(-29, -40, 58, 80, 11), hues.white, { shadeWidth: 5 })}${drawShadedShape(box(-21, -32, 42, 64, 7), hue, { shadeWidth: 6, highlightWidth: 3 })}${symbol}</g>`;

const upArrowSymbol = drawShadedShape(polygon('0,-20 18,0 8,0 8,19 -8,19 -8,0 -18,0', 3), hues.white, {
  shadeWidth: 4,
  highlightWidth: 0,
});
const diceDots =
  fillPath(ellipse(-9, -9, 4.5), '#fff') +
  fillPath(ellipse(9, 9, 4.5), '#fff') +
  fillPath(ellipse(0, 0, 4.5), '#fff') +
  fillPath(ellipse(9, -9, 4.5), '#fff') +
  fillPath(ellipse(-9, 9, 4.5), '#fff');
const drawStarSymbol = (size: number, color = '#ffffff'): string =>
  fillPath(star(0, 0, size, size * 0.48, 5, -90, 2), color);

const rewardedAdSymbol =
  drawShadedShape(box(-40, -28, 80, 58, 12), hues.purple, { shadeWidth: 7, highlightWidth: 4 }) +
  money.drawPlaySymbol(1.05) +
  drawHighlight(-29, -20, 7, 3);

const shareSymbol =
  drawShadedShape(ellipse(0, 0, 40), hues.green, { shadeWidth: 9, highlightWidth: 4 }) +
  strokePath('M-15 2L14 -14M-15 2L14 18', INK_COLOR, 12) +
  strokePath('M-15 2L14 -14M-15 2L14 18', '#ffffff', 5) +
  [
    [-16, 2],
    [15, -15],
    [15, 18],
  ]
    .map(([x, y]) => drawShadedShape(ellipse(x!, y!, 8.5), hues.white, { shadeWidth: 3, highlightWidth: 0 }))
    .join('');

const shoppingBagSymbol =
  strokePath('M-14 -18C-14 -44 14 -44 14 -18', INK_COLOR, 12) +
  strokePath('M-14 -18C-14 -44 14 -44 14 -18', hues.yellow.base, 5) +
  drawShadedShape(polygon('-30,-18 30,-18 37,40 -37,40', 7), hues.pink, {
    shadeWidth: 9,
    highlightWidth: 4,
  }) +
  `<g transform="translate(0 12)">${drawStarSymbol(17)}</g>`;

const drawCoupon = (): string => money.drawTicket(hues.orange, money.drawPlaySymbol(0.8));
const dragonBallHues = [hues.red, hues.orange, hues.yellow, hues.green, hues.teal, hues.blue, hues.purple];

const itemIconDrawingsById: Record<string | number, string> = {
  1: money.drawEnergyBolt(),
  2: money.coin(),
  3: money.drawCrystals(hues.teal),
  4: money.drawGoldBar(),
  5: rewardedAdSymbol,
  6: money.drawFlask(hues.blue),
  7: money.drawCrystals(hues.purple),
  8: money.drawCrystals(hues.pink),
  9: drawChest(chestAppearances.wood),
  11: money.drawDiamond(),
  15: money.coin(hues.steel),
  16: money.drawTicket(hues.blue, money.drawPlaySymbol(0.8)),
  18: money.drawTrophy(),
  19: money.key(hues.steel),
  20: money.key(hues.yellow),
  21: shoppingBagSymbol,
  22: money.drawParcel(hues.orange, hues.white) + place(18, 20, 0.5, drawCoupon),
  23: money.drawMedal(hues.yellow, hues.blue, `<g transform="translate(0 14)">${drawStarSymbol(11)}</g>`),
  24: money.drawMedal(hues.orange, hues.purple, `<g transform="translate(0 14)">${drawStarSymbol(11)}</g>`),
  25: drawChest(chestAppearances.gold),
  26: shareSymbol,
  27: drawChest({
    ...chestAppearances.blue,
    symbolDrawing: drawShadedShape(star(0, -3, 19, 9.5, 5, -90, 3), hues.white, {
      shadeWidth: 4,
      highlightWidth: 0,
    }),
  }),
  35: drawCard(hues.blue, upArrowSymbol),
  36: drawCard(hues.purple, diceDots),
  37: drawCard(hues.green, upArrowSymbol),
  38: drawChest({
    bodyHue: hues.yellow,
    trimHue: hues.orange,
    symbolDrawing: drawShadedShape(star(0, -3, 19, 9.5, 5, -90, 3), hues.red, {
      shadeWidth: 4,
      highlightWidth: 0,
    }),
  }),
  40: place(0, 3, 0.92, drawKeg),
  41: place(0, 8, 0.86, drawDemonTreasureChest),
  42: goldMine(),
  43: drawCard(hues.orange, upArrowSymbol),
  44:
    place(-13, 3, 0.86, () => drawCard(hues.blue, upArrowSymbol)) +
    place(15, 0, 0.86, () => drawCard(hues.purple, upArrowSymbol)),
  4000: money.drawParcel(hues.purple, hues.yellow),
};
[10, 12, 13, 14].forEach((id, i) => {
  itemIconDrawingsById[id] = money.drawPuzzlePieces(rarityHues[i]);
});
dragonBallHues.forEach((hue, i) => {
  itemIconDrawingsById[28 + i] = money.ball(hue, i + 1);
});

const picturesByPath: Record<string, string> = {};
for (const [id, body] of Object.entries(itemIconDrawingsById)) {
  picturesByPath[`img/icon/c${id}`] = createPicture(
    100,
    100,
    place(50, 50, 1, () => body),
  );
}
picturesByPath['img/lobby/icon_adcard'] = createPicture(100, 100, place(50, 50, 1, drawCoupon));

/** Icons of all goods in `CurrencyConfigDefine`, except equipment fragments. */
export default picturesByPath;
