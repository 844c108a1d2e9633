import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { ENERGY_LIMIT } from '#game/module/ModeBackpackHero/energy/clock';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';

/** Diamonds for a chest of coins. */
const DEAREST_OFFER = 1500;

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
  const row = Cfg.RoleUnlock.find({ id: Number(key), type: RoleKind.Equipment });
  return row && BY_RARITY[row.rarity];
}

/** What the step from that level takes; none from the last one. */
const nextStep = (equipId: number, lv: number) =>
  Cfg.EquipLv.find({ equipId, lv: lv + 1 }) && Cfg.EquipLv.find({ equipId, lv });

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

  end(): void {
    Notifier.removeListener(ListenID.Item_GoodsChange, this.onChange, this);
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

  /** What is beyond the next purchase: something else is missing, or there is nothing left to buy. */
  get idle(): Amounts {
    const { ownedEquipment, fragmentsPack } = ModeBackpackHeroModel.instance;
    const next = ownedEquipment.map(({ id, lv }) => nextStep(id, lv));
    const dearest = (item: number) =>
      Math.max(0, ...next.map((step) => (step?.upgradeCost[0] === item ? step.upgradeCost[1] : 0)));
    const { held } = this;
    const idle = nothing();
    idle.energy = Math.max(0, held.energy - ENERGY_LIMIT);
    idle.coins = Math.max(0, held.coins - dearest(Item.Coin));
    idle.diamonds = Math.max(0, held.diamonds - Math.max(DEAREST_OFFER, dearest(Item.Diamond)));
    idle.coupons = held.coupons;
    ownedEquipment.forEach(({ id }, i) => {
      const left = fragmentsPack.has(id) - (next[i]?.upgradeNeedle ?? 0);
      idle[currencyOf(fragmentsPack, id)!] += Math.max(0, left);
    });
    return idle;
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
