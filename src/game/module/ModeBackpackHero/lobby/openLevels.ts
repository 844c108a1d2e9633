import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import { Cfg } from '#game/config/Cfg';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';

const { DiffType } = GameSeting;
const OPENERS: Record<number, number | undefined> = { [DiffType.Hard]: 6, [DiffType.Hell]: 8 };
/** Chapters whose number is above another difficulty's by so much. */
const DIFFICULTY_STEP = 1000;

export const chapterOf = (lvid: number): number => lvid % DIFFICULTY_STEP;

/** The chapter's levels, from the easiest on; none where there is no such chapter. */
export const levelsOf = (chapter: number): Readonly<BagModeLvRow>[] =>
  [DiffType.Ease, DiffType.Hard, DiffType.Hell].flatMap(
    (type) => Cfg.BagModeLv.find({ lvid: DIFFICULTY_STEP * (type - DiffType.Ease) + chapter }) ?? [],
  );

/** The chapter that opens the level's difficulty, whatever else was won. */
export const openerOf = ({ type }: Pick<BagModeLvRow, 'type'>): number => OPENERS[type] ?? 0;

/** Whether the player may fight there. */
export function isLevelOpen(level: Readonly<BagModeLvRow>): boolean {
  const { curPassLv, lvIdUnlock } = Manager.leveMgr.vo;
  return curPassLv >= openerOf(level) && lvIdUnlock.includes(level.lvid);
}
