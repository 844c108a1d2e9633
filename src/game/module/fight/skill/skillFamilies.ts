/** Number of IDs in a skill family, which contains all levels of a skill. The first ID is level 1. */
const FAMILY_SIZE = 20;

export const getSkillFamily = (id: number): number => FAMILY_SIZE * Math.floor(id / FAMILY_SIZE);
export const getSkillLevel = (id: number): number => (id % FAMILY_SIZE) + 1;
