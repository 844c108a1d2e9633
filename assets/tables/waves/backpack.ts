import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { chapterNumbers } from '../facts/chapters';
import toughness from '../facts/packToughness.json';
import { type Wave, wave } from './wave';

/** Hit points of a plain walker in the first wave, whom everybody can beat … */
const FIRST_HP = 73;
/** … and how they grow: merging, a larger pack and cards keep up with it. */
const WAVE_GROWTH = 1.45;
/** Equipment does so much more with each chapter, as its players raise it. */
const CHAPTER_GROWTH = 1.045;
/** Chapters whose toughness was measured: in between it grows evenly. */
const measured = Object.entries(toughness).map(([chapter, value]) => ({ chapter: Number(chapter), value }));

/** How much tougher the last wave is than that. */
function toughnessOf(chapter: number): number {
  const next = measured.find((each) => each.chapter >= chapter)!;
  const last = measured.findLast((each) => each.chapter <= chapter)!;
  if (next === last) return next.value;
  const way = (chapter - last.chapter) / (next.chapter - last.chapter);
  return last.value * (next.value / last.value) ** way;
}

/** Who comes: how tough, fast and strong against a plain walker, and how many for each of those. */
interface Troop {
  name: string;
  kind: number;
  hp: number;
  speed: number;
  atk: number;
  share: number;
  /** Armour, as a share of its hit points. */
  armour?: number;
}

const troops = {
  walkers: { name: '僵尸', kind: 101, hp: 1, speed: 105, atk: 1, share: 1 },
  /** They are there before slow weapons have fired twice. */
  runners: { name: '快递僵尸', kind: 102, hp: 0.5, speed: 200, atk: 0.8, share: 1.2 },
  /** Many weak shots are lost on them. */
  buckets: { name: '铁桶僵尸', kind: 103, hp: 1.2, speed: 90, atk: 1.2, share: 0.6, armour: 0.8 },
  /** They hold up whatever doesn't pierce. */
  fat: { name: '胖僵尸', kind: 104, hp: 3, speed: 72, atk: 2, share: 0.35 },
  /** They dodge slow shots. */
  dodgers: { name: '滑步僵尸', kind: 111, hp: 0.8, speed: 130, atk: 1, share: 0.9 },
  /** They land in the midst of the field. */
  fliers: { name: '空降僵尸', kind: 112, hp: 0.6, speed: 100, atk: 1, share: 0.7 },
  cooks: { name: '厨师僵尸', kind: 106, hp: 1.6, speed: 115, atk: 1.5, share: 0.6 },
} satisfies Record<string, Troop>;

/** Which troops meet in a wave, in turn: each asks for something else in the pack. */
const mixes: Troop[][] = [
  [troops.walkers],
  [troops.walkers, troops.runners],
  [troops.walkers, troops.fat],
  [troops.runners, troops.buckets],
  [troops.walkers, troops.dodgers, troops.fat],
  [troops.fliers, troops.walkers],
  [troops.cooks, troops.runners],
  [troops.buckets, troops.fat, troops.runners],
  [troops.fliers, troops.dodgers, troops.cooks],
];

const ELITE = 110;
const BOSS = 120;
/** Seconds in which a wave comes. */
const LENGTH = 11;

export function roundsIn(chapter: number): number {
  if (chapter <= 2) return 10;
  return chapter === 3 ? 12 : 15;
}

/** All of them together, as plain walkers. */
const crowdOf = (round: number): number => Math.min(8 + 1.6 * round, 28);

/** A plain walker, of whom all others are multiples. */
interface Walker {
  hp: number;
  atk: number;
}

function roundOf(
  lv: number,
  round: number,
  { hp, atk }: Walker,
  more: Partial<Wave> = {},
): BagMonsterLvRow[] {
  const mix = mixes[round <= 2 ? round - 1 : (lv + round) % mixes.length];
  const id = 1000 * lv + 10 * round;
  const common = { lv, round, bronSpeed: 0.1, exp: 1, ...more };
  const rows = mix.map((troop, i) => {
    const sumCount = Math.max(2, Math.round((crowdOf(round) * troop.share) / mix.length));
    return wave({
      ...common,
      id: id + i,
      name: troop.name,
      monId: [troop.kind],
      sumCount,
      bronTime: Number((LENGTH / sumCount).toFixed(2)),
      hp: Math.round(hp * troop.hp),
      sheild: 'armour' in troop ? Math.round(hp * troop.armour!) : '',
      atk: Math.round(atk * troop.atk),
      speed: troop.speed,
    });
  });
  return rows;
}

/** Every fifth wave an elite comes late; the last one is the boss's. */
function leaderOf(lv: number, round: number, isLast: boolean, { hp, atk }: Walker): BagMonsterLvRow[] {
  const common = { id: 1000 * lv + 10 * round + 5, lv, round, bronSpeed: 0.1 };
  if (isLast) {
    const boss = { name: '僵尸王', monId: [BOSS], bronTime: 6, speed: 55, exp: 10 };
    return [wave({ ...common, ...boss, hp: Math.round(18 * hp), atk: Math.round(3 * atk) })];
  }
  if (round % 5 !== 0) return [];
  const elite = { name: '精英僵尸', monId: [ELITE], bronTime: 8, speed: 85, exp: 5 };
  return [wave({ ...common, ...elite, hp: Math.round(7 * hp), atk: Math.round(1.5 * atk) })];
}

/** The wave asks for good packing the more, the later it comes. */
function walkerIn(chapter: number, round: number): Walker {
  const way = (round - 1) / (roundsIn(chapter) - 1);
  const strength = CHAPTER_GROWTH ** (chapter - 1);
  return {
    hp: FIRST_HP * strength * WAVE_GROWTH ** (round - 1) * toughnessOf(chapter) ** way,
    atk: (4 + round) * strength,
  };
}

const chapterWaves = chapterNumbers.flatMap((chapter) =>
  Array.from({ length: roundsIn(chapter) }, (_, i) => i + 1).flatMap((round) => {
    const walker = walkerIn(chapter, round);
    return [
      ...roundOf(chapter, round, walker),
      ...leaderOf(chapter, round, round === roundsIn(chapter), walker),
    ];
  }),
);

/** Both challenges: ten waves for the score; for the coins the last one comes until the time is up. */
const CHALLENGE = 9999;
const COINS: Wave['dropExpRatio'] = [
  [Item.Coin, 5, 30, 0],
  [Item.Coin, 0, 70, 0],
];
const challengeWaves = Array.from({ length: 10 }, (_, i) => i + 1).flatMap((round) => {
  const { hp, atk } = walkerIn(4, round);
  return roundOf(CHALLENGE, round, { hp: 1.2 * hp, atk }, { dropExpRatio: COINS });
});

export const backpackWaves = [...chapterWaves, ...challengeWaves];
