/** Number of chapters in which a diligent player raises all of his equipment by one level. */
const CHAPTERS_PER_EQUIPMENT_LEVEL = 5;

/**
 * Returns the average level of a diligent player's equipment when he first reaches a chapter. It is 8 at the last
 * chapter, so that there are levels left for players who continue.
 *
 * Fights are balanced for this level, and rewards are balanced so that players reach it in time. If you change one of
 * them, change the other, too.
 */
export const getExpectedEquipmentLevel = (chapter: number): number =>
  1 + (chapter - 1) / CHAPTERS_PER_EQUIPMENT_LEVEL;
