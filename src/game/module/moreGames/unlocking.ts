import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';

/** A level of a small mode, or of a challenge. */
export type LevelRow = Readonly<MiniGameLvRow> | Readonly<BagModeLvRow>;

export const isMiniGame = (row: LevelRow): row is Readonly<MiniGameLvRow> => 'id' in row;

/** By which a level is known when videos have opened it. */
export const keyOf = (row: LevelRow): string => `${row.type}_${isMiniGame(row) ? row.id : row.lvid}`;

/** The main chapter that opens it. */
export const chapterOf = (row: LevelRow): number =>
  (isMiniGame(row) ? row.unlockLv : row.preUnlockLvid?.[0]) ?? 0;

export const isOpen = (row: LevelRow): boolean =>
  Manager.leveMgr.vo.curPassLv >= chapterOf(row) || Manager.vo.userVo.unLockMode.includes(keyOf(row));

/** Videos that open a level of a small mode; 0 for one that doesn't open so. */
export function getUnlockNum(id: number): number {
  const { unlockAd } = Cfg.MiniGameLv.get(id) ?? {};
  return unlockAd ? unlockAd + Manager.vo.switchVo.miniGameAdUnlock : 0;
}

/** Videos that open the level. */
export const videosFor = (row: LevelRow): number =>
  isMiniGame(row) ? getUnlockNum(row.id) : (row.unlockAd ?? 0);

const counterOf = (row: LevelRow): string => `ModeUnlockVideo_${keyOf(row)}`;

export const videosSeen = (row: LevelRow): number => Manager.vo.knapsackVo.has(counterOf(row));

/** A video was watched for the level: the last one opens it. */
export function addVideo(row: LevelRow): void {
  const { userVo, knapsackVo } = Manager.vo;
  knapsackVo.addGoods(counterOf(row));
  if (videosSeen(row) < videosFor(row) || userVo.unLockMode.includes(keyOf(row))) return;
  userVo.unLockMode.push(keyOf(row));
  Manager.vo.saveUserData();
  void AlertManager.showNormalTips('解锁成功');
}
