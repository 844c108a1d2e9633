import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { Reward } from '#game/vo/Reward';
import { ModeChainsModel } from './ModeChainsModel';

/** Keeps how a fight ended, and pays for it: the player has the rewards when this answers. */
export function settleFight(level: BagModeLvRow, isWin: boolean, progress: number): Reward[] {
  Manager.leveMgr.setLvMaxRound(level.lvid, Math.floor(100 * progress), isWin);
  const rewards = wonRewards(level, isWin, progress);
  Notifier.send(ListenID.Item_GetReward, rewards, false);
  return rewards;
}

/**
 * What a fight pays for its progress (0 to 1). A won challenge adds rewards of its own, and pays the more the farther
 * the player has come since it was opened to him.
 */
function wonRewards({ lvid }: BagModeLvRow, isWin: boolean, progress: number): Reward[] {
  const { levelVo } = ModeChainsModel.instance;
  const challenge = isWin ? Cfg.activity.findBy(({ lvId }) => lvId.includes(lvid)) : undefined;
  const own = Manager.items?.briefRewardArrTo(challenge?.gameWinReward ?? []) ?? [];
  const growth = challenge ? levelVo!.vo.curPassLv - challenge.unlockChapter : 1;
  return [...own, ...ModeChainsModel.instance.getRewardlist(lvid)].map((reward) => ({
    ...reward,
    num: Math.floor(reward.num * progress * (1 + Number(reward.param ?? 0) * growth)),
  }));
}
