import type { ActivityRow } from '#game/config/activityCfg';
import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Reward } from '#game/vo/Reward';
import { ModeChainsModel } from './ModeChainsModel';

/**
 * Keeps how a fight ended, takes the try of a challenge, and pays: all of it is the player's when this answers, whatever
 * shows him the result. `progress` goes from 0 to 1.
 */
export function settleFight(level: BagModeLvRow, isWin: boolean, progress: number): Reward[] {
  const { instance } = ModeChainsModel;
  const challenge = Cfg.activity.findBy(({ lvId }) => lvId.includes(level.lvid));
  const day = challenge && instance.dayOf(challenge.id);
  // A fight that was begun anew may need one more than there are.
  if (day) day.cgNum = Math.max(day.cgNum - 1, 0);
  Manager.leveMgr.setLvMaxRound(level.lvid, Math.floor(100 * progress), isWin);
  const rewards = wonRewards(level, isWin ? challenge : undefined, progress);
  Notifier.send(ListenID.Item_GetReward, rewards, false);
  Manager.vo.saveUserData();
  return rewards;
}

/**
 * What a fight pays for its progress. A won challenge adds rewards of its own, and pays the more the farther the player
 * has come since it was opened to him.
 */
function wonRewards(
  { lvid }: BagModeLvRow,
  won: Readonly<ActivityRow> | undefined,
  progress: number,
): Reward[] {
  const { levelVo } = ModeChainsModel.instance;
  const own = Manager.items?.briefRewardArrTo(won?.gameWinReward ?? []) ?? [];
  const growth = won ? levelVo!.vo.curPassLv - won.unlockChapter : 1;
  return [...own, ...ModeChainsModel.instance.getRewardlist(lvid)].map((reward) => ({
    ...reward,
    num: Math.floor(reward.num * progress * (1 + Number(reward.param ?? 0) * growth)),
  }));
}
