import { drawHighlight, drawShadedShape, fillPath, line, place, strokePath } from './draw';
import { drawSparkle } from './money';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, curvedLine, ellipse, polygon, star, taperedLine } from './path';

/**
 * This file draws weapons and gear. Each is drawn around (0, 0) and is about 92 px long. Blades point up, and guns
 * point right.
 */

const drawFuseFlame = (x: number, y: number, size: number): string => {
  const getFlameOutline = (s: number): string =>
    closedCurve([
      [x, y - 22 * s],
      [x + 8 * s, y - 8 * s],
      [x + 11 * s, y + 4 * s],
      [x, y + 12 * s],
      [x - 11 * s, y + 4 * s],
      [x - 6 * s, y - 6 * s],
    ]);
  return (
    drawShadedShape(getFlameOutline(size), hues.orange, { shadeWidth: 4, highlightWidth: 2 }) +
    fillPath(getFlameOutline(size * 0.55), hues.yellow.light)
  );
};

export const drawWeaponHandle = (from: number, to: number, hue: Hue = hues.leather): string =>
  drawShadedShape(box(-5.5, from, 11, to - from, 3), hue, { shadeWidth: 3, highlightWidth: 2 }) +
  Array.from({ length: Math.max(0, Math.floor((to - from - 5) / 8)) }, (_, i) =>
    strokePath(`M-5 ${from + 7 + i * 8}L5 ${from + 4 + i * 8}`, hue.dark, 2.5),
  ).join('');

export const drawBlade = (width: number, top: number, bottom: number, hue: Hue = hues.steel): string => {
  const w = width / 2;
  return drawShadedShape(
    polygon(
      [
        [0, top],
        [w, top + width],
        [w, bottom],
        [-w, bottom],
        [-w, top + width],
      ],
      3,
    ),
    hue,
    {
      shadeWidth: 0,
      highlightWidth: 0,
      innerDrawing: fillPath(
        polygon([
          [0, top],
          [-w, top + width],
          [-w, bottom],
          [0, bottom],
        ]),
        hue.light,
      ),
    },
  );
};

export const drawCrossguard = (y: number, width: number, hue: Hue = hues.yellow): string =>
  drawShadedShape(box(-width / 2, y - 5, width, 11, 5), hue, { shadeWidth: 3, highlightWidth: 2 });

export const drawPommel = (y: number, hue: Hue = hues.yellow): string =>
  drawShadedShape(ellipse(0, y, 7, 6.5), hue, { shadeWidth: 3, highlightWidth: 2 });

const drawDagger = (): string =>
  drawWeaponHandle(16, 36) + drawPommel(39) + drawBlade(22, -46, 14) + drawCrossguard(14, 38);

const drawShortSword = (): string =>
  drawWeaponHandle(20, 38) +
  drawPommel(41, hues.red) +
  drawBlade(27, -58, 18) +
  strokePath('M0 -36L0 4', '#9db0d3', 4) +
  drawShadedShape(
    closedCurve('-20,8! -11,13 0,11 11,13 20,8! 19,21 9,24 0,29 -9,24 -19,21', 0.3),
    hues.yellow,
    {
      shadeWidth: 4,
      highlightWidth: 2,
    },
  ) +
  drawShadedShape(ellipse(0, 19, 4.5), hues.red, { shadeWidth: 0, highlightWidth: 0 });

export const drawGlove = (): string =>
  drawShadedShape(box(-22, 20, 40, 22, 6), hues.white, { shadeWidth: 5, highlightWidth: 2 }) +
  drawShadedShape(closedCurve('-26,22! -34,-4 -30,-30 -6,-42 20,-38 34,-20 32,4 18,22!'), hues.red, {
    shadeWidth: 9,
    highlightWidth: 4,
  }) +
  drawShadedShape(closedCurve('-34,-6 -44,-14 -40,-28 -28,-26 -18,-10 -16,4 -26,8'), hues.red, {
    shadeWidth: 5,
    highlightWidth: 3,
  }) +
  line('-2,-6 14,-8 30,-6', hues.red.dark, 4) +
  drawHighlight(2, -29, 11, 5, -14);

const drawThrowingStar = (): string =>
  drawShadedShape(star(0, 0, 46, 13, 4, -90, 3), hues.steel, {
    shadeWidth: 7,
    highlightWidth: 3,
  }) +
  drawShadedShape(ellipse(0, 0, 10), hues.purple, { shadeWidth: 3, highlightWidth: 2 }) +
  fillPath(ellipse(0, 0, 4), INK_COLOR);

const drawMolotov = (): string =>
  drawFuseFlame(4, -36, 0.85) +
  drawShadedShape(polygon('-6,-34 8,-34 10,-18 -8,-18', 2), hues.cream, { shadeWidth: 3 }) +
  drawShadedShape(closedCurve('-8,-22! 8,-22! 9,-8 22,6 23,38 14,43 -14,43 -23,38 -22,6 -9,-8'), hues.leaf, {
    shadeWidth: 7,
    highlightWidth: 4,
    innerDrawing:
      fillPath(box(-24, 8, 48, 22), hues.cream.base) +
      fillPath(closedCurve('0,10 7,20 3,27 -3,27 -7,20'), hues.red.base),
  }) +
  drawHighlight(-14, 2, 6, 3, -60);

export const arrow = (): string =>
  strokePath('M0 36L0 -34', INK_COLOR, 10) +
  strokePath('M0 36L0 -34', hues.wood.base, 4) +
  drawShadedShape(polygon('0,-48 12,-26 0,-31 -12,-26', 2), hues.steel, {
    shadeWidth: 3,
    highlightWidth: 0,
  }) +
  drawShadedShape(polygon('0,22 11,30 11,44 0,36 -11,44 -11,30', 2), hues.red, {
    shadeWidth: 3,
    highlightWidth: 0,
  });

export const drawCartridge = (hue: Hue): string =>
  drawShadedShape(closedCurve('-9,-4! -8,-16 0,-30 8,-16 9,-4!'), hue, { shadeWidth: 4, highlightWidth: 3 }) +
  drawShadedShape(box(-10, -7, 20, 24, 3), hues.yellow, { shadeWidth: 4, highlightWidth: 3 }) +
  drawShadedShape(box(-11, 14, 22, 8, 3), hues.yellow, { shadeWidth: 3, highlightWidth: 0 });

const drawBow = (): string =>
  strokePath('M-42 18L0 30L42 18', INK_COLOR, 6) +
  strokePath('M-42 18L0 30L42 18', hues.white.light, 2.5) +
  arrow() +
  drawShadedShape(
    taperedLine([
      [-46, 20, 7],
      [-34, -6, 12],
      [0, -20, 14],
      [34, -6, 12],
      [46, 20, 7],
    ]),
    hues.leaf,
    { shadeWidth: 4, highlightWidth: 3 },
  ) +
  drawShadedShape(box(-9, -28, 18, 16, 5), hues.yellow, { shadeWidth: 3, highlightWidth: 2 });

const drawGunGrip = (x: number, hue: Hue): string =>
  drawShadedShape(
    polygon(
      [
        [x, 4],
        [x + 17, 4],
        [x + 11, 34],
        [x - 7, 34],
      ],
      5,
    ),
    hue,
    { shadeWidth: 4, highlightWidth: 2 },
  );

const drawIceGun = (): string =>
  drawGunGrip(-22, hues.night) +
  drawShadedShape(closedCurve('-14,-12 -16,-34 0,-42 16,-34 14,-12'), hues.ice, {
    shadeWidth: 5,
    highlightWidth: 3,
  }) +
  drawSnowflake(0, -26) +
  drawShadedShape(polygon('-40,-14 18,-14 24,-9 24,8 18,12 -40,12', 6), hues.blue, {
    shadeWidth: 7,
    highlightWidth: 4,
  }) +
  drawShadedShape(box(22, -10, 20, 17, 4), hues.white, { shadeWidth: 4, highlightWidth: 2 }) +
  drawShadedShape(box(38, -13, 8, 23, 3), hues.ice, { shadeWidth: 3, highlightWidth: 0 }) +
  drawHighlight(-26, -6, 8, 2.6, 0);

function drawSnowflake(x: number, y: number): string {
  return [0, 60, 120]
    .map(
      (a) => `<g transform="translate(${x} ${y}) rotate(${a})">${strokePath('M0 -8L0 8', '#ffffff', 3)}</g>`,
    )
    .join('');
}

const drawVest = (): string =>
  drawShadedShape(
    closedCurve('-20,-42! -8,-26 8,-26 20,-42! 34,-36! 30,-14 38,4 36,42! -36,42! -38,4 -30,-14 -34,-36!'),
    hues.leaf,
    {
      shadeWidth: 8,
      highlightWidth: 4,
      innerDrawing: strokePath('M0 -30L0 44', hues.leaf.dark, 4),
    },
  ) +
  drawShadedShape(box(-29, 10, 22, 22, 5), hues.wood, { shadeWidth: 4, highlightWidth: 2 }) +
  drawShadedShape(box(7, 10, 22, 22, 5), hues.wood, { shadeWidth: 4, highlightWidth: 2 }) +
  drawShadedShape(star(-17, -8, 9, 4.5, 5, -90, 1), hues.yellow, { shadeWidth: 0, highlightWidth: 0 });

export const drawAxeHead = (): string =>
  drawShadedShape(closedCurve('-2,-32! 18,-34 36,-46! 44,-20 36,8! 18,-6 -2,-8!'), hues.steel, {
    shadeWidth: 0,
    highlightWidth: 0,
    innerDrawing: fillPath(closedCurve('26,-54! 34,-20 26,16! 60,16! 60,-54!'), hues.steel.light),
  }) +
  drawShadedShape(closedCurve('-2,-30! -16,-32 -28,-26! -26,-14 -16,-8 -2,-10!'), hues.steel, {
    shadeWidth: 4,
    highlightWidth: 2,
  }) +
  drawShadedShape(box(-9, -35, 18, 30, 5), hues.red, { shadeWidth: 4, highlightWidth: 2 });

const drawAxe = (): string =>
  drawShadedShape(box(-6, -44, 12, 90, 5), hues.wood, { shadeWidth: 4, highlightWidth: 2 }) + drawAxeHead();

const drawBoomerang = (): string =>
  drawShadedShape(polygon('-44,24 -2,-42 10,-42 44,26 30,34 2,-8 -30,34', 9), hues.orange, {
    shadeWidth: 7,
    highlightWidth: 4,
    innerDrawing:
      fillPath(polygon('-46,22 -34,4 -20,18 -30,36'), hues.cream.base) +
      fillPath(polygon('46,24 34,4 20,18 30,36'), hues.cream.base),
  }) + fillPath(star(4, -24, 7, 3.4), hues.cream.light);

const drawShield = (): string => {
  const edge = closedCurve('-38,-34! 0,-44 38,-34! 37,4 22,30 0,46! -22,30 -37,4');
  return (
    drawShadedShape(edge, hues.steel, { shadeWidth: 7, highlightWidth: 4 }) +
    drawShadedShape(closedCurve('-28,-25! 0,-33 28,-25! 27,2 16,22 0,34! -16,22 -27,2'), hues.blue, {
      shadeWidth: 0,
      highlightWidth: 0,
      innerDrawing: fillPath(polygon('0,-40 40,-40 40,40 0,40'), hues.blue.dark),
    }) +
    drawShadedShape(star(0, -2, 17, 8.5, 5, -90, 2), hues.yellow, { shadeWidth: 4, highlightWidth: 2 })
  );
};

const drawSniperRifle = (): string =>
  drawShadedShape(polygon('-48,-4 -22,-6 -18,8 -30,12 -46,20', 4), hues.wood, {
    shadeWidth: 5,
    highlightWidth: 2,
  }) +
  drawGunGrip(-14, hues.wood) +
  drawShadedShape(box(-24, -8, 44, 17, 5), hues.grey, { shadeWidth: 5, highlightWidth: 3 }) +
  drawShadedShape(box(18, -4, 28, 8, 3), hues.steel, { shadeWidth: 3, highlightWidth: 0 }) +
  drawShadedShape(box(40, -7, 9, 14, 3), hues.night, { shadeWidth: 3, highlightWidth: 0 }) +
  drawShadedShape(box(-16, -25, 32, 12, 5), hues.night, { shadeWidth: 4, highlightWidth: 2 }) +
  drawShadedShape(ellipse(16, -19, 6, 8), hues.ice, { shadeWidth: 2, highlightWidth: 0 });

const drawDynamiteStick = (x: number): string =>
  drawShadedShape(box(x - 9, -22, 18, 62, 5), hues.red, { shadeWidth: 5, highlightWidth: 3 }) +
  fillPath(box(x - 5, -19, 10, 4, 2), hues.red.light);

const dynamite = (): string =>
  strokePath(curvedLine('0,-22 2,-36 14,-38 18,-44'), INK_COLOR, 9) +
  strokePath(curvedLine('0,-22 2,-36 14,-38 18,-44'), hues.cream.dark, 3) +
  drawDynamiteStick(-18) +
  drawDynamiteStick(18) +
  drawDynamiteStick(0) +
  drawShadedShape(box(-30, 2, 60, 13, 4), hues.yellow, { shadeWidth: 4, highlightWidth: 2 }) +
  fillPath(star(19, -43, 12, 5, 8, 0, 1), hues.yellow.base) +
  fillPath(star(19, -43, 6, 3, 8), '#ffffff');

const drawLaserGun = (): string =>
  drawGunGrip(-24, hues.purple) +
  drawShadedShape(closedCurve('-44,-4 -38,-20 -10,-22 16,-14 24,-2 16,10 -30,12 -42,8'), hues.white, {
    shadeWidth: 7,
    highlightWidth: 3,
  }) +
  drawShadedShape(closedCurve('-30,-14 -10,-16 6,-9 -10,-4 -28,-4'), hues.red, {
    shadeWidth: 3,
    highlightWidth: 2,
  }) +
  [22, 32, 41]
    .map((x, i) =>
      drawShadedShape(ellipse(x, -2, 5, 16 - i * 4), hues.red, { shadeWidth: 2, highlightWidth: 0 }),
    )
    .join('') +
  drawShadedShape(ellipse(47, -2, 5), hues.yellow, { shadeWidth: 0, highlightWidth: 0 });

const drawGreatSword = (): string =>
  drawWeaponHandle(24, 40) +
  drawPommel(43, hues.red) +
  drawBlade(38, -48, 22, hues.ice) +
  strokePath('M0 -22L0 8', hues.ice.dark, 5) +
  drawCrossguard(22, 54);

const drawFlyingSword = (): string => {
  // The sword has wings with three feathers each, because it flies by itself.
  const wing = (): string =>
    drawShadedShape(closedCurve('4,22! 18,26 30,24 38,14! 35,28 22,36 6,34!'), hues.white, {
      shadeWidth: 4,
      highlightWidth: 0,
    }) +
    drawShadedShape(closedCurve('4,16! 20,18 34,12 43,-2! 41,16 26,28 6,28!'), hues.white, {
      shadeWidth: 4,
      highlightWidth: 0,
    }) +
    drawShadedShape(closedCurve('4,8! 22,8 36,-4 42,-22! 45,0 32,18 6,21!'), hues.white, {
      shadeWidth: 4,
      highlightWidth: 0,
    });
  return (
    place(0, 0, 1, wing) +
    place(0, 0, 1, wing, 0, true) +
    drawWeaponHandle(24, 42, hues.leather) +
    drawPommel(44, hues.teal) +
    drawBlade(20, -50, 20, hues.teal) +
    drawShadedShape(closedCurve('-13,14! 0,9 13,14! 11,25 0,30 -11,25'), hues.yellow, {
      shadeWidth: 4,
      highlightWidth: 2,
    }) +
    drawShadedShape(ellipse(0, 19, 4.5), hues.red, { shadeWidth: 0, highlightWidth: 0 })
  );
};

export const drawMine = (): string =>
  drawShadedShape(closedCurve('-44,20 -34,4 34,4 44,20 36,34 -36,34'), hues.night, {
    shadeWidth: 7,
    highlightWidth: 3,
  }) +
  drawShadedShape(closedCurve('-30,6 -22,-14 22,-14 30,6 14,13 -14,13'), hues.grey, {
    shadeWidth: 6,
    highlightWidth: 3,
  }) +
  drawShadedShape(closedCurve('-12,-12 -10,-26 10,-26 12,-12 0,-7'), hues.red, {
    shadeWidth: 4,
    highlightWidth: 2,
  }) +
  drawHighlight(-4, -21, 4, 2, -20) +
  [-28, 0, 28].map((x) => fillPath(ellipse(x, 24 - Math.abs(x) / 14, 4), hues.yellow.base)).join('') +
  drawSparkle(16, -30, 8, hues.yellow.light);

const drawRing = (): string =>
  drawShadedShape(
    `${ellipse(0, 12, 33, 32)}M-19 12C-19 24 -10 32 0 32C10 32 19 24 19 12C19 0 10 -8 0 -8C-10 -8 -19 0 -19 12Z`,
    hues.yellow,
    { shadeWidth: 6, highlightWidth: 3 },
  ) +
  fillPath(
    'M-19 12C-19 24 -10 32 0 32C10 32 19 24 19 12C19 0 10 -8 0 -8C-10 -8 -19 0 -19 12Z',
    INK_COLOR,
    0.001,
  ) +
  drawShadedShape(polygon('-20,-32 -10,-44 10,-44 20,-32 0,-10', 3), hues.red, {
    shadeWidth: 5,
    highlightWidth: 3,
  }) +
  drawSparkle(12, -38, 9);

const drawKatana = (): string =>
  drawShadedShape(
    taperedLine([
      [-4, 20, 13],
      [0, -8, 13],
      [8, -34, 10],
      [18, -50, 2],
    ]),
    hues.steel,
    { shadeWidth: 4, highlightWidth: 3 },
  ) +
  `<g transform="rotate(-4)">${drawWeaponHandle(20, 46, hues.purple)}</g>` +
  drawShadedShape(ellipse(-3, 20, 14, 5.5), hues.yellow, { shadeWidth: 3, highlightWidth: 2 });

const drawChakram = (): string => {
  const hole = 'M-22 0C-22 13 -13 22 0 22C13 22 22 13 22 0C22 -13 13 -22 0 -22C-13 -22 -22 -13 -22 0Z';
  return (
    [45, 135, 225, 315].map((a) => `<g transform="rotate(${a})">${drawFuseFlame(0, -36, 0.7)}</g>`).join('') +
    drawShadedShape(ellipse(0, 0, 35) + hole, hues.yellow, { shadeWidth: 6, highlightWidth: 3 }) +
    [0, 90, 180, 270]
      .map(
        (a) =>
          `<g transform="rotate(${a})">${drawShadedShape(ellipse(0, -28.5, 6), hues.red, { shadeWidth: 2, highlightWidth: 2 })}</g>`,
      )
      .join('')
  );
};

export const drawSpear = (length = 68): string =>
  drawShadedShape(box(-4.5, -20, 9, length, 4), hues.red, { shadeWidth: 3, highlightWidth: 2 }) +
  drawShadedShape(closedCurve('-10,-16! 10,-16! 15,2 6,-4 0,8! -6,-4 -15,2'), hues.orange, {
    shadeWidth: 3,
    highlightWidth: 2,
  }) +
  drawShadedShape(polygon('0,-50 12,-30 5,-15 -5,-15 -12,-30', 2), hues.steel, {
    shadeWidth: 5,
    highlightWidth: 3,
  });

const drawShark = (): string =>
  drawShadedShape(closedCurve('6,-20! 18,-44! 30,-16!'), hues.blue, { shadeWidth: 4 }) +
  drawShadedShape(closedCurve('-30,4! -48,-16! -44,4 -50,26! -30,14!'), hues.blue, { shadeWidth: 4 }) +
  drawShadedShape(closedCurve('-34,8 -10,-18 20,-22 44,-4 46,8 24,24 -10,22'), hues.blue, {
    shadeWidth: 0,
    highlightWidth: 4,
    innerDrawing: fillPath(closedCurve('-40,12 0,10 50,6 50,40 -20,40'), hues.white.base),
  }) +
  drawShadedShape(polygon('14,10 46,8 36,22 20,20', 3), hues.red, { shadeWidth: 0, highlightWidth: 0 }) +
  fillPath(polygon('16,10 22,16 28,10 33,15 39,9'), '#ffffff') +
  fillPath(ellipse(24, -6, 5, 6), INK_COLOR) +
  fillPath(ellipse(22.5, -8, 2), '#ffffff');

const drawMooncake = (): string =>
  drawShadedShape(star(0, 4, 42, 36, 10, -90, 10), hues.wood, { shadeWidth: 10, highlightWidth: 4 }) +
  drawShadedShape(
    star(0, -2, 38, 32, 10, -90, 10),
    { light: '#ffe0a8', base: '#f3b35e', dark: '#d98a3a' },
    { shadeWidth: 0, highlightWidth: 4 },
  ) +
  strokePath(ellipse(0, -2, 22), '#c97a35', 4) +
  strokePath(star(0, -2, 14, 6, 5, -90, 2), '#c97a35', 4);

const drawGatlingGun = (): string =>
  drawGunGrip(-16, hues.night) +
  [-12, -4, 4]
    .map((y) => drawShadedShape(box(4, y - 3, 38, 8, 3), hues.steel, { shadeWidth: 3, highlightWidth: 0 }))
    .join('') +
  drawShadedShape(box(34, -18, 8, 28, 3), hues.yellow, { shadeWidth: 3, highlightWidth: 0 }) +
  drawShadedShape(box(-42, -20, 48, 32, 9), hues.orange, { shadeWidth: 7, highlightWidth: 4 });

export interface Weapon {
  draw: () => string;
  /** Rotation at which the weapon looks best in an icon, in degrees. */
  iconAngle: number;
  /** Scale in an icon. Default: 0.92. Larger weapons have a smaller scale. */
  size?: number;
}

export const drawHeroSword = drawShortSword;
/** Draws the sword as heroes hold it, with the grip at (0, 0). */
export const drawHeldSword = (): string => `<g transform="translate(0 -32)">${drawShortSword()}</g>`;

/** Drawings of weapons and gear, by equipment id. */
export const weaponArtById: Record<number, Weapon> = {
  1000: { draw: drawDagger, iconAngle: 40 },
  1001: { draw: drawGlove, iconAngle: 0 },
  1002: { draw: drawThrowingStar, iconAngle: 16 },
  1003: { draw: drawMolotov, iconAngle: 14, size: 0.84 },
  1004: { draw: drawBow, iconAngle: 42 },
  1005: { draw: drawIceGun, iconAngle: -16 },
  1006: { draw: drawVest, iconAngle: 0 },
  1007: { draw: drawAxe, iconAngle: 14, size: 0.86 },
  1008: { draw: drawBoomerang, iconAngle: -14 },
  1009: { draw: drawShield, iconAngle: 0 },
  1010: { draw: drawSniperRifle, iconAngle: -26 },
  1011: { draw: dynamite, iconAngle: 10, size: 0.86 },
  1012: { draw: drawLaserGun, iconAngle: -16 },
  1013: { draw: drawGreatSword, iconAngle: 40 },
  1014: { draw: drawFlyingSword, iconAngle: 40 },
  1015: { draw: drawMine, iconAngle: 0 },
  1016: { draw: drawRing, iconAngle: 0 },
  1017: { draw: drawKatana, iconAngle: 32 },
  1018: { draw: drawChakram, iconAngle: 0 },
  1019: { draw: () => drawSpear(), iconAngle: 40 },
  2000: { draw: drawGatlingGun, iconAngle: -14 },
  5000: { draw: drawShark, iconAngle: 0, size: 0.88 },
  5020: { draw: drawMooncake, iconAngle: 0 },
};

/** Draws the weapon around (0, 0), as it appears in its icon. */
export function drawWeaponIcon(id: number): string {
  const weapon = weaponArtById[id];
  if (!weapon) throw new Error(`assets/art/style/weapons.ts has no drawing for weapon ${id}`);
  return place(0, 0, weapon.size ?? 0.92, weapon.draw, weapon.iconAngle);
}
