export const HERO_LEVELS = 20;
