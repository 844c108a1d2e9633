import {
  type DragonName,
  dragonFace,
  dragonHeadAbove,
  dragonHeadBack,
  dragonJaw,
  dragonJoint,
  dragonJointTop,
  dragonLid,
  dragonMaw,
  dragonSkullTop,
  dragons,
  dragonTail,
  dragonTailTop,
} from '../../style/dragon';
import { picture, place } from '../../style/draw';

/** Section and tail of each colour in profile, by their rows in the table of monsters. */
const joints: Record<number, [DragonName, section: boolean]> = {
  30220: ['teal', true],
  30240: ['teal', false],
  30222: ['red', true],
  30242: ['red', false],
  30223: ['blue', true],
  30243: ['blue', false],
  30224: ['purple', true],
  30244: ['purple', false],
  30225: ['sand', true],
  30245: ['sand', false],
  30226: ['gold', true],
  30246: ['gold', false],
};

const pictures: Record<string, string> = {};
const draw = (path: string, size: number, art: () => string, scale = 1, angle = 0): void => {
  pictures[path] = picture(size, size, place(size / 2, size / 2, scale, art, angle));
};

/** The boss is shown at two and a half times its size. */
const large = (art: () => string): string => picture(200, 200, place(100, 100, 1, art), { scale: 3 });

for (const [id, [name, isSection]] of Object.entries(joints)) {
  draw(`img/monster/${id}`, 150, () => (isSection ? dragonJoint : dragonTail)(dragons[name]));
}
// Sections that turn with the way stand twice as far apart, so each shows two links.
pictures['img/monster/30221'] = picture(
  150,
  200,
  [60, 140].map((y) => place(75, y, 1, () => dragonJointTop(dragons.green))).join(''),
);
draw('img/monster/30241', 200, () => dragonTailTop(dragons.green));

// Heads come in parts that skeletons move; each dragon has a folder, so that a chapter brings only its own.
for (const name of ['green', 'red', 'teal', 'blue', 'purple', 'sand', 'gold', 'divine'] as const) {
  const look = dragons[name];
  draw(`img/monster/${name}/back`, 200, () => dragonHeadBack(look));
  draw(`img/monster/${name}/jaw`, 200, () => dragonJaw(look));
  draw(`img/monster/${name}/face`, 200, () => dragonFace(look));
  draw(`img/monster/${name}/angry`, 200, () => dragonFace(look, true));
  draw(`img/monster/${name}/lid`, 200, () => dragonLid(look));
}
for (const angry of [false, true]) {
  const part = angry ? 'angry' : 'face';
  draw(`img/monster/green_top/${part}`, 200, () => dragonHeadAbove(dragons.green, angry));
  pictures[`img/monster/divine_top/${part}`] = large(() => dragonSkullTop(dragons.divine, angry));
}
pictures['img/monster/divine_top/maw'] = large(() => dragonMaw(dragons.divine));

// The dragons of the dragon war: sections and tails in profile; the runner is seen from above, its head up.
draw('img/ModeChains/body_sl', 170, () => dragonJoint(dragons.green), 1.13);
draw('img/ModeChains/tail_sl', 170, () => dragonTail(dragons.green), 1.09);
draw('img/ModeChains/body1_f', 170, () => dragonJoint(dragons.red), 1.13);
draw('img/ModeChains/tail1', 170, () => dragonTail(dragons.red), 1.09);
pictures['img/monster/runner/body'] = picture(
  120,
  90,
  place(60, 45, 0.76, () => dragonJointTop(dragons.green), 180),
);
pictures['img/monster/runner/tail'] = picture(
  120,
  140,
  place(60, 82, 0.82, () => dragonTailTop(dragons.green)),
);

export default pictures;
