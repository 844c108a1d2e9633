import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Drop } from '#game/config/columns';
import { PoolId } from '#game/config/ids';
import {
  CHAPTERS,
  chapterNumbers,
  chapters,
  DIVINE_DRAGON,
  dragonLevelOf,
  FIRST_CHALLENGE,
  FIRST_WEAPON_PICK,
  type Gift,
  LONGEST,
} from '../facts/chapters';
import { liveryOf } from '../facts/lands';
import { CIRCLING, DOWNWARD, type Livery, liveries } from '../facts/liveries';
import toughness from '../facts/toughness.json';
import { FALLING_BOOSTS, FALLING_HELPERS, FALLING_STANDS } from '../PoolList';
import { wave } from './wave';

/** Hit points of the longest dragon's sections, head to tail. */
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
const KEG: Drop[] = [[Item.dynamite, 1, 100, KEG_ROW]];

interface Dragon {
  lv: number;
  round?: number;
  livery: Livery;
  drops?: Drops;
  /** Share of its route at which it starts. */
  start?: number;
  /** Hit points, head to tail. */
  body: number[];
  speed?: number;
}

/** Head, sections, tail: their order is that of the ids. */
export function dragon({
  lv,
  round = 1,
  livery,
  drops = {},
  start,
  body,
  speed = 110,
}: Dragon): BagMonsterLvRow[] {
  const firstId = 1000 * lv + 100 * (round - 1);
  const part = { lv, round, atk: 100, speed };
  return [
    wave({ ...part, id: firstId, name: '龙头', monId: [livery.head], hp: 1, isSpMon: start }),
    ...body.map((hp, i) =>
      wave({
        ...part,
        id: firstId + i + 1,
        name: `龙身体${i + 1}`,
        monId: [livery.section],
        hp: Math.max(1, Math.round(hp)),
        dropExpRatio: drops[i + 1],
      }),
    ),
    wave({ ...part, id: firstId + body.length + 1, name: '龙尾巴', monId: [livery.tail], hp: 1 }),
  ];
}

/** Boosts that fall from a section, for the hero to catch. */
const BOOSTS: Drop[] = [[Item.buffDrop, 1, 100, FALLING_BOOSTS]];
const BOOST_COUNT = 12;

/**
 * What a gift is, and at which shares of the first dragon's length it waits. A second helper or stand could be the first
 * one's twin.
 */
const gifts: Record<Gift, { drops: Drop[]; at: number[] }> = {
  keg: { drops: KEG, at: [0.35, 0.7] },
  helper: { drops: [[Item.buffDrop, 1, 100, FALLING_HELPERS]], at: [0.3] },
  stand: { drops: [[Item.buffDrop, 1, 100, FALLING_STANDS]], at: [0.17] },
  demons: { drops: [[Item.evilBox, 1, 100, PoolId.Demons]], at: [0.52] },
};

/** So many of a fight's places, evenly; each of its dragons has a share of them. */
const spread = (count: number, length: number, dragon: number, dragons: number, shift = 0): number[] =>
  Array.from({ length: count }, (_, i) => i)
    .filter((i) => i % dragons === dragon)
    .map((i) => 1 + Math.floor(((i + shift) * (length - 1)) / count));

/** By level; a new one has 1 until `npm run play -- --balance` has weighed it. */
const toughnessOf: Partial<Record<number, number>> = toughness;

/** The last section takes so many times what the first one does; newcomers have it easier. */
const GROWTH = 250;
const FIRST_GROWTH = 38;

/** However tough a chapter is, its first section falls soon: whoever begins with a slow weapon would never catch up. */
const MOST_AT_FIRST = 2.8;

/** Here a sword alone doesn't do: the first chest holds weapons, and the first sections leave them time to tell. */
const outgrowsSword = (chapter: number): boolean => chapter >= 8 && chapter < FIRST_WEAPON_PICK;
const HEAD_START = 0.4;

function bodyOf(lvid: number, length: number): number[] {
  const tough = toughnessOf[lvid] ?? 1;
  const start = outgrowsSword(lvid) ? HEAD_START * tough : tough;
  const first = lvid <= CHAPTERS ? Math.min(start, MOST_AT_FIRST) : start;
  const growth = ((lvid === 1 ? FIRST_GROWTH : GROWTH) * tough) / first;
  return Array.from({ length }, (_, place) => 20 * first * growth ** (place / length));
}

/** What a fight's dragons leave behind; most of it is shared among them. */
interface Loot {
  /** Sections of each. */
  length: number;
  choices: number;
  gifts?: Gift[];
  dragons?: number;
}

function dropsOf({ length, choices, gifts: given = [], dragons = 1 }: Loot, dragon = 0): Drops {
  const places = (shares: number[]) => shares.map((share) => Math.round(share * length));
  const ofFirst = given.map((gift) => dropAt(places(gifts[gift].at), gifts[gift].drops));
  return {
    ...(dragon === 0 && dropAt(places([0.75, 0.95]), GOLDEN_CARDS)),
    ...dropAt(spread(BOOST_COUNT, length, dragon, dragons, 0.5), BOOSTS),
    ...(dragon === 0 && Object.assign({}, ...ofFirst)),
    ...dropAt(spread(choices, length, dragon, dragons), NORMAL_CARDS),
  };
}

function chapterDragons(number: number): BagMonsterLvRow[] {
  const chapter = chapters[number - 1];
  const { routes, sections: length, speeds, isCircling, start } = chapter;
  // A new player is led to the rarest card: here that is the best, too.
  const beginsWithWeapons = number === 1 || outgrowsSword(number);
  return routes.flatMap((_, i) =>
    dragon({
      lv: dragonLevelOf(number),
      round: i + 1,
      livery: isCircling ? CIRCLING : liveries[liveryOf(number, i)],
      speed: speeds?.[i % speeds.length],
      start,
      body: number === LONGEST ? sections : bodyOf(number, length),
      drops: {
        ...dropsOf({ ...chapter, length, dragons: routes.length }, i),
        ...(i === 0 && beginsWithWeapons && dropAt([1], HIGH_CARDS)),
      },
    }),
  );
}

const DIVINE_LENGTH = 56;

/** The seven balls that call the boss: each is a choice, too. */
const dragonBalls: Drops = Object.fromEntries(
  spread(7, DIVINE_LENGTH, 0, 1, 0.75).map((place, i) => [place, [[Item.dragonBall1 + i, 1, 100, 0]]]),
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
  ...dragon({
    lv: DIVINE_DRAGON,
    livery: liveries[5],
    body: bodyOf(10000, DIVINE_LENGTH),
    drops: { ...dropsOf({ length: DIVINE_LENGTH, choices: 3 }), ...dragonBalls },
  }),
  bossPart(1, 30280, '左爪', 60000),
  bossPart(2, 30281, '神龙', 200000),
  bossPart(3, 30282, '右爪', 60000),
];

interface Challenge extends Loot, Pick<Dragon, 'start'> {
  lvid: number;
  livery: Livery;
}

/** The prequel, the lava serpent and the six bullet dragons. */
const challenges: Challenge[] = [
  // Its coil is long: it starts where the player first sees it. It is short: who doesn't turn often shoots past it.
  { lvid: 10001, livery: liveries[1], start: 0.85, length: 34, choices: 7 },
  { lvid: 10002, livery: liveries[2], length: 56, choices: 7, gifts: ['keg'] },
  ...[0, 1, 2, 3, 4, 5].map((i) => ({
    lvid: 100001 + i,
    livery: i === 1 ? liveries[3] : DOWNWARD,
    length: 50,
    choices: 7,
  })),
];

const challengeDragons = challenges.flatMap((challenge, i) =>
  dragon({
    lv: FIRST_CHALLENGE + i,
    livery: challenge.livery,
    start: challenge.start,
    body: bodyOf(challenge.lvid, challenge.length),
    drops: dropsOf(challenge),
  }),
);

export const dragonWaves = [
  keg,
  ...chapterNumbers.flatMap(chapterDragons),
  ...divineDragon,
  ...challengeDragons,
];
