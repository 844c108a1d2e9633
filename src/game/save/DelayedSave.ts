import { log, system } from '#engine';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';

/** Seconds until a failed save is repeated. */
const SAVE_RETRY_DELAY_SECONDS = 30;

const scheduledSaves = new Set<DelayedSave>();
let isPageHidden = false;

/**
 * Saves after a few seconds, so that many changes in a row are saved together. When the page is hidden, it saves
 * immediately, because timers stop then and the player may never return.
 */
export class DelayedSave {
  private timer: Watcher | undefined;

  constructor(
    private readonly seconds: number,
    private readonly save: () => unknown,
  ) {}

  get isScheduled(): boolean {
    return !!this.timer?.enable;
  }

  /** Saves after a delay. Each call restarts the delay. */
  schedule(seconds = this.seconds): void {
    this.startTimer(seconds);
    if (isPageHidden) queueMicrotask(() => runScheduledSaves(scheduledSaves));
  }

  /**
   * Saves after a delay. Further calls don't restart the delay, so even data that changes all the time is saved
   * regularly.
   */
  scheduleIfNeeded(): void {
    if (!this.isScheduled) this.schedule();
  }

  retryLater(): void {
    if (!this.isScheduled) this.startTimer(SAVE_RETRY_DELAY_SECONDS);
  }

  run(): void {
    this.cancel();
    void this.saveOrRetry();
  }

  cancel(): void {
    this.timer?.cancel();
    scheduledSaves.delete(this);
  }

  private startTimer(seconds: number): void {
    this.timer?.cancel();
    this.timer = Time.delay(seconds, () => this.run());
    scheduledSaves.add(this);
  }

  private async saveOrRetry(): Promise<void> {
    try {
      await this.save();
    } catch (error) {
      // Failed requests reject with a plain response instead of an `Error`. Don't log them, because they are normal
      // while the player is offline.
      if (error instanceof Error) log.error('A save failed and will be tried again', error);
      this.retryLater();
    }
  }
}

/**
 * Saves an item bag or a record on this device. When one autosave runs, all other waiting autosaves run, too, because a
 * purchase changes several bags and records, and the player may close the page at any moment.
 */
export class Autosave extends DelayedSave {
  constructor(seconds: number, save: () => void) {
    super(seconds, () => {
      save();
      saveChangedBagsAndRecords();
    });
  }
}

/** Saves all item bags and records that have unsaved changes. */
export function saveChangedBagsAndRecords(): void {
  runScheduledSaves([...scheduledSaves].filter((save) => save instanceof Autosave));
}

export function cancelAllSaves(): void {
  for (const save of scheduledSaves) save.cancel();
}

function runScheduledSaves(saves: Iterable<DelayedSave>): void {
  for (const save of [...saves]) if (save.isScheduled) save.run();
}

system.on('hide', () => {
  isPageHidden = true;
  runScheduledSaves(scheduledSaves);
});
system.on('show', () => {
  isPageHidden = false;
});
