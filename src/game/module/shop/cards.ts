import { PayId } from '#game/config/ids';
import { Time } from '#game/framework/time/Time';
import type { Subscription } from './ShopRecord';

/** The cards by the names that others know them by. */
export const Card = { month: PayId.MonthCard, forever: PayId.LastingCard } as const;

const DAY = 86_400_000;

/** Days for which a card holds. */
export const termOf = (row: number): number => (row === Card.month ? 30 : 9999);

const ageOf = ({ buyDay }: Subscription): number => (Time.serverTimeMs - buyDay) / DAY;

/** Days of its term that are left; the one that has begun doesn't count. */
export const daysLeft = (card: Subscription): number => termOf(card.id) - Math.floor(ageOf(card)) - 1;

/** It also ends for those who never claimed anything. */
export const isOver = (card: Subscription): boolean => ageOf(card) >= termOf(card.id);

/** The day of a claim, in server time. */
export const claimDay = (): string => new Date(Time.serverTimeMs).getMonthDay();
