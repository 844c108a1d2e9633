import { drawHighlight, drawShadedShape, fillPath, line, place } from './draw';
import type { Headgear, HeroAppearance } from './heroAppearance';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse, polygon } from './path';

const drawHeadband = (hero: HeroAppearance): string =>
  drawShadedShape(
    closedCurve('-35,-15! -20,-21 0,-23 20,-21 35,-15! 35,-5! 20,-11 0,-13 -20,-11 -35,-5!'),
    hero.capeHue,
    {
      shadeWidth: 3,
      highlightWidth: 2,
    },
  ) +
  drawShadedShape(polygon('0,-26 9,-17 0,-8 -9,-17', 2), hero.trimHue, { shadeWidth: 3, highlightWidth: 2 });

/**
 * Functions that draw the hair and hats. `back` draws the parts behind the face, `front` draws the parts over it, and
 * `behind` draws the whole head from the back.
 */
export const headgearPainters: Record<
  Headgear,
  {
    back: (hero: HeroAppearance) => string;
    front: (hero: HeroAppearance) => string;
    behind: (hero: HeroAppearance) => string;
  }
> = {
  spiky: {
    back: (hero) =>
      drawShadedShape(
        closedCurve(
          '-38,12! -46,-8 -54,-26! -40,-26 -40,-48! -22,-42 -12,-62! 2,-46 22,-58! 26,-42 46,-44! 40,-24 54,-14! 42,-2 38,12!',
          0.3,
        ),
        hero.hairHue,
        { shadeWidth: 7, highlightWidth: 4 },
      ),
    front: (hero) =>
      drawShadedShape(
        closedCurve(
          '-38,-8! -40,-28 -24,-44 2,-48 28,-42 40,-26 38,-8! 30,-24 20,-12! 12,-25 0,-11! -8,-26 -22,-12! -28,-24',
          0.3,
        ),
        hero.hairHue,
        { shadeWidth: 5, highlightWidth: 4 },
      ) + place(0, -13, 1, () => drawHeadband(hero)),
    behind: (hero) =>
      drawShadedShape(
        closedCurve(
          '-36,20! -46,-4 -52,-24! -40,-26 -40,-48! -22,-42 -12,-62! 2,-46 22,-58! 26,-42 46,-44! 40,-24 52,-12! 44,4 36,20! 25,24 17,36! 7,28 -4,38! -13,27 -26,32!',
          0.3,
        ),
        hero.hairHue,
        {
          shadeWidth: 8,
          highlightWidth: 5,
          innerDrawing:
            drawHairStrands(
              hero.hairHue.light,
              '-30,-33 -24,-25 -20,-16',
              '-8,-47 -3,-34 -3,-20',
              '20,-44 18,-32 13,-20',
            ) + drawHairStrands(hero.hairHue.dark, '-20,14 -17,22 -14,28', '26,8 23,18 17,26'),
        },
      ) +
      drawShadedShape(closedCurve('3,0! 16,10 24,28! 14,24 10,33! 2,20'), hero.capeHue, {
        shadeWidth: 4,
        highlightWidth: 2,
      }) +
      drawShadedShape(closedCurve('-3,0! -14,12 -17,31! -8,25 -3,33! 2,18'), hero.capeHue, {
        shadeWidth: 4,
        highlightWidth: 2,
      }) +
      drawShadedShape(closedCurve('-42,-14! -20,-7 20,-7 42,-14! 43,-2! 20,5 -20,5 -43,-2!'), hero.capeHue, {
        shadeWidth: 3,
        highlightWidth: 2,
      }) +
      drawShadedShape(ellipse(0, 0, 7.5, 7), hero.capeHue, { shadeWidth: 3, highlightWidth: 2 }),
  },
  ponytail: {
    back: (hero) =>
      drawShadedShape(closedCurve('26,-30 52,-40 66,-14 58,16 66,36! 44,28 40,0'), hero.hairHue, {
        shadeWidth: 8,
        highlightWidth: 4,
      }) +
      drawShadedShape(
        closedCurve('-37,30! -45,-2 -36,-30 0,-40 36,-30 45,-2 37,30! 20,10 -20,10'),
        hero.hairHue,
        {
          shadeWidth: 7,
          highlightWidth: 4,
        },
      ),
    front: (hero) =>
      drawShadedShape(
        closedCurve(
          '-38,10! -42,-22 -24,-44 4,-48 30,-41 42,-20 38,10! 32,-8 24,-20 -2,-26! -14,-14 -30,-10',
          0.3,
        ),
        hero.hairHue,
        { shadeWidth: 5, highlightWidth: 4 },
      ) + drawRibbonBow(hero, 33, -36, 0.8, 32),
    behind: (hero) =>
      drawShadedShape(
        closedCurve(
          '-40,20! -46,-10 -34,-40 0,-52 34,-40 46,-10 40,20! 30,22 22,32! 12,25 0,28 -12,25 -22,32! -30,22',
        ),
        hero.hairHue,
        {
          shadeWidth: 8,
          highlightWidth: 5,
          innerDrawing: drawHairStrands(hero.hairHue.dark, '-34,-4 -27,-20 -12,-30', '34,-4 27,-20 12,-30'),
        },
      ) +
      drawShadedShape(
        closedCurve('-9,-26! 9,-26! 24,-4 24,24 12,42 2,62! -2,48 -16,40 -24,16 -20,-8', 0.34),
        hero.hairHue,
        {
          shadeWidth: 8,
          highlightWidth: 5,
          innerDrawing: drawHairStrands(hero.hairHue.dark, '-4,-14 -9,10 -6,34', '8,-14 11,8 6,36'),
        },
      ) +
      drawRibbonBow(hero, 0, -27, 1),
  },
  hood: {
    back: (hero) =>
      drawShadedShape(
        closedCurve('-40,26! -49,-8 -37,-42 -6,-56 26,-50 47,-18 44,14 40,28! 20,42 -20,42'),
        toFlatDarkHue(hero.capeHue),
        {
          shadeWidth: 0,
          highlightWidth: 0,
        },
      ),
    front: (hero) =>
      drawShadedShape(
        closedCurve(
          '-37,2! -34,-24 -18,-37 8,-38 30,-28 37,2! 29,-9 24,-18! 13,-9 4,-21! -6,-8 -17,-19! -29,-8',
          0.3,
        ),
        hero.hairHue,
        { shadeWidth: 3, highlightWidth: 3 },
      ) +
      drawShadedShape(
        closedCurve(
          '-34,33! -50,12 -52,-14 -38,-42 -12,-56 14,-66 34,-78! 34,-58 45,-36 52,-10 50,14 34,33! 38,8 32,-14 14,-28 -12,-28 -32,-14 -38,8',
        ),
        hero.capeHue,
        { shadeWidth: 6, highlightWidth: 4 },
      ) +
      drawShadedShape(closedCurve('-20,33! 0,38 20,33! 27,42 12,49 0,45 -12,49 -27,42'), hero.capeHue, {
        shadeWidth: 4,
        highlightWidth: 2,
      }) +
      drawShadedShape(ellipse(0, 41, 6, 5.5), hero.trimHue, { shadeWidth: 2, highlightWidth: 2 }),
    behind: (hero) =>
      drawShadedShape(
        closedCurve(
          '-40,26! -50,0 -44,-32 -20,-52 10,-62 34,-80! 34,-58 46,-34 50,-2 40,26! 22,36 0,39 -22,36',
        ),
        hero.capeHue,
        {
          shadeWidth: 9,
          highlightWidth: 5,
          innerDrawing:
            drawHairStrands(
              hero.capeHue.dark,
              '26,-62 10,-44 4,-18 5,4',
              '-30,20 -33,2 -26,-18',
              '32,18 35,2 30,-14',
            ) + fillPath(closedCurve('-60,16 -22,29 0,32 22,29 60,16 60,60 -60,60'), hero.capeHue.dark),
        },
      ) +
      drawShadedShape(
        closedCurve('-42,14! -20,25 0,28 20,25 42,14! 43,24! 22,36 0,39 -22,36 -43,24!'),
        hero.trimHue,
        {
          shadeWidth: 3,
          highlightWidth: 2,
        },
      ),
  },
  helmet: {
    back: () => '',
    front: (hero) =>
      drawShadedShape(
        closedCurve('-40,2! -42,-28 -24,-48 0,-52 24,-48 42,-28 40,2! 30,-6 30,-16 -30,-16 -30,-6'),
        hero.hairHue,
        {
          shadeWidth: 7,
          highlightWidth: 4,
        },
      ) +
      drawShadedShape(closedCurve('-40,-20! 0,-26 40,-20! 41,-9! 0,-15 -41,-9!'), hero.trimHue, {
        shadeWidth: 3,
        highlightWidth: 2,
      }) +
      drawShadedShape(closedCurve('-5,-50! -10,-66 8,-72 22,-62! 10,-60 5,-50!'), hero.capeHue, {
        shadeWidth: 4,
        highlightWidth: 2,
      }) +
      drawHighlight(-22, -36, 8, 4),
    behind: (hero) =>
      drawShadedShape(closedCurve('-40,18! -44,-20 -24,-48 0,-52 24,-48 44,-20 40,18! 0,28'), hero.hairHue, {
        shadeWidth: 9,
        highlightWidth: 4,
      }) +
      drawShadedShape(closedCurve('-42,-8! 0,0 42,-8! 42,4! 0,12 -42,4!'), hero.trimHue, {
        shadeWidth: 3,
        highlightWidth: 2,
      }) +
      drawShadedShape(closedCurve('-5,-44! -12,-66 8,-74 22,-62! 10,-58 5,-44!'), hero.capeHue, {
        shadeWidth: 4,
        highlightWidth: 2,
      }) +
      drawHighlight(-22, -34, 8, 4),
  },
  hat: {
    back: (hero) =>
      drawShadedShape(closedCurve('-38,30! -44,-4 -30,-36 30,-36 44,-4 38,30! 20,22 -20,22'), hero.hairHue, {
        shadeWidth: 6,
        highlightWidth: 4,
      }),
    front: (hero) =>
      drawShadedShape(
        closedCurve('-36,4! -34,-24 34,-24 36,4! 26,-12 10,-6! 0,-16 -14,-6! -26,-14', 0.3),
        hero.hairHue,
        {
          shadeWidth: 3,
          highlightWidth: 2,
        },
      ) + drawWizardHat(hero),
    behind: (hero) =>
      drawShadedShape(
        closedCurve(
          '-38,22! -43,-4 -30,-36 30,-36 43,-4 38,22! 29,25 23,37! 12,30 4,42! -5,31 -15,39! -24,27',
          0.32,
        ),
        hero.hairHue,
        {
          shadeWidth: 8,
          highlightWidth: 0,
          innerDrawing: drawHairStrands(
            hero.hairHue.dark,
            '-22,-16 -24,4 -19,24',
            '0,-16 1,8 -1,28',
            '22,-16 25,4 21,24',
          ),
        },
      ) + drawWizardHat(hero),
  },
  tricorn: {
    back: (hero) =>
      drawShadedShape(closedCurve('-38,30! -45,-2 -34,-34 34,-34 45,-2 38,30! 26,20 -26,20'), hero.hairHue, {
        shadeWidth: 6,
        highlightWidth: 4,
      }),
    front: (hero) =>
      drawShadedShape(
        closedCurve('-38,6! -36,-24 36,-24 38,6! 28,-12 12,-6! 2,-16 -12,-5! -28,-13', 0.3),
        hero.hairHue,
        {
          shadeWidth: 3,
          highlightWidth: 2,
        },
      ) + drawTricornHat(hero),
    behind: (hero) =>
      drawShadedShape(
        closedCurve('-38,24! -45,-2 -34,-34 34,-34 45,-2 38,24! 20,32 0,27 -20,32'),
        hero.hairHue,
        {
          shadeWidth: 8,
          highlightWidth: 4,
          innerDrawing: drawHairStrands(
            hero.hairHue.dark,
            '-22,-14 -24,4 -20,22',
            '0,-14 1,6 0,24',
            '22,-14 24,4 20,22',
          ),
        },
      ) + drawTricornHat(hero),
  },
  crown: {
    back: (hero) =>
      drawShadedShape(
        closedCurve('-40,34! -50,0 -38,-36 0,-46 38,-36 50,0 40,34! 28,26 -28,26'),
        hero.hairHue,
        {
          shadeWidth: 7,
          highlightWidth: 4,
        },
      ),
    front: (hero) =>
      drawShadedShape(
        closedCurve('-40,14! -42,-22 -22,-40 22,-40 42,-22 40,14! 32,-8 16,-16 -16,-16 -32,-8'),
        hero.hairHue,
        {
          shadeWidth: 4,
          highlightWidth: 3,
        },
      ) + drawCrown(hero),
    behind: (hero) =>
      drawShadedShape(
        closedCurve('-40,30! -48,0 -38,-36 0,-46 38,-36 48,0 40,30! 14,38 -14,38'),
        hero.hairHue,
        {
          shadeWidth: 8,
          highlightWidth: 4,
          innerDrawing: drawHairStrands(
            hero.hairHue.dark,
            '-20,-16 -23,6 -19,26',
            '0,-16 1,8 0,30',
            '20,-16 23,6 19,26',
          ),
        },
      ) + drawCrown(hero),
  },
};

/** Draws strands of hair, or folds of cloth. */
export const drawHairStrands = (color: string, ...lines: string[]): string =>
  lines.map((points) => line(points, color, 4)).join('');

const toFlatDarkHue = (hue: Hue): Hue => ({ light: hue.dark, base: hue.dark, dark: hue.dark });

function drawRibbonBow(hero: HeroAppearance, x: number, y: number, size: number, angle = 0): string {
  const loop = (): string =>
    drawShadedShape(closedCurve('2,0! 10,-13 24,-17 29,-4 26,11 12,9', 0.36), hero.capeHue, {
      shadeWidth: 4,
      highlightWidth: 2,
    });
  return place(
    x,
    y,
    size,
    () =>
      place(0, 0, 1, loop) +
      place(0, 0, 1, loop, 0, true) +
      drawShadedShape(ellipse(0, -1, 6.5, 6.5), hero.capeHue, { shadeWidth: 3, highlightWidth: 2 }),
    angle,
  );
}

/** Draws a golden crown with gems in the hero's colours. */
const drawCrown = (hero: HeroAppearance): string =>
  drawShadedShape(polygon('-34,-24 -42,-62 -20,-46 0,-74 20,-46 42,-62 34,-24', 3), hues.yellow, {
    shadeWidth: 6,
    highlightWidth: 4,
  }) +
  [
    [-20, hero.capeHue],
    [0, hero.shirtHue],
    [20, hero.capeHue],
  ]
    .map(([x, hue]) =>
      drawShadedShape(ellipse(x as number, -35, 5.5, 6), hue as Hue, { shadeWidth: 2, highlightWidth: 2 }),
    )
    .join('');

/** Draws a pirate's hat with a turned-up brim and a skull on it. */
const drawTricornHat = (hero: HeroAppearance): string =>
  drawShadedShape(
    closedCurve('-64,-30! -50,-58 -22,-64 0,-80 22,-64 50,-58 64,-30! 34,-20 0,-17 -34,-20'),
    hero.trimHue,
    {
      shadeWidth: 5,
      highlightWidth: 0,
    },
  ) +
  fillPath(
    closedCurve('-56,-31! -44,-51 -20,-57 0,-72 20,-57 44,-51 56,-31! 32,-25 0,-22 -32,-25'),
    hero.capeHue.base,
  ) +
  line('-17,-33 17,-49', hues.white.base, 5) +
  line('17,-33 -17,-49', hues.white.base, 5) +
  fillPath(ellipse(0, -44, 12, 11), hues.white.base) +
  fillPath(box(-6, -37, 12, 9, 3), hues.white.base) +
  fillPath(ellipse(-4.5, -43, 3, 3.5), INK_COLOR) +
  fillPath(ellipse(4.5, -43, 3, 3.5), INK_COLOR);

function drawWizardHat(hero: HeroAppearance): string {
  return (
    drawShadedShape(
      closedCurve('-32,-26! -18,-54 -2,-80 20,-86 34,-74! 20,-70 22,-50 32,-26!'),
      hero.capeHue,
      {
        shadeWidth: 8,
        highlightWidth: 4,
      },
    ) +
    drawShadedShape(closedCurve('-56,-18 -30,-32 0,-35 30,-32 56,-18 30,-12 0,-15 -30,-12'), hero.capeHue, {
      shadeWidth: 5,
      highlightWidth: 3,
    }) +
    drawShadedShape(closedCurve('-30,-38! 0,-44 30,-38! 32,-27! 0,-33 -32,-27!'), hero.trimHue, {
      shadeWidth: 3,
      highlightWidth: 2,
    })
  );
}
