import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Goods, WinReward } from '#game/config/columns';
import { chapterNumbers } from './facts/chapters';

const grounds = ['01', '02', '03', '04', '05', '06', '07', '08', '09', '010', '011'].map(
  (number) => `img/map/ground${number}`,
);

/** What every level shares. */
const common = {
  wave: [25, 50, 100],
  waveReward: [
    [2, 100, 10, 3],
    [2, 200, 12, 2],
    [11, 50, 2, 300],
  ],
  sceneElement: ['img/lv/fence', 'img/lv/platform', 'img/lv/platform'],
};

/** Monster hit points: gently at first, then ever steeper, to 7.75 times at the last chapter. */
const hpFactor = (chapter: number): number => {
  const n = chapter - 1;
  return round(1 + 0.067857 * n + 0.0035714 * n ** 2);
};
const round = (value: number): number => Number(value.toFixed(2));

/** Each chapter brings so many more fragments than the one before it, as levels cost more and more of them. */
const GROWTH = 1.12;
/** From this chapter on each brings fragments of one epic piece, in turn: first of those that are won in no other way. */
const FIRST_EPIC = 9;
const epics = [1012, 1014, 1015, 1009, 1010, 1011, 1013];

const rewards = (chapter: number, factor: number): WinReward[] => {
  const growth = GROWTH ** (chapter - 1);
  const full: Goods[] = [
    [2, 100 + 20 * (chapter - 1)],
    [10, 5 * growth],
    [12, 4 * growth],
  ];
  if (chapter >= FIRST_EPIC) full.push([epics[(chapter - FIRST_EPIC) % epics.length], growth]);
  return full.map(([item, count]) => [item, Math.round(count * factor), 0]);
};

const NORMAL = 1;
const ELITE = 2;
const HELL = 3;

interface Difficulty {
  type: number;
  /** Added to the chapter's number. */
  firstId: number;
  reward: number;
  /** In the last box of its progress, in the place of coins. */
  treasure?: Goods;
}

const difficulties: Difficulty[] = [
  { type: NORMAL, firstId: 0, reward: 1 },
  // The only way to this hero.
  { type: ELITE, firstId: 1000, reward: 1.5, treasure: [Item.Herofragments_xh, 3] },
  { type: HELL, firstId: 2000, reward: 2, treasure: [Item.SEquipfragments, 3] },
];

const [small, middle, large] = common.waveReward;

const chapters = difficulties.flatMap(({ type, firstId, reward, treasure }) =>
  chapterNumbers.map(
    (chapter): BagModeLvRow => ({
      ...common,
      waveReward: treasure ? [small, middle, [...large.slice(0, 2), ...treasure]] : common.waveReward,
      lvid: firstId + chapter,
      name: `屠龙第${chapter}章`,
      type,
      pathId: chapter,
      lvicon: `img/lv/${chapter}`,
      sceneMap: grounds[(chapter - 1) % grounds.length],
      gameWinReward: rewards(chapter, reward),
      unlockLvid: type === HELL ? undefined : [firstId + 1000 + chapter],
      lvMould: type === NORMAL ? undefined : [chapter],
      diff: [hpFactor(chapter), 1, 1],
    }),
  ),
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
