import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { chapterNumbers } from '../facts/chapters';
import toughness from '../facts/packToughness.json';
import { type Wave, wave } from './wave';

/** Hit points of a plain walker in the first wave, whom everybody can beat … */
const FIRST_HP = 73;
/** … and how they grow: merging, a larger pack and cards keep up with it. */
const WAVE_GROWTH = 1.45;
/** Newcomers have no armour: the first three chapters strike less. */
const attackIn = (chapter: number): number => Math.min(1, 0.5 + (chapter - 1) / 6);
/** Equipment does so much more with each chapter, as its players raise it. */
const CHAPTER_GROWTH = 1.045;
/** Chapters whose toughness was measured: in between it grows evenly, and those beyond are still to be weighed. */
const measured = Object.entries(toughness).map(([chapter, value]) => ({ chapter: Number(chapter), value }));

/** How much tougher its waves are than that, but for the first ones. */
export function toughnessOf(chapter: number): number {
  const next = measured.find((each) => each.chapter >= chapter);
  if (!next) return 1;
  const last = measured.findLast((each) => each.chapter <= chapter)!;
  if (next === last) return next.value;
  const way = (chapter - last.chapter) / (next.chapter - last.chapter);
  return last.value * (next.value / last.value) ** way;
}

/** Who comes: how tough, fast and strong against a plain walker. */
interface Troop {
  name: string;
  kind: number;
  hp: number;
  speed: number;
  atk: number;
  /** How many come for each walker. */
  share?: number;
  /** Armour, as a share of a walker's hit points. */
  armour?: number;
}

const troops = {
  walkers: { name: '僵尸', kind: 101, hp: 1, speed: 105, atk: 1 },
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
  cooks: { name: '厨师僵尸', kind: 106, hp: 1.6, speed: 105, atk: 1.2, share: 0.6 },
} satisfies Record<string, Troop>;

/** They open a wave, more at once than anybody can stop: danger is felt long before it kills. */
const rush: Troop = { name: '快递僵尸', kind: 102, hp: 0.5, speed: 600, atk: 0.7 };
const elite: Troop = { name: '精英僵尸', kind: 110, hp: 7, speed: 85, atk: 4 };
const boss: Troop = { name: '僵尸王', kind: 120, hp: 12, speed: 55, atk: 6 };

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

/** Waves that leave everybody alone. */
const EASY_WAVES = 2;
/** From this one on they are as tough as the chapter. */
const GROWN_UP = 8;
/** Seconds in which a wave comes, and between two of a monster's hits. */
const LENGTH = 11;
const ATTACK_EVERY = 2;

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

/** The wave's row at that place. */
type RowMaker = (place: number, troop: Troop, more: Partial<Wave>) => BagMonsterLvRow;
const rowsIn =
  (lv: number, round: number, { hp, atk }: Walker): RowMaker =>
  (place, troop, more) =>
    wave({
      id: 1000 * lv + 10 * round + place,
      lv,
      round,
      name: troop.name,
      monId: [troop.kind],
      bronSpeed: 0.1,
      hp: Math.round(hp * troop.hp),
      sheild: troop.armour ? Math.round(hp * troop.armour) : '',
      atk: Math.round(atk * troop.atk),
      atkInterval: ATTACK_EVERY,
      speed: troop.speed,
      ...more,
    });

/** What it takes to beat the troop, beside as many plain walkers. */
const weightOf = ({ hp, armour = 0, share = 1 }: Troop): number => share * (hp + armour);

function roundOf(lv: number, round: number, row: RowMaker, more: Partial<Wave> = {}): BagMonsterLvRow[] {
  const mix = mixes[round <= EASY_WAVES ? round - 1 : (lv + round) % mixes.length];
  // Whoever meets, the wave is as hard.
  const weight = mix.reduce((sum, troop) => sum + weightOf(troop), 0);
  const crowd = mix.map((troop, i) => {
    const sumCount = Math.max(2, Math.round((crowdOf(round) * (troop.share ?? 1)) / weight));
    return row(i, troop, { sumCount, bronTime: Number((LENGTH / sumCount).toFixed(2)), exp: 1, ...more });
  });
  if (round <= EASY_WAVES) return crowd;
  return [...crowd, row(6, rush, { sumCount: 2 + round, bronTime: 0.1, exp: 0 })];
}

/** Every fifth wave an elite comes late; the last one is the boss's. */
function leaderOf(round: number, isLast: boolean, row: RowMaker): BagMonsterLvRow[] {
  if (isLast) return [row(5, boss, { bronTime: 6, exp: 10 })];
  return round % 5 === 0 ? [row(5, elite, { bronTime: 8, exp: 5 })] : [];
}

/** The first waves have a part of the chapter's toughness, as its power. */
export const toughnessPower = (round: number): number => Math.min(1, (round - 1) / (GROWN_UP - 1));

/** The wave asks for good packing the more, the later it comes. */
function walkerIn(chapter: number, round: number): Walker {
  const strength = CHAPTER_GROWTH ** (chapter - 1);
  return {
    hp: FIRST_HP * strength * WAVE_GROWTH ** (round - 1) * toughnessOf(chapter) ** toughnessPower(round),
    atk: (4 + 0.3 * round) * attackIn(chapter),
  };
}

const chapterWaves = chapterNumbers.flatMap((chapter) =>
  Array.from({ length: roundsIn(chapter) }, (_, i) => i + 1).flatMap((round) => {
    const row = rowsIn(chapter, round, walkerIn(chapter, round));
    return [...roundOf(chapter, round, row), ...leaderOf(round, round === roundsIn(chapter), row)];
  }),
);

/** Both challenges: ten waves for the score; for the coins the last one comes until the time is up. */
const CHALLENGE = 9999;
const COINS: Wave['dropExpRatio'] = [
  [Item.Coin, 5, 15, 0],
  [Item.Coin, 0, 85, 0],
];
const challengeWaves = Array.from({ length: 10 }, (_, i) => i + 1).flatMap((round) => {
  const row = rowsIn(CHALLENGE, round, walkerIn(4, round));
  return roundOf(CHALLENGE, round, row, { dropExpRatio: COINS });
});

export const backpackWaves = [...chapterWaves, ...challengeWaves];
