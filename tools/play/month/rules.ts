import { CHAPTERS } from '../../../assets/tables/facts/chapters';
import type { Day } from './Diary';
import { CURRENCIES } from './Purse';

/** Days without a new chapter. */
const MOST_STUCK = 3;
/** Days whose income may lie idle. */
const MOST_IDLE = 7;
const MOST_VIDEOS = 100;

/** Before the last chapter nobody is stuck for long. */
function findStuck(days: Day[]): string[] {
  const began = days.findIndex(({ chapter }, i) => {
    const later = days[i + MOST_STUCK + 1];
    return chapter < CHAPTERS && later?.chapter === chapter;
  });
  return began < 0 ? [] : [`stuck in chapter ${days[began].chapter + 1} from day ${began + 1} on`];
}

/** No currency piles up without a use. What comes but rarely is held against the average day. */
function findPiles(days: Day[]): string[] {
  return CURRENCIES.flatMap((currency) => {
    const comeIn = (some: Day[]) => some.reduce((sum, { income }) => sum + income[currency], 0);
    const day = days.findIndex(({ idle }, i) => {
      const average = (MOST_IDLE * comeIn(days.slice(0, i + 1))) / (i + 1);
      const latest = comeIn(days.slice(Math.max(0, i + 1 - MOST_IDLE), i + 1));
      return i >= MOST_IDLE && idle[currency] > Math.max(average, latest);
    });
    return day < 0 ? [] : [`${currency}: ${days[day].idle[currency]} lie idle on day ${day + 1}`];
  });
}

/** Nothing is needed that only money or a hundred videos buy: without them he has found some of everything by the end. */
function findUnreachable(days: Day[]): string[] {
  const { videos, unseen } = days.at(-1)!;
  const missing = unseen.map((piece) => `${piece} never came`);
  return videos < MOST_VIDEOS ? missing : [...missing, `${videos} videos were watched`];
}

/** What is wrong with a month; nothing when it is as it should be. */
export const judge = (days: Day[]): string[] =>
  [findStuck, findPiles, findUnreachable].flatMap((find) => find(days));
