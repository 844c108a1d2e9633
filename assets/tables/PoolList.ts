import { PoolId } from '#game/config/ids';
import type { PoolListRow } from '#game/config/PoolListCfg';
import { CHAPTER_PIERCE, goldenChoice } from './facts/cards';

/** A pool whose ids all come equally often. */
const equal = (id: number, ids: number[], more: Partial<PoolListRow> = {}): PoolListRow => ({
  id,
  Pool: [ids, ids.map(() => 10)],
  ...more,
});

const startCards = [1, 4, 5, 7, 8, CHAPTER_PIERCE];

/** What dragons let fall, for the hero to catch. */
export const FALLING_BOOSTS = 50001;
export const FALLING_HELPERS = 50002;
export const FALLING_STANDS = 50003;

const rows: PoolListRow[] = [
  equal(1, [1, 7, 9]),
  // Buffs of the guarding mode's pet.
  equal(2, [1, 2, 3]),

  // Offered at the start of elite and hell levels.
  equal(10000, startCards, { isEquipId: 1 }),
  equal(10001, startCards, { isEquipId: 1 }),

  // Golden legend.
  { id: 20000, isEquipId: 1, Pool: goldenChoice },
  { id: 20001, isEquipId: 1, Pool: goldenChoice },
  // Demon blessing.
  {
    id: PoolId.Demons,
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

  equal(FALLING_BOOSTS, [1, 2, 7, 8]),
  equal(FALLING_HELPERS, [1060, 1061, 1062, 1063]),
  equal(FALLING_STANDS, [1064, 1065, 1066, 1067]),
];
export default rows;
