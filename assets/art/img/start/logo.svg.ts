import { createPicture, drawShadedShape, place } from '../../style/draw';
import { drawLettering } from '../../style/lettering';
import { hues } from '../../style/palette';
import { ellipse, polygon } from '../../style/path';

const LOGO_WIDTH = 680;

/** Creates a logo with the game's title. There is one logo for each language. */
const title = (art: () => string): string =>
  createPicture(LOGO_WIDTH, 230, place(LOGO_WIDTH / 2, 112, 1, art), { excludeFromAtlas: true });

/** A neutral placeholder for the publisher's logo. */
const publisherLogo =
  drawShadedShape(ellipse(36, 36, 31), hues.night, { shadeWidth: 6, highlightWidth: 3 }) +
  drawShadedShape(polygon('36,14 55,25 55,47 36,58 17,47 17,25', 4), hues.yellow, {
    shadeWidth: 6,
    highlightWidth: 3,
  }) +
  drawShadedShape(polygon('36,26 45,31 45,42 36,47 27,42 27,31', 3), hues.night, {
    shadeWidth: 0,
    highlightWidth: 0,
  });

export default {
  'img/start/maker': createPicture(72, 72, publisherLogo),
  'img/start/logo_cn': title(() => drawLettering('长龙短剑', 142, hues.yellow, 2, 6)),
  'img/start/logo_tc': title(() => drawLettering('長龍短劍', 142, hues.yellow, 2, 6)),
  'img/start/logo_en': title(
    () =>
      place(0, -52, 1, () => drawLettering('LONG DRAGON', 78, hues.yellow, 4, 1)) +
      place(0, 50, 1, () => drawLettering('SHORT SWORD', 78, hues.ice, 4, 1)),
  ),
};
