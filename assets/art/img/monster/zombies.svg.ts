import { picture, place } from '../../style/draw';
import { zombieArm, zombieArmour, zombieBody, zombieHead, zombieLeg, zombies } from '../../style/zombie';

const pictures: Record<string, string> = {};

// Every part turns around the middle of its picture.
for (const [name, look] of Object.entries(zombies)) {
  const parts = { head: zombieHead, body: zombieBody, arm: zombieArm, leg: zombieLeg };
  for (const [part, draw] of Object.entries(parts)) {
    const size = part === 'head' ? 160 : 110;
    pictures[`img/monster/zombie/${name}_${part}`] = picture(
      size,
      size,
      place(size / 2, size / 2, 1, () => draw(look)),
    );
  }
}
pictures['img/monster/zombie/armour'] = picture(110, 110, place(55, 55, 1, zombieArmour));
export default pictures;
