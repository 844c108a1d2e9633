import { storage } from '#engine';
import type { DeviceKey } from '#game/StorageID';

/** A list of texts that stays on this device. */
export class StoredList {
  constructor(private readonly key: DeviceKey) {}

  has(item: string): boolean {
    return this.read().includes(item);
  }

  add(item: string): void {
    const list = this.read();
    if (!list.includes(item)) storage.setItem(this.key, JSON.stringify([...list, item]));
  }

  /** A broken list is an empty one. */
  private read(): string[] {
    try {
      const list = JSON.parse(String(storage.getItem(this.key) ?? '[]'));
      return Array.isArray(list) ? list : [];
    } catch {
      return [];
    }
  }
}

/** The codes of live shows that were exchanged here. */
export const usedLiveCodes = new StoredList('received_gift_code_list');
