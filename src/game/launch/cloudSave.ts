import { StorageID } from '#game/manager/StorageID';

interface Stamped {
  saveDataTime?: number;
}

/**
 * The cloud's map of stored values when it should replace the local ones: it holds a player record, and the local one is
 * missing, was never pushed, or is older. Text that isn't such a map never wins.
 */
export function cloudSaveWins(text: string, local: Stamped | null): Record<string, unknown> | null {
  try {
    const saved = JSON.parse(text);
    const record: Stamped | null = JSON.parse(saved[StorageID.UserData]);
    if (!record || typeof record !== 'object') return null;
    const localTime = local?.saveDataTime;
    return !localTime || Number(record.saveDataTime) > localTime ? saved : null;
  } catch {
    return null;
  }
}
