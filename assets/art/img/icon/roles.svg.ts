import { drawBackpackExpansion, getShapeSize, shapes } from '../../style/cells';
import { dragonColors, drawDragonHead } from '../../style/dragon';
import { createPicture, place } from '../../style/draw';
import { drawHeroPortrait } from '../../style/hero';
import { type HeroName, heroAppearances } from '../../style/heroAppearance';
import { itemPainters } from '../../style/itemPainters';
import { drawPuzzlePieces } from '../../style/money';
import { hues } from '../../style/palette';
import { drawPuppyHead } from '../../style/puppy';
import {
  drawMountedWeaponBase,
  drawTurretBase,
  drawTurretGun,
  type MountedWeaponName,
  mountedWeaponPainters,
} from '../../style/turret';

const heroNamesByIconId: Record<number, HeroName> = {
  3000: 'shuai',
  3001: 'hei',
  3002: 'mei',
  5: 'shuai',
  30000: 'shuai',
  30100: 'shuai',
  30300: 'shuai',
  30301: 'golden',
  30302: 'shuai',
  30303: 'hei',
  30304: 'shuai',
  30305: 'soldier',
  30307: 'archer',
  30308: 'gunner',
  30309: 'mage',
  30310: 'mei',
  30311: 'captive',
  30312: 'hei',
  30313: 'mei',
  30314: 'fiery',
  30900: 'shuai',
};

const opponentNamesByIconId: Record<number, HeroName> = {
  31001: 'rival',
  31002: 'bandit',
  31003: 'pirate',
  31011: 'swallow',
  31012: 'guard',
  31013: 'witch',
  31014: 'highlander',
  31015: 'king',
};

/** Shapes of the items that add cells to the backpack. */
const pieces = [1, 21, 22, 31, 32, 33, 34, 35, 36];

const drawTurret = (): string => place(0, 36, 0.74, drawTurretBase) + place(0, 8, 0.54, drawTurretGun);
const drawDragonHeadIcon = (): string => place(2, 6, 0.46, () => drawDragonHead(dragonColors.green));

const picturesByPath: Record<string, string> = {};
const icon = (id: string | number, art: () => string, size = 100): void => {
  picturesByPath[`img/icon/${id}`] = createPicture(size, size, place(size / 2, size / 2, size / 100, art));
};

for (const [id, art] of Object.entries(itemPainters)) icon(`r${id}`, art);
for (const [id, name] of Object.entries(heroNamesByIconId))
  icon(`r${id}`, () => drawHeroPortrait(heroAppearances[name]));
for (const [id, name] of Object.entries(opponentNamesByIconId))
  icon(`o${id}`, () => drawHeroPortrait(heroAppearances[name]), 90);
for (const id of [100, 30901]) icon(`r${id}`, () => place(0, 4, 0.92, drawPuppyHead));
icon('r30400', drawTurret);
const mountedWeaponNamesBySkillId: Record<number, MountedWeaponName> = {
  9040: 'cannon',
  9060: 'crossbow',
  9100: 'laser',
  91600: 'thunder',
};
for (const [skill, name] of Object.entries(mountedWeaponNamesBySkillId)) {
  icon(`b${skill}`, () => place(0, 20, 1, () => drawMountedWeaponBase() + mountedWeaponPainters[name]()));
}
icon('r30800', drawDragonHeadIcon);
pieces.forEach((shape, i) => {
  const cells = shapes[shape];
  const [width, height] = getShapeSize(cells);
  const scale = 84 / Math.max(width, height, 150);
  icon(`r${20000 + i}`, () =>
    place((-width * scale) / 2, (-height * scale) / 2, scale, () => drawBackpackExpansion(cells)),
  );
});
// Fragments of heroes from past events.
[hues.teal, hues.pink, hues.red, hues.yellow].forEach((hue, i) => {
  icon(`c${103 + i}`, () => drawPuzzlePieces(hue));
});
const mainHeroIcon = createPicture(
  90,
  90,
  place(45, 45, 0.9, () => drawHeroPortrait(heroAppearances.shuai)),
);
picturesByPath['img/ModeTKnife/icon_zhujue'] = mainHeroIcon;
/**
 * Portrait of the hero who explains the tutorial. It is a copy in the `kit` folder, because that folder is loaded
 * before the first fight.
 */
picturesByPath['img/kit/guide'] = mainHeroIcon;

/** Icons of all heroes and items that a player can own, by their id in the unlock table. */
export default picturesByPath;
