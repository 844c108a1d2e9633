import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { BASE_ENERGY_LIMIT } from '#game/module/lobby/energy/countdowns';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';

/** Highest regular price in diamonds, which is the price of a chest of coins. */
const MAX_PRICE_IN_DIAMONDS = 1500;

/** Names for everything that a player collects. Fragments of equipment are counted by rarity. */
export const CURRENCIES = [
  'energy',
  'coins',
  'diamonds',
  'coupons',
  'common',
  'rare',
  'epic',
  'legendary',
] as const;
type Currency = (typeof CURRENCIES)[number];
export type Amounts = Record<Currency, number>;

const CURRENCY_BY_ITEM: Record<string, Currency | undefined> = {
  [Item.Energy]: 'energy',
  [Item.Coin]: 'coins',
  [Item.Diamond]: 'diamonds',
  [Item.adcoupons_out]: 'coupons',
};
const FRAGMENT_CURRENCY_BY_RARITY: (Currency | undefined)[] = [
  undefined,
  'common',
  'rare',
  'epic',
  'legendary',
];

function getCurrency(bag: unknown, key: string | number): Currency | undefined {
  if (bag === Manager.vo.knapsackVo) return CURRENCY_BY_ITEM[key];
  const row = Cfg.RoleUnlock.find({ id: Number(key), type: RoleType.Equipment });
  return row && FRAGMENT_CURRENCY_BY_RARITY[row.rarity];
}

/** Returns the row with the cost of the next level, or undefined at the highest level. */
const findUpgradeCostRow = (equipId: number, lv: number) =>
  Cfg.EquipLv.find({ equipId, lv: lv + 1 }) && Cfg.EquipLv.find({ equipId, lv });

const createZeroCurrencyAmounts = (): Amounts =>
  Object.fromEntries(CURRENCIES.map((name) => [name, 0])) as Amounts;
const getInventories = () => [Manager.vo.knapsackVo, ModeBackpackHeroModel.instance.fragmentsPack];

/** Counts the player's income by listening to the changes that the bags report. */
export class IncomeTracker {
  private income = createZeroCurrencyAmounts();
  /** Last known amounts, by the name of the bag and the key of the item. */
  private lastAmountByItem = new Map<string, number>();

  constructor() {
    Notifier.addListener(ListenID.Item_GoodsChange, this.onChange, this);
  }

  end(): void {
    Notifier.removeListener(ListenID.Item_GoodsChange, this.onChange, this);
  }

  get ownedCurrencyAmounts(): Amounts {
    const amounts = createZeroCurrencyAmounts();
    for (const bag of getInventories()) {
      bag.forEach(({ num }, _, key) => {
        const currency = getCurrency(bag, key);
        if (currency) amounts[currency] += num;
      });
    }
    return amounts;
  }

  /**
   * Amounts that exceed the price of the next purchase. The player can't use them, because something else is missing
   * for the purchase, or because there is nothing left to buy.
   */
  get surplusCurrencyAmounts(): Amounts {
    const { ownedEquipment, fragmentsPack } = ModeBackpackHeroModel.instance;
    const upgradeRows = ownedEquipment.map(({ id, lv }) => findUpgradeCostRow(id, lv));
    const getHighestCost = (item: number) =>
      Math.max(0, ...upgradeRows.map((step) => (step?.upgradeCost[0] === item ? step.upgradeCost[1] : 0)));
    const { ownedCurrencyAmounts } = this;
    const idle = createZeroCurrencyAmounts();
    idle.energy = Math.max(0, ownedCurrencyAmounts.energy - BASE_ENERGY_LIMIT);
    idle.coins = Math.max(0, ownedCurrencyAmounts.coins - getHighestCost(Item.Coin));
    idle.diamonds = Math.max(
      0,
      ownedCurrencyAmounts.diamonds - Math.max(MAX_PRICE_IN_DIAMONDS, getHighestCost(Item.Diamond)),
    );
    idle.coupons = ownedCurrencyAmounts.coupons;
    ownedEquipment.forEach(({ id }, i) => {
      const unusedFragments = fragmentsPack.has(id) - (upgradeRows[i]?.upgradeNeedle ?? 0);
      idle[getCurrency(fragmentsPack, id)!] += Math.max(0, unusedFragments);
    });
    return idle;
  }

  /** Returns the income since the last call. */
  getIncomeSinceLastCall(): Amounts {
    const { income } = this;
    this.income = createZeroCurrencyAmounts();
    return income;
  }

  private onChange(name?: string, key?: string | number, count = 0): void {
    const bag = getInventories().find((other) => other?.name === name);
    if (!bag || key === undefined) return;
    const currency = getCurrency(bag, key);
    const amountKey = `${name} ${key}`;
    if (currency) this.income[currency] += Math.max(0, count - (this.lastAmountByItem.get(amountKey) ?? 0));
    this.lastAmountByItem.set(amountKey, count);
  }
}
