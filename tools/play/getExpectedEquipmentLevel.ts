/** Diligent players need this many chapters to raise all of their equipment by one level. */
const CHAPTERS_PER_EQUIPMENT_LEVEL = 5;

/**
 * Returns the average equipment level that diligent players have when they first reach a chapter. It is 8 at the last
 * chapter, so that there are levels left for players who continue.
 *
 * Fights are balanced for this level, and rewards are balanced so that players reach it in time. If you change the
 * fights, adjust the rewards, and vice versa.
 */
export const getExpectedEquipmentLevel = (chapter: number): number =>
  1 + (chapter - 1) / CHAPTERS_PER_EQUIPMENT_LEVEL;
