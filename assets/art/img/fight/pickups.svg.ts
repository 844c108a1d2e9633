import {
  createPicture,
  drawGlow,
  drawHighlight,
  drawShadedShape,
  fillPath,
  place,
  strokePath,
  withPenWidth,
} from '../../style/draw';
import { drawHeroPortrait } from '../../style/hero';
import { heroAppearances } from '../../style/heroAppearance';
import { type Hue, hues, INK_COLOR } from '../../style/palette';
import { box, closedCurve, ellipse, polygon } from '../../style/path';
import { symbolPainters } from '../../style/symbols';

const picturesByPath: Record<string, string> = {};
const draw = (path: string, width: number, height: number, art: () => string): void => {
  picturesByPath[path] = createPicture(width, height, place(width / 2, height / 2, 1, art));
};
const icon = 'img/fight/icon/';

/** Glow behind pickups. */
draw('img/fight/halo', 170, 170, () =>
  drawGlow(0, 0, 84, [
    [0, '#fffbe0', 0.95],
    [0.45, '#ffe56a', 0.6],
    [1, '#ffd23a', 0],
  ]),
);

/**
 * Returns a function that draws the round plate of a marker. Markers point to targets outside the screen with an arrow
 * that rotates around the plate.
 */
const createMarkerBackgroundPainter = (hue: Hue) => (): string =>
  drawShadedShape(ellipse(0, 0, 40), hue, { shadeWidth: 6, highlightWidth: 4 }) +
  fillPath(ellipse(0, 0, 30), INK_COLOR, 0.35);
const arrow = (hue: Hue) => (): string =>
  drawShadedShape(polygon('0,-22 22,16 0,6 -22,16', 4), hue, { shadeWidth: 5, highlightWidth: 3 });
draw(`${icon}mokw_bg_frame_1`, 88, 88, createMarkerBackgroundPainter(hues.purple));
draw(`${icon}mokw_bg_frame_2`, 88, 88, createMarkerBackgroundPainter(hues.yellow));
draw(`${icon}mokw_bg_suiji`, 88, 88, createMarkerBackgroundPainter(hues.teal));
draw(`${icon}mokw_bg_frame_goldarrow`, 52, 48, arrow(hues.yellow));
draw(`${icon}mokw_bg_suiji_jiantou`, 52, 48, arrow(hues.teal));

draw(
  `${icon}hpbottle`,
  60,
  60,
  () =>
    drawShadedShape(box(-7, -26, 14, 12, 3), hues.wood, { shadeWidth: 3, highlightWidth: 2 }) +
    drawShadedShape(closedCurve('-8,-14! 8,-14! 20,8 12,24 -12,24 -20,8'), hues.red, {
      shadeWidth: 6,
      highlightWidth: 3,
    }) +
    drawHighlight(-8, 4, 5, 3),
);
draw(
  `${icon}magnet`,
  60,
  60,
  () =>
    strokePath('M-15 18L-15 -4A15 15 0 0 1 15 -4L15 18', INK_COLOR, 20) +
    strokePath('M-15 18L-15 -4A15 15 0 0 1 15 -4L15 18', hues.red.base, 12) +
    [-21, 9].map((x) => fillPath(box(x, 12, 12, 10), hues.white.base)).join(''),
);
draw(
  `${icon}box`,
  60,
  60,
  () =>
    drawShadedShape(box(-23, -10, 46, 32, 5), hues.orange, { shadeWidth: 5, highlightWidth: 3 }) +
    drawShadedShape(box(-26, -18, 52, 14, 5), hues.yellow, { shadeWidth: 4, highlightWidth: 3 }) +
    drawShadedShape(box(-5, -18, 10, 40, 2), hues.red, { shadeWidth: 3, highlightWidth: 0 }),
);
draw(`${icon}actskill_icon`, 60, 60, () => place(0, 0, 1, symbolPainters.sword));
draw(`${icon}passskill_icon`, 60, 60, () => place(0, 0, 1, symbolPainters.shield));
draw(
  `${icon}pet_fw_icon`,
  60,
  60,
  () =>
    drawShadedShape(ellipse(0, 9, 15, 12), hues.orange, { shadeWidth: 4, highlightWidth: 3 }) +
    [
      [-18, -6],
      [-7, -17],
      [7, -17],
      [18, -6],
    ]
      .map(([x, y]) =>
        drawShadedShape(ellipse(x!, y!, 6, 7), hues.orange, { shadeWidth: 2, highlightWidth: 2 }),
      )
      .join(''),
);
draw('img/role/touxiang05', 60, 60, () => place(0, 2, 0.6, () => drawHeroPortrait(heroAppearances.shuai)));

/** Colours of the rating stars, one for each tier of five stars. Tier 0 means no stars at all. */
const STAR_HUE_NAMES_BY_TIER = [
  'grey',
  'yellow',
  'orange',
  'green',
  'teal',
  'blue',
  'purple',
  'pink',
  'red',
  'ice',
  'steel',
  'white',
] as const;
const starOutline = polygon('0,-24 7,-9 23,-7 11,4 14,20 0,12 -14,20 -11,4 -23,-7 -7,-9', 3);
[...STAR_HUE_NAMES_BY_TIER, 'leaf' as const].forEach((hue, tier) => {
  draw(`texture/star-icon/star${tier}`, 56, 56, () =>
    drawShadedShape(starOutline, hues[hue], { shadeWidth: 5, highlightWidth: 3 }),
  );
});

/** Filling of a bar in the damage statistics. Each bar displays one skill's share of the hero's damage. */
picturesByPath['img/fight/damage_fill'] = createPicture(
  300,
  44,
  withPenWidth(3, () =>
    drawShadedShape(box(0, 0, 300, 44, 14), hues.orange, { shadeWidth: 7, highlightWidth: 4, line: false }),
  ),
);

export default picturesByPath;
