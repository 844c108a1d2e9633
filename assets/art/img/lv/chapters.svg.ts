import { type DragonLook, dragonHead, dragonHeadTop, dragons } from '../../style/dragon';
import { dragonBody } from '../../style/dragonBody';
import { fill, picture, place } from '../../style/draw';
import { heroFigure } from '../../style/hero';
import { heroes } from '../../style/heroLook';
import { lands } from '../../style/lands';
import { ellipse } from '../../style/path';
import { scene } from '../../style/scene';
import { swordOfTheHero } from '../../style/weapons';

const WIDTH = 560;
const HEIGHT = 400;
const CHAPTERS = 36;

/** Colours in which the dragons come, chapter by chapter. */
const liveries = [dragons.teal, dragons.red, dragons.blue, dragons.purple, dragons.sand, dragons.gold];

const mirrored = (art: string): string => `<g transform="translate(${WIDTH} 0) scale(-1 1)">${art}</g>`;

/** It rises behind the hill and looks down. */
const rising = (look: DragonLook): string =>
  dragonBody(look, [
    [60, 250, 0.26],
    [120, 205, 0.32],
    [190, 250, 0.38],
  ]) +
  dragonBody(look, [
    [250, 330, 0.46],
    [300, 230, 0.54],
    [400, 250, 0.64],
    [470, 320, 0.7],
    [500, 220, 0.74],
    [430, 160, 0.76],
  ]) +
  place(372, 134, 0.98, () => dragonHead(look, true), -6, true);

/** It crawls across the valley in loops. */
const winding = (look: DragonLook): string =>
  dragonBody(look, [
    [480, 168, 0.16],
    [330, 182, 0.24],
    [170, 196, 0.32],
    [120, 236, 0.42],
    [260, 262, 0.54],
    [400, 236, 0.64],
  ]) + place(430, 186, 0.96, () => dragonHead(look, true), 8);

/** Two come at once. */
const pair = (look: DragonLook, other: DragonLook): string => {
  const one = (who: DragonLook): string =>
    dragonBody(who, [
      [10, 200, 0.4],
      [80, 300, 0.5],
      [150, 250, 0.56],
      [120, 180, 0.58],
    ]) + place(150, 150, 0.78, () => dragonHead(who, true), 6);
  return mirrored(one(other)) + one(look);
};

/** Face to face. */
const staring = (look: DragonLook): string =>
  dragonBody(look, [
    [60, 190, 0.3],
    [150, 260, 0.44],
    [280, 220, 0.6],
    [400, 250, 0.56],
    [500, 200, 0.48],
    [540, 330, 0.44],
  ]) + place(280, 168, 1.2, () => dragonHeadTop(look, true));

const poses = [rising, winding, pair, staring];

const hero = (x: number): string =>
  fill(ellipse(x, 376, 38, 8), '#2b1a40', 0.3) +
  place(x, 376, 0.72, () =>
    heroFigure(heroes.shuai, {
      back: true,
      caped: true,
      right: -60,
      held: `<g transform="translate(0 -32)">${swordOfTheHero()}</g>`,
      heldAngle: 72,
    }),
  );

function chapter(number: number): string {
  const i = number - 1;
  const look = liveries[i % liveries.length]!;
  const other = liveries[(i + 1) % liveries.length]!;
  const pose = poses[Math.floor(i * 1.7) % poses.length]!;
  const dragon = pose(look, other);
  return scene(lands[i % lands.length]!, {
    width: WIDTH,
    height: HEIGHT,
    seed: number * 31,
    horizon: 196,
    behind: i % 3 === 1 ? mirrored(dragon) : dragon,
    front: hero(i % 2 ? 330 : 230),
    corner: 34,
  });
}

/** Pictures of the chapters on their cards. */
export default Object.fromEntries(
  Array.from({ length: CHAPTERS }, (_, i) => [
    `img/lv/${i + 1}`,
    picture(WIDTH, HEIGHT, chapter(i + 1), { alone: true }),
  ]),
);
