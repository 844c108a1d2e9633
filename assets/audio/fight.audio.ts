import type { SoundRecipe } from '#engine/audio/index';
import { bells, brassChord, noiseSweep, pitchSlide, sound, thump } from './voices';

const createExplosionSound = (size: number): SoundRecipe =>
  sound(
    'normal',
    thump(60 / size, 0.35 * size, { gain: 1 }),
    noiseSweep(2200, 160, 0.45 * size, { type: 'lowpass', gain: 0.9 }),
    noiseSweep(5000, 1500, 0.08, { gain: 0.4 }),
  );

const createZapSound = (from: number, to: number, seconds: number): SoundRecipe =>
  sound(
    'quiet',
    pitchSlide(from, to, seconds, { wave: 'saw', gain: 0.4 }),
    pitchSlide(from * 1.01, to * 1.5, seconds, { wave: 'square', gain: 0.16 }),
  );

/** A frosty tinkle for ice. */
const ice = sound(
  'quiet',
  noiseSweep(7000, 4000, 0.08, { gain: 0.35 }),
  bells([31, 38, 33], 0.025, 0.2, { gain: 0.25 }),
);

/** Creates the sound of metal on metal. */
const createClangSound = (notes: number[]): SoundRecipe =>
  sound('quiet', noiseSweep(4500, 2500, 0.05, { gain: 0.5 }), bells(notes, 0.004, 0.3, { gain: 0.3 }));

const dragonRoar = sound(
  'loud',
  [147, 156, 220].map((hz) => ({
    wave: 'saw' as const,
    duration: 1.3,
    frequency: [
      [0, hz * 0.8],
      [0.3, hz * 1.35],
      [1.3, hz * 0.6],
    ] as const,
    gain: [
      [0, 0],
      [0.15, 0.34],
      [0.8, 0.24],
      [1.3, 0],
    ] as const,
    filter: {
      type: 'lowpass' as const,
      hz: [
        [0, 700],
        [0.35, 2800],
        [1.3, 600],
      ] as const,
    },
    vibrato: [23, 9] as const,
  })),
  noiseSweep(600, 1700, 1.2, { gain: 0.7, attack: 0.25, q: 0.8 }),
);

const createCrackleSound = (seconds: number): SoundRecipe =>
  sound(
    'normal',
    noiseSweep(700, 1300, seconds, { gain: 0.6, attack: 0.05, q: 0.7 }),
    Array.from({ length: Math.round(seconds * 18) }, (_, i) =>
      noiseSweep(3000 + ((i * 977) % 3000), 2000, 0.02, { at: ((i * 0.61803) % 1) * seconds, gain: 0.35 }),
    ),
  );

/**
 * Sounds of bullets, hits, skills and weather. Sounds with a clear pitch are in C major or A minor, because the music
 * uses these keys.
 */
export default {
  /** A punch. */
  skill_zj: sound(
    'quiet',
    noiseSweep(700, 1700, 0.12, { gain: 0.9, attack: 0.01, q: 2 }),
    pitchSlide(240, 150, 0.08, { gain: 0.3 }),
  ),
  skill_sdl: createZapSound(1800, 200, 0.3),
  skill_lj: sound('loud', noiseSweep(6000, 900, 0.35, { gain: 0.8 }), thump(70, 0.4, { at: 0.03 })),
  skill_ys: sound(
    'loud',
    pitchSlide(900, 120, 0.35, { wave: 'sine', gain: 0.3 }),
    thump(50, 0.5, { at: 0.33 }),
    noiseSweep(1500, 150, 0.6, { at: 0.33, type: 'lowpass', gain: 0.9 }),
  ),
  skill_jf: sound(
    'quiet',
    noiseSweep(400, 1400, 0.9, { gain: 0.8, attack: 0.4, q: 3 }),
    noiseSweep(900, 500, 0.9, { gain: 0.4, attack: 0.3, q: 5 }),
  ),
  skill_bb: createExplosionSound(0.8),
  skill_hbz: ice,
  /** A rifle shot and its echo. */
  skill_dcj: sound(
    'soft',
    noiseSweep(5000, 500, 0.2, { gain: 0.9 }),
    thump(90, 0.2, { gain: 0.8 }),
    noiseSweep(1500, 500, 0.3, { at: 0.14, gain: 0.3, attack: 0.03 }),
  ),
  /** A thrown shield. */
  skill_bjsf: sound(
    'quiet',
    noiseSweep(900, 1800, 0.2, { gain: 0.6, attack: 0.01, q: 2 }),
    bells([9, 16], 0.01, 0.3, { gain: 0.25 }),
  ),
  skill_hq: sound(
    'normal',
    noiseSweep(500, 1800, 0.3, { gain: 0.8, attack: 0.06 }),
    pitchSlide(240, 120, 0.2, { gain: 0.3 }),
  ),
  /** Played when a hero is hit or defeated. */
  skill_hqhit: sound(
    'loud',
    thump(80, 0.2, { gain: 0.6 }),
    pitchSlide(880, 110, 0.5, { at: 0.03, gain: 0.5 }),
    pitchSlide(660, 82, 0.5, { at: 0.06, wave: 'square', gain: 0.15 }),
  ),
  boss_appear: sound(
    'loud',
    brassChord([-8, 4, 11], 0.5, { gain: 0.3 }),
    brassChord([-7, 5, 12], 0.5, { at: 0.5, gain: 0.3 }),
    brassChord([-8, 4, 7, 11], 1.1, { at: 1, gain: 0.3 }),
    [0, 0.5, 1].map((at) => thump(45, 0.45, { at, gain: 0.25 })),
  ),

  weather_sunny: sound('quiet', bells([12, 16, 19, 23, 28], 0.12, 1)),
  weahter_rain: sound('quiet', noiseSweep(3500, 3000, 2, { gain: 0.7, attack: 0.5, q: 0.6 })),
  weather_thunder: sound(
    'loud',
    noiseSweep(5000, 200, 0.5, { gain: 0.7 }),
    noiseSweep(300, 90, 1.6, { type: 'lowpass', gain: 1, at: 0.1 }),
    thump(40, 1),
  ),
  weather_tinnywinter: sound(
    'quiet',
    bells([24, 31, 28, 36], 0.16, 0.8),
    noiseSweep(2500, 1500, 1.2, { gain: 0.25, attack: 0.5 }),
  ),
  weather_winter: sound('quiet', noiseSweep(700, 1300, 2, { gain: 0.9, attack: 0.8, q: 4 })),
  weather_darknight: sound(
    'normal',
    brassChord([-12, -9], 1.6, { gain: 0.25 }),
    bells([15, 14], 0.5, 0.9, { at: 0.4, gain: 0.2 }),
  ),

  /** A pistol shot. */
  sfx_skill_dcj2: sound('quiet', noiseSweep(3400, 900, 0.08, { gain: 0.9 }), thump(190, 0.08, { gain: 0.6 })),
  sfx_skill_blast: createExplosionSound(1.1),
  sfx_chainarrow: sound(
    'quiet',
    noiseSweep(2200, 4800, 0.12, { gain: 0.7, attack: 0.01, q: 3 }),
    bells([26, 31], 0.03, 0.12, { gain: 0.2 }),
  ),
  sfx_goldhit: createClangSound([26, 31]),

  sfx_arrow_shoot: sound(
    'quiet',
    pitchSlide(640, 340, 0.07, { gain: 0.4 }),
    noiseSweep(1700, 4600, 0.13, { gain: 0.6, attack: 0.025, q: 2.5 }),
  ),
  sfx_fire_boom: sound(
    'soft',
    noiseSweep(6500, 3500, 0.07, { gain: 0.6 }),
    bells([33, 38], 0.015, 0.1, { gain: 0.18 }),
    noiseSweep(2600, 700, 0.45, { gain: 0.9, attack: 0.04, q: 0.7 }),
    thump(70, 0.15, { gain: 0.5 }),
  ),
  /** Played when something is thrown in an arc. */
  sfx_fire_shot: sound(
    'quiet',
    pitchSlide(330, 700, 0.2, { wave: 'sine', gain: 0.6 }),
    noiseSweep(900, 1700, 0.14, { gain: 0.35 }),
  ),
  sfx_laser_shoot: createZapSound(2100, 500, 0.14),
  sfx_hxb_shoot: sound(
    'quiet',
    [0, 0.09, 0.18].map((at, i) =>
      noiseSweep(900, 2300, 0.1, { at, gain: 0.75 - i * 0.18, attack: 0.01, q: 3 }),
    ),
  ),
  /** A spinning axe. */
  sfx_ft_shoot: sound(
    'quiet',
    [0, 0.06, 0.12].map((at) => noiseSweep(1300, 600, 0.06, { at, gain: 0.8, attack: 0.01, q: 2 })),
    thump(120, 0.1, { gain: 0.5 }),
  ),
  sfx_slj_shoot: sound(
    'quiet',
    noiseSweep(2200, 4000, 0.09, { gain: 0.8, attack: 0.01, q: 3 }),
    bells([33], 0.03, 0.09, { gain: 0.12 }),
  ),
  sfx_ljf: sound(
    'quiet',
    bells([33, 38], 0.05, 0.3, { gain: 0.22 }),
    noiseSweep(1800, 5200, 0.2, { gain: 0.6, attack: 0.06, q: 3 }),
  ),
  sfx_tachi: sound(
    'quiet',
    noiseSweep(1200, 5200, 0.16, { gain: 0.8, attack: 0.01, q: 2 }),
    bells([38], 0, 0.22, { at: 0.02, gain: 0.18 }),
  ),
  sfx_bulletreound: sound(
    'quiet',
    pitchSlide(1500, 700, 0.09, { wave: 'sine' }),
    bells([31], 0, 0.14, { gain: 0.25 }),
  ),
  sfx_knifereound: createClangSound([31, 38]),
  sfx_pop_1: sound('normal', pitchSlide(380, 900, 0.07, { wave: 'sine', gain: 0.7 })),
  sfx_pop_2: sound('normal', pitchSlide(520, 1250, 0.07, { wave: 'sine', gain: 0.7 })),
  sfx_dragonappear: dragonRoar,
  /**
   * Played when a dragon segment is destroyed, and for some other rewards. It is loud, so that it stands out among the
   * bullet sounds.
   * The segment's body parts pop one after another. The pitch rises if the sound is repeated quickly.
   */
  sfx_dragonhit: {
    ...sound(
      'loud',
      thump(95, 0.18),
      noiseSweep(1500, 350, 0.16, { gain: 0.7 }),
      pitchSlide(520, 180, 0.14, { gain: 0.3 }),
      [1, 2, 3, 4, 5, 6].map((i) =>
        pitchSlide(400 + 60 * i, 800 + 90 * i, 0.05, { at: 0.05 * i, wave: 'sine', gain: 0.4 - 0.04 * i }),
      ),
      bells([19, 24], 0.03, 0.3, { at: 0.03, gain: 0.22 }),
    ),
    pitchRisesOnRepeat: true,
  },
  sfx_qjcj_pro: sound(
    'quiet',
    pitchSlide(440, 1120, 0.09, { wave: 'sine', gain: 0.6 }),
    noiseSweep(1800, 1000, 0.07, { gain: 0.4 }),
  ),

  sfx_punch: sound('soft', thump(130, 0.14, { gain: 1 }), noiseSweep(1400, 400, 0.07, { gain: 0.7 })),
  /** A heartbeat that warns of danger. */
  sfx_danger: sound(
    'loud',
    thump(62, 0.16, { gain: 0.2 }),
    pitchSlide(760, 420, 0.11, { gain: 0.8 }),
    thump(50, 0.2, { at: 0.17, gain: 0.2 }),
    pitchSlide(640, 400, 0.11, { at: 0.17, gain: 0.55 }),
  ),
  sfx_magic: sound(
    'quiet',
    pitchSlide(420, 1250, 0.22, { wave: 'sine', gain: 0.3 }),
    bells([24, 31, 36], 0.04, 0.25, { gain: 0.2 }),
  ),

  sfx_skill_laser: sound(
    'normal',
    pitchSlide(180, 900, 0.5, { wave: 'saw', gain: 0.25 }),
    pitchSlide(1600, 1100, 0.7, { at: 0.4, wave: 'square', gain: 0.12 }),
    noiseSweep(3000, 2000, 0.7, { at: 0.4, gain: 0.4 }),
  ),
  sfx_skill_thunderbolt: sound(
    'loud',
    noiseSweep(4000, 800, 0.2, { gain: 0.9 }),
    noiseSweep(600, 120, 0.8, { at: 0.06, type: 'lowpass', gain: 0.9 }),
  ),
  sfx_skill_stone: sound(
    'loud',
    [0, 0.11, 0.2, 0.34].map((at, i) => thump(75 - i * 9, 0.2, { at, gain: 0.7 })),
    noiseSweep(700, 250, 0.5, { gain: 0.6 }),
  ),
  sfx_skill_hose: sound(
    'quiet',
    noiseSweep(1800, 2600, 0.9, { gain: 0.9, attack: 0.12, q: 0.8 }),
    pitchSlide(300, 420, 0.8, { wave: 'sine', gain: 0.12 }),
  ),
  sfx_skill_flaming: createCrackleSound(0.9),
  sfx_skill_loong: dragonRoar,
};
