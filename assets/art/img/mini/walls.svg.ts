import {
  createPictureSet,
  drawHighlight,
  drawShadedShape,
  fillPath,
  line,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { createGatePicture, createPillarPicture } from '../../style/gate';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, ellipse, polygon } from '../../style/path';
import { drawRaisedBlock } from '../../style/widgets';

const { pictures, draw } = createPictureSet('img/mini');

// A wooden wall. Nine-slice scaling can stretch it to any size, like all other walls in this file.
draw(
  'wall_wood',
  80,
  80,
  () =>
    drawRaisedBlock(
      hues.wood,
      80,
      80,
      12,
      line('-40,-8 40,-6', hues.wood.dark, 3) + line('-40,16 40,14', hues.wood.dark, 3),
    ),
  { border: 26 },
);
/**
 * Returns a function that draws a wall with a bright edge. The edge makes the wall stand out from a pale ground at any
 * size.
 */
const createBorderedWallPainter = (hue: Hue, edgeColor: string) => (): string =>
  drawShadedShape(box(-37, -37, 74, 74, 15), hue, { shadeWidth: 9, highlightWidth: 0 }) +
  strokePath(box(-28, -28, 56, 54, 8), edgeColor, 5);
draw('wall_gilt', 80, 80, createBorderedWallPainter(hues.wood, hues.yellow.base), { border: 26 });
draw('wall_beam', 80, 80, createBorderedWallPainter(hues.leather, hues.wood.light), { border: 26 });
draw(
  'wall_steel',
  80,
  80,
  () =>
    drawRaisedBlock(hues.steel, 80, 80, 12) +
    [-24, 24].flatMap((x) => [-24, 24].map((y) => fillPath(ellipse(x, y, 4), hues.steel.dark))).join(''),
  { border: 34 },
);
draw(
  'wall_red',
  80,
  80,
  () =>
    drawRaisedBlock(
      hues.red,
      80,
      80,
      12,
      [-2, -1, 0, 1, 2]
        .map((i) =>
          fillPath(
            polygon([
              [i * 34 - 8, 44],
              [i * 34 + 8, 44],
              [i * 34 + 44, -44],
              [i * 34 + 28, -44],
            ]),
            hues.red.light,
            0.4,
          ),
        )
        .join(''),
    ),
  { border: 26 },
);
// A glass tube, in which the bullets remain visible.
draw(
  'tube',
  80,
  80,
  () =>
    fillPath(box(-37, -37, 74, 74, 14), hues.ice.base, 0.22) +
    fillPath(box(-28, -30, 10, 60, 5), '#ffffff', 0.35) +
    strokePath(box(-37, -37, 74, 74, 14), hues.ice.light, 5),
  { border: 26 },
);
draw(
  'spring',
  90,
  60,
  () =>
    strokePath('M-26 22L26 14L-26 6L26 -2L-26 -10', INK_COLOR, 12) +
    strokePath('M-26 22L26 14L-26 6L26 -2L-26 -10', hues.steel.base, 5) +
    drawShadedShape(box(-40, -26, 80, 16, 7), hues.red, { shadeWidth: 4, highlightWidth: 3 }) +
    drawShadedShape(box(-40, 16, 80, 12, 5), hues.night, { shadeWidth: 3, highlightWidth: 2 }),
);
draw(
  'spikes',
  80,
  44,
  () =>
    [-26, 0, 26]
      .map((x) =>
        drawShadedShape(
          polygon(
            [
              [x - 14, 18],
              [x, -18],
              [x + 14, 18],
            ],
            2,
          ),
          hues.steel,
          { shadeWidth: 5, highlightWidth: 3 },
        ),
      )
      .join('') + drawShadedShape(box(-40, 10, 80, 10, 4), hues.night, { shadeWidth: 2, highlightWidth: 0 }),
);

draw(
  'cup',
  130,
  130,
  () =>
    drawShadedShape(polygon('-52,-44 52,-44 36,52 -36,52', 9), hues.ice, {
      shadeWidth: 0,
      highlightWidth: 5,
      innerDrawing: fillPath(polygon('20,-60 70,-60 70,70 4,70'), hues.ice.dark, 0.4),
    }) +
    drawShadedShape(box(-58, -56, 116, 17, 8), hues.blue, { shadeWidth: 4, highlightWidth: 3 }) +
    drawHighlight(-34, -8, 6, 20, 8, 0.9),
);
draw('bullet_ball', 34, 34, () =>
  withPenWidth(
    3,
    () =>
      drawShadedShape(ellipse(0, 0, 13.5), hues.yellow, { shadeWidth: 4, highlightWidth: 3 }) +
      drawHighlight(-5, -6, 3.4, 2),
  ),
);
/** Arrow above an enemy that the player has to hit. */
draw('target', 70, 60, () =>
  drawShadedShape(polygon('-27,-20 27,-20 0,22', 9), hues.red, { shadeWidth: 6, highlightWidth: 5 }),
);
/** A mouth that swallows the bullets that fall into it. */
draw('mouth', 130, 80, () => {
  const teeth = [-36, -18, 0, 18, 36].map((x) =>
    fillPath(
      polygon([
        [x - 8, -14],
        [x + 8, -14],
        [x, 2],
      ]),
      hues.white.base,
    ),
  );
  return (
    drawShadedShape(box(-60, -34, 120, 68, 24), hues.purple, { shadeWidth: 8, highlightWidth: 5 }) +
    drawShadedShape(box(-46, -18, 92, 40, 14), hues.night, {
      shadeWidth: 0,
      highlightWidth: 0,
      innerDrawing: teeth.join(''),
    }) +
    drawShadedShape(ellipse(-34, -32, 11), hues.white, {
      shadeWidth: 2,
      highlightWidth: 0,
      innerDrawing: fillPath(ellipse(-33, -33, 5), INK_COLOR),
    }) +
    drawShadedShape(ellipse(34, -32, 11), hues.white, {
      shadeWidth: 2,
      highlightWidth: 0,
      innerDrawing: fillPath(ellipse(33, -33, 5), INK_COLOR),
    })
  );
});

/** Walls that stretch to any size, gates, and obstacles in the path of bullets. */
export default {
  ...pictures,
  // In Horde Defense and Dragon War, a blue gate means a gain, and a red gate means a loss.
  'img/ModeTideDefend/img_blb03': createGatePicture(hues.blue),
  'img/ModeTideDefend/img_blb02': createGatePicture(hues.red),
  'img/mini/gate_orange': createGatePicture(hues.orange),
  'img/mini/gate_gold': createGatePicture(hues.yellow),
  'img/mini/gate_pillar': createPillarPicture(),
};
