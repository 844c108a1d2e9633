import { dragonFace, dragonHeadBack, dragonJaw, dragonLid, dragons } from '../../style/dragon';
import { fill, line, picture, place, withPen } from '../../style/draw';
import { cape, heroArm, heroBody, heroHead, heroLeg } from '../../style/hero';
import { heroes } from '../../style/heroLook';
import { hues, INK } from '../../style/palette';
import { ellipse } from '../../style/path';
import { cloud } from '../../style/scenery';
import { DRAGON, HERO } from '../../style/title';
import { swordOfTheHero } from '../../style/weapons';

const pictures: Record<string, string> = {};
const part = (name: string, size: number, scale: number, art: () => string): void => {
  const side = Math.ceil(size * scale);
  pictures[`img/start/title/${name}`] = picture(
    side,
    side,
    withPen(5.5, () => place(side / 2, side / 2, scale, art)),
  );
};

const look = heroes.shuai;
part('cape', 210, HERO, () => cape(look.cloth));
part('arm', 80, HERO, () => heroArm(look));
part('leg', 80, HERO, () => heroLeg(look));
part('body', 110, HERO, () => heroBody(look));
part('head', 180, HERO, () => heroHead(look));
part('sword', 130, HERO, swordOfTheHero);
part('eyes', 60, HERO, () =>
  [-14, 14]
    .map((x) => fill(ellipse(x, 6, 9.5, 11.5), hues.skin.base) + line(`${x - 8},8 ${x},12 ${x + 8},8`, INK))
    .join(''),
);

part('mane', 200, DRAGON, () => dragonHeadBack(dragons.red));
part('jaw', 200, DRAGON, () => dragonJaw(dragons.red));
part('face', 200, DRAGON, () => dragonFace(dragons.red, true));
part('lid', 200, DRAGON, () => dragonLid(dragons.red));

part('cloud', 240, 1, () => cloud());

/** What moves in the title picture; a skeleton puts it in its place. */
export default pictures;
