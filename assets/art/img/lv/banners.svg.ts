import { type DragonColors, dragonColors, drawDragonHead, drawDragonHeadFromAbove } from '../../style/dragon';
import { drawDragonBody } from '../../style/dragonBody';
import {
  createPicture,
  drawHighlight,
  drawShadedShape,
  fillPath,
  fillWithGradient,
  place,
  strokePath,
} from '../../style/draw';
import { landscapes } from '../../style/landscapes';
import { hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, polygon } from '../../style/path';
import { scene } from '../../style/scene';
import { weaponArtById } from '../../style/weapons';

const BANNER_WIDTH = 660;
const BANNER_HEIGHT = 220;

/** Darkens the left side of a banner, where the text is placed. */
const textBackdrop = fillWithGradient(
  box(4, 4, 420, BANNER_HEIGHT - 8, 26),
  [0, 0, 420, 0],
  [
    [0, INK_COLOR, 0.66],
    [0.45, INK_COLOR, 0.46],
    [1, INK_COLOR, 0],
  ],
);

function createBanner(landIndex: number, enemy: string, foreground = ''): string {
  return createPicture(
    BANNER_WIDTH,
    BANNER_HEIGHT,
    scene(landscapes[landIndex], {
      width: BANNER_WIDTH,
      height: BANNER_HEIGHT,
      seed: landIndex + 5,
      horizonY: 104,
      enemyDrawing: enemy,
      foregroundDrawing: foreground,
      cornerRadius: 30,
    }) + textBackdrop,
    { excludeFromAtlas: true },
  );
}

const drawLongDragon = (colors: DragonColors): string =>
  drawDragonBody(colors, [
    [250, 96, 0.16],
    [380, 84, 0.22],
    [560, 96, 0.3],
    [600, 140, 0.4],
    [470, 160, 0.5],
    [330, 130, 0.56],
  ]) + place(318, 96, 0.86, () => drawDragonHead(colors, true), -4, true);

const divineDragonDrawing =
  drawDragonBody(dragonColors.divine, [
    [210, 80, 0.3],
    [250, 150, 0.4],
    [396, 120, 0.5],
    [590, 150, 0.4],
    [640, 200, 0.34],
  ]) + place(386, 104, 0.98, () => drawDragonHeadFromAbove(dragonColors.divine, true));

const gunfireDrawing =
  [318, 372]
    .map((x, i) =>
      place(
        x,
        132 - i * 5,
        0.62,
        () =>
          drawShadedShape(closedCurve('26,0! 8,-9 -16,-9 -26,0 -16,9 8,9'), hues.yellow, {
            shadeWidth: 4,
            highlightWidth: 3,
          }),
        -6,
      ),
    )
    .join('') + place(208, 150, 1.7, weaponArtById[1010].draw, -6);

/** A wooden fence across the battlefield. Enemies that get past the fence have broken through. */
const fenceDrawing =
  fillPath(box(-10, 100, 770, 20, 9), INK_COLOR, 0.26) +
  drawShadedShape(box(-10, 52, 770, 18, 6), hues.wood, { shadeWidth: 5, highlightWidth: 3 }) +
  drawShadedShape(box(-10, 84, 770, 18, 6), hues.wood, { shadeWidth: 5, highlightWidth: 3 }) +
  Array.from({ length: 15 }, (_, i) => {
    const x = i * 51 + 2;
    const top = i % 2 ? 26 : 18;
    return (
      drawShadedShape(
        polygon(
          [
            [x, top + 16],
            [x + 17, top - 8],
            [x + 34, top + 16],
            [x + 34, 114],
            [x, 114],
          ],
          5,
        ),
        hues.wood,
        { shadeWidth: 6, highlightWidth: 4 },
      ) +
      fillPath(ellipse(x + 17, 61, 3.5), hues.wood.dark) +
      fillPath(ellipse(x + 17, 93, 3.5), hues.wood.dark)
    );
  }).join('');

const platform =
  drawShadedShape(closedCurve('12,42! 20,72 66,102 150,112 234,102 280,72 288,42!'), hues.grey, {
    shadeWidth: 12,
    highlightWidth: 0,
    innerDrawing: strokePath('M0 66C50 98 250 98 300 66', hues.grey.dark, 5),
  }) +
  drawShadedShape(ellipse(150, 42, 138, 32), hues.steel, { shadeWidth: 5, highlightWidth: 4 }) +
  drawShadedShape(ellipse(150, 40, 100, 20), hues.ice, { shadeWidth: 0, highlightWidth: 3 }) +
  drawHighlight(80, 36, 18, 5, -8);

export default {
  // Banners for the challenges in the lobby.
  'img/lv/act2': createBanner(10, divineDragonDrawing),
  'img/lv/act3': createBanner(0, drawLongDragon(dragonColors.teal)),
  'img/lv/act4': createBanner(7, drawLongDragon(dragonColors.lava)),
  'img/lv/act5': createBanner(
    2,
    place(150, 20, 0.8, () => drawLongDragon(dragonColors.green)),
    gunfireDrawing,
  ),
  'img/lv/fence': createPicture(750, 120, fenceDrawing),
  'img/lv/platform': createPicture(300, 120, platform),
};
