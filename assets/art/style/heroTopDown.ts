/*
 * Draws a fighter from above as SVG markup, stacking the parts from the shoulders up to the
 * headgear. drawTopDownHero paints the body, the held item, the arms and the head, then looks up
 * the painter for the hero's headgear and adds its result on top. Because the fighter faces down,
 * the back of the head points towards negative y, and tails, plumes and peaks extend that way.
 */
import { drawHighlight, drawShadedShape, fillPath, place } from './draw';
import { drawHairStrands } from './headgear';
import type { Headgear, HeroAppearance } from './heroAppearance';
import { type Hue, hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse } from './path';

/** Functions that draw the hair and hats from above, around (0, 0). */
const topDownHeadgearPainters: Record<Headgear, (hero: HeroAppearance) => string> = {
  // The two cloth ends in capeHue come after the hair and lie on it.
  spiky: (hero) =>
    drawShadedShape(
      closedCurve(
        '-24,20! -34,8! -30,-2 -42,-12! -28,-16 -30,-32! -15,-27 -6,-42! 4,-29 18,-36! 20,-24 38,-22! 30,-8 40,4! 29,8 24,20! 14,14 9,24! 0,15 -9,24! -14,14',
        0.3,
      ),
      hero.hairHue,
      {
        shadeWidth: 7,
        highlightWidth: 4,
        innerDrawing: drawHairStrands(hero.hairHue.light, '-4,-20 -6,-10 -4,0', '12,-16 11,-6 8,2'),
      },
    ) +
    drawShadedShape(closedCurve('-4,-24! 4,-24! 14,-44! 3,-38 -8,-48! -8,-34'), hero.capeHue, {
      shadeWidth: 3,
      highlightWidth: 2,
    }),
  // The tail comes first so that the hair covers its root at y = -22. The band around y = -28 then
  // hides the joint.
  ponytail: (hero) =>
    drawShadedShape(closedCurve('-8,-22! 8,-22! 17,-42 5,-62! -2,-52 -12,-58! -15,-38'), hero.hairHue, {
      shadeWidth: 5,
      highlightWidth: 3,
    }) +
    drawShadedShape(
      closedCurve('-30,14! -33,-8 -18,-28 0,-31 18,-28 33,-8 30,14! 16,20 0,12 -16,20'),
      hero.hairHue,
      {
        shadeWidth: 7,
        highlightWidth: 4,
        innerDrawing: drawHairStrands(hero.hairHue.dark, '0,-22 0,-8 0,8'),
      },
    ) +
    drawShadedShape(ellipse(0, -28, 12, 6), hero.capeHue, { shadeWidth: 3, highlightWidth: 2 }),
  // Made entirely of capeHue; no hair shows.
  hood: (hero) =>
    drawShadedShape(
      closedCurve('-30,18! -36,-6 -22,-29 0,-52! 22,-29 36,-6 30,18! 14,10 0,8 -14,10'),
      hero.capeHue,
      {
        shadeWidth: 7,
        highlightWidth: 4,
        innerDrawing: drawHairStrands(hero.capeHue.dark, '0,-40 0,-18 0,4'),
      },
    ),
  // The ridge and plume lie over the shell, and the highlight comes last so that neither dulls it.
  helmet: (hero) =>
    drawShadedShape(ellipse(0, -5, 32, 29), hero.hairHue, { shadeWidth: 8, highlightWidth: 4 }) +
    drawShadedShape(box(-5, -34, 10, 56, 4), hero.trimHue, { shadeWidth: 3, highlightWidth: 2 }) +
    drawShadedShape(closedCurve('-5,-20! 5,-20! 9,-42 0,-54! -9,-42'), hero.capeHue, {
      shadeWidth: 4,
      highlightWidth: 2,
    }) +
    drawHighlight(-17, -16, 7, 4),
  // The brim is wide enough to hide the face and eyes. The cone covers the middle of the trimHue
  // ellipse, leaving its outer part as a hat band.
  hat: (hero) =>
    drawShadedShape(ellipse(0, -4, 44, 34), hero.capeHue, { shadeWidth: 7, highlightWidth: 4 }) +
    drawShadedShape(ellipse(0, -8, 25, 21), hero.trimHue, { shadeWidth: 3, highlightWidth: 2 }) +
    drawShadedShape(closedCurve('-20,-6! -16,-24 4,-44! 14,-26 20,-6! 10,8 -10,8'), hero.capeHue, {
      shadeWidth: 6,
      highlightWidth: 4,
    }),
  // The larger shape in trimHue lies below, so it stays visible as a rim around the middle.
  tricorn: (hero) =>
    drawShadedShape(closedCurve('0,-42! 20,-22 42,22! 0,14 -42,22! -20,-22'), hero.trimHue, {
      shadeWidth: 6,
      highlightWidth: 0,
    }) + drawShadedShape(ellipse(0, -3, 21, 19), hero.capeHue, { shadeWidth: 5, highlightWidth: 3 }),
  // Three stacked ellipses form the ring: the inner one repeats the hair colour and leaves a gold
  // band of 27 - 16 = 11 px at the sides. The gold is fixed and does not follow trimHue.
  crown: (hero) =>
    drawShadedShape(ellipse(0, -5, 33, 30), hero.hairHue, { shadeWidth: 7, highlightWidth: 4 }) +
    drawShadedShape(ellipse(0, -7, 27, 24), hues.yellow, { shadeWidth: 5, highlightWidth: 4 }) +
    drawShadedShape(ellipse(0, -7, 16, 13), hero.hairHue, { shadeWidth: 0, highlightWidth: 0 }),
};

/** Draws the whole fighter from directly above, around (0, 0) and facing down. */
export function drawTopDownHero(appearance: HeroAppearance, drawHeldItem: () => string): string {
  const skin: Hue = appearance.skinHue ?? hues.skin;
  // Only one arm is described; flip mirrors it for the other side. The fist spans x from -16.5 to
  // 0.5, so the two fists just meet in the middle.
  const arm = (flip: boolean): string =>
    place(
      0,
      0,
      1,
      () =>
        drawShadedShape(closedCurve('-37,-2! -24,-8 -15,4 -5,26! -14,32! -30,18'), appearance.shirtHue, {
          shadeWidth: 4,
          highlightWidth: 2,
        }) +
        drawShadedShape(ellipse(-8, 32, 8.5, 8), appearance.trimHue, { shadeWidth: 3, highlightWidth: 2 }),
      0,
      flip,
    );
  // The held item is placed at (0, 32), level with the fists, and comes before the arms so that
  // the hands close over it. The headgear has to follow the eyes, since a hat must be able to hide
  // them.
  return (
    drawShadedShape(ellipse(0, -2, 41, 20), appearance.shirtHue, { shadeWidth: 6, highlightWidth: 3 }) +
    place(0, 32, 1, drawHeldItem) +
    arm(false) +
    arm(true) +
    drawShadedShape(ellipse(0, 6, 24, 21), skin, { shadeWidth: 4, highlightWidth: 0 }) +
    fillPath(ellipse(-10, 20, 3, 3.5), INK_COLOR) +
    fillPath(ellipse(10, 20, 3, 3.5), INK_COLOR) +
    topDownHeadgearPainters[appearance.headgear](appearance)
  );
}
