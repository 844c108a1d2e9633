import {
  drawFlameTrail,
  drawLightStreak,
  drawLightTrail,
  drawMagicBall,
  drawTracerBullet,
} from '../../style/bulletEffects';
import {
  createPictureSet,
  drawGlow,
  drawHighlight,
  drawShadedShape,
  fillPath,
  place,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { closedCurve, ellipse, polygon } from '../../style/path';
import { weaponArtById } from '../../style/weapons';

const drawFireball = (flameHue: Hue, coreColor: string): string =>
  drawShadedShape(
    closedCurve('0,-40 14,-32 18,-15 13,2 16,22! 6,12 1,42! -5,13 -15,24! -13,2 -18,-15 -14,-32', 0.34),
    flameHue,
    {
      shadeWidth: 0,
      highlightWidth: 3,
    },
  ) +
  fillPath(closedCurve('0,-33 10,-25 11,-13 5,-2 1,16! -5,-2 -11,-13 -10,-25'), coreColor) +
  fillPath(ellipse(0, -19, 5.5, 7), '#ffffff');

/** Draws the slash of a claw as three streaks of light. */
const drawClawSlash = (hue: Hue): string =>
  [-1, 1, 0]
    .map((side) => {
      const [x, y] = [26 * side, 14 * Math.abs(side)];
      const edge = closedCurve(
        `${x - 12},${y + 30}! ${x - 13},${y - 8} ${x},${y - 46}! ${x + 13},${y - 8} ${x + 12},${y + 30}! ${x},${y + 12}`,
      );
      const core = closedCurve(
        `${x - 5},${y + 8} ${x - 6},${y - 10} ${x},${y - 34}! ${x + 6},${y - 10} ${x + 5},${y + 8}`,
      );
      return drawShadedShape(edge, hue, { shadeWidth: 0, highlightWidth: 4 }) + fillPath(core, '#ffffff');
    })
    .join('');

const drawIceBall = (): string =>
  drawLightTrail(hues.ice.light) +
  drawShadedShape(ellipse(0, -12, 17), hues.ice, { shadeWidth: 6, highlightWidth: 4 }) +
  drawHighlight(-6, -19, 5, 3);

/** Draws the small lightning bolts that jump off a ball of lightning. */
const drawLightningSparks = (color: string): string =>
  strokePath('M-30 -34L-22 -24L-28 -16L-18 -8M30 -30L20 -22L27 -12L17 -4M-6 -44L2 -36L-3 -28', INK_COLOR, 7) +
  strokePath('M-30 -34L-22 -24L-28 -16L-18 -8M30 -30L20 -22L27 -12L17 -4M-6 -44L2 -36L-3 -28', color, 3.5);

const drawCrossbowBolt = (): string =>
  drawLightStreak(hues.orange.base, 26, -10, 84) +
  strokePath('M0 30L0 -24', INK_COLOR, 13) +
  strokePath('M0 30L0 -24', hues.wood.base, 6) +
  drawShadedShape(polygon('0,-50 17,-18 7,-20 0,-14 -7,-20 -17,-18', 2), hues.yellow, {
    shadeWidth: 4,
    highlightWidth: 3,
  }) +
  drawShadedShape(polygon('0,12 14,22 14,36 0,28 -14,36 -14,22', 2), hues.red, {
    shadeWidth: 3,
    highlightWidth: 0,
  });

const drawCannonball = (): string =>
  drawFlameTrail(hues.orange, 50, -36, 64) +
  drawShadedShape(ellipse(0, -12, 19), hues.night, { shadeWidth: 7, highlightWidth: 5 }) +
  drawHighlight(-7, -20, 5, 3);

/** Draws the wave of light that the hero's short sword sends out. It has a bright edge with a glow behind it. */
const drawSwordShockwave = (): string =>
  drawFlameTrail(hues.orange, 76, -50, 98) +
  drawShadedShape(
    closedCurve('-45,14! -40,-20 -22,-46 0,-62 22,-46 40,-20 45,14! 24,-10 0,-18 -24,-10', 0.32),
    hues.yellow,
    {
      shadeWidth: 0,
      highlightWidth: 0,
      innerDrawing: fillPath(
        closedCurve('-38,-4 -18,-34 0,-48 18,-34 38,-4 20,-20 0,-27 -20,-20', 0.32),
        '#ffffff',
      ),
    },
  );

const { pictures, draw } = createPictureSet('img/bullet');
const bullet = (id: number, width: number, height: number, art: () => string): void =>
  draw(`${id}`, width, height, () => withPenWidth(3, art));

/** Scale of small bullets. Without it, they would be only a few pixels wide on a phone. */
const SMALL_BULLET_SCALE = 1.4;
const addSmallBulletPicture = (id: number, width: number, height: number, art: () => string): void =>
  bullet(id, width * SMALL_BULLET_SCALE, height * SMALL_BULLET_SCALE, () =>
    place(0, 0, SMALL_BULLET_SCALE, art),
  );
addSmallBulletPicture(
  10,
  50,
  130,
  () => drawLightTrail(hues.yellow.base) + place(0, -8, 0.68, weaponArtById[1000].draw),
);
addSmallBulletPicture(11, 44, 170, drawCrossbowBolt);
addSmallBulletPicture(12, 40, 150, () => drawTracerBullet(hues.orange, 0.9));
addSmallBulletPicture(13, 56, 130, () => drawMagicBall(hues.blue));
addSmallBulletPicture(14, 56, 130, drawCannonball);
addSmallBulletPicture(15, 56, 130, drawIceBall);
bullet(16, 100, 200, drawSwordShockwave);

/**
 * Adds the picture of a bullet that the boss fires. These bullets are never green, because they fly over grass. A dark
 * glow behind them distinguishes them from the hero's bullets.
 */
const addBossBulletPicture = (
  id: number,
  width: number,
  height: number,
  scale: number,
  art: () => string,
): void =>
  bullet(
    id,
    width,
    height,
    () =>
      drawGlow(0, -16, width / 2, [
        [0, INK_COLOR, 0.9],
        [0.65, INK_COLOR, 0.7],
        [1, INK_COLOR, 0],
      ]) + place(0, 0, scale, art),
  );
const drawPurpleMagicBall = (): string => drawMagicBall(hues.purple, drawLightTrail(hues.purple.base));
addBossBulletPicture(
  6640,
  150,
  230,
  1.75,
  () => place(0, 6, 0.9, () => drawLightningSparks(hues.yellow.light)) + drawPurpleMagicBall(),
);
addBossBulletPicture(6660, 120, 230, 1.8, drawPurpleMagicBall);
addBossBulletPicture(6680, 130, 180, 1.75, () => drawFireball(hues.orange, hues.yellow.light));
addBossBulletPicture(6700, 160, 200, 2.05, () => drawFireball(hues.red, hues.yellow.light));
addBossBulletPicture(6740, 180, 220, 1.75, () => drawClawSlash(hues.red));
addBossBulletPicture(6760, 180, 220, 1.75, () => drawClawSlash(hues.purple));

/** Pictures of all bullets that aren't fired by equipment, by their id in the bullet table. They point up. */
export default pictures;
