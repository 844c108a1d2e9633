import { drawHighlight, drawShadedShape, fillPath, strokePath } from './draw';
import { hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, polygon } from './path';

/** Draws the base of the automatic gun, which stands on (0, 0). It is about 110 px wide. */
export const drawTurretBase = (): string =>
  drawShadedShape(closedCurve('-52,0! -48,-22 -30,-34 30,-34 48,-22 52,0!'), hues.night, {
    shadeWidth: 9,
    highlightWidth: 4,
  }) +
  drawShadedShape(box(-34, -48, 68, 20, 8), hues.grey, { shadeWidth: 5, highlightWidth: 3 }) +
  [-30, 0, 30].map((x) => fillPath(ellipse(x, -14, 5), hues.yellow.base)).join('');

/** Draws the gun itself, which points up and rotates around (0, 0). */
export const drawTurretGun = (): string =>
  [-15, 15]
    .map((x) => drawShadedShape(box(x - 8, -84, 16, 62, 5), hues.steel, { shadeWidth: 5, highlightWidth: 3 }))
    .join('') +
  [-15, 15]
    .map((x) =>
      drawShadedShape(box(x - 11, -92, 22, 14, 5), hues.orange, { shadeWidth: 4, highlightWidth: 2 }),
    )
    .join('') +
  drawShadedShape(closedCurve('-36,-20 -30,-36 30,-36 36,-20 34,18 20,30 -20,30 -34,18'), hues.blue, {
    shadeWidth: 9,
    highlightWidth: 4,
  }) +
  drawShadedShape(ellipse(0, -4, 15), hues.ice, { shadeWidth: 4, highlightWidth: 2 }) +
  strokePath(ellipse(0, -4, 7), INK_COLOR, 3) +
  drawHighlight(-22, -22, 8, 4);

/** Functions that draw the weapons on small stands. The weapons point up and rotate around (0, 0). */
export const mountedWeaponPainters = {
  laser: () =>
    drawShadedShape(box(-5, -54, 10, 26, 4), hues.steel, { shadeWidth: 3, highlightWidth: 2 }) +
    [-46, -36]
      .map((y, i) =>
        drawShadedShape(ellipse(0, y, 11 + i * 4, 5), hues.red, { shadeWidth: 2, highlightWidth: 2 }),
      )
      .join('') +
    drawShadedShape(ellipse(0, -57, 7), hues.yellow, { shadeWidth: 2, highlightWidth: 2 }) +
    drawShadedShape(closedCurve('-18,16! -21,-6 -14,-26 0,-32 14,-26 21,-6 18,16!'), hues.white, {
      shadeWidth: 6,
      highlightWidth: 0,
    }) +
    drawShadedShape(ellipse(0, -8, 9, 10), hues.red, { shadeWidth: 3, highlightWidth: 3 }) +
    drawHighlight(-3, -12, 3, 2),
  crossbow: () =>
    drawShadedShape(box(-7, -40, 14, 56, 4), hues.wood, { shadeWidth: 4, highlightWidth: 2 }) +
    strokePath('M-40 -14L0 4L40 -14', INK_COLOR, 6) +
    strokePath('M-40 -14L0 4L40 -14', hues.white.light, 2.5) +
    drawShadedShape(closedCurve('-44,-10 -24,-30 0,-36 24,-30 44,-10! 24,-20 0,-25 -24,-20'), hues.leaf, {
      shadeWidth: 3,
      highlightWidth: 3,
    }) +
    drawShadedShape(polygon('0,-62 11,-42 0,-47 -11,-42', 2), hues.steel, {
      shadeWidth: 3,
      highlightWidth: 0,
    }),
  cannon: () =>
    drawShadedShape(closedCurve('-17,-46! 17,-46! 20,-22 25,0 20,18 -20,18 -25,0 -20,-22'), hues.night, {
      shadeWidth: 8,
      highlightWidth: 5,
      innerDrawing:
        fillPath(box(-30, -20, 60, 8), hues.yellow.base) + fillPath(box(4, -20, 30, 8), hues.yellow.dark),
    }) +
    drawShadedShape(box(-24, -58, 48, 17, 7), hues.yellow, { shadeWidth: 5, highlightWidth: 3 }) +
    fillPath(ellipse(0, -54, 15, 4), INK_COLOR),
  coil: () =>
    drawShadedShape(box(-9, -32, 18, 48, 4), hues.steel, { shadeWidth: 4, highlightWidth: 2 }) +
    [4, -9, -22]
      .map((y, i) =>
        drawShadedShape(ellipse(0, y, 23 - i * 3, 7), hues.orange, { shadeWidth: 3, highlightWidth: 3 }),
      )
      .join('') +
    drawShadedShape(ellipse(0, -43, 18), hues.blue, { shadeWidth: 6, highlightWidth: 4 }) +
    drawHighlight(-7, -50, 5, 3),
  thunder: () =>
    drawShadedShape(
      closedCurve('-10,-4 -26,-22 -24,-48 -10,-60! -13,-40 -6,-24 6,-24 13,-40 10,-60! 24,-48 26,-22 10,-4'),
      hues.purple,
      {
        shadeWidth: 5,
        highlightWidth: 3,
      },
    ) +
    drawShadedShape(polygon('-13,-6 13,-6 18,16 -18,16', 5), hues.night, {
      shadeWidth: 5,
      highlightWidth: 3,
    }) +
    drawShadedShape(polygon('3,-61 -9,-38 0,-38 -4,-20 11,-44 3,-44 8,-61', 1), hues.yellow, {
      shadeWidth: 0,
      highlightWidth: 0,
    }),
} satisfies Record<string, () => string>;

export type MountedWeaponName = keyof typeof mountedWeaponPainters;

export const drawMountedWeaponBase = (): string =>
  drawShadedShape(closedCurve('-40,20! -34,-8 -20,-16 20,-16 34,-8 40,20!'), hues.grey, {
    shadeWidth: 7,
    highlightWidth: 4,
  }) + drawShadedShape(ellipse(0, -2, 10), hues.yellow, { shadeWidth: 3, highlightWidth: 2 });
