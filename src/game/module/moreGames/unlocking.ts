import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';

/** The table row of a mini-game level or a challenge. */
export type LevelRow = Readonly<MiniGameLvRow> | Readonly<BagModeLvRow>;

export const isMiniGame = (row: LevelRow): row is Readonly<MiniGameLvRow> => 'id' in row;

/** Returns the key that is saved when rewarded ads have unlocked the level. */
export const getLevelKey = (row: LevelRow): string => `${row.type}_${isMiniGame(row) ? row.id : row.lvid}`;

/** Returns the main chapter that unlocks the level. */
export const getRequiredChapterNumber = (row: LevelRow): number =>
  (isMiniGame(row) ? row.unlockLv : row.preUnlockLvid?.[0]) ?? 0;

export const isUnlocked = (row: LevelRow): boolean =>
  Manager.leveMgr.vo.curPassLv >= getRequiredChapterNumber(row) ||
  Manager.vo.userVo.unLockMode.includes(getLevelKey(row));

/** Returns the number of rewarded ads that unlock a mini-game level, or 0 if ads can't unlock it. */
export function getUnlockNum(id: number): number {
  const { unlockAd } = Cfg.MiniGameLv.get(id) ?? {};
  return unlockAd ? unlockAd + Manager.vo.switchVo.miniGameAdUnlock : 0;
}

/** Returns the number of rewarded ads that unlock the level. */
export const getRequiredAdCount = (row: LevelRow): number =>
  isMiniGame(row) ? getUnlockNum(row.id) : (row.unlockAd ?? 0);

const getAdCounterKey = (row: LevelRow): string => `ModeUnlockVideo_${getLevelKey(row)}`;

export const getWatchedAdCount = (row: LevelRow): number => Manager.vo.knapsackVo.has(getAdCounterKey(row));

/** Called when the player has watched a rewarded ad for the level. The last required ad unlocks the level. */
export function countAdTowardsUnlock(row: LevelRow): void {
  const { userVo, knapsackVo } = Manager.vo;
  knapsackVo.addGoods(getAdCounterKey(row));
  if (getWatchedAdCount(row) < getRequiredAdCount(row) || userVo.unLockMode.includes(getLevelKey(row)))
    return;
  userVo.unLockMode.push(getLevelKey(row));
  Manager.vo.saveUserData();
  void AlertManager.showNormalTips('解锁成功');
}
