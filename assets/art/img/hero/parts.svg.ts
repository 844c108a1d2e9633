import { drawRope, drawSweatDrop, post } from '../../style/captive';
import { createPicture, fillPath, place } from '../../style/draw';
import {
  drawCape,
  drawHeroArm,
  drawHeroBody,
  drawHeroHead,
  drawHeroHeadFromBehind,
  drawHeroLeg,
} from '../../style/hero';
import { type HeroName, heroAppearances } from '../../style/heroAppearance';
import { drawTopDownHero } from '../../style/heroTopDown';
import { hues } from '../../style/palette';
import { star, taperedLine } from '../../style/path';
import { drawPuppyBody, drawPuppyHead, drawPuppyPaw, drawPuppyTail } from '../../style/puppy';
import {
  drawMountedWeaponBase,
  drawTurretBase,
  drawTurretGun,
  mountedWeaponPainters,
} from '../../style/turret';
import { drawHeroSword, weaponArtById } from '../../style/weapons';

/**
 * Heroes that the lobby displays. Their parts have a higher resolution, because the lobby displays heroes larger than
 * the fights do.
 */
const lobbyHeroNames: HeroName[] = ['shuai', 'hei', 'mei'];

/**
 * Draws the sword that most heroes hold, for pictures that show them from above. Heroes face down in these pictures.
 */
const drawHeldSword = (): string => place(0, 18, 0.52, drawHeroSword, 180);
const heldWeaponPainterByHero: Partial<Record<HeroName, () => string>> = {
  archer: () => place(0, 8, 0.8, weaponArtById[1004].draw, 180),
  gunner: () => place(0, 6, 0.8, weaponArtById[1010].draw, 90),
  mage: () => place(0, 10, 0.65, weaponArtById[1012].draw, 90),
};

const picturesByPath: Record<string, string> = {};
/**
 * Adds the picture of a skeleton part. It is drawn in the middle of the picture, because it rotates around that point.
 */
const addBodyPartPicture = (path: string, size: number, art: () => string, scale?: number): void => {
  picturesByPath[`img/hero/${path}`] = createPicture(size, size, place(size / 2, size / 2, 1, art), {
    scale,
  });
};

for (const [name, appearance] of Object.entries(heroAppearances) as [
  HeroName,
  (typeof heroAppearances)[HeroName],
][]) {
  const scale = lobbyHeroNames.includes(name) ? 2.4 : undefined;
  addBodyPartPicture(`${name}/head`, 180, () => drawHeroHead(appearance), scale);
  addBodyPartPicture(`${name}/head_back`, 180, () => drawHeroHeadFromBehind(appearance), scale);
  addBodyPartPicture(`${name}/body`, 110, () => drawHeroBody(appearance), scale);
  addBodyPartPicture(`${name}/body_back`, 110, () => drawHeroBody(appearance, true), scale);
  addBodyPartPicture(`${name}/arm`, 80, () => drawHeroArm(appearance), scale);
  addBodyPartPicture(`${name}/leg`, 80, () => drawHeroLeg(appearance), scale);
  addBodyPartPicture(`${name}/above`, 170, () =>
    drawTopDownHero(appearance, heldWeaponPainterByHero[name] ?? drawHeldSword),
  );
  if (scale) addBodyPartPicture(`${name}/cape`, 210, () => drawCape(appearance.capeHue), scale);
}
/** Heroes who were captured by the dragons. They are tied to a post and look frightened. */
for (const name of ['hei', 'mei'] as const) {
  addBodyPartPicture(`captive/${name}`, 180, () => drawHeroHead(heroAppearances[name], 'scared'));
}
addBodyPartPicture('captive/post', 200, post);
addBodyPartPicture('captive/rope', 80, drawRope);
addBodyPartPicture('captive/sweat', 24, drawSweatDrop);

addBodyPartPicture('sword', 130, drawHeroSword, 2.4);
for (const id of [1000, 1002, 1003, 1004, 1005, 1007, 1010, 1012, 1014, 1019])
  addBodyPartPicture(`weapon/${id}`, 110, weaponArtById[id].draw);

/** Draws the trail of a blade that swings over the head to the left. The trail is thinnest where the swing began. */
const drawSwingTrail = (): string =>
  fillPath(
    taperedLine(
      Array.from({ length: 9 }, (_, i): [number, number, number] => {
        const turn = (Math.PI * (1.12 * i)) / 8 - 0.1;
        return [
          78 * Math.cos(turn),
          -78 * Math.sin(turn) + 20,
          2 + 22 * Math.sin((Math.PI * i ** 1.6) / 8 ** 1.6) ** 0.8,
        ];
      }),
    ),
    '#ffffff',
    0.92,
  );
addBodyPartPicture('arc', 190, drawSwingTrail, 1);
const drawMuzzleFlash = (): string =>
  fillPath(star(0, 0, 32, 13, 6, 0, 2), hues.yellow.light) + fillPath(star(0, 0, 20, 9, 6, 0, 2), '#ffffff');
addBodyPartPicture('flash', 70, drawMuzzleFlash, 1);

addBodyPartPicture('puppy/head', 110, drawPuppyHead);
addBodyPartPicture('puppy/body', 110, drawPuppyBody);
addBodyPartPicture('puppy/paw', 50, drawPuppyPaw);
addBodyPartPicture('puppy/tail', 70, drawPuppyTail);

addBodyPartPicture('turret/base', 130, drawTurretBase);
addBodyPartPicture('turret/gun', 200, drawTurretGun);
addBodyPartPicture('stand/base', 100, drawMountedWeaponBase);
for (const [name, art] of Object.entries(mountedWeaponPainters))
  addBodyPartPicture(`stand/${name}`, 130, art);

/** Body parts, weapons and effects of the fighters' skeletons. */
export default picturesByPath;
