import { log } from '#engine';
import { gameManager } from '#game/framework/mvc/gameManager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { copyValidFields, hasSameShape, isJsonObject } from './fields';
import {
  createFragmentCountsWithWeights,
  createGemWeightsByWave,
  createGridPieceWeightsByWave,
  createRageChancesForTesters,
} from './switchTables';

/** A gift code. As long as it is valid, players can use it again on other days. */
export interface RedeemCode {
  /**
   * Codes with the name "daily" and recommendation codes give some of the rewards, chosen at random. All other codes
   * give all rewards.
   */
  name: string;
  code: string;
  /** Each row is [goods id, count, weight]. */
  reward: number[][];
  /** Each row is [number of rewards, weight]. Only used if the rewards are chosen at random. */
  rewardCount: number[][];
  /**
   * Type 1 is valid from `startTime` to `endTime`, in seconds of server time. Type 2 is valid from weekday `startTime`
   * to weekday `endTime`, where 1 is Monday.
   */
  type: number;
  startTime: number;
  endTime: number;
}

const EMPTY_REDEEM_CODE: RedeemCode = {
  name: '',
  code: '',
  reward: [[0]],
  rewardCount: [[0]],
  type: 1,
  startTime: 0,
  endTime: 0,
};

/**
 * The default share: `id` identifies it on the backend server, and `num` is how often per day it may replace a rewarded
 * ad.
 */
const DEFAULT_SHARE_CONFIG = { id: 2682, num: 1 };

type EntryCheck = (entry: unknown) => boolean;

const isValidRedeemCodeEntry: EntryCheck = (entry) =>
  hasSameShape(entry, EMPTY_REDEEM_CODE) && !!(entry as RedeemCode).code;
const isValidShareConfigEntry: EntryCheck = (entry) =>
  hasSameShape(entry, DEFAULT_SHARE_CONFIG) && !!(entry as typeof DEFAULT_SHARE_CONFIG).id;

/** Creates a filter that removes and logs broken entries, so that the valid entries can still be used. */
const createEntryFilter =
  (name: string, check: EntryCheck) =>
  ([key, entry]: [string, unknown]): boolean => {
    const isValid = check(entry);
    if (!isValid) log.warn(`${name}: entry ${key} is broken and left out`);
    return isValid;
  };

/**
 * Returns whether new entries can replace the current ones. At least one of them has to be valid, unless there are
 * none.
 */
function isEmptyOrHasValidEntry(entries: object, check: EntryCheck): boolean {
  const all = Object.values(entries);
  return all.length === 0 || all.some(check);
}

/** Rounds the energy of an offer with the columns [price, energy, purchases per day]. */
const roundEnergyInOffer = (offer: number[]): number[] =>
  offer.map((num, i) => (i === 1 ? Math.round(num) : num));

/**
 * Remote switches and balancing values. The backend server may change any of them at login.
 *
 * Chances are fractions, so 1 means always. `Lv1EquipAppear`, `Lv3EquipAppear`, `fit3GridEquip`, `limit2Grid`,
 * `equipbuff` and `adGrid` are exceptions: their chances from 1 upwards are percentages, so 1 means 1%.
 */
export class SwitchVo {
  /** Whether the test panel opens. */
  GM = 0;
  /** Whether rewarded ads are skipped, and players get the reward immediately. */
  isNotAd = false;
  /** Whether info messages are logged to the console. */
  isLog = false;
  /** Factor for the width of the outline around elite monsters. */
  shardAdapter = 1;
  /** Whether fighters play an effect when they die. */
  deadAnim = 0;
  /** Factor for the speed of fights at the speed setting ×1. */
  gameSpeed = 1;
  /**
   * How long unlocked game speeds last: 1 means for one battle, and all other values mean permanently. With 2, the
   * speed ×2 is always unlocked.
   */
  speedUnlock = 1;
  /**
   * Weather, which no mode uses yet: [whether it is enabled, first wave in which it changes, number of waves between
   * changes].
   */
  weather = [1, 10, 5];
  /** Weather ids, each followed by its weight. */
  weatherWegiht = [1, 10, 2, 10, 3, 10, 4, 10, 5, 10, 6, 10, 7, 10];
  /** Shares that may replace rewarded ads, by the place in the game where they are offered. */
  shareCfg: Record<number, typeof DEFAULT_SHARE_CONFIG> = { 1001: { ...DEFAULT_SHARE_CONFIG } };
  /** Whether `MiniGameView` lists all mini-games. */
  minigameSwitch = 1;
  /** Gift codes. Only the backend server defines them. */
  redeemCode: RedeemCode[] = [];

  /** Energy that it costs to start a chapter. */
  fightStamina = 2;
  /** Energy offered for a rewarded ad: [number of ads, energy, purchases per day]. The first number has no effect. */
  adBuyStamina = [1, 10, 5];
  /** Energy offered for diamonds: [price, energy, purchases per day]. */
  diamondBuyStamina = [150, 15, 3];
  /**
   * Sweeps, which complete a passed chapter instantly: [free sweeps per day, sweeps for rewarded ads per day]. The
   * third number has no effect.
   */
  lvSweep = [3, 2, 3];
  /** Daily shop: [seconds between free refreshes, refreshes per day]. */
  refreshSetting = [3600, 20];
  /** Discounts in the daily shop: [price factors], [weights]. */
  shopDiscount = [
    [0.5, 0.7, 0.9, 1],
    [20, 40, 40, 20],
  ];
  /** Offers for rewarded ads in the shop: [goods id, purchases per day]. -1 means unlimited. */
  shopConfig = [
    [11, 10],
    [2, 2],
    [9, 3],
    [25, 3],
  ];
  /** Possible numbers of ad coupons in the gift for a rewarded ad: [numbers], [weights]. */
  shopAdGift = [
    [2, 3, 4],
    [1000, 5, 5],
  ];
  /** Number of rewarded ads per day that give fragments of the same hero. */
  adGetHeroFragmentCount = 2;
  /** Possible numbers of fragments for heroes of rarity A: [numbers], [weights]. */
  heroAfragmentWeight = createFragmentCountsWithWeights(
    2,
    [200, 80, 8, 6, 5, 4, 3, 2, 1, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0, 1],
  );
  /** Possible numbers of fragments for heroes of other rarities: [numbers], [weights]. */
  heroBfragmentWeight = createFragmentCountsWithWeights(
    1,
    [80, 30, 10, 9, 9, 7, 5, 3, 2, 2, 2, 2, 2, 2, 1, 1, 1, 1, 1],
  );
  /** Number of chapters that the player has to pass before the daily sign-in is displayed. */
  dailysign = 1;
  /** Subscriptions are only offered once the player has reached this chapter. */
  subscriptionLv = 2;
  /** Beginner guide: [whether it is enabled, whether it can be skipped]. */
  m20guideToggle = [1, 1];
  /** Whether new players start in chapter 1 instead of the lobby. */
  isEnterBackpack = 1;
  /** Tries per day for each challenge. */
  activity = 10;
  /** Tries per day for each challenge for testers. */
  activityWhiteList = 99;
  /** 1 if players can sweep the coin challenge. */
  actCoinSweep = 1;
  /** Price of unlocking a mode: `num` items with the id `type`. */
  modeUnlock = [{ mid: 1, type: 5, num: 2 }];

  /** Silver coins that the player gets for a rewarded ad. */
  adGetSilverCoin = 30;
  /** Silver coins that the player gets for a revive. */
  adReviveSliverCoin = 100;
  /** Number of revives for rewarded ads in a backpack battle. */
  adRevive = 1;
  /**
   * When the backpack is nearly full, the large grid pieces that enlarge it are offered more often: [maximum number of
   * free cells, additional weight].
   */
  gridWeight = [1, 15];
  /**
   * Stronger monsters: [level, last wave before the range, last wave of the range, additional hit points, additional
   * attack]. The additions are fractions of the normal values.
   */
  lvDiff = [
    [1, 0, 5, 0.4, 0.02],
    [1, 5, 8, 0.5, 0.03],
  ];
  /** How much weaker monsters become after `lvDiffAd` rewarded ads. The columns are the same as in `lvDiff`. */
  lvDiffEasy = [
    [1, 0, 5, 0.4, 0.02],
    [1, 5, 8, 0.5, 0.03],
  ];
  /** After this many rewarded ads in a battle, the monsters become weaker. */
  lvDiffAd = 6;
  /**
   * Additional weight of level-2 equipment in offers: [level, last wave, weight]. Level 9999 stands for the challenges.
   */
  lv2Equip = [
    [1, 6, 15],
    [2, 8, 10],
    [3, 8, 5],
    [4, 5, 2],
    [9999, 5, 15],
  ];
  /**
   * Offers with several identical pieces of equipment: [level, first wave, first wave after the range, chance, chance
   * that any equipment selected in the lobby is repeated instead of equipment from the backpack].
   */
  Lv1EquipAppear = [[1, 0, 3, 0.3, 0.2, 0.2]];
  grid12Appear = createGridPieceWeightsByWave();
  /** Chance that a two-cell grid piece costs a rewarded ad. Only used if no larger grid piece fits. */
  limit2Grid = 0.7;
  /**
   * Equipment that is offered together with a large grid piece of the same shape: [chance, chance that the equipment
   * has level 2].
   */
  fit3GridEquip = [0.5, 0.2];
  /**
   * Level-3 equipment in offers: [1 if enabled, first wave, maximum per battle, chance, chance that equipment with
   * advanced variants is preferred].
   */
  Lv3EquipAppear = [1, 3, 5, 0.25, 0.85];
  /** Cards: [type of battle, chance of a card for an equipped weapon, chance of a card that costs a rewarded ad]. */
  equipbuff = [
    [1, 0.7, 0.8],
    [2, 0.7, 0.8],
    [3, 0, 0],
  ];
  /** Grid pieces that cost a rewarded ad: [offers per battle, chance of the smallest grid piece]. */
  adGrid = [3, 0.6];
  /**
   * Gems: [level, first wave in which the row applies, maximum number of gems of rarity 3 per battle, maximum number of
   * gems of rarity 4 per battle, chance that a gem is offered separately]. If no row matches, the last row applies.
   */
  gemAppearBegin = [
    [1, 4, 99, 99, 0.4],
    [2, 0, 99, 99, 0.4],
  ];
  gemAppearWeight = createGemWeightsByWave();
  /** 1 if gems are offered together with equipment, 0 if they are only offered separately. */
  gemAppearSwitch = 1;
  /** Chance that a gem succeeds: [level, chance at the first use in a battle, at the second use, at the third use]. */
  gemSuccessWeight = [
    [1, 1, 0.8, 0.6],
    [2, 1, 0.8, 0.6],
  ];
  /**
   * Number of spins of the wheel of fortune: [number, weight, number, weight]. The first row is for the free spins, the
   * second row for those after a rewarded ad.
   */
  greedGem = [
    [1, 85, 2, 15],
    [1, 10, 2, 90],
  ];
  /**
   * Items that are offered for a rewarded ad: [maximum number of ads per battle, chance of a grid piece, weight of
   * level-2 equipment, weight of level-3 equipment].
   */
  adRefreshEquip = [99, 1, 0.9, 0.1];
  /**
   * Number of rewarded ads after which a choice for an upgrade to level 4 is free forever. 0 means that all choices are
   * free, and -1 that only the first choice is free.
   */
  equip3selectAd = 1;
  /**
   * Level that equipment must have in the lobby before the player can choose between its variants: [1 if there is a
   * limit, then one level for each rarity].
   */
  equip3SelectShow = [1, 1, 4, 6, 6];
  /** Number of additional draws from the egg machine, each for a rewarded ad. */
  eggGemAgain = 1;
  /** Chance that the egg machine lays three eggs instead of two, by how often it has laid eggs before. */
  eggAppearWeight = [0.1, 0.3, 0.5];

  /**
   * Chance that a dragon becomes enraged when one of its segments is destroyed: [first segment, first segment after the
   * range, chance, dragon id]. Id -1 stands for all dragons.
   */
  dragonCrzay = [
    [0, 20, 0.2, 1],
    [20, 40, 0.3, 1],
    [40, 70, 0.5, 1],
    [0, 20, 0.2, -1],
    [20, 40, 0.3, -1],
    [40, 70, 0.5, -1],
  ];
  dragonCrzayWhiteList = createRageChancesForTesters();
  /**
   * Additional hit points for some segments of a dragon: [dragon id, first segment, first segment after the range,
   * additional fraction]. In Horde Defense, the first number is the level id.
   */
  dragonDiff = [
    [60000, 20, 30, 0.3],
    [60000, 30, 70, 0.5],
    [60001, 30, 70, 0.5],
    [60001, 30, 70, 0.5],
  ];
  /** Factors that replace those in a level's table row: [hit points, attack, speed, level id]. */
  dragonLvHardDiff = [
    [2, 1, 1, 1001],
    [2, 1, 1, 1002],
  ];
  /** Weights added to cards of the rarities A and S after a paid reroll. */
  dragonRefreshBuff = [5, 5];
  /**
   * Number of skills that a boss uses at the same time: [dragon id, difficulty, minimum hit points, maximum hit points,
   * number of skills]. Hit points are fractions of the boss's maximum.
   */
  dragonBossDiff = [
    [60024, 1, 0.3, 1, 1],
    [60024, 1, 0, 0.3, 2],
    [60024, 2, 0, 1, 5, 2],
    [60024, 2, 0.1, 0.3, 2],
    [60024, 2, 0, 0.1, 3],
  ];
  /** Factors for dragons at the difficulties "hard" and "hell": [hit points, speed]. */
  diffSelectCfg = [
    [1, 1],
    [1, 1],
  ];
  /** Whether the difficulty is displayed during chapters and in the mini-game menu. */
  diffSelect = 1;
  /** Maximum number of revives in a chapter. */
  dragonRevive = 3;
  /**
   * Card rerolls: [type of card pool, free rerolls, rerolls for rewarded ads]. An optional fourth number defines how
   * often the player can take all cards after a rewarded ad.
   */
  dragonBoxFree = [
    [1, 0, 10],
    [2, 0, 3],
  ];
  /** Random factor for the hit points of powder kegs: [minimum, maximum]. */
  barrelHp = [0.8, 1.5];
  /** Random factor for the hit points of rocks: [minimum, maximum]. */
  rocklHp = [0.5, 2];
  /** Chance that an exploding powder keg pushes up the line where the hero stands. */
  barrelMoveWeight = 0.3;
  /** Rewards for gold mines: [required number of gold mines, card pool, weight]. */
  goldMineBox = [
    [100, 40020, 100],
    [300, 40021, 80],
    [500, 40022, 30],
    [1000, 40023, 5],
  ];
  /** Levels that are hidden in the mini-game menu. */
  miniGameLv = [3005, 3006];
  /**
   * Number of rewarded ads that a player needs to unlock a mini-game level, in addition to the number in its table row.
   */
  miniGameAdUnlock = 1;
  /** 1 if the menus contain Knife Duel. */
  GameKnife = 1;
  /** 1 if the mini-game menu contains Horde Defense. */
  GameZombieDef = 1;

  // The backend server still sends the following switches, but they have no effect.
  isTaLog = 1;
  task = 0;
  superSkillCount = [1, 1];
  minigame = [0];
  feedback = [0];
  dmm = [1, 30];
  tryWeaponList = ['10-4001-3-15', '18-4010-3-20', '25-4020-3-30'];
  onGameHighWpRate = 3;
  buildModeAirDropReward = [200, 300, 300, 100, 400, 30, 1000, 2];
  buildModeAirDrop = [1, 1, 5, 3];
  eliteLv = 1;
  OVSwitch = 1;
  dragonBuffFree = 3;

  /** Applies the values from the backend server. Unknown switches and values of a wrong type are ignored. */
  updateSwitchVo(remote: unknown): void {
    if (quorinSdk.isTest) this.GM = 1;
    copyValidFields(this, remote, (value, current) => {
      // If there are no shares, the server may send an empty list instead of an empty object.
      if (current === this.shareCfg && Array.isArray(value)) return value.length === 0;
      // For these two switches, one valid entry is enough, because broken entries are removed below.
      if (current === this.redeemCode)
        return hasSameShape(value, []) && isEmptyOrHasValidEntry(value as object, isValidRedeemCodeEntry);
      if (current === this.shareCfg)
        return isJsonObject(value) && isEmptyOrHasValidEntry(value, isValidShareConfigEntry);
      return hasSameShape(value, current);
    });
    const codes = Object.entries(this.redeemCode).filter(
      createEntryFilter('redeemCode', isValidRedeemCodeEntry),
    );
    this.redeemCode = codes.map(([, code]) => ({ ...EMPTY_REDEEM_CODE, ...code }));
    this.shareCfg = Object.fromEntries(
      Object.entries(this.shareCfg).filter(createEntryFilter('shareCfg', isValidShareConfigEntry)),
    );
    // Energy must be a whole number.
    this.fightStamina = Math.round(this.fightStamina);
    this.adBuyStamina = roundEnergyInOffer(this.adBuyStamina);
    this.diamondBuyStamina = roundEnergyInOffer(this.diamondBuyStamina);
    if (this.GM) gameManager.testPanel?.open();
    if (!this.isLog) log.silent = true;
    this.shardAdapter = quorinSdk.isWebDev ? 0.1 : 1;
  }
}
