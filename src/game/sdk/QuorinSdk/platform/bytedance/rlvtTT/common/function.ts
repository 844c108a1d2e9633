import type { ServerResponse } from '#game/sdk/QuorinSdk/net/BaseNet';
import { Api } from '../wxapi/network/Api';

export const getServerTime = async (): Promise<number> => {
  const { data } = await Api.serverTime();
  const seconds = Number(data?.time);
  if (!(seconds > 0)) throw new Error('The backend server returned no valid time');
  return seconds;
};

export const response = (code = 0, msg = '', data: object = {}): ServerResponse => ({ code, msg, data });

/**
 * Converts a version to a number. For example, 1.2.3 becomes 12, because everything after the second dot is ignored.
 */
export const versionFormat = (version: string): number => Number.parseInt(version.replace('.', ''), 10);

const WEEKDAY_CHARACTERS = '日一二三四五六';
const WEEKDAY_PREFIXES = ['', '', '周', '星期'];

/**
 * Formats a date. Letters in the pattern, such as `MM`, are replaced with that part of the date, but only where they
 * first occur. If a letter is repeated, the number is padded to two digits.
 */
export function formatDate(date: Date, pattern: string): string {
  const parts: Record<string, number> = {
    M: date.getMonth() + 1,
    d: date.getDate(),
    h: date.getHours() % 12 || 12,
    H: date.getHours(),
    m: date.getMinutes(),
    s: date.getSeconds(),
    q: Math.floor(date.getMonth() / 3) + 1,
  };
  let text = pattern
    .replace(/y+/, (run) => String(date.getFullYear()).slice(-Math.min(run.length, 4)))
    .replace(/E+/, (run) => WEEKDAY_PREFIXES[Math.min(run.length, 3)] + WEEKDAY_CHARACTERS[date.getDay()]);
  for (const [letter, value] of Object.entries(parts)) {
    text = text.replace(new RegExp(`${letter}+`), (run) =>
      String(value).padStart(Math.min(run.length, 2), '0'),
    );
  }
  return text.replace('S', String(date.getMilliseconds()));
}
