import { drawHighlight, drawShape, fill, place } from './draw';
import { drawHairStrands } from './headgear';
import type { Haircut, HeroAppearance } from './heroAppearance';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, ellipse, smoothShape } from './path';

/** Functions that draw the hair and hats from above, around (0, 0). */
const topDownHaircutPainters: Record<Haircut, (hero: HeroAppearance) => string> = {
  spiky: (hero) =>
    drawShape(
      smoothShape(
        '-24,20! -34,8! -30,-2 -42,-12! -28,-16 -30,-32! -15,-27 -6,-42! 4,-29 18,-36! 20,-24 38,-22! 30,-8 40,4! 29,8 24,20! 14,14 9,24! 0,15 -9,24! -14,14',
        0.3,
      ),
      hero.hair,
      {
        shade: 7,
        highlight: 4,
        inside: drawHairStrands(hero.hair.light, '-4,-20 -6,-10 -4,0', '12,-16 11,-6 8,2'),
      },
    ) +
    drawShape(smoothShape('-4,-24! 4,-24! 14,-44! 3,-38 -8,-48! -8,-34'), hero.capeHue, {
      shade: 3,
      highlight: 2,
    }),
  ponytail: (hero) =>
    drawShape(smoothShape('-8,-22! 8,-22! 17,-42 5,-62! -2,-52 -12,-58! -15,-38'), hero.hair, {
      shade: 5,
      highlight: 3,
    }) +
    drawShape(smoothShape('-30,14! -33,-8 -18,-28 0,-31 18,-28 33,-8 30,14! 16,20 0,12 -16,20'), hero.hair, {
      shade: 7,
      highlight: 4,
      inside: drawHairStrands(hero.hair.dark, '0,-22 0,-8 0,8'),
    }) +
    drawShape(ellipse(0, -28, 12, 6), hero.capeHue, { shade: 3, highlight: 2 }),
  hood: (hero) =>
    drawShape(
      smoothShape('-30,18! -36,-6 -22,-29 0,-52! 22,-29 36,-6 30,18! 14,10 0,8 -14,10'),
      hero.capeHue,
      {
        shade: 7,
        highlight: 4,
        inside: drawHairStrands(hero.capeHue.dark, '0,-40 0,-18 0,4'),
      },
    ),
  helmet: (hero) =>
    drawShape(ellipse(0, -5, 32, 29), hero.hair, { shade: 8, highlight: 4 }) +
    drawShape(box(-5, -34, 10, 56, 4), hero.trim, { shade: 3, highlight: 2 }) +
    drawShape(smoothShape('-5,-20! 5,-20! 9,-42 0,-54! -9,-42'), hero.capeHue, { shade: 4, highlight: 2 }) +
    drawHighlight(-17, -16, 7, 4),
  hat: (hero) =>
    drawShape(ellipse(0, -4, 44, 34), hero.capeHue, { shade: 7, highlight: 4 }) +
    drawShape(ellipse(0, -8, 25, 21), hero.trim, { shade: 3, highlight: 2 }) +
    drawShape(smoothShape('-20,-6! -16,-24 4,-44! 14,-26 20,-6! 10,8 -10,8'), hero.capeHue, {
      shade: 6,
      highlight: 4,
    }),
  tricorn: (hero) =>
    drawShape(smoothShape('0,-42! 20,-22 42,22! 0,14 -42,22! -20,-22'), hero.trim, {
      shade: 6,
      highlight: 0,
    }) + drawShape(ellipse(0, -3, 21, 19), hero.capeHue, { shade: 5, highlight: 3 }),
  crown: (hero) =>
    drawShape(ellipse(0, -5, 33, 30), hero.hair, { shade: 7, highlight: 4 }) +
    drawShape(ellipse(0, -7, 27, 24), hues.yellow, { shade: 5, highlight: 4 }) +
    drawShape(ellipse(0, -7, 16, 13), hero.hair, { shade: 0, highlight: 0 }),
};

/** Draws the whole fighter from directly above, around (0, 0) and facing down. */
export function drawTopDownHero(appearance: HeroAppearance, drawHeldItem: () => string): string {
  const skin: Hue = appearance.skin ?? hues.skin;
  const arm = (flip: boolean): string =>
    place(
      0,
      0,
      1,
      () =>
        drawShape(smoothShape('-37,-2! -24,-8 -15,4 -5,26! -14,32! -30,18'), appearance.shirt, {
          shade: 4,
          highlight: 2,
        }) + drawShape(ellipse(-8, 32, 8.5, 8), appearance.trim, { shade: 3, highlight: 2 }),
      0,
      flip,
    );
  return (
    drawShape(ellipse(0, -2, 41, 20), appearance.shirt, { shade: 6, highlight: 3 }) +
    place(0, 32, 1, drawHeldItem) +
    arm(false) +
    arm(true) +
    drawShape(ellipse(0, 6, 24, 21), skin, { shade: 4, highlight: 0 }) +
    fill(ellipse(-10, 20, 3, 3.5), INK_COLOR) +
    fill(ellipse(10, 20, 3, 3.5), INK_COLOR) +
    topDownHaircutPainters[appearance.cut](appearance)
  );
}
