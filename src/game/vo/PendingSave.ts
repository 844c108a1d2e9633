import { log, system } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { StorageManager } from '#game/manager/StorageManager';
import { VoManager } from './VoManager';
import { isWritingPage, takeBack } from './writingPage';

/** Seconds until a save that failed is tried again. */
const RETRY = 30;

const pending = new Set<PendingSave>();
let isHidden = false;

/** A save that waits a little, so that a burst of changes is written once. */
export class PendingSave {
  private timer: Watcher | undefined;

  constructor(
    private readonly seconds: number,
    private readonly write: () => unknown,
  ) {}

  get isWaiting(): boolean {
    return !!this.timer?.enable;
  }

  /** Each call starts the wait anew. */
  schedule(seconds = this.seconds): void {
    this.wait(seconds);
    if (isHidden) queueMicrotask(writeAll);
  }

  /** A wait that has begun goes on: what changes all the time is written all the same. */
  soon(): void {
    if (!this.isWaiting) this.schedule();
  }

  now(): void {
    this.cancel();
    void this.finish();
  }

  cancel(): void {
    this.timer?.cancel();
    pending.delete(this);
  }

  private wait(seconds: number): void {
    this.timer?.cancel();
    this.timer = Time.delay(seconds, () => this.finish());
    pending.add(this);
  }

  private async finish(): Promise<void> {
    pending.delete(this);
    // A player whose record is not loaded, or was wiped, has nothing to keep.
    if (!VoManager.instance.isGetData) return;
    const storage = StorageManager.instance;
    try {
      if (storage.copy.isLost && isWritingPage()) takeBack();
      await this.write();
      // What has changed together is stored together: the page may die before the others' time.
      writeRecords();
      storage.copy.renew();
    } catch (error) {
      if (error instanceof Error) log.error('A save failed and will be tried again', error);
      if (!this.isWaiting) this.wait(RETRY);
    }
  }
}

/** All but the push, which sends what they have written. */
export function writeRecords(): void {
  const { pendingPush } = VoManager.instance.cloudSave;
  for (const save of [...pending]) if (save !== pendingPush && save.isWaiting) save.now();
}

function writeAll(): void {
  const { pendingPush } = VoManager.instance.cloudSave;
  writeRecords();
  // It may have room now, and the player may never come back.
  StorageManager.instance.storeLate();
  if (pendingPush.isWaiting) pendingPush.now();
}

/** What was cleared must not come back with a late save. */
export function forgetPendingSaves(): void {
  for (const save of pending) save.cancel();
}

// Out of sight no timer runs, and the page may never come back.
system.on('hide', () => {
  isHidden = true;
  writeAll();
  if (VoManager.instance.isGetData) StorageManager.instance.copy.renew();
});
system.on('show', () => {
  isHidden = false;
});
