import type { BagModeLvRow } from '#game/config/BagModeLvCfg';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { copyRow } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { ModeCfg } from '#game/module/fight/Game';
import { drawFromPool } from '#game/module/fight/util/drawFromPool';
import { difficultyOf } from './DiffVal';

/** Rows of this number in a level are no dragon: its boss, or the bands of a wall of bricks. */
export const BOSS_ROUND = 999;

/** A dragon's rows as this fight has them: head, sections, tail. */
export function dragonRows(dragonLvId: number, round: number, level: BagModeLvRow): BagMonsterLvRow[] {
  const { dragonLvHardDiff } = Manager.vo.switchVo;
  const [hp, atk, speed] = dragonLvHardDiff.find((row) => row[3] === level.lvid) ?? level.diff ?? [1, 1, 1];
  const difficulty = difficultyOf(level.type);
  return ModeCfg.MonsterLv.filter({ lv: dragonLvId, round }).map((stored, place) => {
    const row = copyRow(stored);
    row.hp *= hp * difficulty.hp * growthAt(dragonLvId, place);
    row.atk *= atk;
    row.speed *= speed * difficulty.speed;
    settleDrops(row, level);
    return row;
  });
}

/** The parts of the level's boss: only the extra for their place makes them harder. */
export const bossRows = (dragonLvId: number): BagMonsterLvRow[] =>
  ModeCfg.MonsterLv.filter({ lv: dragonLvId, round: BOSS_ROUND }).map((stored, place) => {
    const row = copyRow(stored);
    row.hp *= growthAt(dragonLvId, place);
    return row;
  });

/** What the back office adds to the hit points at a place of a dragon. */
function growthAt(dragonLvId: number, place: number): number {
  const extra = Manager.vo.switchVo.dragonDiff.find(
    ([dragon, from, before]) => dragon === dragonLvId && from <= place && place < before,
  );
  return 1 + (extra?.[3] ?? 0);
}

/** A dropped buff is drawn now: the section shows it from the start. Golden chests come in hell alone. */
function settleDrops(row: BagMonsterLvRow, { type }: BagModeLvRow): void {
  const drop = row.dropExpRatio?.[0];
  if (!drop) return;
  if (drop[0] === Item.buffDrop) drop[3] = drawFromPool(drop[3]) ?? drop[3];
  else if (drop[0] === Item.sbuffSelect && type !== GameSeting.DiffType.Hell) delete row.dropExpRatio;
}
