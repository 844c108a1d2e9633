import { Cfg } from '#game/config/Cfg';
import { BackpackItemId, BuffId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { AlertManager } from '#game/module/alert/AlertManager';
import { NotifyID } from '#game/NotifyID';
import { GameUtil } from '#game/util/GameUtil';
import { ReactionType } from '../definitions';
import type { M20Prop } from './M20Prop';
import type { M20Prop_Equip } from './M20Prop_Equip';
import type { M20Prop_Gemstone } from './M20Prop_Gemstone';

/** The effect of a gem that is used up. Other gems are set into equipment instead. */
interface GemAction {
  effect: string;
  /** Seconds from the start of the effect until the target changes. */
  seconds: number;
  /** Whether the target is hidden during the effect. */
  hidesTargetDuringEffect?: boolean;
  /** Returns a message for the player if the gem can't be used on this target, otherwise false. */
  getRefusalReason?(target: M20Prop, gem: M20Prop_Gemstone): string | false;
  onSuccess(target: M20Prop): unknown;
  onFailure?(target: M20Prop): void;
  /** Messages that tell the player the result. Nothing is shown if the message is an empty string. */
  resultTexts: [success: string, failure: string];
}

/** Creates an item in the spare row, by default a copy of the target. */
async function createSpareItem(target: M20Prop, row = target.mergeCfg): Promise<M20Prop> {
  const { packView, node } = target;
  const newItem = await packView.newProp(row, { parent: packView.SpareBox, position: node.position });
  packView.setInSpareBox(newItem);
  return newItem;
}

const GEM_ACTIONS: Partial<Record<ReactionType, GemAction>> = {
  [ReactionType.DestinyGem]: {
    effect: 'bones/gem/buff_bs5_activation',
    seconds: 0.8,
    hidesTargetDuringEffect: true,
    getRefusalReason: (target) => !target.nextLv && '该装备已满级',
    onSuccess: (target) => {
      target.upgrade();
      (target as M20Prop_Equip).upgradeLater(0.3);
    },
    onFailure: (target) => target.unuse(),
    resultTexts: ['', '提升失败'],
  },
  [ReactionType.CopyEquip]: {
    effect: 'bones/gem/buff_bs3_activation',
    seconds: 1,
    onSuccess: async (target) => {
      const copy = await createSpareItem(target);
      if (copy.mergeCfg.buff) copy.addBuff(BuffId.CopiedItem);
    },
    resultTexts: ['复制成功', '复制失败'],
  },
  [ReactionType.CopyGem]: {
    effect: 'bones/gem/buff_bs2_activation',
    seconds: 1,
    getRefusalReason: (target, gem) => !gem.canAffect(target) && '无法克隆该宝石',
    onSuccess: async (target) =>
      (await createSpareItem(target, (target as M20Prop_Gemstone).gemCfg)).setUnlock(),
    resultTexts: ['克隆成功', '克隆失败'],
  },
  [ReactionType.MOONCAKE]: {
    effect: 'bones/gem/buff_bs20_activation',
    seconds: 1,
    onSuccess: async (target) => {
      const moonCakeItem = (await createSpareItem(
        target,
        Cfg.EquipMergeLv.get(BackpackItemId.MoonCakeItem),
      )) as M20Prop_Equip;
      target.skillMgr?.clearAll();
      moonCakeItem.cloneBy(target as M20Prop_Equip);
      target.unuse();
    },
    resultTexts: ['成功', '失败'],
  },
  [ReactionType.MinEquip]: {
    effect: 'bones/gem/buff_bs11_activation',
    seconds: 1,
    onSuccess: (target) => (target as M20Prop_Equip).setMin(),
    resultTexts: ['缩小成功', '缩小失败'],
  },
};

const SACRIFICE_EFFECT_PATH = 'bones/gem/buff_bs1_activation';

/** Blocks touches for a second, so that the player can't move items during a gem's effect. */
export const blockTouches = (): void => Notifier.send(NotifyID.Game_BanClick);

/**
 * Uses a gem on a target. The gem is only removed after its effect, so that the player doesn't lose it by leaving the
 * run too early.
 */
export function useGem(gem: M20Prop_Gemstone, type: ReactionType, target: M20Prop): void {
  if (type === ReactionType.Sacrifice) {
    sacrificeEquipment(gem, target as M20Prop_Equip);
    return;
  }
  const { packView, node } = gem;
  const { effect, seconds, hidesTargetDuringEffect, getRefusalReason, onSuccess, onFailure, resultTexts } =
    GEM_ACTIONS[type]!;
  const refusalReason = getRefusalReason?.(target, gem);
  if (refusalReason) {
    packView.setInSpareBox(gem);
    void AlertManager.showNormalTips(refusalReason);
    return;
  }
  blockTouches();
  const isSuccess = gem.getWeight(target);
  packView.playEffect(effect, { position: node.position }, isSuccess ? 'animation2' : 'animation1');
  node.setActive(false);
  if (hidesTargetDuringEffect) target.node.setActive(false);
  packView.runLater(seconds, async () => {
    // If the target was an offer, the player may have refreshed the offers with another finger. The gem isn't used up
    // then.
    if (!target.isValid) {
      packView.setInSpareBox(gem);
      return;
    }
    if (hidesTargetDuringEffect) target.node.setActive(true);
    if (isSuccess) await onSuccess(target);
    else onFailure?.(target);
    gem.unuse();
    const text = resultTexts[isSuccess ? 0 : 1];
    if (text) void AlertManager.showNormalTips(text);
    packView.notifyItemsChanged();
  });
}

/** Exchanges equipment of merge level 2 or higher for a random gem. */
function sacrificeEquipment(gem: M20Prop_Gemstone, equipment: M20Prop_Equip): void {
  const { packView, gemData, gemCfg, node } = gem;
  const outcomes = (gemCfg.gemWeight ?? []).filter(([, , level]) => level === equipment.mergeCfg.lv);
  const [picked] = GameUtil.getRandomByWeightInList(outcomes);
  if (!picked) {
    packView.setInSpareBox(equipment);
    void AlertManager.showNormalTips('只能献祭合成等级为2,3,4的装备');
    return;
  }
  blockTouches();
  equipment.node.setActive(false);
  packView.playEffect(SACRIFICE_EFFECT_PATH, { position: node.position });
  packView.runLater(1, async () => {
    if (!gem.isValid) {
      packView.setInSpareBox(equipment);
      return;
    }
    (await createSpareItem(gem, Cfg.EquipMergeLv.get(picked.id))).setUnlock();
    equipment.unuse();
    gemData.SacrificeNum--;
    if (gemData.SacrificeNum > 0) gem.resetGemState();
    else gem.unuse();
    packView.notifyItemsChanged();
  });
}
