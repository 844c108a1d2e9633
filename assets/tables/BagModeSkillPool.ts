import type { BagModeSkillPoolRow } from '#game/config/BagModeSkillPoolCfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { Mode } from '#game/config/modes';
import EquipMergeLv from './EquipMergeLv';
import { highPackCardPool, packCardPool } from './facts/buffs/packCards';
import { createCardPools, skillCardPool } from './facts/cards';
import { getMergeRowId, shownEquipment } from './facts/equipment';
import { GRID_PIECES } from './facts/grid';

const COIN_BAG_ID = 10000;

const weighted = (...groups: [ids: number[], weight: number][]): WeightedIds => [
  groups.flatMap(([ids]) => ids),
  groups.flatMap(([ids, weight]) => ids.map(() => weight)),
];

const getRowIdsAtLevel = (level: number): number[] =>
  shownEquipment.map(({ id }) => getMergeRowId(id, level));
const gridIds = GRID_PIECES.map(([id]) => id);
/** Gems that are always useful. */
const commonGems = [4002, 4005, 4011, 4020, 4021];
/** Gems that are only useful with certain items. */
const specialGems = [4000, 4001, 4003, 4004, 4010, 4012, 4019];
/** Gems that never fail. */
const perfectGems = [4015, 4016, 4017, 4018];

/**
 * Returns the weights of the items that are offered in the backpack battle. In the first chapters, settings from the
 * server increase the weights of additional cells, level 2 items and gems.
 */
const createOfferPool = (levelTwo: number, perfect: number): WeightedIds =>
  weighted(
    [getRowIdsAtLevel(1), 20],
    [getRowIdsAtLevel(2), levelTwo],
    [gridIds.slice(0, 1), 16],
    [gridIds.slice(1, 3), 10],
    [gridIds.slice(3), 4],
    [[COIN_BAG_ID], 10],
    [commonGems, 4],
    [specialGems, 2],
    [perfectGems, perfect],
  );

const gemPool = weighted([commonGems, 10], [specialGems, 6], [perfectGems, 1]);
const wheelSlots = [1, 2, 3, 4, 5, 6];
/** Ids of advanced equipment. The wheel of the greedy gem can only strengthen this equipment. */
const advancedEquipmentIds = EquipMergeLv.filter(({ lv, desc }) => lv === 4 && desc).map(({ id }) => id);

/** Joins two card pools. Each pool consists of a list of ids and a list of weights. */
const joinPools = ([ids, weights]: WeightedIds, [more, moreWeights]: WeightedIds): WeightedIds => [
  [...ids, ...more],
  [...weights, ...moreWeights],
];
const backpackCards = createCardPools({ skills: false, auras: true });
const chainsCards = createCardPools({ skills: true, auras: false });
const bestCards: WeightedIds = [
  [3, 5, 6],
  [10, 10, 5],
];

const rows: BagModeSkillPoolRow[] = [
  {
    id: 1,
    modeType: Mode.BACKPACKHERO,
    normalPool: createOfferPool(4, 0),
    adPool: createOfferPool(14, 3),
    norGem: gemPool,
    adGem: gemPool,
    norBuffPool: joinPools(backpackCards.normal, packCardPool),
    adBuffPool: joinPools(backpackCards.high, highPackCardPool),
    greedGemPool: [wheelSlots, [30, 20, 10, 20, 10, 5]],
    adGreedGemPool: [wheelSlots, [10, 20, 30, 20, 20, 20]],
    greedEquipBuff: advancedEquipmentIds.map((id) => [id, ...wheelSlots]),
  },
  {
    id: 2,
    modeType: Mode.CHAINS,
    norBuffPool: chainsCards.normal,
    adBuffPool: chainsCards.high,
    normalPool: skillCardPool,
    adPool: bestCards,
    greedGemPool: skillCardPool,
  },
  // In the prequel challenge, the heroes already have a weapon, so there is no pool of weapons.
  {
    id: 3,
    modeType: Mode.CHAINS,
    lv: [10001],
    norBuffPool: chainsCards.normal,
    adBuffPool: chainsCards.high,
  },
  {
    id: 4,
    modeType: Mode.BULLETSREBOUND,
    norBuffPool: weighted([[1, 2, 5, 7, 9], 10]),
    adBuffPool: weighted([[3, 5, 6], 10]),
  },
  {
    id: 5,
    modeType: Mode.TIDEDEFEND,
    norBuffPool: weighted([[1, 2, 4, 7, 9], 20], [[3, 5, 8], 10]),
    adBuffPool: weighted([[2, 4, 8], 5], [[3, 5, 6], 20]),
  },
];
export default rows;
