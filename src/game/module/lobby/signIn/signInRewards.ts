import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

export const SIGN_IN_DAY_COUNT = 7;

/**
 * Whether the sign-in is unlocked and has unclaimed rewards. If `onlyIfUnclaimedToday` is true, returns false after the
 * player has claimed a reward today.
 */
export function hasDailySignInRewards(onlyIfUnclaimedToday = false): boolean {
  const { adSignList, signIndex, dailyData } = ModeBackpackHeroModel.instance.rVo;
  const isCompleted = adSignList.length === SIGN_IN_DAY_COUNT && signIndex === SIGN_IN_DAY_COUNT;
  const isClaimed = dailyData.isSign || dailyData.isAdSign;
  return (
    !isCompleted &&
    !(onlyIfUnclaimedToday && isClaimed) &&
    Manager.leveMgr.vo.curPassLv >= Manager.vo.switchVo.dailysign
  );
}

export interface RewardState {
  isClaimed: boolean;
  canClaim: boolean;
}

/**
 * Returns the state of a day's free reward. The player can claim one free reward per day, from the first day to the
 * last.
 */
export function getFreeSignInRewardState(day: number): RewardState {
  const { signIndex, dailyData } = ModeBackpackHeroModel.instance.rVo;
  return { isClaimed: day <= signIndex, canClaim: !dailyData.isSign && day === signIndex + 1 };
}

/**
 * Returns the state of a day's second reward, which requires a rewarded ad. It can be claimed once the free reward of
 * that day has been claimed.
 */
export function getAdSignInRewardState(day: number): RewardState {
  const { signIndex, adSignList } = ModeBackpackHeroModel.instance.rVo;
  const isClaimed = adSignList.includes(day);
  return { isClaimed, canClaim: !isClaimed && day <= signIndex };
}

/**
 * Returns the arguments for opening the sign-in view. They preload the icons of the rewards, because the view would
 * otherwise show empty squares at first.
 */
export function createSignInViewArgs(): MVC.OpenArgs {
  const items = Cfg.sign
    .getArray()
    .flatMap(({ signReward, signAdReward }) => [...signReward, ...signAdReward]);
  const icons = new Set(items.map(([id]) => Cfg.CurrencyConfig.get(id)!.icon));
  return MVC.openArgs().setPreloadPaths([...icons]);
}

/** Whether the player can claim a free sign-in reward now. */
export const canClaimFreeSignInReward = (): boolean =>
  Cfg.sign.getArray().some(({ id }) => getFreeSignInRewardState(id).canClaim);

/** Gives the player one of a day's rewards and marks it as claimed. Returns false if it can't be claimed. */
export function claimDailySignInReward(day: number, withAd: boolean): boolean {
  const { canClaim } = withAd ? getAdSignInRewardState(day) : getFreeSignInRewardState(day);
  const row = Cfg.sign.get(day);
  if (!canClaim || !row) return false;
  const { rVo } = ModeBackpackHeroModel.instance;
  if (withAd) {
    rVo.adSignList.add(day);
    rVo.dailyData.isAdSign = true;
  } else {
    rVo.signIndex = day;
    rVo.dailyData.isSign = true;
  }
  const goods = (withAd ? row.signAdReward : row.signReward).map(([id, num]) => ({ id, num }));
  Notifier.send(ListenID.Item_GetReward, Manager.items!.briefRewardTo(goods));
  return true;
}
