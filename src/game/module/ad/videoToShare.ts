import { Manager } from '#game/manager/Manager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

/**
 * Situations in which the player can share the game instead of watching a rewarded ad. The values are the keys of the
 * remote switch `shareCfg`.
 */
export enum videoToShareScene {
  NormalBuff = 1001,
  GameWin = 1002,
  GameFail = 1003,
}

/**
 * Returns the share ID for this situation. Returns undefined if the player can't share any more today, or if the
 * platform doesn't support sharing.
 */
export function getAvailableShareId(scene: videoToShareScene): number | undefined {
  if (!quorinSdk.canShare) return undefined;
  const { switchVo, userVo } = Manager.vo;
  const id = switchVo.shareCfg[scene]?.id;
  return id !== undefined && userVo.dailyData.videoToShare[id] > 0 ? id : undefined;
}

/**
 * Updates how many more times the player can share the game today. If the limit was lowered, the new limit applies
 * immediately. If it was raised, it applies from the next day.
 */
export function updateRemainingShareCounts(): void {
  const { switchVo, userVo } = Manager.vo;
  const previousShares = userVo.dailyData.videoToShare;
  const remainingShares: Record<number, number> = {};
  for (const { id, num } of Object.values(switchVo.shareCfg))
    remainingShares[id] = Math.min(previousShares[id] ?? num, num);
  userVo.dailyData.videoToShare = remainingShares;
}
