import { picture } from '../../style/draw';
import { hues, rarityHues } from '../../style/palette';
import { tile } from '../../style/widgets';

const pictures: Record<string, string> = {};
rarityHues.forEach((hue, i) => {
  const name = String(i + 1).padStart(2, '0');
  pictures[`img/ModeBackpackHero/bg_icon_${name}`] = picture(110, 110, tile(110, hue, false), { border: 36 });
  // The highest two rarities share the frame of the fourth.
  if (i < 4)
    pictures[`img/common/mokw_icon_midj_${name}`] = picture(110, 110, tile(110, hue, true), { border: 36 });
});

// Plain ones, for classes that no screen uses.
const plain = (path: string, hue = hues.steel, framed = false): void => {
  pictures[path] = picture(110, 110, tile(110, hue, framed), { border: 36 });
};
plain('img/Activity_SignInView/bg_qiandao');
plain('img/Activity_SignInView/bg_qiandao_02', hues.yellow);
plain('texture/icon/tx_quality5', hues.red, true);
[hues.orange, hues.purple, hues.green].forEach((hue, i) => {
  plain(`img/ModeBackpackHero/ui/img_tj_zbpzd${i + 1}`, hue);
  plain(`img/ModeBackpackHero/ui/img_tj_zbpzk${i + 1}`, hue, true);
  plain(`img/ModeBackpackHero/ui/img_tj_zbbqd${i + 1}`, hue);
});

/** Frames and tiles behind goods, one a rarity. */
export default pictures;
