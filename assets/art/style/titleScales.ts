/** Scale of the hero in the title picture, relative to his usual size. */
export const TITLE_HERO_SCALE = 2.15;
/** Scale of the dragon's head in the title picture, relative to its usual size. */
export const TITLE_DRAGON_SCALE = 1.72;
