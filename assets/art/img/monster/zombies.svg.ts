import { createPicture, place } from '../../style/draw';
import {
  drawZombieArm,
  drawZombieArmor,
  drawZombieBody,
  drawZombieHead,
  drawZombieLeg,
  zombieAppearances,
} from '../../style/zombie';

const picturesByPath: Record<string, string> = {};

// Every part is drawn in the middle of its picture, because it rotates around that point.
for (const [name, appearance] of Object.entries(zombieAppearances)) {
  const parts = { head: drawZombieHead, body: drawZombieBody, arm: drawZombieArm, leg: drawZombieLeg };
  for (const [part, draw] of Object.entries(parts)) {
    const size = part === 'head' ? 160 : 110;
    picturesByPath[`img/monster/zombie/${name}_${part}`] = createPicture(
      size,
      size,
      place(size / 2, size / 2, 1, () => draw(appearance)),
    );
  }
}
picturesByPath['img/monster/zombie/armour'] = createPicture(110, 110, place(55, 55, 1, drawZombieArmor));
export default picturesByPath;
