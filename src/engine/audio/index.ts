export { getNoteFrequency } from './melody';
export { renderSound, renderSoundInSteps } from './renderSound';
export type { Curve, SoundRecipe, Track, Voice, Waveform } from './SoundRecipe';
