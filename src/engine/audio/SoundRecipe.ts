export type Waveform = 'sine' | 'square' | 'triangle' | 'saw' | 'noise';

/**
 * A constant value, or points that are connected by straight lines. Their times are in seconds from the start of the
 * voice.
 */
export type Curve = number | readonly (readonly [time: number, value: number])[];

interface Timbre {
  wave: Waveform;
  filter?: { type: 'lowpass' | 'highpass' | 'bandpass'; hz: Curve; q?: number };
  /** Frequency of the vibrato, and how far it raises and lowers the pitch, both in Hz. */
  vibrato?: readonly [hz: number, depth: number];
}

/** A single tone or noise. */
export interface Voice extends Timbre {
  /** Start in seconds. Default: 0. */
  at?: number;
  duration: number;
  /** Pitch in Hz. Not used for noise. */
  frequency?: Curve;
  /** From 0 to 1. Default: 1. */
  gain?: Curve;
}

/** A melody. */
export interface Track extends Timbre {
  gain?: number;
  /**
   * Notes with their lengths in beats, for example "c4:1 f#4:0.5 bb3:2 -:1", where "-" is a rest. In a loop, they are
   * repeated until it ends.
   */
  notes: string;
  /** Attack, decay, sustain level and release. The times are in seconds. */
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
  /** Whether the pitch rises a little each time that the sound is repeated quickly. */
  pitchRises?: boolean;
}
