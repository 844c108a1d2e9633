import { chapters } from '../../../tables/facts/chapters';
import {
  getDragonColorName,
  getLandscapeIndex,
  getTimeOfDay,
  TimeOfDay,
} from '../../../tables/facts/landscapes';
import { type DragonColors, dragonColors, drawDragonHead, drawDragonHeadFromAbove } from '../../style/dragon';
import { type DragonBodyPath, drawDragonBody, drawDragonShadow } from '../../style/dragonBody';
import { createPicture, fillPath, place } from '../../style/draw';
import { drawHeroFromBehind } from '../../style/hero';
import { landscapes } from '../../style/landscapes';
import { INK_COLOR } from '../../style/palette';
import { box, ellipse } from '../../style/path';
import { scene } from '../../style/scene';

const CHAPTER_PICTURE_WIDTH = 560;
const CHAPTER_PICTURE_HEIGHT = 400;

const mirrorDrawing = (art: string): string =>
  `<g transform="translate(${CHAPTER_PICTURE_WIDTH} 0) scale(-1 1)">${art}</g>`;

const drawCrawlingBody = (colors: DragonColors, path: DragonBodyPath): string =>
  drawDragonShadow(path) + drawDragonBody(colors, path);

/** Draws a dragon that rears up and looks down. */
const drawRearingDragon = (colors: DragonColors): string =>
  drawCrawlingBody(colors, [
    [40, 262, 0.16],
    [120, 246, 0.24],
    [230, 262, 0.34],
    [180, 296, 0.44],
    [300, 318, 0.54],
    [440, 300, 0.64],
    [484, 216, 0.7],
    [428, 150, 0.72],
  ]) + place(368, 126, 0.98, () => drawDragonHead(colors, true), -6, true);

/** Draws a dragon that winds across the valley. */
const drawWindingDragon = (colors: DragonColors): string =>
  drawCrawlingBody(colors, [
    [500, 240, 0.16],
    [330, 236, 0.24],
    [150, 244, 0.32],
    [100, 286, 0.42],
    [250, 306, 0.54],
    [396, 262, 0.64],
  ]) + place(430, 206, 0.96, () => drawDragonHead(colors, true), 8);

/** Draws two dragons that attack at the same time. */
const drawTwoDragons = (colors: DragonColors, otherColors: DragonColors): string => {
  const drawDragon = (dragon: DragonColors): string =>
    drawCrawlingBody(dragon, [
      [236, 256, 0.14],
      [150, 248, 0.2],
      [60, 262, 0.3],
      [76, 306, 0.42],
      [166, 292, 0.52],
      [172, 226, 0.58],
      [122, 176, 0.6],
    ]) + place(148, 142, 0.82, () => drawDragonHead(dragon, true), 6);
  return mirrorDrawing(drawDragon(otherColors)) + drawDragon(colors);
};

/** Draws a dragon that is face to face with the hero. */
const drawDragonFacingHero = (colors: DragonColors): string =>
  drawCrawlingBody(colors, [
    [40, 250, 0.2],
    [120, 292, 0.32],
    [230, 250, 0.46],
    [360, 262, 0.52],
    [470, 300, 0.54],
    [500, 230, 0.56],
    [400, 200, 0.58],
    [300, 190, 0.6],
  ]) + place(280, 160, 1.2, () => drawDragonHeadFromAbove(colors, true));

const dragonPosePainters = [drawRearingDragon, drawWindingDragon, drawTwoDragons, drawDragonFacingHero];

const drawHero = (x: number): string =>
  fillPath(ellipse(x, 376, 38, 8), INK_COLOR, 0.3) + place(x, 376, 0.72, drawHeroFromBehind);

/** Tints the landscape to show the time of day. Fighters are drawn in front of the tint and keep their colours. */
const drawTint = (color: string, opacity: number): string =>
  fillPath(box(0, 0, CHAPTER_PICTURE_WIDTH, CHAPTER_PICTURE_HEIGHT), color, opacity);
const timeOfDayTints = {
  [TimeOfDay.Day]: '',
  [TimeOfDay.Evening]: drawTint('#ff8f4a', 0.34),
  [TimeOfDay.Night]: drawTint('#1f2a8c', 0.5),
  [TimeOfDay.Dawn]: drawTint('#ff7fae', 0.3),
};

function chapter(number: number): string {
  const i = number - 1;
  const colors = dragonColors[getDragonColorName(number, 0)];
  const otherColors = dragonColors[getDragonColorName(number, 1)];
  const drawPose = dragonPosePainters[Math.floor(i * 1.7) % dragonPosePainters.length];
  const isAlone = chapters[i].routes.length === 1;
  const dragon = (isAlone && drawPose === drawTwoDragons ? drawDragonFacingHero : drawPose)(
    colors,
    otherColors,
  );
  return scene(landscapes[getLandscapeIndex(number)], {
    width: CHAPTER_PICTURE_WIDTH,
    height: CHAPTER_PICTURE_HEIGHT,
    seed: number * 31,
    horizonY: 196,
    enemyDrawing: timeOfDayTints[getTimeOfDay(number)] + (i % 3 === 1 ? mirrorDrawing(dragon) : dragon),
    foregroundDrawing: drawHero(i % 2 ? 330 : 230),
    cornerRadius: 34,
  });
}

/** Pictures on the chapter cards. */
export default Object.fromEntries(
  chapters.map((_, i) => [
    `img/lv/${i + 1}`,
    createPicture(CHAPTER_PICTURE_WIDTH, CHAPTER_PICTURE_HEIGHT, chapter(i + 1), { excludeFromAtlas: true }),
  ]),
);
