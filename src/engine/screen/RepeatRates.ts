/** Seconds after which a sound isn't felt as a repetition any more. */
const MEMORY = 0.5;
/** Longer sounds are tunes, which stay in tune. */
const LONGEST = 1;
const RATES = [1, 1.04, 0.97, 1.02, 0.95];

/** The same shot a dozen times a second rattles like a machine: each repetition has a pitch of its own. */
export class RepeatRates<Clip extends object> {
  private readonly last = new WeakMap<Clip, { at: number; turn: number }>();

  /** How fast to play the clip now; all times in seconds. */
  next(clip: Clip, now: number, length: number): number {
    if (length > LONGEST) return 1;
    const last = this.last.get(clip);
    const turn = last && now - last.at < MEMORY ? (last.turn + 1) % RATES.length : 0;
    this.last.set(clip, { at: now, turn });
    return RATES[turn];
  }
}
