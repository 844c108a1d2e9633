/**
 * Returns a deep copy. Lists stay lists, and all other objects become plain objects. Shared and circular references are
 * preserved.
 */
export const deepCopy = <T>(value: T): T => copyRecursively(value, new Map());

function copyRecursively<T>(value: T, copies: Map<unknown, unknown>): T {
  if (typeof value !== 'object' || value === null) return value;
  const existingCopy = copies.get(value);
  if (existingCopy) return existingCopy as T;
  const copy = (Array.isArray(value) ? [] : {}) as T;
  copies.set(value, copy);
  for (const name of Object.keys(value) as (keyof T)[]) copy[name] = copyRecursively(value[name], copies);
  return copy;
}

/** Removes the first occurrence of the item. */
export const deleteArrItem = <T>(list: T[], item: T): void => void list.delete(item);

/** Removes the first element whose fields have the given values. "1" and 1 are treated as equal. */
export function deleteArrItemFromAtr<T extends object>(list: T[], fields: Partial<T>): void {
  const index = list.findIndex((each) =>
    Object.entries(fields).every(([name, value]) => String(each[name as keyof T]) === String(value)),
  );
  if (index >= 0) list.splice(index, 1);
}

export const hasIntersection = <T>(a: readonly T[], b: readonly T[]): boolean =>
  a.some((each) => b.includes(each));

/** Returns the number of elements in the first list that are also in the second one. */
export const intersectionSize = <T>(a: readonly T[], b: readonly T[]): number =>
  a.filter((each) => b.includes(each)).length;

/**
 * Sorts in place by swapping neighbours, so that equal elements keep their order. Returns whether anything was moved.
 */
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

/** Groups the elements by the value of a field. */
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

/**
 * Searches a sorted list with a binary search. Returns the index at which the search ended, even if the list doesn't
 * contain the item.
 */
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
