import type { GameSeting } from '#game/GameSeting';
import { DailyData } from './DailyData';
import { isFromToday } from './day';
import { copyValidFields, isJsonObject, type JsonObject, removeInvalidEntries, repairFields } from './fields';
import { GuideStep } from './GuideStep';

/** A recommendation code that has earned the player a gift. */
interface RecommendClaim {
  /** Server time in milliseconds when the gift was claimed. */
  time: number;
  code: string;
  receive: number;
}

/**
 * The fields of the player record that are saved, in this order. New fields have to be at the end, where older versions
 * of the game keep them. In another order, the record would count as changed.
 */
const SAVED_FIELDS = [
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

/**
 * The player record: everything that is saved about the player except items and the progress in individual features.
 */
export class UserVo {
  /** Day of the month of the last counted login, in server time. */
  day = 0;
  /** The whole date of the last counted login, such as "2026-12-22". */
  dayDate = '';
  /** Number of days on which the player has logged in. */
  loginDay = 0;
  /**
   * Server time of the last upload to the cloud, in milliseconds. The login compares it with the cloud save to find the
   * newer save.
   */
  saveDataTime = 0;
  /** Whether the player has accepted the privacy policy since the game was started. */
  isAcceptPrivacy = false;
  openId = '';
  isNewUser = true;
  /** Number of times that this record was loaded. It is 0 until the player starts the game for the second time. */
  loginCount = 0;
  dailyData = new DailyData();
  /** Number of backpack battles that the player has started. */
  gameCount = 0;
  inbornLv: Record<string, number> = {};
  unlockSpeedList: number[] = [];
  /** Speed that the player has selected for fights. Not used if `speedUnlock` is 1. */
  curusespeed = 1;
  /** The current step of the beginner guide. */
  guideIndex: number = GuideStep.FirstFight;
  towerrewardId = 1;
  orderList: unknown[] = [];
  ispoplikegame = true;
  ispopksBar = true;
  /** Whether the player has claimed the reward for adding the game to the platform's favourites. */
  ksCommonReward = false;
  /** Device time in milliseconds when the countdowns for energy and the daily shop were last updated. */
  shop_refreshTimestamp = 0;
  /** Seconds until the player gets the next point of energy. */
  energy_refreshCd = 0;
  /** Whether the player is a tester. Testers get rewards without watching ads. */
  uuid_white: boolean | number = false;
  /** Levels that were unlocked with rewarded ads. "30_3001" is level 3001 of mode 30. */
  unLockMode: string[] = [];
  knifePassLv = 0;
  recommendCode: RecommendClaim[] = [];
  /**
   * Saved fields that this version of the game doesn't know. They are saved again, because they may belong to a newer
   * version that the player still uses, for example on another device.
   */
  private unknownFields: JsonObject = {};

  /** Loads a saved record. Broken fields get their default values. */
  updatetUserVo(stored: unknown): void {
    copyValidFields(this, stored);
    this.unknownFields = Object.fromEntries(
      Object.entries(isJsonObject(stored) ? stored : {}).filter(([name]) => !(name in this)),
    );
    removeInvalidEntries(this, false);
    this.checkDailyData();
    this.loginCount++;
  }

  /** Resets the daily data on a new day. */
  checkDailyData(): void {
    const fresh = new DailyData();
    if (!isFromToday(this.dailyData)) {
      this.dailyData = fresh;
      return;
    }
    repairFields(this.dailyData, fresh);
  }

  /**
   * Returns the answer if the player has muted this dialog for today. Returns undefined if the dialog has to be opened.
   */
  checkIgnorePop(view: GameSeting.PopViewType): number | undefined {
    return this.dailyData.ignoreSelectAlert[view];
  }

  serializeAll(): string {
    const fields = Object.fromEntries(SAVED_FIELDS.map((name) => [name, this[name]]));
    return JSON.stringify({ ...fields, ...this.unknownFields });
  }
}
