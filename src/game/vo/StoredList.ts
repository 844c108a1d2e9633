import { services } from '#game/framework/mvc/services';

/** A list of texts that is part of the player's save. */
export class StoredList {
  constructor(private readonly key: string) {}

  has(item: string): boolean {
    return this.read().includes(item);
  }

  add(item: string): void {
    const list = this.read();
    if (!list.includes(item)) services.storage.setArray(this.key, [...list, item]);
  }

  private read(): string[] {
    const list = services.storage.getArray<string>(this.key);
    return Array.isArray(list) ? list : [];
  }
}

/** Gift codes from live streams that the player has redeemed. */
export const usedLiveGiftCodes = new StoredList('received_gift_code_list');
