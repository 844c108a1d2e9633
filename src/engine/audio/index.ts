export { pitch } from './melody';
export { renderInSteps, renderSound } from './renderSound';
export type { Curve, SoundRecipe, Track, Voice, Wave } from './SoundRecipe';
