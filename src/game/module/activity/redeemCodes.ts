import { Time } from '#game/framework/time/Time';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import type { Reward } from '#game/vo/Reward';
import type { RedeemCode } from '#game/vo/SwitchVo';

/** Defines when a code is valid. */
export enum CodeType {
  /** Valid between two timestamps, in seconds. */
  TimeLimited = 1,
  /** Valid on certain days of the week, from 1 (Monday) to 7 (Sunday). */
  Weekdays = 2,
}

/** Name of the codes that can be redeemed once a day. Their rewards are chosen at random. */
const DAILY_CODE_NAME = 'daily';
const SUNDAY = 7;

export const isDailyCode = ({ name }: RedeemCode): boolean => name === DAILY_CODE_NAME;

function isCodeValidNow({ type, startTime, endTime }: RedeemCode): boolean {
  const weekday = new Date(Time.serverTimeMs).getDay() || SUNDAY;
  const now = type === CodeType.TimeLimited ? Time.serverTime : weekday;
  return startTime <= now && now <= endTime;
}

/** Returns a code's settings, or undefined if the code can't be redeemed now. */
export function findValidRedeemCode(code: string): RedeemCode | undefined {
  const entry = Manager.vo.switchVo.redeemCode.find((other) => other.code === code);
  return entry && isCodeValidNow(entry) ? entry : undefined;
}

/** Returns a recommendation code's settings, or undefined if the code isn't valid now. */
export const getRecommendData = (key: string): RedeemCode | undefined =>
  Manager.vo.switchVo.redeemCode.find(
    (entry) => entry.type === CodeType.TimeLimited && entry.code === key && isCodeValidNow(entry),
  );

export const getAllRewards = ({ reward }: RedeemCode): Reward[] => createRewards(reward);

/** Returns some of a code's rewards, chosen at random by their weights. No reward is chosen twice. */
export function pickRandomRewards({ reward, rewardCount }: RedeemCode): Reward[] {
  const [picked] = GameUtil.getRandomByWeightInList(rewardCount, 1, 1);
  const entries = reward.filter(hasValidAmount);
  const count = Math.min(picked?.id || 1, entries.length);
  return createRewards(GameUtil.getRandomByWeightInList(entries, count, 2).map(({ val }) => val));
}

/**
 * Whether the amount is a positive whole number. Any other amount could take goods from the player or corrupt the saved
 * data.
 */
const hasValidAmount = ([, num]: readonly number[]): boolean => Number.isSafeInteger(num) && num! > 0;

const createRewards = (entries: readonly (readonly number[])[]): Reward[] =>
  Manager.items!.briefRewardArrTo(entries.filter(hasValidAmount).map(([id, num]) => [id!, num!]));
