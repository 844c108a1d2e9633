import { type DragonLook, dragonHead, dragonHeadTop, dragons } from '../../style/dragon';
import { dragonBody } from '../../style/dragonBody';
import { fill, gradient, outline, picture, place, shine, toon } from '../../style/draw';
import { lands } from '../../style/lands';
import { hues, INK } from '../../style/palette';
import { blob, box, ellipse, polygon } from '../../style/path';
import { scene } from '../../style/scene';
import { weapons } from '../../style/weapons';

const WIDTH = 660;
const HEIGHT = 220;

/** Below the texts on the left. */
const veil = gradient(
  box(4, 4, 420, HEIGHT - 8, 26),
  [0, 0, 420, 0],
  [
    [0, INK, 0.66],
    [0.45, INK, 0.46],
    [1, INK, 0],
  ],
);

function banner(land: number, beast: string, front = ''): string {
  return picture(
    WIDTH,
    HEIGHT,
    scene(lands[land], {
      width: WIDTH,
      height: HEIGHT,
      seed: land + 5,
      horizon: 104,
      beast,
      front,
      corner: 30,
    }) + veil,
    { alone: true },
  );
}

const long = (look: DragonLook): string =>
  dragonBody(look, [
    [250, 96, 0.16],
    [380, 84, 0.22],
    [560, 96, 0.3],
    [600, 140, 0.4],
    [470, 160, 0.5],
    [330, 130, 0.56],
  ]) + place(318, 96, 0.86, () => dragonHead(look, true), -4, true);

const divine =
  dragonBody(dragons.divine, [
    [210, 80, 0.3],
    [250, 150, 0.4],
    [396, 120, 0.5],
    [590, 150, 0.4],
    [640, 200, 0.34],
  ]) + place(386, 104, 0.98, () => dragonHeadTop(dragons.divine, true));

const gunfire =
  [318, 372]
    .map((x, i) =>
      place(
        x,
        132 - i * 5,
        0.62,
        () => toon(blob('26,0! 8,-9 -16,-9 -26,0 -16,9 8,9'), hues.yellow, { shade: 4, rim: 3 }),
        -6,
      ),
    )
    .join('') + place(208, 150, 1.7, weapons[1010].art, -6);

/** A palisade across the field at the hero's line. */
const fence =
  fill(box(-10, 100, 770, 20, 9), INK, 0.26) +
  toon(box(-10, 52, 770, 18, 6), hues.wood, { shade: 5, rim: 3 }) +
  toon(box(-10, 84, 770, 18, 6), hues.wood, { shade: 5, rim: 3 }) +
  Array.from({ length: 15 }, (_, i) => {
    const x = i * 51 + 2;
    const top = i % 2 ? 26 : 18;
    return (
      toon(
        polygon(
          [
            [x, top + 16],
            [x + 17, top - 8],
            [x + 34, top + 16],
            [x + 34, 114],
            [x, 114],
          ],
          5,
        ),
        hues.wood,
        { shade: 6, rim: 4 },
      ) +
      fill(ellipse(x + 17, 61, 3.5), hues.wood.dark) +
      fill(ellipse(x + 17, 93, 3.5), hues.wood.dark)
    );
  }).join('');

const platform =
  toon(blob('12,42! 20,72 66,102 150,112 234,102 280,72 288,42!'), hues.grey, {
    shade: 12,
    rim: 0,
    inside: outline('M0 66C50 98 250 98 300 66', hues.grey.dark, 5),
  }) +
  toon(ellipse(150, 42, 138, 32), hues.steel, { shade: 5, rim: 4 }) +
  toon(ellipse(150, 40, 100, 20), hues.ice, { shade: 0, rim: 3 }) +
  shine(80, 36, 18, 5, -8);

export default {
  // Banners of the challenges.
  'img/lv/act2': banner(10, divine),
  'img/lv/act3': banner(0, long(dragons.teal)),
  'img/lv/act4': banner(7, long(dragons.lava)),
  'img/lv/act5': banner(
    2,
    place(150, 20, 0.8, () => long(dragons.green)),
    gunfire,
  ),
  'img/lv/fence': picture(750, 120, fence),
  'img/lv/platform': picture(300, 120, platform),
};
