import type { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';

export interface QueueEntry {
  type: string;
  args?: MVC.OpenArgs;
  sort: number;
}

/** The same view opens again only when its last instance is surely gone. */
const SAME_VIEW_GAP = 0.05;

/** Pop-ups that come one after another: the first entry is on the screen, the others wait. */
export class OpenQueue {
  readonly entries: QueueEntry[] = [];

  constructor(private readonly open: (path: string, args?: MVC.OpenArgs) => void) {}

  add(type: string, args: MVC.OpenArgs | undefined, sort: number): void {
    this.entries.push({ type, args, sort });
  }

  openAt(place: number): void {
    const entry = this.entries[place];
    if (entry) this.open(entry.type, entry.args);
  }

  /** A view has gone: what waited behind it is next. */
  leave(path: string): void {
    const place = this.entries.findIndex((entry) => entry.type === path);
    if (place < 0) return;
    this.entries.splice(place, 1);
    const next = this.entries[place];
    if (!next) return;
    // Meanwhile the queue may have been emptied, and filled with what somebody else opens.
    const open = (): void => {
      if (this.entries[place] === next) this.openAt(place);
    };
    Time.delay(next.type === path ? SAME_VIEW_GAP : 0, open);
  }
}
