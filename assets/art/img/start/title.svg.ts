import {
  dragonColors,
  drawBackOfDragonHead,
  drawDragonEyelid,
  drawDragonFace,
  drawDragonJaw,
} from '../../style/dragon';
import { createPicture, fill, line, place, withPenWidth } from '../../style/draw';
import { drawCape, drawHeroArm, drawHeroBody, drawHeroHead, drawHeroLeg } from '../../style/hero';
import { heroAppearances } from '../../style/heroAppearance';
import { hues, INK_COLOR } from '../../style/palette';
import { ellipse } from '../../style/path';
import { drawCloud } from '../../style/scenery';
import { TITLE_DRAGON_SCALE, TITLE_HERO_SCALE } from '../../style/titleScales';
import { drawHeroSword } from '../../style/weapons';

const picturesByPath: Record<string, string> = {};
const addTitlePicture = (name: string, size: number, scale: number, art: () => string): void => {
  const side = Math.ceil(size * scale);
  picturesByPath[`img/start/title/${name}`] = createPicture(
    side,
    side,
    withPenWidth(5.5, () => place(side / 2, side / 2, scale, art)),
  );
};

const heroAppearance = heroAppearances.shuai;
addTitlePicture('cape', 210, TITLE_HERO_SCALE, () => drawCape(heroAppearance.capeHue));
addTitlePicture('arm', 80, TITLE_HERO_SCALE, () => drawHeroArm(heroAppearance));
addTitlePicture('leg', 80, TITLE_HERO_SCALE, () => drawHeroLeg(heroAppearance));
addTitlePicture('body', 110, TITLE_HERO_SCALE, () => drawHeroBody(heroAppearance));
addTitlePicture('head', 180, TITLE_HERO_SCALE, () => drawHeroHead(heroAppearance));
addTitlePicture('sword', 130, TITLE_HERO_SCALE, drawHeroSword);
addTitlePicture('eyes', 60, TITLE_HERO_SCALE, () =>
  [-14, 14]
    .map(
      (x) =>
        fill(ellipse(x, 6, 9.5, 11.5), hues.skin.base) + line(`${x - 8},8 ${x},12 ${x + 8},8`, INK_COLOR),
    )
    .join(''),
);

addTitlePicture('mane', 200, TITLE_DRAGON_SCALE, () => drawBackOfDragonHead(dragonColors.red));
addTitlePicture('jaw', 200, TITLE_DRAGON_SCALE, () => drawDragonJaw(dragonColors.red));
addTitlePicture('face', 200, TITLE_DRAGON_SCALE, () => drawDragonFace(dragonColors.red, true));
addTitlePicture('lid', 200, TITLE_DRAGON_SCALE, () => drawDragonEyelid(dragonColors.red));

addTitlePicture('cloud', 240, 1, () => drawCloud());

/** The moving parts of the title picture, which a skeleton arranges and animates. */
export default picturesByPath;
