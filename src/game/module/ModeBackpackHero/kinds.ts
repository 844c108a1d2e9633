/** Kinds of `RoleUnlock` rows. */
export const EQUIPMENT = 1;
export const HERO = 3;

export const HERO_LEVELS = 20;
