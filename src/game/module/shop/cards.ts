import { cardById } from '#game/config/shopCards';
import { Time } from '#game/framework/time/Time';
import type { Subscription } from './ShopRecord';

const DAY = 86_400_000;

const termOf = ({ id }: Subscription): number => cardById(id)?.days ?? 0;

const ageOf = ({ buyDay }: Subscription): number => (Time.serverTimeMs - buyDay) / DAY;

/** Days of its term that are left; the one that has begun doesn't count. */
export const daysLeft = (card: Subscription): number => termOf(card) - Math.floor(ageOf(card)) - 1;

/** It also ends for those who never claimed anything. */
export const isOver = (card: Subscription): boolean => ageOf(card) >= termOf(card);

/** The day of a claim, in server time. */
export const claimDay = (): string => new Date(Time.serverTimeMs).getMonthDay();
