import { type ChestAppearance, chestAppearances, drawChest } from '../../style/chest';
import {
  clip,
  createPicture,
  drawHighlight,
  drawShadedShape,
  fillPath,
  place,
  strokePath,
} from '../../style/draw';
import { hues } from '../../style/palette';
import { ellipse, polygon } from '../../style/path';

const picturesByPath: Record<string, string> = {};
const folder = 'img/ModeBackpackHero/';

/** Adds the closed and the open picture of a chest, for the daily score's progress bar. */
const addScoreChestPicture = (name: string, appearance: ChestAppearance): void => {
  picturesByPath[folder + name] = createPicture(
    60,
    60,
    place(30, 32, 0.56, () => drawChest(appearance)),
  );
  picturesByPath[`${folder + name}_open`] = createPicture(
    60,
    60,
    place(30, 35, 0.52, () => drawChest({ ...appearance, open: true })),
  );
};
addScoreChestPicture('boxicon', chestAppearances.blue);
addScoreChestPicture('dailychallenge/boxicon_02', chestAppearances.gold);

/** Outline of a sector of the prize wheel. Its tip points down. */
const wheelSectorOutline = 'M130 256L4 38C80 -8 180 -8 256 38Z';
picturesByPath[`${folder}turntable/img_zp_light`] = createPicture(
  260,
  260,
  clip(wheelSectorOutline, fillPath(wheelSectorOutline, '#ffffff', 0.35)) +
    strokePath(wheelSectorOutline, '#fff3a8', 12),
);
picturesByPath[`${folder}turntable/img_zp_hand`] = createPicture(
  70,
  150,
  drawShadedShape(polygon('35,4 62,62 48,62 48,130 22,130 22,62 8,62', 5), hues.red, {
    shadeWidth: 8,
    highlightWidth: 4,
  }) +
    drawShadedShape(ellipse(35, 122, 24), hues.yellow, { shadeWidth: 6, highlightWidth: 4 }) +
    drawHighlight(28, 112, 7, 4),
);

export default picturesByPath;
