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
import { getRequiredChapterText } from '../BackpackProgress';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { PassType } from '../PassType';

const CHALLENGE_ENERGY_COST = 5;

/** A backpack challenge, with the player's progress today. */
export interface Challenge {
  progress: ActivityPass;
  row: Readonly<ActivityRow>;
}

/** Returns a backpack challenge. All views share the same objects. */
export function getChallenge(type: PassType): Challenge {
  return { progress: ModeBackpackHeroModel.instance.rVo.activityList[type], row: Cfg.activity.get(type)! };
}

/**
 * Makes the player pay the energy for a challenge, and uses up one of today's attempts. If something is missing, shows
 * a message, charges nothing and returns false.
 */
export function payForChallenge(type: PassType): boolean {
  const { instance } = ModeBackpackHeroModel;
  const { progress } = getChallenge(type);
  const refusalReason =
    (!instance.currencyIsEnough(CurrencyConfigDefine.Energy, CHALLENGE_ENERGY_COST) && '体力不足') ||
    (instance.userEquipPack.hasEmptySlot && '装备数量不足') ||
    (progress.cgNum <= 0 && '挑战次数不足') ||
    (type === PassType.Challenge && getChallengeLockText(type));
  if (refusalReason) {
    void AlertManager.showNormalTips(refusalReason);
    return false;
  }
  void Manager.vo.knapsackVo.useUp(CurrencyConfigDefine.Energy, CHALLENGE_ENERGY_COST);
  progress.cgNum--;
  return true;
}

/**
 * Returns the message that tells the player which chapter of the backpack battle unlocks a challenge. Returns an empty
 * string if the challenge is already unlocked.
 */
export function getChallengeLockText(type: PassType): string {
  const { unlockChapter } = getChallenge(type).row;
  const isOpen = ModeBackpackHeroModel.instance.rVo.curPassLv >= unlockChapter;
  return isOpen ? '' : getRequiredChapterText(unlockChapter);
}

/**
 * Gives the coins of the best coin challenge again, and uses up one of today's attempts. Returns false if there
 * are no attempts or no coins.
 */
export function claimBestRunCoins(): boolean {
  const { progress } = getChallenge(PassType.ChallengeCoin);
  const [, num = 0] = progress.data;
  if (progress.cgNum <= 0 || num <= 0) return false;
  progress.cgNum--;
  const coins = Manager.items?.briefRewardTo([{ id: CurrencyConfigDefine.Coin, num }]) ?? [];
  Notifier.send(ListenID.Item_GetReward, coins);
  return true;
}

/** Returns a text that tells the player how long it takes until there are new attempts. */
export function getChallengeTimeLeftText(): string {
  const seconds = ((Time.midnight ?? 0) - Time.serverTimeMs) / 1000;
  return formatStr('剩余时间:%s', GameUtil.formatSeconds(seconds).str);
}
