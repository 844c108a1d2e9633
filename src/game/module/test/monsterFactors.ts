/*
 * Rescales one figure in the backpack spawner's monster rows, starting from the configured rows,
 * so a repeated call replaces the earlier factor instead of compounding it.
 */
import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import { backpackFight } from './backpack';

/** Which of a switch's figures raises it. */
const BAND = { hp: 3, atk: 4 } as const;

/** Multiplies what the backpack battle's monsters have; false when there are none. */
export function multiplyMonsters(figure: keyof typeof BAND, factor: number): boolean {
  if (!Game.mgr?.bronMonsterMgr) return false;
  const spawner = backpackFight()?.bronMonsterMgr;
  if (!spawner) return true;
  const { level } = spawner;
  const lv = GameUtil.randomArr(Cfg.BagModeLv.get(level)?.lvMould ?? []) ?? level;
  const fresh = new Map(ModeCfg.MonsterLv.filter({ lv }).map((row) => [row.id, row]));
  const { lvDiff } = Manager.vo.switchVo;
  const ofLevel = lvDiff.filter(([each]) => each === level);
  // A level without rows of its own borrows those of the level in the last row.
  const bands = ofLevel.length > 0 ? ofLevel : lvDiff.filter(([each]) => each === lvDiff.at(-1)?.[0]);
  spawner.MonsterLv = spawner.MonsterLv.map((row) => {
    const own = fresh.get(row.id);
    if (!own) return row;
    // The lower bound is exclusive: 5 to 10 covers rounds 6 to 10.
    const band = bands.find(([, after, upTo]) => row.round > after && row.round <= upTo);
    // With hp 100, factor 2 and increase 0.5, this gives 100 * 2 * 1.5 = 300.
    return { ...row, [figure]: own[figure] * factor * (1 + (band?.[BAND[figure]] ?? 0)) };
  });
  return true;
}
