/** What a visitor offers. */
export enum Type {
  Not = 0,
  LvUPSkill = 1,
  DroppedBuff = 2,
  Skill = 7,
  SkillBuff = 8,
  Buff = 9,
  Role = 20,
  Pet = 21,
  /** Plans may name these: one of several kinds is drawn. */
  RandomBuild_998 = 998,
  RandomBuild_999 = 999,
  /** Only the card views know it. */
  FiringBuff = 1000,
}
