import { drawRope, drawSweatDrop, post } from '../../style/captive';
import { createPicture, fill, place } from '../../style/draw';
import {
  drawCape,
  drawHeroArm,
  drawHeroBody,
  drawHeroHead,
  drawHeroHeadFromBehind,
  drawHeroLeg,
} from '../../style/hero';
import { type HeroName, heroes } from '../../style/heroAppearance';
import { drawHeroTopDown } from '../../style/heroTopDown';
import { hues } from '../../style/palette';
import { star, taperedLine } from '../../style/path';
import { drawPuppyBody, drawPuppyHead, drawPuppyPaw, drawPuppyTail } from '../../style/puppy';
import { drawStandBase, drawTurretBase, drawTurretGun, standPainters } from '../../style/turret';
import { drawHeroSword, weaponArt } from '../../style/weapons';

/**
 * Heroes that the lobby displays. Their parts have a higher resolution, because the lobby displays heroes larger than
 * the fights do.
 */
const lobbyHeroes: HeroName[] = ['shuai', 'hei', 'mei'];

/** Draws the sword that most heroes hold in the view from above, in which they face down. */
const drawHeldSword = (): string => place(0, 18, 0.52, drawHeroSword, 180);
const heldWeaponDrawings: Partial<Record<HeroName, () => string>> = {
  archer: () => place(0, 8, 0.8, weaponArt[1004].draw, 180),
  gunner: () => place(0, 6, 0.8, weaponArt[1010].draw, 90),
  mage: () => place(0, 10, 0.65, weaponArt[1012].draw, 90),
};

const pictures: Record<string, string> = {};
/**
 * Adds the picture of a part of a skeleton. The part is drawn in the middle of the picture, because it rotates around
 * that point.
 */
const addPart = (path: string, size: number, art: () => string, scale?: number): void => {
  pictures[`img/hero/${path}`] = createPicture(size, size, place(size / 2, size / 2, 1, art), { scale });
};

for (const [name, appearance] of Object.entries(heroes) as [HeroName, (typeof heroes)[HeroName]][]) {
  const scale = lobbyHeroes.includes(name) ? 2.4 : undefined;
  addPart(`${name}/head`, 180, () => drawHeroHead(appearance), scale);
  addPart(`${name}/head_back`, 180, () => drawHeroHeadFromBehind(appearance), scale);
  addPart(`${name}/body`, 110, () => drawHeroBody(appearance), scale);
  addPart(`${name}/body_back`, 110, () => drawHeroBody(appearance, true), scale);
  addPart(`${name}/arm`, 80, () => drawHeroArm(appearance), scale);
  addPart(`${name}/leg`, 80, () => drawHeroLeg(appearance), scale);
  addPart(`${name}/above`, 170, () => drawHeroTopDown(appearance, heldWeaponDrawings[name] ?? drawHeldSword));
  if (scale) addPart(`${name}/cape`, 210, () => drawCape(appearance.capeHue), scale);
}
/** Heroes who were captured by the dragons. They are tied to a post and look frightened. */
for (const name of ['hei', 'mei'] as const) {
  addPart(`captive/${name}`, 180, () => drawHeroHead(heroes[name], 'scared'));
}
addPart('captive/post', 200, post);
addPart('captive/rope', 80, drawRope);
addPart('captive/sweat', 24, drawSweatDrop);

addPart('sword', 130, drawHeroSword, 2.4);
for (const id of [1000, 1002, 1003, 1004, 1005, 1007, 1010, 1012, 1014, 1019])
  addPart(`weapon/${id}`, 110, weaponArt[id].draw);

/** Draws the trail of a blade that swings over the head to the left. The trail is thinnest where the swing began. */
const drawSwingTrail = (): string =>
  fill(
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
addPart('arc', 190, drawSwingTrail, 1);
const drawMuzzleFlash = (): string =>
  fill(star(0, 0, 32, 13, 6, 0, 2), hues.yellow.light) + fill(star(0, 0, 20, 9, 6, 0, 2), '#ffffff');
addPart('flash', 70, drawMuzzleFlash, 1);

addPart('puppy/head', 110, drawPuppyHead);
addPart('puppy/body', 110, drawPuppyBody);
addPart('puppy/paw', 50, drawPuppyPaw);
addPart('puppy/tail', 70, drawPuppyTail);

addPart('turret/base', 130, drawTurretBase);
addPart('turret/gun', 200, drawTurretGun);
addPart('stand/base', 100, drawStandBase);
for (const [name, art] of Object.entries(standPainters)) addPart(`stand/${name}`, 130, art);

/** Body parts, weapons and effects of the fighters' skeletons. */
export default pictures;
