/** Scale of the hero in the title picture, relative to his usual size. */
export const HERO_SCALE = 2.15;
/** Scale of the dragon's head in the title picture, relative to its usual size. */
export const DRAGON_SCALE = 1.72;
