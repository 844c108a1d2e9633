import { storage } from '#engine';
import type { DeviceKey } from '#game/StorageID';

/** What the tasks keep on this device; the values are the keys. */
export enum TaskSaveType {
  Day = 'GameTaskDay',
  Week = 'GameTaskWeek',
  Achieve = 'GameTaskAchieve',
  /** Points by period. */
  Points = 'TaskProgressData',
  /** Claimed tasks. */
  Claimed = 'SaveGetTaskId',
  /** Claimed boxes. */
  Boxes = 'SaveProgressId',
}

/** What was read last of each, by its text: fights count every kill. */
const known: Partial<Record<TaskSaveType, { text: string; list: readonly unknown[] }>> = {};

const keyOf = (store: TaskSaveType): DeviceKey => `${store}`;

/** A broken list is an empty one. */
export function readList<T>(store: TaskSaveType): readonly T[] {
  const text = String(storage.getItem(keyOf(store)) || '[]');
  if (known[store]?.text !== text) known[store] = { text, list: parse(text) };
  return known[store]!.list as readonly T[];
}

function parse(text: string): readonly unknown[] {
  try {
    const list = JSON.parse(text);
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

export const writeList = (store: TaskSaveType, list: readonly unknown[]): void =>
  storage.setItem(keyOf(store), JSON.stringify(list));

export const readCounts = (store: TaskSaveType): Map<number, number> => new Map(readList(store));
