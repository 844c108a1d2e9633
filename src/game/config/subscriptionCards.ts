import { PayId } from './ids';

interface SubscriptionCardBenefits {
  /** Id of a row in `PayShop`. */
  id: PayId;
  durationInDays: number;
  /** How much the card raises the energy limit. */
  energy: number;
  /** Additional sweeps per day. A sweep completes a passed chapter instantly. */
  sweeps: number;
  /** Number of game speeds that the card unlocks. */
  speeds: number;
}

/**
 * The subscription cards in the shop, with the benefits that they provide in addition to their daily rewards. Other
 * modules refer to a card by its key in this object.
 */
export const SUBSCRIPTION_CARDS = {
  month: { id: PayId.MonthCard, durationInDays: 30, energy: 10, sweeps: 1, speeds: 0 },
  forever: { id: PayId.PermanentCard, durationInDays: 9999, energy: 30, sweeps: 3, speeds: 1 },
} satisfies Record<string, SubscriptionCardBenefits>;

export type SubscriptionCard = keyof typeof SUBSCRIPTION_CARDS;
export type CardBenefit = 'energy' | 'sweeps' | 'speeds';

/** Returns the benefits of a card, or undefined if the product isn't a card. */
export const findSubscriptionCard = (id: number): Readonly<SubscriptionCardBenefits> | undefined =>
  Object.values(SUBSCRIPTION_CARDS).find((card) => card.id === id);
