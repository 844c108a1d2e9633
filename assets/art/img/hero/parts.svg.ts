import { picture, place } from '../../style/draw';
import { cape, heroArm, heroBody, heroHead, heroHeadBack, heroLeg } from '../../style/hero';
import { heroAbove } from '../../style/heroAbove';
import { type HeroName, heroes } from '../../style/heroLook';
import { puppyBody, puppyHead, puppyPaw, puppyTail } from '../../style/puppy';
import { standBase, stands, turretBase, turretGun } from '../../style/turret';
import { swordOfTheHero, weapons } from '../../style/weapons';

/** The heroes of the lobby are shown larger than anybody else. */
const stars: HeroName[] = ['shuai', 'hei', 'mei'];

/** From above they point down. */
const held: Partial<Record<HeroName, () => string>> = {
  archer: () => place(0, 8, 0.8, weapons[1004].art, 180),
  gunner: () => place(0, 6, 0.8, weapons[1010].art, 90),
  mage: () => place(0, 10, 0.65, weapons[1012].art, 90),
};

const pictures: Record<string, string> = {};
/** Every part turns around the middle of its picture. */
const part = (path: string, size: number, art: () => string, scale?: number): void => {
  pictures[`img/hero/${path}`] = picture(size, size, place(size / 2, size / 2, 1, art), { scale });
};

for (const [name, look] of Object.entries(heroes) as [HeroName, (typeof heroes)[HeroName]][]) {
  const scale = stars.includes(name) ? 2.4 : undefined;
  part(`${name}/head`, 180, () => heroHead(look), scale);
  part(`${name}/head_back`, 180, () => heroHeadBack(look), scale);
  part(`${name}/body`, 110, () => heroBody(look), scale);
  part(`${name}/body_back`, 110, () => heroBody(look, true), scale);
  part(`${name}/arm`, 80, () => heroArm(look), scale);
  part(`${name}/leg`, 80, () => heroLeg(look), scale);
  part(`${name}/above`, 170, () => heroAbove(look, held[name]));
  if (scale) part(`${name}/cape`, 210, () => cape(look.cloth), scale);
}
part('sword', 130, swordOfTheHero, 2.4);
for (const id of [1000, 1004, 1005, 1007, 1010, 1012]) part(`w${id}`, 110, weapons[id].art);

part('puppy/head', 110, puppyHead);
part('puppy/body', 110, puppyBody);
part('puppy/paw', 50, puppyPaw);
part('puppy/tail', 70, puppyTail);

part('turret/base', 130, turretBase);
part('turret/gun', 200, turretGun);
part('stand/base', 100, standBase);
for (const [name, art] of Object.entries(stands)) part(`stand/${name}`, 130, art);

/** What the skeletons of fighters are put together from. */
export default pictures;
