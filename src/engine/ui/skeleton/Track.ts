import type { Motion } from './Rig';

/** An animation that plays or waits: callers may change its numbers meanwhile. */
export interface TrackEntry {
  readonly animation: string;
  /** Seconds of one round. */
  readonly duration: number;
  loop: boolean;
  timeScale: number;
  /** How much of the animation shows, 0..1; below 0 its bones go the other way. */
  alpha: number;
}

export class Entry implements TrackEntry {
  timeScale = 1;
  alpha = 1;
  /** Seconds into the present round. */
  time = 0;
  /** Events up to here have been told. */
  heard = -1;
  isDone = false;
  next: Entry | null = null;

  /** `delay`: seconds that must pass from queueing on, before the round then running is the last. */
  constructor(
    readonly motion: Motion,
    public loop: boolean,
    public delay = 0,
  ) {}

  get animation(): string {
    return this.motion.name;
  }

  get duration(): number {
    return this.motion.length;
  }
}

export interface TrackListener {
  onComplete(entry: TrackEntry): void;
  onEvent(entry: TrackEntry, event: string): void;
}

/** A frame far longer than an animation tells of this many rounds at most. */
const MOST_ROUNDS = 10;

/** Plays one animation after another. */
export class Track {
  current: Entry | null = null;

  constructor(private readonly listener: TrackListener) {}

  play(entry: Entry): void {
    this.current = entry;
  }

  /** A listener may do so while it is being told of something: then it hears no more. */
  clear(): void {
    this.current = null;
  }

  /** After what plays and waits already. */
  queue(entry: Entry): void {
    let last = this.current;
    while (last?.next) last = last.next;
    if (last) last.next = entry;
    else this.current = entry;
  }

  /** Tells whether anything moved. */
  advance(seconds: number): boolean {
    const entry = this.current;
    if (!entry || (entry.isDone && !entry.next)) return false;
    if (entry.next) entry.next.delay -= seconds;
    // Queued while nothing played.
    const wait = Math.min(seconds, Math.max(0, entry.delay));
    entry.delay -= wait;
    if (entry.delay > 0) return false;
    this.run(entry, (seconds - wait) * entry.timeScale);
    return true;
  }

  private run(first: Entry, seconds: number): void {
    let entry = first;
    let rest = seconds;
    for (let round = 0; round < MOST_ROUNDS; round++) {
      const end = entry.duration;
      if (!entry.isDone) {
        if (entry.time + rest < end) {
          entry.time += rest;
          this.tellEvents(entry);
          return;
        }
        rest -= end - entry.time;
        entry.time = end;
        this.tellEvents(entry);
        if (this.current !== entry) return;
        if (!entry.loop) entry.isDone = true;
        this.listener.onComplete(entry);
        // A listener may have started something else.
        if (this.current !== entry) return;
      }
      const { next } = entry;
      if (next && next.delay <= 0) {
        this.current = entry = next;
      } else if (entry.isDone) {
        return;
      } else {
        entry.time = 0;
        entry.heard = -1;
        if (end <= 0) return;
      }
    }
  }

  private tellEvents(entry: Entry): void {
    const { events } = entry.motion;
    const { heard } = entry;
    entry.heard = entry.time;
    for (const [time, name] of events) {
      // A listener may have taken it away.
      if (this.current !== entry) return;
      if (time > heard && time <= entry.time) this.listener.onEvent(entry, name);
    }
  }
}
