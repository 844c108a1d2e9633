/** Seconds after which a sound no longer counts as a repetition. */
const MAX_REPEAT_INTERVAL_SECONDS = 0.4;
/** Longer sounds are melodies and always keep their pitch. */
const MAX_EFFECT_SECONDS = 1;
/** Pitch changes of successive repetitions in semitones, chosen so that ringing hits stay in the key of the music. */
const REPEAT_SEMITONES = [0, 2, -2, 0, -2, 2];
/** Pitch changes in semitones for clips that reward a series of successes. The pitch first goes up this scale. */
const SUCCESS_SCALE = [0, 2, 4, 7, 9, 12];
/**
 * Pitch changes in semitones after the end of the scale. They are repeated as long as the series of successes
 * continues.
 */
const SUCCESS_MELODY = [7, 4, 7, 9, 7, 4, 0, 2, 4, 9, 5, 9, 12, 9, 7, 4, 5, 2];
/** Seconds without a further success after which a series ends. */
const MAX_SUCCESS_INTERVAL_SECONDS = 1.6;

/** Varies the pitch of repeated sounds, because a shot that is fired a dozen times a second would sound mechanical. */
export class PitchVariation<Clip extends object> {
  private readonly last = new WeakMap<Clip, { at: number; repeats: number }>();

  /** Returns the playback rate for the clip. All times are in seconds. */
  getPlaybackRate(clip: Clip, now: number, length: number, pitchRises = false): number {
    if (length > MAX_EFFECT_SECONDS) return 1;
    const last = this.last.get(clip);
    const isRepeated =
      last && now - last.at < (pitchRises ? MAX_SUCCESS_INTERVAL_SECONDS : MAX_REPEAT_INTERVAL_SECONDS);
    const repeats = isRepeated ? last.repeats + 1 : 0;
    this.last.set(clip, { at: now, repeats });
    const semitones = pitchRises
      ? (SUCCESS_SCALE[repeats] ?? SUCCESS_MELODY[(repeats - SUCCESS_SCALE.length) % SUCCESS_MELODY.length])
      : REPEAT_SEMITONES[repeats % REPEAT_SEMITONES.length];
    return 2 ** (semitones / 12);
  }
}
