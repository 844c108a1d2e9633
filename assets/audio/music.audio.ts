import { getNoteFrequency, type SoundRecipe, type Track } from '#engine/audio/index';

/** Notes of each chord, starting with the root. The octave is added when the chord is played. */
const chordNotes: Record<string, readonly string[]> = {
  C: ['c', 'e', 'g'],
  Dm: ['d', 'f', 'a'],
  Em: ['e', 'g', 'b'],
  F: ['f', 'a', 'c'],
  G: ['g', 'b', 'd'],
  Am: ['a', 'c', 'e'],
  Bb: ['a#', 'd', 'f'],
  Gm: ['g', 'a#', 'd'],
  E: ['e', 'g#', 'b'],
  A: ['a', 'c#', 'e'],
};

/**
 * Writes one bar for each chord. All bars have the same pattern, such as "1:1 5:0.5". The first number of each pair is
 * the note of the chord (1 = the root, 8 = the root one octave higher), and the second number is its length in beats.
 */
function expandChords(progression: string, pattern: string, octave: number): string {
  const steps = pattern.split(' ').map((step) => step.split(':') as [string, string]);
  return progression
    .split(' ')
    .flatMap((name) => {
      const chord = chordNotes[name]!;
      return steps.map(([degree, beats]) => {
        if (degree === '-') return `-:${beats}`;
        const index = { 1: 0, 3: 1, 5: 2, 8: 0 }[Number(degree)]!;
        return `${chord[index]}${octave + (degree === '8' ? 1 : 0)}:${beats}`;
      });
    })
    .join(' ');
}

/** The instruments that accompany the melody. */
interface Accompaniment {
  bassPattern: string;
  chordPattern: string;
  /** Beats of the bass drum in one bar. Each of the eight characters is either a hit ("x") or a rest ("."). */
  kick: string;
  /** Beats of the snare drum in one bar. "x" is a hit, and "." is a rest. */
  snare: string;
  /** Beats of the hi-hat in one bar. "x" is a hit, and "." is a rest. */
  hiHat: string;
}

/** A part of a tune, usually eight bars long. Instruments that it doesn't define are taken from the tune. */
interface TunePart extends Partial<Accompaniment> {
  chordProgression: string;
  melody: string;
  /** Whether a second voice accompanies the melody. */
  hasHarmony?: boolean;
}

interface Tune extends Accompaniment {
  tempo: number;
  leadInstrument: Omit<Track, 'notes'>;
  /** Whether small bells double the melody one octave higher. */
  hasBells?: boolean;
  parts: readonly TunePart[];
  gain?: number;
}

/** Drum fill that leads into the next part. */
const DRUM_FILL = { kick: 'x...x...', snare: '..x.xxxx' };

const getChordNames = ({ chordProgression }: TunePart): string[] => chordProgression.split(' ');

const createDrumNotes = (beats: string, note: string): string =>
  [...beats].map((beat) => `${beat === 'x' ? note : '-'}:0.5`).join(' ');

/**
 * Returns the notes of the second voice. For each note of the melody, it plays the highest note of the chord that is at
 * least a third lower.
 */
function writeHarmonyNotes(part: TunePart): string {
  const bars = getChordNames(part);
  let beat = 0;
  return part.melody
    .split(' ')
    .map((entry) => {
      const [note, beats] = entry.split(':') as [string, string];
      const chord = chordNotes[bars[Math.floor(beat / 4)]!]!;
      beat += Number(beats);
      if (note === '-' || !part.hasHarmony) return `-:${beats}`;
      const maxFrequency = getNoteFrequency(note) * 0.842;
      const lowerNotes = [3, 4, 5].flatMap((octave) => chord.map((name) => `${name}${octave}`));
      const nearest = lowerNotes
        .filter((name) => getNoteFrequency(name) < maxFrequency)
        .sort((a, b) => getNoteFrequency(b) - getNoteFrequency(a))[0];
      return `${nearest}:${beats}`;
    })
    .join(' ');
}

/** Creates the recipe of a tune. The melody and the bass are high enough to be audible on phone speakers. */
function createTune({
  tempo,
  parts,
  leadInstrument,
  hasBells = false,
  gain = 0.42,
  ...accompaniment
}: Tune): SoundRecipe {
  const completeParts = parts.map((part) => ({ ...accompaniment, ...part }));
  const joinParts = (notes: (part: (typeof completeParts)[number]) => string): string =>
    completeParts.map(notes).join(' ');
  const writeDrumTrack = (kind: 'kick' | 'snare' | 'hiHat', note: string): string =>
    joinParts((part) => {
      const bars = getChordNames(part).map(() => part[kind]);
      if (kind !== 'hiHat') bars[bars.length - 1] = DRUM_FILL[kind];
      return createDrumNotes(bars.join(''), note);
    });
  const createSustainedTrack = (degree: number): Track => ({
    wave: 'triangle',
    gain: 0.035,
    notes: joinParts(({ chordProgression }) => expandChords(chordProgression, `${degree}:4`, 4)),
    envelope: [0.25, 0.3, 0.8, 0.3],
  });
  const melody = joinParts((part) => part.melody);
  const { gain: leadGain = 1 } = leadInstrument;
  const bellNotes: Track = {
    wave: 'sine',
    gain: leadGain * 0.2,
    notes: melody.replace(/\d(?=:)/g, (octave) => `${Number(octave) + 1}`),
    envelope: [0.002, 0.4, 0, 0.1],
  };
  return {
    seconds: (parts.flatMap(getChordNames).length * 4 * 60) / tempo,
    tempo,
    loop: true,
    // The music is quieter than every sound effect.
    gain,
    tracks: [
      { notes: melody, ...leadInstrument },
      // A quiet echo of the melody, which makes the music sound more spacious.
      { ...leadInstrument, notes: `-:0.75 ${melody}`, gain: leadGain * 0.22 },
      { ...leadInstrument, notes: joinParts(writeHarmonyNotes), gain: leadGain * 0.45 },
      ...(hasBells ? [bellNotes] : []),
      {
        wave: 'saw',
        gain: 0.14,
        notes: joinParts(({ chordProgression, bassPattern }) =>
          expandChords(chordProgression, bassPattern, 3),
        ),
        envelope: [0.008, 0.12, 0.6, 0.05],
        filter: { type: 'lowpass', hz: 1200 },
      },
      {
        wave: 'square',
        gain: 0.165,
        notes: joinParts((part) => expandChords(part.chordProgression, part.chordPattern, 4)),
        envelope: [0.005, 0.09, 0.25, 0.08],
        filter: { type: 'lowpass', hz: 1700 },
      },
      ...[1, 3, 5].map(createSustainedTrack),
      {
        wave: 'sine',
        gain: 0.3,
        notes: writeDrumTrack('kick', 'g2'),
        envelope: [0.002, 0.09, 0, 0.02],
      },
      {
        wave: 'noise',
        gain: 0.18,
        notes: writeDrumTrack('snare', 'c4'),
        envelope: [0.002, 0.08, 0, 0.04],
        filter: { type: 'bandpass', hz: 2300, q: 0.8 },
      },
      {
        wave: 'noise',
        gain: 0.08,
        notes: writeDrumTrack('hiHat', 'c4'),
        envelope: [0.001, 0.03, 0, 0.01],
        filter: { type: 'highpass', hz: 7500 },
      },
    ],
  };
}

const fluteSound = {
  wave: 'triangle',
  gain: 0.4,
  envelope: [0.02, 0.12, 0.65, 0.12],
  vibrato: [5.5, 4],
} as const;
const hornSound = {
  wave: 'saw',
  gain: 0.25,
  envelope: [0.03, 0.1, 0.75, 0.1],
  filter: { type: 'lowpass', hz: 1900 },
  vibrato: [5, 3],
} as const;
const organPipeSettings = {
  wave: 'square',
  gain: 0.15,
  envelope: [0.008, 0.1, 0.6, 0.08],
  filter: { type: 'lowpass', hz: 2600 },
} as const;

/** The game's music. The lobby theme returns in the fight music, in a minor key or between two stormy parts. */
export default {
  bgm_lobby: createTune({
    tempo: 108,
    gain: 0.35,
    leadInstrument: fluteSound,
    hasBells: true,
    bassPattern: '1:1.5 5:0.5 8:1 5:1',
    chordPattern: '-:0.5 5:0.5 3:0.5 8:0.5 -:0.5 5:0.5 3:0.5 8:0.5',
    kick: 'x...x...',
    snare: '..x...x.',
    hiHat: '.x.x.x.x',
    parts: [
      {
        chordProgression: 'C Am F G C Am Dm G',
        melody:
          'g5:1 e5:0.5 g5:0.5 a5:1.5 g5:0.5 e5:1 c5:0.5 d5:0.5 e5:2 ' +
          'a5:1 f5:0.5 a5:0.5 c6:1.5 a5:0.5 g5:1 e5:0.5 f5:0.5 d5:2 ' +
          'g5:1 e5:0.5 g5:0.5 a5:1.5 g5:0.5 c6:1 b5:0.5 a5:0.5 e5:2 ' +
          'f5:1 a5:0.5 g5:0.5 f5:1 e5:1 d5:2 -:1 e5:0.5 f5:0.5',
      },
      {
        chordProgression: 'C Em F C Am Dm G C',
        hasHarmony: true,
        melody:
          'g5:1 e5:0.5 g5:0.5 c6:1.5 b5:0.5 g5:1 e5:0.5 g5:0.5 b5:2 ' +
          'a5:1 f5:0.5 a5:0.5 d6:1.5 c6:0.5 g5:1 e5:0.5 f5:0.5 g5:2 ' +
          'e5:0.5 a5:0.5 c6:1 b5:0.5 a5:0.5 g5:1 f5:0.5 g5:0.5 a5:1 g5:0.5 f5:0.5 d5:1 ' +
          'g5:1 d5:0.5 e5:0.5 f5:1 b4:1 c5:2 -:2',
      },
      {
        chordProgression: 'F G Em Am Dm C Dm G',
        bassPattern: '1:2 5:2',
        chordPattern: '1:0.5 5:0.5 8:0.5 5:0.5 3:0.5 5:0.5 8:0.5 5:0.5',
        snare: '......x.',
        hiHat: '..x...x.',
        melody:
          'c6:3 a5:0.5 c6:0.5 b5:2 g5:2 b5:3 g5:0.5 b5:0.5 a5:2 e5:2 ' +
          'a5:1.5 g5:0.5 f5:1 a5:1 g5:1.5 f5:0.5 e5:1 g5:1 f5:1 e5:0.5 f5:0.5 a5:1 c6:1 b5:2 d6:1 -:1',
      },
      {
        chordProgression: 'C Am F G C Am G C',
        hasHarmony: true,
        melody:
          'g5:1 e5:0.5 g5:0.5 a5:1.5 g5:0.5 e5:1 c5:0.5 d5:0.5 e5:2 ' +
          'a5:1 f5:0.5 a5:0.5 c6:1.5 a5:0.5 g5:1 e5:0.5 f5:0.5 d5:2 ' +
          'g5:1 e5:0.5 g5:0.5 c6:1.5 d6:0.5 e6:1 d6:0.5 c6:0.5 a5:2 ' +
          'b5:1 g5:0.5 a5:0.5 b5:1 d6:1 c6:2 -:2',
      },
    ],
  }),
  bgm_dragon: createTune({
    tempo: 138,
    leadInstrument: hornSound,
    bassPattern: '1:0.5 1:0.5 8:0.5 1:0.5 1:0.5 1:0.5 8:0.5 5:0.5',
    // Accents in groups of three, three and two notes drive the music forward.
    chordPattern: '1:0.5 5:0.5 8:0.5 1:0.5 5:0.5 8:0.5 1:0.5 5:0.5',
    kick: 'x..xx...',
    snare: '..x...x.',
    hiHat: 'xxxxxxxx',
    parts: [
      {
        chordProgression: 'Am F C G Am F G E',
        melody:
          'e5:0.5 a5:0.5 a5:1 b5:0.5 c6:1 b5:0.5 a5:1.5 g5:0.5 f5:2 ' +
          'e5:0.5 g5:0.5 g5:1 a5:0.5 c6:1 a5:0.5 b5:1.5 a5:0.5 g5:2 ' +
          'e5:0.5 a5:0.5 a5:1 b5:0.5 c6:1 d6:0.5 c6:1.5 a5:0.5 f5:1 a5:1 ' +
          'b5:1 a5:0.5 g5:0.5 b5:1 d6:1 c6:0.5 b5:0.5 g#5:1 e5:1 -:1',
      },
      {
        chordProgression: 'Am F C G F G E Am',
        hasHarmony: true,
        melody:
          'e5:0.5 a5:0.5 a5:1 b5:0.5 c6:1 b5:0.5 a5:1.5 g5:0.5 f5:2 ' +
          'e5:0.5 g5:0.5 g5:1 a5:0.5 c6:1 a5:0.5 b5:1.5 c6:0.5 d6:2 ' +
          'a5:0.5 c6:0.5 c6:1 d6:0.5 c6:1 a5:0.5 b5:0.5 d6:0.5 d6:1 e6:0.5 d6:1 b5:0.5 ' +
          'c6:1 b5:0.5 a5:0.5 b5:1 g#5:1 a5:3 -:1',
      },
      {
        chordProgression: 'Am F Dm Em Am C F E',
        bassPattern: '1:2 5:2',
        chordPattern: '-:1 5:1 8:1 5:1',
        kick: 'x.......',
        snare: '........',
        hiHat: '..x...x.',
        melody:
          'e5:1 c5:0.5 e5:0.5 f5:1.5 e5:0.5 c5:1 a4:0.5 b4:0.5 c5:2 ' +
          'f5:1 d5:0.5 f5:0.5 a5:1.5 f5:0.5 e5:1 c5:0.5 d5:0.5 b4:2 ' +
          'e5:1 c5:0.5 e5:0.5 a5:1.5 g5:0.5 c6:1 b5:0.5 a5:0.5 e5:2 ' +
          'f5:1 a5:0.5 c6:0.5 d6:1 c6:1 b5:2 g#5:1 b5:1',
      },
      {
        chordProgression: 'Am F C G F G E Am',
        hasHarmony: true,
        melody:
          'e5:0.5 a5:0.5 a5:1 b5:0.5 c6:1 b5:0.5 a5:1.5 g5:0.5 f5:2 g5:1 c6:1 e6:1.5 c6:0.5 d6:3 b5:1 ' +
          'c6:0.5 a5:0.5 c6:1 d6:0.5 c6:1 a5:0.5 d6:0.5 b5:0.5 d6:1 e6:0.5 d6:1 b5:0.5 ' +
          'e6:1.5 d6:0.5 c6:1 b5:1 a5:2 -:2',
      },
    ],
  }),
  bgm_battle: createTune({
    tempo: 126,
    leadInstrument: organPipeSettings,
    bassPattern: '1:0.5 -:0.5 1:0.5 5:0.5 8:0.5 -:0.5 5:0.5 1:0.5',
    chordPattern: '-:0.5 3:0.5 -:0.5 5:0.5 -:0.5 3:0.5 -:0.5 5:0.5',
    kick: 'x...x.x.',
    snare: '..x...x.',
    hiHat: 'xxxxxxxx',
    parts: [
      {
        chordProgression: 'Dm Gm C F Bb Gm A Dm',
        melody:
          'a5:0.5 -:0.5 a5:0.5 f5:0.5 g5:1 a5:1 bb5:0.5 -:0.5 bb5:0.5 a5:0.5 g5:2 ' +
          'g5:0.5 -:0.5 g5:0.5 e5:0.5 f5:1 g5:1 a5:0.5 -:0.5 a5:0.5 g5:0.5 f5:2 ' +
          'f5:0.5 -:0.5 f5:0.5 d5:0.5 e5:1 f5:1 g5:0.5 -:0.5 bb5:0.5 a5:0.5 g5:1 f5:1 ' +
          'e5:1 f5:0.5 g5:0.5 a5:1 c#6:1 d6:1.5 a5:0.5 d5:1 -:1',
      },
      {
        chordProgression: 'Dm Gm C F Bb C A Dm',
        hasHarmony: true,
        melody:
          'a5:0.5 -:0.5 a5:0.5 f5:0.5 g5:1 a5:1 bb5:0.5 -:0.5 bb5:0.5 a5:0.5 g5:2 ' +
          'g5:0.5 -:0.5 g5:0.5 e5:0.5 f5:1 g5:1 a5:0.5 -:0.5 a5:0.5 g5:0.5 f5:2 ' +
          'd6:0.5 -:0.5 d6:0.5 bb5:0.5 c6:1 d6:1 e6:0.5 -:0.5 e6:0.5 d6:0.5 c6:2 ' +
          'c#6:1 e6:0.5 d6:0.5 c#6:1 a5:1 d6:2 -:2',
      },
      {
        chordProgression: 'F Dm Bb C F Dm Gm A',
        bassPattern: '1:1.5 5:0.5 8:1 5:1',
        chordPattern: '1:0.5 5:0.5 8:0.5 5:0.5 3:0.5 5:0.5 8:0.5 5:0.5',
        kick: 'x...x...',
        melody:
          'c6:1 a5:0.5 c6:0.5 d6:1.5 c6:0.5 a5:1 f5:0.5 g5:0.5 a5:2 ' +
          'd6:1 bb5:0.5 d6:0.5 f6:1.5 d6:0.5 c6:1 a5:0.5 bb5:0.5 g5:2 ' +
          'c6:1 a5:0.5 c6:0.5 f6:1.5 e6:0.5 d6:1 c6:0.5 a5:0.5 f5:2 ' +
          'bb5:1 a5:0.5 g5:0.5 bb5:1 d6:1 c#6:2 e6:1 -:1',
      },
      // A calm part, during which the player can think.
      {
        chordProgression: 'Dm Dm Bb Bb Gm Gm A A',
        snare: '......x.',
        hiHat: '.x.x.x.x',
        melody:
          'd6:0.5 a5:0.5 f5:1 -:2 -:2 f5:0.5 g5:0.5 a5:1 d6:0.5 bb5:0.5 f5:1 -:2 -:2 f5:0.5 bb5:0.5 d6:1 ' +
          'd6:1 c6:0.5 bb5:0.5 g5:2 bb5:1 a5:0.5 g5:0.5 d5:2 ' +
          'e5:0.5 f5:0.5 g5:0.5 a5:0.5 bb5:0.5 a5:0.5 g5:0.5 e5:0.5 a5:3 -:1',
      },
    ],
  }),
  bgm_boss: createTune({
    tempo: 150,
    leadInstrument: hornSound,
    bassPattern: '1:0.5 1:0.5 1:0.5 8:0.5 1:0.5 1:0.5 5:0.5 8:0.5',
    chordPattern: '1:0.5 5:0.5 1:0.5 5:0.5 3:0.5 5:0.5 3:0.5 5:0.5',
    kick: 'x.x.x.xx',
    snare: '..x...x.',
    hiHat: 'xxxxxxxx',
    parts: [
      {
        chordProgression: 'Em Em C Dm Em Em F E',
        melody:
          'e5:0.5 e5:0.5 g5:0.5 e5:0.5 a#5:1 a5:1 g5:0.5 e5:0.5 d5:0.5 e5:0.5 b4:2 c5:0.5 e5:0.5 g5:1 c6:1 b5:1 a5:1.5 f5:0.5 d5:2 ' +
          'e5:0.5 e5:0.5 g5:0.5 e5:0.5 b5:1 c6:1 b5:0.5 g5:0.5 f5:0.5 g5:0.5 e5:2 f5:1 a5:1 c6:1 f6:1 e6:2 b5:1 g#5:1',
      },
    ],
  }),
  bgm_bulletrebound: createTune({
    tempo: 118,
    leadInstrument: organPipeSettings,
    bassPattern: '1:0.5 -:0.5 8:0.5 -:0.5 5:0.5 -:0.5 8:0.5 1:0.5',
    chordPattern: '-:0.5 5:0.5 -:0.5 3:0.5 -:0.5 5:0.5 8:0.5 3:0.5',
    kick: 'x..x..x.',
    snare: '..x...x.',
    hiHat: 'xxxxxxxx',
    parts: [
      {
        chordProgression: 'F C Dm Bb F C Bb C',
        melody:
          'a5:0.5 c6:0.5 -:0.5 a5:0.5 f5:1 c5:1 g5:0.5 c6:0.5 -:0.5 g5:0.5 e5:2 f5:0.5 a5:0.5 -:0.5 d6:0.5 a5:1 f5:1 d5:1 f5:1 a#5:2 ' +
          'a5:0.5 c6:0.5 -:0.5 a5:0.5 f5:1 a5:1 g5:0.5 e5:0.5 -:0.5 g5:0.5 c6:2 d6:1 a#5:1 f5:1 d5:1 e5:1 g5:1 c6:1 -:1',
      },
    ],
  }),
  sfx_qjcj_bgm: createTune({
    tempo: 124,
    leadInstrument: hornSound,
    bassPattern: '1:1 5:1 1:1 5:1',
    chordPattern: '-:0.5 5:0.5 -:0.5 8:0.5 -:0.5 5:0.5 -:0.5 8:0.5',
    kick: 'x...x...',
    snare: '..xx..xx',
    hiHat: 'xxxxxxxx',
    parts: [
      {
        chordProgression: 'G C G Dm G C Dm G',
        melody:
          'g5:1 d5:0.5 g5:0.5 b5:1 d6:1 c6:1 b5:0.5 a5:0.5 g5:2 b5:1 g5:0.5 b5:0.5 d6:1 b5:1 a5:1.5 f5:0.5 d5:2 ' +
          'g5:1 d5:0.5 g5:0.5 b5:1 d6:1 e6:1 d6:0.5 c6:0.5 g5:2 a5:1 f5:1 d5:1 f5:1 g5:3 -:1',
      },
      {
        chordProgression: 'G Em C G G Em Dm G',
        bassPattern: '1:1.5 5:0.5 8:1 5:1',
        snare: '..x...x.',
        melody:
          'd5:1 b4:0.5 d5:0.5 e5:1.5 d5:0.5 b4:1 g4:0.5 a4:0.5 b4:2 ' +
          'e5:1 c5:0.5 e5:0.5 g5:1.5 e5:0.5 d5:1 b4:0.5 c5:0.5 d5:2 ' +
          'd5:1 b4:0.5 d5:0.5 g5:1.5 a5:0.5 b5:1 a5:0.5 g5:0.5 e5:2 ' +
          'f5:1 a5:0.5 g5:0.5 f5:1 e5:1 d5:1 g5:1 b5:1 -:1',
      },
    ],
  }),
} satisfies Record<string, SoundRecipe>;
