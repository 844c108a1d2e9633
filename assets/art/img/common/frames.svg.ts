import { picture } from '../../style/draw';
import { rarityHues } from '../../style/palette';
import { tile } from '../../style/widgets';

const pictures: Record<string, string> = {};
rarityHues.forEach((hue, i) => {
  const name = String(i + 1).padStart(2, '0');
  pictures[`img/ModeBackpackHero/bg_icon_${name}`] = picture(110, 110, tile(110, hue, false), { border: 36 });
  // The highest two rarities share the frame of the fourth.
  if (i < 4)
    pictures[`img/common/mokw_icon_midj_${name}`] = picture(110, 110, tile(110, hue, true), { border: 36 });
});

/** Frames and tiles behind goods, one a rarity. */
export default pictures;
