import { drawHighlight, drawShape, fill, line } from './draw';
import { hues, INK_COLOR } from './palette';
import { box, ellipse, smoothShape } from './path';

const furHue = hues.cream;
const patchHue = hues.wood;

/** Draws the head of the dog that accompanies the hero, around (0, 0). It is about 84 px wide. */
export function drawPuppyHead(): string {
  const eye = (x: number): string =>
    fill(ellipse(x, -2, 6.5, 8.5), INK_COLOR) + fill(ellipse(x - 2, -5, 2.6), '#ffffff');
  return (
    drawShape(smoothShape('-36,-10 -30,-32 0,-38 30,-32 36,-10 34,14 18,28 -18,28 -34,14'), furHue, {
      shade: 7,
      highlight: 0,
      inside: fill(ellipse(18, -8, 17, 20), patchHue.base),
    }) +
    drawShape(smoothShape('-24,-34! -44,-32 -50,-8 -40,10 -30,-4 -24,-20'), patchHue, {
      shade: 6,
      highlight: 3,
    }) +
    drawShape(smoothShape('24,-34! 44,-32 50,-8 40,10 30,-4 24,-20'), patchHue, { shade: 6, highlight: 3 }) +
    eye(-15) +
    eye(15) +
    drawShape(smoothShape('-14,10 0,4 14,10 13,22 0,27 -13,22'), hues.white, { shade: 3, highlight: 0 }) +
    drawShape(smoothShape('-7,7 0,5 7,7 0,14'), hues.night, { shade: 0, highlight: 2 }) +
    line('0,13 0,18 -6,20') +
    line('0,18 6,20') +
    drawShape(smoothShape('-4,20! 5,20! 5,29 0,31 -4,29'), hues.pink, { shade: 0, highlight: 0 })
  );
}

/** Draws the torso with a collar. The neck is at (0, 0). */
export const drawPuppyBody = (): string =>
  drawShape(smoothShape('-20,0 20,0 26,26 18,44 -18,44 -26,26'), furHue, {
    shade: 7,
    highlight: 0,
    inside: fill(ellipse(0, 30, 12, 14), '#ffffff'),
  }) +
  drawShape(box(-20, -3, 40, 10, 5), hues.red, { shade: 3, highlight: 2 }) +
  drawShape(ellipse(0, 9, 6), hues.yellow, { shade: 2, highlight: 2 });

export const drawPuppyPaw = (): string =>
  drawShape(smoothShape('-8,-6 8,-6 9,12 7,18 -7,18 -9,12'), furHue, { shade: 4, highlight: 0 });

export const drawPuppyTail = (): string =>
  drawShape(smoothShape('0,4! 10,-12 22,-20 26,-10 16,4 4,10!'), patchHue, { shade: 4, highlight: 2 }) +
  drawHighlight(16, -12, 3, 2);
