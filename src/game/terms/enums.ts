/** The type of a reward or of an entry in an item bag. */
export enum GoodsType {
  Not = 0,
  /** Currencies and consumables, which are stored in the main item bag. */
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
  /** Dropped in a fight. Opens a choice of buffs immediately. */
  OpenBuffSelect = 96,
  /** Dropped in a fight. Offers a choice of buffs when it is picked up. */
  BuffDropSelect = 97,
  /** Dropped in a fight. Turns into a random buff, chosen by weight. */
  RandomBuffDrop = 98,
  Special = 99,
  DragonBall = 100,
  /** Flags that are stored in item bags under text keys. */
  System = 999,
}

/** How a skill selects its targets. */
export enum SelectType {
  Nearby = 1,
  RandomTarget = 2,
  Self = 3,
  RandomPos = 4,
  Similar = 5,
  /** The target in front, in the direction of the joystick. */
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

/** The moments at which a skill triggers its sub-skills and applies its buffs. */
export enum Release {
  /** The skill is used. */
  Start = 1,
  /** One of the skill's bullets is in flight. */
  Process = 2,
  /** A bullet ends because it has hit something. */
  HitEnd = 3,
  /** A bullet's lifetime ends. */
  TimeEnd = 4,
  /** A bullet hits a target. */
  Hit = 5,
  /** A linking bullet connects to a target. */
  SetActive = 6,
  /** The cooldown starts after use. */
  SetCoolingTime = 7,
  /** The skill is added to its owner. */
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

/** Where a skill's bullet starts, or which entity receives a skill's buff. */
export enum SpawningPos {
  /** For a bullet, the launch point; for a buff, the owner. */
  Self = 1,
  Current = 2,
  HitEnemy = 3,
  /** The launch point, shifted by the joystick's offset. */
  JoytPos = 8,
  /** For a buff, the owner's parent. */
  ToParent = 10,
  /** For a buff, the bullet or target of the release point. */
  ToBullet = 20,
}

/** Whether something belongs to the fight and pauses with it. Tweens use the value as their tag. */
export enum TweenType {
  Not = 0,
  Game = 9,
}

/** The result of a payment with items. */
export enum ProgressCode {
  COMPLETE = 0,
  NOT_SUPPORT = 1,
  FAIL = 2,
}

/** Pop-ups that the player can turn off for the rest of the day. */
export enum PopViewType {
  ADCouponsConfig = 1001,
}
