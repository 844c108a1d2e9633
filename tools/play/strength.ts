import { CHAPTERS } from '../../assets/tables/facts/chapters';

const LAST_LEVEL = 10;

/**
 * Mean level of the fitted equipment with which a diligent player first meets a chapter. Fights are balanced for him,
 * and the month's rewards are balanced so that he has it by then: change both together.
 */
export const levelAt = (chapter: number): number => 1 + ((LAST_LEVEL - 1) * (chapter - 1)) / (CHAPTERS - 1);
