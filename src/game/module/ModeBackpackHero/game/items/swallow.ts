import { BuffId } from '#game/config/ids';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { M20Prop_Equip } from './M20Prop_Equip';

/** What the shark has eaten, by merge rows. */
export interface Stomach {
  SwallowIDs?: number[];
}

const ROOM = 3;

/** The shark eats an advanced piece and is all that it was; each kind once. */
export function swallow(shark: M20Prop_Equip, meal: M20Prop_Equip): void {
  const stomach = shark.buffMgr!.get(BuffId.Swallows)!.tempData as Stomach;
  stomach.SwallowIDs ??= [];
  const eaten = stomach.SwallowIDs;
  const { id } = meal.mergeCfg;
  const refusal =
    (eaten.includes(id) && '不能吞噬2个相同4级进阶装备') ||
    (eaten.length >= ROOM && '吞噬达到上限') ||
    (!meal.isMerge && '只能吞噬4级进阶装备');
  const { packView } = shark;
  if (refusal) {
    packView.setInSpareBox(meal);
    void AlertManager.showNormalTips(refusal);
    return;
  }
  eaten.push(id);
  shark.cloneBy(meal);
  void packView.showFigure('bones/ui/fx_compound_purple', { position: meal.node.position }, {}, 1);
  meal.unuse();
  packView.changed();
}
