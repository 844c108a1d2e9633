import { chapters } from '../../../tables/facts/chapters';
import { Hour, hourOf, landOf, liveryOf } from '../../../tables/facts/lands';
import { type DragonLook, dragonHead, dragonHeadTop, liveryLooks } from '../../style/dragon';
import { dragonBody, dragonShadow, type Way } from '../../style/dragonBody';
import { fill, picture, place } from '../../style/draw';
import { heroFromBehind } from '../../style/hero';
import { lands } from '../../style/lands';
import { INK } from '../../style/palette';
import { box, ellipse } from '../../style/path';
import { scene } from '../../style/scene';

const WIDTH = 560;
const HEIGHT = 400;

const mirrored = (art: string): string => `<g transform="translate(${WIDTH} 0) scale(-1 1)">${art}</g>`;

const crawling = (look: DragonLook, way: Way): string => dragonShadow(way) + dragonBody(look, way);

/** It rears up and looks down. */
const rising = (look: DragonLook): string =>
  crawling(look, [
    [40, 262, 0.16],
    [120, 246, 0.24],
    [230, 262, 0.34],
    [180, 296, 0.44],
    [300, 318, 0.54],
    [440, 300, 0.64],
    [484, 216, 0.7],
    [428, 150, 0.72],
  ]) + place(368, 126, 0.98, () => dragonHead(look, true), -6, true);

/** It crawls across the valley in loops. */
const winding = (look: DragonLook): string =>
  crawling(look, [
    [500, 240, 0.16],
    [330, 236, 0.24],
    [150, 244, 0.32],
    [100, 286, 0.42],
    [250, 306, 0.54],
    [396, 262, 0.64],
  ]) + place(430, 206, 0.96, () => dragonHead(look, true), 8);

/** Two come at once. */
const pair = (look: DragonLook, other: DragonLook): string => {
  const one = (who: DragonLook): string =>
    crawling(who, [
      [236, 256, 0.14],
      [150, 248, 0.2],
      [60, 262, 0.3],
      [76, 306, 0.42],
      [166, 292, 0.52],
      [172, 226, 0.58],
      [122, 176, 0.6],
    ]) + place(148, 142, 0.82, () => dragonHead(who, true), 6);
  return mirrored(one(other)) + one(look);
};

/** Face to face. */
const staring = (look: DragonLook): string =>
  crawling(look, [
    [40, 250, 0.2],
    [120, 292, 0.32],
    [230, 250, 0.46],
    [360, 262, 0.52],
    [470, 300, 0.54],
    [500, 230, 0.56],
    [400, 200, 0.58],
    [300, 190, 0.6],
  ]) + place(280, 160, 1.2, () => dragonHeadTop(look, true));

const poses = [rising, winding, pair, staring];

const hero = (x: number): string =>
  fill(ellipse(x, 376, 38, 8), INK, 0.3) + place(x, 376, 0.72, heroFromBehind);

/** Lies over the land, but not over those who fight there. */
const air = (colour: string, strength: number): string => fill(box(0, 0, WIDTH, HEIGHT), colour, strength);
const airs = {
  [Hour.Day]: '',
  [Hour.Evening]: air('#ff8f4a', 0.34),
  [Hour.Night]: air('#1f2a8c', 0.5),
  [Hour.Dawn]: air('#ff7fae', 0.3),
};

function chapter(number: number): string {
  const i = number - 1;
  const look = liveryLooks[liveryOf(number, 0)];
  const other = liveryLooks[liveryOf(number, 1)];
  const pose = poses[Math.floor(i * 1.7) % poses.length];
  const isAlone = chapters[i].routes.length === 1;
  const dragon = (isAlone && pose === pair ? staring : pose)(look, other);
  return scene(lands[landOf(number)], {
    width: WIDTH,
    height: HEIGHT,
    seed: number * 31,
    horizon: 196,
    beast: airs[hourOf(number)] + (i % 3 === 1 ? mirrored(dragon) : dragon),
    front: hero(i % 2 ? 330 : 230),
    corner: 34,
  });
}

/** Pictures of the chapters on their cards. */
export default Object.fromEntries(
  chapters.map((_, i) => [`img/lv/${i + 1}`, picture(WIDTH, HEIGHT, chapter(i + 1), { alone: true })]),
);
