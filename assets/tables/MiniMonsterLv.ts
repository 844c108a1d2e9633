import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { type Wave, wave } from './waves/wave';

const LEVEL = 10000;

enum Kind {
  Gate = 1,
  Barrel = 3,
  Walker = 5,
}

/** Left or right lane, and how far up gates and barrels appear. */
const lanes: Pick<BagMonsterLvRow, 'bronArea' | 'bronInterval'> = {
  bronArea: [
    [60, 300],
    [450, 690],
  ],
  bronInterval: 1300,
};

type Row = Omit<Wave, 'id' | 'lv'>;

const gate = (bronTime: number, sumCount: number, shots: number): Row => ({
  name: '门',
  typeEx: Kind.Gate,
  monId: [101],
  hp: 1,
  bronTime,
  sumCount,
  speed: 90,
  dropRatio: [1, shots],
  ...lanes,
});

/** Its buff goes to the hero, or from a pool to the pet. */
const barrel = (bronTime: number, hp: number, gift: [item: number, value: number]): Row => ({
  name: '木桶',
  typeEx: Kind.Barrel,
  monId: [10000],
  hp,
  bronTime,
  sumCount: 3,
  speed: 60,
  dropExpRatio: [[gift[0], 1, 100, gift[1]]],
  ...lanes,
});

const walkers = (monster: number, bronTime: number, sumCount: number, Count: number, hp: number): Row => ({
  name: '僵尸',
  typeEx: Kind.Walker,
  monId: [monster],
  hp,
  bronTime,
  sumCount,
  Count,
  bronSpeed: 0.3,
  speed: 70,
});

const PET_POOL = 2;

const rows: Row[] = [
  walkers(101, 3, 15, 5, 8),
  gate(4, 10, 2),
  barrel(6, 20, [Item.buffIdDrop, 1]),
  barrel(11, 30, [Item.buffIdDrop, 2]),
  barrel(9, 30, [Item.buffSelect, PET_POOL]),
  walkers(102, 10, 6, 8, 20),
  barrel(17, 50, [Item.buffIdDrop, 4]),
  gate(13, 4, 3),
  walkers(80003, 16, 4, 8, 60),
  walkers(80004, 28, 2, 6, 150),
];

export default rows.map((row, i) => wave({ id: 1000 * LEVEL + 10 + i, lv: LEVEL, ...row }));
