/** A counter's suffixes, each a thousand times the one before. */
const SUFFIXES = [' ', 'K', 'M', 'B', 'T', 'q', 'Q', 's', 'S', 'O'];

/** A count in short form: 123456 is "123K". */
export function changeNumStr(n: number, longest = 5, decimals = 1): string {
  const text = String(n);
  if (text.length <= longest) return text;
  let short = n;
  let step = 0;
  while (short > 1000 && step < SUFFIXES.length - 1) {
    short /= 1000;
    step++;
  }
  if (step === 0) return `${text} `;
  return short.toFixed(step === 1 ? 0 : decimals) + SUFFIXES[step];
}

/** The letter of each power of a thousand. */
const LETTERS = '-kmbtABCDEFGHIJMNOPQRXT';

/** A number with the letter of its thousands: 1500 is "1.5k". */
export function changeNumStrToEn(n: number): string {
  let text = String(n);
  for (let power = 1; power < LETTERS.length && n > 1000 ** power; power++)
    text = Number((n / 1000 ** power).toFixed(2)) + LETTERS[power];
  return text;
}

/** Whole part in groups of three digits, and so many digits after the point; null stands for 2. */
export function splitThousands(n: number, decimals: number | null = 0): string {
  const [whole, fraction = ''] = String(n).split('.');
  const grouped = whole!.replace(/\B(?=(\d{3})+$)/g, ',');
  const places = decimals ?? 2;
  return places ? `${grouped}.${(fraction || '0'.repeat(places)).slice(0, places)}` : grouped;
}

/** The last `width` characters, filled with zeros. */
export const prefixZero = (n: number, width: number): string => (Array(width).join('0') + n).slice(-width);

export const ToWord = (x: number): number => Math.floor(x / 50);

export const CheckSection = (min: number, x: number, max: number): boolean => min <= x && x <= max;

export const clampf = (x: number, a: number, b: number): number =>
  Math.min(Math.max(x, Math.min(a, b)), Math.max(a, b));

export const lerp = (a: number, b: number, t: number): number => a + (b - a) * t;

/** The figures of a fighter that make its battle power. */
export interface PowerFigures {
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

export function getBattlePower(of: PowerFigures): number {
  const attack =
    of.attack *
    (1 + (of.critPer / 1000) * 0.4) *
    (1 + (of.critRatio / 10000) * 0.2) *
    (1 + (of.hitRatio / 10000) * 0.2) *
    (1 + (of.ctrlRatio / 10000) * 0.2);
  const defence =
    of.hp *
    (1 + (of.resitCrit / 1000) * 0.4) *
    (1 + (of.missRatio / 10000) * 0.1) *
    (1 + (of.resitCtrl / 10000) * 0.2);
  return Math.ceil((16 * attack + defence) / 100);
}
