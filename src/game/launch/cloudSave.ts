import { log } from '#engine';
import { Manager } from '#game/manager/Manager';
import { StorageID } from '#game/manager/StorageID';
import { type Fields, isFields } from '#game/vo/kinds';

interface Stamped {
  saveDataTime?: number;
}

/**
 * The cloud's map of stored values when it should replace the local ones: it holds a player record, and the local one is
 * missing, was never pushed, or is older. Text that isn't such a map never wins.
 */
export function cloudSaveWins(text: string, local: Stamped | null): Fields | null {
  try {
    const saved = JSON.parse(text);
    const record = JSON.parse(saved[StorageID.UserData]);
    if (!isFields(record)) return null;
    const localTime = local?.saveDataTime;
    return !localTime || Number(record.saveDataTime) > localTime ? saved : null;
  } catch {
    return null;
  }
}

/** Puts the cloud's texts in the place of the local ones. */
export function takeCloudSave({ [StorageID.UserData]: record, ...others }: Fields): void {
  try {
    // The record goes last: with its old time stamp the next login tries again.
    for (const [key, value] of Object.entries({ ...others, [StorageID.UserData]: record }))
      if (typeof value === 'string' && value) Manager.storage.setString(key, value);
  } catch (error) {
    Manager.vo.isCloudRead = false;
    log.error('The cloud save could not be taken over and stays as it is', error);
  }
}
