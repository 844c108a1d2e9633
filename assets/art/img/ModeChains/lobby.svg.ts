import { fill, glow, gradient, picture, place, withPen } from '../../style/draw';
import { groundMark, type Land, lands } from '../../style/lands';
import { INK } from '../../style/palette';
import { beams, box, ellipse, taper } from '../../style/path';
import { scatter } from '../../style/scatter';
import { castle, cloud, hill, mountain, pine } from '../../style/scenery';

const WIDTH = 750;
const HEIGHT = 1700;

/** Page behind the lobby: sky above, a quiet field below, on which cards and buttons stand. */
function page(land: Land, light: string): string {
  const random = scatter(4);
  const [top, middle, bottom] = land.sky;
  const stands = (
    [
      [50, 1010],
      [705, 1030],
      [20, 1130],
      [738, 1170],
      [34, 1290],
      [716, 1330],
    ] as const
  )
    .map(
      ([x, y], i) =>
        fill(ellipse(x + 6, y + 2, 46, 12), INK, 0.2) +
        place(x, y, 1.25 + i * 0.08, land.tall[i % land.tall.length]),
    )
    .join('');
  const firs = { light: land.mid.base, base: land.mid.dark, dark: land.far.dark };
  const road = (way: Parameters<typeof taper>[0]): string =>
    fill(taper(way), land.ground.dark, 0.5) +
    fill(taper(way.map(([x, y, width]) => [x, y, width * 0.84])), land.ground.light);
  return (
    gradient(
      box(0, 0, WIDTH, 1000),
      [0, 0, 0, 900],
      [
        [0, top],
        [0.55, middle],
        [1, bottom],
      ],
    ) +
    fill(beams(375, 760, 1500, 14, 0.2), '#ffffff', 0.1) +
    glow(375, 760, 420, [
      [0, light, 0.85],
      [1, light, 0],
    ]) +
    (
      [
        [130, 250, 1.1],
        [620, 330, 1],
        [60, 520, 0.8],
        [690, 600, 0.7],
        [400, 130, 0.8],
      ] as const
    )
      .map(([x, y, s]) => place(x, y, s, () => cloud(...(land.clouds ?? []))))
      .join('') +
    mountain(120, 900, 420, 260, land.far, land.cap) +
    mountain(620, 900, 460, 320, land.far, land.cap) +
    hill('-20,880 160,850 340,872 520,850 770,866', land.far, 12) +
    place(560, 862, 1.3, () => castle()) +
    [150, 176, 202].map((x, i) => place(x, 868 + (i % 2) * 5, 0.36, () => pine(firs, false))).join('') +
    hill('-20,944 190,920 400,938 600,916 770,936', land.mid, 14) +
    road([
      [556, 866, 12],
      [520, 900, 18],
      [440, 930, 26],
      [424, 962, 34],
      [486, 990, 42],
      [500, 1024, 48],
    ]) +
    hill('-20,1020 190,996 400,1014 600,996 770,1016', land.ground, 16) +
    road([
      [500, 1006, 50],
      [486, 1036, 58],
      [436, 1082, 74],
      [392, 1150, 98],
      [382, 1240, 126],
      [398, 1350, 160],
      [396, 1500, 206],
      [360, 1760, 280],
    ]) +
    Array.from({ length: 26 }, (_, i) =>
      place(40 + random() * (WIDTH - 80), 1060 + (i + random()) * 25, 1, () => groundMark(land)),
    ).join('') +
    Array.from({ length: 18 }, (_, i) => {
      // Beside the road.
      const off = 30 + random() * 170;
      return withPen(3, () =>
        place(i % 2 ? off : WIDTH - off, 1080 + (i + random()) * 34, 1, land.small[i % land.small.length]),
      );
    }).join('') +
    stands
  );
}

/** Backgrounds of the chapter page by difficulty. */
export default {
  'img/ModeChains/bg/bg_ptms': picture(WIDTH, HEIGHT, page(lands[0], '#fffbe0'), { alone: true }),
  'img/ModeChains/bg/bg_knms': picture(WIDTH, HEIGHT, page(lands[5], '#ffd8f0'), { alone: true }),
  'img/ModeChains/bg/bg_dyms': picture(WIDTH, HEIGHT, page(lands[7], '#ffb060'), { alone: true }),
};
