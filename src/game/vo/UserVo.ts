import type { GameSeting } from '#game/GameSeting';
import { DailyData } from './DailyData';
import { isToday } from './day';
import { GuideStep } from './GuideStep';
import { dropGaps, mend, takeFields } from './kinds';

/** A claimed recommend code; `time` is the server's, in ms. */
export interface RecommendClaim {
  time: number;
  code: string;
  receive: number;
}

/** The fields that are stored, in this order. */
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

/** The player record. */
export class UserVo {
  /** The last counted login day in server time: its day of the month, and its whole date. */
  day = 0;
  dayDate = '';
  /** Days on which the player has logged in. */
  loginDay = 0;
  /** Server time of the latest cloud save, in ms: the login keeps the later copy. */
  saveDataTime = 0;
  /** The answer of this run. */
  isAcceptPrivacy = false;
  openId = '';
  isNewUser = true;
  /** How often this record was loaded; 0 in a player's first run. */
  loginCount = 0;
  dailyData = new DailyData();
  /** Backpack fights opened. */
  gameCount = 0;
  inbornLv: Record<string, number> = {};
  unlockSpeedList: number[] = [];
  /** The chosen fight speed outside a backpack run. */
  curusespeed = 1;
  /** Of the beginner guide. */
  guideIndex: number = GuideStep.FirstFight;
  towerrewardId = 1;
  orderList: unknown[] = [];
  ispoplikegame = true;
  ispopksBar = true;
  /** The reward for adding the game to the common-use list has been claimed. */
  ksCommonReward = false;
  /** Device time at which the energy and shop countdowns last stood, in ms. */
  shop_refreshTimestamp = 0;
  /** Seconds to the next energy point. */
  energy_refreshCd = 0;
  /** One of the back office's testers: videos complete at once. */
  uuid_white: boolean | number = false;
  /** Small-mode levels opened by videos, as type + "_" + row id. */
  unLockMode: string[] = [];
  knifePassLv = 0;
  recommendCode: RecommendClaim[] = [];

  /** Loads a stored record; what is broken in it keeps its default. */
  updatetUserVo(stored: unknown): void {
    takeFields(this, stored);
    dropGaps(this, false);
    this.checkDailyData();
    this.loginCount++;
  }

  /** A daily part of another day makes way for a fresh one. */
  checkDailyData(): void {
    const fresh = new DailyData();
    if (!isToday(this.dailyData)) {
      this.dailyData = fresh;
      return;
    }
    mend(this.dailyData, fresh);
  }

  /** How the player answers that question for the rest of the day; undefined while he is asked. */
  checkIgnorePop(view: GameSeting.PopViewType): number | undefined {
    return this.dailyData.ignoreSelectAlert[view];
  }

  serializeAll(): string {
    return JSON.stringify(Object.fromEntries(SAVED.map((name) => [name, this[name]])));
  }
}
