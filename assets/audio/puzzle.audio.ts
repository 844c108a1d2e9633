import { bells, noiseSweep, pitchSlide, sound, thump } from './voices';

const right = sound('normal', bells([12, 16, 19, 24], 0.07, 0.5));
const errorSound = sound(
  'normal',
  pitchSlide(260, 190, 0.16, { wave: 'square', gain: 0.25 }),
  pitchSlide(200, 130, 0.28, { at: 0.17, wave: 'square', gain: 0.25 }),
);
const click = sound('soft', pitchSlide(700, 1000, 0.06, { wave: 'sine' }));
const starCollectedSound = sound('normal', bells([24, 31, 36], 0.05, 0.6));

/**
 * Sounds of the puzzles. Those in `common` are shared by all puzzles, those in `plorx_qiv` belong to the honey puzzle,
 * and those in `f29487` belong to the fruit puzzle.
 */
export default {
  'plorx_qiv/common/plorx_qiv_right': right,
  'plorx_qiv/common/plorx_qiv_error': errorSound,
  'plorx_qiv/common/plorx_qiv_click': click,
  'plorx_qiv/common/plorx_qiv_star': starCollectedSound,
  'plorx_qiv/cut': sound(
    'normal',
    noiseSweep(3500, 6500, 0.06, { gain: 0.6, q: 3 }),
    noiseSweep(5000, 2500, 0.07, { at: 0.07, gain: 0.7, q: 3 }),
  ),

  'common/right': right,
  'common/error': errorSound,
  'common/click': click,
  'common/mix': sound(
    'normal',
    pitchSlide(260, 620, 0.16, { wave: 'sine' }),
    bells([12, 19], 0.05, 0.35, { at: 0.1 }),
  ),
  'f29487/f29487_create': sound(
    'soft',
    pitchSlide(420, 260, 0.1, { wave: 'sine' }),
    thump(90, 0.08, { gain: 0.3 }),
  ),
  'f29487/f29487_star': sound('soft', bells([19], 0, 0.2)),
  'f29487/f29487_disappear': sound(
    'normal',
    pitchSlide(300, 880, 0.12, { wave: 'sine' }),
    noiseSweep(1200, 3000, 0.1, { gain: 0.3 }),
    bells([16], 0, 0.3, { at: 0.08, gain: 0.2 }),
  ),
};
