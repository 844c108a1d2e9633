import {
  clip,
  createPicture,
  createPictureSet,
  drawGlow,
  drawHighlight,
  drawShadedShape,
  fillPath,
  line,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, polygon } from '../../style/path';

const { pictures, draw } = createPictureSet('img/mini');

const waxHue: Hue = { light: '#fff0b8', base: '#ffd064', dark: '#f0a22e' };
const honeyHue: Hue = { light: '#ffc23c', base: '#f9a21c', dark: '#d9720e' };

const HONEYCOMB_SIZE = [580, 480] as const;
const HONEYCOMB_CELL_RADIUS = 34;

/** Draws one cell of the honeycomb, with a wax rim around shiny honey. If `type` is 0, the cell is empty. */
function cell(x: number, y: number, type: number): string {
  const hexagon = (r: number, dy = 0): string =>
    polygon(
      Array.from({ length: 6 }, (_, k): [number, number] => {
        const angle = ((k * 60 + 30) * Math.PI) / 180;
        return [x + Math.cos(angle) * r, y + dy + Math.sin(angle) * r];
      }),
      5,
    );
  if (type === 0)
    return (
      fillPath(hexagon(HONEYCOMB_CELL_RADIUS - 5), waxHue.dark) +
      fillPath(hexagon(HONEYCOMB_CELL_RADIUS - 6, -2), '#ffdc85')
    );
  const filled = hexagon(HONEYCOMB_CELL_RADIUS - 6);
  return (
    fillPath(hexagon(HONEYCOMB_CELL_RADIUS - 4), honeyHue.dark) +
    clip(filled, fillPath(filled, honeyHue.base) + fillPath(ellipse(x, y - 16, 24, 16), honeyHue.light)) +
    (type === 1 ? drawHighlight(x - 10, y - 11, 6, 3.5, -30, 0.9) : '')
  );
}

const honeycombCells = Array.from({ length: 11 }, (_, row) =>
  Array.from({ length: 12 }, (__, column) =>
    cell(
      column * HONEYCOMB_CELL_RADIUS * Math.sqrt(3) +
        ((row % 2) * HONEYCOMB_CELL_RADIUS * Math.sqrt(3)) / 2 -
        10,
      row * HONEYCOMB_CELL_RADIUS * 1.5 - 10,
      (row * 5 + column * 3) % 7,
    ),
  ).join(''),
).join('');
/** A honeycomb that is full of honey from edge to edge. The level displays a part of it. */
pictures['img/mini/comb'] = createPicture(
  ...HONEYCOMB_SIZE,
  fillPath(box(0, 0, ...HONEYCOMB_SIZE), waxHue.base) + withPenWidth(0, () => honeycombCells),
);

draw('disc', 64, 64, () => fillPath(ellipse(0, 0, 31), '#ffffff'));

draw(
  'bee',
  80,
  70,
  () =>
    strokePath('M-24 -10C-34 -18 -32 -28 -26 -30M-16 -16C-20 -26 -14 -32 -9 -31', INK_COLOR, 3.5) +
    drawShadedShape(polygon('26,-6! 38,2! 26,8!', 2), hues.hair, { shadeWidth: 0, highlightWidth: 0 }) +
    drawShadedShape(ellipse(0, 2, 29, 24), hues.yellow, {
      shadeWidth: 7,
      highlightWidth: 4,
      innerDrawing:
        fillPath(closedCurve('-4,-30 5,-30 8,0 5,34 -4,34 -1,0'), INK_COLOR) +
        fillPath(closedCurve('12,-30 20,-30 22,0 18,34 11,34 15,0'), INK_COLOR),
    }) +
    fillPath(ellipse(-17, -1, 4.5, 6), INK_COLOR) +
    fillPath(ellipse(-18.5, -3.5, 1.8), '#ffffff') +
    fillPath(ellipse(-10, 9, 4.5, 3), hues.pink.base, 0.8) +
    line('-23,9 -20,12 -16,10', INK_COLOR, 3),
);
draw('bee_wing', 44, 60, () =>
  withPenWidth(3.5, () =>
    drawShadedShape(closedCurve('0,26! -15,2 -12,-20 0,-26 12,-20 15,2'), hues.ice, {
      shadeWidth: 4,
      highlightWidth: 3,
    }),
  ),
);

const JAR_OUTLINE = closedCurve(
  '-84,-150! 84,-150! 96,-132 122,-104 126,-60 126,110 112,146 80,152 -80,152 -112,146 -126,110 -126,-60 -122,-104 -96,-132',
);
draw(
  'jar_back',
  290,
  330,
  () => fillPath(JAR_OUTLINE, hues.ice.light, 0.55) + fillPath(ellipse(0, 138, 100, 12), hues.ice.dark, 0.35),
);
draw(
  'jar',
  290,
  330,
  () =>
    clip(
      JAR_OUTLINE,
      fillPath(closedCurve('92,-170 150,-170 150,170 86,170 110,60 108,-70'), hues.ice.dark, 0.28),
    ) +
    drawHighlight(-98, -20, 9, 58, 2, 0.75) +
    drawHighlight(-98, 68, 8, 14, 2, 0.75) +
    strokePath(JAR_OUTLINE, INK_COLOR, 5) +
    drawShadedShape(box(-98, -160, 30, 24, 8), hues.ice, { shadeWidth: 4, highlightWidth: 3 }) +
    drawShadedShape(box(68, -160, 30, 24, 8), hues.ice, { shadeWidth: 4, highlightWidth: 3 }),
);
draw('jar_label', 170, 92, () =>
  drawShadedShape(box(-80, -41, 160, 82, 18), hues.cream, {
    shadeWidth: 6,
    highlightWidth: 4,
    innerDrawing: strokePath(box(-70, -31, 140, 62, 11), hues.orange.base, 3),
  }),
);
draw('jar_lid', 210, 66, () =>
  drawShadedShape(box(-98, -26, 196, 52, 14), hues.red, {
    shadeWidth: 9,
    highlightWidth: 5,
    innerDrawing: [-70, -42, -14, 14, 42, 70]
      .map((x) =>
        line(
          [
            [x, -12],
            [x, 30],
          ],
          hues.red.dark,
          4,
        ),
      )
      .join(''),
  }),
);
draw('jar_glow', 560, 560, () =>
  drawGlow(0, 0, 270, [
    [0, '#fff6b0', 0.95],
    [0.5, '#ffe27a', 0.5],
    [1, '#ffe27a', 0],
  ]),
);

/** A gutter made from half a bamboo stem, in which the honey flows. */
draw('gutter', 360, 40, () =>
  drawShadedShape(box(-176, -14, 352, 30, 14), hues.green, {
    shadeWidth: 9,
    highlightWidth: 5,
    innerDrawing: [-92, 6, 104]
      .map(
        (x) =>
          fillPath(box(x, -20, 9, 44, 4), hues.green.dark) +
          fillPath(box(x, -20, 4, 44, 2), hues.green.light),
      )
      .join(''),
  }),
);

draw(
  'scissors',
  120,
  120,
  () =>
    `<g transform="rotate(24)">${drawShadedShape(polygon('-6,-54 6,-48 7,14 -5,14', 3), hues.steel, { shadeWidth: 3, highlightWidth: 3 })}${strokePath(ellipse(-8, 34, 15), INK_COLOR, 16)}${strokePath(ellipse(-8, 34, 15), hues.red.base, 8)}</g><g transform="rotate(-24)">${drawShadedShape(polygon('6,-54 -6,-48 -7,14 5,14', 3), hues.steel, { shadeWidth: 3, highlightWidth: 3 })}${strokePath(ellipse(8, 34, 15), INK_COLOR, 16)}${strokePath(ellipse(8, 34, 15), hues.red.base, 8)}</g>${drawShadedShape(ellipse(0, 8, 6), hues.yellow, { shadeWidth: 0, highlightWidth: 0 })}`,
);

/** The bees, their honeycomb, and the jar that has to be filled with honey. */
export default pictures;
