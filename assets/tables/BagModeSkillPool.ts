import type { BagModeSkillPoolRow } from '#game/config/BagModeSkillPoolCfg';
import type { WeightedIds } from '#game/config/columnTypes';
import { BuffId, RoleId } from '#game/config/ids';
import { Mode } from '#game/config/modes';
import EquipMergeLv from './EquipMergeLv';
import { backpackCardPool, backpackCardPoolAfterAd } from './facts/buffs/backpackCards';
import { createCardPools, firstWeaponCardPool, skillCardPool } from './facts/cards';
import { getMergeLevelRowId, visibleEquipment } from './facts/equipment';
import { BACKPACK_EXPANSION_ITEMS } from './facts/grid';

const COIN_BAG_ID = 10000;

const createWeightedIds = (...groups: [ids: number[], weight: number][]): WeightedIds => [
  groups.flatMap(([ids]) => ids),
  groups.flatMap(([ids, weight]) => ids.map(() => weight)),
];

const getEquipmentRowIdsAtLevel = (level: number): number[] =>
  visibleEquipment.map(({ id }) => getMergeLevelRowId(id, level));
const backpackExpansionItemIds = BACKPACK_EXPANSION_ITEMS.map(([id]) => id);
/** Gems that are always useful. */
const commonGemIds = [4002, 4005, 4011, 4020, 4021];
/** Gems that are only useful with certain items. */
const situationalGemIds = [4000, 4001, 4003, 4004, 4010, 4012, 4019];
/** Gems that never fail. */
const perfectGemIds = [4015, 4016, 4017, 4018];

/**
 * Returns the weights of the items that are offered in the backpack battle. In the first chapters, settings from the
 * server increase the weights of additional cells, level 2 items and gems.
 */
const createOfferPool = (levelTwoWeight: number, perfectGemWeight: number): WeightedIds =>
  createWeightedIds(
    [getEquipmentRowIdsAtLevel(1), 20],
    [getEquipmentRowIdsAtLevel(2), levelTwoWeight],
    [backpackExpansionItemIds.slice(0, 1), 16],
    [backpackExpansionItemIds.slice(1, 3), 10],
    [backpackExpansionItemIds.slice(3), 4],
    [[COIN_BAG_ID], 10],
    [commonGemIds, 4],
    [situationalGemIds, 2],
    [perfectGemIds, perfectGemWeight],
  );

const gemPool = createWeightedIds([commonGemIds, 10], [situationalGemIds, 6], [perfectGemIds, 1]);
/** Card for an additional bullet. On the ring's wheel, another card replaces it, because the ring heals the hero. */
const BULLET_CARD_ID = 5;
const wheelCardIds = [1, 2, 3, 4, BULLET_CARD_ID, 6];
const allWheelCardIds = [...wheelCardIds, BuffId.RingSavesTwice];
/** Ids of advanced equipment. A greedy gem, which spins a wheel for buffs, can only strengthen this equipment. */
const advancedEquipment = EquipMergeLv.filter(({ lv, desc }) => lv === 4 && desc);
const getWheelCardIds = (equipId: number): number[] =>
  wheelCardIds.map((id) => (equipId === RoleId.Ring && id === BULLET_CARD_ID ? BuffId.RingSavesTwice : id));

/** Joins two card pools. Each pool consists of a list of ids and a list of weights. */
const joinCardPools = ([ids, weights]: WeightedIds, [more, moreWeights]: WeightedIds): WeightedIds => [
  [...ids, ...more],
  [...weights, ...moreWeights],
];
const backpackCardPools = createCardPools({ skills: false, auras: true });
const chapterCardPools = createCardPools({ skills: true, auras: false });
const bestCardPool: WeightedIds = [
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
    norBuffPool: joinCardPools(backpackCardPools.normal, backpackCardPool),
    adBuffPool: joinCardPools(backpackCardPools.high, backpackCardPoolAfterAd),
    greedGemPool: [allWheelCardIds, [30, 20, 10, 20, 10, 5, 10]],
    adGreedGemPool: [allWheelCardIds, [10, 20, 30, 20, 20, 20, 20]],
    greedEquipBuff: advancedEquipment.map(({ id, equipId }) => [id, ...getWheelCardIds(equipId)]),
  },
  {
    id: 2,
    modeType: Mode.CHAINS,
    norBuffPool: chapterCardPools.normal,
    adBuffPool: chapterCardPools.high,
    normalPool: firstWeaponCardPool,
    adPool: bestCardPool,
    greedGemPool: skillCardPool,
  },
  // The challenge "The First Hunt" has no weapon pool, because its heroes already have a weapon.
  {
    id: 3,
    modeType: Mode.CHAINS,
    lv: [10001],
    norBuffPool: chapterCardPools.normal,
    adBuffPool: chapterCardPools.high,
  },
  {
    id: 4,
    modeType: Mode.BULLETSREBOUND,
    norBuffPool: createWeightedIds([[1, 2, 5, 7, 9], 10]),
    adBuffPool: createWeightedIds([[3, 5, 6], 10]),
  },
  {
    id: 5,
    modeType: Mode.TIDEDEFEND,
    norBuffPool: createWeightedIds([[1, 2, 4, 7, 9], 20], [[3, 5, 8], 10]),
    adBuffPool: createWeightedIds([[2, 4, 8], 5], [[3, 5, 6], 20]),
  },
];
export default rows;
