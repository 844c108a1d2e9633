/** How much larger than usual the title picture shows the hero, and the dragon's head. */
export const HERO = 2.15;
export const DRAGON = 1.72;
