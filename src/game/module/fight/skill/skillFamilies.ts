/** Number of IDs in a skill family, which contains all levels of a skill. The first ID is level 1. */
const IDS_PER_SKILL_FAMILY = 20;

export const getSkillFamilyId = (id: number): number =>
  IDS_PER_SKILL_FAMILY * Math.floor(id / IDS_PER_SKILL_FAMILY);
export const getSkillLevel = (id: number): number => (id % IDS_PER_SKILL_FAMILY) + 1;
