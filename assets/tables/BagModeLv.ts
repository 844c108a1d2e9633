import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Goods } from '#game/config/columnTypes';
import { DiffType } from '#game/terms/difficulty';
import { getProgressChestRewards, getWinRewards } from './facts/chapterRewards';
import { chapterNumbers } from './facts/chapters';
import { getLandscapeIndex, getLightingColor, groundImagePaths } from './facts/landscapes';
import { replayableChapters } from './facts/miniGameLevels';

/** Columns that are the same for all levels. */
const levelDefaults = {
  wave: [25, 50, 100],
  waveReward: getProgressChestRewards(1),
  sceneElement: ['img/lv/fence', 'img/lv/platform', 'img/lv/platform'],
};

/**
 * Returns the hit point multiplier for a chapter's monsters. It increases slowly at first and then faster, up to 7.75
 * in the last chapter.
 */
const getChapterHpFactor = (chapter: number): number => {
  const n = chapter - 1;
  return round(1 + 0.067857 * n + 0.0035714 * n ** 2);
};
const round = (value: number): number => Number(value.toFixed(2));

/** Number of chapters that new players should be able to win on the first attempt. */
const EASY_CHAPTER_COUNT = 3;

interface Difficulty {
  type: number;
  /** The id of a level is this number plus the chapter number. */
  levelIdOffset: number;
  /** Hit point multiplier for the dragons, except in the first chapters. */
  hpFactor: number;
  /**
   * Hit point multiplier for the dragons in the first chapters. These chapters are very easy at normal difficulty, so
   * elite and hell levels need a higher multiplier here than in later chapters.
   */
  dragonHpFactorInFirstChapters: number;
  rewardFactor: number;
  /** Reward that replaces the coins in the last chest along the chapter's progress bar. */
  finalChestReward?: Goods;
}

const difficulties: Difficulty[] = [
  {
    type: DiffType.Ease,
    levelIdOffset: 0,
    hpFactor: 1,
    dragonHpFactorInFirstChapters: 1,
    rewardFactor: 1,
  },
  // The last chest along the progress bar contains fragments of a hero who can't be unlocked in any other way.
  {
    type: DiffType.Hard,
    levelIdOffset: 1000,
    hpFactor: 1.7,
    dragonHpFactorInFirstChapters: 2.6,
    rewardFactor: 1.5,
    finalChestReward: [Item.Herofragments_xh, 3],
  },
  {
    type: DiffType.Hell,
    levelIdOffset: 2000,
    hpFactor: 2.5,
    dragonHpFactorInFirstChapters: 4,
    rewardFactor: 2,
    finalChestReward: [Item.SEquipfragments, 3],
  },
];

const chapterRows = difficulties.flatMap(
  ({ type, levelIdOffset, hpFactor, dragonHpFactorInFirstChapters, rewardFactor, finalChestReward }) =>
    chapterNumbers.map(
      (chapter): BagModeLvRow => ({
        ...levelDefaults,
        waveReward: getProgressChestRewards(chapter, finalChestReward),
        lvid: levelIdOffset + chapter,
        name: `屠龙第${chapter}章`,
        type,
        pathId: chapter,
        lvicon: `img/lv/${chapter}`,
        sceneMap: groundImagePaths[getLandscapeIndex(chapter)],
        light: getLightingColor(chapter),
        gameWinReward: getWinRewards(chapter, rewardFactor),
        unlockLvid: type === DiffType.Hell ? undefined : [levelIdOffset + 1000 + chapter],
        lvMould: type === DiffType.Ease ? undefined : [chapter],
        diff: [
          round(
            (chapter > EASY_CHAPTER_COUNT ? hpFactor : dragonHpFactorInFirstChapters) *
              getChapterHpFactor(chapter),
          ),
          1,
          1,
        ],
      }),
    ),
);

/** Chapter replays in the game hub. They are free and have no rewards. */
const replayableChapterRows = replayableChapters.map(
  ({ chapter, lvid }): BagModeLvRow => ({
    ...chapterRows[chapter - 1],
    lvid,
    type: 14,
    waveReward: [],
    gameWinReward: [],
    unlockLvid: undefined,
  }),
);

const createChallengeLevelRow = (
  row: Pick<BagModeLvRow, 'lvid' | 'name' | 'type' | 'pathId'> & Partial<BagModeLvRow>,
): BagModeLvRow => ({
  ...levelDefaults,
  sceneMap: groundImagePaths[row.lvid % groundImagePaths.length],
  gameWinReward: [],
  ...row,
});

/**
 * Levels of the bullet dragon challenge. Each level is unlocked by completing a different chapter. All levels except
 * the first can also be unlocked by watching two ads.
 */
const bulletChallengeRows = [0, 1, 2, 3, 4, 5].map((i) =>
  createChallengeLevelRow({
    lvid: 100001 + i,
    name: '子弹打龙',
    type: 13,
    pathId: 3000 + i,
    preUnlockLvid: [7 + i],
    unlockAd: i > 0 ? 2 : undefined,
  }),
);

const rows: BagModeLvRow[] = [
  ...chapterRows,
  ...replayableChapterRows,
  createChallengeLevelRow({
    lvid: 10000,
    name: '挑战神龙',
    type: 10,
    pathId: 1000,
    lvMould: [1],
    gameWinReward: [[11, 20, 0.2]],
  }),
  createChallengeLevelRow({ lvid: 10001, name: '屠龙前传', type: 11, pathId: 2000, lvMould: [1] }),
  createChallengeLevelRow({
    lvid: 10002,
    name: '熔岩蛇龙',
    type: 12,
    pathId: 4000,
    lvMould: [1],
    sceneMap: 'img/map/ground07',
  }),
  ...bulletChallengeRows,
];
export default rows;
