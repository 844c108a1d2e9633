import { findShopCard } from '#game/config/shopCards';
import { Time } from '#game/framework/time/Time';
import type { Subscription } from './ShopRecord';

const DAY_MS = 86_400_000;

const getValidDays = ({ id }: Subscription): number => findShopCard(id)?.validDays ?? 0;

const getAgeInDays = ({ buyDay }: Subscription): number => (Time.serverTimeMs - buyDay) / DAY_MS;

/** Returns the remaining days of the card, not counting the current one. */
export const getDaysLeft = (card: Subscription): number =>
  getValidDays(card) - Math.floor(getAgeInDays(card)) - 1;

/** Whether the card has expired. It also expires if the player has never claimed a reward. */
export const isExpired = (card: Subscription): boolean => getAgeInDays(card) >= getValidDays(card);

/** Returns today's month and day in server time. */
export const getClaimDay = (): string => new Date(Time.serverTimeMs).getMonthDay();
