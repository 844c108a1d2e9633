/**
 * A structural copy: lists stay lists, every other object becomes a plain map. What the source holds twice, or inside
 * itself, the copy does too.
 */
export const deepCopy = <T>(value: T): T => copyWith(value, new Map());

function copyWith<T>(value: T, copies: Map<unknown, unknown>): T {
  if (typeof value !== 'object' || value === null) return value;
  const known = copies.get(value);
  if (known) return known as T;
  const copy = (Array.isArray(value) ? [] : {}) as T;
  copies.set(value, copy);
  for (const name of Object.keys(value) as (keyof T)[]) copy[name] = copyWith(value[name], copies);
  return copy;
}

/** A place below 0 is none. */
function deleteAt(list: unknown[], place: number): void {
  if (place >= 0) list.splice(place, 1);
}

/** Removes the first occurrence. */
export const deleteArrItem = <T>(list: T[], item: T): void => deleteAt(list, list.indexOf(item));

/** Removes the first element that has all these fields; "1" and 1 count as the same. */
export const deleteArrItemFromAtr = <T extends object>(list: T[], fields: Partial<T>): void =>
  deleteAt(
    list,
    list.findIndex((each) =>
      Object.entries(fields).every(([name, value]) => String(each[name as keyof T]) === String(value)),
    ),
  );

export const hasIntersection = <T>(a: readonly T[], b: readonly T[]): boolean =>
  a.some((each) => b.includes(each));

/** How many elements of the first list are in the second. */
export const intersectionSize = <T>(a: readonly T[], b: readonly T[]): number =>
  a.filter((each) => b.includes(each)).length;

/** Sorts in place by swapping neighbours, so equal ones keep their order; true when anything moved. */
export function sort<T>(list: T[], mustSwap: (first: T, second: T) => boolean): boolean {
  let hasMoved = false;
  for (let end = list.length - 1; end > 0; end--) {
    let hasSwapped = false;
    for (let i = 0; i < end; i++) {
      const [first, second] = [list[i], list[i + 1]];
      if (!mustSwap(first, second)) continue;
      list[i] = second;
      list[i + 1] = first;
      hasSwapped = hasMoved = true;
    }
    if (!hasSwapped) break;
  }
  return hasMoved;
}

/** The elements by what they hold under the key. */
export function classificationArray<T extends object>(
  list: T[] | Record<string, T>,
  key: keyof T,
): Record<string, T[]> {
  const groups: Record<string, T[]> = {};
  for (const each of Object.values<T>(list)) {
    if (!each) continue;
    const name = String(each[key]);
    groups[name] ??= [];
    groups[name].push(each);
  }
  return groups;
}

export const obj2Array = <T>(map: Record<string, T>): T[] => Object.values(map);

/** Where the halving search for the item ended. */
export function binarySearch<T>(item: T, sorted: readonly T[], compare: (a: T, b: T) => number): number {
  let low = 0;
  let high = sorted.length - 1;
  let middle = 0;
  while (low <= high) {
    middle = Math.floor((low + high + 1) / 2);
    const order = compare(item, sorted[middle]);
    if (order === 0) break;
    if (order < 0) high = middle - 1;
    else low = middle + 1;
  }
  return middle;
}
