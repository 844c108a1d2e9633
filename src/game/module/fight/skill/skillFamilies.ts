/** Number of IDs in a skill family, which contains all levels of a skill. The first ID is level 1. */
const SKILL_FAMILY_SIZE = 20;

export const getSkillFamilyId = (id: number): number =>
  SKILL_FAMILY_SIZE * Math.floor(id / SKILL_FAMILY_SIZE);
export const getSkillLevel = (id: number): number => (id % SKILL_FAMILY_SIZE) + 1;
