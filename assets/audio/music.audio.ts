import type { SoundRecipe, Track } from '#engine/audio/index';

/** Notes of each chord, root first; the octave is given by whoever plays it. */
const chords: Record<string, readonly string[]> = {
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

/** One chord a bar, each played by the same figure: "1:1 5:0.5" = chord note and length, "8" = the root an octave up. */
function figure(progression: string, pattern: string, octave: number): string {
  const steps = pattern.split(' ').map((step) => step.split(':') as [string, string]);
  return progression
    .split(' ')
    .flatMap((name) => {
      const chord = chords[name]!;
      return steps.map(([degree, beats]) => {
        if (degree === '-') return `-:${beats}`;
        const index = { 1: 0, 3: 1, 5: 2, 8: 0 }[Number(degree)]!;
        return `${chord[index]}${octave + (degree === '8' ? 1 : 0)}:${beats}`;
      });
    })
    .join(' ');
}

interface Tune {
  tempo: number;
  progression: string;
  melody: string;
  lead: Omit<Track, 'notes'>;
  bass: string;
  chords: string;
  /** Beats of the drums in one bar: "x" hits, "." rests; eight to a bar. */
  kick: string;
  snare: string;
  /** Bars in which the drums are silent: from, before. */
  still?: readonly [number, number];
  gain?: number;
}

const REST = '........';
/** Leads into every eighth bar. */
const FILL = { kick: 'x...x...', snare: '..x.xxxx' };

/** The drum's bars one after the other. */
function drum(bars: number, { still = [0, 0], ...tune }: Tune, part: keyof typeof FILL): string {
  const [from, before] = still;
  const beats = Array.from({ length: bars }, (_, bar) => {
    if (bar >= from && bar < before) return REST;
    return bar % 8 === 7 ? FILL[part] : tune[part];
  });
  return beats.join('');
}

const hits = (beats: string, note: string): string =>
  [...beats].map((beat) => `${beat === 'x' ? note : '-'}:0.5`).join(' ');

/** Everything that carries the tune lies where the speaker of a phone still plays. */
function tune(song: Tune): SoundRecipe {
  const { tempo, progression, melody, lead, bass, chords: comp, gain = 0.5 } = song;
  const bars = progression.split(' ').length;
  const held = (degree: number): Track => ({
    wave: 'triangle',
    gain: 0.035,
    notes: figure(progression, `${degree}:4`, 4),
    envelope: [0.25, 0.3, 0.8, 0.3],
  });
  return {
    seconds: (bars * 4 * 60) / tempo,
    tempo,
    loop: true,
    // Below every effect.
    gain,
    tracks: [
      { notes: melody, ...lead },
      {
        wave: 'saw',
        gain: 0.14,
        notes: figure(progression, bass, 3),
        envelope: [0.008, 0.12, 0.6, 0.05],
        filter: { type: 'lowpass', hz: 1200 },
      },
      {
        wave: 'square',
        gain: 0.165,
        notes: figure(progression, comp, 4),
        envelope: [0.005, 0.09, 0.25, 0.08],
        filter: { type: 'lowpass', hz: 1700 },
      },
      ...[1, 3, 5].map(held),
      {
        wave: 'sine',
        gain: 0.3,
        notes: hits(drum(bars, song, 'kick'), 'g2'),
        envelope: [0.002, 0.09, 0, 0.02],
      },
      {
        wave: 'noise',
        gain: 0.18,
        notes: hits(drum(bars, song, 'snare'), 'c4'),
        envelope: [0.002, 0.08, 0, 0.04],
        filter: { type: 'bandpass', hz: 2300, q: 0.8 },
      },
      {
        wave: 'noise',
        gain: 0.045,
        notes: hits('xxxxxxxx', 'c4'),
        envelope: [0.001, 0.03, 0, 0.01],
        filter: { type: 'highpass', hz: 7500 },
      },
    ],
  };
}

const flute = { wave: 'triangle', gain: 0.4, envelope: [0.02, 0.12, 0.65, 0.12], vibrato: [5.5, 4] } as const;
const horn = {
  wave: 'saw',
  gain: 0.22,
  envelope: [0.03, 0.1, 0.75, 0.1],
  filter: { type: 'lowpass', hz: 1900 },
  vibrato: [5, 3],
} as const;
const pipe = {
  wave: 'square',
  gain: 0.15,
  envelope: [0.008, 0.1, 0.6, 0.08],
  filter: { type: 'lowpass', hz: 2600 },
} as const;

/** Music: short loops that stay pleasant for an hour. */
export default {
  bgm_lobby: tune({
    tempo: 108,
    gain: 0.35,
    progression: 'C G Am F C G F G Am Em F C Dm Am F G',
    melody:
      'e5:0.5 g5:0.5 c6:1 b5:0.5 g5:0.5 e5:1 d5:0.5 g5:0.5 b5:1 a5:0.5 g5:0.5 d5:1 ' +
      'c5:0.5 e5:0.5 a5:1 g5:0.5 e5:0.5 c5:1 f5:0.5 a5:0.5 c6:1 a5:1 -:1 ' +
      'e5:0.5 g5:0.5 c6:1 d6:0.5 c6:0.5 g5:1 b5:0.5 a5:0.5 g5:1 d5:0.5 g5:0.5 b5:1 ' +
      'a5:0.5 g5:0.5 f5:1 a5:0.5 c6:0.5 a5:1 g5:2 -:1 g5:0.5 a5:0.5 ' +
      'c6:1.5 b5:0.5 a5:1 e5:1 g5:1.5 a5:0.5 b5:1 g5:1 a5:1 f5:0.5 g5:0.5 a5:1 c6:1 g5:2 e5:1 -:1 ' +
      'f5:1.5 e5:0.5 d5:1 f5:1 e5:1.5 d5:0.5 c5:1 e5:1 f5:0.5 g5:0.5 a5:1 c6:0.5 a5:0.5 f5:1 g5:1 b5:1 d6:1 -:1',
    lead: flute,
    bass: '1:1 5:1 8:1 5:1',
    chords: '-:0.5 5:0.5 3:0.5 8:0.5 -:0.5 5:0.5 3:0.5 8:0.5',
    kick: 'x...x...',
    snare: '..x...x.',
  }),
  bgm_dragon: tune({
    tempo: 138,
    progression: 'Am Am F G Am Am F E Am G F G Dm Am F E F C G Am F C Dm E Am F C G Am F Dm E',
    melody:
      'a4:1 c5:0.5 e5:0.5 a5:1.5 g5:0.5 e5:1 d5:0.5 e5:0.5 c5:2 f5:1 e5:0.5 f5:0.5 a5:1.5 f5:0.5 g5:1 d5:1 b4:2 ' +
      'a4:1 c5:0.5 e5:0.5 a5:1.5 b5:0.5 c6:1 b5:0.5 a5:0.5 e5:2 f5:1 a5:1 c6:1 a5:1 g#5:3 -:1 ' +
      'c6:1.5 b5:0.5 a5:1 e5:1 b5:1.5 a5:0.5 g5:1 d5:1 a5:1.5 g5:0.5 f5:1 c5:1 d5:1 g5:1 b5:2 ' +
      'd6:1 c6:0.5 a5:0.5 f5:2 c6:1 b5:0.5 a5:0.5 e5:2 f5:1 a5:1 c6:1 d6:1 b5:2 g#5:1 e5:1 ' +
      'a5:2 c6:2 g5:3 e5:1 b5:2 d6:2 c6:3 -:1 ' +
      'a5:1 c6:1 f5:1 a5:1 g5:1.5 a5:0.5 g5:1 e5:1 f5:1 a5:1 d6:1.5 c6:0.5 b5:2 g#5:1 b5:1 ' +
      'a5:0.5 b5:0.5 c6:1 e6:1.5 d6:0.5 c6:1 a5:0.5 c6:0.5 f5:2 e5:0.5 g5:0.5 c6:1 e6:1.5 c6:0.5 d6:1 b5:0.5 d6:0.5 g5:2 ' +
      'a5:0.5 b5:0.5 c6:1 e6:1 a6:1 f6:1 e6:0.5 c6:0.5 a5:2 d6:1 c6:0.5 a5:0.5 f5:1 a5:1 g#5:1 b5:1 e6:1 -:1',
    lead: horn,
    bass: '1:0.5 1:0.5 8:0.5 1:0.5 1:0.5 1:0.5 8:0.5 5:0.5',
    chords: '1:0.5 3:0.5 5:0.5 3:0.5 1:0.5 3:0.5 5:0.5 8:0.5',
    kick: 'x..xx...',
    snare: '..x...x.',
    still: [16, 20],
  }),
  bgm_battle: tune({
    tempo: 126,
    progression: 'Dm Bb F C Dm Bb C A Gm Dm Bb F Gm Dm A A',
    melody:
      'd5:0.5 f5:0.5 a5:1 d6:1 a5:1 a#5:1 a5:0.5 g5:0.5 f5:2 c5:0.5 f5:0.5 a5:1 c6:1 a5:1 g5:1.5 f5:0.5 e5:2 ' +
      'd5:0.5 f5:0.5 a5:1 d6:1 e6:1 f6:1 e6:0.5 d6:0.5 a#5:2 c6:1 g5:1 e5:1 g5:1 a5:3 -:1 ' +
      'a#5:1 g5:0.5 a#5:0.5 d6:2 a5:1 f5:0.5 a5:0.5 d6:2 a#5:1 f5:0.5 g5:0.5 a#5:1 d6:1 c6:2 a5:1 f5:1 ' +
      'g5:1 a5:0.5 a#5:0.5 d6:1 a#5:1 a5:1 f5:1 d5:1 f5:1 e5:1 a5:1 c#6:1 e6:1 a5:3 -:1',
    lead: pipe,
    bass: '1:0.5 -:0.5 1:0.5 5:0.5 8:0.5 -:0.5 5:0.5 1:0.5',
    chords: '-:0.5 3:0.5 -:0.5 5:0.5 -:0.5 3:0.5 -:0.5 5:0.5',
    kick: 'x...x.x.',
    snare: '..x...x.',
  }),
  bgm_boss: tune({
    tempo: 150,
    progression: 'Em Em C Dm Em Em F E',
    melody:
      'e5:0.5 e5:0.5 g5:0.5 e5:0.5 a#5:1 a5:1 g5:0.5 e5:0.5 d5:0.5 e5:0.5 b4:2 c5:0.5 e5:0.5 g5:1 c6:1 b5:1 a5:1.5 f5:0.5 d5:2 ' +
      'e5:0.5 e5:0.5 g5:0.5 e5:0.5 b5:1 c6:1 b5:0.5 g5:0.5 f5:0.5 g5:0.5 e5:2 f5:1 a5:1 c6:1 f6:1 e6:2 b5:1 g#5:1',
    lead: horn,
    bass: '1:0.5 1:0.5 1:0.5 8:0.5 1:0.5 1:0.5 5:0.5 8:0.5',
    chords: '1:0.5 5:0.5 1:0.5 5:0.5 3:0.5 5:0.5 3:0.5 5:0.5',
    kick: 'x.x.x.xx',
    snare: '..x...x.',
  }),
  bgm_bulletrebound: tune({
    tempo: 118,
    progression: 'F C Dm Bb F C Bb C',
    melody:
      'a5:0.5 c6:0.5 -:0.5 a5:0.5 f5:1 c5:1 g5:0.5 c6:0.5 -:0.5 g5:0.5 e5:2 f5:0.5 a5:0.5 -:0.5 d6:0.5 a5:1 f5:1 d5:1 f5:1 a#5:2 ' +
      'a5:0.5 c6:0.5 -:0.5 a5:0.5 f5:1 a5:1 g5:0.5 e5:0.5 -:0.5 g5:0.5 c6:2 d6:1 a#5:1 f5:1 d5:1 e5:1 g5:1 c6:1 -:1',
    lead: pipe,
    bass: '1:0.5 -:0.5 8:0.5 -:0.5 5:0.5 -:0.5 8:0.5 1:0.5',
    chords: '-:0.5 5:0.5 -:0.5 3:0.5 -:0.5 5:0.5 8:0.5 3:0.5',
    kick: 'x..x..x.',
    snare: '..x...x.',
  }),
  sfx_qjcj_bgm: tune({
    tempo: 124,
    progression: 'G C G Dm G C Dm G',
    melody:
      'g5:1 d5:0.5 g5:0.5 b5:1 d6:1 c6:1 b5:0.5 a5:0.5 g5:2 b5:1 g5:0.5 b5:0.5 d6:1 b5:1 a5:1.5 f5:0.5 d5:2 ' +
      'g5:1 d5:0.5 g5:0.5 b5:1 d6:1 e6:1 d6:0.5 c6:0.5 g5:2 a5:1 f5:1 d5:1 f5:1 g5:3 -:1',
    lead: horn,
    bass: '1:1 5:1 1:1 5:1',
    chords: '-:0.5 5:0.5 -:0.5 8:0.5 -:0.5 5:0.5 -:0.5 8:0.5',
    kick: 'x...x...',
    snare: '..xx..xx',
  }),
} satisfies Record<string, SoundRecipe>;
