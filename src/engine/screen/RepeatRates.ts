/** Seconds after which a sound isn't felt as a repetition any more. */
const MEMORY = 0.4;
/** Longer sounds are tunes, which stay in tune. */
const LONGEST = 1;
/** In semitones: hits that ring stay within the music's key. */
const STEPS = [0, 2, -2, 0, -2, 2];
/** A row of successes climbs a scale, and a long one sings on, while the next comes in so many seconds. */
const SCALE = [0, 2, 4, 7, 9, 12];
const SONG = [7, 4, 7, 9, 7, 4, 0, 2, 4, 9, 5, 9, 12, 9, 7, 4, 5, 2];
const PATIENCE = 1.6;

/** The same shot a dozen times a second rattles like a machine: each repetition has a pitch of its own. */
export class RepeatRates<Clip extends object> {
  private readonly last = new WeakMap<Clip, { at: number; turn: number }>();

  /** How fast to play the clip now; all times in seconds. */
  next(clip: Clip, now: number, length: number, climbs = false): number {
    if (length > LONGEST) return 1;
    const last = this.last.get(clip);
    const isSoon = last && now - last.at < (climbs ? PATIENCE : MEMORY);
    const turn = isSoon ? last.turn + 1 : 0;
    this.last.set(clip, { at: now, turn });
    const step = climbs
      ? (SCALE[turn] ?? SONG[(turn - SCALE.length) % SONG.length])
      : STEPS[turn % STEPS.length];
    return 2 ** (step / 12);
  }
}
