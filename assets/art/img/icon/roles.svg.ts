import { extent, ground, shapes } from '../../style/cells';
import { dragonHead, dragons } from '../../style/dragon';
import { picture, place } from '../../style/draw';
import { heroPortrait } from '../../style/hero';
import { type HeroName, heroes } from '../../style/heroLook';
import { fragments } from '../../style/money';
import { hues } from '../../style/palette';
import { puppyHead } from '../../style/puppy';
import { things } from '../../style/things';
import { type StandName, standBase, stands, turretBase, turretGun } from '../../style/turret';

const portraits: Record<number, HeroName> = {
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

const opponents: Record<number, HeroName> = {
  31001: 'rival',
  31002: 'bandit',
  31003: 'pirate',
  31011: 'swallow',
  31012: 'guard',
  31013: 'witch',
  31014: 'highlander',
  31015: 'king',
};

/** Pieces of ground for the pack. */
const pieces = [1, 21, 22, 31, 32, 33, 34, 35, 36];

const turret = (): string => place(0, 36, 0.74, turretBase) + place(0, 8, 0.54, turretGun);
const dragon = (): string => place(2, 6, 0.46, () => dragonHead(dragons.green));

const pictures: Record<string, string> = {};
const icon = (id: string | number, art: () => string, size = 100): void => {
  pictures[`img/icon/${id}`] = picture(size, size, place(size / 2, size / 2, size / 100, art));
};

for (const [id, art] of Object.entries(things)) icon(`r${id}`, art);
for (const [id, name] of Object.entries(portraits)) icon(`r${id}`, () => heroPortrait(heroes[name]));
for (const [id, name] of Object.entries(opponents)) icon(`o${id}`, () => heroPortrait(heroes[name]), 90);
for (const id of [100, 30901]) icon(`r${id}`, () => place(0, 4, 0.92, puppyHead));
icon('r30400', turret);
const weaponStands: Record<number, StandName> = {
  9040: 'cannon',
  9060: 'crossbow',
  9100: 'laser',
  91600: 'thunder',
};
for (const [skill, name] of Object.entries(weaponStands)) {
  icon(`b${skill}`, () => place(0, 20, 1, () => standBase() + stands[name]()));
}
icon('r30800', dragon);
pieces.forEach((shape, i) => {
  const cells = shapes[shape];
  const [width, height] = extent(cells);
  const scale = 84 / Math.max(width, height, 150);
  icon(`r${20000 + i}`, () => place((-width * scale) / 2, (-height * scale) / 2, scale, () => ground(cells)));
});
// Fragments of the heroes of old events.
[hues.teal, hues.pink, hues.red, hues.yellow].forEach((hue, i) => {
  icon(`c${103 + i}`, () => fragments(hue));
});
const hero = picture(
  90,
  90,
  place(45, 45, 0.9, () => heroPortrait(heroes.shuai)),
);
pictures['img/ModeTKnife/icon_zhujue'] = hero;
/** He leads new players: among what is there before their first fight. */
pictures['img/kit/guide'] = hero;

/** Everybody and everything that can be owned, by its row in the table of unlocks. */
export default pictures;
