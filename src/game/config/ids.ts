/*
 * Ids of table rows that the code refers to, in addition to those in `CurrencyConfigDefine` and similar enumerations.
 * The build reports every id that is missing from its table (see `tools/tables/describeMissingRows.ts`).
 */

export enum BuffId {
  /**
   * A card that adds hit points. Unlike other cards, it doesn't become more likely when the player watches a rewarded
   * ad for a reroll.
   */
  ExtraHealth = 13,
  /** Added to an item by a coin gem. The item then earns silver in each wave. */
  CoinGem = 111,
  SilverPerWave = 64,
  /** Some levels offer this hero at the start. */
  StartAsArcher = 1039,
  StartAsGunner = 1041,
  StartAsMage = 1043,
  /** Some levels offer this weapon at the start. */
  StartWithDagger = 1049,
  StartWithFreezeGun = 1050,
  StartWithLaser = 1051,
  /** Adds an item to the first offer of a backpack battle. */
  ExtraFirstItem = 3000,
  /** Makes offers more likely to contain level 2 items. */
  MoreLevelTwoItems = 3001,
  /** Adds an item to each offer after the first one. */
  ExtraLaterItem = 3002,
  /** When two items are merged, the result may gain an additional level. */
  ExtraMergeLevel = 3003,
  /** Adds a storage slot to the backpack. */
  StorageSlot = 3020,
  /** The item in the storage slot also takes part in the fight. */
  StoredItemFights = 3021,
  /** The item in the storage slot may level up each time the backpack opens. */
  StoredItemLevelsUp = 3022,
  /**
   * The `value` of this buff is the id of another buff, which an item receives when it fights from the storage slot.
   */
  StoredItemBuff = 3023,
  /** Lets the player choose a card at the start of a run. */
  CardChoiceAtStart = 3040,
  /** Grants one free reroll of the offered cards. */
  FreeReroll = 3041,
  /** Adds one card to each card choice. */
  ExtraCard = 3042,
  /** Makes better cards more likely in the next card choice. */
  BetterCards = 3043,
  /** Enlarges the backpack at the start of the run. */
  LargeBackpack = 3060,
  LargerBackpack = 3061,
  /** A random item may level up each time the backpack opens without a free cell. */
  LevelUpWhenFull = 3063,
  /** Merging items earns silver. */
  SilverForMerges = 3080,
  /** The player earns interest on silver. */
  SilverInterest = 3081,
  /** When the wave starts, offered items that the player hasn't taken are sold. */
  SellLeftovers = 3082,
  /** A random item immediately gains a level. */
  ImmediateLevelUp = 3101,
  /** Changes the shape of the area into which the backpack can be extended. */
  BackpackAreaShape = 4000,
  /** Gives the backpack the shape of a diamond. */
  DiamondBackpack = 4001,
  /** A random item loses a level each time the backpack opens. */
  RandomLevelDown = 4020,
  /** May double the number of monsters in a wave. */
  DoubleWave = 4060,
  RandomLevelUp = 5000,
  /** All offered coin bags have level 4. */
  LargeCoinBags = 5120,
  /** Allows the shark to eat advanced items and take over their stats, skills and buffs. */
  SharkAbility = 8000,
  Invincible = 9991,
  /** Slows a dragon that has lost a body segment containing dynamite. */
  DynamiteShock = 9992,
  /** Makes a fighter invulnerable for five seconds. */
  ShortInvulnerability = 9994,
  /** Applied to monsters while they are appearing. */
  AppearingMonster = 9996,
  /** Applied to monsters that stay hidden while they approach the hero. */
  HiddenMonster = 9997,
  /** A card that lets gloves shorten the cooldown of adjacent blades. */
  GlovesSpeedUpBlades = 10200,
  GlovesSpeedUpBladesMore = 10203,
  /** Allows the ring's bonuses for adjacent weapons to stack. */
  StackingRingAuras = 10500,
  /** A card that lets the vest strengthen adjacent guns. */
  VestStrengthensGuns = 11200,
  VestStrengthensGunsMore = 11202,
  /** Makes the owner's blade attack in a sweeping motion. */
  SweepingBlade = 12600,
  FasterRing = 13202,
  /** Allows the ring to heal a badly injured hero twice per wave instead of once. */
  RingSavesTwice = 13203,
  /** Spears that are next to each other may attack twice. */
  SpearsAttackTwice = 13801,
  /** Makes a ring increase the damage of adjacent weapons. */
  RingDamage = 15001,
  RingCritDamage = 15002,
  /**
   * A card in the pool `CardPoolId.DemonBlessing`. Players who have equipped the ring are offered `DemonCardForRing`
   * instead.
   */
  DemonCard = 20003,
  DemonCardForRing = 20007,
  /** Makes offers even more likely to contain level 2 items. It can be combined with `MoreLevelTwoItems`. */
  EvenMoreLevelTwoItems = 30010,
  /** Marks an item as a copy until it levels up. */
  CopiedItem = 50000,
  ArmorAtWaveStart = 118002,
  RingCritRate = 150000,
  /** Makes a ring produce gems. */
  GemRing = 150001,
}

export enum SkillId {
  ExplodeOnDeath = 2060,
  Pistol = 5000,
}

/** Heroes, equipment and helpers in a fight. */
export enum RoleId {
  TrialHero = 5,
  TrialPet = 100,
  Gloves = 1001,
  Vest = 1006,
  Ring = 1016,
  Katana = 1017,
  Spear = 1019,
  /** The hero that every new player owns. */
  FirstHero = 3000,
  /** The hero whose fragments players win in challenges, until the hero is unlocked. */
  ChallengeHero = 3001,
  DefaultBackpackHero = 3002,
  CoinBag = 10000,
  KnifeThrower = 30000,
  Gunman = 30100,
  Rebounder = 30200,
  /** The default hero of chapters and of some mini-games. */
  ChapterHero = 30300,
  Turret = 30400,
  Marksman = 30500,
  WarDragon = 30800,
  Guard = 30900,
}

/** Ids of rows in `EquipMergeLv`. Each row is an item of the backpack battle at one merge level. */
export enum BackpackItemId {
  /** The only item that is visible beside the hero in the backpack battle. */
  VisibleAxe = 145,
  Shark = 5000,
  /** Replaces an item to which the player has applied a moon cake, which is a type of gem. */
  MoonCakeItem = 5020,
  LargeCoinBag = 10003,
}

export enum MonsterId {
  Soldier = 30411,
}

/** Card pools that the player can decline, but at a price. */
export enum CardPoolId {
  /** Declining costs the hero half of his current health. */
  DemonBlessing = 30001,
  /** If the player declines, the hero gets a curse from a second pool. */
  LastStand = 40024,
}

/** Products that are sold for real money. */
export enum PayId {
  NewUserPack = 100,
  /** A subscription that is valid for a month. */
  MonthCard = 200,
  /** A subscription that never ends. */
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
  WatchAd = 8,
  Upgrade = 9,
  /** Counts the highest chapter reached, not the number of attempts. */
  PassChapter = 10,
  OpenBox = 11,
  KillMonster = 12,
  KillBoss = 13,
  UpgradeEquipment = 14,
}

export enum LevelId {
  /** The only level of its mode in which the dragons can touch the turret. */
  LastTideDefend = 4002,
  SecondDragonWar = 7100,
}
