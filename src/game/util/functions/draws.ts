import { Color, host } from '#engine';

/** A whole number from a to b - 1. */
export const random = (a: number, b: number): number => a + Math.floor(host.random() * (b - a));

/** True in so many of 100 cases; a value below 1 is a fraction. */
export const weight = (percent: number): boolean => random(0, 100) < (percent < 1 ? percent * 100 : percent);

export const weightFloat = (chance: number): boolean => random(0, 100) < 100 * chance;

/** One element, each as likely as the others. */
export const randomArr = <T>(list: readonly T[]): T | undefined => list[random(0, list.length)];

function swap(list: unknown[], a: number, b: number): void {
  [list[a], list[b]] = [list[b], list[a]];
}

/** Leaves n elements of the list, drawn at random, in place; a list that is too short stays as it is. */
export function getRandomSDiffInArray<T>(list: T[], n: number): T[] {
  if (list.length < n || list.length === 1) return list;
  for (let i = 0; i < n; i++) swap(list, i, random(i, list.length));
  list.length = n;
  return list;
}

const wholeNumbers = (a: number, b: number): number[] =>
  Array.from({ length: Math.max(0, b - a + 1) }, (_, i) => a + i);

/** n different whole numbers from a to b; all of them, in order, when there are no more. */
export function getRandomSDiff(a: number, b: number, n: number): number[] {
  const numbers = wholeNumbers(a, b);
  return numbers.length <= n ? numbers : getRandomSDiffInArray(numbers, n);
}

/** n different elements; all of them, in order, when there are no more. */
export const getRandomInArray = <T>(list: readonly T[], n = 1): T[] =>
  getRandomSDiff(0, list.length - 1, n).map((position) => list[position]);

/** The whole numbers from a to b, none of them in its own place. */
export function getRandomListDiffArray(a: number, b: number): number[] {
  const numbers = wholeNumbers(a, b);
  for (let k = numbers.length - 1; k > 0; k--) swap(numbers, k, random(0, k));
  return numbers;
}

/** Up to n different values in random order; a value that the list holds more often comes earlier. */
export function getRandomNumbersFromArray<T>(list: readonly T[], n: number): T[] {
  const shuffled = [...list];
  for (let i = shuffled.length - 1; i > 0; i--) swap(shuffled, i, random(0, i + 1));
  return [...new Set(shuffled)].slice(0, n);
}

export const getRandomColor = (): Color => new Color(random(0, 256), random(0, 256), random(0, 256));
