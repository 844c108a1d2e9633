import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Goods } from '#game/config/columns';
import { progressBoxes, winRewards } from './facts/chapterRewards';
import { chapterNumbers } from './facts/chapters';
import { grounds, landOf, lightOf } from './facts/lands';
import { fightsAgain } from './facts/miniLevels';

/** What every level shares. */
const common = {
  wave: [25, 50, 100],
  waveReward: progressBoxes(1),
  sceneElement: ['img/lv/fence', 'img/lv/platform', 'img/lv/platform'],
};

/** Monster hit points: gently at first, then ever steeper, to 7.75 times at the last chapter. */
const hpFactor = (chapter: number): number => {
  const n = chapter - 1;
  return round(1 + 0.067857 * n + 0.0035714 * n ** 2);
};
const round = (value: number): number => Number(value.toFixed(2));

const NORMAL = 1;
const ELITE = 2;
const HELL = 3;
/** Chapters that are meant to be won at once. */
const FIRST = 3;

interface Difficulty {
  type: number;
  /** Added to the chapter's number. */
  firstId: number;
  /** On the dragons' hit points; in the first chapters, which everybody wins. */
  hp: number;
  firstHp: number;
  reward: number;
  /** In the last box of its progress, in the place of coins. */
  treasure?: Goods;
}

const difficulties: Difficulty[] = [
  { type: NORMAL, firstId: 0, hp: 1, firstHp: 1, reward: 1 },
  // The only way to this hero.
  { type: ELITE, firstId: 1000, hp: 1.7, firstHp: 2.6, reward: 1.5, treasure: [Item.Herofragments_xh, 3] },
  { type: HELL, firstId: 2000, hp: 2.5, firstHp: 4, reward: 2, treasure: [Item.SEquipfragments, 3] },
];

const chapters = difficulties.flatMap(({ type, firstId, hp, firstHp, reward, treasure }) =>
  chapterNumbers.map(
    (chapter): BagModeLvRow => ({
      ...common,
      waveReward: progressBoxes(chapter, treasure),
      lvid: firstId + chapter,
      name: `屠龙第${chapter}章`,
      type,
      pathId: chapter,
      lvicon: `img/lv/${chapter}`,
      sceneMap: grounds[landOf(chapter)],
      light: lightOf(chapter),
      gameWinReward: winRewards(chapter, reward),
      unlockLvid: type === HELL ? undefined : [firstId + 1000 + chapter],
      lvMould: type === NORMAL ? undefined : [chapter],
      diff: [round((chapter > FIRST ? hp : firstHp) * hpFactor(chapter)), 1, 1],
    }),
  ),
);

/** For fun alone: they cost nothing, so they pay nothing. */
const again = fightsAgain.map(
  ({ chapter, lvid }): BagModeLvRow => ({
    ...chapters[chapter - 1],
    lvid,
    type: 14,
    waveReward: [],
    gameWinReward: [],
    unlockLvid: undefined,
  }),
);

const challenge = (
  row: Pick<BagModeLvRow, 'lvid' | 'name' | 'type' | 'pathId'> & Partial<BagModeLvRow>,
): BagModeLvRow => ({
  ...common,
  sceneMap: grounds[row.lvid % grounds.length],
  gameWinReward: [],
  ...row,
});

/** Each opens with its own chapter; from the second on it costs videos too. */
const bulletLevels = [0, 1, 2, 3, 4, 5].map((i) =>
  challenge({
    lvid: 100001 + i,
    name: '子弹打龙',
    type: 13,
    pathId: 3000 + i,
    preUnlockLvid: [7 + i],
    unlockAd: i > 0 ? 2 : undefined,
  }),
);

const rows: BagModeLvRow[] = [
  ...chapters,
  ...again,
  challenge({
    lvid: 10000,
    name: '挑战神龙',
    type: 10,
    pathId: 1000,
    lvMould: [1],
    gameWinReward: [[11, 20, 0.2]],
  }),
  challenge({ lvid: 10001, name: '屠龙前传', type: 11, pathId: 2000, lvMould: [1] }),
  challenge({
    lvid: 10002,
    name: '熔岩蛇龙',
    type: 12,
    pathId: 4000,
    lvMould: [1],
    sceneMap: 'img/map/ground07',
  }),
  ...bulletLevels,
];
export default rows;
