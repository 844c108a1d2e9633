import { groundImagePaths } from '../../../tables/facts/landscapes';
import { createPicture, fillPath, fillWithGradient, place, withPenWidth } from '../../style/draw';
import { drawGrassOrRipples, type Landscape, landscapes } from '../../style/landscapes';
import { INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, translatePath } from '../../style/path';
import { createRandomGenerator } from '../../style/random';

const BACKGROUND_WIDTH = 750;
const BACKGROUND_HEIGHT = 1700;

/**
 * Indexes of the two tall objects that are replaced by the landmark. Inland, there is one on each side. If the
 * sea is on the right, both are on the left.
 */
const LANDMARK_INDEXES = { inland: [4, 13], ashore: [5, 13] };
/** Width of the shadow along each side, which guides the player's eye to the middle. */
const SIDE_SHADOW_WIDTH = 170;

/**
 * Draws `art`. If it extends beyond the upper or lower edge, it is repeated at the opposite edge, so that the picture
 * tiles vertically.
 */
const drawWrappedVertically = (y: number, maxExtent: number, art: (y: number) => string): string =>
  art(y) +
  (y < maxExtent ? art(y + BACKGROUND_HEIGHT) : '') +
  (y > BACKGROUND_HEIGHT - maxExtent ? art(y - BACKGROUND_HEIGHT) : '');

/** Returns the outline of the higher ground along one side, which has a wavy edge. `extraWidth` widens it. */
function getHighGroundOutline(isLeft: boolean, extraWidth: number): string {
  const points = Array.from({ length: 35 }, (_, i): string => {
    const turn = (i / 34) * 2 * Math.PI;
    const width = 50 + extraWidth + 17 * Math.sin(turn * 3 + (isLeft ? 0 : 2)) + 9 * Math.sin(turn * 8 + 1);
    return `${Math.round(isLeft ? width : BACKGROUND_WIDTH - width)},${i * 50}`;
  });
  const outside = isLeft ? -60 : BACKGROUND_WIDTH + 60;
  return closedCurve(`${points.join(' ')}! ${outside},${BACKGROUND_HEIGHT}! ${outside},0!`);
}

/**
 * Draws a battlefield from above. It has little detail in the middle, where the dragons crawl, and much more at the
 * sides.
 */
function drawGround(land: Landscape, seed: number): string {
  const { groundHue, tallDecorationPainters, smallDecorationPainters, shadowColor = INK_COLOR } = land;
  const random = createRandomGenerator(seed + 7);
  const drawPatch = (x: number, y: number, size: number, color: string): string =>
    drawWrappedVertically(y, size, (at) => {
      const points = Array.from({ length: 8 }, (_, i): [number, number] => {
        const angle = (i * Math.PI) / 4;
        const r = size * (0.78 + ((i * 37 + Math.round(x)) % 10) * 0.04);
        return [x + Math.cos(angle) * r * 1.6, at + Math.sin(angle) * r * 0.7];
      });
      return fillPath(closedCurve(points), color, 0.5);
    });
  let body = fillPath(box(0, 0, BACKGROUND_WIDTH, BACKGROUND_HEIGHT), groundHue.base);
  for (let i = 0; i < 12; i++) {
    const x = 120 + random() * (BACKGROUND_WIDTH - 240);
    body += drawPatch(
      x,
      (i + random()) * (BACKGROUND_HEIGHT / 12),
      50 + random() * 50,
      i % 3 ? groundHue.light : groundHue.dark,
    );
  }
  body += land.drawFloor({
    width: BACKGROUND_WIDTH,
    height: BACKGROUND_HEIGHT,
    groundHue: groundHue,
    random,
    drawWrapped: drawWrappedVertically,
  });
  const sides = land.drawSeaDecoration ? [true] : [true, false];
  const dryWidth = land.drawSeaDecoration ? 390 : BACKGROUND_WIDTH - 220;
  for (let i = 0; i < 34; i++) {
    const x = 110 + random() * dryWidth;
    body += drawWrappedVertically((i + random()) * (BACKGROUND_HEIGHT / 34), 20, (y) =>
      place(x, y, 1, () => drawGrassOrRipples(land)),
    );
  }
  // The sides are higher than the middle, and cast a shadow on it.
  for (const isLeft of sides) {
    for (const extraWidth of [150, 112, 76]) {
      body +=
        fillPath(getHighGroundOutline(isLeft, extraWidth), groundHue.dark, 0.4) +
        fillPath(getHighGroundOutline(isLeft, extraWidth), shadowColor, 0.03);
    }
  }
  for (const isLeft of sides) {
    const top = getHighGroundOutline(isLeft, 34);
    body +=
      fillPath(translatePath(top, isLeft ? 24 : -10, 22), shadowColor, 0.15) +
      fillPath(translatePath(top, 0, 14), land.middleHillsHue.dark);
    body +=
      fillPath(top, land.middleHillsHue.light) +
      fillPath(getHighGroundOutline(isLeft, 27), land.middleHillsHue.base);
  }
  for (let i = 0; i < 20; i++) {
    // Small objects are mostly near the sides. They have no outline, because outlines indicate what the player can pick
    // up or hit.
    const inset = 60 + random() ** 2 * 260;
    const x = i % 2 || land.drawSeaDecoration ? inset : BACKGROUND_WIDTH - inset;
    const art = smallDecorationPainters[i % smallDecorationPainters.length];
    body += drawWrappedVertically((i + random()) * (BACKGROUND_HEIGHT / 20), 60, (y) =>
      withPenWidth(0, () => place(x, y, 0.95, art)),
    );
  }
  // Tall objects are drawn from top to bottom, so that near objects cover distant ones.
  for (let i = 0; i < 19; i++) {
    const isLandmark = LANDMARK_INDEXES[land.drawSeaDecoration ? 'ashore' : 'inland'].includes(i);
    const distanceFromSide = isLandmark ? 82 : 6 + random() * 44;
    const x = i % 2 ? distanceFromSide : BACKGROUND_WIDTH - distanceFromSide;
    const tallObjectPainter =
      land.drawSeaDecoration && !(i % 2)
        ? land.drawSeaDecoration
        : tallDecorationPainters[Math.floor(random() * tallDecorationPainters.length)];
    const art = isLandmark ? land.drawLandmark : tallObjectPainter;
    const scale = isLandmark ? 1.2 : 0.95 + random() * 0.6;
    body += drawWrappedVertically(
      (i + 0.1 + random() * 0.8) * (BACKGROUND_HEIGHT / 19),
      130,
      (y) =>
        fillPath(ellipse(x + 22 * scale, y + 5, 52 * scale, 15 * scale), shadowColor, 0.28) +
        withPenWidth(2.6, () => place(x, y, scale, art)),
    );
  }
  const shadowStops = [
    [0, shadowColor, 0.34],
    [0.35, shadowColor, 0.16],
    [1, shadowColor, 0],
  ] as const;
  body += fillWithGradient(
    box(0, 0, SIDE_SHADOW_WIDTH, BACKGROUND_HEIGHT),
    [0, 0, SIDE_SHADOW_WIDTH, 0],
    shadowStops,
  );
  body += fillWithGradient(
    box(BACKGROUND_WIDTH - SIDE_SHADOW_WIDTH, 0, SIDE_SHADOW_WIDTH, BACKGROUND_HEIGHT),
    [BACKGROUND_WIDTH, 0, BACKGROUND_WIDTH - SIDE_SHADOW_WIDTH, 0],
    shadowStops,
  );
  return body;
}

/** Battlefields, seen from above. The pictures tile vertically. */
export default Object.fromEntries(
  landscapes.map((land, i) => [
    groundImagePaths[i],
    createPicture(BACKGROUND_WIDTH, BACKGROUND_HEIGHT, drawGround(land, i), { excludeFromAtlas: true }),
  ]),
);
