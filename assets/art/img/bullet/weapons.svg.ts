import { equipment, getBulletImagePath } from '../../../tables/facts/equipment';
import {
  drawFlameTrail,
  drawMagicBall,
  drawShockWave,
  drawSpinTrail,
  drawTracerBullet,
} from '../../style/bulletEffects';
import {
  createPicture,
  drawShadedShape,
  fillPath,
  fillWithGradient,
  type PictureOptions,
  place,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { type Hue, hues, upgradedBulletHues } from '../../style/palette';
import { box, closedCurve, ellipse, polygon, star } from '../../style/path';
import {
  arrow,
  drawBlade,
  drawCartridge,
  drawCrossguard,
  drawPommel,
  drawWeaponHandle,
  weaponArtById,
} from '../../style/weapons';

/** Draws three ice spikes. They are blue, because white spikes would be hard to see on snow and sand. */
const drawIceSpikes = (): string => {
  const spike = (scale: number, hue: Hue): string =>
    place(0, 0, scale, () =>
      drawShadedShape(polygon('0,-44 13,-10 7,28 0,38 -7,28 -13,-10', 2), hue, {
        shadeWidth: 0,
        highlightWidth: 0,
        innerDrawing: fillPath(polygon('0,-46 -15,-10 -7,30 0,40'), '#ffffff', 0.9),
      }),
    );
  return (
    `<g transform="translate(-13 16) rotate(-16)">${spike(0.55, hues.blue)}</g>` +
    `<g transform="translate(13 16) rotate(16)">${spike(0.55, hues.blue)}</g>` +
    spike(1, hues.blue)
  );
};

const drawFuseSparks = (flameHue: Hue, x: number, y: number): string =>
  place(
    x,
    y,
    1,
    () => fillPath(star(0, 0, 17, 7, 7), flameHue.base) + fillPath(star(0, 0, 11, 5, 7), flameHue.light),
  );

/** Draws the crescent-shaped trail of a quick slash. */
const drawSlashTrail = (): string =>
  fillWithGradient(
    closedCurve('-86,34! -64,-14 0,-40 64,-14 86,34! 48,8 0,-6 -48,8', 0.34),
    [0, -40, 0, 34],
    [
      [0, '#ffffff', 1],
      [0.45, hues.ice.light, 0.95],
      [1, hues.blue.base, 0.25],
    ],
  );

/** Draws a huge, glowing sword that is as long as a short dragon. */
const drawGreatSword = (flameHue: Hue): string =>
  place(
    0,
    0,
    2.3,
    () =>
      fillPath(polygon('0,-95 31,-50 32,58 -32,58 -31,-50', 4), flameHue.base, 0.75) +
      fillPath(polygon('0,-95 26,-50 27,50 0,62 -27,50 -26,-50', 4), '#ffffff', 0.9) +
      drawWeaponHandle(56, 82) +
      drawPommel(86, hues.red) +
      drawBlade(40, -94, 56, hues.ice) +
      strokePath('M0 -44L0 36', flameHue.base, 6) +
      drawCrossguard(56, 64),
  );

/** Draws a beam of light with a white core. */
const drawBeam = (flameHue: Hue): string =>
  fillPath(box(-33, -60, 66, 120, 33), flameHue.base, 0.35) +
  fillPath(box(-22, -57, 44, 114, 22), flameHue.base, 0.75) +
  fillPath(box(-10, -54, 20, 108, 10), '#ffffff');

interface BulletArt {
  size: readonly [width: number, height: number];
  /** Colour of the flames or the glow around the bullet. */
  flameHue: Hue;
  draw(flameHue: Hue): string;
  border?: PictureOptions['border'];
}
const createBulletArt = (
  width: number,
  height: number,
  flameHue: Hue,
  art: BulletArt['draw'],
): BulletArt => ({
  size: [width, height],
  flameHue,
  draw: art,
});
const createSpinningBulletArt = (
  id: number,
  width: number,
  flameHue: Hue,
  bladeCount: number,
  scale: number,
): BulletArt =>
  createBulletArt(
    width,
    width,
    flameHue,
    (hue) => drawSpinTrail(hue, width / 2 - 3, bladeCount) + place(0, 0, scale, weaponArtById[id]!.draw),
  );

/** Pictures of the bullets that each piece of equipment fires, by equipment id. The bullets point up. */
const bulletArtByEquipmentId: Record<number, BulletArt> = {
  1000: createBulletArt(70, 200, hues.steel, (flameHue) =>
    place(0, -24, 1.3, () => drawFlameTrail(flameHue, 44, -50, 92) + weaponArtById[1000].draw()),
  ),
  1001: createBulletArt(
    130,
    210,
    hues.red,
    (flameHue) =>
      drawFlameTrail(flameHue, 100, -70, 100) +
      drawShockWave(hues.yellow, 60, -64) +
      place(0, -24, 1.15, weaponArtById[1001].draw),
  ),
  1002: createSpinningBulletArt(1002, 120, hues.purple, 4, 0.9),
  1003: createSpinningBulletArt(1003, 130, hues.orange, 2, 1.1),
  1004: createBulletArt(
    73,
    252,
    hues.orange,
    (flameHue) => drawFlameTrail(flameHue, 50, -73, 123) + place(0, -20, 1.6, arrow),
  ),
  1005: createBulletArt(
    90,
    224,
    hues.ice,
    (flameHue) => drawFlameTrail(flameHue, 64, -42, 109) + place(0, -31, 1.4, drawIceSpikes),
  ),
  1006: createBulletArt(56, 210, hues.orange, () => place(0, 0, 1.4, () => drawTracerBullet(hues.yellow, 1))),
  1007: createSpinningBulletArt(1007, 150, hues.red, 2, 1.15),
  1008: createSpinningBulletArt(1008, 130, hues.orange, 3, 0.95),
  1009: createSpinningBulletArt(1009, 130, hues.blue, 3, 0.95),
  1010: createBulletArt(
    90,
    420,
    hues.red,
    (flameHue) =>
      drawFlameTrail(flameHue, 64, -196, 206) +
      drawShockWave(flameHue, 40, -190) +
      place(0, -150, 1.7, () => drawCartridge(hues.red)),
  ),
  1011: createBulletArt(
    130,
    130,
    hues.red,
    (flameHue) =>
      drawSpinTrail(flameHue, 62, 3) +
      drawFuseSparks(flameHue, 27, -40) +
      place(0, 0, 0.9, weaponArtById[1011].draw),
  ),
  // Nine-slice scaling stretches only the part between the beam's round ends.
  1012: {
    ...createBulletArt(70, 120, hues.red, drawBeam),
    border: { left: 34, right: 34, top: 36, bottom: 36 },
  },
  1013: createBulletArt(160, 440, hues.teal, drawGreatSword),
  1014: createBulletArt(
    90,
    200,
    hues.teal,
    (flameHue) => drawFlameTrail(flameHue, 56, -84, 96) + place(0, -30, 1.1, weaponArtById[1014].draw),
  ),
  1015: createBulletArt(
    110,
    84,
    hues.red,
    (flameHue) =>
      fillPath(ellipse(0, 14, 52, 26), flameHue.base, 0.45) + place(0, 0, 0.85, weaponArtById[1015].draw),
  ),
  1016: createBulletArt(78, 182, hues.pink, (flameHue) => place(0, 0, 1.4, () => drawMagicBall(flameHue))),
  1017: createBulletArt(180, 90, hues.ice, drawSlashTrail),
  1018: createSpinningBulletArt(1018, 130, hues.yellow, 4, 0.95),
  1019: createBulletArt(
    80,
    230,
    hues.orange,
    (flameHue) => drawFlameTrail(flameHue, 56, -90, 112) + place(0, -20, 1.7, weaponArtById[1019].draw),
  ),
};

/** How much larger a bullet gets with each merge level of its weapon, as a fraction of its original size. */
const BULLET_SCALE_PER_MERGE_LEVEL = 0.06;

const picturesByPath: Record<string, string> = {};
for (const piece of equipment) {
  const bulletArt = bulletArtByEquipmentId[piece.id];
  if (!bulletArt)
    throw new Error(`assets/art/img/bullet/weapons.svg.ts has no bullet for equipment ${piece.id}`);
  const { size, flameHue, draw, border } = bulletArt;
  [flameHue, ...upgradedBulletHues].forEach((hue, i) => {
    // A beam is always stretched to the size of its node, so its picture has the same size at all levels.
    const scale = border ? 1 : 1 + BULLET_SCALE_PER_MERGE_LEVEL * i;
    const [width, height] = size.map((side) => Math.round(side * scale)) as [number, number];
    picturesByPath[getBulletImagePath(piece, i + 1)] ??= createPicture(
      width,
      height,
      withPenWidth(3, () => place(width / 2, height / 2, scale, () => draw(hue))),
      { border, scale: 1 / scale },
    );
  });
}

/** Pictures of the bullets that equipment fires. They point up. */
export default picturesByPath;
