import { host } from '#engine';
import { Time } from '#game/framework/time/Time';

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** The later of the device's clock and the server's: what either has seen begin must not begin twice. */
const latest = (): number => Math.max(host.now(), Time.serverTimeMs);

/** The day of a moment in the device's time zone, as "2026-12-22". */
export function dateText(ms: number): string {
  const date = new Date(ms);
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** What belongs to one day: the day of the month, and beside it the whole date. */
export interface DayMark {
  curday: number;
  curdate?: string;
}

export function today(): Required<DayMark> {
  const now = latest();
  return { curday: new Date(now).getDate(), curdate: dateText(now) };
}

/** Marks of older versions have no date: their day of the month must do. */
export function isToday(mark: DayMark): boolean {
  const now = today();
  return mark.curday === now.curday && (!mark.curdate || mark.curdate === now.curdate);
}
