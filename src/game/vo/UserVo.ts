import type { GameSeting } from '#game/GameSeting';
import { DailyData } from './DailyData';
import { isToday } from './day';
import { copyValidFields, fillDefaults, removeInvalidEntries } from './fields';
import { GuideStep } from './GuideStep';

/** A recommendation whose gift the player has claimed. */
export interface RecommendClaim {
  /** Server time in ms. */
  time: number;
  code: string;
  receive: number;
}

/** The fields that are saved, in this order. */
const SAVED = [
  'loginDay',
  'openId',
  'day',
  'dayDate',
  'saveDataTime',
  'gameCount',
  'unlockSpeedList',
  'towerrewardId',
  'dailyData',
  'curusespeed',
  'unLockMode',
  'knifePassLv',
  'ispoplikegame',
  'guideIndex',
  'ksCommonReward',
  'ispopksBar',
  'shop_refreshTimestamp',
  'energy_refreshCd',
  'loginCount',
  'uuid_white',
  'recommendCode',
] as const satisfies readonly (keyof UserVo)[];

/** The player record: everything that is saved about the player except items and the progress of single features. */
export class UserVo {
  /** The day of the last counted login in server time: `day` is the day of the month, `dayDate` the whole date. */
  day = 0;
  dayDate = '';
  /** Number of days on which the player has logged in. */
  loginDay = 0;
  /** Server time of the last cloud save, in ms. The login uses it to find the newer copy. */
  saveDataTime = 0;
  /** Whether the player has accepted the privacy policy since the game was started. */
  isAcceptPrivacy = false;
  openId = '';
  isNewUser = true;
  /** How often this record was loaded. 0 until the player starts the game for the second time. */
  loginCount = 0;
  dailyData = new DailyData();
  /** Number of backpack battles that were started. */
  gameCount = 0;
  inbornLv: Record<string, number> = {};
  unlockSpeedList: number[] = [];
  /** The speed of fights that the player has selected. Backpack battles have their own. */
  curusespeed = 1;
  /** The current step of the beginner guide. */
  guideIndex: number = GuideStep.FirstFight;
  towerrewardId = 1;
  orderList: unknown[] = [];
  ispoplikegame = true;
  ispopksBar = true;
  /** Whether the reward for adding the game to the host's list of favourites has been claimed. */
  ksCommonReward = false;
  /** Device time of the last update of the countdowns for energy and shop, in ms. */
  shop_refreshTimestamp = 0;
  /** Seconds until the next point of energy. */
  energy_refreshCd = 0;
  /** Whether the player is a tester, for whom rewarded ads count as watched immediately. */
  uuid_white: boolean | number = false;
  /** Levels of small modes that were unlocked with rewarded ads, such as "30_3001": mode and id of the level. */
  unLockMode: string[] = [];
  knifePassLv = 0;
  recommendCode: RecommendClaim[] = [];

  /** Loads a saved record. Broken fields keep their defaults. */
  updatetUserVo(stored: unknown): void {
    copyValidFields(this, stored);
    removeInvalidEntries(this, false);
    this.checkDailyData();
    this.loginCount++;
  }

  /** Resets the daily data on a new day. */
  checkDailyData(): void {
    const fresh = new DailyData();
    if (!isToday(this.dailyData)) {
      this.dailyData = fresh;
      return;
    }
    fillDefaults(this.dailyData, fresh);
  }

  /** Returns the player's answer to this dialog for the rest of the day. Undefined if the dialog has to be opened. */
  checkIgnorePop(view: GameSeting.PopViewType): number | undefined {
    return this.dailyData.ignoreSelectAlert[view];
  }

  serializeAll(): string {
    return JSON.stringify(Object.fromEntries(SAVED.map((name) => [name, this[name]])));
  }
}
