import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';

/** Whether the player has come far enough for a box of the level's progress, and it is still closed. */
export const canClaimProgress = ({ lvid, wave }: BagModeLvRow, i: number): boolean =>
  wave[i] <= Manager.leveMgr.getLvMaxRound(lvid) && !Manager.leveMgr.getLvRewardData(lvid, i);

export function claimProgress(level: Readonly<BagModeLvRow>, i: number): void {
  if (!canClaimProgress(level, i)) return;
  Manager.leveMgr.setLvRewardData(level.lvid, i);
  const goods = level.waveReward[i].splitInPairs(2) as [number, number][];
  Notifier.send(ListenID.Item_GetReward, Manager.items!.briefRewardArrTo(goods));
}
