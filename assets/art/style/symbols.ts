import { drawShadedShape, fillPath, line, place, type ShapeOptions, strokePath } from './draw';
import { drawLettering } from './lettering';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, polygon, star } from './path';
import { drawCartridge } from './weapons';

/** This file draws symbols for attributes, cards and talents. Each is drawn around (0, 0) and is about 44 px wide. */

const thinShading: ShapeOptions = { shadeWidth: 4, highlightWidth: 2 };
const drawUpArrow = (x: number, y: number, size: number, hue: Hue): string =>
  drawShadedShape(
    polygon(
      [
        [0, -14],
        [12, 1],
        [5, 1],
        [5, 14],
        [-5, 14],
        [-5, 1],
        [-12, 1],
      ].map(([px, py]) => [x + px! * size, y + py! * size] as const),
      2,
    ),
    hue,
    thinShading,
  );

const drawOutlinedStroke = (d: string, hue: Hue, width = 6): string =>
  strokePath(d, INK_COLOR, width + 7) + strokePath(d, hue.base, width);

export const symbolPainters = {
  heart: () =>
    drawShadedShape(closedCurve('0,-8! -10,-19 -22,-12 -19,4 0,21! 19,4 22,-12 10,-19'), hues.red, {
      shadeWidth: 5,
      highlightWidth: 3,
    }),
  sword: () =>
    `<g transform="rotate(42)">${drawShadedShape(polygon('0,-25 6,-17 6,7 -6,7 -6,-17', 1), hues.white, thinShading)}${drawShadedShape(box(-12, 6, 24, 6, 3), hues.yellow, thinShading)}${drawShadedShape(box(-3.5, 11, 7, 12, 2), hues.leather, thinShading)}</g>`,
  clock: () =>
    drawShadedShape(ellipse(0, 2, 20), hues.white, { shadeWidth: 4, highlightWidth: 0 }) +
    strokePath('M0 -9L0 3L8 8', hues.red.base, 5) +
    drawShadedShape(box(-5, -23, 10, 6, 2), hues.yellow, thinShading),
  haste: () =>
    drawShadedShape(polygon('4,-23 -15,4 -3,4 -8,23 16,-6 3,-6 12,-23', 2), hues.yellow, {
      shadeWidth: 5,
      highlightWidth: 3,
    }),
  fan: () =>
    [-1, 1, 0]
      .map(
        (i) =>
          `<g transform="rotate(${i * 34} 0 22)">${drawUpArrow(0, i ? -2 : -6, i ? 0.86 : 1, i ? hues.orange : hues.yellow)}</g>`,
      )
      .join(''),
  again: () => drawLettering('×2', 38, hues.yellow, 5, 1),
  aim: () =>
    drawOutlinedStroke(ellipse(0, 0, 15), hues.red, 5) +
    drawOutlinedStroke('M0 -22L0 -11M0 22L0 11M-22 0L-11 0M22 0L11 0', hues.white, 4) +
    fillPath(ellipse(0, 0, 3.5), hues.red.base),
  burst: () =>
    drawShadedShape(star(0, 0, 24, 14, 9, -90, 1), hues.orange, thinShading) +
    drawShadedShape(star(0, 0, 13, 7, 9, -70, 1), hues.yellow, { shadeWidth: 0, highlightWidth: 0 }),
  pierce: () =>
    drawShadedShape(ellipse(0, 0, 8, 21), hues.purple, thinShading) +
    `<g transform="rotate(90)">${drawUpArrow(0, -8, 1, hues.yellow)}</g>` +
    strokePath('M-24 0L-9 0', INK_COLOR, 8) +
    strokePath('M-23 0L-8 0', hues.yellow.base, 3),
  bullet: () => `<g transform="rotate(42)">${place(0, 4, 1, () => drawCartridge(hues.white))}</g>`,
  shield: () =>
    drawShadedShape(closedCurve('-18,-18! 0,-23 18,-18! 17,4 0,23! -17,4'), hues.blue, {
      shadeWidth: 6,
      highlightWidth: 3,
    }),
  heal: () =>
    drawShadedShape(
      polygon('-7,-20 7,-20 7,-7 20,-7 20,7 7,7 7,20 -7,20 -7,7 -20,7 -20,-7 -7,-7', 3),
      hues.green,
      {
        shadeWidth: 5,
        highlightWidth: 3,
      },
    ),
  range: () =>
    drawOutlinedStroke('M-20 12C-10 -14 10 -14 20 12', hues.green, 5) + drawUpArrow(0, 2, 0.8, hues.white),
  target: () =>
    [20, 13, 6]
      .map((r, i) =>
        i
          ? fillPath(ellipse(0, 0, r), i % 2 ? '#ffffff' : hues.red.base)
          : drawShadedShape(ellipse(0, 0, r), hues.red, thinShading),
      )
      .join(''),
  coin: () =>
    drawShadedShape(ellipse(0, 0, 19, 20), hues.yellow, { shadeWidth: 5, highlightWidth: 3 }) +
    fillPath(star(0, 0, 10, 5, 5, -90, 1), hues.yellow.dark),
  silver: () =>
    drawShadedShape(ellipse(0, 0, 19, 20), hues.steel, { shadeWidth: 5, highlightWidth: 3 }) +
    fillPath(star(0, 0, 10, 5, 5, -90, 1), hues.steel.dark),
  dice: () =>
    `<g transform="rotate(-12)">${drawShadedShape(box(-18, -18, 36, 36, 8), hues.white, { shadeWidth: 5, highlightWidth: 0 })}${[
      [-8, -8],
      [8, 8],
      [0, 0],
      [8, -8],
      [-8, 8],
    ]
      .map(([x, y]) => fillPath(ellipse(x!, y!, 3.6), hues.red.base))
      .join('')}</g>`,
  friends: () =>
    [-11, 11]
      .map(
        (x, i) =>
          drawShadedShape(
            closedCurve([
              [x - 12, 21],
              [x - 10, 7],
              [x, 3],
              [x + 10, 7],
              [x + 12, 21],
            ]),
            i ? hues.red : hues.blue,
            thinShading,
          ) + drawShadedShape(ellipse(x, -7, 10), hues.skin, thinShading),
      )
      .join(''),
  star: () =>
    drawShadedShape(star(0, 1, 24, 12, 5, -90, 3), hues.yellow, { shadeWidth: 5, highlightWidth: 3 }),
  redraw: () =>
    drawOutlinedStroke('M15 -9C8 -20 -12 -18 -16 -3M-15 9C-8 20 12 18 16 3', hues.white, 5) +
    drawShadedShape(polygon('22,-16 19,-1 6,-8', 1), hues.white, { shadeWidth: 0, highlightWidth: 0 }) +
    drawShadedShape(polygon('-22,16 -19,1 -6,8', 1), hues.white, { shadeWidth: 0, highlightWidth: 0 }),
  cards: () =>
    `<g transform="rotate(-14 0 20)">${drawShadedShape(box(-18, -18, 24, 34, 5), hues.purple, thinShading)}</g><g transform="rotate(12 0 20)">${drawShadedShape(box(-6, -20, 24, 34, 5), hues.yellow, thinShading)}${fillPath(star(6, -3, 8, 4), '#ffffff')}</g>`,
  bag: () =>
    drawOutlinedStroke('M-6 -17C-6 -25 6 -25 6 -17', hues.leather, 3) +
    drawShadedShape(closedCurve('-18,21! -20,2 -17,-12 -9,-19 9,-19 17,-12 20,2 18,21!'), hues.wood, {
      shadeWidth: 5,
      highlightWidth: 3,
    }) +
    drawShadedShape(box(-12, 5, 24, 14, 4), hues.orange, thinShading) +
    drawShadedShape(closedCurve('-19,1! -17,-12 -9,-19 9,-19 17,-12 19,1! 0,5'), hues.leather, thinShading) +
    drawShadedShape(box(-3.5, -1, 7, 9, 2), hues.yellow, { shadeWidth: 0, highlightWidth: 0 }),
  merge: () =>
    drawShadedShape(box(-21, 2, 17, 17, 4), hues.blue, thinShading) +
    drawShadedShape(box(4, 2, 17, 17, 4), hues.blue, thinShading) +
    drawUpArrow(0, -9, 0.82, hues.yellow),
  demon: () =>
    drawShadedShape(closedCurve('-12,-10! -22,-22 -15,-24 -4,-14!'), hues.cream, { shadeWidth: 0 }) +
    drawShadedShape(closedCurve('12,-10! 22,-22 15,-24 4,-14!'), hues.cream, { shadeWidth: 0 }) +
    drawShadedShape(closedCurve('-17,-6 0,-15 17,-6 15,12 0,20 -15,12'), hues.red, {
      shadeWidth: 5,
      highlightWidth: 3,
    }) +
    fillPath(polygon('-11,-3 -3,1 -9,5'), hues.yellow.light) +
    fillPath(polygon('11,-3 3,1 9,5'), hues.yellow.light) +
    line('-7,11 0,14 7,11', INK_COLOR, 3),
  sun: () =>
    drawShadedShape(star(0, 0, 24, 16, 10, -90, 1), hues.orange, { shadeWidth: 0, highlightWidth: 0 }) +
    drawShadedShape(ellipse(0, 0, 12), hues.yellow, { shadeWidth: 3, highlightWidth: 2 }),
  rain: () =>
    [-11, 1, 13]
      .map((x, i) =>
        drawShadedShape(
          closedCurve([
            [x, 6 + (i % 2) * 4],
            [x + 4, 15 + (i % 2) * 4],
            [x, 20 + (i % 2) * 4],
            [x - 4, 15 + (i % 2) * 4],
          ]),
          hues.blue,
          { shadeWidth: 0, highlightWidth: 0 },
        ),
      )
      .join('') +
    drawShadedShape(closedCurve('-20,4 -21,-6 -11,-9 -5,-19 8,-18 13,-8 22,-4 20,5'), hues.white, {
      shadeWidth: 5,
      highlightWidth: 0,
    }),
  thunder: () =>
    drawShadedShape(polygon('2,0 -9,14 -1,14 -5,25 11,9 3,9 9,0', 1), hues.yellow, thinShading) +
    drawShadedShape(closedCurve('-20,4 -21,-6 -11,-9 -5,-19 8,-18 13,-8 22,-4 20,5'), hues.grey, {
      shadeWidth: 5,
      highlightWidth: 3,
    }),
  snow: () =>
    [0, 60, 120]
      .map(
        (a) =>
          `<g transform="rotate(${a})">${strokePath('M0 -20L0 20M-6 -17L0 -11L6 -17M-6 17L0 11L6 17', INK_COLOR, 9)}</g>`,
      )
      .join('') +
    [0, 60, 120]
      .map(
        (a) =>
          `<g transform="rotate(${a})">${strokePath('M0 -20L0 20M-6 -17L0 -11L6 -17M-6 17L0 11L6 17', hues.ice.light, 4)}</g>`,
      )
      .join(''),
  wind: () => drawOutlinedStroke('M-21 -6L6 -6C18 -6 17 -20 7 -18M-15 5L14 5C25 6 22 20 12 17', hues.ice, 5),
  moon: () =>
    drawShadedShape(closedCurve('6,-22! -16,-14 -20,6 -6,21 14,18 20,8! 0,8 -5,-8', 0.34), hues.yellow, {
      shadeWidth: 5,
      highlightWidth: 3,
    }),
  split: () =>
    drawShadedShape(ellipse(-11, 3, 10), hues.teal, thinShading) +
    drawShadedShape(ellipse(11, 3, 10), hues.teal, thinShading) +
    strokePath('M-4 3L4 3', hues.teal.base, 5),
  mask: () =>
    drawShadedShape(closedCurve('-22,-10 0,-7 22,-10 21,6 10,13 0,5! -10,13 -21,6'), hues.white, {
      shadeWidth: 4,
      highlightWidth: 0,
    }) +
    fillPath(ellipse(-10, 0, 5, 3.5), INK_COLOR) +
    fillPath(ellipse(10, 0, 5, 3.5), INK_COLOR),
  drop: () =>
    drawShadedShape(closedCurve('0,-24! 15,4 9,19 -9,19 -15,4'), hues.red, {
      shadeWidth: 5,
      highlightWidth: 3,
    }),
  shrink: () =>
    [0, 90, 180, 270]
      .map(
        (a) =>
          `<g transform="rotate(${a + 45})">${drawShadedShape(polygon('-7,-24 7,-24 0,-9', 1), hues.white, { shadeWidth: 0, highlightWidth: 0 })}</g>`,
      )
      .join('') + fillPath(box(-4, -4, 8, 8, 2), '#ffffff'),
} satisfies Record<string, () => string>;

export type SymbolName = keyof typeof symbolPainters;

/** Symbol and colour for each attribute that cards improve. */
export const attributeBadges = {
  skilldam: ['burst', hues.red],
  barrageNum: ['fan', hues.purple],
  cd: ['clock', hues.blue],
  combo: ['again', hues.teal],
  penNum: ['pierce', hues.leaf],
  skillCrit: ['aim', hues.night],
  skillCritNum: ['aim', hues.orange],
  hp: ['heart', hues.pink],
  bagGridCd: ['clock', hues.green],
  bagGridDam: ['burst', hues.green],
} satisfies Record<string, [SymbolName, Hue]>;

/** Draws a symbol on a coloured disc, for cards, talents and weather. */
export function drawSymbolBadge(symbol: SymbolName, hue: Hue): string {
  return (
    drawShadedShape(ellipse(0, 0, 41), hue, { shadeWidth: 7, highlightWidth: 4 }) +
    fillPath(ellipse(0, 0, 32), hue.dark, 0.55) +
    place(0, 0, 1.12, symbolPainters[symbol])
  );
}
