export type Waveform = 'sine' | 'square' | 'triangle' | 'saw' | 'noise';

/**
 * A constant value, or points that are connected by straight lines. Times are in seconds from the start of the voice.
 */
export type Curve = number | readonly (readonly [time: number, value: number])[];

interface Timbre {
  wave: Waveform;
  filter?: { type: 'lowpass' | 'highpass' | 'bandpass'; hz: Curve; q?: number };
  /** Vibrato. `hz` is the number of cycles per second, and `depth` is the change of pitch in Hz. */
  vibrato?: readonly [hz: number, depth: number];
}

/** A single tone or noise. */
export interface Voice extends Timbre {
  /** Start time in seconds. Default: 0. */
  at?: number;
  duration: number;
  /** Pitch in Hz. Not used for noise. */
  frequency?: Curve;
  /** Volume from 0 to 1. Default: 1. */
  gain?: Curve;
}

/** A melody, played with a single timbre. */
export interface Track extends Timbre {
  gain?: number;
  /**
   * Notes with their lengths in beats, for example "c4:1 f#4:0.5 bb3:2 -:1", where "-" is a rest. In a looping sound,
   * the notes are repeated until its end.
   */
  notes: string;
  /**
   * How the volume of each note changes. `sustain` is a fraction of the full volume, and the other values are in
   * seconds.
   */
  envelope?: readonly [attack: number, decay: number, sustain: number, release: number];
}

/** The description from which a sound is synthesised. */
export interface SoundRecipe {
  seconds: number;
  gain?: number;
  voices?: readonly Voice[];
  /** Beats per minute. */
  tempo?: number;
  tracks?: readonly Track[];
  loop?: boolean;
  /** Whether the pitch rises a little each time the sound is repeated in quick succession. */
  pitchRisesOnRepeat?: boolean;
}
