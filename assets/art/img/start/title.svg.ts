import {
  dragonColors,
  drawDragonEyelid,
  drawDragonFace,
  drawDragonHeadBack,
  drawDragonJaw,
} from '../../style/dragon';
import { createPicture, fill, line, place, withPenWidth } from '../../style/draw';
import { drawCape, drawHeroArm, drawHeroBody, drawHeroHead, drawHeroLeg } from '../../style/hero';
import { heroes } from '../../style/heroAppearance';
import { hues, INK_COLOR } from '../../style/palette';
import { ellipse } from '../../style/path';
import { drawCloud } from '../../style/scenery';
import { DRAGON_SCALE, HERO_SCALE } from '../../style/titleScales';
import { drawHeroSword } from '../../style/weapons';

const pictures: Record<string, string> = {};
const addPart = (name: string, size: number, scale: number, art: () => string): void => {
  const side = Math.ceil(size * scale);
  pictures[`img/start/title/${name}`] = createPicture(
    side,
    side,
    withPenWidth(5.5, () => place(side / 2, side / 2, scale, art)),
  );
};

const heroAppearance = heroes.shuai;
addPart('cape', 210, HERO_SCALE, () => drawCape(heroAppearance.capeHue));
addPart('arm', 80, HERO_SCALE, () => drawHeroArm(heroAppearance));
addPart('leg', 80, HERO_SCALE, () => drawHeroLeg(heroAppearance));
addPart('body', 110, HERO_SCALE, () => drawHeroBody(heroAppearance));
addPart('head', 180, HERO_SCALE, () => drawHeroHead(heroAppearance));
addPart('sword', 130, HERO_SCALE, drawHeroSword);
addPart('eyes', 60, HERO_SCALE, () =>
  [-14, 14]
    .map(
      (x) =>
        fill(ellipse(x, 6, 9.5, 11.5), hues.skin.base) + line(`${x - 8},8 ${x},12 ${x + 8},8`, INK_COLOR),
    )
    .join(''),
);

addPart('mane', 200, DRAGON_SCALE, () => drawDragonHeadBack(dragonColors.red));
addPart('jaw', 200, DRAGON_SCALE, () => drawDragonJaw(dragonColors.red));
addPart('face', 200, DRAGON_SCALE, () => drawDragonFace(dragonColors.red, true));
addPart('lid', 200, DRAGON_SCALE, () => drawDragonEyelid(dragonColors.red));

addPart('cloud', 240, 1, () => drawCloud());

/** The moving parts of the title picture, which a skeleton arranges and animates. */
export default pictures;
