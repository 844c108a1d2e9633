import { type KnifeDuel, knifeDuels, LAND } from '../../../tables/facts/knifeDuels';
import { chest, chests } from '../../style/chest';
import { clip, fill, glow, gradient, outline, picture, place, withPen } from '../../style/draw';
import { type Land, lands } from '../../style/lands';
import { type Hue, hues, INK } from '../../style/palette';
import { box, ellipse, polygon } from '../../style/path';
import { scatter } from '../../style/scatter';
import { cloud, hill, mountain } from '../../style/scenery';

const FAR = { width: 2100, height: 2100 };
const HORIZON = 1240;

/** Sky, mountains and hills: pale and without lines, since nothing there can be hit. */
function farLand(land: Land, seed: number): string {
  const { width, height } = FAR;
  const random = scatter(seed + 3);
  const [top, middle, bottom] = land.sky;
  const sky = box(0, 0, width, height);
  const wave = (y: number, swing: number): [number, number][] =>
    Array.from({ length: 11 }, (_, i) => [
      (i / 10) * 1.1 * width - 0.05 * width,
      y + (random() - 0.5) * swing,
    ]);
  const [sunX, sunY] = [width * (0.4 + 0.2 * random()), 560];
  const clouds = Array.from({ length: 8 }, (_, i) =>
    place(((i + random()) / 8) * width, 240 + 640 * random(), 0.9 + random(), () =>
      cloud(...(land.clouds ?? [])),
    ),
  );
  const peaks = Array.from({ length: 5 }, (_, i) =>
    mountain(
      ((i + 0.2 + 0.6 * random()) / 5) * width,
      HORIZON + 30,
      560,
      260 + 200 * random(),
      land.far,
      land.cap,
    ),
  );
  const trees = Array.from({ length: 12 }, (_, i) =>
    withPen(0, () =>
      place(
        ((i + random()) / 12) * width,
        HORIZON + 130 + 30 * random(),
        0.9 + 0.5 * random(),
        land.tall[i % land.tall.length],
      ),
    ),
  );
  return (
    gradient(
      sky,
      [0, 200, 0, HORIZON],
      [
        [0, top],
        [0.65, middle],
        [1, bottom],
      ],
    ) +
    glow(sunX, sunY, 240, [
      [0, '#fffbe0', 1],
      [0.35, '#fff2b0', 0.95],
      [0.45, '#ffe98a', 0.4],
      [1, '#ffe98a', 0],
    ]) +
    clouds.join('') +
    peaks.join('') +
    hill(wave(HORIZON, 70), land.far, 12) +
    hill(wave(HORIZON + 110, 60), land.mid, 14) +
    trees.join('') +
    gradient(
      box(0, HORIZON - 300, width, height),
      [0, HORIZON - 300, 0, HORIZON + 260],
      [
        [0, bottom, 0],
        [1, bottom, 0.6],
      ],
    )
  );
}

/** Room above the highest ground for what grows there. */
const ABOVE = 150;
/** From tuft to tuft. */
const FRINGE = 30;
const COURSE = 55;
const BRICK = 110;

/** A wall of stones, its upper edge where people stand. */
function wall(x: number, y: number, width: number, height: number, random: () => number): string {
  const whole = box(x, y, width, height, 8);
  let body = fill(whole, hues.grey.base);
  for (let row = 0; row * COURSE < height; row++) {
    for (let at = x - (row % 2) * (BRICK / 2); at < x + width; at += BRICK) {
      const stone = box(at + 3, y + row * COURSE + 3, BRICK - 6, COURSE - 6, 8);
      const tone = random();
      if (tone < 0.25) body += fill(stone, hues.grey.light, 0.5);
      else if (tone > 0.8) body += fill(stone, hues.grey.dark, 0.35);
      body += outline(stone, hues.grey.dark, 3);
    }
  }
  return clip(whole, body + fill(box(x, y, width, 16), hues.steel.light)) + outline(whole, INK, 6);
}

/** What lies in the ground for whoever looks there while a knife flies. */
const buried = (soil: Hue): readonly (() => string)[] => {
  const gems = (hue: Hue) => (): string =>
    [
      [-26, 14, -28, 0.8],
      [24, 12, 24, 0.9],
      [0, 10, 0, 1.3],
    ]
      .map(([x, y, angle, size]) =>
        place(
          x,
          y,
          size,
          () =>
            fill(polygon('0,-34 14,-20 14,12 0,24 -14,12 -14,-20', 2), hue.base) +
            fill(polygon('0,-34 -14,-20 -14,12 0,24', 2), hue.light, 0.8),
          angle,
        ),
      )
      .join('');
  const bone = (): string =>
    outline('M-34 0L34 0', soil.light, 15) +
    [-1, 1].flatMap((side) => [-9, 9].map((y) => fill(ellipse(side * 40, y, 12), soil.light))).join('');
  const shell = (): string =>
    fill(ellipse(0, 0, 38, 36), soil.light) +
    outline(
      'M34 6C30 -34 -26 -34 -28 2C-28 28 18 28 18 4C18 -14 -10 -14 -10 2C-10 10 2 10 4 4',
      soil.dark,
      6,
    );
  return [
    gems(hues.purple),
    bone,
    () => withPen(3, () => chest(chests.wood)),
    shell,
    gems(hues.teal),
    bone,
    shell,
  ];
};

/** What can be hit: its dark edge is where a knife gets stuck. */
function nearLand({ ground, walls = [], land: colours }: KnifeDuel, highest: number, seed: number): string {
  const land = lands[colours];
  const random = scatter(seed + 11);
  const place2 = ([x, y]: readonly [number, number]): [number, number] => [x + LAND.width / 2, highest - y];
  const line = ground.map(place2);
  const height = highest + LAND.height / 2;
  const surface = (x: number): number => {
    const i = Math.max(
      1,
      line.findIndex(([right]) => right >= x),
    );
    const [[x1, y1], [x2, y2]] = [line[i - 1], line[i]];
    return y1 + ((y2 - y1) * (x - x1)) / (x2 - x1);
  };
  const whole = polygon([...line, [LAND.width + 20, height + 20], [-20, height + 20]], 26);
  const soil = land.grassy ? hues.leather : land.ground;
  const layer = (depth: number, colour: string): string =>
    fill(
      polygon(
        [
          ...line.map(([x, y]): [number, number] => [x, y + depth]),
          [LAND.width + 20, height + 99],
          [-20, height + 99],
        ],
        26,
      ),
      colour,
    );
  const stones = Array.from({ length: 70 }, () => {
    const x = random() * LAND.width;
    const y = surface(x) + 120 + random() * 420;
    const size = 10 + 18 * random();
    return fill(ellipse(x, y, size * 1.4, size), soil.light, 0.25);
  });
  // Turf, snow and sand hang over their edge.
  const fringe = (depth: number, colour: string): string => {
    const steps = scatter(seed + 29);
    return Array.from({ length: LAND.width / FRINGE + 1 }, (_, i) => {
      const size = 15 + 9 * steps();
      return fill(ellipse(i * FRINGE, surface(i * FRINGE) + depth, size * 1.1, size), colour);
    }).join('');
  };
  const finds = buried(soil);
  const treasures = Array.from({ length: 15 }, (_, i) => {
    const x = ((i + 0.2 + 0.6 * random()) / 15) * LAND.width;
    return place(x, surface(x) + 180 + 120 * random(), 1.2, finds[i % finds.length], 60 * random() - 30);
  });
  const plants = (count: number, art: readonly (() => string)[], size: number, sunk: number): string =>
    Array.from({ length: count }, (_, i) => {
      const x = ((i + 0.1 + 0.8 * random()) / count) * LAND.width;
      return withPen(0, () =>
        place(x, surface(x) + sunk, size * (0.8 + 0.4 * random()), art[i % art.length]),
      );
    }).join('');
  return (
    plants(13, land.tall, 1.1, 8) +
    clip(
      whole,
      fill(whole, land.ground.light) +
        layer(12, land.ground.base) +
        layer(64, land.ground.dark) +
        layer(78, soil.base) +
        fringe(72, land.ground.dark) +
        fringe(60, land.ground.base) +
        layer(330, soil.dark) +
        stones.join('') +
        treasures.join(''),
    ) +
    outline(whole, INK, 6) +
    plants(34, land.small, 1, 4) +
    walls
      .map(([x, y, width, tall]) => {
        const [left, top] = place2([x - width / 2, y + tall / 2]);
        return wall(left, top, width + (left + width >= LAND.width ? 20 : 0), tall + 6, random);
      })
      .join('')
  );
}

const pictures: Record<string, string> = {};
for (const [i, duel] of knifeDuels.entries()) {
  const highest =
    Math.max(
      ...[...duel.ground.map(([, y]) => y), ...(duel.walls ?? []).map(([, y, , tall]) => y + tall / 2)],
    ) + ABOVE;
  pictures[`img/map/knife${i}`] = picture(LAND.width, highest + LAND.height / 2, nearLand(duel, highest, i), {
    alone: true,
    scale: 0.55,
  });
  pictures[`img/map/knife${i}_far`] = picture(FAR.width, FAR.height, farLand(lands[duel.land], i), {
    alone: true,
    scale: 0.5,
  });
}

/** The lands of the knife duels, seen from the side: what a knife hits, and what lies behind. */
export default pictures;
