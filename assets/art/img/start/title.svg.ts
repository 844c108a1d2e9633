import {
  dragonColors,
  drawBackOfDragonHead,
  drawDragonEyelid,
  drawDragonFace,
  drawDragonJaw,
} from '../../style/dragon';
import { createPicture, fillPath, line, place, withPenWidth } from '../../style/draw';
import { drawCape, drawHeroArm, drawHeroBody, drawHeroHead, drawHeroLeg } from '../../style/hero';
import { heroAppearances } from '../../style/heroAppearance';
import { hues, INK_COLOR } from '../../style/palette';
import { ellipse } from '../../style/path';
import { drawCloud } from '../../style/scenery';
import { TITLE_DRAGON_SCALE, TITLE_HERO_SCALE } from '../../style/titleScales';
import { drawHeroSword } from '../../style/weapons';

const picturesByPath: Record<string, string> = {};
const addTitleScreenPicture = (name: string, size: number, scale: number, art: () => string): void => {
  const side = Math.ceil(size * scale);
  picturesByPath[`img/start/title/${name}`] = createPicture(
    side,
    side,
    withPenWidth(5.5, () => place(side / 2, side / 2, scale, art)),
  );
};

const heroAppearance = heroAppearances.shuai;
addTitleScreenPicture('cape', 210, TITLE_HERO_SCALE, () => drawCape(heroAppearance.capeHue));
addTitleScreenPicture('arm', 80, TITLE_HERO_SCALE, () => drawHeroArm(heroAppearance));
addTitleScreenPicture('leg', 80, TITLE_HERO_SCALE, () => drawHeroLeg(heroAppearance));
addTitleScreenPicture('body', 110, TITLE_HERO_SCALE, () => drawHeroBody(heroAppearance));
addTitleScreenPicture('head', 180, TITLE_HERO_SCALE, () => drawHeroHead(heroAppearance));
addTitleScreenPicture('sword', 130, TITLE_HERO_SCALE, drawHeroSword);
addTitleScreenPicture('eyes', 60, TITLE_HERO_SCALE, () =>
  [-14, 14]
    .map(
      (x) =>
        fillPath(ellipse(x, 6, 9.5, 11.5), hues.skin.base) + line(`${x - 8},8 ${x},12 ${x + 8},8`, INK_COLOR),
    )
    .join(''),
);

addTitleScreenPicture('mane', 200, TITLE_DRAGON_SCALE, () => drawBackOfDragonHead(dragonColors.red));
addTitleScreenPicture('jaw', 200, TITLE_DRAGON_SCALE, () => drawDragonJaw(dragonColors.red));
addTitleScreenPicture('face', 200, TITLE_DRAGON_SCALE, () => drawDragonFace(dragonColors.red, true));
addTitleScreenPicture('lid', 200, TITLE_DRAGON_SCALE, () => drawDragonEyelid(dragonColors.red));

addTitleScreenPicture('cloud', 240, 1, () => drawCloud());

/** The moving parts of the title picture, which a skeleton arranges and animates. */
export default picturesByPath;
