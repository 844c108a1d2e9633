import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { ReactionType } from '../definitions';
import type { M20Prop } from './M20Prop';
import type { M20Prop_Gemstone } from './M20Prop_Gemstone';

/**
 * Randomly decides whether a gem succeeds. For the first uses of each gem type in a run, the chances are defined in
 * `switchVo`. For later uses, and for all uses of disguised gems, they are in the gem's table row. These can depend on
 * the merge level or the rarity of the target.
 */
export function rollGemSuccess(gem: M20Prop_Gemstone, target: M20Prop): boolean {
  const { game, roleID, gemData, gemCfg } = gem;
  if (!gemData.MagicallyChangeID) {
    const { gemWeightList } = game.rVo;
    const useCount = gemWeightList[roleID] ?? 0;
    gemWeightList[roleID] = useCount + 1;
    const { gemSuccessWeight } = Manager.vo.switchVo;
    const row = gemSuccessWeight.find(([level]) => level === game.level) ?? gemSuccessWeight.at(-1);
    const earlyChance = row?.[1 + useCount];
    if (earlyChance) return GameUtil.weightFloat(earlyChance);
  }
  const chances = gemCfg.ohterValue ?? [];
  const byTarget: Partial<Record<number, number>> = {
    [ReactionType.CopyEquip]: target.mergeCfg.lv,
    [ReactionType.MinEquip]: target.mergeCfg.lv,
    [ReactionType.CopyGem]: target.roleCfg.rarity,
  };
  return GameUtil.weightFloat(chances[(byTarget[roleID] ?? 1) - 1] ?? 0);
}
