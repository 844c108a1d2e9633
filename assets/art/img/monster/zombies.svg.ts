import { createPicture, place } from '../../style/draw';
import {
  drawZombieArm,
  drawZombieArmor,
  drawZombieBody,
  drawZombieHead,
  drawZombieLeg,
  zombies,
} from '../../style/zombie';

const pictures: Record<string, string> = {};

// Every part is drawn in the middle of its picture, because it rotates around that point.
for (const [name, appearance] of Object.entries(zombies)) {
  const parts = { head: drawZombieHead, body: drawZombieBody, arm: drawZombieArm, leg: drawZombieLeg };
  for (const [part, draw] of Object.entries(parts)) {
    const size = part === 'head' ? 160 : 110;
    pictures[`img/monster/zombie/${name}_${part}`] = createPicture(
      size,
      size,
      place(size / 2, size / 2, 1, () => draw(appearance)),
    );
  }
}
pictures['img/monster/zombie/armour'] = createPicture(110, 110, place(55, 55, 1, drawZombieArmor));
export default pictures;
