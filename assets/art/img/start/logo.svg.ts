import { picture, place, toon } from '../../style/draw';
import { lettering } from '../../style/lettering';
import { hues } from '../../style/palette';
import { ellipse, polygon } from '../../style/path';

const WIDTH = 680;

/** Each player sees one of them. */
const title = (art: () => string): string =>
  picture(WIDTH, 230, place(WIDTH / 2, 112, 1, art), { alone: true });

/** A small neutral stamp for whoever publishes the game. */
const maker =
  toon(ellipse(36, 36, 31), hues.night, { shade: 6, rim: 3 }) +
  toon(polygon('36,14 55,25 55,47 36,58 17,47 17,25', 4), hues.yellow, { shade: 6, rim: 3 }) +
  toon(polygon('36,26 45,31 45,42 36,47 27,42 27,31', 3), hues.night, { shade: 0, rim: 0 });

export default {
  'img/start/maker': picture(72, 72, maker),
  'img/start/logo_cn': title(() => lettering('长龙短剑', 142, hues.yellow, 2, 6)),
  'img/start/logo_tc': title(() => lettering('長龍短劍', 142, hues.yellow, 2, 6)),
  'img/start/logo_en': title(
    () =>
      place(0, -52, 1, () => lettering('LONG DRAGON', 78, hues.yellow, 4, 1)) +
      place(0, 50, 1, () => lettering('SHORT SWORD', 78, hues.ice, 4, 1)),
  ),
};
