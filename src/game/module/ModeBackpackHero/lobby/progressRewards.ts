import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { levelsOf } from './openLevels';

/** Whether the player has come far enough for a box of the level's progress, and it is still closed. */
export const canClaimProgress = ({ lvid, wave }: BagModeLvRow, i: number): boolean =>
  wave[i] <= Manager.leveMgr.getLvMaxRound(lvid) && !Manager.leveMgr.getLvRewardData(lvid, i);

/** Whether the progress of this level has won a box that is still closed. */
export const hasBox = (level: Readonly<BagModeLvRow>): boolean =>
  level.waveReward.some((_, i) => canClaimProgress(level, i));

/** The nearest level with such a box on one side of the chapter, -1 or 1, whatever its difficulty. */
export function nearestBox(chapter: number, side: number): Readonly<BagModeLvRow> | undefined {
  const levels = levelsOf(chapter + side);
  return levels.length === 0 ? undefined : (levels.find(hasBox) ?? nearestBox(chapter + side, side));
}

export function claimProgress(level: Readonly<BagModeLvRow>, i: number): void {
  if (!canClaimProgress(level, i)) return;
  Manager.leveMgr.setLvRewardData(level.lvid, i);
  const goods = level.waveReward[i].splitInPairs(2) as [number, number][];
  Notifier.send(ListenID.Item_GetReward, Manager.items!.briefRewardArrTo(goods));
}
