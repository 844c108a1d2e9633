import { dragonColors, drawDragonHead } from '../../style/dragon';
import { createPicture, drawHighlight, drawShadedShape, fillPath, place, strokePath } from '../../style/draw';
import { drawHeroPortrait } from '../../style/hero';
import { heroAppearances } from '../../style/heroAppearance';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, getSunburstOutline, polygon, star } from '../../style/path';
import { weaponArtById } from '../../style/weapons';
import { drawZombieHead, zombieAppearances } from '../../style/zombie';

const ICON_SIZE = 160;

/** Creates a round icon with a scene that extends beyond its rim. */
function icon(hue: Hue, art: () => string): string {
  const rays = fillPath(getSunburstOutline(0, 0, 91, 8, 0.35), hue.light, 0.4);
  return createPicture(
    ICON_SIZE,
    ICON_SIZE,
    place(
      80,
      82,
      1,
      () =>
        drawShadedShape(ellipse(0, 0, 70), hue, { shadeWidth: 10, highlightWidth: 6, innerDrawing: rays }) +
        strokePath(ellipse(0, 0, 61), hue.dark, 3) +
        art(),
    ),
  );
}

const bullet = (x: number, y: number, angle: number, scale = 1): string =>
  place(
    x,
    y,
    scale,
    () =>
      drawShadedShape(closedCurve('-10,-2! -9,-15 0,-30 9,-15 10,-2!'), hues.orange, {
        shadeWidth: 4,
        highlightWidth: 3,
      }) +
      drawShadedShape(box(-11, -5, 22, 26, 3), hues.yellow, { shadeWidth: 5, highlightWidth: 3 }) +
      drawShadedShape(box(-12.5, 17, 25, 8, 3), hues.yellow, { shadeWidth: 3, highlightWidth: 0 }),
    angle,
  );

const ball = (x: number, y: number): string =>
  drawShadedShape(ellipse(x, y, 17), hues.red, { shadeWidth: 6, highlightWidth: 4 }) +
  drawHighlight(x - 6, y - 8, 5, 3);

const fruit = (x: number, y: number, size: number, hue: Hue): string =>
  drawShadedShape(ellipse(x, y, size), hue, { shadeWidth: size / 4, highlightWidth: 4 }) +
  drawHighlight(x - size * 0.35, y - size * 0.45, size * 0.28, size * 0.16) +
  strokePath(`M${x} ${y - size}L${x + 5} ${y - size - 14}`, INK_COLOR, 8) +
  strokePath(`M${x} ${y - size}L${x + 5} ${y - size - 14}`, hues.green.base, 4);

const drawSword = (direction: number): string =>
  `<g transform="scale(${direction} 1) rotate(24)">${
    drawShadedShape(polygon('-7,-58 7,-50 7,14 -7,14', 4), hues.steel, { shadeWidth: 4, highlightWidth: 3 }) +
    strokePath(ellipse(-2, 34, 15), INK_COLOR, 15) +
    strokePath(ellipse(-2, 34, 15), hues.yellow.base, 8)
  }</g>`;

/** Icons of the modes in the game hub, which is the menu of the mini-games. */
export default {
  'img/ModeChains/icon_tcl': icon(hues.blue, () =>
    place(-4, 4, 0.76, () => drawDragonHead(dragonColors.red, true)),
  ),
  'img/ModeChains/icon_boss': icon(hues.orange, () =>
    place(-4, 4, 0.76, () => drawDragonHead(dragonColors.divine, true)),
  ),
  'img/ModeTKnife/icon_sjxyx': icon(
    hues.purple,
    () =>
      strokePath('M-62 46C-30 -24 10 -40 34 -28', INK_COLOR, 9) +
      strokePath('M-62 46C-30 -24 10 -40 34 -28', '#ffffff', 3.5).replace(
        '/>',
        ' stroke-dasharray="10 10"/>',
      ) +
      place(18, 6, 1.5, weaponArtById[1000].draw, 58),
  ),
  'img/ModePickupBullet/icon_zbzd': icon(
    hues.teal,
    () => bullet(-34, 14, -24, 1.5) + bullet(34, 14, 24, 1.5) + bullet(0, -2, 0, 1.8),
  ),
  'img/ModeBulletsRebound/icon_tltq': icon(
    hues.green,
    () =>
      drawShadedShape(box(-66, 34, 132, 18, 6), hues.wood, { shadeWidth: 5, highlightWidth: 3 }) +
      strokePath('M-50 -44L-16 30L18 -22L38 10', INK_COLOR, 10) +
      strokePath('M-50 -44L-16 30L18 -22L38 10', '#ffffff', 4).replace('/>', ' stroke-dasharray="10 9"/>') +
      ball(42, 6),
  ),
  'img/ModeTideDefend/icon_mtwf': icon(
    hues.night,
    () =>
      place(-30, 12, 0.76, () => drawZombieHead(zombieAppearances.courier)) +
      place(40, 14, 0.8, () => drawZombieHead(zombieAppearances.bucket)) +
      place(0, 26, 1.05, () => drawZombieHead(zombieAppearances.small)),
  ),
  'img/ModeManGuards/icon_ydsc': icon(
    hues.orange,
    () =>
      drawShadedShape(ellipse(18, -6, 46), hues.red, { shadeWidth: 6, highlightWidth: 4 }) +
      fillPath(ellipse(18, -6, 33), '#ffffff') +
      fillPath(ellipse(18, -6, 21), hues.red.base) +
      ['M-60 0L-36 -8', 'M-62 22L-34 12', 'M-54 43L-26 33']
        .map((d) => strokePath(d, INK_COLOR, 12) + strokePath(d, '#ffffff', 5))
        .join('') +
      drawShadedShape(star(22, -8, 25, 13, 9, -90, 2), hues.yellow, { shadeWidth: 0, highlightWidth: 0 }) +
      bullet(2, 4, 70, 1.35),
  ),
  'img/ModeAllOutAttack/icon_qjcj': icon(
    hues.red,
    () =>
      place(-40, 20, 0.66, () => drawHeroPortrait(heroAppearances.soldier)) +
      place(40, 20, 0.66, () => drawHeroPortrait(heroAppearances.soldier)) +
      place(0, 14, 1.02, () => drawHeroPortrait(heroAppearances.golden)),
  ),
  /** Icon of the button that opens the game hub. */
  'img/icon/more_games': icon(
    hues.teal,
    () =>
      place(-20, -12, 0.62, () => drawDragonHead(dragonColors.green, true)) +
      fruit(34, 26, 27, hues.purple) +
      ball(-30, 44),
  ),
  // Default icon for levels whose mode has no icon.
  'img/icon/l300': icon(
    hues.orange,
    () =>
      drawShadedShape(star(-6, 4, 52, 30, 5, -90, 8), hues.purple, { shadeWidth: 8, highlightWidth: 5 }) +
      strokePath('M-62 26L62 -30', '#ffffff', 4).replace('/>', ' stroke-dasharray="12 9"/>') +
      place(30, -2, 0.9, () => drawSword(-1) + drawSword(1), 50),
  ),
  'img/icon/l400': icon(
    hues.green,
    () => fruit(-32, 18, 27, hues.purple) + fruit(30, 22, 24, hues.red) + fruit(4, -18, 30, hues.orange),
  ),
  'img/icon/l7000': icon(
    hues.yellow,
    () =>
      place(-30, 24, 0.52, () => drawDragonHead(dragonColors.green, true)) +
      `<g transform="translate(32 -14) scale(-1 1)">${place(0, 0, 0.52, () => drawDragonHead(dragonColors.red, true))}</g>`,
  ),
  'img/icon/l7100': icon(
    hues.night,
    () =>
      place(0, -6, 0.7, () => drawDragonHead(dragonColors.divine, true)) +
      drawShadedShape(box(-62, 36, 124, 20, 6), hues.steel, { shadeWidth: 5, highlightWidth: 3 }),
  ),
  'img/icon/l8000': icon(
    hues.blue,
    () =>
      drawShadedShape(polygon('-34,70 -13,-62 13,-62 34,70', 6), hues.cream, {
        shadeWidth: 5,
        highlightWidth: 0,
      }) +
      place(0, -26, 0.56, () => drawZombieHead(zombieAppearances.bucket)) +
      place(0, 32, 0.8, () => drawHeroPortrait(heroAppearances.soldier)),
  ),
  'img/icon/l8100': icon(
    hues.orange,
    () =>
      drawShadedShape(closedCurve('-40,-46 40,-46 50,4 40,54 -40,54 -50,4'), hues.wood, {
        shadeWidth: 8,
        highlightWidth: 5,
      }) +
      drawShadedShape(box(-51, -24, 102, 13, 4), hues.steel, { shadeWidth: 4, highlightWidth: 2 }) +
      drawShadedShape(box(-51, 20, 102, 13, 4), hues.steel, { shadeWidth: 4, highlightWidth: 2 }) +
      place(0, 6, 0.62, () => drawHeroPortrait(heroAppearances.soldier)),
  ),
  'img/icon/l8200': icon(
    hues.steel,
    () =>
      place(-34, 6, 0.6, () => drawZombieHead(zombieAppearances.football)) +
      place(34, 6, 0.6, () => drawZombieHead(zombieAppearances.bucket)) +
      place(0, 20, 0.78, () => drawZombieHead(zombieAppearances.soldier)),
  ),
  'img/icon/l9000': icon(
    hues.purple,
    () =>
      drawShadedShape(box(-62, 30, 52, 18, 7), hues.green, { shadeWidth: 5, highlightWidth: 3 }) +
      drawShadedShape(box(10, 30, 52, 18, 7), hues.red, { shadeWidth: 5, highlightWidth: 3 }) +
      strokePath('M-66 -30C-52 -42 -38 -18 -36 16C-24 -54 14 -60 29 -14', INK_COLOR, 9) +
      strokePath('M-66 -30C-52 -42 -38 -18 -36 16C-24 -54 14 -60 29 -14', '#ffffff', 4).replace(
        '/>',
        ' stroke-dasharray="9 8"/>',
      ) +
      ball(32, 4),
  ),
};
