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
  /** Placeholders that a level's plan can use for one of several types, chosen at random. */
  RandomBuild_998 = 998,
  RandomBuild_999 = 999,
  /** Only used by the card views. */
  FiringBuff = 1000,
}
