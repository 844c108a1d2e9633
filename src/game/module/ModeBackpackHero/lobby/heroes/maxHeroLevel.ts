export const MAX_HERO_LEVEL = 20;
