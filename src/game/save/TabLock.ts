import { host } from '#engine';

/** The game never removes this entry, so it is only missing if the player has cleared the browser's storage. */
const LOCK_KEY = 'dragonPage';

/**
 * Decides which tab of a browser may write. All tabs share one storage, but each of them only knows what was stored
 * when it started. The tab that has claimed the lock last holds it.
 */
export class TabLock {
  /** Empty if this tab has not claimed the lock, or couldn't store it. */
  private id = '';

  claim(): void {
    const id = `${host.now()}-${host.random()}`;
    this.id = '';
    try {
      host.store.set(LOCK_KEY, id);
      if (host.store.get(LOCK_KEY) === id) this.id = id;
    } catch {
      // A storage that rejects the lock of this tab also rejects those of other tabs.
    }
  }

  /** The tab that may write: 'no tab' after the player has cleared the storage. */
  get holder(): 'this tab' | 'another tab' | 'no tab' {
    if (this.id === '') return 'this tab';
    try {
      const id = host.store.get(LOCK_KEY);
      if (id === null) return 'no tab';
      return id === this.id ? 'this tab' : 'another tab';
    } catch {
      // A failed read is no reason to stop writing.
      return 'this tab';
    }
  }
}
