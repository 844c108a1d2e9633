/** The kind of a reward or of an entry in an item bag. */
export enum GoodsType {
  Not = 0,
  /** Currencies and consumables, kept in the main item bag. */
  Money = 1,
  /** Hero and equipment fragments. */
  Fragment = 2,
  Goods = 3,
  Skin = 4,
  Equip = 5,
  Cell = 6,
  Skill = 7,
  /** Gems of the backpack battle. */
  MergeEquip = 30,
  /** A fight drop that opens the buff choice at once. */
  OpenBuffSelect = 96,
  /** A fight drop that offers a buff choice when it is picked up. */
  BuffDropSelect = 97,
  /** A fight drop that becomes a buff drawn by weight. */
  RandomBuffDrop = 98,
  Special = 99,
  DragonBall = 100,
  /** Flags kept in item bags under text keys. */
  System = 999,
}

/** How a skill picks its targets. */
export enum SelectType {
  Nearby = 1,
  RandomTarget = 2,
  Self = 3,
  RandomPos = 4,
  Similar = 5,
  /** The target ahead, in the joystick's direction. */
  JoytPos = 10,
  Enemy = 100,
}

const SelectSetting: Partial<Record<SelectType, { name: string }>> = {
  [SelectType.Nearby]: { name: '就近目标' },
  [SelectType.RandomTarget]: { name: '随机目标' },
  [SelectType.Self]: { name: '自身' },
  [SelectType.RandomPos]: { name: '随机位置' },
  [SelectType.JoytPos]: { name: '前方目标' },
};

export const getSelectVal = (type: SelectType): { name: string } | undefined => SelectSetting[type];

/** The points in a skill's run at which it fires its sub-skills and hands out its buffs. */
export enum Release {
  /** The skill is used. */
  Start = 1,
  /** A bullet of it is in flight. */
  Process = 2,
  /** A bullet ends by hitting. */
  HitEnd = 3,
  /** A bullet's life time runs out. */
  TimeEnd = 4,
  /** A bullet hits a target. */
  Hit = 5,
  /** A linking bullet connects to a target. */
  SetActive = 6,
  /** The cooldown starts after use. */
  SetCoolingTime = 7,
  /** The skill is loaded onto its owner. */
  OnLoad = 10,
  OnBinding = 11,
  /** A bullet of the skill is spawned. */
  OnBullet = 15,
  /** The owner is hit. */
  OnBehit = 20,
  OnSpawnHurt = 21,
  OnTreat = 25,
  /** A bullet reaches its maximum distance. */
  OnMaxDistance = 30,
  CodeSet = 99,
}

/** Where a skill's bullet starts, or whom a skill's buff goes to. */
export enum SpawningPos {
  /** The launch point; for a buff, the owner. */
  Self = 1,
  Current = 2,
  HitEnemy = 3,
  /** The launch point moved by the joystick's offset. */
  JoytPos = 8,
  /** For a buff, the owner's parent. */
  ToParent = 10,
  /** For a buff, the bullet or target that the release point names. */
  ToBullet = 20,
}

/** What belongs to the fight stands still with it; for tweens the value is their tag. */
export enum TweenType {
  Not = 0,
  Game = 9,
}

/** What became of a payment in items. */
export enum ProgressCode {
  COMPLETE = 0,
  NOT_SUPPORT = 1,
  FAIL = 2,
}

/** Pop-ups that a player may mute for the day. */
export enum PopViewType {
  ADCouponsConfig = 1001,
}
