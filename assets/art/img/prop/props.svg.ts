import { equipment } from '../../../tables/facts/equipment';
import { BACKPACK_EXPANSION_ITEMS, GridShape } from '../../../tables/facts/grid';
import { CELL, drawBackpackExpansion, drawGlassBehindItem, getShapeSize, shapes } from '../../style/cells';
import { createPicture, drawShadedShape, fillPath, place } from '../../style/draw';
import { itemPainters } from '../../style/itemPainters';
import { hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, polygon } from '../../style/path';
import {
  arrow,
  drawAxeHead,
  drawBlade,
  drawCrossguard,
  drawGlove,
  drawMine,
  drawPommel,
  drawSpear,
  drawWeaponHandle,
  weaponArtById,
} from '../../style/weapons';

const at = (x: number, y: number, scale: number, art: () => string, angle = 0, flip = false) =>
  place(x, y, scale, art, angle, flip);
const drawWeaponAt = (id: number, x: number, y: number, scale: number, angle = 0): string =>
  at(x, y, scale, weaponArtById[id].draw, angle);

/**
 * Draws an upright shark for an item whose cells form a T. Each arm of the T contains a fin, and the lower end contains
 * the tail.
 */
function drawUprightShark(): string {
  const drawFin = (): string =>
    drawShadedShape(closedCurve('40,-96! 96,-126 152,-104! 156,-82 150,-66! 110,-76 46,-46!'), hues.blue, {
      shadeWidth: 7,
      highlightWidth: 5,
    }) +
    drawShadedShape(closedCurve('0,104! 12,108 34,136 50,158! 22,156 0,144!'), hues.blue, {
      shadeWidth: 6,
      highlightWidth: 4,
    });
  const face = (): string =>
    fillPath(ellipse(24, -108, 9, 11), INK_COLOR) +
    fillPath(ellipse(21, -113, 3.4, 4), '#ffffff') +
    fillPath(ellipse(33, -90, 8, 5), hues.pink.base, 0.7);
  return at(
    165,
    165,
    1,
    () =>
      at(0, 0, 1, drawFin) +
      at(0, 0, 1, drawFin, 0, true) +
      drawShadedShape(
        closedCurve(
          '0,-160! 32,-138 50,-90 50,-30 36,40 14,112 0,134 -14,112 -36,40 -50,-30 -50,-90 -32,-138',
        ),
        hues.blue,
        {
          shadeWidth: 8,
          highlightWidth: 6,
          innerDrawing: fillPath(
            closedCurve('0,-92 34,-76 38,-20 24,50 0,112 -24,50 -38,-20 -34,-76'),
            hues.white.base,
          ),
        },
      ) +
      drawShadedShape(closedCurve('-29,-82! 0,-72 29,-82! 22,-56 0,-46 -22,-56'), hues.red, {
        shadeWidth: 0,
        highlightWidth: 0,
        innerDrawing: fillPath(
          polygon('-32,-86 -22,-66 -14,-78 -5,-62 0,-76 5,-62 14,-78 22,-66 32,-86'),
          '#ffffff',
        ),
      }) +
      at(0, 0, 1, face) +
      at(0, 0, 1, face, 0, true),
  );
}

/** Drawings that fill the cells of one particular item, by item id. All other items use `drawItemScaledToFit`. */
const itemPainterById: Record<number, () => string> = {
  1001: () => at(62, 58, 1.1, drawGlove) + at(158, 56, 1.1, drawGlove, 0, true),
  1003: () => drawWeaponAt(1003, 106, 54, 1.88, 84),
  1004: () =>
    drawWeaponAt(1004, 55, 66, 0.98) + [-26, 0, 26].map((x) => at(55 + x, 166, 0.92, arrow)).join(''),
  1005: () =>
    drawShadedShape(polygon('134,46 190,28 198,34 198,90 190,96 134,78', 5), hues.ice, {
      shadeWidth: 7,
      highlightWidth: 4,
    }) +
    drawShadedShape(box(188, 20, 20, 84, 8), hues.blue, { shadeWidth: 6, highlightWidth: 3 }) +
    drawWeaponAt(1005, 74, 64, 1.26),
  1006: () => drawWeaponAt(1006, 55, 108, 1.36),
  1007: () =>
    drawShadedShape(box(37, 22, 18, 292, 8), hues.wood, { shadeWidth: 5, highlightWidth: 3 }) +
    drawShadedShape(box(35, 262, 22, 40, 6), hues.leather, { shadeWidth: 4, highlightWidth: 2 }) +
    at(46, 88, 1.34, drawAxeHead),
  1008: () => drawWeaponAt(1008, 121, 96, 2.15, 45),
  1009: () => drawWeaponAt(1009, 110, 110, 2.15),
  1010: () =>
    drawShadedShape(box(170, 44, 130, 15, 5), hues.steel, { shadeWidth: 4, highlightWidth: 2 }) +
    drawShadedShape(box(292, 37, 26, 29, 6), hues.night, { shadeWidth: 4, highlightWidth: 2 }) +
    drawShadedShape(box(206, 40, 16, 24, 4), hues.night, { shadeWidth: 3, highlightWidth: 2 }) +
    drawWeaponAt(1010, 100, 49, 1.65),
  1011: () => drawWeaponAt(1011, 126, 126, 1.85, 38),
  1012: () => drawWeaponAt(1012, 98, 122, 1.95, 42),
  1013: () =>
    at(
      55,
      0,
      1,
      () =>
        drawWeaponHandle(360, 410) +
        drawPommel(414, hues.red) +
        drawBlade(62, 14, 350, hues.ice) +
        drawCrossguard(352, 92),
    ),
  1014: () => drawWeaponAt(1014, 103, 104, 2.1, 45),
  1015: () => at(55, 56, 1.05, drawMine) + at(55, 164, 1.05, drawMine),
  1017: () => drawWeaponAt(1017, 50, 112, 2.05),
  1018: () => drawWeaponAt(1018, 110, 110, 2.1),
  1019: () => at(55, 110, 1.9, () => drawSpear(180)),
  5000: drawUprightShark,
};

/** Draws an item that has no custom drawing. It is placed in the middle of its cells and scaled to their size. */
function drawItemScaledToFit(id: number, [width, height]: [number, number]): string {
  const scale = Math.min(Math.sqrt(width * height), 1.4 * Math.min(width, height)) / CELL;
  return at(width / 2, height / 2, scale, itemPainters[id]);
}

const treasureShapes: Record<number, GridShape> = { 5000: GridShape.TShape };
const getItemShape = (id: number): GridShape =>
  equipment.find((piece) => piece.id === id)?.grid ?? treasureShapes[id] ?? GridShape.One;

const picturesByPath: Record<string, string> = {};
for (const id of Object.keys(itemPainters).map(Number)) {
  if (id === 2000) continue;
  const cells = shapes[getItemShape(id)];
  const size = getShapeSize(cells);
  picturesByPath[`img/prop/${id}`] = createPicture(
    ...size,
    drawGlassBehindItem(cells) + (itemPainterById[id]?.() ?? drawItemScaledToFit(id, size)),
  );
}
for (const [id, shape] of BACKPACK_EXPANSION_ITEMS) {
  const cells = shapes[shape];
  picturesByPath[`img/prop/${id}`] = createPicture(...getShapeSize(cells), drawBackpackExpansion(cells));
}

/** Items as they appear in the backpack. Each picture is as large as the cells that the item occupies. */
export default picturesByPath;
