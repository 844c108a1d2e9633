/** What a visitor offers. Visitors are NPCs that come to the hero during a fight. */
export enum Type {
  Not = 0,
  LvUPSkill = 1,
  DroppedBuff = 2,
  Skill = 7,
  SkillBuff = 8,
  Buff = 9,
  Role = 20,
  Pet = 21,
  /** Placeholder in a level's visitor schedule. It is replaced with a random type from `RandomBuild`. */
  RandomBuild_998 = 998,
  /** Like `RandomBuild_998`, but the random type can also be `Buff`. */
  RandomBuild_999 = 999,
  /** This type is only used by the card views. */
  FiringBuff = 1000,
}
