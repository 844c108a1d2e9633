import { log } from '#engine';
import { hub } from '#game/framework/mvc/hub';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { copyValidFields, hasSameShape, isFields } from './fields';
import { createGemBonuses, createGridBonuses, createTesterRages, createWeightedSteps } from './switchTables';

/** A gift code. */
export interface RedeemCode {
  name: string;
  code: string;
  /** Rows [goods id, count, weight]. */
  reward: number[][];
  /** Rows [number of rewards, weight]. */
  rewardCount: number[][];
  /** 1: valid from `startTime` to `endTime` in server seconds. 2: valid on these weekdays, 1 is Monday. */
  type: number;
  startTime: number;
  endTime: number;
}

const REDEEM_CODE: RedeemCode = {
  name: '',
  code: '',
  reward: [[0]],
  rewardCount: [[0]],
  type: 1,
  startTime: 0,
  endTime: 0,
};

/** `id` is the share on the backend server, `num` how many shares per day may replace a rewarded ad. */
const SHARE = { id: 2682, num: 1 };

type Check = (entry: unknown) => boolean;

const isCode: Check = (entry) => hasSameShape(entry, REDEEM_CODE) && !!(entry as RedeemCode).code;
const isShare: Check = (entry) => hasSameShape(entry, SHARE) && !!(entry as typeof SHARE).id;

/** Creates a filter that logs and removes broken entries, so that the other entries of the switch stay usable. */
const createEntryFilter =
  (name: string, check: Check) =>
  ([key, entry]: [string, unknown]): boolean => {
    const isValid = check(entry);
    if (!isValid) log.warn(`${name}: entry ${key} is broken and left out`);
    return isValid;
  };

/** Returns false if all new entries are broken. An empty list may replace the current entries. */
function canReplaceEntries(entries: object, check: Check): boolean {
  const all = Object.values(entries);
  return all.length === 0 || all.some(check);
}

/** Rounds the energy of an offer, which is [price, energy, purchases per day]. */
const roundEnergy = (offer: number[]): number[] => offer.map((num, i) => (i === 1 ? Math.round(num) : num));

/**
 * Remote switches and balancing values. The backend server may replace each of them at the login. A chance is a
 * fraction if it is less than 1, otherwise a percentage.
 */
export class SwitchVo {
  /** Whether the test panel opens. */
  GM = 0;
  /** Whether rewarded ads are skipped and count as watched. */
  isNotAd = false;
  /** Whether info messages are logged to the console. */
  isLog = false;
  /** Width factor of the outline around elite monsters. */
  shardAdapter = 1;
  /** Whether fighters die with an effect. */
  deadAnim = 0;
  gameSpeed = 1;
  /** How the speeds ×2 and ×4 are unlocked. 1: in each backpack battle. 2: ×2 is free. Other values: by items. */
  speedUnlock = 1;
  /** [enabled, first wave with a change of weather, waves between two changes]. */
  weather = [1, 10, 5];
  /** Id and weight of each type of weather in turn. */
  weatherWegiht = [1, 10, 2, 10, 3, 10, 4, 10, 5, 10, 6, 10, 7, 10];
  /** Keyed by the place in the game where the player can share. */
  shareCfg: Record<number, typeof SHARE> = { 1001: { ...SHARE } };
  minigameSwitch = 1;
  /** Gift codes, which only the backend server defines. */
  redeemCode: RedeemCode[] = [];

  /** Energy that a chapter costs. */
  fightStamina = 2;
  /** Energy for rewarded ads and for diamonds: [price, energy, purchases per day]. */
  adBuyStamina = [1, 10, 5];
  diamondBuyStamina = [150, 15, 3];
  /** Sweeps: [free ones per day, ones for a rewarded ad per day, whether they are offered when items are missing]. */
  lvSweep = [3, 2, 3];
  /** Daily shop: [seconds between free refreshes, refreshes per day]. */
  refreshSetting = [3600, 20];
  /** Discounts in the daily shop: [price factors], [weights]. */
  shopDiscount = [
    [0.5, 0.7, 0.9, 1],
    [20, 40, 40, 20],
  ];
  /** Goods for rewarded ads: [goods id, purchases per day]. -1 stands for any number. */
  shopConfig = [
    [11, 10],
    [2, 2],
    [9, 3],
    [25, 3],
  ];
  /** Number of ad coupons in the gift for a rewarded ad: [numbers], [weights]. */
  shopAdGift = [
    [2, 3, 4],
    [1000, 5, 5],
  ];
  adGetHeroFragmentCount = 2;
  /** Number of hero fragments by the hero's rarity: [numbers], [weights]. */
  heroAfragmentWeight = createWeightedSteps(
    2,
    [200, 80, 8, 6, 5, 4, 3, 2, 1, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0, 1],
  );
  heroBfragmentWeight = createWeightedSteps(1, [80, 30, 10, 9, 9, 7, 5, 3, 2, 2, 2, 2, 2, 2, 1, 1, 1, 1, 1]);
  /** Chapters that the player has to pass before the daily sign-in and the tasks are displayed. */
  dailysign = 1;
  task = 0;
  /** First chapter after which a subscription may be offered. */
  subscriptionLv = 2;
  /** [whether there is a beginner guide, whether it can be skipped]. */
  m20guideToggle = [1, 1];
  /** Whether new players start in chapter 1 instead of the lobby. */
  isEnterBackpack = 1;
  /** Tries per day for each challenge, for players and for testers. */
  activity = 10;
  activityWhiteList = 99;
  actCoinSweep = 1;
  /** Price of a mode: `num` items with the id `type`. */
  modeUnlock = [{ mid: 1, type: 5, num: 2 }];

  /** Silver for a rewarded ad, and for a revive. */
  adGetSilverCoin = 30;
  adReviveSliverCoin = 100;
  /** Revives for rewarded ads in a backpack battle. */
  adRevive = 1;
  /** [number of free cells up to which the backpack counts as full, weight that this adds to offers]. */
  gridWeight = [1, 15];
  /** Stronger monsters: [level, after this wave, up to this wave, additional hit points, additional attack]. */
  lvDiff = [
    [1, 0, 5, 0.4, 0.02],
    [1, 5, 8, 0.5, 0.03],
  ];
  lvDiffEasy = [
    [1, 0, 5, 0.4, 0.02],
    [1, 5, 8, 0.5, 0.03],
  ];
  /** Number of rewarded ads in a battle from which `lvDiffEasy` applies. */
  lvDiffAd = 6;
  /** [level, up to this wave, weight added to offers of level-2 equipment]. 9999 stands for all other levels. */
  lv2Equip = [
    [1, 6, 15],
    [2, 8, 10],
    [3, 8, 5],
    [4, 5, 2],
    [9999, 5, 15],
  ];
  /**
   * Several offers of the same piece: [level, from this wave, before this wave, chance, chance that it is one of the
   * player's equipped weapons instead of a piece from the backpack].
   */
  Lv1EquipAppear = [[1, 0, 3, 0.3, 0.2, 0.2]];
  grid12Appear = createGridBonuses();
  /** Chance that a grid of two cells costs a rewarded ad. */
  limit2Grid = 0.7;
  /** [chance that equipment that fits a large grid is offered with it, chance that it has level 2]. */
  fit3GridEquip = [0.5, 0.2];
  /**
   * Offers of level-3 equipment: [enabled, from this wave, offers per battle, chance, chance that it has advanced
   * variants].
   */
  Lv3EquipAppear = [1, 3, 5, 0.25, 0.85];
  /** [type of battle, chance of a card for an equipped weapon, chance of a card that costs a rewarded ad]. */
  equipbuff = [
    [1, 0.7, 0.8],
    [2, 0.7, 0.8],
    [3, 0, 0],
  ];
  /** Grids for rewarded ads: [offers per battle, chance of the smallest grid]. */
  adGrid = [3, 0.6];
  /**
   * [level, from this wave, gems of rarity 3 per battle, gems of rarity 4 per battle, chance that a gem is offered
   * separately].
   */
  gemAppearBegin = [
    [1, 4, 99, 99, 0.4],
    [2, 0, 99, 99, 0.4],
  ];
  gemAppearWeight = createGemBonuses();
  /** 1: gems are among the normal offers. 0: they are offered separately. */
  gemAppearSwitch = 1;
  /** Chance that a gem works: [level, at its first use in a battle, at its second, at its third]. */
  gemSuccessWeight = [
    [1, 1, 0.8, 0.6],
    [2, 1, 0.8, 0.6],
  ];
  /** Gems from the wheel of fortune, at the first and at later spins: [number, weight, number, weight]. */
  greedGem = [
    [1, 85, 2, 15],
    [1, 10, 2, 90],
  ];
  /** New offers for a rewarded ad: [times per battle, chance of a grid, weight of level 2, weight of level 3]. */
  adRefreshEquip = [99, 1, 0.9, 0.1];
  /**
   * Number of rewarded ads after which all choices of an upgrade to level 4 are free. 0: they always are. -1: only the
   * first one is.
   */
  equip3selectAd = 1;
  /** [enabled, then for each rarity the level from which the player can choose between upgrades]. */
  equip3SelectShow = [1, 1, 4, 6, 6];
  eggGemAgain = 1;
  /** Chance of three eggs instead of two, by the number of resets. */
  eggAppearWeight = [0.1, 0.3, 0.5];

  /**
   * Chance that a dragon becomes enraged when one of its sections is destroyed: [from this section, before this
   * section, chance, id of the dragon's level]. -1 stands for all levels.
   */
  dragonCrzay = [
    [0, 20, 0.2, 1],
    [20, 40, 0.3, 1],
    [40, 70, 0.5, 1],
    [0, 20, 0.2, -1],
    [20, 40, 0.3, -1],
    [40, 70, 0.5, -1],
  ];
  dragonCrzayWhiteList = createTesterRages();
  /** [id of the dragon's level, from this wave, before this wave, additional hit points]. */
  dragonDiff = [
    [60000, 20, 30, 0.3],
    [60000, 30, 70, 0.5],
    [60001, 30, 70, 0.5],
    [60001, 30, 70, 0.5],
  ];
  /** Factors that replace those of a level: [hit points, attack, speed, level]. */
  dragonLvHardDiff = [
    [2, 1, 1, 1001],
    [2, 1, 1, 1002],
  ];
  /** Weight added to cards after a paid reroll, by rarity. */
  dragonRefreshBuff = [5, 5];
  /** [level, difficulty, from this share of the boss's hit points, below this share, skills at the same time]. */
  dragonBossDiff = [
    [60024, 1, 0.3, 1, 1],
    [60024, 1, 0, 0.3, 2],
    [60024, 2, 0, 1, 5, 2],
    [60024, 2, 0.1, 0.3, 2],
    [60024, 2, 0, 0.1, 3],
  ];
  /** Factors for the difficulties "hard" and "hell": [hit points, speed]. */
  diffSelectCfg = [
    [1, 1],
    [1, 1],
  ];
  diffSelect = 1;
  /** Revives in a chapter. */
  dragonRevive = 3;
  /** Rerolls of a card pool: [type of pool, free ones, ones for a rewarded ad]. */
  dragonBoxFree = [
    [1, 0, 10],
    [2, 0, 3],
  ];
  /** Range of the random factor for the hit points of powder kegs and rocks. */
  barrelHp = [0.8, 1.5];
  rocklHp = [0.5, 2];
  /** Chance that the hero's line moves up when the map restarts. */
  barrelMoveWeight = 0.3;
  /** [required gold mines, card pool, weight]. */
  goldMineBox = [
    [100, 40020, 100],
    [300, 40021, 80],
    [500, 40022, 30],
    [1000, 40023, 5],
  ];
  /** Levels that the menu of small modes hides. */
  miniGameLv = [3005, 3006];
  /** Number of additional rewarded ads for each level that is unlocked by them. */
  miniGameAdUnlock = 1;
  GameKnife = 1;
  GameZombieDef = 1;

  /** The backend server still sends the following switches, but they have no effect. */
  isTaLog = 1;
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

  /** Applies the values of known switches whose types are correct. */
  updateSwitchVo(remote: unknown): void {
    if (quorinSdk.isTest) this.GM = 1;
    copyValidFields(this, remote, (value, current) => {
      // Broken entries of these two switches are removed below.
      if (current === this.redeemCode)
        return hasSameShape(value, []) && canReplaceEntries(value as object, isCode);
      if (current === this.shareCfg) return isFields(value) && canReplaceEntries(value, isShare);
      return hasSameShape(value, current);
    });
    const codes = Object.entries(this.redeemCode).filter(createEntryFilter('redeemCode', isCode));
    this.redeemCode = codes.map(([, code]) => ({ ...REDEEM_CODE, ...code }));
    this.shareCfg = Object.fromEntries(
      Object.entries(this.shareCfg).filter(createEntryFilter('shareCfg', isShare)),
    );
    // The game only counts whole points of energy.
    this.fightStamina = Math.round(this.fightStamina);
    this.adBuyStamina = roundEnergy(this.adBuyStamina);
    this.diamondBuyStamina = roundEnergy(this.diamondBuyStamina);
    if (this.GM) hub.testPanel?.open();
    if (!this.isLog) log.silent = true;
    this.shardAdapter = quorinSdk.isWebDev ? 0.1 : 1;
  }
}
