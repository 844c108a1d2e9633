import { StorageManager } from '#game/manager/StorageManager';
import { StorageID } from '#game/StorageID';
import { isFields } from '../kinds';

export const keyOf = (name: string): string => `${StorageID.GameTag}-Record-${name}`;

/** The stored record of that name; nothing when there is none, or none that can be read. */
export function ReadData<T extends object>(name: string): T | undefined {
  const stored = StorageManager.instance.getObject<T>(keyOf(name));
  return isFields(stored) ? stored : undefined;
}

export function SaveData(name: string, text: string): void {
  StorageManager.instance.setString(keyOf(name), text);
}

export function CleanData(name: string): void {
  StorageManager.instance.remove(keyOf(name));
}
