import type { Envelope } from '#game/sdk/QuorinSdk/net/BaseNet';
import { Api } from '../wxapi/network/Api';

export const getServerTime = async (): Promise<number> => {
  const { data } = await Api.serverTime();
  const seconds = Number(data?.time);
  if (!(seconds > 0)) throw new Error('The back office tells no time');
  return seconds;
};

export const response = (code = 0, msg = '', data: object = {}): Envelope => ({ code, msg, data });

/** 1.2.3 as 12: from the second point on nothing counts. */
export const versionFormat = (version: string): number => Number.parseInt(version.replace('.', ''), 10);

const WEEKDAYS = '日一二三四五六';
const WEEKDAY_NAMES = ['', '', '周', '星期'];

/** The first run of each letter makes way for its part of the date; two letters or more ask for two digits. */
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
    .replace(/E+/, (run) => WEEKDAY_NAMES[Math.min(run.length, 3)] + WEEKDAYS[date.getDay()]);
  for (const [letter, value] of Object.entries(parts)) {
    text = text.replace(new RegExp(`${letter}+`), (run) =>
      String(value).padStart(Math.min(run.length, 2), '0'),
    );
  }
  return text.replace('S', String(date.getMilliseconds()));
}
