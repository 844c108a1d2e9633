import { getCoveImagePath, oneShotDuelMaps } from '../../../tables/facts/guardMaps';
import { getDragonColorName, getLandscapeIndex } from '../../../tables/facts/landscapes';
import { miniGameLevelIds, replayableChapters } from '../../../tables/facts/miniGameLevels';
import { chestAppearances, drawChest } from '../../style/chest';
import { dragonColors, drawDragonHead } from '../../style/dragon';
import {
  clip,
  createPicture,
  drawGlow,
  drawShadedShape,
  fillPath,
  place,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { createGatePicture } from '../../style/gate';
import { drawHero, drawHeroFromBehind } from '../../style/hero';
import { heroAppearances } from '../../style/heroAppearance';
import { landscapes } from '../../style/landscapes';
import { drawLettering } from '../../style/lettering';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, ellipse, getSunburstOutline } from '../../style/path';
import { scene } from '../../style/scene';
import { drawTurretBase, drawTurretGun } from '../../style/turret';
import { weaponArtById } from '../../style/weapons';
import { drawZombieHead, type ZombieName, zombieAppearances } from '../../style/zombie';
import cove from '../map/cove.svg';
import tower from '../map/tower.svg';
import walls from '../mini/walls.svg';
import war from '../mini/war.svg';

const PREVIEW_WIDTH = 236;
const PREVIEW_HEIGHT = 168;
/** Y coordinate of the upper edge of a preview's frame. Characters may extend above it. */
const TOP = 22;

/**
 * Creates a preview, which shows a scene from a level in a frame. `overlay` is drawn over the frame and may extend
 * beyond it.
 */
function createLevelPreview(background: string, inside: string, overlay = ''): string {
  const frame = box(2, TOP, PREVIEW_WIDTH - 4, PREVIEW_HEIGHT - TOP - 2, 18);
  const body = clip(frame, background + inside) + strokePath(frame) + overlay;
  return createPicture(PREVIEW_WIDTH, PREVIEW_HEIGHT, body, { scale: 1.2 });
}

/** Draws a part of a fight's background, centred vertically on `y`. */
const embedFightBackground = (svg: string, y: number): string =>
  embedPicture(svg, PREVIEW_WIDTH / 2, (TOP + PREVIEW_HEIGHT) / 2 + (570 - y) / 3, 1 / 3);

/** Mini-game pictures that the level previews reuse. */
const fightPicturesByPath: Record<string, string> = { ...cove, ...tower, ...walls, ...war };
function getFightPictureSvg(path: string): string {
  if (!fightPicturesByPath[path]) throw new Error(`the picture ${path} doesn't exist`);
  return fightPicturesByPath[path];
}

function drawLandscape(index: number | undefined, seed: number): string {
  if (index === undefined) throw new Error('no land is defined for it');
  const size = { width: 2 * PREVIEW_WIDTH, height: 2 * (PREVIEW_HEIGHT - TOP) };
  return place(0, TOP, 0.5, () =>
    withPenWidth(2, () => scene(landscapes[index], { ...size, seed: seed * 17 + 5, horizonY: 130 })),
  );
}

/** Draws a preview's background, with rays that spread from its middle. */
const drawRayBackground = (hue: Hue): string =>
  fillPath(box(0, 0, PREVIEW_WIDTH, PREVIEW_HEIGHT), hue.base) +
  fillPath(getSunburstOutline(118, 96, 221, 12, 0.2, 0.04), hue.light, 0.35) +
  drawGlow(118, 96, 120, [
    [0, '#ffffff', 0.55],
    [1, '#ffffff', 0],
  ]);

/** Embeds another picture, centred on (x, y). */
function embedPicture(svg: string, x: number, y: number, scale: number, angle = 0): string {
  const [, width, height, body] = /width="(\d+)" height="(\d+)"[^>]*>(.*)<\/svg>$/s.exec(svg)!;
  return (
    `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${scale}) ` +
    `translate(${-Number(width) / 2} ${-Number(height) / 2})">${body}</g>`
  );
}

const drawShadow = (x: number, y: number, size: number): string =>
  fillPath(ellipse(x, y, size, size * 0.22), INK_COLOR, 0.3);

const drawBalls = (positions: readonly (readonly [number, number])[]): string =>
  positions
    .map(([x, y]) => drawShadedShape(ellipse(x, y, 7), hues.yellow, { shadeWidth: 3, highlightWidth: 2 }))
    .join('');

const drawMultiplierGate = (hue: Hue, multiplier: number, x: number, y: number, scale: number): string =>
  embedPicture(createGatePicture(hue), x, y, scale) +
  place(x, y, 1, () => drawLettering(`x${multiplier}`, 44 * scale, hues.yellow));

const getMiniGamePictureSvg = (name: string): string => getFightPictureSvg(`img/mini/${name}`);
const fallingBallPositions = [
  [52, 112],
  [76, 140],
  [102, 146],
  [124, 138],
  [150, 148],
  [176, 140],
  [198, 150],
  [112, 160],
] as const;
const drawGun = (id: number, x: number, y: number): string => place(x, y, 1.35, weaponArtById[id].draw, 90);
const drawPipe = (): string =>
  drawShadedShape(box(-24, -44, 48, 70, 4), hues.green, { shadeWidth: 8, highlightWidth: 5 }) +
  drawShadedShape(box(-33, 20, 66, 26, 7), hues.green, { shadeWidth: 6, highlightWidth: 4 });

/** Previews of the Bullet Rain levels. Each shows the game element that its level introduces. */
const bulletRainPreviews = [
  createLevelPreview(
    drawRayBackground(hues.blue),
    drawBalls(fallingBallPositions) + drawMultiplierGate(hues.red, 7, 130, 92, 0.8),
    drawGun(1005, 52, 56),
  ),
  createLevelPreview(
    drawRayBackground(hues.purple),
    drawBalls([
      [40, 70],
      [62, 50],
      [92, 42],
      [122, 50],
      [146, 72],
    ]) +
      embedPicture(getMiniGamePictureSvg('spring'), 70, 134, 1, 12) +
      embedPicture(getMiniGamePictureSvg('spring'), 164, 134, 1, 12) +
      drawMultiplierGate(hues.yellow, 2, 196, 70, 0.5),
  ),
  createLevelPreview(
    drawRayBackground(hues.teal),
    drawBalls([
      [52, 140],
      [70, 112],
      [48, 86],
      [72, 60],
    ]) +
      place(160, 46, 0.9, drawPipe) +
      embedPicture(getMiniGamePictureSvg('cup'), 160, 118, 0.8) +
      drawBalls([
        [146, 96],
        [166, 92],
        [158, 78],
      ]),
  ),
  createLevelPreview(
    drawRayBackground(hues.leaf),
    embedPicture(getMiniGamePictureSvg('mouth'), 118, 118, 1.35) +
      drawBalls([
        [84, 44],
        [106, 62],
        [126, 40],
        [150, 58],
        [120, 78],
      ]),
  ),
  createLevelPreview(
    drawRayBackground(hues.pink),
    embedPicture(getMiniGamePictureSvg('mouth'), 118, 130, 1.1) +
      drawBalls([
        [50, 60],
        [190, 66],
      ]),
    place(118, 62, 1.7, weaponArtById[2000].draw, 20),
  ),
];

/**
 * Creates the preview of a Bouncy Shots level, which shows the path of a ball between walls. The path has one more
 * corner in each level, up to four.
 */
function createBouncyShotsPreview(level: number): string {
  const turns = Math.min(level + 1, 4);
  const path = Array.from({ length: turns + 2 }, (_, i): [number, number] => [
    62 + (i * 112) / (turns + 1),
    i % 2 ? 54 : 128,
  ]);
  const d = `M${path.map((point) => point.join(' ')).join('L')}`;
  const blocks = path
    .slice(1, -1)
    .map(([x, y], i) =>
      drawShadedShape(box(x - 20, i % 2 ? y + 6 : y - 22, 40, 16, 5), hues.night, {
        shadeWidth: 4,
        highlightWidth: 3,
      }),
    )
    .join('');
  const drawFighter = (x: number, y: number, art: () => string, flip = false) =>
    drawShadow(x, y, 26) + place(x, y, 0.72, art, 0, flip);
  return createLevelPreview(
    embedFightBackground(getFightPictureSvg(`img/map/tower${level}`), 400),
    blocks +
      strokePath(d, INK_COLOR, 9) +
      strokePath(d, '#ffffff', 4).replace('/>', ' stroke-dasharray="9 8"/>') +
      (level > 3
        ? place(118, 142, 0.62, () => drawChest(level > 4 ? chestAppearances.gold : chestAppearances.wood))
        : ''),
    drawFighter(34, 156, () => drawHero(heroAppearances.shuai, { right: -80 })) +
      drawFighter(202, 156, () => drawHero(heroAppearances.bandit, { right: -80 }), true),
  );
}

/** Creates the preview of a One Shot level, in which a single bullet hits all enemies. */
function createOneShotLevelPreview(level: number): string {
  const { enemies } = oneShotDuelMaps[level];
  const step = Math.min(52, 120 / enemies.length);
  const firstX = 226 - step * enemies.length;
  return createLevelPreview(
    embedFightBackground(getFightPictureSvg(getCoveImagePath(level)), 830),
    strokePath('M74 106L236 106', INK_COLOR, 13) +
      strokePath('M74 106L236 106', hues.yellow.base, 7) +
      strokePath('M74 105L236 105', '#ffffff', 2.5),
    drawShadow(40, 158, 30) +
      place(40, 158, 0.82, () =>
        drawHero(heroAppearances.shuai, {
          right: -86,
          heldItemDrawing: weaponArtById[1005].draw(),
          heldItemAngle: 90,
        }),
      ) +
      enemies
        .map((_, i) => {
          const x = firstX + step * (i + 0.5);
          return (
            drawShadow(x, 158, 26) +
            place(x, 158, 0.74, () => drawHero(heroAppearances.pirate, { mood: 'sad' }), 8, true)
          );
        })
        .join(''),
  );
}

const zombiePlacementsByLevel: [ZombieName, number, number, number][][] = [
  [
    ['small', 52, 92, 0.9],
    ['courier', 184, 92, 0.9],
    ['small', 118, 96, 1.3],
  ],
  [
    ['football', 48, 92, 0.95],
    ['bucket', 188, 92, 0.95],
    ['fat', 118, 94, 1.35],
  ],
  [
    ['elite', 48, 96, 0.95],
    ['soldier', 188, 96, 0.95],
    ['king', 118, 92, 1.4],
  ],
];
const createHordeDefensePreview = (level: number): string =>
  createLevelPreview(
    drawLandscape([2, 6, 7][level], level + 70),
    '',
    zombiePlacementsByLevel[level]
      .map(([name, x, y, scale]) => place(x, y, scale, () => drawZombieHead(zombieAppearances[name])))
      .join('') +
      place(
        118,
        168,
        0.62,
        () => `${drawTurretBase()}<g transform="translate(0 -40)">${drawTurretGun()}</g>`,
      ),
  );

const createAllOutAttackPreview = (level: number): string =>
  createLevelPreview(
    drawLandscape([0, 1, 8][level], level + 90),
    embedPicture(getMiniGamePictureSvg('fort_red'), 118, 84, 0.62) +
      (level === 2 ? embedPicture(getMiniGamePictureSvg('portal'), 36, 100, 0.6) : '') +
      (level === 1 ? embedPicture(getMiniGamePictureSvg('spikes'), 36, 120, 0.8) : ''),
    [58, 98, 138, 178]
      .map(
        (x, i) =>
          drawShadow(x, 160, 20) + place(x, 160 - (i % 2) * 4, 0.46, () => drawHero(heroAppearances.raider)),
      )
      .join(''),
  );

/** Creates the preview of a replayable chapter, which shows the dragon face to face with the hero. */
const createDragonDuelPreview = (chapter: number): string => {
  const colors = dragonColors[getDragonColorName(chapter, 0)];
  return createLevelPreview(
    drawLandscape(getLandscapeIndex(chapter), chapter + 120),
    '',
    place(150, 84, 0.92, () => drawDragonHead(colors, true), 0, true) +
      drawShadow(44, 158, 26) +
      place(44, 158, 0.62, drawHeroFromBehind),
  );
};

const createLevelPreviews = (
  ids: readonly number[],
  art: (level: number) => string | undefined,
): [string, string][] =>
  ids.map((id, level) => {
    try {
      const svg = art(level);
      if (!svg) throw new Error('nothing is drawn for it');
      return [`img/hub/${id}`, svg];
    } catch (cause) {
      throw new Error(`level ${id} has no complete picture yet: ${(cause as Error).message}`, { cause });
    }
  });

/**
 * Level previews for the game hub, which is the menu of the mini-games. Their names contain the ids from the table
 * `MiniGameLv`.
 */
export default Object.fromEntries([
  ...createLevelPreviews(miniGameLevelIds.bulletRain, (level) => bulletRainPreviews[level]),
  ...createLevelPreviews(miniGameLevelIds.bouncyShots, createBouncyShotsPreview),
  ...createLevelPreviews(
    replayableChapters.map(({ id }) => id),
    (n) => createDragonDuelPreview(replayableChapters[n].chapter),
  ),
  ...createLevelPreviews(miniGameLevelIds.hordeDefense, createHordeDefensePreview),
  ...createLevelPreviews(miniGameLevelIds.oneShot, createOneShotLevelPreview),
  ...createLevelPreviews(miniGameLevelIds.allOutAttack, createAllOutAttackPreview),
]);
