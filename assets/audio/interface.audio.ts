import type { SoundRecipe } from '#engine/audio/index';
import { bells, brassChord, noiseSweep, pitchSlide, sound, thump } from './voices';

/** Creates the sound that is played when the player chooses a new skill. */
const createSkillChosenSound = (notes: number[]): SoundRecipe =>
  sound(
    'clear',
    pitchSlide(260, 1040, 0.16, { gain: 0.4 }),
    brassChord(notes, 0.4, { at: 0.12, gain: 0.2 }),
    thump(90, 0.2, { at: 0.12, gain: 0.5 }),
  );

/**
 * Sounds of buttons, rewards and results. The fanfares are in C major or A minor, because the music has these keys and
 * continues during the fanfares.
 */
export default {
  button_click: sound(
    'normal',
    pitchSlide(620, 940, 0.07, { wave: 'sine', gain: 0.7 }),
    noiseSweep(3200, 1800, 0.03, { gain: 0.25 }),
  ),
  /** If several rewards follow each other quickly, each sound is a step higher than the previous one. */
  reward: { ...sound('clear', bells([12, 19, 24], 0.05, 0.35)), pitchRisesOnRepeat: true },
  lvup: sound(
    'clear',
    bells([12, 16, 19, 24, 28], 0.07, 0.5),
    noiseSweep(2000, 9000, 0.5, { gain: 0.12, attack: 0.2 }),
  ),
  box_drop: sound(
    'normal',
    thump(90, 0.16),
    noiseSweep(900, 300, 0.12, { gain: 0.4 }),
    bells([19], 0, 0.2, { at: 0.1, gain: 0.2 }),
  ),
  passskill_select21: createSkillChosenSound([0, 7, 12]),
  passskill_select52: createSkillChosenSound([5, 9, 12, 17]),
  roletry: sound('normal', brassChord([0, 7], 0.18), brassChord([4, 7, 12], 0.4, { at: 0.16 })),
  pettry: sound(
    'normal',
    pitchSlide(700, 1300, 0.12, { wave: 'sine' }),
    pitchSlide(900, 1700, 0.14, { at: 0.12, wave: 'sine' }),
  ),

  gamewin: sound(
    'loud',
    brassChord([4, 7, 12], 0.16, { gain: 0.3 }),
    brassChord([4, 7, 12], 0.16, { at: 0.17, gain: 0.3 }),
    brassChord([4, 7, 12], 0.16, { at: 0.34, gain: 0.3 }),
    brassChord([5, 9, 12], 0.4, { at: 0.51, gain: 0.26 }),
    brassChord([7, 11, 14], 0.3, { at: 0.92, gain: 0.26 }),
    brassChord([12, 16, 19, 0], 1.3, { at: 1.22, gain: 0.2 }),
    // The melody of the game's theme.
    bells([31, 28, 31, 33, 31, 36], 0.15, 0.5, { at: 1.25, gain: 0.15 }),
    [0, 0.17, 0.34, 0.51, 1.22].map((at) => thump(70, 0.25, { at, gain: 0.3 })),
  ),
  win: sound(
    'loud',
    brassChord([0, 4, 7], 0.15),
    brassChord([5, 9, 12], 0.15, { at: 0.16 }),
    brassChord([7, 12, 16], 0.7, { at: 0.32 }),
  ),
  gamefail: sound(
    'loud',
    brassChord([9, 12, 16], 0.32),
    brassChord([7, 11, 14], 0.32, { at: 0.34 }),
    brassChord([5, 9, 12], 0.32, { at: 0.68 }),
    // The last chord sounds like a question, which invites the player to try again.
    brassChord([4, 8, 11, 16], 1.2, { at: 1.02 }),
    thump(55, 0.6, { at: 1.02, gain: 0.3 }),
  ),
  gamerevive: sound(
    'loud',
    noiseSweep(400, 6000, 0.7, { gain: 0.3, attack: 0.45 }),
    bells([0, 7, 12, 16, 19, 24], 0.08, 0.7, { at: 0.35 }),
  ),

  ui_collectsilverCoin: sound(
    'normal',
    bells([28, 33], 0.06, 0.3),
    noiseSweep(7000, 9000, 0.05, { gain: 0.15 }),
  ),
  ui_purchase_success: sound(
    'normal',
    noiseSweep(5000, 3000, 0.06, { gain: 0.3 }),
    bells([24, 31, 36], 0.07, 0.45, { at: 0.05 }),
  ),
  ui_receive_reward: sound(
    'normal',
    bells([12, 16, 19, 24], 0.08, 0.7),
    noiseSweep(3000, 10000, 0.6, { gain: 0.14, attack: 0.3 }),
  ),
  ui_equip: sound(
    'normal',
    noiseSweep(2600, 1200, 0.07, { gain: 0.5 }),
    pitchSlide(420, 300, 0.08, { wave: 'square', gain: 0.16 }),
    bells([19], 0, 0.25, { at: 0.06, gain: 0.25 }),
  ),
  ui_mergelv2: sound(
    'normal',
    pitchSlide(300, 620, 0.14, { wave: 'sine' }),
    bells([12, 19], 0.07, 0.4, { at: 0.12 }),
  ),
  ui_mergelv3: sound(
    'normal',
    pitchSlide(300, 760, 0.16, { wave: 'sine' }),
    bells([12, 19, 24], 0.07, 0.5, { at: 0.13 }),
  ),
  ui_mergelv4: sound(
    'loud',
    pitchSlide(300, 980, 0.2, { wave: 'sine' }),
    bells([12, 16, 19, 24, 28], 0.06, 0.7, { at: 0.16 }),
    brassChord([0, 7, 12], 0.6, { at: 0.2, gain: 0.14 }),
  ),
  ui_addgem: sound(
    'normal',
    noiseSweep(6000, 8000, 0.05, { gain: 0.3 }),
    bells([31, 26, 35], 0.05, 0.5, { at: 0.03 }),
  ),
  ui_chestopen: sound(
    'loud',
    noiseSweep(500, 1100, 0.22, { gain: 0.4, attack: 0.1 }),
    thump(80, 0.2, { at: 0.2 }),
    bells([7, 12, 16, 19, 24, 28], 0.06, 0.8, { at: 0.26 }),
  ),

  screw_in: sound(
    'normal',
    [0, 0.05, 0.1].map((at) => noiseSweep(2400, 1500, 0.04, { at, gain: 0.5, q: 4 })),
    pitchSlide(500, 380, 0.08, { at: 0.14 }),
  ),
  screw_out: sound(
    'normal',
    [0, 0.05, 0.1].map((at) => noiseSweep(1500, 2600, 0.04, { at, gain: 0.5, q: 4 })),
    pitchSlide(380, 620, 0.08, { at: 0.14 }),
  ),
};
