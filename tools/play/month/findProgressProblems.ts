import { CHAPTER_COUNT } from '../../../assets/tables/facts/chapters';
import { CURRENCIES } from './IncomeTracker';
import type { Day } from './ProgressLog';

/** Maximum number of days without a new chapter. */
const MAX_STUCK_DAYS = 3;
/** A player may have unused currency, but not more than the income of this many days. */
const MAX_SAVINGS_IN_DAYS_OF_INCOME = 7;
const MAX_ADS_PER_MONTH = 100;

/** Returns an error if the player is stuck for too long before the last chapter. */
function findStandstillProblems(days: Day[]): string[] {
  const firstStuckDay = days.findIndex(({ chapter }, i) => {
    const later = days[i + MAX_STUCK_DAYS + 1];
    return chapter < CHAPTER_COUNT && later?.chapter === chapter;
  });
  return firstStuckDay < 0
    ? []
    : [`stuck in chapter ${days[firstStuckDay].chapter + 1} from day ${firstStuckDay + 1} on`];
}

/**
 * Returns an error for each currency with too high an unused amount. The limit is the income of the last
 * `MAX_SAVINGS_IN_DAYS_OF_INCOME` days, or the average income for the same number of days if that is more.
 */
function findUnspentCurrencyProblems(days: Day[]): string[] {
  return CURRENCIES.flatMap((currency) => {
    const sumIncome = (period: Day[]) => period.reduce((sum, { income }) => sum + income[currency], 0);
    const day = days.findIndex(({ idle }, i) => {
      const averageIncome = (MAX_SAVINGS_IN_DAYS_OF_INCOME * sumIncome(days.slice(0, i + 1))) / (i + 1);
      const latestIncome = sumIncome(days.slice(Math.max(0, i + 1 - MAX_SAVINGS_IN_DAYS_OF_INCOME), i + 1));
      return i >= MAX_SAVINGS_IN_DAYS_OF_INCOME && idle[currency] > Math.max(averageIncome, latestIncome);
    });
    return day < 0 ? [] : [`${currency}: ${days[day].idle[currency]} were left unused on day ${day + 1}`];
  });
}

/**
 * Returns an error for each piece of equipment for which the player hasn't found any fragment by the end of the month.
 * Also returns an error if the player watched a hundred ads, because players must be able to find everything with fewer
 * ads and without paying.
 */
function findEquipmentAndAdProblems(days: Day[]): string[] {
  const { watchedAdCount, undiscoveredEquipmentNames } = days.at(-1)!;
  const missing = undiscoveredEquipmentNames.map((piece) => `no fragment of ${piece} was found`);
  return watchedAdCount < MAX_ADS_PER_MONTH ? missing : [...missing, `${watchedAdCount} ads were watched`];
}

/** Returns what is wrong with a month of play, or an empty list if nothing is wrong. */
export const findProgressProblems = (days: Day[]): string[] =>
  [findStandstillProblems, findUnspentCurrencyProblems, findEquipmentAndAdProblems].flatMap((find) =>
    find(days),
  );
