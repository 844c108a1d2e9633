import { Cfg } from '#game/config/Cfg';
import { BuffId, MergeId } from '#game/config/ids';
import { Notifier } from '#game/framework/notify/Notifier';
import { AlertManager } from '#game/module/alert/AlertManager';
import { NotifyID } from '#game/NotifyID';
import { GameUtil } from '#game/util/GameUtil';
import { ReactionType } from '../kinds';
import type { M20Prop } from './M20Prop';
import type { M20Prop_Equip } from './M20Prop_Equip';
import type { M20Prop_Gemstone } from './M20Prop_Gemstone';

/** A gem that acts once: what it plays, for how long, and what it has done then. */
interface Work {
  figure: string;
  seconds: number;
  /** The target is out of sight meanwhile. */
  hidesTarget?: boolean;
  /** Why it doesn't work on this one. */
  refusal?(gem: M20Prop_Gemstone, target: M20Prop): string | false;
  succeed(target: M20Prop, gem: M20Prop_Gemstone): unknown;
  fail?(target: M20Prop): void;
  /** What is said in the end. */
  texts: [success: string, failure: string];
}

/** Makes another one like the target, in the row below the pack. */
async function makeBeside(target: M20Prop, row = target.mergeCfg): Promise<M20Prop> {
  const { packView, node } = target;
  const made = await packView.newProp(row, { parent: packView.SpareBox, position: node.position });
  packView.setInSpareBox(made);
  return made;
}

const WORKS: Partial<Record<ReactionType, Work>> = {
  [ReactionType.DestinyGem]: {
    figure: 'bones/gem/buff_bs5_activation',
    seconds: 0.8,
    hidesTarget: true,
    refusal: (_gem, target) => !target.nextLv && '该装备已满级',
    succeed: (target) => {
      target.upgrade();
      target.packView.later(0.3, () => target.isValid && target.nextLv && target.upgrade());
    },
    fail: (target) => target.unuse(),
    texts: ['', '提升失败'],
  },
  [ReactionType.CopyEquip]: {
    figure: 'bones/gem/buff_bs3_activation',
    seconds: 1,
    succeed: async (target) => {
      const copy = await makeBeside(target);
      if (copy.mergeCfg.buff) copy.addBuff(BuffId.Copied);
    },
    texts: ['复制成功', '复制失败'],
  },
  [ReactionType.CopyGem]: {
    figure: 'bones/gem/buff_bs2_activation',
    seconds: 1,
    refusal: (gem, target) => !gem.relates(target) && '无法克隆该宝石',
    succeed: async (target) => (await makeBeside(target, (target as M20Prop_Gemstone).gemCfg)).setUnlock(),
    texts: ['克隆成功', '克隆失败'],
  },
  [ReactionType.MOONCAKE]: {
    figure: 'bones/gem/buff_bs20_activation',
    seconds: 1,
    succeed: async (target) => {
      const wonder = (await makeBeside(target, Cfg.EquipMergeLv.get(MergeId.Wonder))) as M20Prop_Equip;
      target.skillMgr?.clearAll();
      wonder.cloneBy(target as M20Prop_Equip);
      target.unuse();
    },
    texts: ['成功', '失败'],
  },
  [ReactionType.MinEquip]: {
    figure: 'bones/gem/buff_bs11_activation',
    seconds: 1,
    succeed: (target) => (target as M20Prop_Equip).setMin(),
    texts: ['缩小成功', '缩小失败'],
  },
};

const ALTAR = 'bones/gem/buff_bs1_activation';

/** While the outcome is on its way. */
export const blockTouches = (): void => Notifier.send(NotifyID.Game_BanClick);

/** The gem acts on the target. It still counts until that is done: a run that is closed meanwhile has both of them. */
export function useGem(gem: M20Prop_Gemstone, type: ReactionType, target: M20Prop): void {
  if (type === ReactionType.Sacrifice) {
    sacrifice(gem, target as M20Prop_Equip);
    return;
  }
  const { packView, node } = gem;
  const { figure, seconds, hidesTarget, refusal, succeed, fail, texts } = WORKS[type]!;
  const reason = refusal?.(gem, target);
  if (reason) {
    packView.setInSpareBox(gem);
    void AlertManager.showNormalTips(reason);
    return;
  }
  blockTouches();
  const isSuccess = gem.getWeight(target);
  const animation = isSuccess ? 'animation2' : 'animation1';
  void packView.showFigure(figure, { position: node.position }, { defaultAnimation: animation }, 1);
  node.setActive(false);
  if (hidesTarget) target.node.setActive(false);
  packView.later(seconds, async () => {
    // Another finger may have asked for new offers, and the target was one of the old ones.
    if (!target.isValid) {
      packView.setInSpareBox(gem);
      return;
    }
    if (hidesTarget) target.node.setActive(true);
    if (isSuccess) await succeed(target, gem);
    else fail?.(target);
    gem.unuse();
    const text = texts[isSuccess ? 0 : 1];
    if (text) void AlertManager.showNormalTips(text);
    packView.changed();
  });
}

/** A piece of level 2 or more for a gem. */
function sacrifice(gem: M20Prop_Gemstone, gift: M20Prop_Equip): void {
  const { packView, gemData, gemCfg, node } = gem;
  const outcomes = (gemCfg.gemWeight ?? []).filter(([, , level]) => level === gift.mergeCfg.lv);
  const [drawn] = GameUtil.getRandomByWeightInList(outcomes);
  if (!drawn) {
    packView.setInSpareBox(gift);
    void AlertManager.showNormalTips('只能献祭合成等级为2,3,4的装备');
    return;
  }
  blockTouches();
  gift.node.setActive(false);
  void packView.showFigure(ALTAR, { position: node.position }, {}, 1);
  packView.later(1, async () => {
    if (!gem.isValid) {
      packView.setInSpareBox(gift);
      return;
    }
    (await makeBeside(gem, Cfg.EquipMergeLv.get(drawn.id))).setUnlock();
    gift.unuse();
    gemData.SacrificeNum--;
    if (gemData.SacrificeNum > 0) gem.resetGemState();
    else gem.unuse();
    packView.changed();
  });
}
