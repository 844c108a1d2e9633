import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { StoredList, usedLiveCodes } from '#game/vo/StoredList';
import type { RedeemCode } from '#game/vo/SwitchVo';
import { CodeType, isDaily } from './codes';

const DAY_FLAG = 'isGetCodeDay';
const WEEK_FLAG = 'isGetCodeWeek';
const LAST_RESET = 'SaveServerTime';

const isSet = (flag: string): boolean => Manager.storage.getString(flag, 'false') === 'true';
const set = (flag: string, on: boolean): void => Manager.storage.setString(flag, String(on));

/** A daily code with today's date. Older versions wrote no separators between year, month and day. */
function dayKeys(code: string): string[] {
  const today = new Date(Time.serverTimeMs);
  const parts = [today.getFullYear(), today.getMonth(), today.getDate()];
  return [`${code}_${parts.join('-')}`, `${code}_${parts.join('')}`];
}

/** Which codes were exchanged on this device, as seen by one opening of the view. */
export class CodeClaims {
  readonly live = usedLiveCodes;
  private readonly codes = new StoredList('GetExchangeCode');
  private readonly days = new StoredList('daily_code_list');
  /** Codes of earlier days may be used again. */
  private isRepeatable: boolean;

  constructor() {
    const now = Time.serverTimeMs;
    const isNewDay = !GameUtil.isSameDay(Number(Manager.storage.getString(LAST_RESET, '0')), now);
    this.isRepeatable = isNewDay || !isSet(DAY_FLAG);
    if (!isNewDay) return;
    Manager.storage.setString(LAST_RESET, String(now));
    set(DAY_FLAG, false);
    set(WEEK_FLAG, false);
  }

  isUsed(entry: RedeemCode): boolean {
    if (isDaily(entry)) return dayKeys(entry.code).some((key) => this.days.has(key));
    if (entry.type === CodeType.Weekdays) return isSet(WEEK_FLAG);
    return !this.isRepeatable && this.codes.has(entry.code);
  }

  use(entry: RedeemCode): void {
    this.isRepeatable = false;
    if (isDaily(entry)) {
      this.days.add(dayKeys(entry.code)[0]);
      return;
    }
    if (entry.type === CodeType.Period) this.codes.add(entry.code);
    set(entry.type === CodeType.Period ? DAY_FLAG : WEEK_FLAG, true);
  }
}
