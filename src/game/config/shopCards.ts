import { PayId } from './ids';

interface ShopCardInfo {
  /** Id of a row in `PayShop`. */
  id: PayId;
  validDays: number;
  /** Increases the limit up to which energy regenerates. */
  energy: number;
  /** Additional sweeps per day. */
  sweeps: number;
  /** Number of game speeds that the card unlocks. */
  speeds: number;
}

/**
 * The shop's cards and their benefits, in addition to their rewards. Other modules refer to the cards by these names.
 */
export const SHOP_CARDS = {
  month: { id: PayId.MonthCard, validDays: 30, energy: 10, sweeps: 1, speeds: 0 },
  forever: { id: PayId.PermanentCard, validDays: 9999, energy: 30, sweeps: 3, speeds: 1 },
} satisfies Record<string, ShopCardInfo>;

export type ShopCard = keyof typeof SHOP_CARDS;
export type CardBenefit = 'energy' | 'sweeps' | 'speeds';

/** Returns undefined if the row isn't a card. */
export const findShopCard = (id: number): Readonly<ShopCardInfo> | undefined =>
  Object.values(SHOP_CARDS).find((card) => card.id === id);
