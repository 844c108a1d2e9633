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
 * Returns the ID of the share that is available in this situation. Returns undefined if no shares are left today, or if
 * the platform can't share.
 */
export function getAvailableShare(scene: videoToShareScene): number | undefined {
  if (!quorinSdk.canShare) return undefined;
  const { switchVo, userVo } = Manager.vo;
  const id = switchVo.shareCfg[scene]?.id;
  return id !== undefined && userVo.dailyData.videoToShare[id] > 0 ? id : undefined;
}

/**
 * Applies the current daily limits to the remaining shares. Shares that the player has already used aren't restored.
 */
export function updateShareLimits(): void {
  const { switchVo, userVo } = Manager.vo;
  const previousShares = userVo.dailyData.videoToShare;
  const remainingShares: Record<number, number> = {};
  for (const { id, num } of Object.values(switchVo.shareCfg))
    remainingShares[id] = Math.min(previousShares[id] ?? num, num);
  userVo.dailyData.videoToShare = remainingShares;
}
