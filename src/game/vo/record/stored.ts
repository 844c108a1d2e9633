import { StorageManager } from '#game/manager/StorageManager';
import { getRecordKey } from '#game/StorageID';
import { isJsonObject } from '../fields';

/** Returns a record from the save, or undefined if the record doesn't exist or is broken. */
export function ReadData<T extends object>(name: string): T | undefined {
  const stored = StorageManager.instance.getObject<T>(getRecordKey(name));
  return isJsonObject(stored) ? stored : undefined;
}

export function SaveData(name: string, text: string): void {
  StorageManager.instance.setString(getRecordKey(name), text);
}

export function CleanData(name: string): void {
  StorageManager.instance.remove(getRecordKey(name));
}
