import { valueAt } from './curves';
import type { Curve, SoundRecipe, Track, Voice } from './SoundRecipe';

const SEMITONES: Record<string, number> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };

/** "a4" = 440 Hz; "#" is half a tone up, "b" half a tone down. */
export function pitch(note: string): number {
  const [, letter, accidental, octave] = /^([a-g])([#b]?)(\d)$/.exec(note) ?? [];
  if (!letter) throw new Error(`"${note}" is no note`);
  const semitone = SEMITONES[letter] + (accidental === '#' ? 1 : accidental === 'b' ? -1 : 0);
  return 440 * 2 ** (Number(octave) - 4 + (semitone - 9) / 12);
}

/** Every note of a track as a voice of its own. */
export function trackVoices(track: Track, { tempo = 120, seconds, loop }: SoundRecipe): Voice[] {
  const beat = 60 / tempo;
  const notes = track.notes
    .trim()
    .split(/\s+/)
    .map((entry) => {
      const [note, beats] = entry.split(':') as [string, string?];
      return { hz: note === '-' ? 0 : pitch(note), length: Number(beats ?? 1) * beat };
    });
  if (!notes.every((note) => note.length > 0)) throw new Error(`A note without length in "${track.notes}"`);

  const voices: Voice[] = [];
  let at = 0;
  do {
    for (const { hz, length } of notes) {
      // A length in beats hardly ever ends on the very sample.
      if (at > seconds - 0.001) break;
      if (hz > 0) voices.push(voice(track, at, hz, length));
      at += length;
    }
  } while (loop && at < seconds - 0.001);
  return voices;
}

function voice(
  { notes: _, gain = 1, envelope, ...timbre }: Track,
  at: number,
  hz: number,
  length: number,
): Voice {
  const [attack, decay, sustain, release] = envelope ?? [0.01, 0.1, 0.7, 0.1];
  const held: Curve = [
    [0, 0],
    [attack, gain],
    [attack + decay, gain * sustain],
  ];
  const shape = [...held.filter(([time]) => time < length), [length, valueAt(held, length)] as const];
  return { ...timbre, at, for: length + release, note: hz, gain: [...shape, [length + release, 0]] };
}
