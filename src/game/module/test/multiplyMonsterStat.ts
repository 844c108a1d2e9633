import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { getBackpackWorld } from './getBackpackWorld';

/** Columns of the remote setting `lvDiff` that contain the health and attack increases. */
const INCREASE_COLUMN_INDEX_BY_STAT = { hp: 3, atk: 4 } as const;

/**
 * Multiplies the health or attack of all monsters that appear from now on in a backpack battle. Has no effect in other
 * modes. Returns false if there is no fight with monsters.
 */
export function multiplyMonsterStat(
  stat: keyof typeof INCREASE_COLUMN_INDEX_BY_STAT,
  factor: number,
): boolean {
  if (!Game.mgr?.bronMonsterMgr) return false;
  const spawner = getBackpackWorld()?.bronMonsterMgr;
  if (!spawner) return true;
  const { level } = spawner;
  const lv = GameUtil.randomArr(Cfg.BagModeLv.get(level)?.lvMould ?? []) ?? level;
  const originalRows = new Map(ModeCfg.MonsterLv.filter({ lv }).map((row) => [row.id, row]));
  const { lvDiff } = Manager.vo.switchVo;
  const levelIncreases = lvDiff.filter(([id]) => id === level);
  const increases =
    levelIncreases.length > 0 ? levelIncreases : lvDiff.filter(([id]) => id === lvDiff.at(-1)?.[0]);
  spawner.MonsterLv = spawner.MonsterLv.map((row) => {
    const original = originalRows.get(row.id);
    if (!original) return row;
    const increase = increases.find(([, after, upTo]) => row.round > after && row.round <= upTo);
    return {
      ...row,
      [stat]: original[stat] * factor * (1 + (increase?.[INCREASE_COLUMN_INDEX_BY_STAT[stat]] ?? 0)),
    };
  });
  return true;
}
