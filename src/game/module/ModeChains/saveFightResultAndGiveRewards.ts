import type { ActivityRow } from '#game/config/activityCfg';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Reward } from '#game/vo/Reward';
import { findChallenge } from './levelInfo';
import { ModeChainsModel } from './ModeChainsModel';

/**
 * Saves the result of a fight and grants the rewards. A challenge also uses up one try. Everything is saved when the
 * function returns, so the result view only has to display it. `progress` ranges from 0 to 1.
 */
export function saveFightResultAndGiveRewards(
  level: BagModeLvRow,
  isWin: boolean,
  progress: number,
): Reward[] {
  const { instance } = ModeChainsModel;
  const challenge = findChallenge(level);
  const activityPass = challenge && instance.getChallengeState(challenge.id);
  // The number of tries must not fall below 0, because a fight can be restarted even if no tries are left.
  if (activityPass) activityPass.cgNum = Math.max(activityPass.cgNum - 1, 0);
  Manager.leveMgr.setLvMaxRound(level.lvid, Math.floor(100 * progress), isWin);
  const rewards = calculateRewards(level, isWin ? challenge : undefined, progress);
  Notifier.send(ListenID.Item_GetReward, rewards, false);
  Manager.vo.saveUserData();
  return rewards;
}

/**
 * Returns the rewards for the player's progress in the fight. A won challenge adds its own rewards, which increase with
 * each chapter that the player has completed since the challenge was unlocked.
 */
function calculateRewards(
  { lvid }: BagModeLvRow,
  wonChallenge: Readonly<ActivityRow> | undefined,
  progress: number,
): Reward[] {
  const { levelVo } = ModeChainsModel.instance;
  const challengeRewards = Manager.items?.briefRewardArrTo(wonChallenge?.gameWinReward ?? []) ?? [];
  const chaptersSinceUnlock = wonChallenge ? levelVo!.vo.curPassLv - wonChallenge.unlockChapter : 1;
  return [...challengeRewards, ...ModeChainsModel.instance.getRewardlist(lvid)].map((reward) => ({
    ...reward,
    num: Math.floor(reward.num * progress * (1 + Number(reward.param ?? 0) * chaptersSinceUnlock)),
  }));
}
