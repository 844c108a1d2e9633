import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import type { Reward } from '#game/vo/Reward';
import type { RedeemCode } from '#game/vo/SwitchVo';

/** When a code holds: from a second to another, or on some days of the week. */
export enum CodeType {
  Period = 1,
  Weekdays = 2,
}

/** Codes of this name draw their rewards, once a day. */
const DAILY = 'daily';
const SUNDAY = 7;

export const isDaily = ({ name }: RedeemCode): boolean => name === DAILY;

function holds({ type, startTime, endTime }: RedeemCode): boolean {
  const weekday = new Date(Time.serverTimeMs).getDay() || SUNDAY;
  const now = type === CodeType.Period ? Time.serverTime : weekday;
  return startTime <= now && now <= endTime;
}

/** The code's entry, if it can be exchanged now. */
export function findCode(code: string): RedeemCode | undefined {
  const entry = Manager.vo.switchVo.redeemCode.find((other) => other.code === code);
  return entry && holds(entry) ? entry : undefined;
}

/** What a recommendation brings. */
export const getRecommendData = (key: string): RedeemCode | undefined =>
  Manager.vo.switchVo.redeemCode.find(
    (entry) => entry.type === CodeType.Period && entry.code === key && holds(entry),
  );

/** Everything that the code brings. */
export const allRewards = ({ reward }: RedeemCode): Reward[] => toRewards(reward);

/** Some of it, by weight: no item comes twice. */
export function drawRewards({ reward, rewardCount }: RedeemCode): Reward[] {
  const [drawn] = GameUtil.getRandomByWeightInList(rewardCount, 1, 1);
  const entries = reward.filter(isPaid);
  const count = Math.min(drawn?.id || 1, entries.length);
  return toRewards(GameUtil.getRandomByWeightInList(entries, count, 2).map(({ val }) => val));
}

/** Nobody means any other count: it would take from the player, or spoil what he has. */
const isPaid = ([, num]: readonly number[]): boolean => Number.isSafeInteger(num) && num! > 0;

const toRewards = (entries: readonly (readonly number[])[]): Reward[] =>
  Manager.items!.briefRewardArrTo(entries.filter(isPaid).map(([id, num]) => [id!, num!]));
