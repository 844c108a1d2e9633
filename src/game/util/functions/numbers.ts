/** Suffixes for large numbers. The index is the power of a thousand. */
const LARGE_NUMBER_SUFFIXES = [' ', 'K', 'M', 'B', 'T', 'q', 'Q', 's', 'S', 'O'];

/** Shortens a long number, for example 123456 to "123K". */
export function changeNumStr(n: number, maxLength = 5, decimals = 1): string {
  const text = String(n);
  if (text.length <= maxLength) return text;
  let short = n;
  let step = 0;
  while (short > 1000 && step < LARGE_NUMBER_SUFFIXES.length - 1) {
    short /= 1000;
    step++;
  }
  if (step === 0) return `${text} `;
  return short.toFixed(step === 1 ? 0 : decimals) + LARGE_NUMBER_SUFFIXES[step];
}

/** Letters for large numbers. The index is the power of a thousand. */
const ENGLISH_LARGE_NUMBER_SUFFIXES = '-kmbtABCDEFGHIJMNOPQRXT';

/** Shortens a number above 1000, for example 1500 to "1.5k". */
export function changeNumStrToEn(n: number): string {
  let text = String(n);
  for (let power = 1; power < ENGLISH_LARGE_NUMBER_SUFFIXES.length && n > 1000 ** power; power++)
    text = Number((n / 1000 ** power).toFixed(2)) + ENGLISH_LARGE_NUMBER_SUFFIXES[power];
  return text;
}

/** Separates the digits into groups of three and adds the given number of decimal places (null means 2). */
export function splitThousands(n: number, decimals: number | null = 0): string {
  const [whole, fraction = ''] = String(n).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',');
  const places = decimals ?? 2;
  return places ? `${grouped}.${(fraction || '0'.repeat(places)).slice(0, places)}` : grouped;
}

/** Returns the last `width` digits of the number, padded with zeros. */
export const prefixZero = (n: number, width: number): string => String(n).padStart(width, '0').slice(-width);

export const ToWord = (x: number): number => Math.floor(x / 50);

export const CheckSection = (min: number, x: number, max: number): boolean => min <= x && x <= max;

export const clampf = (x: number, a: number, b: number): number =>
  Math.min(Math.max(x, Math.min(a, b)), Math.max(a, b));

export const lerp = (a: number, b: number, t: number): number => a + (b - a) * t;

/** The stats that determine a fighter's battle power. */
export interface PowerStats {
  attack: number;
  hp: number;
  critPer: number;
  critRatio: number;
  hitRatio: number;
  ctrlRatio: number;
  resitCrit: number;
  missRatio: number;
  resitCtrl: number;
}

export function getBattlePower(stats: PowerStats): number {
  const attack =
    stats.attack *
    (1 + (stats.critPer / 1000) * 0.4) *
    (1 + (stats.critRatio / 10000) * 0.2) *
    (1 + (stats.hitRatio / 10000) * 0.2) *
    (1 + (stats.ctrlRatio / 10000) * 0.2);
  const defence =
    stats.hp *
    (1 + (stats.resitCrit / 1000) * 0.4) *
    (1 + (stats.missRatio / 10000) * 0.1) *
    (1 + (stats.resitCtrl / 10000) * 0.2);
  return Math.ceil((16 * attack + defence) / 100);
}
