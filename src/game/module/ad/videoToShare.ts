import { Manager } from '#game/manager/Manager';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

/** Where a share may stand in for a video; the keys of the switch `shareCfg`. */
export enum videoToShareScene {
  NormalBuff = 1001,
  GameWin = 1002,
  GameFail = 1003,
}

/** The share that may be made there today; undefined when none is left, and where nobody can share. */
export function shareLeftFor(scene: videoToShareScene): number | undefined {
  if (!quorinSdk.canShare) return undefined;
  const { switchVo, userVo } = Manager.vo;
  const id = switchVo.shareCfg[scene]?.id;
  return id !== undefined && userVo.dailyData.videoToShare[id] > 0 ? id : undefined;
}

/** Gives the day the shares that are allowed now; those already made stay made. */
export function countShares(): void {
  const { switchVo, userVo } = Manager.vo;
  const before = userVo.dailyData.videoToShare;
  const now: Record<number, number> = {};
  for (const { id, num } of Object.values(switchVo.shareCfg)) now[id] = Math.min(before[id] ?? num, num);
  userVo.dailyData.videoToShare = now;
}
