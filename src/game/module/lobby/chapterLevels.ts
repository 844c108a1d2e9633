import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';

const { DiffType } = GameSeting;
const REQUIRED_CHAPTER_BY_DIFFICULTY: Record<number, number | undefined> = {
  [DiffType.Hard]: 6,
  [DiffType.Hell]: 8,
};
/** Difference between the level IDs of a chapter at two successive difficulties. */
const LEVEL_ID_STEP_PER_DIFFICULTY = 1000;

export const getChapterNumber = (lvid: number): number => lvid % LEVEL_ID_STEP_PER_DIFFICULTY;

/** Returns the ID of the level for this chapter and difficulty. The easiest difficulty is 1. */
export const getLevelId = (chapter: number, difficulty: number): number =>
  LEVEL_ID_STEP_PER_DIFFICULTY * (difficulty - DiffType.Ease) + chapter;

/** Returns the chapter that must be passed to unlock the difficulty of a level. */
export const getRequiredChapterNumber = ({ type }: Pick<BagModeLvRow, 'type'>): number =>
  REQUIRED_CHAPTER_BY_DIFFICULTY[type] ?? 0;

/** Whether the player has unlocked the level and its difficulty. */
export function isLevelUnlocked(level: Readonly<BagModeLvRow>): boolean {
  const { curPassLv, lvIdUnlock } = Manager.leveMgr.vo;
  return curPassLv >= getRequiredChapterNumber(level) && lvIdUnlock.includes(level.lvid);
}
