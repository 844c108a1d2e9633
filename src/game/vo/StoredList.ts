import { gameManager } from '#game/framework/mvc/gameManager';

/** A list of texts that is part of the player's save. */
export class StoredList {
  constructor(private readonly key: string) {}

  has(item: string): boolean {
    return this.readItems().includes(item);
  }

  add(item: string): void {
    const list = this.readItems();
    if (!list.includes(item)) gameManager.storage.setArray(this.key, [...list, item]);
  }

  private readItems(): string[] {
    const list = gameManager.storage.getArray<string>(this.key);
    return Array.isArray(list) ? list : [];
  }
}

/** Gift codes from live streams that the player has redeemed. */
export const usedLiveStreamGiftCodes = new StoredList('received_gift_code_list');
