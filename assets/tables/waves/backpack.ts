import { type BagMonsterLvRow, CHALLENGE_LEVEL_ID } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { chapterNumbers } from '../facts/chapters';
import toughness from '../facts/packToughness.json';
import { createWaveRow, type WaveRow } from './wave';

/**
 * Hit points of a walker, the ordinary type of zombie, in the first wave. Every player can defeat walkers at the
 * beginning.
 */
const FIRST_WAVE_MONSTER_HP = 73;
/**
 * Growth of the monsters' hit points from wave to wave, as a factor. Players keep up by merging equipment, extending
 * the backpack and choosing cards.
 */
const HP_FACTOR_PER_WAVE = 1.45;
/**
 * Multiplier for the monsters' attack damage. It is lower in the first three chapters, because new players have no
 * armour.
 */
const getMonsterAttackFactor = (chapter: number): number => Math.min(1, 0.5 + (chapter - 1) / 6);
/**
 * Growth of the monsters' hit points from chapter to chapter, as a factor. It makes up for the player's better
 * equipment.
 */
const HP_FACTOR_PER_CHAPTER = 1.045;
/**
 * Chapter toughness, as measured with simulated players. Between the measured chapters, it is interpolated. In all
 * later chapters, it is 1.
 */
const toughnessMeasurements = Object.entries(toughness).map(([chapter, value]) => ({
  chapter: Number(chapter),
  value,
}));

/**
 * Returns an additional hit point multiplier for a chapter's monsters. `getToughnessExponent` reduces its effect in the
 * first waves.
 */
export function getChapterToughness(chapter: number): number {
  const next = toughnessMeasurements.find((entry) => entry.chapter >= chapter);
  if (!next) return 1;
  const last = toughnessMeasurements.findLast((each) => each.chapter <= chapter)!;
  if (next === last) return next.value;
  const share = (chapter - last.chapter) / (next.chapter - last.chapter);
  return last.value * (next.value / last.value) ** share;
}

/** A type of monster. `hp` and `atk` are relative to the values of a walker. */
interface MonsterType {
  name: string;
  monster: number;
  hp: number;
  speed: number;
  atk: number;
  /** Number of these monsters, relative to the other types in the wave. The default is 1. */
  share?: number;
  /** Armour, relative to a walker's hit points. */
  armor?: number;
}

const monsterTypes = {
  walkers: { name: '僵尸', monster: 101, hp: 1, speed: 105, atk: 1 },
  /** Runners arrive before slow weapons can fire a second time. */
  runners: { name: '快递僵尸', monster: 102, hp: 0.5, speed: 200, atk: 0.8, share: 1.2 },
  /** The armour of these zombies absorbs all weak bullets. */
  buckets: { name: '铁桶僵尸', monster: 103, hp: 1.2, speed: 90, atk: 1.2, share: 0.6, armor: 0.8 },
  /** Fat zombies stop all bullets that don't pierce. */
  fat: { name: '胖僵尸', monster: 104, hp: 3, speed: 72, atk: 2, share: 0.35 },
  /** Dodgers move in a zigzag and avoid slow bullets. */
  dodgers: { name: '滑步僵尸', monster: 111, hp: 0.8, speed: 130, atk: 1, share: 0.9 },
  /** Fliers land in the middle of the field. */
  fliers: { name: '空降僵尸', monster: 112, hp: 0.6, speed: 100, atk: 1, share: 0.7 },
  cooks: { name: '厨师僵尸', monster: 106, hp: 1.6, speed: 105, atk: 1.2, share: 0.6 },
} satisfies Record<string, MonsterType>;

/**
 * Runner that appears at the start of a wave. There are always too many of these runners to stop all of them. This
 * shows players the danger long before it becomes deadly.
 */
const sprintingZombie: MonsterType = { name: '快递僵尸', monster: 102, hp: 0.5, speed: 600, atk: 0.7 };
const eliteZombie: MonsterType = { name: '精英僵尸', monster: 110, hp: 7, speed: 85, atk: 4 };
const bossZombie: MonsterType = { name: '僵尸王', monster: 120, hp: 12, speed: 55, atk: 6 };

/** Monster combinations, which the waves use in turn. Each combination requires different equipment in the backpack. */
const monsterMixes: MonsterType[][] = [
  [monsterTypes.walkers],
  [monsterTypes.walkers, monsterTypes.runners],
  [monsterTypes.walkers, monsterTypes.fat],
  [monsterTypes.runners, monsterTypes.buckets],
  [monsterTypes.walkers, monsterTypes.dodgers, monsterTypes.fat],
  [monsterTypes.fliers, monsterTypes.walkers],
  [monsterTypes.cooks, monsterTypes.runners],
  [monsterTypes.buckets, monsterTypes.fat, monsterTypes.runners],
  [monsterTypes.fliers, monsterTypes.dodgers, monsterTypes.cooks],
];

/** Number of waves that are easy for every player. */
const EASY_WAVE_COUNT = 2;
/** The first wave with the chapter's full toughness. */
const FIRST_WAVE_WITH_FULL_TOUGHNESS = 8;
/** Seconds during which the monsters of a wave appear. */
const WAVE_SPAWN_DURATION_SECONDS = 11;
/** Seconds between two attacks of a monster. */
const MONSTER_ATTACK_INTERVAL_SECONDS = 2;

export function getWaveCount(chapter: number): number {
  if (chapter <= 2) return 10;
  return chapter === 3 ? 12 : 15;
}

/** Returns the number of monsters in a wave that only consists of walkers. */
const getWaveMonsterCount = (round: number): number => Math.min(8 + 1.6 * round, 28);

/** Stats of a walker. The stats of all other monsters are derived from them. */
interface WalkerStats {
  hp: number;
  atk: number;
}

/** Creates a wave row. `index` is the position of the row in the wave. */
type RowFactory = (index: number, troop: MonsterType, more: Partial<WaveRow>) => BagMonsterLvRow;
const createWaveRowFactory =
  (lv: number, round: number, { hp, atk }: WalkerStats): RowFactory =>
  (index, troop, more) =>
    createWaveRow({
      id: 1000 * lv + 10 * round + index,
      lv,
      round,
      name: troop.name,
      monId: [troop.monster],
      bronSpeed: 0.1,
      hp: Math.round(hp * troop.hp),
      sheild: troop.armor ? Math.round(hp * troop.armor) : '',
      atk: Math.round(atk * troop.atk),
      atkInterval: MONSTER_ATTACK_INTERVAL_SECONDS,
      speed: troop.speed,
      ...more,
    });

/** Returns how hard a type of monster is to defeat, compared to a walker. */
const getMonsterHealthRelativeToWalker = ({ hp, armor = 0, share = 1 }: MonsterType): number =>
  share * (hp + armor);

function createWaveRows(
  lv: number,
  round: number,
  row: RowFactory,
  more: Partial<WaveRow> = {},
): BagMonsterLvRow[] {
  const mix = monsterMixes[round <= EASY_WAVE_COUNT ? round - 1 : (lv + round) % monsterMixes.length];
  // The number of monsters depends on this weight, so that all combinations are equally hard.
  const weight = mix.reduce((sum, troop) => sum + getMonsterHealthRelativeToWalker(troop), 0);
  const crowd = mix.map((troop, i) => {
    const sumCount = Math.max(2, Math.round((getWaveMonsterCount(round) * (troop.share ?? 1)) / weight));
    return row(i, troop, {
      sumCount,
      bronTime: Number((WAVE_SPAWN_DURATION_SECONDS / sumCount).toFixed(2)),
      exp: 1,
      ...more,
    });
  });
  if (round <= EASY_WAVE_COUNT) return crowd;
  return [...crowd, row(6, sprintingZombie, { sumCount: 2 + round, bronTime: 0.1, exp: 0 })];
}

/**
 * Creates the strongest monster of a wave, if there is one. Every fifth wave has an elite monster, which appears late.
 * The last wave has the boss.
 */
function createEliteOrBossRows(round: number, isLast: boolean, row: RowFactory): BagMonsterLvRow[] {
  if (isLast) return [row(5, bossZombie, { bronTime: 6, exp: 10 })];
  return round % 5 === 0 ? [row(5, eliteZombie, { bronTime: 8, exp: 5 })] : [];
}

/** Returns the exponent that is applied to the chapter's toughness. It is less than 1 in the first waves. */
export const getToughnessExponent = (round: number): number =>
  Math.min(1, (round - 1) / (FIRST_WAVE_WITH_FULL_TOUGHNESS - 1));

/** Returns the stats of a walker. They increase from wave to wave, so that the player has to improve the backpack. */
function getWalkerStats(chapter: number, round: number): WalkerStats {
  const strength = HP_FACTOR_PER_CHAPTER ** (chapter - 1);
  return {
    hp:
      FIRST_WAVE_MONSTER_HP *
      strength *
      HP_FACTOR_PER_WAVE ** (round - 1) *
      getChapterToughness(chapter) ** getToughnessExponent(round),
    atk: (4 + 0.3 * round) * getMonsterAttackFactor(chapter),
  };
}

const chapterWaveRows = chapterNumbers.flatMap((chapter) =>
  Array.from({ length: getWaveCount(chapter) }, (_, i) => i + 1).flatMap((round) => {
    const row = createWaveRowFactory(chapter, round, getWalkerStats(chapter, round));
    return [
      ...createWaveRows(chapter, round, row),
      ...createEliteOrBossRows(round, round === getWaveCount(chapter), row),
    ];
  }),
);

const COIN_DROPS: WaveRow['dropExpRatio'] = [
  [Item.Coin, 5, 15, 0],
  [Item.Coin, 0, 85, 0],
];
/** The score challenge consists of these ten waves. In the coin challenge, the last one repeats until the time is up. */
const challengeWaveRows = Array.from({ length: 10 }, (_, i) => i + 1).flatMap((round) => {
  const row = createWaveRowFactory(CHALLENGE_LEVEL_ID, round, getWalkerStats(4, round));
  return createWaveRows(CHALLENGE_LEVEL_ID, round, row, { dropExpRatio: COIN_DROPS });
});

export const backpackWaves = [...chapterWaveRows, ...challengeWaveRows];
