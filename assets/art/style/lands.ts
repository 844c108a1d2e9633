import { fill, outline, place, toon } from './draw';
import { type Floor, floors } from './floors';
import { type Landmark, landmarks } from './landmarks';
import { type Hue, hues, INK } from './palette';
import { blob, box, ellipse, polygon, star } from './path';
import { bush, type Cap, flower, pine, rock, tree, tuft } from './scenery';

/** One region of the world: the colours of its sky and ground, and what grows there. */
export interface Land {
  sky: readonly [top: string, middle: string, bottom: string];
  /** Light and shade of its clouds; default white. */
  clouds?: readonly [string, string];
  far: Hue;
  mid: Hue;
  ground: Hue;
  /** Of all shades on it; default ink. */
  shade?: string;
  /** Tall things that stand on the ground. */
  tall: readonly (() => string)[];
  /** Small things that do not get in the way. */
  small: readonly (() => string)[];
  /** What lies where dragons crawl. */
  floor: Floor;
  /** Stands at its sides. */
  landmark: Landmark;
  /** Of its summits; default snow. */
  cap?: Cap;
  /** Grass covers the ground; otherwise sand, snow or stone. */
  grassy?: boolean;
  /** The sea lies on its right, and this stands in it. */
  shore?: () => string;
}

const cactus = (): string =>
  toon(blob('-30,-38 -18,-40 -18,-28 -10,-26 -10,-14 -28,-16 -34,-28', 0.3), hues.leaf, {
    shade: 4,
    rim: 3,
  }) +
  toon(blob('28,-58 16,-58 16,-44 8,-42 8,-30 26,-32 32,-44', 0.3), hues.leaf, { shade: 4, rim: 3 }) +
  toon(box(-12, -84, 24, 86, 12), hues.leaf, { shade: 7, rim: 4 }) +
  toon(star(2, -84, 11, 5, 5, -90, 2), hues.pink, { shade: 2, rim: 0 });

const snowPine = (): string =>
  pine(hues.teal) +
  fill(blob('0,-100! 10,-80 4,-76 0,-82 -5,-76 -10,-80'), '#ffffff') +
  fill(blob('-24,-42! -8,-52 8,-46 22,-46! 12,-40 0,-44 -12,-38'), '#ffffff', 0.9);

const snowman = (): string =>
  toon(ellipse(0, -18, 26, 22), hues.white, { shade: 7, rim: 0 }) +
  toon(ellipse(0, -54, 19, 18), hues.white, { shade: 6, rim: 0 }) +
  toon(box(-20, -42, 40, 9, 4), hues.red, { shade: 3, rim: 2 }) +
  fill(ellipse(-7, -58, 2.6), INK) +
  fill(ellipse(7, -58, 2.6), INK) +
  fill(polygon('0,-54 14,-51 0,-48'), hues.orange.base);

const crystalCluster = (hue: Hue) => (): string =>
  [
    [-18, 24, -24],
    [16, 30, 20],
    [0, 50, 0],
  ]
    .map(
      ([x, h, a]) =>
        `<g transform="translate(${x} 0) rotate(${a})">${toon(
          polygon(
            [
              [-10, 2],
              [-10, -h!],
              [0, -h! - 18],
              [10, -h!],
              [10, 2],
            ],
            2,
          ),
          hue,
          {
            shade: 0,
            rim: 0,
            inside: fill(
              polygon([
                [-12, 2],
                [-12, -90],
                [0, -90],
                [0, 2],
              ]),
              hue.light,
              0.8,
            ),
          },
        )}</g>`,
    )
    .join('');

const mushroom = (hue: Hue) => (): string =>
  toon(blob('-9,2! -7,-30 7,-30 9,2!'), hues.cream, { shade: 4, rim: 0 }) +
  toon(blob('-32,-24 -24,-48 0,-58 24,-48 32,-24 0,-18'), hue, {
    shade: 7,
    rim: 4,
    inside: fill(ellipse(-10, -42, 6, 5), '#ffffff') + fill(ellipse(12, -36, 5, 4), '#ffffff'),
  });

export const palm = (): string =>
  toon(blob('-9,2! -2,-34 -8,-70 3,-72 10,-34 7,2!'), hues.wood, { shade: 4, rim: 3 }) +
  [-70, -35, 0, 35, 70, 110, -110]
    .map(
      (a) =>
        `<g transform="translate(-2 -72) rotate(${a})">${toon(blob('-6,0! -12,-24 0,-46! 12,-24 6,0!'), hues.leaf, { shade: 5, rim: 3 })}</g>`,
    )
    .join('') +
  toon(ellipse(-2, -68, 7), hues.leather, { shade: 3, rim: 0 });

const volcanoRock = (): string =>
  rock(hues.leather) + outline('M-18 -4L-6 -16L-12 -26M6 -2L14 -14L8 -24', hues.orange.base, 4);
const deadTree = (): string =>
  outline('M0 0L0 -52M0 -28L-20 -50M0 -38L18 -62M0 -52L-8 -76M-20 -50L-30 -52', INK, 15) +
  outline('M0 0L0 -52M0 -28L-20 -50M0 -38L18 -62M0 -52L-8 -76M-20 -50L-30 -52', hues.leather.base, 7);
const column = (): string =>
  toon(box(-16, -64, 32, 62, 3), hues.white, {
    shade: 7,
    rim: 0,
    inside: outline('M-6 -64L-6 0M6 -64L6 0', hues.white.dark, 3),
  }) +
  toon(box(-22, -74, 44, 13, 4), hues.white, { shade: 4, rim: 0 }) +
  toon(box(-22, -8, 44, 12, 4), hues.white, { shade: 4, rim: 0 });
const lollipop = (hue: Hue) => (): string =>
  outline('M0 0L0 -40', INK, 12) +
  outline('M0 0L0 -40', '#ffffff', 5) +
  toon(ellipse(0, -62, 26), hue, { shade: 5, rim: 4 }) +
  outline('M0 -62C8 -74 -16 -78 -15 -60C-14 -44 14 -42 17 -62', '#ffffff', 6);
const lantern = (): string =>
  outline('M0 0L0 -60L16 -60', INK, 10) +
  outline('M0 0L0 -60L16 -60', hues.wood.base, 4) +
  toon(ellipse(18, -44, 12, 14), hues.red, { shade: 4, rim: 3 }) +
  fill(ellipse(18, -44, 5, 7), hues.yellow.light);

const small = (art: () => string, scale: number) => (): string => place(0, 0, scale, art);
const bloom = (hue: Hue) => small(() => flower(hue), 0.7);
const grass = (hue: Hue) => (): string => tuft(hue);
const pebble = (hue: Hue) => small(() => rock(hue), 0.3);

const soil = (light: string, base: string, dark: string): Hue => ({ light, base, dark });

/** In the order of the chapters' grounds. */
export const lands: readonly Land[] = [
  // Meadow
  {
    grassy: true,
    sky: ['#3b9df2', '#8fdcff', '#fff5cf'],
    far: soil('#a6ecc6', '#7ad6ab', '#4fb891'),
    mid: soil('#c2f07f', '#95df4f', '#5cb338'),
    ground: soil('#b6ec63', '#97dc4a', '#7cc93b'),
    tall: [() => tree(), () => bush(hues.leaf), () => tree(hues.green)],
    small: [bloom(hues.white), bloom(hues.pink), grass(hues.leaf), bloom(hues.yellow)],
    floor: floors.trail('#e3dd8a'),
    landmark: landmarks.house(hues.red, hues.cream),
  },
  // Wood
  {
    grassy: true,
    sky: ['#2f8fb8', '#8fe0c8', '#eaffc4'],
    far: soil('#7fd6a4', '#55b987', '#37996d'),
    mid: soil('#8fd867', '#5fbd4a', '#3d9a3c'),
    ground: soil('#84cf59', '#69ba4a', '#54a440'),
    tall: [() => pine(), () => tree(), mushroom(hues.red), () => pine(hues.teal)],
    small: [grass(hues.leaf), small(mushroom(hues.orange), 0.45), pebble(hues.grey)],
    floor: floors.dapples(floors.trail('#b8ad62')),
    landmark: landmarks.stump,
  },
  // Desert
  {
    cap: ['#fff3cf', '#f3cd92'],
    sky: ['#2fa5e8', '#a8e6ff', '#ffeebd'],
    far: soil('#ffd9a0', '#f6b978', '#dd945a'),
    mid: soil('#ffe6a3', '#fbcd73', '#e3a650'),
    ground: soil('#fdebcb', '#f4dab0', '#e3bd88'),
    tall: [cactus, () => rock(hues.wood), cactus],
    small: [pebble(hues.wood), grass(hues.wood), small(cactus, 0.4)],
    floor: floors.dunes,
    landmark: landmarks.bones,
  },
  // Snow
  {
    sky: ['#4b82e6', '#a9d7ff', '#f4fbff'],
    far: soil('#dbe9ff', '#b4cffa', '#8eabe6'),
    mid: soil('#ffffff', '#dff0ff', '#b6d4f5'),
    ground: soil('#ffffff', '#e9f5ff', '#d3e7fb'),
    shade: '#1c62c8',
    tall: [snowPine, snowman, () => rock(hues.steel), snowPine],
    small: [pebble(hues.steel), grass(hues.ice), small(crystalCluster(hues.ice), 0.4)],
    floor: floors.ice,
    landmark: landmarks.igloo,
  },
  // Coast
  {
    shore: () => rock(hues.grey),
    sky: ['#1f9be0', '#7fe6f5', '#fdfbd0'],
    far: soil('#8ff0ee', '#4fd0e4', '#2bacd0'),
    mid: soil('#ffefb8', '#fbdc8f', '#e5b96a'),
    ground: soil('#fbf4dd', '#f1e6c6', '#dfcda0'),
    tall: [palm, () => rock(hues.grey), palm],
    small: [
      small(() => toon(star(0, -10, 16, 8, 5, -90, 3), hues.orange, { shade: 3, rim: 2 }), 1),
      pebble(hues.white),
      grass(hues.leaf),
    ],
    floor: floors.surf,
    landmark: landmarks.bathingPlace,
  },
  // Swamp
  {
    grassy: true,
    sky: ['#45408f', '#8f7fd6', '#d8f0b8'],
    clouds: ['#efe6ff', '#b9a6e8'],
    far: soil('#8a9ad6', '#6a78ba', '#505a9a'),
    mid: soil('#8fcf9c', '#62ae80', '#458a6b'),
    ground: soil('#8cc98c', '#72b57c', '#5d9f6f'),
    tall: [deadTree, mushroom(hues.purple), () => bush(hues.leaf)],
    small: [small(mushroom(hues.teal), 0.45), grass(hues.leaf), pebble(hues.night)],
    floor: floors.pools,
    landmark: () => place(0, 0, 1, landmarks.house(hues.purple, hues.night), -5),
  },
  // Canyon
  {
    cap: ['#ffd5a8', '#eba77a'],
    sky: ['#e8704a', '#ffb774', '#fff0bd'],
    clouds: ['#fff0dc', '#ffc99a'],
    far: soil('#f2a37c', '#d97d5e', '#b75d4c'),
    mid: soil('#ffbf86', '#ee9a62', '#cc7648'),
    ground: soil('#f8cfae', '#eebb97', '#dba07a'),
    tall: [() => rock(hues.orange), () => rock(hues.leather), cactus],
    small: [pebble(hues.leather), grass(hues.wood), pebble(hues.orange)],
    floor: floors.terraces,
    landmark: landmarks.tent,
  },
  // Volcano
  {
    cap: ['#ffb04a', '#f0602a'],
    sky: ['#4a1f52', '#b23a4a', '#ff9b4a'],
    clouds: ['#e88a70', '#a84a5a'],
    far: soil('#8a4a66', '#6a3454', '#4c2342'),
    mid: soil('#9a5a5e', '#774350', '#583042'),
    ground: soil('#b8705c', '#a25c50', '#8a4944'),
    tall: [volcanoRock, deadTree, volcanoRock],
    small: [pebble(hues.leather), small(volcanoRock, 0.4), small(crystalCluster(hues.orange), 0.4)],
    floor: floors.embers,
    landmark: landmarks.vent,
  },
  // Blossom
  {
    grassy: true,
    sky: ['#6aa8f5', '#ffc9e6', '#fff4e0'],
    far: soil('#ffd0e4', '#f5aacd', '#dd86b4'),
    mid: soil('#c8f0a0', '#a1dd7a', '#74bd5c'),
    ground: soil('#c9ef9c', '#b0e184', '#97d070'),
    tall: [() => tree(hues.pink), lantern, () => tree({ light: '#fff', base: '#ffdcec', dark: '#f5a9cb' })],
    small: [bloom(hues.pink), grass(hues.leaf), bloom(hues.white)],
    floor: floors.steps,
    landmark: landmarks.gate,
  },
  // Sweets
  {
    cap: ['#ffffff', '#ffd0e6'],
    sky: ['#7a6cf0', '#c7a8ff', '#ffe0f2'],
    far: soil('#e6c2ff', '#cc9df5', '#ab78dd'),
    mid: soil('#ffd3e6', '#ffb0d2', '#e987b6'),
    ground: soil('#ffd9ea', '#ffc6df', '#f9b0d0'),
    tall: [lollipop(hues.red), lollipop(hues.teal), () => bush(hues.pink)],
    small: [
      small(lollipop(hues.yellow), 0.4),
      pebble(hues.purple),
      small(() => toon(ellipse(0, -8, 12, 9), hues.teal, { shade: 3, rim: 3 }), 0.9),
    ],
    floor: floors.wafer,
    landmark: landmarks.cupcake,
  },
  // Ruins by night
  {
    sky: ['#141a4a', '#3a4a9a', '#9ac0e8'],
    clouds: ['#b9c8ee', '#7d8fcc'],
    far: soil('#5a6cb8', '#445399', '#323d7a'),
    mid: soil('#6fa0b0', '#4d7f98', '#38627e'),
    ground: soil('#7ba6b4', '#6693a6', '#548096'),
    tall: [column, () => rock(hues.steel), column, crystalCluster(hues.blue)],
    small: [small(crystalCluster(hues.purple), 0.4), pebble(hues.steel), grass(hues.teal)],
    floor: floors.flags,
    landmark: landmarks.arch,
  },
];

/** Blades of grass on the ground, or ripples in sand and snow. */
export function groundMark({ grassy, ground }: Land): string {
  return grassy
    ? outline('M-9 0L-12 -9M0 0L0 -13M9 0L12 -9', ground.dark, 4.5)
    : outline('M-20 0C-12 -8 -4 -8 4 -2C10 2 16 2 22 -3', ground.dark, 4.5);
}
