import type { CompiledAnimation } from './CompiledRig';

/** An animation that is playing or queued. Callers may change its values at any time. */
export interface TrackEntry {
  readonly animation: string;
  /** Duration of one repetition in seconds. */
  readonly duration: number;
  loop: boolean;
  timeScale: number;
  /** The strength of the animation, from 0 to 1. If it is negative, the bones move in the opposite direction. */
  weight: number;
}

export class PlayingAnimation implements TrackEntry {
  timeScale = 1;
  weight = 1;
  /** Seconds since the start of the current repetition. */
  time = 0;
  /** Events up to this time have already been reported. */
  lastEventCheckTime = -1;
  isDone = false;
  nextEntry: PlayingAnimation | null = null;

  /**
   * `delay` is the minimum number of seconds until the animation starts. After that, it starts as soon as the previous
   * animation finishes its current repetition.
   */
  constructor(
    readonly animationData: CompiledAnimation,
    public loop: boolean,
    public delay = 0,
  ) {}

  get animation(): string {
    return this.animationData.name;
  }

  get duration(): number {
    return this.animationData.length;
  }
}

export interface TrackListener {
  onAnimationComplete(entry: TrackEntry): void;
  onAnimationEvent(entry: TrackEntry, event: string): void;
}

/**
 * Maximum number of repetitions that are processed in one frame. This limit is only reached if the frame is much longer
 * than the animation.
 */
const MAX_ANIMATION_REPEATS_PER_FRAME = 10;

/** Plays animations one after another. */
export class AnimationTrack {
  current: PlayingAnimation | null = null;

  constructor(private readonly listener: TrackListener) {}

  play(entry: PlayingAnimation): void {
    this.current = entry;
  }

  /**
   * Removes all animations. Listeners may also call this while they handle an event, and then receive no further
   * events.
   */
  clear(): void {
    this.current = null;
  }

  /** Adds an animation to the end of the queue. */
  queue(entry: PlayingAnimation): void {
    let last = this.current;
    while (last?.nextEntry) last = last.nextEntry;
    if (last) last.nextEntry = entry;
    else this.current = entry;
  }

  /** Advances the current animation. Returns whether anything has moved. */
  advance(seconds: number): boolean {
    const entry = this.current;
    if (!entry || (entry.isDone && !entry.nextEntry)) return false;
    if (entry.nextEntry) entry.nextEntry.delay -= seconds;
    // The animation may still have to wait, if it was queued with a delay while no other animation was playing.
    const wait = Math.min(seconds, Math.max(0, entry.delay));
    entry.delay -= wait;
    if (entry.delay > 0) return false;
    this.advanceAnimations(entry, (seconds - wait) * entry.timeScale);
    return true;
  }

  private advanceAnimations(first: PlayingAnimation, seconds: number): void {
    let entry = first;
    let remainingSeconds = seconds;
    for (let round = 0; round < MAX_ANIMATION_REPEATS_PER_FRAME; round++) {
      const end = entry.duration;
      if (!entry.isDone) {
        if (entry.time + remainingSeconds < end) {
          entry.time += remainingSeconds;
          this.fireEvents(entry);
          return;
        }
        remainingSeconds -= end - entry.time;
        entry.time = end;
        this.fireEvents(entry);
        if (this.current !== entry) return;
        if (!entry.loop) entry.isDone = true;
        this.listener.onAnimationComplete(entry);
        // A listener may have started another animation.
        if (this.current !== entry) return;
      }
      const { nextEntry } = entry;
      if (nextEntry && nextEntry.delay <= 0) {
        this.current = entry = nextEntry;
      } else if (entry.isDone) {
        return;
      } else {
        entry.time = 0;
        entry.lastEventCheckTime = -1;
        if (end <= 0) return;
      }
    }
  }

  private fireEvents(entry: PlayingAnimation): void {
    const { events } = entry.animationData;
    const { lastEventCheckTime } = entry;
    entry.lastEventCheckTime = entry.time;
    for (const [time, name] of events) {
      // A listener may have removed the animation.
      if (this.current !== entry) return;
      if (time > lastEventCheckTime && time <= entry.time) this.listener.onAnimationEvent(entry, name);
    }
  }
}
