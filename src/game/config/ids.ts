/*
 * Ids of table rows that the code refers to, in addition to those in `CurrencyConfigDefine` and similar enumerations.
 * The build reports every id that is missing from its table (see `tools/tables/checkIds.ts`).
 */

export enum BuffId {
  /** The card that adds hit points. A reroll for a rewarded ad doesn't make it more likely. */
  Health = 13,
  /** The effect of a coin gem on the equipment that carries it. */
  CoinGem = 111,
  SilverPerWave = 64,
  /** The heroes that some levels offer at the start. */
  StartAsArcher = 1039,
  StartAsGunner = 1041,
  StartAsMage = 1043,
  /** The weapons that some levels offer at the start. */
  StartWithDagger = 1049,
  StartWithFreezeGun = 1050,
  StartWithLaser = 1051,
  /** An additional item in the first offer of a backpack battle. */
  ExtraFirstItem = 3000,
  /** Makes items of level 2 more likely in the offers. */
  MoreLevelTwoItems = 3001,
  /** An additional item in all later offers. */
  ExtraLaterItem = 3002,
  /** A merge may raise the item by one more level. */
  ExtraMergeLevel = 3003,
  /** Adds a storage slot to the backpack. */
  StorageSlot = 3020,
  /** The item in the storage slot also takes part in the fight. */
  StoredItemFights = 3021,
  /** The item in the storage slot may level up each time the backpack opens. */
  StoredItemLevelsUp = 3022,
  /** Contains the id of the buff that an item gets when it fights from the storage slot. */
  StoredItemBuff = 3023,
  /** Lets the player choose a card at the start. */
  StartCards = 3040,
  /** One free reroll of the cards. */
  FreeReroll = 3041,
  /** One more card in each choice. */
  MoreCards = 3042,
  /** Makes better cards more likely, but only once. */
  BetterCards = 3043,
  /** A larger backpack at the start of the run. */
  LargeBackpack = 3060,
  LargerBackpack = 3061,
  /** If the backpack is full when it opens, a random item may level up. */
  LevelUpWhenFull = 3063,
  /** Merging items earns silver. */
  SilverForMerges = 3080,
  /** The player's silver earns interest. */
  Interest = 3081,
  /** When the wave starts, offered items that the player hasn't taken are sold. */
  SellLeftovers = 3082,
  /** Changes the shape of the area into which the backpack can be extended. */
  BackpackArea = 4000,
  /** A backpack in the shape of a diamond. */
  DiamondBackpack = 4001,
  /** A random item loses a level each time the backpack opens. */
  RandomLevelDown = 4020,
  /** May double the number of monsters in a wave. */
  DoubleWave = 4060,
  RandomLevelUp = 5000,
  /** All offered coin bags have level 4. */
  LargeCoinBags = 5120,
  /** Lets the shark eat advanced items. It takes over their stats, skills and buffs. */
  SharkAbility = 8000,
  Invincible = 9991,
  /** Slows a dragon that has lost a body segment with dynamite in it. */
  DynamiteShock = 9992,
  /** Makes a fighter invulnerable for five seconds. */
  ShortInvulnerability = 9994,
  /** Buffs of monsters that are just appearing, and of those that approach hidden. */
  Appearing = 9996,
  Hidden = 9997,
  /** Cards with which the gloves shorten the cooldown of the blades next to them. */
  GlovesSpeedUpBlades = 10200,
  GlovesSpeedUpBladesMore = 10203,
  /** Lets the effects of the owner's ring on neighbouring items stack. */
  StackingRingAuras = 10500,
  /** Cards with which the vest strengthens the guns next to it. */
  VestStrengthensGuns = 11200,
  VestStrengthensGunsMore = 11202,
  /** The owner's blade attacks in a sweeping motion. */
  SweepingBlade = 12600,
  FasterRing = 13202,
  /** Lets the ring save its owner a second time. */
  RingSavesTwice = 13203,
  /** Spears next to each other may attack twice. */
  SpearPair = 13801,
  /** Rings with these buffs strengthen the weapons next to them. */
  RingDamage = 15001,
  RingCritDamage = 15002,
  /** A card of the demons' blessing, and its replacement for players with a ring. */
  DemonCard = 20003,
  DemonCardForRing = 20007,
  /** Also makes items of level 2 more likely in the offers. */
  AlsoMoreLevelTwoItems = 30010,
  /** Marks a copied item until it levels up. */
  CopiedItem = 50000,
  ArmorAtWaveStart = 118002,
  RingCritRate = 150000,
  /** A ring with this buff produces gems. */
  GemRing = 150001,
}

export enum SkillId {
  ExplodeOnDeath = 2060,
  Pistol = 5000,
}

/** Heroes, equipment, and other characters that the player controls or that help in a fight. */
export enum RoleId {
  TrialHero = 5,
  TrialPet = 100,
  Gloves = 1001,
  Vest = 1006,
  Ring = 1016,
  Katana = 1017,
  Spear = 1019,
  /** The hero that new players have. */
  FirstHero = 3000,
  /** Players win fragments of this hero in challenges until the hero is unlocked. */
  ChallengeHero = 3001,
  DefaultBackpackHero = 3002,
  CoinBag = 10000,
  KnifeThrower = 30000,
  Gunman = 30100,
  Rebounder = 30200,
  /** The hero of chapters and some small modes, if the level doesn't specify one. */
  ChapterHero = 30300,
  Turret = 30400,
  Marksman = 30500,
  WarDragon = 30800,
  Guard = 30900,
}

/** Items of the backpack, each at a certain level. */
export enum BackpackItemId {
  /** The only equipment that is visible next to the hero of the backpack battle. */
  VisibleAxe = 145,
  Shark = 5000,
  /** The item that the moon cake creates. */
  MoonCakeItem = 5020,
  LargeCoinBag = 10003,
}

export enum MonsterId {
  Soldier = 30411,
}

/** Card pools that the player can decline at a price. */
export enum CardPoolId {
  /** Declining costs half of the hero's current health. */
  DemonBlessing = 30001,
  /** Declining gives the hero a curse from a second pool. */
  LastStand = 40024,
}

/** Products for real money. */
export enum PayId {
  NewUserPack = 100,
  /** Subscriptions: one card is valid for a month, the other permanently. */
  MonthCard = 200,
  PermanentCard = 201,
}

/** The actions that tasks count. */
export enum TaskId {
  LogIn = 1,
  Sweep = 2,
  Buy = 3,
  PlayMode = 4,
  SpendDiamonds = 5,
  SpendCoins = 6,
  SpendEnergy = 7,
  WatchVideo = 8,
  Upgrade = 9,
  /** Counts the highest chapter reached, not the number of attempts. */
  PassChapter = 10,
  OpenBox = 11,
  Kill = 12,
  KillBoss = 13,
  UpgradeEquipment = 14,
}

export enum LevelId {
  /** The level in which the dragons reach the turret. */
  LastTideDefend = 4002,
  SecondDragonWar = 7100,
}
