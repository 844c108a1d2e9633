import { createPicture } from '../../style/draw';
import { hues, rarityHues } from '../../style/palette';
import { drawItemTile } from '../../style/widgets';

const picturesByPath: Record<string, string> = {};
rarityHues.forEach((hue, i) => {
  const name = String(i + 1).padStart(2, '0');
  picturesByPath[`img/ModeBackpackHero/bg_icon_${name}`] = createPicture(
    110,
    110,
    drawItemTile(110, hue, false),
    {
      border: 36,
    },
  );
  // The two highest rarities share the fourth frame.
  if (i < 4)
    picturesByPath[`img/common/mokw_icon_midj_${name}`] = createPicture(
      110,
      110,
      drawItemTile(110, hue, true),
      {
        border: 36,
      },
    );
});

// Adds a plain placeholder tile for a component that no screen uses.
const addPlaceholderTile = (path: string, hue = hues.steel, isFramed = false): void => {
  picturesByPath[path] = createPicture(110, 110, drawItemTile(110, hue, isFramed), { border: 36 });
};
addPlaceholderTile('img/Activity_SignInView/bg_qiandao');
addPlaceholderTile('img/Activity_SignInView/bg_qiandao_02', hues.yellow);
addPlaceholderTile('texture/icon/tx_quality5', hues.red, true);
[hues.orange, hues.purple, hues.green].forEach((hue, i) => {
  addPlaceholderTile(`img/ModeBackpackHero/ui/img_tj_zbpzd${i + 1}`, hue);
  addPlaceholderTile(`img/ModeBackpackHero/ui/img_tj_zbpzk${i + 1}`, hue, true);
  addPlaceholderTile(`img/ModeBackpackHero/ui/img_tj_zbbqd${i + 1}`, hue);
});

/** Frames and background tiles for item icons, one for each rarity. */
export default picturesByPath;
