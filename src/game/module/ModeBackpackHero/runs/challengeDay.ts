import type { ActivityRow } from '#game/config/activityCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { GameUtil } from '#game/util/GameUtil';
import type { ActivityPass } from '../ActivityPass';
import { openedBy } from '../BackpackRecord';
import { FULL_SET } from '../lobby/startFight';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { PassType } from '../PassType';

/** The level that both challenges play; the switches know it, too. */
export const CHALLENGE_LEVEL = 9999;
const ENERGY = 5;

/** The player's day of a backpack challenge, and its row: all screens read and change this one. */
export function challengeOf(kind: PassType): { day: ActivityPass; row: Readonly<ActivityRow> } {
  return { day: ModeBackpackHeroModel.instance.rVo.activityList[kind], row: Cfg.activity.get(kind)! };
}

/** Takes the price and a try of the day; or says what is missing, and takes nothing. */
export function payChallenge(kind: PassType): boolean {
  const { instance } = ModeBackpackHeroModel;
  const { day } = challengeOf(kind);
  const missing =
    (!instance.currencyIsEnough(CurrencyConfigDefine.Energy, ENERGY) && '体力不足') ||
    (instance.userEquipPack.fitted.length < FULL_SET && '装备数量不足') ||
    (day.cgNum <= 0 && '挑战次数不足') ||
    (kind === PassType.Challenge && lockOf(kind));
  if (missing) {
    void AlertManager.showNormalTips(missing);
    return false;
  }
  void Manager.vo.knapsackVo.useUp(CurrencyConfigDefine.Energy, ENERGY);
  day.cgNum--;
  return true;
}

/** Says which chapter of the backpack battle opens it; empty once it is open. */
export function lockOf(kind: PassType): string {
  const { unlockChapter } = challengeOf(kind).row;
  const isOpen = ModeBackpackHeroModel.instance.rVo.curPassLv >= unlockChapter;
  return isOpen ? '' : openedBy(unlockChapter);
}

/** Brings the coins of the best coin run again, for a try of the day; false when there is none left. */
export function sweepCoins(): boolean {
  const { day } = challengeOf(PassType.ChallengeCoin);
  const [, num = 0] = day.data;
  if (day.cgNum <= 0 || num <= 0) return false;
  day.cgNum--;
  const coins = Manager.items?.briefRewardTo([{ id: CurrencyConfigDefine.Coin, num }]) ?? [];
  Notifier.send(ListenID.Item_GetReward, coins);
  return true;
}

/** Until the tries are new. */
export function timeLeft(): string {
  const seconds = ((Time.midnight ?? 0) - Time.serverTimeMs) / 1000;
  return formatStr('剩余时间:%s', GameUtil.formatSeconds(seconds).str);
}
