/** Scales of the hero and of the dragon's head in the title picture, compared to their usual size. */
export const HERO_SCALE = 2.15;
export const DRAGON_SCALE = 1.72;
