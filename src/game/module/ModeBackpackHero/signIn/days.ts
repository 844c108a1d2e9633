import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';

export const SIGN_DAYS = 7;

/** Whether the player may sign in and has days left; `today`: and hasn't claimed anything yet today. */
export function isSignOpen(today = false): boolean {
  const { adSignList, signIndex, dailyData } = ModeBackpackHeroModel.instance.rVo;
  const isDone = adSignList.length === SIGN_DAYS && signIndex === SIGN_DAYS;
  const isClaimed = dailyData.isSign || dailyData.isAdSign;
  return !isDone && !(today && isClaimed) && Manager.leveMgr.vo.curPassLv >= Manager.vo.switchVo.dailysign;
}

export interface SignDay {
  isClaimed: boolean;
  canClaim: boolean;
}

/** How a day's own reward stands: one a day, in their order. */
export function normalDay(day: number): SignDay {
  const { signIndex, dailyData } = ModeBackpackHeroModel.instance.rVo;
  return { isClaimed: day <= signIndex, canClaim: !dailyData.isSign && day === signIndex + 1 };
}

/** How the reward for a video stands: any day that was signed. */
export function videoDay(day: number): SignDay {
  const { signIndex, adSignList } = ModeBackpackHeroModel.instance.rVo;
  const isClaimed = adSignList.includes(day);
  return { isClaimed, canClaim: !isClaimed && day <= signIndex };
}

/** With the pictures of its rewards: without them its first sight is a list of empty squares. */
export function signInArgs(): MVC.OpenArgs {
  const items = Cfg.sign
    .getArray()
    .flatMap(({ signReward, signAdReward }) => [...signReward, ...signAdReward]);
  const icons = new Set(items.map(([id]) => Cfg.CurrencyConfig.get(id)!.icon));
  return MVC.openArgs().setNeeds([...icons]);
}

/** Something can be claimed without a video. */
export const canSign = (): boolean => Cfg.sign.getArray().some(({ id }) => normalDay(id).canClaim);

/** Gives the day's reward and marks it; false when it isn't to be had. */
export function claimDay(day: number, withVideo: boolean): boolean {
  const { canClaim } = withVideo ? videoDay(day) : normalDay(day);
  const row = Cfg.sign.get(day);
  if (!canClaim || !row) return false;
  const { rVo } = ModeBackpackHeroModel.instance;
  if (withVideo) {
    rVo.adSignList.add(day);
    rVo.dailyData.isAdSign = true;
  } else {
    rVo.signIndex = day;
    rVo.dailyData.isSign = true;
  }
  const goods = (withVideo ? row.signAdReward : row.signReward).map(([id, num]) => ({ id, num }));
  Notifier.send(ListenID.Item_GetReward, Manager.items!.briefRewardTo(goods));
  return true;
}
