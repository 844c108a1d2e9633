import { log } from '#engine';
import { hub } from '#game/framework/mvc/hub';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { fits, isFields, takeFields } from './kinds';
import { gemBonuses, gridBonuses, testerRages, weightedSteps } from './switchTables';

/** A code that a player can turn into rewards. */
export interface RedeemCode {
  name: string;
  code: string;
  /** Rows [goods id, count, weight]. */
  reward: number[][];
  /** Rows [number of rewards, weight]. */
  rewardCount: number[][];
  /** 1 = from start to end in server seconds; 2 = on these weekdays, 1 = Monday. */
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

/** The back office's share, and how many a day may stand in for a video. */
const SHARE = { id: 2682, num: 1 };

type Check = (entry: unknown) => boolean;

/** Without its code or its id neither is of any use. */
const isCode: Check = (entry) => fits(entry, REDEEM_CODE) && !!(entry as RedeemCode).code;
const isShare: Check = (entry) => fits(entry, SHARE) && !!(entry as typeof SHARE).id;

/** A broken entry must not take the others of its switch with it. */
const isWhole =
  (name: string, check: Check) =>
  ([key, entry]: [string, unknown]): boolean => {
    const isRight = check(entry);
    if (!isRight) log.warn(`${name}: entry ${key} is broken and left out`);
    return isRight;
  };

/** Entries that are all broken replace none; an empty list takes away what was there. */
function isOfUse(entries: object, check: Check): boolean {
  const all = Object.values(entries);
  return all.length === 0 || all.some(check);
}

/** Of an offer that is [price, energy, purchases a day]. */
const wholeEnergy = (offer: number[]): number[] => offer.map((num, i) => (i === 1 ? Math.round(num) : num));

/** Switches and tuning values; the back office may replace each of them at login. Chances in % may be fractions. */
export class SwitchVo {
  /** The test panel. */
  GM = 0;
  /** Rewarded videos complete at once. */
  isNotAd = false;
  /** The console keeps its plain lines. */
  isLog = false;
  /** Scale of the outline around elite monsters. */
  shardAdapter = 1;
  /** Dying fighters show an effect. */
  deadAnim = 0;
  gameSpeed = 1;
  /** How the fight speeds ×2 and ×4 open: 1 = per backpack run, 2 = ×2 for everybody, else by what the player owns. */
  speedUnlock = 1;
  /** [on, first wave, then every so many]. */
  weather = [1, 10, 5];
  /** Pairs of weather and weight. */
  weatherWegiht = [1, 10, 2, 10, 3, 10, 4, 10, 5, 10, 6, 10, 7, 10];
  /** By share scene. */
  shareCfg: Record<number, typeof SHARE> = { 1001: { ...SHARE } };
  minigameSwitch = 1;
  /** Codes come from the back office only. */
  redeemCode: RedeemCode[] = [];

  /** Energy for a chapter fight. */
  fightStamina = 2;
  /** Energy: [price, energy, purchases a day], paid in videos and in diamonds. */
  adBuyStamina = [1, 10, 5];
  diamondBuyStamina = [150, 15, 3];
  /** Sweeps: [free a day, for a video a day, offered when goods run short]. */
  lvSweep = [3, 2, 3];
  /** Daily shop: [seconds to the free refresh, refreshes a day]. */
  refreshSetting = [3600, 20];
  /** [price factors], [weights]. */
  shopDiscount = [
    [0.5, 0.7, 0.9, 1],
    [20, 40, 40, 20],
  ];
  /** Bought with videos: [goods, purchases a day, -1 = any number]. */
  shopConfig = [
    [11, 10],
    [2, 2],
    [9, 3],
    [25, 3],
  ];
  /** Ad coupons of the video gift: [counts], [weights]. */
  shopAdGift = [
    [2, 3, 4],
    [1000, 5, 5],
  ];
  adGetHeroFragmentCount = 2;
  /** Hero fragments: [counts], [weights]. */
  heroAfragmentWeight = weightedSteps(2, [200, 80, 8, 6, 5, 4, 3, 2, 1, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0, 1]);
  heroBfragmentWeight = weightedSteps(1, [80, 30, 10, 9, 9, 7, 5, 3, 2, 2, 2, 2, 2, 2, 1, 1, 1, 1, 1]);
  /** Chapters passed before the sign-in and the tasks are shown. */
  dailysign = 1;
  task = 0;
  /** Chapter from which a subscription may be offered after a fight. */
  subscriptionLv = 2;
  /** [beginner guide, its skip button]. */
  m20guideToggle = [1, 1];
  /** A new player starts in chapter 1. */
  isEnterBackpack = 1;
  /** Tries a day of each challenge, for players and for testers. */
  activity = 10;
  activityWhiteList = 99;
  actCoinSweep = 1;
  /** Price of a mode: `num` of the goods `type`. */
  modeUnlock = [{ mid: 1, type: 5, num: 2 }];

  /** Silver for a video, and with a revive. */
  adGetSilverCoin = 30;
  adReviveSliverCoin = 100;
  /** Video revives of a backpack fight. */
  adRevive = 1;
  /** [free cells up to which the backpack counts as full, bonus then]. */
  gridWeight = [1, 15];
  /** [level, after wave, up to wave, more hp, more attack]. */
  lvDiff = [
    [1, 0, 5, 0.4, 0.02],
    [1, 5, 8, 0.5, 0.03],
  ];
  lvDiffEasy = [
    [1, 0, 5, 0.4, 0.02],
    [1, 5, 8, 0.5, 0.03],
  ];
  /** Videos in a run from which on `lvDiffEasy` holds. */
  lvDiffAd = 6;
  /** [level, up to wave, bonus on equipment of level 2]. */
  lv2Equip = [
    [1, 6, 15],
    [2, 8, 10],
    [3, 8, 5],
    [4, 5, 2],
    [9999, 5, 15],
  ];
  /** [level, from, before wave, chance of one equipment for two offers, for three, of a fitted one]. */
  Lv1EquipAppear = [[1, 0, 3, 0.3, 0.2, 0.2]];
  grid12Appear = gridBonuses();
  /** Chance that a grid of two cells costs a video. */
  limit2Grid = 0.7;
  /** Chances of [the equipment that fits a large grid, at level 2]. */
  fit3GridEquip = [0.5, 0.2];
  /** [on, from wave, offers a run, chance, chance of one that can still merge]. */
  Lv3EquipAppear = [1, 3, 5, 0.25, 0.85];
  /** [kind of run, chance of a card for a fitted equipment, of one for a video]. */
  equipbuff = [
    [1, 0.7, 0.8],
    [2, 0.7, 0.8],
    [3, 0, 0],
  ];
  /** [grids for a video a run, chance of the smallest]. */
  adGrid = [3, 0.6];
  /** [level, from wave, gems of rarity 3 and 4 a run, chance of an offer of its own]. */
  gemAppearBegin = [
    [1, 4, 99, 99, 0.4],
    [2, 0, 99, 99, 0.4],
  ];
  gemAppearWeight = gemBonuses();
  /** Gems come among the other offers. */
  gemAppearSwitch = 1;
  /** [level, chance of a gem's first, second, third use]. */
  gemSuccessWeight = [
    [1, 1, 0.8, 0.6],
    [2, 1, 0.8, 0.6],
  ];
  /** Gem wheel, first and later spins: [count, weight, count, weight]. */
  greedGem = [
    [1, 85, 2, 15],
    [1, 10, 2, 90],
  ];
  /** Refresh for a video: [a run, chance of a grid, weights of level 2 and 3]. */
  adRefreshEquip = [99, 1, 0.9, 0.1];
  /** Videos after which the later choices of a level-4 upgrade are free; 0 = from the start, -1 = never. */
  equip3selectAd = 1;
  /** [on, by rarity: the level from which the player chooses an upgrade]. */
  equip3SelectShow = [1, 1, 4, 6, 6];
  eggGemAgain = 1;
  /** Chance of three eggs, by resets. */
  eggAppearWeight = [0.1, 0.3, 0.5];

  /** A dragon rages when a segment dies: [from, before section, chance, dragon, -1 = any]. */
  dragonCrzay = [
    [0, 20, 0.2, 1],
    [20, 40, 0.3, 1],
    [40, 70, 0.5, 1],
    [0, 20, 0.2, -1],
    [20, 40, 0.3, -1],
    [40, 70, 0.5, -1],
  ];
  dragonCrzayWhiteList = testerRages();
  /** [dragon, from, before wave, more hp]. */
  dragonDiff = [
    [60000, 20, 30, 0.3],
    [60000, 30, 70, 0.5],
    [60001, 30, 70, 0.5],
    [60001, 30, 70, 0.5],
  ];
  /** Factors [hp, attack, speed] of a level in place of its own. */
  dragonLvHardDiff = [
    [2, 1, 1, 1001],
    [2, 1, 1, 1002],
  ];
  /** Bonus on cards by rarity, after a paid reset. */
  dragonRefreshBuff = [5, 5];
  /** [level, difficulty, boss health from, before, skills at once]. */
  dragonBossDiff = [
    [60024, 1, 0.3, 1, 1],
    [60024, 1, 0, 0.3, 2],
    [60024, 2, 0, 1, 5, 2],
    [60024, 2, 0.1, 0.3, 2],
    [60024, 2, 0, 0.1, 3],
  ];
  /** Factors [hp, speed] of the hard and the hell difficulty. */
  diffSelectCfg = [
    [1, 1],
    [1, 1],
  ];
  diffSelect = 1;
  /** Revives of a chapter fight. */
  dragonRevive = 3;
  /** Card pools: [kind, free resets, resets for a video]. */
  dragonBoxFree = [
    [1, 0, 10],
    [2, 0, 3],
  ];
  /** Random factors on the health of powder kegs and rocks: [least, most]. */
  barrelHp = [0.8, 1.5];
  rocklHp = [0.5, 2];
  /** Chance that the hero's line moves up when the map starts anew. */
  barrelMoveWeight = 0.3;
  /** [gold mines needed, card pool, weight]. */
  goldMineBox = [
    [100, 40020, 100],
    [300, 40021, 80],
    [500, 40022, 30],
    [1000, 40023, 5],
  ];
  /** Levels that the mini-game hub hides. */
  miniGameLv = [3005, 3006];
  /** More videos for every level that opens by videos. */
  miniGameAdUnlock = 1;
  GameKnife = 1;
  GameZombieDef = 1;

  /** Known to the back office, without effect here. */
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

  /** Takes what the back office names and what is of the same kind as before. */
  updateSwitchVo(remote: unknown): void {
    if (quorinSdk.isTest) this.GM = 1;
    takeFields(this, remote, (value, current) => {
      // Which of their entries count is seen below.
      if (current === this.redeemCode) return fits(value, []) && isOfUse(value as object, isCode);
      if (current === this.shareCfg) return isFields(value) && isOfUse(value, isShare);
      return fits(value, current);
    });
    const codes = Object.entries(this.redeemCode).filter(isWhole('redeemCode', isCode));
    this.redeemCode = codes.map(([, code]) => ({ ...REDEEM_CODE, ...code }));
    this.shareCfg = Object.fromEntries(Object.entries(this.shareCfg).filter(isWhole('shareCfg', isShare)));
    // Whatever it costs, energy is counted in whole points.
    this.fightStamina = Math.round(this.fightStamina);
    this.adBuyStamina = wholeEnergy(this.adBuyStamina);
    this.diamondBuyStamina = wholeEnergy(this.diamondBuyStamina);
    if (this.GM) hub.testPanel?.open();
    if (!this.isLog) log.silent = true;
    this.shardAdapter = quorinSdk.isWebDev ? 0.1 : 1;
  }
}
