import { findSubscriptionCard } from '#game/config/subscriptionCards';
import { Time } from '#game/framework/time/Time';
import type { Subscription } from './PurchaseRecord';

const MS_PER_DAY = 86_400_000;

const getDurationInDays = ({ id }: Subscription): number => findSubscriptionCard(id)?.durationInDays ?? 0;

const getDaysSincePurchase = ({ buyDay }: Subscription): number => (Time.serverTimeMs - buyDay) / MS_PER_DAY;

/** Returns how many more days a card is valid, not counting today. */
export const getDaysLeft = (card: Subscription): number =>
  getDurationInDays(card) - Math.floor(getDaysSincePurchase(card)) - 1;

/** Whether a card has expired. Cards expire even if the player has never claimed a reward. */
export const isSubscriptionExpired = (card: Subscription): boolean =>
  getDaysSincePurchase(card) >= getDurationInDays(card);

/** Returns the current month and day in server time. */
export const getCurrentMonthAndDay = (): string => new Date(Time.serverTimeMs).getMonthDay();
