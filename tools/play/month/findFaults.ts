import { CHAPTER_COUNT } from '../../../assets/tables/facts/chapters';
import type { Day } from './Diary';
import { CURRENCIES } from './IncomeTracker';

/** Maximum number of days without a new chapter. */
const MAX_STUCK_DAYS = 3;
/** A player may have as much of a currency left over as he earns in this many days. */
const MAX_IDLE_DAYS = 7;
const MAX_ADS = 100;

/** Returns an error if the player is stuck for too long before the last chapter. */
function findStuckPeriod(days: Day[]): string[] {
  const firstStuckDay = days.findIndex(({ chapter }, i) => {
    const later = days[i + MAX_STUCK_DAYS + 1];
    return chapter < CHAPTER_COUNT && later?.chapter === chapter;
  });
  return firstStuckDay < 0
    ? []
    : [`stuck in chapter ${days[firstStuckDay].chapter + 1} from day ${firstStuckDay + 1} on`];
}

/**
 * Returns an error for each currency of which the player has too much left over. He may have as much as he has earned
 * in the last `MAX_IDLE_DAYS` days, or on average in that time for rewards that are rare.
 */
function findUnusedCurrencies(days: Day[]): string[] {
  return CURRENCIES.flatMap((currency) => {
    const sumIncome = (period: Day[]) => period.reduce((sum, { income }) => sum + income[currency], 0);
    const day = days.findIndex(({ idle }, i) => {
      const averageIncome = (MAX_IDLE_DAYS * sumIncome(days.slice(0, i + 1))) / (i + 1);
      const latestIncome = sumIncome(days.slice(Math.max(0, i + 1 - MAX_IDLE_DAYS), i + 1));
      return i >= MAX_IDLE_DAYS && idle[currency] > Math.max(averageIncome, latestIncome);
    });
    return day < 0 ? [] : [`${currency}: ${days[day].idle[currency]} lie idle on day ${day + 1}`];
  });
}

/**
 * Returns an error for each piece of equipment that players can only get with money or a hundred ads. Without either, a
 * player should have found at least a fragment of everything by the end of the month.
 */
function findUnreachableEquipment(days: Day[]): string[] {
  const { adCount, unseenEquipment } = days.at(-1)!;
  const missing = unseenEquipment.map((piece) => `${piece} never came`);
  return adCount < MAX_ADS ? missing : [...missing, `${adCount} ads were watched`];
}

/** Returns what is wrong with a month. The list is empty if it is as it should be. */
export const findFaults = (days: Day[]): string[] =>
  [findStuckPeriod, findUnusedCurrencies, findUnreachableEquipment].flatMap((find) => find(days));
