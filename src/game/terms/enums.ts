/** Type of goods, or of an entry in an item bag. */
export enum GoodsType {
  Not = 0,
  /** Currencies and consumables. They are stored in the main item bag. */
  Money = 1,
  /** Hero and equipment fragments. */
  Fragment = 2,
  Goods = 3,
  Skin = 4,
  Equip = 5,
  Cell = 6,
  Skill = 7,
  /** Gems and equipment of the backpack battle. */
  MergeEquip = 30,
  /** Dropped in a fight. Immediately lets the player choose a buff. */
  OpenBuffSelect = 96,
  /** Dropped in a fight. Lets the player choose a buff when the hero collects it. */
  BuffDropSelect = 97,
  /** Dropped in a fight. Turns into a random buff. */
  RandomBuffDrop = 98,
  Special = 99,
  DragonBall = 100,
  /** Flags, such as whether a gift has been claimed. Item bags store them under text keys. */
  System = 999,
}

/** How a skill selects its targets. */
export enum SelectType {
  Nearby = 1,
  RandomTarget = 2,
  Self = 3,
  RandomPos = 4,
  Similar = 5,
  /** Straight ahead, in the direction that the owner is facing. */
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

/** When a skill triggers its sub-skills and applies its buffs. */
export enum Release {
  /** When the skill is used. */
  Start = 1,
  /** While a bullet of the skill is flying. */
  Process = 2,
  /** When a bullet disappears because it has hit something. */
  HitEnd = 3,
  /** When the lifetime of a bullet is over. */
  TimeEnd = 4,
  /** When a bullet hits a target. */
  Hit = 5,
  /** When a mine is linked to another mine nearby. */
  SetActive = 6,
  /** When the cooldown starts, after the skill was used. */
  SetCoolingTime = 7,
  /** When the skill is added to its owner. */
  OnLoad = 10,
  OnBinding = 11,
  /** When a bullet of the skill is created. */
  OnBullet = 15,
  /** When the owner is hit. */
  OnBehit = 20,
  OnSpawnHurt = 21,
  OnTreat = 25,
  /** When a bullet reaches its maximum distance. */
  OnMaxDistance = 30,
  CodeSet = 99,
}

/** Where a skill's bullet starts, or which entity receives a skill's buff. */
export enum SpawningPos {
  /** For a bullet, the launch point; for a buff, the owner. */
  Self = 1,
  Current = 2,
  HitEnemy = 3,
  /** Only for bullets: the launch point, moved in the direction that the owner is facing. */
  JoytPos = 8,
  /** Only for buffs: the owner's parent. */
  ToParent = 10,
  /** Only for buffs: the bullet or the target that triggered the buff. */
  ToBullet = 20,
}

/** Whether an animation or a timer belongs to the fight and pauses with it. Tweens use the value as their tag. */
export enum TweenType {
  Not = 0,
  Game = 9,
}

/** Result of paying with goods, such as coins. */
export enum ProgressCode {
  COMPLETE = 0,
  NOT_SUPPORT = 1,
  FAIL = 2,
}

/** Pop-ups that the player can disable for the rest of the day. */
export enum PopViewType {
  ADCouponsConfig = 1001,
}
