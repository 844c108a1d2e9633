export { getNoteFrequency } from './melody';
export { renderInSteps, renderSound } from './renderSound';
export type { Curve, SoundRecipe, Track, Voice, Waveform } from './SoundRecipe';
