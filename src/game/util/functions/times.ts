import { host } from '#engine';
import { Time } from '#game/framework/time/Time';
import { formatStr } from '#game/language/formatStr';
import { LanguageFun } from '#game/language/LanguageFun';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const digits = (value: number, width = 2): string => String(value).padStart(width, '0');

/** How long ago something was. */
export function getLogTimeDesc(seconds: number): string {
  if (seconds < MINUTE) return formatStr('%d秒前', seconds);
  if (seconds < HOUR) return formatStr('%d分钟前', Math.floor(seconds / MINUTE));
  if (seconds < DAY) return formatStr('%d小时前', Math.floor(seconds / HOUR));
  return formatStr('%d天前', Math.floor(seconds / DAY));
}

/** The local date of a time in ms, as 2024/08/05. */
export function dateFormat(ms: number): string {
  const { year, monthStr, dateStr } = getNowFormatDate(ms);
  return `${year}/${monthStr}/${dateStr}`;
}

/** The parts of a local date; ten digits are seconds, and no time at all is the server's. */
export function getNowFormatDate(time?: number): {
  year: number;
  monthStr: string;
  dateStr: string;
  currentdate: string;
} {
  const ms = time === undefined ? Time.serverTimeMs : String(time).length === 10 ? time * 1000 : time;
  const date = new Date(ms);
  const year = date.getFullYear();
  const monthStr = digits(date.getMonth() + 1);
  const dateStr = digits(date.getDate());
  return { year, monthStr, dateStr, currentdate: `${year}-${monthStr}-${dateStr}` };
}

/** A duration on a clock's face, and in words without its empty leading parts. */
export function formatSeconds(seconds: number): {
  str: string;
  s: string;
  m: string;
  h: string;
  result?: string;
} {
  if (!(seconds > 0)) return { str: '00:00:00', s: '00', m: '00', h: '00' };
  const whole = Math.floor(seconds);
  const hours = Math.floor(whole / HOUR);
  const minutes = Math.floor((whole % HOUR) / MINUTE);
  const rest = whole % MINUTE;
  const [h, m, s] = [hours, minutes, rest].map((part) => digits(part)) as [string, string, string];
  const inWords = (value: number, unit: string) => (value ? value + LanguageFun.check(unit) : '');
  const result = inWords(hours, '小时') + inWords(minutes, '分') + rest + LanguageFun.check('秒');
  return { str: `${h}:${m}:${s}`, s, m, h, result };
}

export function secondsUntilNextDay(): number {
  const now = host.now();
  return Math.floor((new Date(now).setHours(24, 0, 0, 0) - now) / 1000);
}

/** Minutes and seconds, with the hours in front when there are any or when asked for. */
export function changeSecondToClock(seconds: number, withHours = false): string {
  const { h, m, s } = formatSeconds(seconds);
  return h !== '00' || withHours ? `${h}:${m}:${s}` : `${m}:${s}`;
}

const STANDARD_PATTERN = 'yyyy-MM-dd HH:mm:ss';

/**
 * A date in a pattern of y, M, d, H (0 to 23), h (12-hour face), m, s, q (quarter) and f (milliseconds); only the
 * first run of each letter counts. A text in the first place is the pattern.
 */
export function dateFormat2(date: Date | string = new Date(host.now()), pattern = STANDARD_PATTERN): string {
  if (typeof date === 'string') return dateFormat2(new Date(host.now()), date);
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
  // Milliseconds are a fraction: they read from the left.
  const fraction = (run: string) =>
    digits(date.getMilliseconds(), 3).padEnd(run.length, '0').slice(0, run.length);
  const filled = parts.reduce(
    (text, [letter, value]) =>
      text.replace(new RegExp(`${letter}+`), (run) => {
        const full = digits(value, run.length);
        return letter === 'y' ? full.slice(-run.length) : full;
      }),
    pattern,
  );
  return filled.replace(/f+/, fraction);
}

/** Whether two times in ms fall on one local date. */
export const isSameDay = (a: number, b: number): boolean =>
  new Date(a).toDateString() === new Date(b).toDateString();

/** Ends after so many seconds of game time. */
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
