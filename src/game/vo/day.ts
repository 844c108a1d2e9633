import { host } from '#engine';

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** The day of a moment in the device's time zone, as "2026-12-22". */
export function dateText(ms = host.now()): string {
  const date = new Date(ms);
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** What belongs to one day: the day of the month, and beside it the whole date. */
export interface DayMark {
  curday: number;
  curdate?: string;
}

export const today = (ms = host.now()): Required<DayMark> => ({
  curday: new Date(ms).getDate(),
  curdate: dateText(ms),
});

/** Marks of older versions have no date: their day of the month must do. */
export function isToday(mark: DayMark, ms = host.now()): boolean {
  const now = today(ms);
  return mark.curday === now.curday && (!mark.curdate || mark.curdate === now.curdate);
}
