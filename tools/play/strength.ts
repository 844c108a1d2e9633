/** Chapters for which a diligent player raises all his equipment by a level. */
const CHAPTERS_A_LEVEL = 5;

/**
 * Mean level of the fitted equipment with which a diligent player first meets a chapter: 8 at the last one, so that
 * the last levels wait for whoever goes on. Fights are balanced for him, and the month's rewards are balanced so that
 * he has it by then: change both together.
 */
export const levelAt = (chapter: number): number => 1 + (chapter - 1) / CHAPTERS_A_LEVEL;
