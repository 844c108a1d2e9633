import type { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';

export interface QueuedView {
  type: string;
  args?: MVC.OpenArgs;
  sort: number;
}

/** Seconds before the same view is opened again. By then, its previous instance has been destroyed. */
const VIEW_REOPEN_DELAY_SECONDS = 0.05;

/** Pop-ups that open one after another. The first entry is open, and the others are waiting. */
export class ViewQueue {
  readonly entries: QueuedView[] = [];

  constructor(private readonly openNext: (path: string, args?: MVC.OpenArgs) => void) {}

  add(type: string, args: MVC.OpenArgs | undefined, sort: number): void {
    this.entries.push({ type, args, sort });
  }

  openEntryAt(index: number): void {
    const entry = this.entries[index];
    if (entry) this.openNext(entry.type, entry.args);
  }

  /** Removes a view from the queue and opens the next one. */
  remove(path: string): void {
    const index = this.entries.findIndex((entry) => entry.type === path);
    if (index < 0) return;
    this.entries.splice(index, 1);
    const next = this.entries[index];
    if (!next) return;
    // Don't open the next view if the queue was cleared and filled again during the delay.
    const openNext = (): void => {
      if (this.entries[index] === next) this.openEntryAt(index);
    };
    Time.delay(next.type === path ? VIEW_REOPEN_DELAY_SECONDS : 0, openNext);
  }
}
