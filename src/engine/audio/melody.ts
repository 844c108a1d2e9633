import { evaluateCurve } from './evaluateCurve';
import type { Curve, SoundRecipe, Track, Voice } from './SoundRecipe';

const SEMITONES_ABOVE_C: Record<string, number> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };

/**
 * Returns the frequency of a note in Hz, for example 440 for "a4". "#" raises the note by a semitone, and "b" lowers
 * it.
 */
export function getNoteFrequency(note: string): number {
  const [, letter, accidental, octave] = /^([a-g])([#b]?)(\d)$/.exec(note) ?? [];
  if (!letter) throw new Error(`"${note}" is not a note`);
  const semitone = SEMITONES_ABOVE_C[letter] + (accidental === '#' ? 1 : accidental === 'b' ? -1 : 0);
  return 440 * 2 ** (Number(octave) - 4 + (semitone - 9) / 12);
}

/** Converts each note of a track to a separate voice. */
export function convertNotesToVoices(track: Track, { tempo = 120, seconds, loop }: SoundRecipe): Voice[] {
  const beat = 60 / tempo;
  const notes = track.notes
    .trim()
    .split(/\s+/)
    .map((entry) => {
      const [note, beats] = entry.split(':') as [string, string?];
      return { hz: note === '-' ? 0 : getNoteFrequency(note), length: Number(beats ?? 1) * beat };
    });
  if (!notes.every((note) => note.length > 0)) throw new Error(`A note without length in "${track.notes}"`);

  const voices: Voice[] = [];
  let at = 0;
  do {
    for (const { hz, length } of notes) {
      // Stop at the end of the sound. The small tolerance is needed because note lengths rarely add up exactly.
      if (at > seconds - 0.001) break;
      if (hz > 0) voices.push(createNoteVoice(track, at, hz, length));
      at += length;
    }
  } while (loop && at < seconds - 0.001);
  return voices;
}

function createNoteVoice(
  { notes: _, gain = 1, envelope, ...timbre }: Track,
  at: number,
  hz: number,
  length: number,
): Voice {
  const [attack, decay, sustain, release] = envelope ?? [0.01, 0.1, 0.7, 0.1];
  const sustainCurve: Curve = [
    [0, 0],
    [attack, gain],
    [attack + decay, gain * sustain],
  ];
  const gainCurve = [
    ...sustainCurve.filter(([time]) => time < length),
    [length, evaluateCurve(sustainCurve, length)] as const,
  ];
  return {
    ...timbre,
    at,
    duration: length + release,
    frequency: hz,
    gain: [...gainCurve, [length + release, 0]],
  };
}
