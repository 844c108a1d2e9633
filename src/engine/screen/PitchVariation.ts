/** A sound counts as repeated, and its pitch is varied, if it is played again within this many seconds. */
const MAX_SECONDS_BETWEEN_REPEATED_SOUNDS = 0.4;
/** Maximum duration of sounds whose pitch is varied. Longer sounds are melodies. */
const MAX_SOUND_SECONDS_FOR_PITCH_VARIATION = 1;
/** Pitch changes of repeated sounds in semitones. With these intervals, the sounds match the key of the music. */
const REPEATED_SOUND_SEMITONES = [0, 2, -2, 0, -2, 2];
/**
 * Pitch changes in semitones for sounds that reward a series of successes. When a series begins, the pitch rises along
 * this scale.
 */
const SUCCESS_SCALE_SEMITONES = [0, 2, 4, 7, 9, 12];
/**
 * Pitch changes in semitones when a series of successes continues after the end of the scale. The melody is repeated
 * until the series ends.
 */
const SUCCESS_MELODY_SEMITONES = [7, 4, 7, 9, 7, 4, 0, 2, 4, 9, 5, 9, 12, 9, 7, 4, 5, 2];
/** A series ends if this many seconds pass without another success. */
const SUCCESS_SERIES_TIMEOUT_SECONDS = 1.6;

/**
 * Varies the pitch of repeated sounds. Otherwise, the sound of a weapon that fires a dozen times a second would seem
 * mechanical.
 */
export class PitchVariation<Clip extends object> {
  private readonly lastPlaybackByClip = new WeakMap<Clip, { at: number; repeats: number }>();

  /** Returns the playback rate for a clip. 1 is its original pitch. `now` and `duration` are in seconds. */
  choosePlaybackRate(clip: Clip, now: number, duration: number, pitchRisesOnRepeat = false): number {
    if (duration > MAX_SOUND_SECONDS_FOR_PITCH_VARIATION) return 1;
    const last = this.lastPlaybackByClip.get(clip);
    const isRepeated =
      last &&
      now - last.at <
        (pitchRisesOnRepeat ? SUCCESS_SERIES_TIMEOUT_SECONDS : MAX_SECONDS_BETWEEN_REPEATED_SOUNDS);
    const repeats = isRepeated ? last.repeats + 1 : 0;
    this.lastPlaybackByClip.set(clip, { at: now, repeats });
    const semitones = pitchRisesOnRepeat
      ? (SUCCESS_SCALE_SEMITONES[repeats] ??
        SUCCESS_MELODY_SEMITONES[
          (repeats - SUCCESS_SCALE_SEMITONES.length) % SUCCESS_MELODY_SEMITONES.length
        ])
      : REPEATED_SOUND_SEMITONES[repeats % REPEATED_SOUND_SEMITONES.length];
    return 2 ** (semitones / 12);
  }
}
