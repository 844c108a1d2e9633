import { Color, platform } from '#engine';

/** Returns a random whole number from a to b - 1. */
export const random = (a: number, b: number): number => a + Math.floor(platform.random() * (b - a));

/** Returns true with the given probability in percent. Values below 1 are treated as fractions, so 0.5 means 50%. */
export const weight = (percent: number): boolean => random(0, 100) < (percent < 1 ? percent * 100 : percent);

export const weightFloat = (chance: number): boolean => random(0, 100) < 100 * chance;

/** Returns a random element. All elements are equally likely. */
export const randomArr = <T>(list: readonly T[]): T | undefined => list[random(0, list.length)];

function swap(list: unknown[], a: number, b: number): void {
  [list[a], list[b]] = [list[b], list[a]];
}

/** Reduces the list in place to n random elements. If the list has fewer elements, it stays unchanged. */
export function getRandomSDiffInArray<T>(list: T[], n: number): T[] {
  if (list.length < n || list.length === 1) return list;
  for (let i = 0; i < n; i++) swap(list, i, random(i, list.length));
  list.length = n;
  return list;
}

const getNumbersInRange = (a: number, b: number): number[] =>
  Array.from({ length: Math.max(0, b - a + 1) }, (_, i) => a + i);

/**
 * Returns n different random whole numbers from a to b. If the range contains no more than n numbers, all of them are
 * returned in order.
 */
export function getRandomSDiff(a: number, b: number, n: number): number[] {
  const numbers = getNumbersInRange(a, b);
  return numbers.length <= n ? numbers : getRandomSDiffInArray(numbers, n);
}

/**
 * Returns n different random elements. If the list contains no more than n elements, all of them are returned in order.
 */
export const getRandomInArray = <T>(list: readonly T[], n = 1): T[] =>
  getRandomSDiff(0, list.length - 1, n).map((position) => list[position]);

/** Returns the whole numbers from a to b in random order. No number stays at its original position. */
export function getRandomListDiffArray(a: number, b: number): number[] {
  const numbers = getNumbersInRange(a, b);
  for (let k = numbers.length - 1; k > 0; k--) swap(numbers, k, random(0, k));
  return numbers;
}

/** Returns up to n different values in random order. Values that the list contains several times tend to come first. */
export function getRandomNumbersFromArray<T>(list: readonly T[], n: number): T[] {
  const shuffled = [...list];
  for (let i = shuffled.length - 1; i > 0; i--) swap(shuffled, i, random(0, i + 1));
  return [...new Set(shuffled)].slice(0, n);
}

export const getRandomColor = (): Color => new Color(random(0, 256), random(0, 256), random(0, 256));
