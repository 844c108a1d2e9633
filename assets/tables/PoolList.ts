import type { PoolListRow } from '#game/config/PoolListCfg';

/** A pool whose ids all come equally often. */
const equal = (id: number, ids: number[], more: Partial<PoolListRow> = {}): PoolListRow => ({
  id,
  Pool: [ids, ids.map(() => 10)],
  ...more,
});

const startCards = [1, 4, 5, 7, 8, 13];

const rows: PoolListRow[] = [
  equal(1, [1, 7, 9]),
  // Buffs of the guarding mode's pet.
  equal(2, [1, 2, 3]),

  // Offered at the start of elite and hell levels.
  equal(10000, startCards),
  equal(10001, startCards),

  // Golden legend.
  {
    id: 20000,
    Pool: [
      [3, 5, 6],
      [10, 10, 5],
    ],
  },
  {
    id: 20001,
    Pool: [
      [3, 5, 6],
      [10, 10, 5],
    ],
  },
  // Demon blessing.
  {
    id: 30001,
    Pool: [
      [20003, 3, 5, 6],
      [10, 10, 10, 5],
    ],
  },

  // Gold-mine boxes, small to large.
  {
    id: 40020,
    Pool: [
      [1, 2, 7, 9],
      [10, 5, 10, 10],
    ],
  },
  equal(40021, [2, 4, 8]),
  equal(40022, [2, 3, 5]),
  equal(40023, [3, 5, 6]),

  {
    id: 40024,
    Pool: [
      [3, 5, 6],
      [10, 10, 5],
    ],
    otherValue: [40025],
  },
  equal(40025, [1, 7, 9]),
  equal(40026, [1, 7, 9]),
  equal(40027, [1, 7, 9]),
];
export default rows;
