import { md5 } from 'js-md5';
import LZString from 'lz-string';

/** Returns the length of a text. Wide characters, such as Chinese ones, count twice. */
export function chkstrlen(text: string): number {
  let length = 0;
  for (let i = 0; i < text.length; i++) length += text.charCodeAt(i) > 255 ? 2 : 1;
  return length;
}

export const charString = (text: string, n: number): string => text.repeat(n);

/** Returns the fields as a query string, without encoding their values. */
export const objectToQueryString = (fields: object): string =>
  Object.entries(fields)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');

export function getBattleSign(fields: Record<string, unknown>, secret: string): string {
  const sorted = Object.fromEntries(Object.entries(fields).sort(([a], [b]) => (a < b ? -1 : 1)));
  return md5(`${objectToQueryString(sorted)}&${secret}`).toUpperCase();
}

export const compressByLzstring = (text: string): string => LZString.compressToBase64(text);

export const deCompressByLzstring = (text: string): string => LZString.decompressFromBase64(text);

/** Compares two version numbers. The result is negative if a is older than b, and 0 if they are equal. */
export function compareVersion(a: string, b: string): number {
  const [left, right] = [a, b].map((version) =>
    version.split('.').map((part) => Number.parseInt(part, 10) || 0),
  );
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = (left[i] ?? 0) - (right[i] ?? 0);
    if (difference) return difference;
  }
  return 0;
}
