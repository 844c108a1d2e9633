import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Drop } from '#game/config/columns';
import { chapterNumbers, DIVINE_DRAGON, dragonLevelOf, dragonsIn, FIRST_CHALLENGE } from '../facts/chapters';
import { DOWNWARD, type Livery, liveries } from '../facts/liveries';
import { wave } from './wave';

/** Hit points of a dragon's seventy sections, head to tail. */
const sections = [
  20, 40, 60, 80, 100, 120, 140, 160, 180, 200, 210, 230, 250, 260, 280, 300, 320, 340, 370, 390, 420, 450,
  480, 520, 550, 590, 630, 680, 730, 780, 830, 890, 950, 1000, 1100, 1150, 1250, 1350, 1450, 1550, 1650, 1750,
  1900, 2000, 2150, 2300, 2450, 2650, 2800, 3000, 3250, 3450, 3700, 3950, 4250, 4550, 4850, 5200, 5550, 5950,
  6400, 6850, 7300, 7800, 8350, 8950, 9600, 10250, 11000, 11750,
];

type Drops = Record<number, Drop[]>;

const NORMAL_CARDS: Drop[] = [[Item.buffSelect, 1, 100, 1]];
const HIGH_CARDS: Drop[] = [[Item.buffSelect, 1, 100, 2]];
/** Only hell levels leave these golden chests on the dragon: late, or hell would be the easiest of all. */
const GOLDEN_CARDS: Drop[] = [[Item.sbuffSelect, 1, 100, 20000]];

const dropAt = (places: number[], drops: Drop[]): Drops =>
  Object.fromEntries(places.map((place) => [place, drops]));

/** What the sections leave behind, by section. */
const cards: Drops = {
  ...dropAt([1, 3, 6, 9, 12, 15, 18, 22, 26, 30, 34, 38, 42, 46, 50, 54, 58, 62], NORMAL_CARDS),
  ...dropAt([5, 20, 36, 52], HIGH_CARDS),
  ...dropAt([40, 60], GOLDEN_CARDS),
};

const KEGS = 59990;
const KEG_ROW = 1000 * KEGS;
/** A keg rolls to the hero and holds good cards for who hits it in time. */
const keg = wave({
  id: KEG_ROW,
  name: '火药桶',
  lv: KEGS,
  monId: [10000],
  hp: 400,
  speed: 60,
  dropExpRatio: HIGH_CARDS,
});
const kegs = dropAt([24, 44], [[Item.dynamite, 1, 100, KEG_ROW]]);

interface Dragon {
  lv: number;
  round?: number;
  livery: Livery;
  drops?: Drops;
  /** Share of the usual hit points, by section. */
  strength?: (place: number) => number;
  /** Share of its route at which it starts. */
  start?: number;
}

/** Head, sections, tail: their order is that of the ids. */
export function dragon({
  lv,
  round = 1,
  livery,
  drops = {},
  strength = () => 1,
  start,
}: Dragon): BagMonsterLvRow[] {
  const firstId = 1000 * lv + 100 * (round - 1);
  const part = { lv, round, atk: 100, speed: 110 };
  return [
    wave({ ...part, id: firstId, name: '龙头', monId: [livery.head], hp: 1, isSpMon: start }),
    ...sections.map((hp, i) =>
      wave({
        ...part,
        id: firstId + i + 1,
        name: `龙身体${i + 1}`,
        monId: [livery.section],
        hp: Math.max(1, Math.round(hp * strength(i + 1))),
        dropExpRatio: drops[i + 1],
      }),
    ),
    wave({ ...part, id: firstId + sections.length + 1, name: '龙尾巴', monId: [livery.tail], hp: 1 }),
  ];
}

/** How much more than in the first chapters a section takes, from place to place: as a hero grows by his cards. */
const growth: [place: number, factor: number][] = [
  [1, 1],
  [10, 1.4],
  [20, 3],
  [36, 5],
  [52, 6.5],
  [70, 4.5],
];
/** Every so many sections the going gets hard, and then easy again behind a chest of good cards. */
const TIDE = 16;
const CREST = 20;

/** From here on dragons are made to measure; the first two get their harder end from the switch `dragonDiff`. */
const FIRST_MEASURED = 3;
/** Of each chapter from there on. Weapons and cards have changed? `npm run play -- --balance` says by how much. */
const toughnessOf = [
  0.41, 0.91, 0.88, 0.87, 0.82, 0.73, 0.73, 0.8, 0.78, 0.83, 1.0, 0.9, 0.74, 0.6, 0.77, 1.11, 1.19, 1.35,
  1.47, 1.47, 1.48, 0.94, 1.6, 1.88, 1.92, 2.08, 1.78, 1.89, 1.89, 1.6, 1.62, 1.7, 1.91, 1.86,
];

function toughness(chapter: number, place: number): number {
  if (chapter < FIRST_MEASURED) return 1;
  const next = Math.max(
    1,
    growth.findIndex(([from]) => from >= place),
  );
  const [[from, low], [to, high]] = growth.slice(next - 1);
  const factor = low + ((high - low) * (place - from)) / (to - from);
  return (
    toughnessOf[chapter - FIRST_MEASURED] *
    factor *
    (1 + 0.35 * Math.cos((2 * Math.PI * (place - CREST)) / TIDE))
  );
}

/** From here on kegs roll. */
const FIRST_KEGS = 3;

/** Several dragons share the hit points of one; only the first brings cards. */
const chapterDragons = (chapter: number): BagMonsterLvRow[] =>
  Array.from({ length: dragonsIn(chapter) }, (_, i) =>
    dragon({
      lv: dragonLevelOf(chapter),
      round: i + 1,
      livery: liveries[(chapter - 1 + i) % liveries.length],
      drops: i > 0 ? {} : chapter < FIRST_KEGS ? cards : { ...cards, ...kegs },
      strength: (place) => toughness(chapter, place) / dragonsIn(chapter),
    }),
  ).flat();

/** The seven balls that call the boss. */
const dragonBalls: Drops = Object.fromEntries(
  [7, 16, 25, 35, 45, 55, 66].map((place, i) => [place, [[Item.dragonBall1 + i, 1, 100, 0]]]),
);

const BOSS = 999;
const bossPart = (place: number, monster: number, name: string, hp: number): BagMonsterLvRow =>
  wave({
    id: 1000 * DIVINE_DRAGON + 900 + place,
    name,
    lv: DIVINE_DRAGON,
    round: BOSS,
    monId: [monster],
    hp,
    atk: 20,
    // Of the stones that it calls: its parts stand still.
    speed: 250,
  });

const divineDragon = [
  ...dragon({ lv: DIVINE_DRAGON, livery: liveries[5], drops: { ...cards, ...dragonBalls } }),
  bossPart(1, 30280, '左爪', 60000),
  bossPart(2, 30281, '神龙', 200000),
  bossPart(3, 30282, '右爪', 60000),
];

/** Waves of the prequel, the lava serpent and the six bullet dragons. */
const challenges = [
  // Its coil is long: it starts where the player first sees it.
  dragon({ lv: FIRST_CHALLENGE, livery: liveries[1], drops: cards, start: 0.85 }),
  dragon({ lv: FIRST_CHALLENGE + 1, livery: liveries[2], drops: { ...cards, ...kegs } }),
  ...[0, 1, 2, 3, 4, 5].map((i) =>
    dragon({
      lv: FIRST_CHALLENGE + 2 + i,
      livery: i === 1 ? liveries[3] : DOWNWARD,
      drops: cards,
      strength: () => 0.6 + 0.1 * i,
    }),
  ),
].flat();

export const dragonWaves = [keg, ...chapterNumbers.flatMap(chapterDragons), ...divineDragon, ...challenges];
