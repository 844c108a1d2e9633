import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Drop } from '#game/config/columns';
import { liveries } from '../facts/liveries';
import { miniLevels } from '../facts/miniLevels';
import { levels, type Row, wave } from './wave';

/*
 * Tide defence: gates improve the turret, barrels hold cards, walkers and dragons must not get through.
 */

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
  // No shot gets past it: it mustn't stay long.
  speed: 190,
  bronTime,
  // Across the whole field, so in its middle.
  bronArea: [ANYWHERE, ANYWHERE],
  bronMatrix: [[0, 1]],
  buffList,
});

/** Where a crowd comes down: from and to so many pixels from the field's left edge. */
type Lane = [left: number, right: number];
const ANYWHERE: Lane = [90, 660];
const LEFT: Lane = [70, 280];
const RIGHT: Lane = [470, 680];

/** A narrow gate, which only who stands below it gets. */
const prize = (bronTime: number, lane: Lane, buffList: Side): Row => ({
  ...gate(bronTime, buffList),
  bronArea: [lane, lane],
  bronMatrix: undefined,
});

/** Holds cards: shot open in time, or it passes. */
const barrel = (bronTime: number, hp: number, lane: Lane, isGolden = false): Row => ({
  name: '木桶',
  monId: [10000],
  hp,
  speed: 70,
  bronTime,
  bronArea: [lane, lane],
  dropExpRatio: [[Item.buffSelect, isGolden ? 2 : 1, 100, 1]],
});

/** So many walkers, one after the other; `again` times, so many seconds apart. */
const crowd = (
  monster: number,
  bronTime: number,
  lane: Lane,
  Count: number,
  hp: number,
  again = 1,
  speed = 75,
): Row => ({
  name: '僵尸',
  monId: [monster],
  sumCount: again,
  bronTime,
  Count,
  bronSpeed: 0.5,
  bronArea: [lane, lane],
  hp,
  speed,
});

const [WEST, MIDDLE, EAST, BOSS] = [999999991, 999999992, 999999993, 999999910];
const dragon = (kind: number, bronTime: number, hp: number): Row => ({
  name: '巨龙',
  monId: [kind],
  hp,
  bronTime,
});

/**
 * The better side of a gate is the one below which it is crowded. No side takes more than a turret has by then, and the
 * first gate forgives everybody.
 */
const battles: Row[][] = [
  // Gates, and a barrel with cards.
  [
    gate(0.5, [SHOTS, Sign.Plus, 3], [DAMAGE, Sign.Plus, 1]),
    crowd(101, 2, LEFT, 7, 60),
    crowd(101, 7, RIGHT, 9, 100),
    gate(13, [DAMAGE, Sign.Minus, 8], [DAMAGE, Sign.Plus, 15]),
    barrel(15, 300, LEFT),
    crowd(102, 17, ANYWHERE, 14, 300),
    gate(26, [PACE, Sign.Times, 1], [SHOTS, Sign.Plus, 1]),
    crowd(102, 27, LEFT, 14, 900),
    crowd(103, 33, RIGHT, 16, 1500),
    crowd(103, 40, ANYWHERE, 24, 2400),
  ],
  // Two dragons, one a side, with cards in their sections.
  [
    gate(0.5, [PACE, Sign.Divided, 4], [SHOTS, Sign.Plus, 3]),
    crowd(102, 2, RIGHT, 9, 300),
    dragon(WEST, 8, 400),
    crowd(102, 12, RIGHT, 12, 600),
    gate(18, [DAMAGE, Sign.Times, 1], [PACE, Sign.Unknown, 1]),
    barrel(22, 2000, RIGHT),
    crowd(104, 25, LEFT, 14, 3000),
    dragon(EAST, 32, 3000),
    gate(38, [DAMAGE, Sign.Minus, 8], [PACE, Sign.Times, 1]),
    crowd(104, 41, LEFT, 16, 11000),
    crowd(105, 48, ANYWHERE, 26, 36000),
  ],
  // The dragon that has to be stopped.
  [
    gate(0.5, [DAMAGE, Sign.Plus, 5], [SHOTS, Sign.Plus, 1]),
    crowd(103, 2, LEFT, 8, 200),
    barrel(8, 300, RIGHT),
    crowd(103, 10, ANYWHERE, 12, 400),
    gate(16, [SHOTS, Sign.Plus, 4], [DAMAGE, Sign.Unknown, [10, 20]]),
    crowd(105, 19, LEFT, 14, 1500),
    prize(25, RIGHT, [DAMAGE, Sign.Plus, 20]),
    barrel(28, 2000, LEFT, true),
    crowd(105, 30, ANYWHERE, 12, 3000),
    dragon(BOSS, 36, 10000),
    gate(44, [DAMAGE, Sign.Times, 1], [PACE, Sign.Times, 1]),
    crowd(106, 50, ANYWHERE, 20, 20000),
  ],
];

/**
 * Sections of the dragons; what sends one adds its own hit points to each. With more of them the head would leave before
 * the last has come. Every fourth holds cards.
 */
const SECTIONS = 13;
const CARDS: Drop[] = [[Item.buffSelect, 1, 100, 1]];
const dragonRows = [WEST, MIDDLE, EAST, BOSS].flatMap((lv, kind): BagMonsterLvRow[] => {
  const { head, section, tail } = liveries[kind];
  const row = (place: number, name: string, monster: number, hp: number): BagMonsterLvRow =>
    wave({ id: 999000000 + 1000 * kind + place, name, lv, monId: [monster], hp, speed: 110 });
  return [
    row(0, '龙头', head, 1),
    ...Array.from({ length: SECTIONS }, (_, i) => ({
      ...row(i + 1, `龙身体${i + 1}`, section, 20 + 10 * i),
      dropExpRatio: i % 4 === 3 ? CARDS : undefined,
    })),
    row(SECTIONS + 1, '龙尾巴', tail, 1),
  ];
});

export const tideWaves: BagMonsterLvRow[] = [
  ...levels(miniLevels.tideDefend, battles, (rows) => rows),
  ...dragonRows,
];
