import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { DropEntry } from '#game/config/columnTypes';
import { CardPoolId } from '#game/config/ids';
import {
  CHAPTER_COUNT,
  CHAPTER_WITH_LONGEST_DRAGON,
  chapterNumbers,
  chapters,
  DIVINE_DRAGON_LEVEL_ID,
  FIRST_CHALLENGE_LEVEL_ID,
  FIRST_CHAPTER_WITH_WEAPON_CHOICE,
  getDragonLevelId,
  type RareDrop,
} from '../facts/chapters';
import {
  CIRCLING_DRAGON_SKIN,
  DOWNWARD_FACING_DRAGON_SKIN,
  type DragonSkin,
  dragonSkins,
} from '../facts/dragonSkins';
import { getDragonColorName } from '../facts/landscapes';
import toughness from '../facts/toughness.json';
import { BOOST_DROP_POOL_ID, HELPER_DROP_POOL_ID, WEAPON_STAND_DROP_POOL_ID } from '../PoolList';
import { createWaveRow } from './wave';

/** Hit points of the longest dragon's segments, from head to tail. */
const hpBySegmentOfLongestDragon = [
  20, 40, 60, 80, 100, 120, 140, 160, 180, 200, 210, 230, 250, 260, 280, 300, 320, 340, 370, 390, 420, 450,
  480, 520, 550, 590, 630, 680, 730, 780, 830, 890, 950, 1000, 1100, 1150, 1250, 1350, 1450, 1550, 1650, 1750,
  1900, 2000, 2150, 2300, 2450, 2650, 2800, 3000, 3250, 3450, 3700, 3950, 4250, 4550, 4850, 5200, 5550, 5950,
  6400, 6850, 7300, 7800, 8350, 8950, 9600, 10250, 11000, 11750,
];

type Drops = Record<number, DropEntry[]>;

const NORMAL_CARD_DROPS: DropEntry[] = [[Item.buffSelect, 1, 100, 1]];
const GOOD_CARD_DROPS: DropEntry[] = [[Item.buffSelect, 1, 100, 2]];
/**
 * Contents of golden chests, which only appear in hell levels. The chests are near the end of the dragon, because
 * earlier chests would make hell the easiest difficulty.
 */
const GOLDEN_CHEST_DROPS: DropEntry[] = [[Item.sbuffSelect, 1, 100, 20000]];

const createSegmentDrops = (indexes: number[], drops: DropEntry[]): Drops =>
  Object.fromEntries(indexes.map((index) => [index, drops]));

const KEG_LEVEL_ID = 59990;
const KEG_WAVE_ID = 1000 * KEG_LEVEL_ID;
/** A powder keg that rolls towards the hero. If the player destroys it in time, it drops a chest with better cards. */
const kegWave = createWaveRow({
  id: KEG_WAVE_ID,
  name: '火药桶',
  lv: KEG_LEVEL_ID,
  monId: [10000],
  hp: 400,
  speed: 60,
  dropExpRatio: GOOD_CARD_DROPS,
});
const KEG_DROPS: DropEntry[] = [[Item.dynamite, 1, 100, KEG_WAVE_ID]];

interface Dragon {
  lv: number;
  round?: number;
  skin: DragonSkin;
  drops?: Drops;
  /** Fraction of its path that the dragon has already covered when the fight begins. */
  start?: number;
  /** Hit points of the segments, from head to tail. */
  hpBySegment: number[];
  speed?: number;
}

/** Creates the rows of a dragon. Their ids increase from the head to the tail. */
export function createDragon({
  lv,
  round = 1,
  skin,
  drops = {},
  start,
  hpBySegment,
  speed = 110,
}: Dragon): BagMonsterLvRow[] {
  const firstId = 1000 * lv + 100 * (round - 1);
  const part = { lv, round, atk: 100, speed };
  return [
    createWaveRow({ ...part, id: firstId, name: '龙头', monId: [skin.headMonsterId], hp: 1, isSpMon: start }),
    ...hpBySegment.map((hp, i) =>
      createWaveRow({
        ...part,
        id: firstId + i + 1,
        name: `龙身体${i + 1}`,
        monId: [skin.segmentMonsterId],
        hp: Math.max(1, Math.round(hp)),
        dropExpRatio: drops[i + 1],
      }),
    ),
    createWaveRow({
      ...part,
      id: firstId + hpBySegment.length + 1,
      name: '龙尾巴',
      monId: [skin.tailMonsterId],
      hp: 1,
    }),
  ];
}

/** Boosts that a segment drops for the hero to catch. */
const BOOST_DROPS: DropEntry[] = [[Item.buffDrop, 1, 100, BOOST_DROP_POOL_ID]];
const BOOST_DROP_COUNT = 12;

/**
 * Contents of the rare drops, and their positions in the first dragon as fractions of its length. There is only one
 * helper and one mounted weapon, because a second one might be identical to the first.
 */
const rareDropPlacements: Record<RareDrop, { drops: DropEntry[]; at: number[] }> = {
  keg: { drops: KEG_DROPS, at: [0.35, 0.7] },
  helper: { drops: [[Item.buffDrop, 1, 100, HELPER_DROP_POOL_ID]], at: [0.3] },
  stand: { drops: [[Item.buffDrop, 1, 100, WEAPON_STAND_DROP_POOL_ID]], at: [0.17] },
  demons: { drops: [[Item.evilBox, 1, 100, CardPoolId.DemonBlessing]], at: [0.52] },
};

/**
 * Distributes `count` drops evenly over all dragons of a fight. Returns the indexes of the segments that contain drops
 * in the dragon with the index `dragon`.
 */
const chooseSegmentsForDrops = (
  count: number,
  length: number,
  dragon: number,
  dragons: number,
  shift = 0,
): number[] =>
  Array.from({ length: count }, (_, i) => i)
    .filter((i) => i % dragons === dragon)
    .map((i) => 1 + Math.floor(((i + shift) * (length - 1)) / count));

/**
 * Hit point multiplier for the dragons, by level. For new levels, it is 1 until `npm run play -- --balance` has
 * measured it.
 */
const dragonToughnessByLevel: Partial<Record<number, number>> = toughness;

/** Ratio of the last segment's hit points to the first segment's. */
const TAIL_HP_FACTOR = 250;
/**
 * Ratio of the last segment's hit points to the first segment's, in the first chapter. It is lower than usual, to help
 * new players.
 */
const TAIL_HP_FACTOR_IN_FIRST_CHAPTER = 38;

/**
 * Maximum toughness of the first segment. The player has to be able to destroy this segment quickly in every chapter.
 * Otherwise, players who start with a slow weapon could never catch up.
 */
const MAX_FIRST_SEGMENT_TOUGHNESS = 2.8;

/**
 * Returns whether the hero's sword alone is too weak for the chapter. In this case, the first chest contains weapons.
 * The first segments are also weaker, so that the player has time to use the weapons.
 */
const isSwordTooWeak = (chapter: number): boolean =>
  chapter >= 8 && chapter < FIRST_CHAPTER_WITH_WEAPON_CHOICE;
const FIRST_SEGMENT_TOUGHNESS_FACTOR = 0.4;

function getHpBySegment(lvid: number, length: number): number[] {
  const tough = dragonToughnessByLevel[lvid] ?? 1;
  const start = isSwordTooWeak(lvid) ? FIRST_SEGMENT_TOUGHNESS_FACTOR * tough : tough;
  const first = lvid <= CHAPTER_COUNT ? Math.min(start, MAX_FIRST_SEGMENT_TOUGHNESS) : start;
  const growth = ((lvid === 1 ? TAIL_HP_FACTOR_IN_FIRST_CHAPTER : TAIL_HP_FACTOR) * tough) / first;
  return Array.from({ length }, (_, index) => 20 * first * growth ** (index / length));
}

/** Everything that the dragons of a fight drop. Most drops are distributed among all dragons. */
interface DropPlan {
  /** Number of segments of each dragon. */
  length: number;
  cardChestCount: number;
  rareDrops?: RareDrop[];
  dragonCount?: number;
}

function createDragonDrops(
  { length, cardChestCount, rareDrops: given = [], dragonCount = 1 }: DropPlan,
  dragon = 0,
): Drops {
  const indexes = (shares: number[]) => shares.map((share) => Math.round(share * length));
  const ofFirst = given.map((gift) =>
    createSegmentDrops(indexes(rareDropPlacements[gift].at), rareDropPlacements[gift].drops),
  );
  return {
    ...(dragon === 0 && createSegmentDrops(indexes([0.75, 0.95]), GOLDEN_CHEST_DROPS)),
    ...createSegmentDrops(
      chooseSegmentsForDrops(BOOST_DROP_COUNT, length, dragon, dragonCount, 0.5),
      BOOST_DROPS,
    ),
    ...(dragon === 0 && Object.assign({}, ...ofFirst)),
    ...createSegmentDrops(
      chooseSegmentsForDrops(cardChestCount, length, dragon, dragonCount),
      NORMAL_CARD_DROPS,
    ),
  };
}

function getDragonSkin(chapter: number, dragon: number): DragonSkin {
  const color = getDragonColorName(chapter, dragon);
  return dragonSkins.find(({ colorName }) => colorName === color)!;
}

function createDragonRowsForChapter(number: number): BagMonsterLvRow[] {
  const chapter = chapters[number - 1];
  const { routes, dragonSegmentCount: length, dragonSpeeds, destroyedSegmentsLeaveGaps, start } = chapter;
  // In the first chapter, the tutorial tells players to choose the rarest card. The first chest therefore contains
  // weapons, because the rarest weapon is also the best one.
  const beginsWithWeapons = number === 1 || isSwordTooWeak(number);
  return routes.flatMap((_, i) =>
    createDragon({
      lv: getDragonLevelId(number),
      round: i + 1,
      skin: destroyedSegmentsLeaveGaps ? CIRCLING_DRAGON_SKIN : getDragonSkin(number, i),
      speed: dragonSpeeds?.[i % dragonSpeeds.length],
      start,
      hpBySegment:
        number === CHAPTER_WITH_LONGEST_DRAGON ? hpBySegmentOfLongestDragon : getHpBySegment(number, length),
      drops: {
        ...createDragonDrops({ ...chapter, length, dragonCount: routes.length }, i),
        ...(i === 0 && beginsWithWeapons && createSegmentDrops([1], GOOD_CARD_DROPS)),
      },
    }),
  );
}

const DIVINE_DRAGON_SEGMENT_COUNT = 56;

/** The seven dragon balls that summon the boss. Each ball also offers a choice of cards. */
const dragonBallDrops: Drops = Object.fromEntries(
  chooseSegmentsForDrops(7, DIVINE_DRAGON_SEGMENT_COUNT, 0, 1, 0.75).map((index, i) => [
    index,
    [[Item.dragonBall1 + i, 1, 100, 0]],
  ]),
);

const BOSS_WAVE_NUMBER = 999;
const createBossPartRow = (index: number, monster: number, name: string, hp: number): BagMonsterLvRow =>
  createWaveRow({
    id: 1000 * DIVINE_DRAGON_LEVEL_ID + 900 + index,
    name,
    lv: DIVINE_DRAGON_LEVEL_ID,
    round: BOSS_WAVE_NUMBER,
    monId: [monster],
    hp,
    atk: 20,
    // Speed of the stones that the boss summons. The parts of the boss itself don't move.
    speed: 250,
  });

const divineDragonRows = [
  ...createDragon({
    lv: DIVINE_DRAGON_LEVEL_ID,
    skin: dragonSkins[5],
    hpBySegment: getHpBySegment(10000, DIVINE_DRAGON_SEGMENT_COUNT),
    drops: {
      ...createDragonDrops({ length: DIVINE_DRAGON_SEGMENT_COUNT, cardChestCount: 3 }),
      ...dragonBallDrops,
    },
  }),
  createBossPartRow(1, 30280, '左爪', 60000),
  createBossPartRow(2, 30281, '神龙', 200000),
  createBossPartRow(3, 30282, '右爪', 60000),
];

interface Challenge extends DropPlan, Pick<Dragon, 'start'> {
  lvid: number;
  skin: DragonSkin;
}

/**
 * Challenges, each of which has its own dragon. In English, the game calls them "The First Hunt", "Lava Serpent" and
 * "Bullets vs Dragon". "Bullets vs Dragon" has six levels.
 */
const dragonChallenges: Challenge[] = [
  // The spiral is long, so the dragon starts where the player can first see it. The dragon itself is short, so the
  // player often has to turn the hero to hit it.
  { lvid: 10001, skin: dragonSkins[1], start: 0.85, length: 34, cardChestCount: 7 },
  { lvid: 10002, skin: dragonSkins[2], length: 56, cardChestCount: 7, rareDrops: ['keg'] },
  ...[0, 1, 2, 3, 4, 5].map((i) => ({
    lvid: 100001 + i,
    skin: i === 1 ? dragonSkins[3] : DOWNWARD_FACING_DRAGON_SKIN,
    length: 50,
    cardChestCount: 7,
  })),
];

const challengeDragonRows = dragonChallenges.flatMap((challenge, i) =>
  createDragon({
    lv: FIRST_CHALLENGE_LEVEL_ID + i,
    skin: challenge.skin,
    start: challenge.start,
    hpBySegment: getHpBySegment(challenge.lvid, challenge.length),
    drops: createDragonDrops(challenge),
  }),
);

export const dragonWaves = [
  kegWave,
  ...chapterNumbers.flatMap(createDragonRowsForChapter),
  ...divineDragonRows,
  ...challengeDragonRows,
];
