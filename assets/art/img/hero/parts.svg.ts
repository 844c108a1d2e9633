import { post, rope, sweat } from '../../style/captive';
import { fill, picture, place } from '../../style/draw';
import { cape, heroArm, heroBody, heroHead, heroHeadBack, heroLeg } from '../../style/hero';
import { heroAbove } from '../../style/heroAbove';
import { type HeroName, heroes } from '../../style/heroLook';
import { hues } from '../../style/palette';
import { star, taper } from '../../style/path';
import { puppyBody, puppyHead, puppyPaw, puppyTail } from '../../style/puppy';
import { standBase, stands, turretBase, turretGun } from '../../style/turret';
import { swordOfTheHero, weapons } from '../../style/weapons';

/** The heroes of the lobby are shown larger than anybody else. */
const stars: HeroName[] = ['shuai', 'hei', 'mei'];

/** From above they point down; most carry the sword. */
const sword = (): string => place(0, 18, 0.52, swordOfTheHero, 180);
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
  part(`${name}/above`, 170, () => heroAbove(look, held[name] ?? sword));
  if (scale) part(`${name}/cape`, 210, () => cape(look.cloth), scale);
}
/** Whom the dragons have caught: tied to a post, and frightened. */
for (const name of ['hei', 'mei'] as const) {
  part(`captive/${name}`, 180, () => heroHead(heroes[name], 'scared'));
}
part('captive/post', 200, post);
part('captive/rope', 80, rope);
part('captive/sweat', 24, sweat);

part('sword', 130, swordOfTheHero, 2.4);
for (const id of [1000, 1002, 1003, 1004, 1005, 1007, 1010, 1012, 1014, 1019])
  part(`weapon/${id}`, 110, weapons[id].art);

/** What a blade leaves in the air on its way over the head to the left: thin where it came from. */
const arc = (): string =>
  fill(
    taper(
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
part('arc', 190, arc, 1);
const flash = (): string =>
  fill(star(0, 0, 32, 13, 6, 0, 2), hues.yellow.light) + fill(star(0, 0, 20, 9, 6, 0, 2), '#ffffff');
part('flash', 70, flash, 1);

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
