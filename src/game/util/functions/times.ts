import { platform } from '#engine';
import { Time } from '#game/framework/time/Time';
import { formatStr } from '#game/language/formatStr';
import { LanguageFun } from '#game/language/LanguageFun';

const SECONDS_PER_MINUTE = 60;
const SECONDS_PER_HOUR = 60 * SECONDS_PER_MINUTE;
const SECONDS_PER_DAY = 24 * SECONDS_PER_HOUR;

const padWithZeros = (value: number, width = 2): string => String(value).padStart(width, '0');

/** Returns a text such as "5 minutes ago" in the player's language. */
export function getLogTimeDesc(seconds: number): string {
  if (seconds < SECONDS_PER_MINUTE) return formatStr('%d秒前', seconds);
  if (seconds < SECONDS_PER_HOUR) return formatStr('%d分钟前', Math.floor(seconds / SECONDS_PER_MINUTE));
  if (seconds < SECONDS_PER_DAY) return formatStr('%d小时前', Math.floor(seconds / SECONDS_PER_HOUR));
  return formatStr('%d天前', Math.floor(seconds / SECONDS_PER_DAY));
}

/** Formats a time in ms as a local date, for example 2024/08/05. */
export function dateFormat(ms: number): string {
  const { year, monthStr, dateStr } = getNowFormatDate(ms);
  return `${year}/${monthStr}/${dateStr}`;
}

/**
 * Returns the parts of a local date. A time with ten digits is in seconds, all others are in ms. Without a time, the
 * current server time is used.
 */
export function getNowFormatDate(time?: number): {
  year: number;
  monthStr: string;
  dateStr: string;
  currentdate: string;
} {
  const ms = time === undefined ? Time.serverTimeMs : String(time).length === 10 ? time * 1000 : time;
  const date = new Date(ms);
  const year = date.getFullYear();
  const monthStr = padWithZeros(date.getMonth() + 1);
  const dateStr = padWithZeros(date.getDate());
  return { year, monthStr, dateStr, currentdate: `${year}-${monthStr}-${dateStr}` };
}

/** Formats a duration in two ways: as hh:mm:ss, and as a text in which hours and minutes are omitted if they are 0. */
export function formatSeconds(seconds: number): {
  str: string;
  s: string;
  m: string;
  h: string;
  result?: string;
} {
  if (!(seconds > 0)) return { str: '00:00:00', s: '00', m: '00', h: '00' };
  const wholeSeconds = Math.floor(seconds);
  const hours = Math.floor(wholeSeconds / SECONDS_PER_HOUR);
  const minutes = Math.floor((wholeSeconds % SECONDS_PER_HOUR) / SECONDS_PER_MINUTE);
  const remainingSeconds = wholeSeconds % SECONDS_PER_MINUTE;
  const [h, m, s] = [hours, minutes, remainingSeconds].map((part) => padWithZeros(part));
  const formatUnit = (value: number, unit: string) => (value ? value + LanguageFun.check(unit) : '');
  const result =
    formatUnit(hours, '小时') + formatUnit(minutes, '分') + remainingSeconds + LanguageFun.check('秒');
  return { str: `${h}:${m}:${s}`, s, m, h, result };
}

export function secondsUntilNextDay(): number {
  const now = platform.now();
  return Math.floor((new Date(now).setHours(24, 0, 0, 0) - now) / 1000);
}

/** Formats a duration as mm:ss. Hours are added if there are any, or if `withHours` is true. */
export function changeSecondToClock(seconds: number, withHours = false): string {
  const { h, m, s } = formatSeconds(seconds);
  return h !== '00' || withHours ? `${h}:${m}:${s}` : `${m}:${s}`;
}

const DEFAULT_DATE_PATTERN = 'yyyy-MM-dd HH:mm:ss';

/**
 * Formats a date. The pattern can contain y, M, d, H (0 to 23), h (12-hour clock), m, s, q (quarter) and f
 * (milliseconds). Only the first group of each letter is replaced. If the first argument is a string, it is used as the
 * pattern for the current time.
 */
export function dateFormat2(
  date: Date | string = new Date(platform.now()),
  pattern = DEFAULT_DATE_PATTERN,
): string {
  if (typeof date === 'string') return dateFormat2(new Date(platform.now()), date);
  const hours = date.getHours();
  const parts: [letter: string, value: number][] = [
    ['y', date.getFullYear()],
    ['M', date.getMonth() + 1],
    ['d', date.getDate()],
    ['H', hours],
    ['h', hours > 12 ? hours - 12 : hours],
    ['m', date.getMinutes()],
    ['s', date.getSeconds()],
    ['q', Math.floor(date.getMonth() / 3) + 1],
  ];
  // Each "f" stands for one decimal place of the seconds, so a single "f" means tenths of a second.
  const fraction = (run: string) =>
    padWithZeros(date.getMilliseconds(), 3).padEnd(run.length, '0').slice(0, run.length);
  const filled = parts.reduce(
    (text, [letter, value]) =>
      text.replace(new RegExp(`${letter}+`), (run) => {
        const full = padWithZeros(value, run.length);
        return letter === 'y' ? full.slice(-run.length) : full;
      }),
    pattern,
  );
  return filled.replace(/f+/, fraction);
}

/** Whether two times in ms have the same local date. */
export const isSameDay = (a: number, b: number): boolean =>
  new Date(a).toDateString() === new Date(b).toDateString();

/** Resolves after the given number of seconds of game time. */
export const waitForSecends = (seconds: number): Promise<void> =>
  new Promise((resolve) => {
    Time.delay(seconds, () => resolve());
  });

export async function delayForEachAsync<T>(
  list: readonly T[],
  visit: (element: T, position: number, list: readonly T[]) => void,
  seconds = 0,
): Promise<void> {
  for (const [position, element] of list.entries()) {
    visit(element, position, list);
    await waitForSecends(seconds);
  }
}
