import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Goods } from '#game/config/columns';
import type { EquipLvRow } from '#game/config/EquipLvCfg';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { unlocks } from './facts/cards';
import { damageAt, type Equipment, equipment, shownEquipment, skillOf } from './facts/equipment';
import { GRID_PIECES } from './facts/grid';

const LEVELS = 10;
/** Reach that the pop-ups show. */
const RANGE = 2000;

/**
 * Fragments for the step from level 1, 2, … by rarity: the rarer they are, the fewer are found. The guide leads a new
 * player through the first one: keep it small.
 */
const fragments: Record<number, number[]> = {
  1: [6, 60, 200, 600, 1500, 3300, 7000, 32000, 80000, 0],
  2: [26, 45, 120, 280, 480, 850, 1600, 8000, 20000, 0],
  3: [4, 15, 40, 90, 180, 400, 900, 1800, 3500, 0],
  4: [2, 3, 4, 6, 8, 10, 15, 20, 30, 0],
};
const coins = [100, 400, 900, 1800, 3000, 4500, 6500, 10000, 15000, 0];
const coinFactor: Record<number, number> = { 1: 1, 2: 1.2, 3: 1.5 };

/** From the first piece of a rarity to the last one, after the first step: else all of them rise on the same day. */
const SPREAD = 1.8;

function fragmentsFor({ id, rarity }: Equipment, lv: number): number {
  if (lv === 1) return fragments[rarity][0];
  const alike = shownEquipment.filter((piece) => piece.rarity === rarity);
  const place = alike.findIndex((piece) => piece.id === id);
  return Number((fragments[rarity][lv - 1] * SPREAD ** (place / alike.length)).toPrecision(2));
}

/** Legendary pieces cost diamonds. */
const priceOf = ({ rarity }: Equipment, lv: number): Goods =>
  rarity === 4 ? [Item.Diamond, coins[lv - 1] / 10] : [Item.Coin, coins[lv - 1] * coinFactor[rarity]];

function protection({ protects }: Equipment, lv: number): Partial<EquipLvRow> {
  if (!protects) return {};
  const hp = 40 + 10 * (lv - 1);
  return protects === 'heal' ? { hp, heal: 10 + 3 * (lv - 1) } : { hp, armor: 4 + (lv - 1) };
}

const levelsOf = (piece: Equipment): EquipLvRow[] =>
  Array.from({ length: LEVELS }, (_, i) => {
    const lv = i + 1;
    const atk = damageAt(piece, lv);
    return {
      id: 100 * piece.id + lv,
      equipId: piece.id,
      lv,
      name: piece.name,
      atk,
      skill: [skillOf(piece.id)],
      unlockBuff: lv <= unlocks.length ? skillOf(piece.id) + i : undefined,
      upgradeNeedle: fragmentsFor(piece, lv),
      upgradeCost: priceOf(piece, lv),
      baseAtr: [
        lv < LEVELS ? [Attribute.atkequip, atk, damageAt(piece, lv + 1) - atk] : [Attribute.atkequip, atk],
        [Attribute.cdequip, piece.cd],
        [Attribute.rangeequip, RANGE],
      ],
      ...protection(piece, lv),
    };
  });

/** Things that the lobby never raises. */
const single = { lv: 1, skill: [], upgradeNeedle: 0, upgradeCost: [Item.Coin, 0] as Goods, baseAtr: [] };

/** What is won inside a backpack battle strikes like an axe. */
const AXE = 1007;
const treasure = {
  ...single,
  atk: 60,
  skill: [skillOf(AXE)],
  baseAtr: [
    [Attribute.atkequip, 60],
    [Attribute.cdequip, equipment.find(({ id }) => id === AXE)!.cd],
  ] as EquipLvRow['baseAtr'],
};

const rows: EquipLvRow[] = [
  ...equipment.flatMap(levelsOf),
  { ...single, id: 1000001, equipId: 10000, name: '钱袋', sliverCoin: 5 },
  ...GRID_PIECES.map(([id]) => ({
    ...single,
    id,
    equipId: id,
    name: '背包格子',
  })),
  { ...treasure, id: 500001, equipId: 5000, name: '鲨鱼' },
  { ...treasure, id: 502001, equipId: 5020, name: '月饼神器' },
];
export default rows;
