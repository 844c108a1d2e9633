import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { copyRow } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { ModeCfg } from '#game/module/fight/Game';
import { pickRandomIdFromPool } from '#game/module/fight/util/pickRandomIdFromPool';
import { getDifficultySettings } from './DiffVal';

/**
 * Table rows with this `round` don't belong to a dragon. They define the boss's parts, or the bands of a brick wall.
 */
export const BOSS_OR_WALL_ROUND = 999;

/** Returns the table rows of a dragon's head, segments and tail, with their values adjusted to this level. */
export function createDragonRowsForLevel(
  dragonLvId: number,
  round: number,
  level: BagModeLvRow,
): BagMonsterLvRow[] {
  const { dragonLvHardDiff } = Manager.vo.switchVo;
  const [hp, atk, speed] = dragonLvHardDiff.find((row) => row[3] === level.lvid) ?? level.diff ?? [1, 1, 1];
  const difficulty = getDifficultySettings(level.type);
  return ModeCfg.MonsterLv.filter({ lv: dragonLvId, round }).map((original, index) => {
    const row = copyRow(original);
    row.hp *= hp * difficulty.hp * getHpFactor(dragonLvId, index);
    row.atk *= atk;
    row.speed *= speed * difficulty.speed;
    pickOrRemoveSegmentDrop(row, level);
    return row;
  });
}

/**
 * Returns the table rows for the boss's parts. Their hit points depend on the remote settings, but not on the
 * difficulty.
 */
export const createBossRows = (dragonLvId: number): BagMonsterLvRow[] =>
  ModeCfg.MonsterLv.filter({ lv: dragonLvId, round: BOSS_OR_WALL_ROUND }).map((original, index) => {
    const row = copyRow(original);
    row.hp *= getHpFactor(dragonLvId, index);
    return row;
  });

/** Returns the hit point multiplier that the remote settings define for a dragon segment or a boss part. */
function getHpFactor(dragonLvId: number, index: number): number {
  const setting = Manager.vo.switchVo.dragonDiff.find(
    ([dragon, from, before]) => dragon === dragonLvId && from <= index && index < before,
  );
  return 1 + (setting?.[3] ?? 0);
}

/**
 * Prepares what a segment drops. A random buff is already picked here, because the segment displays it from the start.
 * Golden chests only drop at `Hell` difficulty.
 */
function pickOrRemoveSegmentDrop(row: BagMonsterLvRow, { type }: BagModeLvRow): void {
  const drop = row.dropExpRatio?.[0];
  if (!drop) return;
  if (drop[0] === Item.buffDrop) drop[3] = pickRandomIdFromPool(drop[3]) ?? drop[3];
  else if (drop[0] === Item.sbuffSelect && type !== GameSeting.DiffType.Hell) delete row.dropExpRatio;
}
