import { PayId } from './ids';

interface CardRow {
  /** `PayShop` row. */
  id: PayId;
  /** For so long it holds. */
  days: number;
  /** More energy comes back by itself. */
  energy: number;
  /** Sweeps a day. */
  sweeps: number;
  /** Game speeds that it opens. */
  speeds: number;
}

/** The shop's cards, by the names that others know them by, and what they bring beside their rewards. */
export const SHOP_CARDS = {
  month: { id: PayId.MonthCard, days: 30, energy: 10, sweeps: 1, speeds: 0 },
  forever: { id: PayId.LastingCard, days: 9999, energy: 30, sweeps: 3, speeds: 1 },
} satisfies Record<string, CardRow>;

export type ShopCard = keyof typeof SHOP_CARDS;
export type CardPerk = 'energy' | 'sweeps' | 'speeds';

/** Nothing when the row is no card. */
export const cardById = (id: number): Readonly<CardRow> | undefined =>
  Object.values(SHOP_CARDS).find((card) => card.id === id);
