import { coveOf, guardMaps } from '../../../tables/facts/guardMaps';
import { landOf, liveryOf } from '../../../tables/facts/lands';
import { fightsAgain, miniLevels } from '../../../tables/facts/miniLevels';
import { chest, chests } from '../../style/chest';
import { dragonHead, liveryLooks } from '../../style/dragon';
import { clip, fill, glow, outline, picture, place, toon, withPen } from '../../style/draw';
import { gate } from '../../style/gate';
import { heroFigure, heroFromBehind } from '../../style/hero';
import { heroes } from '../../style/heroLook';
import { lands } from '../../style/lands';
import { lettering } from '../../style/lettering';
import { type Hue, hues, INK } from '../../style/palette';
import { beams, box, ellipse } from '../../style/path';
import { scene } from '../../style/scene';
import { turretBase, turretGun } from '../../style/turret';
import { weapons } from '../../style/weapons';
import { type ZombieName, zombieHead, zombies } from '../../style/zombie';
import cove from '../map/cove.svg';
import tower from '../map/tower.svg';
import walls from '../mini/walls.svg';
import war from '../mini/war.svg';

const WIDTH = 236;
const HEIGHT = 168;
/** The window's upper edge: who stands in it may reach out. */
const TOP = 22;

/** A window on what waits in a level. `above` reaches over its rim. */
function view(back: string, inside: string, above = ''): string {
  const frame = box(2, TOP, WIDTH - 4, HEIGHT - TOP - 2, 18);
  const body = clip(frame, back + inside) + outline(frame) + above;
  return picture(WIDTH, HEIGHT, body, { scale: 1.2 });
}

/** A part of a fight's own ground, `y` of which is the window's middle. */
const fieldOf = (svg: string, y: number): string =>
  part(svg, WIDTH / 2, (TOP + HEIGHT) / 2 + (570 - y) / 3, 1 / 3);

/** What the fights themselves show. */
const shown: Record<string, string> = { ...cove, ...tower, ...walls, ...war };
function shownAs(path: string): string {
  if (!shown[path]) throw new Error(`there is no picture ${path}`);
  return shown[path];
}

function land(index: number | undefined, seed: number): string {
  if (index === undefined) throw new Error('no land is chosen for it');
  const size = { width: 2 * WIDTH, height: 2 * (HEIGHT - TOP) };
  return place(0, TOP, 0.5, () =>
    withPen(2, () => scene(lands[index], { ...size, seed: seed * 17 + 5, horizon: 130 })),
  );
}

/** Rays from the middle. */
const burst = (hue: Hue): string =>
  fill(box(0, 0, WIDTH, HEIGHT), hue.base) +
  fill(beams(118, 96, 221, 12, 0.2, 0.04), hue.light, 0.35) +
  glow(118, 96, 120, [
    [0, '#ffffff', 0.55],
    [1, '#ffffff', 0],
  ]);

/** Another picture as a part of this one, by its middle. */
function part(svg: string, x: number, y: number, scale: number, angle = 0): string {
  const [, width, height, body] = /width="(\d+)" height="(\d+)"[^>]*>(.*)<\/svg>$/s.exec(svg)!;
  return (
    `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${scale}) ` +
    `translate(${-Number(width) / 2} ${-Number(height) / 2})">${body}</g>`
  );
}

const shade = (x: number, y: number, size: number): string =>
  fill(ellipse(x, y, size, size * 0.22), INK, 0.3);

const balls = (places: readonly (readonly [number, number])[]): string =>
  places.map(([x, y]) => toon(ellipse(x, y, 7), hues.yellow, { shade: 3, rim: 2 })).join('');

const sign = (hue: Hue, factor: number, x: number, y: number, scale: number): string =>
  part(gate(hue), x, y, scale) + place(x, y, 1, () => lettering(`x${factor}`, 44 * scale, hues.yellow));

const mini = (name: string): string => shownAs(`img/mini/${name}`);
const shower = [
  [52, 112],
  [76, 140],
  [102, 146],
  [124, 138],
  [150, 148],
  [176, 140],
  [198, 150],
  [112, 160],
] as const;
const gun = (id: number, x: number, y: number): string => place(x, y, 1.35, weapons[id].art, 90);
const pipe = (): string =>
  toon(box(-24, -44, 48, 70, 4), hues.green, { shade: 8, rim: 5 }) +
  toon(box(-33, 20, 66, 26, 7), hues.green, { shade: 6, rim: 4 });

/** The machine: what is new in each level. */
const machines = [
  view(burst(hues.blue), balls(shower) + sign(hues.red, 7, 130, 92, 0.8), gun(1005, 52, 56)),
  view(
    burst(hues.purple),
    balls([
      [40, 70],
      [62, 50],
      [92, 42],
      [122, 50],
      [146, 72],
    ]) +
      part(mini('spring'), 70, 134, 1, 12) +
      part(mini('spring'), 164, 134, 1, 12) +
      sign(hues.yellow, 2, 196, 70, 0.5),
  ),
  view(
    burst(hues.teal),
    balls([
      [52, 140],
      [70, 112],
      [48, 86],
      [72, 60],
    ]) +
      place(160, 46, 0.9, pipe) +
      part(mini('cup'), 160, 118, 0.8) +
      balls([
        [146, 96],
        [166, 92],
        [158, 78],
      ]),
  ),
  view(
    burst(hues.leaf),
    part(mini('mouth'), 118, 118, 1.35) +
      balls([
        [84, 44],
        [106, 62],
        [126, 40],
        [150, 58],
        [120, 78],
      ]),
  ),
  view(
    burst(hues.pink),
    part(mini('mouth'), 118, 130, 1.1) +
      balls([
        [50, 60],
        [190, 66],
      ]),
    place(118, 62, 1.7, weapons[2000].art, 20),
  ),
];

/** A ball's way among walls: one corner more in each level. */
function rebound(level: number): string {
  const turns = Math.min(level + 1, 4);
  const way = Array.from({ length: turns + 2 }, (_, i): [number, number] => [
    62 + (i * 112) / (turns + 1),
    i % 2 ? 54 : 128,
  ]);
  const d = `M${way.map((point) => point.join(' ')).join('L')}`;
  const blocks = way
    .slice(1, -1)
    .map(([x, y], i) =>
      toon(box(x - 20, i % 2 ? y + 6 : y - 22, 40, 16, 5), hues.night, { shade: 4, rim: 3 }),
    )
    .join('');
  const figure = (x: number, y: number, art: () => string, flip = false) =>
    shade(x, y, 26) + place(x, y, 0.72, art, 0, flip);
  return view(
    fieldOf(shownAs(`img/map/tower${level}`), 400),
    blocks +
      outline(d, INK, 9) +
      outline(d, '#ffffff', 4).replace('/>', ' stroke-dasharray="9 8"/>') +
      (level > 3 ? place(118, 142, 0.62, () => chest(level > 4 ? chests.gold : chests.wood)) : ''),
    figure(34, 156, () => heroFigure(heroes.shuai, { right: -80 })) +
      figure(202, 156, () => heroFigure(heroes.bandit, { right: -80 }), true),
  );
}

/** All fall by one shot, as many as there are. */
function guards(level: number): string {
  const { enemies } = guardMaps[level];
  const step = Math.min(52, 120 / enemies.length);
  const first = 226 - step * enemies.length;
  return view(
    fieldOf(shownAs(coveOf(level)), 830),
    outline('M74 106L236 106', INK, 13) +
      outline('M74 106L236 106', hues.yellow.base, 7) +
      outline('M74 105L236 105', '#ffffff', 2.5),
    shade(40, 158, 30) +
      place(40, 158, 0.82, () =>
        heroFigure(heroes.shuai, { right: -86, held: weapons[1005].art(), heldAngle: 90 }),
      ) +
      enemies
        .map((_, i) => {
          const x = first + step * (i + 0.5);
          return (
            shade(x, 158, 26) + place(x, 158, 0.74, () => heroFigure(heroes.pirate, { mood: 'sad' }), 8, true)
          );
        })
        .join(''),
  );
}

const hordes: [ZombieName, number, number, number][][] = [
  [
    ['small', 52, 92, 0.9],
    ['courier', 184, 92, 0.9],
    ['small', 118, 96, 1.3],
  ],
  [
    ['football', 48, 92, 0.95],
    ['bucket', 188, 92, 0.95],
    ['fat', 118, 94, 1.35],
  ],
  [
    ['elite', 48, 96, 0.95],
    ['soldier', 188, 96, 0.95],
    ['king', 118, 92, 1.4],
  ],
];
const horde = (level: number): string =>
  view(
    land([2, 6, 7][level], level + 70),
    '',
    hordes[level].map(([name, x, y, scale]) => place(x, y, scale, () => zombieHead(zombies[name]))).join('') +
      place(118, 168, 0.62, () => `${turretBase()}<g transform="translate(0 -40)">${turretGun()}</g>`),
  );

const army = (level: number): string =>
  view(
    land([0, 1, 8][level], level + 90),
    part(mini('fort_red'), 118, 84, 0.62) +
      (level === 2 ? part(mini('portal'), 36, 100, 0.6) : '') +
      (level === 1 ? part(mini('spikes'), 36, 120, 0.8) : ''),
    [58, 98, 138, 178]
      .map((x, i) => shade(x, 160, 20) + place(x, 160 - (i % 2) * 4, 0.46, () => heroFigure(heroes.raider)))
      .join(''),
  );

/** A chapter's dragon, face to face with the hero. */
const again = (chapter: number): string => {
  const look = liveryLooks[liveryOf(chapter, 0)];
  return view(
    land(landOf(chapter), chapter + 120),
    '',
    place(150, 84, 0.92, () => dragonHead(look, true), 0, true) +
      shade(44, 158, 26) +
      place(44, 158, 0.62, heroFromBehind),
  );
};

const named = (ids: readonly number[], art: (level: number) => string | undefined): [string, string][] =>
  ids.map((id, level) => {
    try {
      const svg = art(level);
      if (!svg) throw new Error('nothing is drawn for it');
      return [`img/hub/${id}`, svg];
    } catch (cause) {
      throw new Error(`level ${id} has no whole picture yet: ${(cause as Error).message}`, { cause });
    }
  });

/** What waits in the hub's levels, by their `MiniGameLv` row. */
export default Object.fromEntries([
  ...named(miniLevels.pickUp, (level) => machines[level]),
  ...named(miniLevels.rebound, rebound),
  ...named(
    fightsAgain.map(({ id }) => id),
    (n) => again(fightsAgain[n].chapter),
  ),
  ...named(miniLevels.tideDefend, horde),
  ...named(miniLevels.guards, guards),
  ...named(miniLevels.allOut, army),
]);
