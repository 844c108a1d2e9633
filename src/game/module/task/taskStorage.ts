import { storage } from '#engine';
import type { TaskSaveType } from '#game/StorageID';

/**
 * The latest task data by storage key: the stored text, and the list that was parsed from it. Fights count every kill,
 * so parsing the text each time would be slow.
 */
const cache: Partial<Record<TaskSaveType, { text: string; list: readonly unknown[] }>> = {};

/** Returns the list that is stored under this key, or an empty list if the stored text is invalid. */
export function readTaskList<T>(store: TaskSaveType): readonly T[] {
  const text = String(storage.getItem(store) || '[]');
  if (cache[store]?.text !== text) cache[store] = { text, list: parseList(text) };
  return cache[store]!.list as readonly T[];
}

function parseList(text: string): readonly unknown[] {
  try {
    const list = JSON.parse(text);
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

export const writeTaskList = (store: TaskSaveType, list: readonly unknown[]): void =>
  storage.setItem(store, JSON.stringify(list));

export const readTaskCountsById = (store: TaskSaveType): Map<number, number> => new Map(readTaskList(store));
