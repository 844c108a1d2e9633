import { dragonHead, dragonJoint, dragons, dragonTail } from '../../style/dragon';
import { picture, place, toon } from '../../style/draw';
import { lettering } from '../../style/lettering';
import { hues } from '../../style/palette';
import { ellipse, polygon } from '../../style/path';
import { swordOfTheHero } from '../../style/weapons';

const WIDTH = 680;
const HEIGHT = 330;

/** The long dragon crawls along under the words. */
const dragon = (y: number): string =>
  place(66, y, 0.36, () => dragonTail(dragons.red)) +
  Array.from({ length: 25 }, (_, i) =>
    place(88 + i * 19, y + Math.sin(i * 0.75) * 7, 0.38, () => dragonJoint(dragons.red)),
  ).join('') +
  place(592, y - 14, 0.62, () => dragonHead(dragons.red, true));

const sword = (): string => place(622, 104, 1.3, swordOfTheHero, 16);

const chinese = (text: string): string =>
  picture(
    WIDTH,
    HEIGHT,
    sword() + dragon(258) + place(300, 122, 1, () => lettering(text, 138, hues.yellow, 2, 4)),
  );

/** A small neutral stamp for whoever publishes the game. */
const maker =
  toon(ellipse(36, 36, 31), hues.night, { shade: 6, rim: 3 }) +
  toon(polygon('36,14 55,25 55,47 36,58 17,47 17,25', 4), hues.yellow, { shade: 6, rim: 3 }) +
  toon(polygon('36,26 45,31 45,42 36,47 27,42 27,31', 3), hues.night, { shade: 0, rim: 0 });

export default {
  'img/start/maker': picture(72, 72, maker),
  'img/start/logo_cn': chinese('长龙短剑'),
  'img/start/logo_tc': chinese('長龍短劍'),
  'img/start/logo_en': picture(
    WIDTH,
    HEIGHT,
    sword() +
      dragon(268) +
      place(316, 66, 1, () => lettering('LONG DRAGON', 76, hues.yellow, 4, 1)) +
      place(316, 166, 1, () => lettering('SHORT SWORD', 76, hues.ice, 4, 1)),
  ),
};
