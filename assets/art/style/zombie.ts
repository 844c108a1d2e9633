import { clip, drawHighlight, drawShadedShape, fillPath, line, strokePath } from './draw';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, polygon, star } from './path';

export interface ZombieAppearance {
  skinHue: Hue;
  shirtHue: Hue;
  pantsHue: Hue;
  drawHat: (() => string) | null;
  /** Whether the torso is wider than usual. */
  isFat?: boolean;
}

const drawHairTuft = (): string =>
  drawShadedShape(closedCurve('-16,-34! -22,-48! -8,-42 0,-54! 6,-42 20,-48! 16,-32!'), hues.night, {
    shadeWidth: 4,
    highlightWidth: 2,
  });

const drawBaseballCap = (): string =>
  drawShadedShape(closedCurve('-36,-14! -34,-36 0,-48 32,-34 34,-14!'), hues.orange, {
    shadeWidth: 6,
    highlightWidth: 4,
  }) +
  drawShadedShape(closedCurve('-30,-18! -58,-12 -58,-4 -26,-8!'), hues.orange, {
    shadeWidth: 3,
    highlightWidth: 2,
  }) +
  fillPath(star(0, -28, 8, 4), '#ffffff');

const drawBucket = (): string =>
  drawShadedShape(polygon('-26,-62 24,-62 36,-10 -38,-10', 4), hues.steel, {
    shadeWidth: 8,
    highlightWidth: 4,
    innerDrawing: fillPath(polygon('-44,-28 44,-28 44,-22 -44,-22'), hues.steel.dark),
  }) + drawShadedShape(box(-41, -14, 80, 9, 4), hues.steel, { shadeWidth: 3, highlightWidth: 2 });

const drawFootballHelmet = (): string =>
  drawShadedShape(closedCurve('-38,6! -42,-22 -20,-48 12,-48 38,-28 38,8! 22,8 16,-12 -28,-12'), hues.red, {
    shadeWidth: 8,
    highlightWidth: 4,
    innerDrawing: fillPath(polygon('-6,-60 6,-60 10,0 -2,0'), '#ffffff'),
  }) +
  strokePath('M-40 -2L-44 18L-20 20M-42 8L-22 8', INK_COLOR, 9) +
  strokePath('M-40 -2L-44 18L-20 20M-42 8L-22 8', hues.steel.base, 4);

const drawChefHat = (): string =>
  drawShadedShape(
    closedCurve('-28,-20! -30,-36 -46,-48 -32,-66 -10,-64 4,-74 22,-64 40,-62 42,-42 28,-34 28,-20!'),
    hues.white,
    { shadeWidth: 7, highlightWidth: 0 },
  ) + drawShadedShape(box(-32, -27, 62, 14, 5), hues.white, { shadeWidth: 4, highlightWidth: 0 });

const drawSpikyHair = (): string =>
  drawShadedShape(
    closedCurve('-34,-14! -38,-40! -22,-34 -16,-58! -2,-40 10,-62! 16,-38 34,-48! 32,-14!', 0.3),
    hues.purple,
    {
      shadeWidth: 6,
      highlightWidth: 4,
    },
  );

const drawCrown = (): string =>
  drawShadedShape(polygon('-34,-12 -40,-48 -20,-32 -4,-60 12,-32 32,-48 30,-12', 2), hues.yellow, {
    shadeWidth: 7,
    highlightWidth: 4,
  }) +
  [-22, -3, 16]
    .map((x) => drawShadedShape(ellipse(x, -21, 5), hues.red, { shadeWidth: 2, highlightWidth: 0 }))
    .join('');

const drawArmyHelmet = (): string =>
  drawShadedShape(closedCurve('-40,-8! -38,-32 -16,-50 14,-50 36,-30 38,-8! 0,-14'), hues.blue, {
    shadeWidth: 7,
    highlightWidth: 4,
  }) + fillPath(star(-4, -30, 9, 4.4), hues.yellow.base);

const rottenSkinHue: Hue = { light: '#d7f0a0', base: '#a9cf68', dark: '#74a048' };
const paleSkinHue: Hue = { light: '#d5ecf0', base: '#9fc4cf', dark: '#6b93a6' };

export const zombieAppearances = {
  small: { skinHue: rottenSkinHue, shirtHue: hues.wood, pantsHue: hues.night, drawHat: drawHairTuft },
  courier: { skinHue: rottenSkinHue, shirtHue: hues.orange, pantsHue: hues.night, drawHat: drawBaseballCap },
  bucket: { skinHue: rottenSkinHue, shirtHue: hues.grey, pantsHue: hues.leather, drawHat: drawBucket },
  fat: {
    skinHue: rottenSkinHue,
    shirtHue: hues.pink,
    pantsHue: hues.blue,
    drawHat: drawHairTuft,
    isFat: true,
  },
  football: { skinHue: rottenSkinHue, shirtHue: hues.red, pantsHue: hues.white, drawHat: drawFootballHelmet },
  chef: {
    skinHue: rottenSkinHue,
    shirtHue: hues.white,
    pantsHue: hues.grey,
    drawHat: drawChefHat,
    isFat: true,
  },
  elite: { skinHue: paleSkinHue, shirtHue: hues.purple, pantsHue: hues.night, drawHat: drawSpikyHair },
  king: { skinHue: paleSkinHue, shirtHue: hues.red, pantsHue: hues.leather, drawHat: drawCrown, isFat: true },
  soldier: { skinHue: rottenSkinHue, shirtHue: hues.blue, pantsHue: hues.night, drawHat: drawArmyHelmet },
} satisfies Record<string, ZombieAppearance>;

export type ZombieName = keyof typeof zombieAppearances;

/** Draws the head around (0, 0), with a silly face that looks to the left. */
export function drawZombieHead({ skinHue, drawHat }: ZombieAppearance): string {
  const eye = (x: number, y: number, r: number): string => {
    const white = ellipse(x, y, r, r * 1.05);
    return (
      fillPath(white, '#fffbe0') +
      clip(white, fillPath(ellipse(x - r * 0.35, y + 1, r * 0.4), INK_COLOR)) +
      strokePath(white)
    );
  };
  return (
    drawShadedShape(ellipse(32, 4, 7, 8), skinHue, { shadeWidth: 3, highlightWidth: 0 }) +
    drawShadedShape(
      closedCurve('-34,-2 -30,-28 0,-38 28,-30 34,-4 30,16 16,32 -6,35 -24,30 -33,16'),
      skinHue,
      {
        shadeWidth: 7,
        highlightWidth: 4,
        innerDrawing:
          fillPath(ellipse(18, 18, 6, 4), skinHue.dark, 0.6) +
          fillPath(ellipse(25, 10, 3, 2), skinHue.dark, 0.6),
      },
    ) +
    eye(-18, -3, 12) +
    eye(8, -4, 9.5) +
    drawShadedShape(
      closedCurve('-28,17! -8,14 10,17! 8,27 -8,30 -24,27'),
      { light: hues.red.dark, base: hues.red.dark, dark: INK_COLOR },
      { shadeWidth: 0, highlightWidth: 0 },
    ) +
    fillPath(polygon('-22,16 -14,15 -16,23 -21,23', 1), '#ffffff') +
    fillPath(polygon('-2,15 5,16 4,22 -1,22', 1), '#ffffff') +
    line('-30,-20 -20,-17', INK_COLOR, 4) +
    line('2,-18 14,-20', INK_COLOR, 4) +
    (drawHat?.() ?? '')
  );
}

/** Draws the torso with the neck at (0, 0). */
export function drawZombieBody({ shirtHue, isFat = false }: ZombieAppearance): string {
  const d = isFat
    ? closedCurve('-16,0! -34,18 -36,38 -20,50 20,50 36,38 34,18 16,0!')
    : closedCurve('-15,0! -22,20 -24,44! -14,39 -6,47! 4,40 12,48! 16,40 24,44! 22,20 15,0!', 0.3);
  return (
    drawShadedShape(d, shirtHue, {
      shadeWidth: 7,
      highlightWidth: 3,
      innerDrawing: fillPath(polygon('-6,-2 8,-2 0,12'), shirtHue.dark),
    }) + (isFat ? line('-4,22 -4,36', shirtHue.dark, 4) : '')
  );
}

/** Draws a breastplate that fits the torso of every zombie. */
export const drawZombieArmor = (): string =>
  drawShadedShape(closedCurve('-25,4! -9,9 0,10 9,9 25,4! 28,20 22,40 0,50! -22,40 -28,20'), hues.steel, {
    shadeWidth: 8,
    highlightWidth: 4,
    innerDrawing: fillPath(polygon('-3,8 3,8 3,52 -3,52'), hues.steel.dark, 0.5),
  }) +
  [-17, 17]
    .map((x) => fillPath(ellipse(x, 15, 3), hues.yellow.base) + strokePath(ellipse(x, 15, 3), INK_COLOR, 2))
    .join('');

/** Draws an arm that hangs down from (0, 0). */
export const drawZombieArm = ({ skinHue, shirtHue }: ZombieAppearance): string =>
  drawShadedShape(box(-6.5, 4, 13, 28, 6), skinHue, { shadeWidth: 3, highlightWidth: 2 }) +
  drawShadedShape(closedCurve('-8,-6 8,-6 10,14! 2,11 -3,16! -10,13!'), shirtHue, {
    shadeWidth: 3,
    highlightWidth: 2,
  }) +
  drawHighlight(-3, 24, 2, 4, 0, 0.4);

export const drawZombieLeg = ({ pantsHue }: ZombieAppearance): string =>
  drawShadedShape(box(-8, -6, 16, 26, 4), pantsHue, { shadeWidth: 4, highlightWidth: 2 }) +
  drawShadedShape(closedCurve('9,14! -10,14! -18,24 -14,31 8,31 11,24'), hues.leather, {
    shadeWidth: 3,
    highlightWidth: 2,
  });
