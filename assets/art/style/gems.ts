import { clip, drawHighlight, drawShadedShape, fillPath, place, strokePath } from './draw';
import { drawSparkle } from './money';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, type Points, polygon } from './path';
import { type SymbolName, symbolPainters } from './symbols';

const gemOutlines = {
  hexagon: '0,-44 37,-23 37,22 0,43 -37,22 -37,-23',
  oval: '-15,-42 15,-42 36,-18 36,18 15,42 -15,42 -36,18 -36,-18',
  square: '-26,-40 26,-40 40,-26 40,26 26,40 -26,40 -40,26 -40,-26',
  kite: '0,-44 30,-28 40,2 22,34 0,44 -22,34 -40,2 -30,-28',
} satisfies Record<string, string>;

export type GemCut = keyof typeof gemOutlines;

/** Draws a cut gemstone around (0, 0), with a symbol on its flat top. */
export function drawGem(cut: GemCut, hue: Hue, symbol: SymbolName): string {
  const rimPoints = gemOutlines[cut]
    .split(' ')
    .map((point) => point.split(',').map(Number) as [number, number]);
  const topFacet = rimPoints.map(([x, y]) => [x * 0.68, y * 0.68] as const);
  const whole = polygon(rimPoints as Points, 4);
  const facets = rimPoints
    .map(([x, y], i) => {
      const next = (i + 1) % rimPoints.length;
      const [nx, ny] = rimPoints[next];
      // The light comes from the upper left.
      const light = -(x + nx + (y + ny) * 1.4) / 150;
      const color = light > 0.25 ? hue.light : light < -0.25 ? hue.dark : hue.base;
      return fillPath(polygon([[x, y], [nx, ny], topFacet[next], topFacet[i]]), color);
    })
    .join('');
  return (
    clip(whole, fillPath(whole, hue.base) + facets) +
    strokePath(polygon(topFacet as Points), hue.dark, 2) +
    strokePath(whole) +
    place(0, 0, 0.86, symbolPainters[symbol]) +
    drawSparkle(-21, -25, 9)
  );
}

export const drawHen = (): string =>
  drawShadedShape(closedCurve('-34,-10! -48,-20 -44,2 -30,8'), hues.white, { shadeWidth: 4 }) +
  drawShadedShape(
    closedCurve('-38,4 -20,-8 4,-10 6,-32 24,-38 34,-22 32,8 18,32 -18,34 -36,20'),
    hues.white,
    {
      shadeWidth: 9,
      highlightWidth: 0,
    },
  ) +
  drawShadedShape(closedCurve('-16,4 4,0 10,10 -4,22 -22,18'), hues.white, {
    shadeWidth: 5,
    highlightWidth: 0,
  }) +
  drawShadedShape(closedCurve('10,-34! 10,-46 18,-42 24,-49 28,-41 34,-40 30,-30!'), hues.red, {
    shadeWidth: 3,
    highlightWidth: 2,
  }) +
  drawShadedShape(polygon('33,-24 47,-17 33,-11', 2), hues.orange, { shadeWidth: 3, highlightWidth: 2 }) +
  drawShadedShape(ellipse(33, -6, 4.5, 7), hues.red, { shadeWidth: 2, highlightWidth: 0 }) +
  fillPath(ellipse(24, -22, 4, 5), INK_COLOR) +
  fillPath(ellipse(22.8, -24, 1.6), '#ffffff') +
  strokePath('M-8 35L-8 44L-2 44M10 33L10 44L16 44', hues.orange.dark, 4);

export const drawBackpack = (): string =>
  strokePath('M-10 -34C-10 -48 10 -48 10 -34', INK_COLOR, 11) +
  strokePath('M-10 -34C-10 -48 10 -48 10 -34', hues.leather.base, 4) +
  drawShadedShape(box(-42, 2, 16, 32, 6), hues.leaf, { shadeWidth: 4, highlightWidth: 2 }) +
  drawShadedShape(box(26, 2, 16, 32, 6), hues.leaf, { shadeWidth: 4, highlightWidth: 2 }) +
  drawShadedShape(closedCurve('-32,40! -34,-10 -24,-34 0,-38 24,-34 34,-10 32,40!'), hues.green, {
    shadeWidth: 9,
    highlightWidth: 4,
  }) +
  drawShadedShape(box(-22, 8, 44, 26, 7), hues.green, { shadeWidth: 5, highlightWidth: 3 }) +
  drawShadedShape(closedCurve('-32,-8! -26,-34 0,-38 26,-34 32,-8! 0,0'), hues.leaf, {
    shadeWidth: 5,
    highlightWidth: 3,
  }) +
  drawShadedShape(box(-6, -9, 12, 16, 3), hues.yellow, { shadeWidth: 3, highlightWidth: 2 }) +
  drawHighlight(-20, -22, 7, 3, -40);
