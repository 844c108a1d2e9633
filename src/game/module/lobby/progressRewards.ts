import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { getChapterLevels } from './chapterLevels';

/** Whether the player has made enough progress in a level to claim a box, and hasn't claimed it yet. */
export const canClaimWaveReward = ({ lvid, wave }: BagModeLvRow, i: number): boolean =>
  wave[i] <= Manager.leveMgr.getLvMaxRound(lvid) && !Manager.leveMgr.getLvRewardData(lvid, i);

/** Whether the player can claim a box in this level. */
export const hasClaimableBox = (level: Readonly<BagModeLvRow>): boolean =>
  level.waveReward.some((_, i) => canClaimWaveReward(level, i));

/**
 * Returns the nearest level with a box to claim, at any difficulty. `direction` is -1 to search earlier chapters, or 1
 * to search later ones.
 */
export function findNearestClaimableLevel(
  chapter: number,
  direction: number,
): Readonly<BagModeLvRow> | undefined {
  const levels = getChapterLevels(chapter + direction);
  return levels.length === 0
    ? undefined
    : (levels.find(hasClaimableBox) ?? findNearestClaimableLevel(chapter + direction, direction));
}

export function claimWaveReward(level: Readonly<BagModeLvRow>, i: number): void {
  if (!canClaimWaveReward(level, i)) return;
  Manager.leveMgr.setLvRewardData(level.lvid, i);
  const goods = level.waveReward[i].splitInPairs(2) as [number, number][];
  Notifier.send(ListenID.Item_GetReward, Manager.items!.briefRewardArrTo(goods));
}
