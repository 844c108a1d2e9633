import { drawShadedShape, line, strokePath } from './draw';
import { hues, INK_COLOR } from './palette';
import { box, closedCurve } from './path';

/** Draws the post to which a captive is tied. It is 190 px tall. */
export const post = (): string =>
  drawShadedShape(box(-15, -78, 30, 172, 5), hues.wood, {
    shadeWidth: 8,
    highlightWidth: 4,
    innerDrawing: line('-5,-70 -3,-20 -6,20', hues.wood.dark, 3) + line('7,-50 5,10 8,80', hues.wood.dark, 3),
  }) +
  drawShadedShape(closedCurve('-20,-74! -13,-96 13,-96 20,-74!'), hues.wood, {
    shadeWidth: 5,
    highlightWidth: 3,
  });

/** Draws a rope that is wound three times around a captive's arms and torso. */
export const drawRope = (): string => {
  const turns = [-12, 0, 12].map((y) => `M-29 ${y - 3}C-14 ${y + 5} 14 ${y + 5} 29 ${y - 3}`).join('');
  return (
    strokePath(turns, INK_COLOR, 13) +
    strokePath(turns, hues.cream.dark, 8) +
    strokePath(turns, hues.cream.base, 3.5) +
    drawShadedShape(closedCurve('-7,-6 7,-6 8,8 -8,8'), hues.cream, { shadeWidth: 3, highlightWidth: 0 })
  );
};

export const drawSweatDrop = (): string =>
  drawShadedShape(closedCurve('0,-10! 6,2 0,8 -6,2'), hues.ice, { shadeWidth: 2, highlightWidth: 1 });
