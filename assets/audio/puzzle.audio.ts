import {
  createBellVoices,
  createNoiseSweep,
  createPitchSlide,
  createSoundRecipe,
  createThump,
} from './voices';

const right = createSoundRecipe('normal', createBellVoices([12, 16, 19, 24], 0.07, 0.5));
const errorSound = createSoundRecipe(
  'normal',
  createPitchSlide(260, 190, 0.16, { wave: 'square', gain: 0.25 }),
  createPitchSlide(200, 130, 0.28, { at: 0.17, wave: 'square', gain: 0.25 }),
);
const click = createSoundRecipe('soft', createPitchSlide(700, 1000, 0.06, { wave: 'sine' }));
const starCollectedSound = createSoundRecipe('normal', createBellVoices([24, 31, 36], 0.05, 0.6));

/**
 * Sounds of the puzzles. Those in `common` are shared by all puzzles, those in `plorx_qiv` belong to the honey puzzle,
 * and those in `f29487` belong to the fruit puzzle.
 */
export default {
  'plorx_qiv/common/plorx_qiv_right': right,
  'plorx_qiv/common/plorx_qiv_error': errorSound,
  'plorx_qiv/common/plorx_qiv_click': click,
  'plorx_qiv/common/plorx_qiv_star': starCollectedSound,
  'plorx_qiv/cut': createSoundRecipe(
    'normal',
    createNoiseSweep(3500, 6500, 0.06, { gain: 0.6, q: 3 }),
    createNoiseSweep(5000, 2500, 0.07, { at: 0.07, gain: 0.7, q: 3 }),
  ),

  'common/right': right,
  'common/error': errorSound,
  'common/click': click,
  'common/mix': createSoundRecipe(
    'normal',
    createPitchSlide(260, 620, 0.16, { wave: 'sine' }),
    createBellVoices([12, 19], 0.05, 0.35, { at: 0.1 }),
  ),
  'f29487/f29487_create': createSoundRecipe(
    'soft',
    createPitchSlide(420, 260, 0.1, { wave: 'sine' }),
    createThump(90, 0.08, { gain: 0.3 }),
  ),
  'f29487/f29487_star': createSoundRecipe('soft', createBellVoices([19], 0, 0.2)),
  'f29487/f29487_disappear': createSoundRecipe(
    'normal',
    createPitchSlide(300, 880, 0.12, { wave: 'sine' }),
    createNoiseSweep(1200, 3000, 0.1, { gain: 0.3 }),
    createBellVoices([16], 0, 0.3, { at: 0.08, gain: 0.2 }),
  ),
};
