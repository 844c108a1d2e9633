import { BuffId } from '#game/config/ids';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { M20Prop_Equip } from './M20Prop_Equip';

/** State of the shark, a piece of equipment that can swallow other equipment. */
export interface SwallowData {
  /** `EquipMergeLv` IDs of the equipment that the shark has swallowed. */
  SwallowIDs?: number[];
}

const MAX_SWALLOWED_ITEMS = 3;

/**
 * Lets the shark swallow other equipment and gain its stats, skills and buffs. The shark only accepts advanced
 * variants, and each variant only once.
 */
export function swallowEquipment(shark: M20Prop_Equip, swallowedEquipment: M20Prop_Equip): void {
  const swallowData = shark.buffMgr!.get(BuffId.SharkAbility)!.tempData as SwallowData;
  swallowData.SwallowIDs ??= [];
  const swallowedIds = swallowData.SwallowIDs;
  const { id } = swallowedEquipment.mergeCfg;
  const refusalReason =
    (swallowedIds.includes(id) && '不能吞噬2个相同4级进阶装备') ||
    (swallowedIds.length >= MAX_SWALLOWED_ITEMS && '吞噬达到上限') ||
    (!swallowedEquipment.isMerge && '只能吞噬4级进阶装备');
  const { packView } = shark;
  if (refusalReason) {
    packView.setInSpareBox(swallowedEquipment);
    void AlertManager.showNormalTips(refusalReason);
    return;
  }
  swallowedIds.push(id);
  shark.cloneBy(swallowedEquipment);
  packView.playEffect('bones/ui/fx_compound_purple', { position: swallowedEquipment.node.position });
  swallowedEquipment.unuse();
  packView.notifyItemsChanged();
}
