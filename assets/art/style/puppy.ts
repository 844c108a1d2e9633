/*
 * Draws the parts of a puppy as separate SVG strings: head, torso, paw and tail. Each has its own
 * origin, so the caller has to put them in place. The two fur colours below are shared by the
 * parts, and within a part later shapes cover earlier ones.
 */
import { drawHighlight, drawShadedShape, fillPath, line } from './draw';
import { hues, INK_COLOR } from './palette';
import { box, closedCurve, ellipse } from './path';

/**
 * Main fur of the head, torso and paws. The other colour is for the ears, the eye patch and the
 * tail.
 */
const furHue = hues.cream;
const furPatchHue = hues.wood;

/** Draws the head of the dog that accompanies the hero, around (0, 0). It is about 84 px wide. */
export function drawPuppyHead(): string {
  // The glint is up and to the left of the centre for both eyes, so it is not mirrored.
  const eye = (x: number): string =>
    fillPath(ellipse(x, -2, 6.5, 8.5), INK_COLOR) + fillPath(ellipse(x - 2, -5, 2.6), '#ffffff');
  // The patch belongs to the head shape and so lies under the right eye. The tongue comes last
  // because it starts where the mouth lines end.
  return (
    drawShadedShape(closedCurve('-36,-10 -30,-32 0,-38 30,-32 36,-10 34,14 18,28 -18,28 -34,14'), furHue, {
      shadeWidth: 7,
      highlightWidth: 0,
      innerDrawing: fillPath(ellipse(18, -8, 17, 20), furPatchHue.base),
    }) +
    drawShadedShape(closedCurve('-24,-34! -44,-32 -50,-8 -40,10 -30,-4 -24,-20'), furPatchHue, {
      shadeWidth: 6,
      highlightWidth: 3,
    }) +
    drawShadedShape(closedCurve('24,-34! 44,-32 50,-8 40,10 30,-4 24,-20'), furPatchHue, {
      shadeWidth: 6,
      highlightWidth: 3,
    }) +
    eye(-15) +
    eye(15) +
    drawShadedShape(closedCurve('-14,10 0,4 14,10 13,22 0,27 -13,22'), hues.white, {
      shadeWidth: 3,
      highlightWidth: 0,
    }) +
    drawShadedShape(closedCurve('-7,7 0,5 7,7 0,14'), hues.night, { shadeWidth: 0, highlightWidth: 2 }) +
    line('0,13 0,18 -6,20') +
    line('0,18 6,20') +
    drawShadedShape(closedCurve('-4,20! 5,20! 5,29 0,31 -4,29'), hues.pink, {
      shadeWidth: 0,
      highlightWidth: 0,
    })
  );
}

/** Draws the torso with a collar. The neck is at (0, 0). */
export const drawPuppyBody = (): string =>
  drawShadedShape(closedCurve('-20,0 20,0 26,26 18,44 -18,44 -26,26'), furHue, {
    shadeWidth: 7,
    highlightWidth: 0,
    innerDrawing: fillPath(ellipse(0, 30, 12, 14), '#ffffff'),
  }) +
  drawShadedShape(box(-20, -3, 40, 10, 5), hues.red, { shadeWidth: 3, highlightWidth: 2 }) +
  drawShadedShape(ellipse(0, 9, 6), hues.yellow, { shadeWidth: 2, highlightWidth: 2 });

/**
 * The origin is near the upper end, so a rotation around it swings the lower end.
 */
export const drawPuppyPaw = (): string =>
  drawShadedShape(closedCurve('-8,-6 8,-6 9,12 7,18 -7,18 -9,12'), furHue, {
    shadeWidth: 4,
    highlightWidth: 0,
  });

/**
 * The short straight edge between the two corners is the root, close to the origin. The tip points
 * to the upper right.
 */
export const drawPuppyTail = (): string =>
  drawShadedShape(closedCurve('0,4! 10,-12 22,-20 26,-10 16,4 4,10!'), furPatchHue, {
    shadeWidth: 4,
    highlightWidth: 2,
  }) + drawHighlight(16, -12, 3, 2);
