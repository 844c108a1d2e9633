import { platform } from '#engine';

/** Key of the lock in the browser's storage. The game never removes it, so only the player can clear it. */
const TAB_LOCK_KEY = 'dragonPage';

/**
 * Decides which browser tab may save. All tabs share one storage, but each tab only knows what was stored when it
 * started. The lock belongs to the tab that claimed it last.
 */
export class BrowserTabLock {
  /** ID of this tab's claim. Empty if the tab hasn't claimed the lock or couldn't store its claim. */
  private id = '';

  claim(): void {
    const id = `${platform.now()}-${platform.random()}`;
    this.id = '';
    try {
      platform.store.set(TAB_LOCK_KEY, id);
      if (platform.store.get(TAB_LOCK_KEY) === id) this.id = id;
    } catch {
      // Ignore the error. If the storage is full, other tabs can't store their claims either.
    }
  }

  /** The browser tab that may save. There is none after the player has cleared the browser's storage. */
  get holder(): 'this tab' | 'another tab' | 'no tab' {
    if (this.id === '') return 'this tab';
    try {
      const id = platform.store.get(TAB_LOCK_KEY);
      if (id === null) return 'no tab';
      return id === this.id ? 'this tab' : 'another tab';
    } catch {
      // The lock can't be read, but this tab has to continue saving.
      return 'this tab';
    }
  }
}
