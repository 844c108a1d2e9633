import type { SoundRecipe } from '#engine/audio/index';
import {
  createBellVoices,
  createBrassChord,
  createNoiseSweep,
  createPitchSlide,
  createSoundRecipe,
  createThump,
} from './voices';

/** Creates the sound that is played when the player chooses a new skill. */
const createSkillChosenSound = (notes: number[]): SoundRecipe =>
  createSoundRecipe(
    'clear',
    createPitchSlide(260, 1040, 0.16, { gain: 0.4 }),
    createBrassChord(notes, 0.4, { at: 0.12, gain: 0.2 }),
    createThump(90, 0.2, { at: 0.12, gain: 0.5 }),
  );

/**
 * Sounds of buttons, rewards and results. The fanfares are in C major or A minor, because the music has these keys and
 * continues during the fanfares.
 */
export default {
  button_click: createSoundRecipe(
    'normal',
    createPitchSlide(620, 940, 0.07, { wave: 'sine', gain: 0.7 }),
    createNoiseSweep(3200, 1800, 0.03, { gain: 0.25 }),
  ),
  /** If several rewards follow each other quickly, each sound is a step higher than the previous one. */
  reward: {
    ...createSoundRecipe('clear', createBellVoices([12, 19, 24], 0.05, 0.35)),
    pitchRisesOnRepeat: true,
  },
  lvup: createSoundRecipe(
    'clear',
    createBellVoices([12, 16, 19, 24, 28], 0.07, 0.5),
    createNoiseSweep(2000, 9000, 0.5, { gain: 0.12, attack: 0.2 }),
  ),
  box_drop: createSoundRecipe(
    'normal',
    createThump(90, 0.16),
    createNoiseSweep(900, 300, 0.12, { gain: 0.4 }),
    createBellVoices([19], 0, 0.2, { at: 0.1, gain: 0.2 }),
  ),
  passskill_select21: createSkillChosenSound([0, 7, 12]),
  passskill_select52: createSkillChosenSound([5, 9, 12, 17]),
  roletry: createSoundRecipe(
    'normal',
    createBrassChord([0, 7], 0.18),
    createBrassChord([4, 7, 12], 0.4, { at: 0.16 }),
  ),
  pettry: createSoundRecipe(
    'normal',
    createPitchSlide(700, 1300, 0.12, { wave: 'sine' }),
    createPitchSlide(900, 1700, 0.14, { at: 0.12, wave: 'sine' }),
  ),

  gamewin: createSoundRecipe(
    'loud',
    createBrassChord([4, 7, 12], 0.16, { gain: 0.3 }),
    createBrassChord([4, 7, 12], 0.16, { at: 0.17, gain: 0.3 }),
    createBrassChord([4, 7, 12], 0.16, { at: 0.34, gain: 0.3 }),
    createBrassChord([5, 9, 12], 0.4, { at: 0.51, gain: 0.26 }),
    createBrassChord([7, 11, 14], 0.3, { at: 0.92, gain: 0.26 }),
    createBrassChord([12, 16, 19, 0], 1.3, { at: 1.22, gain: 0.2 }),
    // The melody of the game's theme.
    createBellVoices([31, 28, 31, 33, 31, 36], 0.15, 0.5, { at: 1.25, gain: 0.15 }),
    [0, 0.17, 0.34, 0.51, 1.22].map((at) => createThump(70, 0.25, { at, gain: 0.3 })),
  ),
  win: createSoundRecipe(
    'loud',
    createBrassChord([0, 4, 7], 0.15),
    createBrassChord([5, 9, 12], 0.15, { at: 0.16 }),
    createBrassChord([7, 12, 16], 0.7, { at: 0.32 }),
  ),
  gamefail: createSoundRecipe(
    'loud',
    createBrassChord([9, 12, 16], 0.32),
    createBrassChord([7, 11, 14], 0.32, { at: 0.34 }),
    createBrassChord([5, 9, 12], 0.32, { at: 0.68 }),
    // The last chord sounds like a question, which invites the player to try again.
    createBrassChord([4, 8, 11, 16], 1.2, { at: 1.02 }),
    createThump(55, 0.6, { at: 1.02, gain: 0.3 }),
  ),
  gamerevive: createSoundRecipe(
    'loud',
    createNoiseSweep(400, 6000, 0.7, { gain: 0.3, attack: 0.45 }),
    createBellVoices([0, 7, 12, 16, 19, 24], 0.08, 0.7, { at: 0.35 }),
  ),

  ui_collectsilverCoin: createSoundRecipe(
    'normal',
    createBellVoices([28, 33], 0.06, 0.3),
    createNoiseSweep(7000, 9000, 0.05, { gain: 0.15 }),
  ),
  ui_purchase_success: createSoundRecipe(
    'normal',
    createNoiseSweep(5000, 3000, 0.06, { gain: 0.3 }),
    createBellVoices([24, 31, 36], 0.07, 0.45, { at: 0.05 }),
  ),
  ui_receive_reward: createSoundRecipe(
    'normal',
    createBellVoices([12, 16, 19, 24], 0.08, 0.7),
    createNoiseSweep(3000, 10000, 0.6, { gain: 0.14, attack: 0.3 }),
  ),
  ui_equip: createSoundRecipe(
    'normal',
    createNoiseSweep(2600, 1200, 0.07, { gain: 0.5 }),
    createPitchSlide(420, 300, 0.08, { wave: 'square', gain: 0.16 }),
    createBellVoices([19], 0, 0.25, { at: 0.06, gain: 0.25 }),
  ),
  ui_mergelv2: createSoundRecipe(
    'normal',
    createPitchSlide(300, 620, 0.14, { wave: 'sine' }),
    createBellVoices([12, 19], 0.07, 0.4, { at: 0.12 }),
  ),
  ui_mergelv3: createSoundRecipe(
    'normal',
    createPitchSlide(300, 760, 0.16, { wave: 'sine' }),
    createBellVoices([12, 19, 24], 0.07, 0.5, { at: 0.13 }),
  ),
  ui_mergelv4: createSoundRecipe(
    'loud',
    createPitchSlide(300, 980, 0.2, { wave: 'sine' }),
    createBellVoices([12, 16, 19, 24, 28], 0.06, 0.7, { at: 0.16 }),
    createBrassChord([0, 7, 12], 0.6, { at: 0.2, gain: 0.14 }),
  ),
  ui_addgem: createSoundRecipe(
    'normal',
    createNoiseSweep(6000, 8000, 0.05, { gain: 0.3 }),
    createBellVoices([31, 26, 35], 0.05, 0.5, { at: 0.03 }),
  ),
  ui_chestopen: createSoundRecipe(
    'loud',
    createNoiseSweep(500, 1100, 0.22, { gain: 0.4, attack: 0.1 }),
    createThump(80, 0.2, { at: 0.2 }),
    createBellVoices([7, 12, 16, 19, 24, 28], 0.06, 0.8, { at: 0.26 }),
  ),

  screw_in: createSoundRecipe(
    'normal',
    [0, 0.05, 0.1].map((at) => createNoiseSweep(2400, 1500, 0.04, { at, gain: 0.5, q: 4 })),
    createPitchSlide(500, 380, 0.08, { at: 0.14 }),
  ),
  screw_out: createSoundRecipe(
    'normal',
    [0, 0.05, 0.1].map((at) => createNoiseSweep(1500, 2600, 0.04, { at, gain: 0.5, q: 4 })),
    createPitchSlide(380, 620, 0.08, { at: 0.14 }),
  ),
};
