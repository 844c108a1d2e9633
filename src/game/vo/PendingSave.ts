import { log, system } from '#engine';
import { Time } from '#game/manager/Time';
import type { Watcher } from '#game/manager/TimeDelay';
import { VoManager } from './VoManager';

const pending = new Set<PendingSave>();
let isHidden = false;

/** A save that waits for a pause in the changes, so that a burst of them is written once. */
export class PendingSave {
  private timer: Watcher | undefined;

  constructor(
    private readonly seconds: number,
    private readonly write: () => void,
  ) {}

  /** Each call starts the wait anew. */
  schedule(seconds = this.seconds): void {
    this.timer?.cancel();
    this.timer = Time.delay(seconds, () => this.finish());
    pending.add(this);
    if (isHidden) queueMicrotask(writeAll);
  }

  /** Writes now what waits to be written. */
  flush(): void {
    if (!this.timer?.enable) return;
    this.timer.cancel();
    this.finish();
  }

  cancel(): void {
    this.timer?.cancel();
    pending.delete(this);
  }

  private finish(): void {
    pending.delete(this);
    // A player whose record is not loaded, or was wiped, has nothing to keep.
    if (!VoManager.instance.isGetData) return;
    try {
      this.write();
    } catch (error) {
      log.error('A save failed; the next change tries again', error);
    }
  }
}

function writeAll(): void {
  const { cloudPush } = VoManager.instance;
  for (const save of pending) if (save !== cloudPush) save.flush();
  // Last, and once: it sends what the others have written.
  cloudPush.flush();
}

/** What was cleared must not come back with a late save. */
export function forgetPendingSaves(): void {
  for (const save of pending) save.cancel();
}

// Out of sight no timer runs, and the page may never come back.
system.on('hide', () => {
  isHidden = true;
  writeAll();
});
system.on('show', () => {
  isHidden = false;
});
