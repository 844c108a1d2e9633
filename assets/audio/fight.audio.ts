import type { SoundRecipe } from '#engine/audio/index';
import {
  createBellVoices,
  createBrassChord,
  createNoiseSweep,
  createPitchSlide,
  createSoundRecipe,
  createThump,
} from './voices';

const createExplosionSound = (size: number): SoundRecipe =>
  createSoundRecipe(
    'normal',
    createThump(60 / size, 0.35 * size, { gain: 1 }),
    createNoiseSweep(2200, 160, 0.45 * size, { type: 'lowpass', gain: 0.9 }),
    createNoiseSweep(5000, 1500, 0.08, { gain: 0.4 }),
  );

const createZapSound = (from: number, to: number, seconds: number): SoundRecipe =>
  createSoundRecipe(
    'quiet',
    createPitchSlide(from, to, seconds, { wave: 'saw', gain: 0.4 }),
    createPitchSlide(from * 1.01, to * 1.5, seconds, { wave: 'square', gain: 0.16 }),
  );

/** A frosty tinkle for ice. */
const ice = createSoundRecipe(
  'quiet',
  createNoiseSweep(7000, 4000, 0.08, { gain: 0.35 }),
  createBellVoices([31, 38, 33], 0.025, 0.2, { gain: 0.25 }),
);

/** Creates the sound of metal on metal. */
const createClangSound = (notes: number[]): SoundRecipe =>
  createSoundRecipe(
    'quiet',
    createNoiseSweep(4500, 2500, 0.05, { gain: 0.5 }),
    createBellVoices(notes, 0.004, 0.3, { gain: 0.3 }),
  );

const dragonRoar = createSoundRecipe(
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
  createNoiseSweep(600, 1700, 1.2, { gain: 0.7, attack: 0.25, q: 0.8 }),
);

const createCrackleSound = (seconds: number): SoundRecipe =>
  createSoundRecipe(
    'normal',
    createNoiseSweep(700, 1300, seconds, { gain: 0.6, attack: 0.05, q: 0.7 }),
    Array.from({ length: Math.round(seconds * 18) }, (_, i) =>
      createNoiseSweep(3000 + ((i * 977) % 3000), 2000, 0.02, {
        at: ((i * 0.61803) % 1) * seconds,
        gain: 0.35,
      }),
    ),
  );

/**
 * Sounds of bullets, hits, skills and weather. Sounds with a clear pitch are in C major or A minor, because the music
 * uses these keys.
 */
export default {
  /** A punch. */
  skill_zj: createSoundRecipe(
    'quiet',
    createNoiseSweep(700, 1700, 0.12, { gain: 0.9, attack: 0.01, q: 2 }),
    createPitchSlide(240, 150, 0.08, { gain: 0.3 }),
  ),
  skill_sdl: createZapSound(1800, 200, 0.3),
  skill_lj: createSoundRecipe(
    'loud',
    createNoiseSweep(6000, 900, 0.35, { gain: 0.8 }),
    createThump(70, 0.4, { at: 0.03 }),
  ),
  skill_ys: createSoundRecipe(
    'loud',
    createPitchSlide(900, 120, 0.35, { wave: 'sine', gain: 0.3 }),
    createThump(50, 0.5, { at: 0.33 }),
    createNoiseSweep(1500, 150, 0.6, { at: 0.33, type: 'lowpass', gain: 0.9 }),
  ),
  skill_jf: createSoundRecipe(
    'quiet',
    createNoiseSweep(400, 1400, 0.9, { gain: 0.8, attack: 0.4, q: 3 }),
    createNoiseSweep(900, 500, 0.9, { gain: 0.4, attack: 0.3, q: 5 }),
  ),
  skill_bb: createExplosionSound(0.8),
  skill_hbz: ice,
  /** A rifle shot and its echo. */
  skill_dcj: createSoundRecipe(
    'soft',
    createNoiseSweep(5000, 500, 0.2, { gain: 0.9 }),
    createThump(90, 0.2, { gain: 0.8 }),
    createNoiseSweep(1500, 500, 0.3, { at: 0.14, gain: 0.3, attack: 0.03 }),
  ),
  /** A thrown shield. */
  skill_bjsf: createSoundRecipe(
    'quiet',
    createNoiseSweep(900, 1800, 0.2, { gain: 0.6, attack: 0.01, q: 2 }),
    createBellVoices([9, 16], 0.01, 0.3, { gain: 0.25 }),
  ),
  skill_hq: createSoundRecipe(
    'normal',
    createNoiseSweep(500, 1800, 0.3, { gain: 0.8, attack: 0.06 }),
    createPitchSlide(240, 120, 0.2, { gain: 0.3 }),
  ),
  /** Played when a hero is hit or defeated. */
  skill_hqhit: createSoundRecipe(
    'loud',
    createThump(80, 0.2, { gain: 0.6 }),
    createPitchSlide(880, 110, 0.5, { at: 0.03, gain: 0.5 }),
    createPitchSlide(660, 82, 0.5, { at: 0.06, wave: 'square', gain: 0.15 }),
  ),
  boss_appear: createSoundRecipe(
    'loud',
    createBrassChord([-8, 4, 11], 0.5, { gain: 0.3 }),
    createBrassChord([-7, 5, 12], 0.5, { at: 0.5, gain: 0.3 }),
    createBrassChord([-8, 4, 7, 11], 1.1, { at: 1, gain: 0.3 }),
    [0, 0.5, 1].map((at) => createThump(45, 0.45, { at, gain: 0.25 })),
  ),

  weather_sunny: createSoundRecipe('quiet', createBellVoices([12, 16, 19, 23, 28], 0.12, 1)),
  weahter_rain: createSoundRecipe(
    'quiet',
    createNoiseSweep(3500, 3000, 2, { gain: 0.7, attack: 0.5, q: 0.6 }),
  ),
  weather_thunder: createSoundRecipe(
    'loud',
    createNoiseSweep(5000, 200, 0.5, { gain: 0.7 }),
    createNoiseSweep(300, 90, 1.6, { type: 'lowpass', gain: 1, at: 0.1 }),
    createThump(40, 1),
  ),
  weather_tinnywinter: createSoundRecipe(
    'quiet',
    createBellVoices([24, 31, 28, 36], 0.16, 0.8),
    createNoiseSweep(2500, 1500, 1.2, { gain: 0.25, attack: 0.5 }),
  ),
  weather_winter: createSoundRecipe(
    'quiet',
    createNoiseSweep(700, 1300, 2, { gain: 0.9, attack: 0.8, q: 4 }),
  ),
  weather_darknight: createSoundRecipe(
    'normal',
    createBrassChord([-12, -9], 1.6, { gain: 0.25 }),
    createBellVoices([15, 14], 0.5, 0.9, { at: 0.4, gain: 0.2 }),
  ),

  /** A pistol shot. */
  sfx_skill_dcj2: createSoundRecipe(
    'quiet',
    createNoiseSweep(3400, 900, 0.08, { gain: 0.9 }),
    createThump(190, 0.08, { gain: 0.6 }),
  ),
  sfx_skill_blast: createExplosionSound(1.1),
  sfx_chainarrow: createSoundRecipe(
    'quiet',
    createNoiseSweep(2200, 4800, 0.12, { gain: 0.7, attack: 0.01, q: 3 }),
    createBellVoices([26, 31], 0.03, 0.12, { gain: 0.2 }),
  ),
  sfx_goldhit: createClangSound([26, 31]),

  sfx_arrow_shoot: createSoundRecipe(
    'quiet',
    createPitchSlide(640, 340, 0.07, { gain: 0.4 }),
    createNoiseSweep(1700, 4600, 0.13, { gain: 0.6, attack: 0.025, q: 2.5 }),
  ),
  sfx_fire_boom: createSoundRecipe(
    'soft',
    createNoiseSweep(6500, 3500, 0.07, { gain: 0.6 }),
    createBellVoices([33, 38], 0.015, 0.1, { gain: 0.18 }),
    createNoiseSweep(2600, 700, 0.45, { gain: 0.9, attack: 0.04, q: 0.7 }),
    createThump(70, 0.15, { gain: 0.5 }),
  ),
  /** Played when something is thrown in an arc. */
  sfx_fire_shot: createSoundRecipe(
    'quiet',
    createPitchSlide(330, 700, 0.2, { wave: 'sine', gain: 0.6 }),
    createNoiseSweep(900, 1700, 0.14, { gain: 0.35 }),
  ),
  sfx_laser_shoot: createZapSound(2100, 500, 0.14),
  sfx_hxb_shoot: createSoundRecipe(
    'quiet',
    [0, 0.09, 0.18].map((at, i) =>
      createNoiseSweep(900, 2300, 0.1, { at, gain: 0.75 - i * 0.18, attack: 0.01, q: 3 }),
    ),
  ),
  /** A spinning axe. */
  sfx_ft_shoot: createSoundRecipe(
    'quiet',
    [0, 0.06, 0.12].map((at) => createNoiseSweep(1300, 600, 0.06, { at, gain: 0.8, attack: 0.01, q: 2 })),
    createThump(120, 0.1, { gain: 0.5 }),
  ),
  sfx_slj_shoot: createSoundRecipe(
    'quiet',
    createNoiseSweep(2200, 4000, 0.09, { gain: 0.8, attack: 0.01, q: 3 }),
    createBellVoices([33], 0.03, 0.09, { gain: 0.12 }),
  ),
  sfx_ljf: createSoundRecipe(
    'quiet',
    createBellVoices([33, 38], 0.05, 0.3, { gain: 0.22 }),
    createNoiseSweep(1800, 5200, 0.2, { gain: 0.6, attack: 0.06, q: 3 }),
  ),
  sfx_tachi: createSoundRecipe(
    'quiet',
    createNoiseSweep(1200, 5200, 0.16, { gain: 0.8, attack: 0.01, q: 2 }),
    createBellVoices([38], 0, 0.22, { at: 0.02, gain: 0.18 }),
  ),
  sfx_bulletreound: createSoundRecipe(
    'quiet',
    createPitchSlide(1500, 700, 0.09, { wave: 'sine' }),
    createBellVoices([31], 0, 0.14, { gain: 0.25 }),
  ),
  sfx_knifereound: createClangSound([31, 38]),
  sfx_pop_1: createSoundRecipe('normal', createPitchSlide(380, 900, 0.07, { wave: 'sine', gain: 0.7 })),
  sfx_pop_2: createSoundRecipe('normal', createPitchSlide(520, 1250, 0.07, { wave: 'sine', gain: 0.7 })),
  sfx_dragonappear: dragonRoar,
  /**
   * Played when a dragon segment is destroyed, and for some other rewards. It is loud, so that it stands out among the
   * bullet sounds.
   * The segment's body parts pop one after another. The pitch rises if the sound is repeated quickly.
   */
  sfx_dragonhit: {
    ...createSoundRecipe(
      'loud',
      createThump(95, 0.18),
      createNoiseSweep(1500, 350, 0.16, { gain: 0.7 }),
      createPitchSlide(520, 180, 0.14, { gain: 0.3 }),
      [1, 2, 3, 4, 5, 6].map((i) =>
        createPitchSlide(400 + 60 * i, 800 + 90 * i, 0.05, {
          at: 0.05 * i,
          wave: 'sine',
          gain: 0.4 - 0.04 * i,
        }),
      ),
      createBellVoices([19, 24], 0.03, 0.3, { at: 0.03, gain: 0.22 }),
    ),
    pitchRisesOnRepeat: true,
  },
  sfx_qjcj_pro: createSoundRecipe(
    'quiet',
    createPitchSlide(440, 1120, 0.09, { wave: 'sine', gain: 0.6 }),
    createNoiseSweep(1800, 1000, 0.07, { gain: 0.4 }),
  ),

  sfx_punch: createSoundRecipe(
    'soft',
    createThump(130, 0.14, { gain: 1 }),
    createNoiseSweep(1400, 400, 0.07, { gain: 0.7 }),
  ),
  /** A heartbeat that warns of danger. */
  sfx_danger: createSoundRecipe(
    'loud',
    createThump(62, 0.16, { gain: 0.2 }),
    createPitchSlide(760, 420, 0.11, { gain: 0.8 }),
    createThump(50, 0.2, { at: 0.17, gain: 0.2 }),
    createPitchSlide(640, 400, 0.11, { at: 0.17, gain: 0.55 }),
  ),
  sfx_magic: createSoundRecipe(
    'quiet',
    createPitchSlide(420, 1250, 0.22, { wave: 'sine', gain: 0.3 }),
    createBellVoices([24, 31, 36], 0.04, 0.25, { gain: 0.2 }),
  ),

  sfx_skill_laser: createSoundRecipe(
    'normal',
    createPitchSlide(180, 900, 0.5, { wave: 'saw', gain: 0.25 }),
    createPitchSlide(1600, 1100, 0.7, { at: 0.4, wave: 'square', gain: 0.12 }),
    createNoiseSweep(3000, 2000, 0.7, { at: 0.4, gain: 0.4 }),
  ),
  sfx_skill_thunderbolt: createSoundRecipe(
    'loud',
    createNoiseSweep(4000, 800, 0.2, { gain: 0.9 }),
    createNoiseSweep(600, 120, 0.8, { at: 0.06, type: 'lowpass', gain: 0.9 }),
  ),
  sfx_skill_stone: createSoundRecipe(
    'loud',
    [0, 0.11, 0.2, 0.34].map((at, i) => createThump(75 - i * 9, 0.2, { at, gain: 0.7 })),
    createNoiseSweep(700, 250, 0.5, { gain: 0.6 }),
  ),
  sfx_skill_hose: createSoundRecipe(
    'quiet',
    createNoiseSweep(1800, 2600, 0.9, { gain: 0.9, attack: 0.12, q: 0.8 }),
    createPitchSlide(300, 420, 0.8, { wave: 'sine', gain: 0.12 }),
  ),
  sfx_skill_flaming: createCrackleSound(0.9),
  sfx_skill_loong: dragonRoar,
};
