import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';

const { DiffType } = GameSeting;
const OPENERS: Record<number, number | undefined> = { [DiffType.Hard]: 6, [DiffType.Hell]: 8 };

/** The chapter that opens the level's difficulty, whatever else was won. */
export const openerOf = ({ type }: Pick<BagModeLvRow, 'type'>): number => OPENERS[type] ?? 0;

/** Whether the player may fight there. */
export function isLevelOpen(level: Readonly<BagModeLvRow>): boolean {
  const { curPassLv, lvIdUnlock } = Manager.leveMgr.vo;
  return curPassLv >= openerOf(level) && lvIdUnlock.includes(level.lvid);
}
