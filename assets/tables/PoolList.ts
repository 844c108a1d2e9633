import { CardPoolId } from '#game/config/ids';
import type { PoolListRow } from '#game/config/PoolListCfg';
import { goldenChestCardPool, PIERCING_CARD_ID_FOR_CHAPTERS } from './facts/cards';

/** Creates a pool in which all entries are equally likely. */
const createEqualChancePoolRow = (
  id: number,
  ids: number[],
  more: Partial<PoolListRow> = {},
): PoolListRow => ({
  id,
  Pool: [ids, ids.map(() => 10)],
  ...more,
});

const startingCardIds = [1, 4, 5, 7, 8, PIERCING_CARD_ID_FOR_CHAPTERS];

/** Pool of the boosts that dragons drop for the hero to catch. */
export const BOOST_DROP_POOL_ID = 50001;
/** Pool of the helpers that dragons drop for the hero to catch. */
export const HELPER_DROP_POOL_ID = 50002;
/** Pool of the mounted weapons that dragons drop for the hero to catch. */
export const WEAPON_STAND_DROP_POOL_ID = 50003;

const rows: PoolListRow[] = [
  createEqualChancePoolRow(1, [1, 7, 9]),
  // Buffs for the pet in Hold the Middle.
  createEqualChancePoolRow(2, [1, 2, 3]),

  // Cards that the player can choose from at the start of elite and hell levels.
  createEqualChancePoolRow(10000, startingCardIds, { isEquipId: 1 }),
  createEqualChancePoolRow(10001, startingCardIds, { isEquipId: 1 }),

  // Contents of golden chests.
  { id: 20000, isEquipId: 1, Pool: goldenChestCardPool },
  { id: 20001, isEquipId: 1, Pool: goldenChestCardPool },
  // Contents of the demons' chest, which dragons rarely drop.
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
  createEqualChancePoolRow(40021, [2, 4, 8]),
  createEqualChancePoolRow(40022, [2, 3, 5]),
  createEqualChancePoolRow(40023, [3, 5, 6]),

  {
    id: 40024,
    Pool: [
      [3, 5, 6],
      [10, 10, 5],
    ],
    otherValue: [40025],
  },
  createEqualChancePoolRow(40025, [1, 7, 9]),
  createEqualChancePoolRow(40026, [1, 7, 9]),
  createEqualChancePoolRow(40027, [1, 7, 9]),

  createEqualChancePoolRow(BOOST_DROP_POOL_ID, [1, 2, 7, 8]),
  createEqualChancePoolRow(HELPER_DROP_POOL_ID, [1060, 1061, 1062, 1063]),
  createEqualChancePoolRow(WEAPON_STAND_DROP_POOL_ID, [1064, 1065, 1066, 1067]),
];
export default rows;
