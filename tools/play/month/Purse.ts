import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';

const EQUIPMENT = 1;

/** What a player gathers; fragments of equipment count by their rarity. */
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
export type Currency = (typeof CURRENCIES)[number];
export type Amounts = Record<Currency, number>;

const MONEY: Record<string, Currency | undefined> = {
  [Item.Energy]: 'energy',
  [Item.Coin]: 'coins',
  [Item.Diamond]: 'diamonds',
  [Item.adcoupons_out]: 'coupons',
};
const BY_RARITY: (Currency | undefined)[] = [undefined, 'common', 'rare', 'epic', 'legendary'];

function currencyOf(bag: unknown, key: string | number): Currency | undefined {
  if (bag === Manager.vo.knapsackVo) return MONEY[key];
  const row = Cfg.RoleUnlock.find({ id: Number(key), type: EQUIPMENT });
  return row && BY_RARITY[row.rarity];
}

const nothing = (): Amounts => Object.fromEntries(CURRENCIES.map((name) => [name, 0])) as Amounts;
const bags = () => [Manager.vo.knapsackVo, ModeBackpackHeroModel.instance.fragmentsPack];

/** Counts what comes in, by the bags' own reports. */
export class Purse {
  private income = nothing();
  /** By bag and key. */
  private known = new Map<string, number>();

  constructor() {
    Notifier.addListener(ListenID.Item_GoodsChange, this.onChange, this);
  }

  get held(): Amounts {
    const amounts = nothing();
    for (const bag of bags()) {
      bag.forEach(({ num }, _, key) => {
        const currency = currencyOf(bag, key);
        if (currency) amounts[currency] += num;
      });
    }
    return amounts;
  }

  /** What came since the last call. */
  takeIncome(): Amounts {
    const { income } = this;
    this.income = nothing();
    return income;
  }

  private onChange(name?: string, key?: string | number, count = 0): void {
    const bag = bags().find((one) => one?.name === name);
    if (!bag || key === undefined) return;
    const currency = currencyOf(bag, key);
    const entry = `${name} ${key}`;
    if (currency) this.income[currency] += Math.max(0, count - (this.known.get(entry) ?? 0));
    this.known.set(entry, count);
  }
}
