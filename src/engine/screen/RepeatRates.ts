/** Seconds after which a sound isn't felt as a repetition any more. */
const MEMORY = 0.5;
/** Longer sounds are tunes, which stay in tune. */
const LONGEST = 1;
const RATES = [1, 1.04, 0.97, 1.02, 0.95];
/** A row of successes climbs this scale, in semitones, again and again, while the next one comes in so many seconds. */
const SCALE = [0, 2, 4, 7, 9, 12];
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
    return climbs ? 2 ** (SCALE[turn % SCALE.length] / 12) : RATES[turn % RATES.length];
  }
}
