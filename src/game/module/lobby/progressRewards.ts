import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';

/** Whether the player has made enough progress in a level to claim a box, and hasn't claimed it yet. */
export const canClaimWaveReward = ({ lvid, wave }: BagModeLvRow, i: number): boolean =>
  wave[i] <= Manager.leveMgr.getLvMaxRound(lvid) && !Manager.leveMgr.getLvRewardData(lvid, i);

/** Whether the player can claim a box in this level. There is no box if the level doesn't exist. */
export function hasClaimableBox(lvid: number): boolean {
  const level = Cfg.BagModeLv.find({ lvid });
  return !!level?.waveReward.some((_, i) => canClaimWaveReward(level, i));
}

export function claimWaveReward(level: Readonly<BagModeLvRow>, i: number): void {
  if (!canClaimWaveReward(level, i)) return;
  Manager.leveMgr.setLvRewardData(level.lvid, i);
  const goods = level.waveReward[i].splitInPairs(2) as [number, number][];
  Notifier.send(ListenID.Item_GetReward, Manager.items!.briefRewardArrTo(goods));
}
