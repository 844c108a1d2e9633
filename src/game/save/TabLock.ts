import { host } from '#engine';

/** It isn't one of the game's own entries, so it only vanishes when the player empties the browser's storage. */
const LOCK = 'dragonPage';

/**
 * The tabs of a browser share one storage, and each knows only what was there when it started. So only one of them writes:
 * the one that has claimed the lock last.
 */
export class TabLock {
  /** Empty if this tab has not claimed the lock, or could not store it. */
  private id = '';

  claim(): void {
    const id = `${host.now()}-${host.random()}`;
    this.id = '';
    try {
      host.store.set(LOCK, id);
      if (host.store.get(LOCK) === id) this.id = id;
    } catch {
      // A storage that refuses this tab's lock refuses other tabs' locks, too.
    }
  }

  /** After the storage was emptied, nobody holds it. */
  get holder(): 'this tab' | 'another tab' | 'nobody' {
    if (this.id === '') return 'this tab';
    try {
      const id = host.store.get(LOCK);
      if (id === null) return 'nobody';
      return id === this.id ? 'this tab' : 'another tab';
    } catch {
      // A moment in which the lock can't be read is no reason to stop writing.
      return 'this tab';
    }
  }
}
