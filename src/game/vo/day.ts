import { platform } from '#engine';
import { Time } from '#game/framework/time/Time';

const padToTwoDigits = (value: number): string => String(value).padStart(2, '0');

/**
 * Returns the time of the device or the server, whichever is later. A day that has begun on one of them therefore can't
 * begin again.
 */
const getLatestKnownTimeMs = (): number => Math.max(platform.now(), Time.serverTimeMs);

/** Formats a date in the device's time zone, such as "2026-12-22". */
export function formatDate(ms: number): string {
  const date = new Date(ms);
  return `${date.getFullYear()}-${padToTwoDigits(date.getMonth() + 1)}-${padToTwoDigits(date.getDate())}`;
}

/** The day to which daily data belongs. */
export interface DatedData {
  /** Day of the month. */
  curday: number;
  /** The whole date, such as "2026-12-22". Older saves don't contain it. */
  curdate?: string;
}

export function getToday(): Required<DatedData> {
  const now = getLatestKnownTimeMs();
  return { curday: new Date(now).getDate(), curdate: formatDate(now) };
}

export function isFromToday(data: DatedData): boolean {
  const now = getToday();
  return data.curday === now.curday && (!data.curdate || data.curdate === now.curdate);
}
