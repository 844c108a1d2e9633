/*
 * Rows for which code asks by their number, beside those of `CurrencyConfigDefine` and its like. The build names one that
 * isn't in its table: `tools/tables/checkIds.ts`.
 */

export enum BuffId {
  /** The card with more hit points: no video makes it likelier. */
  Health = 13,
  /** The coin gem's gift to the piece that carries it. */
  CoinGem = 111,
  /** The silver that each cleared wave of a backpack battle pays. */
  WaveSilver = 64,
  /** What an activity lets the player begin as … */
  AsArcher = 1039,
  AsGunner = 1041,
  AsMage = 1043,
  /** … or with. */
  WithDagger = 1049,
  WithFreezeGun = 1050,
  WithLaser = 1051,
  /** A thing more in the first offer of a backpack battle. */
  FirstGift = 3000,
  /** More things of level 2 in the offers. */
  MoreLevelTwo = 3001,
  /** A thing more in all later offers. */
  LaterGift = 3002,
  /** A merge may lift one more level. */
  MergesLiftMore = 3003,
  /** The pack has a store slot. */
  Store = 3020,
  /** What lies in the store slot fights, too. */
  StoreFights = 3021,
  /** What lies there rises each time the pack opens. */
  StoreRises = 3022,
  /** Names the buff with which it fights there. */
  StoreBuff = 3023,
  /** A choice of cards at the start. */
  StartChoice = 3040,
  /** Once, the cards are drawn anew for nothing. */
  FreeDraw = 3041,
  /** One more card in each choice. */
  MoreCards = 3042,
  /** Once, better cards are likelier. */
  BetterCards = 3043,
  /** Larger packs to begin with. */
  LargePack = 3060,
  LargerPack = 3061,
  /** Each time the pack opens and is full, one thing rises. */
  OneRisesWhenFull = 3063,
  /** A merge pays silver. */
  MergesPay = 3080,
  /** Silver bears interest. */
  Interest = 3081,
  /** When the wave starts, what nobody wanted is sold. */
  SellsRow = 3082,
  /** A ground of its own kind. */
  PackGround = 4000,
  /** A pack in the shape of a diamond. */
  DiamondPack = 4001,
  /** Each time the pack opens, one thing falls, or rises. */
  OneFalls = 4020,
  /** Sometimes doubles a wave. */
  DoubleWave = 4060,
  OneRises = 5000,
  /** Coin bags are of level 4. */
  GreatCoinBags = 5120,
  /** The shark's: it eats what is merged into it, and grows with every meal. */
  Swallows = 8000,
  Invincible = 9991,
  /** Slows a dragon into which dynamite was thrown. */
  DynamiteShock = 9992,
  /** Unhurt for five seconds. */
  Safe = 9994,
  /** Of monsters who appear, and of those who come hidden. */
  Appearing = 9996,
  Hidden = 9997,
  /** Cards with which the gloves quicken the blades beside them. */
  GlovesQuicken = 10200,
  GlovesQuickenMore = 10203,
  /** Its owner's ring auras add up. */
  MoreLayers = 10500,
  /** Cards with which the vest strengthens the guns beside it. */
  VestStrengthens = 11200,
  VestStrengthensMore = 11202,
  /** Its owner's blade sweeps. */
  Sweeps = 12600,
  RingIsQuick = 13202,
  /** Lets the ring save its owner a second time. */
  SavesTwice = 13203,
  /** Lets spears side by side strike twice. */
  SpearPair = 13801,
  /** Of rings, for the weapons beside them. */
  RingDamage = 15001,
  RingCritDamage = 15002,
  /** Of the demons' blessing, and what the owner of a ring gets in its place. */
  DemonCard = 20003,
  DemonCardForRing = 20007,
  /** Also brings more things of level 2. */
  MoreLevelTwoToo = 30010,
  /** Marks a copy, until it rises. */
  Copied = 50000,
  /** Its owner brings armour into the wave. */
  ArmourAtStart = 118002,
  RingCritRate = 150000,
  /** Of a ring that brings gems. */
  GemRing = 150001,
}

export enum SkillId {
  /** A monster that has it blows up when it dies. */
  Blast = 2060,
  Pistol = 5000,
}

/** Heroes, equipment, and whoever else is steered or helps. */
export enum RoleId {
  TrialHero = 5,
  TrialPet = 100,
  Gloves = 1001,
  Vest = 1006,
  Ring = 1016,
  Katana = 1017,
  Spear = 1019,
  /** New players have him. */
  FirstHero = 3000,
  /** His fragments are won in challenges until he is there. */
  HeroOfChallenges = 3001,
  /** Fights in the backpack battle when the player has chosen nobody. */
  PackHero = 3002,
  CoinBag = 10000,
  KnifeThrower = 30000,
  Gunman = 30100,
  Rebounder = 30200,
  /** Fights where a chapter or a lane names nobody. */
  ChapterHero = 30300,
  Turret = 30400,
  Marksman = 30500,
  WarDragon = 30800,
  Guard = 30900,
}

/** Things of the backpack, each of one level. */
export enum MergeId {
  /** The one piece that is seen beside the home. */
  SeenAxe = 145,
  Shark = 5000,
  /** What the moon cake makes. */
  Wonder = 5020,
  GreatCoinBag = 10003,
}

export enum MonsterId {
  Soldier = 30411,
}

/** Pools whose choice may be declined, at a price. */
export enum PoolId {
  /** Half of the hero's life. */
  Demons = 30001,
  /** A curse from a second pool. */
  LastStand = 40024,
}

/** Goods for money. */
export enum PayId {
  NewUserPack = 100,
  /** Cards: one holds for a month, the other for good. */
  MonthCard = 200,
  LastingCard = 201,
}

/** What tasks count. */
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
  /** Its count is what was reached, not how often. */
  PassChapter = 10,
  OpenBox = 11,
  Kill = 12,
  KillBoss = 13,
  RaiseEquipment = 14,
}

export enum LevelId {
  /** Here the dragons reach the turret. */
  LastTide = 4002,
  SecondDragonWar = 7100,
}
