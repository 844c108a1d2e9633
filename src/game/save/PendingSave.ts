import { log, system } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';

/** Seconds until a save that failed is tried again. */
const RETRY = 30;

const pending = new Set<PendingSave>();
let isHidden = false;

/**
 * A save that waits a little, so that many changes in a row are saved once. When the page is hidden it is done at once, because
 * timers stand still then, and the page may never come back.
 */
export class PendingSave {
  private timer: Watcher | undefined;

  constructor(
    private readonly seconds: number,
    private readonly save: () => unknown,
  ) {}

  get isWaiting(): boolean {
    return !!this.timer?.enable;
  }

  /** Each call starts the wait anew. */
  schedule(seconds = this.seconds): void {
    this.wait(seconds);
    if (isHidden) queueMicrotask(() => saveNow(pending));
  }

  /** Doesn't start a running wait anew, so that what changes all the time is saved, too. */
  soon(): void {
    if (!this.isWaiting) this.schedule();
  }

  now(): void {
    this.cancel();
    void this.run();
  }

  cancel(): void {
    this.timer?.cancel();
    pending.delete(this);
  }

  private wait(seconds: number): void {
    this.timer?.cancel();
    this.timer = Time.delay(seconds, () => this.now());
    pending.add(this);
  }

  private async run(): Promise<void> {
    try {
      await this.save();
    } catch (error) {
      if (error instanceof Error) log.error('A save failed and will be tried again', error);
      if (!this.isWaiting) this.wait(RETRY);
    }
  }
}

/**
 * The save of a bag or a record to the device. The first one that is due takes all others along: a purchase changes several,
 * and the page may be closed at any moment.
 */
export class Autosave extends PendingSave {
  constructor(seconds: number, write: () => void) {
    super(seconds, () => {
      write();
      saveChanges();
    });
  }
}

/** Saves every bag and record that has changed. */
export function saveChanges(): void {
  saveNow([...pending].filter((save) => save instanceof Autosave));
}

/** After the storage was cleared, a late save would bring things back. */
export function cancelSaves(): void {
  for (const save of pending) save.cancel();
}

function saveNow(saves: Iterable<PendingSave>): void {
  for (const save of [...saves]) if (save.isWaiting) save.now();
}

system.on('hide', () => {
  isHidden = true;
  saveNow(pending);
});
system.on('show', () => {
  isHidden = false;
});
