import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { StoredList, usedLiveStreamGiftCodes } from '#game/vo/StoredList';
import type { RedeemCode } from '#game/vo/SwitchVo';
import { CodeType, isDailyCode } from './redeemCodes';

const TIME_LIMITED_CODE_USED_KEY = 'isGetCodeDay';
const WEEKDAY_CODE_USED_KEY = 'isGetCodeWeek';
const LAST_DAILY_RESET_TIME_KEY = 'SaveServerTime';

const isStoredFlagSet = (flag: string): boolean => Manager.storage.getString(flag, 'false') === 'true';
const setStoredFlag = (flag: string, on: boolean): void => Manager.storage.setString(flag, String(on));

/**
 * Returns the storage keys that may show that a daily code was used today. There are two, because older versions stored
 * the date without separators.
 */
function getStorageKeysForDailyCode(code: string): string[] {
  const today = new Date(Time.serverTimeMs);
  const parts = [today.getFullYear(), today.getMonth(), today.getDate()];
  return [`${code}_${parts.join('-')}`, `${code}_${parts.join('')}`];
}

/** Remembers which codes were redeemed on this device. The view creates a new instance each time it opens. */
export class RedeemedCodes {
  readonly usedLiveStreamCodes = usedLiveStreamGiftCodes;
  private readonly usedTimeLimitedCodes = new StoredList('GetExchangeCode');
  private readonly usedDailyCodes = new StoredList('daily_code_list');
  /** Whether codes that were redeemed on earlier days can be used again. */
  private canReuseCodes: boolean;

  constructor() {
    const now = Time.serverTimeMs;
    const isNewDay = !GameUtil.isSameDay(
      Number(Manager.storage.getString(LAST_DAILY_RESET_TIME_KEY, '0')),
      now,
    );
    this.canReuseCodes = isNewDay || !isStoredFlagSet(TIME_LIMITED_CODE_USED_KEY);
    if (!isNewDay) return;
    Manager.storage.setString(LAST_DAILY_RESET_TIME_KEY, String(now));
    setStoredFlag(TIME_LIMITED_CODE_USED_KEY, false);
    setStoredFlag(WEEKDAY_CODE_USED_KEY, false);
  }

  isUsed(entry: RedeemCode): boolean {
    if (isDailyCode(entry))
      return getStorageKeysForDailyCode(entry.code).some((key) => this.usedDailyCodes.has(key));
    if (entry.type === CodeType.Weekdays) return isStoredFlagSet(WEEKDAY_CODE_USED_KEY);
    return !this.canReuseCodes && this.usedTimeLimitedCodes.has(entry.code);
  }

  markUsed(entry: RedeemCode): void {
    this.canReuseCodes = false;
    if (isDailyCode(entry)) {
      this.usedDailyCodes.add(getStorageKeysForDailyCode(entry.code)[0]);
      return;
    }
    if (entry.type === CodeType.TimeLimited) this.usedTimeLimitedCodes.add(entry.code);
    setStoredFlag(
      entry.type === CodeType.TimeLimited ? TIME_LIMITED_CODE_USED_KEY : WEEKDAY_CODE_USED_KEY,
      true,
    );
  }
}
