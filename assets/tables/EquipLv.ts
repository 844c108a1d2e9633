import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Goods } from '#game/config/columnTypes';
import type { EquipLvRow } from '#game/config/EquipLvCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { equipmentCards } from './facts/cards';
import {
  type Equipment,
  equipment,
  getEquipmentDamage,
  getEquipmentSkillId,
  visibleEquipment,
} from './facts/equipment';
import { BACKPACK_EXPANSION_ITEMS } from './facts/grid';
import { getRangeInChapters } from './facts/weapons';

const MAX_EQUIPMENT_LEVEL = 10;

/**
 * Number of fragments that each level-up costs, by rarity. Rare fragments are harder to find, so fewer are needed. The
 * first level-up is part of the tutorial and has to stay cheap.
 */
const levelUpFragmentPricesByRarity: Record<number, number[]> = {
  1: [6, 60, 200, 600, 1500, 3300, 7000, 32000, 80000, 0],
  2: [26, 45, 120, 280, 480, 850, 1600, 8000, 20000, 0],
  3: [4, 15, 40, 90, 180, 400, 900, 1800, 3500, 0],
  4: [2, 3, 4, 6, 8, 10, 15, 20, 30, 0],
};
const levelUpCoinPrices = [100, 400, 900, 1800, 3000, 4500, 6500, 10000, 15000, 0];
const coinPriceFactorByRarity: Record<number, number> = { 1: 1, 2: 1.2, 3: 1.5 };

/**
 * Approximate ratio between the highest and the lowest fragment price of equipment with the same rarity. The prices
 * differ, so that players don't level up all this equipment on the same day. The first level-up always has the same
 * price.
 */
const HIGHEST_TO_LOWEST_PRICE_RATIO = 1.8;

function getPriceInFragments({ id, rarity }: Equipment, lv: number): number {
  if (lv === 1) return levelUpFragmentPricesByRarity[rarity][0];
  const sameRarity = visibleEquipment.filter((piece) => piece.rarity === rarity);
  const index = sameRarity.findIndex((piece) => piece.id === id);
  return Number(
    (
      levelUpFragmentPricesByRarity[rarity][lv - 1] *
      HIGHEST_TO_LOWEST_PRICE_RATIO ** (index / sameRarity.length)
    ).toPrecision(2),
  );
}

/**
 * Returns the price of a level-up, which the player pays in addition to fragments. Legendary equipment costs diamonds,
 * and all other equipment costs coins.
 */
const getLevelUpPrice = ({ rarity }: Equipment, lv: number): Goods =>
  rarity === 4
    ? [Item.Diamond, levelUpCoinPrices[lv - 1] / 10]
    : [Item.Coin, levelUpCoinPrices[lv - 1] * coinPriceFactorByRarity[rarity]];

function getSupportStats({ supportType }: Equipment, lv: number): Partial<EquipLvRow> {
  if (!supportType) return {};
  const hp = 40 + 10 * (lv - 1);
  return supportType === 'heal' ? { hp, heal: 10 + 3 * (lv - 1) } : { hp, armor: 4 + (lv - 1) };
}

const createLevelRows = (piece: Equipment): EquipLvRow[] =>
  Array.from({ length: MAX_EQUIPMENT_LEVEL }, (_, i) => {
    const lv = i + 1;
    const atk = getEquipmentDamage(piece, lv);
    return {
      id: 100 * piece.id + lv,
      equipId: piece.id,
      lv,
      name: piece.name,
      atk,
      skill: [getEquipmentSkillId(piece.id)],
      unlockBuff: lv <= equipmentCards.length ? getEquipmentSkillId(piece.id) + i : undefined,
      upgradeNeedle: getPriceInFragments(piece, lv),
      upgradeCost: getLevelUpPrice(piece, lv),
      baseAtr: [
        lv < MAX_EQUIPMENT_LEVEL
          ? [Attribute.atkequip, atk, getEquipmentDamage(piece, lv + 1) - atk]
          : [Attribute.atkequip, atk],
        [Attribute.cdequip, piece.cd],
        [Attribute.rangeequip, getRangeInChapters(piece.id)],
      ],
      ...getSupportStats(piece, lv),
    };
  });

/** Table columns for items that can't be levelled up in the lobby. */
const nonUpgradableItemDefaults = {
  lv: 1,
  skill: [],
  upgradeNeedle: 0,
  upgradeCost: [Item.Coin, 0] as Goods,
  baseAtr: [],
};

/** Id of the axe. The treasures that players win in backpack battles use the axe's skill. */
const AXE_ID = 1007;
const treasureDefaults = {
  ...nonUpgradableItemDefaults,
  atk: 60,
  skill: [getEquipmentSkillId(AXE_ID)],
  baseAtr: [
    [Attribute.atkequip, 60],
    [Attribute.cdequip, equipment.find(({ id }) => id === AXE_ID)!.cd],
  ] as EquipLvRow['baseAtr'],
};

const rows: EquipLvRow[] = [
  ...equipment.flatMap(createLevelRows),
  { ...nonUpgradableItemDefaults, id: 1000001, equipId: 10000, name: '钱袋', sliverCoin: 5 },
  ...BACKPACK_EXPANSION_ITEMS.map(([id]) => ({
    ...nonUpgradableItemDefaults,
    id,
    equipId: id,
    name: '背包格子',
  })),
  { ...treasureDefaults, id: 500001, equipId: 5000, name: '鲨鱼' },
  { ...treasureDefaults, id: 502001, equipId: 5020, name: '月饼神器' },
];
export default rows;
