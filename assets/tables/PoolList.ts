import { CardPoolId } from '#game/config/ids';
import type { PoolListRow } from '#game/config/PoolListCfg';
import { CHAPTER_PIERCE_CARD, goldenChestPool } from './facts/cards';

/** Creates a pool in which all entries are equally likely. */
const createEqualPool = (id: number, ids: number[], more: Partial<PoolListRow> = {}): PoolListRow => ({
  id,
  Pool: [ids, ids.map(() => 10)],
  ...more,
});

const startCards = [1, 4, 5, 7, 8, CHAPTER_PIERCE_CARD];

/** Pool of the boosts that dragons drop for the hero to catch. */
export const BOOST_DROP_POOL = 50001;
/** Pool of the helpers that dragons drop for the hero to catch. */
export const HELPER_DROP_POOL = 50002;
/** Pool of the weapon stands that dragons drop for the hero to catch. */
export const STAND_DROP_POOL = 50003;

const rows: PoolListRow[] = [
  createEqualPool(1, [1, 7, 9]),
  // Buffs for the pet in Hold the Middle.
  createEqualPool(2, [1, 2, 3]),

  // Cards that the player can choose from at the start of elite and hell levels.
  createEqualPool(10000, startCards, { isEquipId: 1 }),
  createEqualPool(10001, startCards, { isEquipId: 1 }),

  // Contents of golden chests.
  { id: 20000, isEquipId: 1, Pool: goldenChestPool },
  { id: 20001, isEquipId: 1, Pool: goldenChestPool },
  // Contents of the demons' chest, which is a rare drop of the dragons.
  {
    id: CardPoolId.DemonBlessing,
    Pool: [
      [20003, 3, 5, 6],
      [10, 10, 10, 5],
    ],
  },

  // Contents of the chests in the gold mine, from the smallest chest to the largest.
  {
    id: 40020,
    Pool: [
      [1, 2, 7, 9],
      [10, 5, 10, 10],
    ],
  },
  createEqualPool(40021, [2, 4, 8]),
  createEqualPool(40022, [2, 3, 5]),
  createEqualPool(40023, [3, 5, 6]),

  {
    id: 40024,
    Pool: [
      [3, 5, 6],
      [10, 10, 5],
    ],
    otherValue: [40025],
  },
  createEqualPool(40025, [1, 7, 9]),
  createEqualPool(40026, [1, 7, 9]),
  createEqualPool(40027, [1, 7, 9]),

  createEqualPool(BOOST_DROP_POOL, [1, 2, 7, 8]),
  createEqualPool(HELPER_DROP_POOL, [1060, 1061, 1062, 1063]),
  createEqualPool(STAND_DROP_POOL, [1064, 1065, 1066, 1067]),
];
export default rows;
