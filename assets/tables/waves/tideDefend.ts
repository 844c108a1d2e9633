import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Drop } from '#game/config/columns';
import { liveries } from '../facts/liveries';
import { miniLevels } from '../facts/miniLevels';
import { type Wave, wave } from './wave';

/** Tide defence: gates improve the turret, barrels hold cards, walkers and dragons must not get through. */
type Row = Omit<Wave, 'id' | 'lv'>;

enum Sign {
  Plus = 1,
  Minus = 2,
  Times = 3,
  Divided = 4,
  Unknown = 5,
}
const DAMAGE = 4000;
const PACE = 4001;
const SHOTS = 4002;

/** What one side of a gate does: buff, sign, amount (or several to draw from). */
type Side = [buff: number, sign: Sign, amount: number | number[]];

/** Gates last longer than any volley. */
const GATE_HP = 100000;
const gate = (bronTime: number, ...buffList: Side[]): Row => ({
  name: '门',
  monId: [101],
  hp: GATE_HP,
  atk: 0,
  bronTime,
  buffList,
});

const HIGH_CARDS: Drop[] = [[Item.buffSelect, 2, 100, 1]];
const barrel = (bronTime: number, hp: number): Row => ({
  name: '木桶',
  monId: [10000],
  hp,
  bronTime,
  dropExpRatio: HIGH_CARDS,
});

/** A crowd that comes again every few seconds. */
const crowd = (monster: number, sumCount: number, bronTime: number, Count: number, hp: number): Row => ({
  name: '僵尸',
  monId: [monster],
  sumCount,
  bronTime,
  Count,
  bronSpeed: 0.25,
  hp,
  speed: 80,
});

const [LEFT, MIDDLE, RIGHT, BOSS] = [999999991, 999999992, 999999993, 999999910];
const dragon = (kind: number, bronTime: number, hp: number): Row => ({
  name: '巨龙',
  monId: [kind],
  hp,
  bronTime,
});

const battles: Row[][] = [
  [
    gate(1, [SHOTS, Sign.Plus, 1], [DAMAGE, Sign.Plus, 2]),
    crowd(101, 8, 4, 6, 10),
    gate(12, [PACE, Sign.Times, 2], [SHOTS, Sign.Minus, 4]),
    barrel(15, 60),
    crowd(102, 6, 8, 6, 25),
    gate(24, [SHOTS, Sign.Plus, 2], [PACE, Sign.Unknown, [1, 2]]),
    dragon(MIDDLE, 35, 20),
    crowd(103, 3, 15, 8, 60),
  ],
  [
    gate(1, [SHOTS, Sign.Minus, 3], [DAMAGE, Sign.Plus, 2]),
    crowd(101, 10, 4, 8, 15),
    gate(10, [PACE, Sign.Times, 2], [SHOTS, Sign.Plus, 1]),
    barrel(14, 100),
    crowd(104, 6, 8, 6, 50),
    gate(22, [DAMAGE, Sign.Times, 2], [SHOTS, Sign.Plus, 2]),
    dragon(LEFT, 25, 30),
    dragon(RIGHT, 40, 40),
    crowd(105, 4, 14, 8, 120),
  ],
  [
    gate(1, [SHOTS, Sign.Plus, 1], [PACE, Sign.Divided, 3]),
    crowd(102, 10, 4, 10, 20),
    gate(9, [DAMAGE, Sign.Unknown, [1, 2, 3]], [SHOTS, Sign.Plus, 2]),
    barrel(12, 150),
    crowd(105, 7, 8, 8, 80),
    gate(20, [PACE, Sign.Times, 2], [DAMAGE, Sign.Times, 2]),
    dragon(LEFT, 22, 40),
    barrel(30, 250),
    dragon(RIGHT, 34, 60),
    crowd(106, 4, 14, 10, 200),
    dragon(BOSS, 50, 150),
  ],
];

/** Sections of the dragons; what sends one adds its own hit points to each. */
const SECTIONS = 18;
const dragonRows = [LEFT, MIDDLE, RIGHT, BOSS].flatMap((lv, kind): BagMonsterLvRow[] => {
  const { head, section, tail } = liveries[kind];
  const row = (place: number, name: string, monster: number, hp: number): BagMonsterLvRow =>
    wave({ id: 999000000 + 1000 * kind + place, name, lv, monId: [monster], hp, speed: 110 });
  return [
    row(0, '龙头', head, 1),
    ...Array.from({ length: SECTIONS }, (_, i) => row(i + 1, `龙身体${i + 1}`, section, 20 + 10 * i)),
    row(SECTIONS + 1, '龙尾巴', tail, 1),
  ];
});

export const tideWaves: BagMonsterLvRow[] = [
  ...miniLevels.tideDefend.flatMap((lv, i) =>
    battles[i].map((row, k) => wave({ id: 1000 * lv + 10 + k, lv, ...row })),
  ),
  ...dragonRows,
];
