import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { ReactionType } from '../kinds';
import type { M20Prop } from './M20Prop';
import type { M20Prop_Gemstone } from './M20Prop_Gemstone';

/**
 * The first uses of a kind in a run succeed more often, as the switches say; later ones, and those of a disguise, as the
 * gem's row says: by the target's merge level, by its rarity, or always the same.
 */
export function isLucky(gem: M20Prop_Gemstone, target: M20Prop): boolean {
  const { game, roleID, gemData, gemCfg } = gem;
  if (!gemData.MagicallyChangeID) {
    const { gemWeightList } = game.rVo;
    const used = gemWeightList[roleID] ?? 0;
    gemWeightList[roleID] = used + 1;
    const { gemSuccessWeight } = Manager.vo.switchVo;
    const row = gemSuccessWeight.find(([level]) => level === game.level) ?? gemSuccessWeight.at(-1);
    const early = row?.[1 + used];
    if (early) return GameUtil.weightFloat(early);
  }
  const chances = gemCfg.ohterValue ?? [];
  const byTarget: Partial<Record<number, number>> = {
    [ReactionType.CopyEquip]: target.mergeCfg.lv,
    [ReactionType.MinEquip]: target.mergeCfg.lv,
    [ReactionType.CopyGem]: target.roleCfg.rarity,
  };
  return GameUtil.weightFloat(chances[(byTarget[roleID] ?? 1) - 1] ?? 0);
}
