import { dragonSkins } from '../../../tables/facts/dragonSkins';
import {
  dragonColors,
  drawBackOfDragonHead,
  drawDragonEyelid,
  drawDragonFace,
  drawDragonJaw,
  drawDragonMouth,
  drawDragonSegment,
  drawDragonTail,
  drawTopDownDragonHead,
  drawTopDownDragonSegment,
  drawTopDownDragonTail,
  drawTopOfDragonHead,
} from '../../style/dragon';
import { createPicture, place } from '../../style/draw';

const picturesByPath: Record<string, string> = {};
const draw = (path: string, size: number, art: () => string, scale = 1, angle = 0): void => {
  picturesByPath[path] = createPicture(size, size, place(size / 2, size / 2, scale, art, angle));
};

/** Creates a part of the boss at a higher resolution, because the boss is displayed at 2.5 times its size. */
const createBossPartPicture = (art: () => string): string =>
  createPicture(200, 200, place(100, 100, 1, art), { scale: 3 });

for (const { colorName, segmentMonsterId, tailMonsterId } of dragonSkins) {
  draw(`img/monster/${segmentMonsterId}`, 150, () => drawDragonSegment(dragonColors[colorName]));
  draw(`img/monster/${tailMonsterId}`, 150, () => drawDragonTail(dragonColors[colorName]));
}
// Body parts that rotate with the path are placed twice as far apart, so each picture contains two of them.
picturesByPath['img/monster/30221'] = createPicture(
  150,
  200,
  [60, 140].map((y) => place(75, y, 1, () => drawTopDownDragonSegment(dragonColors.green))).join(''),
);
draw('img/monster/30241', 200, () => drawTopDownDragonTail(dragonColors.green));

// Each head consists of parts that a skeleton animates. Every dragon has its own folder, so that a chapter only loads
// the heads that it needs.
for (const name of ['green', 'divine', ...dragonSkins.map(({ colorName }) => colorName)] as const) {
  const colors = dragonColors[name];
  draw(`img/monster/${name}/back`, 200, () => drawBackOfDragonHead(colors));
  draw(`img/monster/${name}/jaw`, 200, () => drawDragonJaw(colors));
  draw(`img/monster/${name}/face`, 200, () => drawDragonFace(colors));
  draw(`img/monster/${name}/angry`, 200, () => drawDragonFace(colors, true));
  draw(`img/monster/${name}/lid`, 200, () => drawDragonEyelid(colors));
}
for (const angry of [false, true]) {
  const part = angry ? 'angry' : 'face';
  draw(`img/monster/green_top/${part}`, 200, () => drawTopDownDragonHead(dragonColors.green, angry));
  picturesByPath[`img/monster/divine_top/${part}`] = createBossPartPicture(() =>
    drawTopOfDragonHead(dragonColors.divine, angry),
  );
}
picturesByPath['img/monster/divine_top/maw'] = createBossPartPicture(() =>
  drawDragonMouth(dragonColors.divine),
);

// Body parts and tails of both dragons in Dragon War, seen in profile. On the road, the player's dragon is seen from
// above, with its head at the top.
draw('img/ModeChains/body_sl', 170, () => drawDragonSegment(dragonColors.green), 1.13);
draw('img/ModeChains/tail_sl', 170, () => drawDragonTail(dragonColors.green), 1.09);
draw('img/ModeChains/body1_f', 170, () => drawDragonSegment(dragonColors.red), 1.13);
draw('img/ModeChains/tail1', 170, () => drawDragonTail(dragonColors.red), 1.09);
picturesByPath['img/monster/runner/body'] = createPicture(
  120,
  90,
  place(60, 45, 0.76, () => drawTopDownDragonSegment(dragonColors.green), 180),
);
picturesByPath['img/monster/runner/tail'] = createPicture(
  120,
  140,
  place(60, 82, 0.82, () => drawTopDownDragonTail(dragonColors.green)),
);

export default picturesByPath;
