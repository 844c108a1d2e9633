export type Wave = 'sine' | 'square' | 'triangle' | 'saw' | 'noise';

/** One value, or points in time (seconds from the voice's start) with an even way between them. */
export type Curve = number | readonly (readonly [time: number, value: number])[];

interface Timbre {
  wave: Wave;
  filter?: { type: 'lowpass' | 'highpass' | 'bandpass'; hz: Curve; q?: number };
  /** How often a second, and by how many Hz up and down. */
  vibrato?: readonly [hz: number, depth: number];
}

/** One tone or noise. */
export interface Voice extends Timbre {
  /** Seconds; default 0. */
  at?: number;
  for: number;
  /** Pitch in Hz; a noise has none. */
  note?: Curve;
  /** 0..1; default 1. */
  gain?: Curve;
}

/** A melody. */
export interface Track extends Timbre {
  gain?: number;
  /** "c4:1 f#4:0.5 bb3:2 -:1": note and length in beats, "-" rests. A loop repeats it until the loop's end. */
  notes: string;
  /** Attack, decay, sustain level, release; times in seconds. */
  envelope?: readonly [attack: number, decay: number, sustain: number, release: number];
}

/** A sound as text: what to play, not samples. */
export interface SoundRecipe {
  seconds: number;
  gain?: number;
  voices?: readonly Voice[];
  /** Beats a minute. */
  tempo?: number;
  tracks?: readonly Track[];
  loop?: boolean;
  /** Each time that it follows soon after the last one it sounds a step higher. */
  climbs?: boolean;
}
