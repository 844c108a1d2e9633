import { component, Label, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { BackpackItemId } from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Property } from '#game/module/fight/util/Property';
import { GameUtil } from '#game/util/GameUtil';
import { ReactionType } from '../definitions';
import type { SavedItem } from '../RecordData';
import { drawLinesToTargets } from './drawLinesToTargets';
import { blockTouches, useGem } from './gemActions';
import { M20Prop, type Reaction } from './M20Prop';
import { M20Prop_Equip } from './M20Prop_Equip';
import { rollGemSuccess } from './rollGemSuccess';

const {
  BackPack,
  CopyEquip,
  CopyGem,
  DestinyGem,
  GeGeJi,
  GreedyGemstone,
  MOONCAKE,
  MinEquip,
  Mosaic,
  Sacrifice,
} = ReactionType;

/** Gems that are placed in the backpack and never react with the items below them. */
const PLACEABLE_GEM_IDS = [GeGeJi, BackPack];

const MAX_SACRIFICES_PER_GEM = 5;
const LAY_EGG_HINT = '<outline color=black width=2>点击下蛋</outline>';
const GEM_DISGUISE_EFFECT_PATH = 'bones/gem/buff_bs4_activation';

/** State of a gem that changes during a run. It is saved with the run. */
export interface GemData {
  id: number;
  mergeID: number;
  /** `EquipMergeLv` ID of the gem's disguise. 0 if it has no disguise. */
  MagicallyChangeID: number;
  GreedyGemstoneNum: number;
  /**
   * Number of pieces of equipment that can still be sacrificed to this gem. The player gets a random gem for each of
   * them.
   */
  SacrificeNum: number;
  /** 1 if an egg is ready to be opened, otherwise 0. */
  eggOpenNum: number;
}

/** Returns what a gem does to a piece of equipment, or a text that explains why it does nothing. */
type ReactionRule = (gem: M20Prop_Gemstone, target: M20Prop_Equip) => ReactionType | string | undefined;
const getDefaultReaction: ReactionRule = (gem, target) => (gem.canAffect(target) ? Mosaic : undefined);
const GEM_REACTION_RULES: Record<number, ReactionRule | undefined> = {
  [CopyEquip]: () => CopyEquip,
  [MinEquip]: (gem, target) => {
    if (target.isMergeableEquipment && target.blockType <= 1) return '1格装备无法缩小';
    return gem.canAffect(target) ? MinEquip : '只能缩小4级进阶装备';
  },
  [DestinyGem]: (gem, target) => (gem.canAffect(target) ? DestinyGem : '只能升级装备'),
  [MOONCAKE]: (_gem, { mergeCfg, property }) => {
    if (mergeCfg.id === BackpackItemId.MoonCakeItem) return '无法复制';
    return mergeCfg.lv === 3 && (property?.cut.atk ?? 0) > 0 ? MOONCAKE : '只能镶嵌3级武器';
  },
  [CopyGem]: (gem, target) => getDefaultReaction(gem, target) ?? '只能克隆其他宝石',
  [Sacrifice]: (gem, target) => getDefaultReaction(gem, target) ?? '无法镶嵌,点击宝石看详情',
};

/** A gem. Some types are set into equipment, others are used once and then disappear. */
@component('M20Prop_Gemstone')
export class M20Prop_Gemstone extends M20Prop {
  gemData!: GemData;

  /** Table row of the gem. For a disguised gem, this is the row of its disguise. */
  get gemCfg(): Readonly<EquipMergeLvRow> {
    const { MagicallyChangeID } = this.gemData;
    return MagicallyChangeID ? Cfg.EquipMergeLv.get(MagicallyChangeID)! : this.mergeCfg;
  }

  /** Type of the gem, as in `ReactionType`. A disguised gem has the type of its disguise. */
  override get roleID(): number {
    return this.gemData ? this.gemCfg.equipId : this.roleCfg.id;
  }

  /** Whether this type of gem gets a new disguise after each wave. */
  get changesDisguiseEachWave(): boolean {
    return this.roleCfg.id === ReactionType.MagicallyChange;
  }

  canAffect({ mergeCfg }: M20Prop): boolean {
    return this.gemCfg.relateEquip?.includes(mergeCfg.id) ?? false;
  }

  override set(row: Readonly<EquipMergeLvRow>, saved?: SavedItem): void {
    super.set(row, saved);
    this.gemData = {
      id: this.roleCfg.id,
      mergeID: row.id,
      MagicallyChangeID: 0,
      GreedyGemstoneNum: 0,
      SacrificeNum: MAX_SACRIFICES_PER_GEM,
      eggOpenNum: 0,
    };
    this.property ??= new Property.Vo(this, { hp: 0, atk: 0 });
    this.node.getChildByName('gemStones')?.setActive(false);
    this.resetGemState();
    this.packView.runLater(0.5, () => {
      if (this.isValid && this.node.activeInHierarchy) this.showTips();
    });
  }

  /** Updates the image, the name and the number of remaining sacrifices. */
  resetGemState(): void {
    const { gemCfg, img, node } = this;
    this.resetState();
    void Manager.loader.loadSpriteToSprit(gemCfg.res, img, node);
    node.getChildByName('name')!.setActive(true).getComponent(Label)!.string = gemCfg.name;
    const count = node.getChildByName('num')!.setActive(this.roleID === Sacrifice);
    count.getComponent(Label)!.string = String(this.gemData.SacrificeNum);
  }

  protected override onTap(): void {
    if (this.gemData.eggOpenNum > 0) {
      this.gemData.eggOpenNum--;
      // The player may close the page while the view is still loading. The eggs then appear when the battle continues.
      this.game.rVo.eggDue = true;
      this.game.rVo.eggDrawsLeft = 0;
      this.packView.notifyItemsChanged();
      UIManager.Open('ui/ModeBackpackHero/M20_Fight_GeGeJi', MVC.openArgs().setRetryUntilLoaded());
    } else {
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_GemInfo', MVC.openArgs().setParam(this));
    }
  }

  // ── Reactions with other items

  /** Whether dropping the gem moves other items to the spare row. Most gems only react with the items below them. */
  override get displacesItems(): boolean {
    return PLACEABLE_GEM_IDS.includes(this.roleID);
  }

  override checkReaction(item: M20Prop, isRelease = false): Reaction | undefined {
    if (item === this || !item.isUnlock || !this.isUnlock) return undefined;
    const reaction = this.getReactionTypeFor(item);
    if (typeof reaction === 'number') return { type: reaction, item, d: 0 };
    if (reaction && isRelease) void AlertManager.showNormalTips(reaction);
    return undefined;
  }

  private getReactionTypeFor(item: M20Prop): ReactionType | string | undefined {
    if (item instanceof M20Prop_Equip)
      return (GEM_REACTION_RULES[this.roleID] ?? getDefaultReaction)(this, item);
    return this.roleID === CopyGem && item instanceof M20Prop_Gemstone ? CopyGem : undefined;
  }

  override setReaction({ type, item }: Reaction): void {
    if (type === Mosaic) this.attachToEquipment(item as M20Prop_Equip);
    else useGem(this, type, item);
  }

  private attachToEquipment(target: M20Prop_Equip): void {
    const { packView } = this;
    const isGreedy = this.roleID === GreedyGemstone;
    const refusalReason =
      (target.isGemMax && '镶嵌满了') ||
      (isGreedy &&
        target.gemStones.some(({ roleID }) => roleID === GreedyGemstone) &&
        '当前装备已镶嵌贪婪宝石');
    if (refusalReason) {
      packView.setInSpareBox(this);
      void AlertManager.showNormalTips(refusalReason);
      return;
    }
    // A gem that is set into equipment keeps its current disguise.
    target.setMosaic(this);
    this.showMosaicEffect(target);
    packView.notifyItemsChanged();
    const args = MVC.openArgs().setParam(target).setRetryUntilLoaded();
    if (isGreedy) UIManager.Open('ui/ModeBackpackHero/M20_Fight_Turntable', args);
  }

  showMosaicEffect({ node }: M20Prop_Equip): void {
    Manager.audio.playAudio(SoundDefine.ui_addgem);
    this.packView.playEffect('bones/gem/fx_bsset', { parent: node });
  }

  /** Randomly decides whether the gem succeeds with this target. */
  getWeight(target: M20Prop): boolean {
    return rollGemSuccess(this, target);
  }

  // ── Changes after a wave

  override excute(): void {
    if (this.changesDisguiseEachWave) {
      const [picked] = GameUtil.getRandomByWeightInList(this.mergeCfg.gemWeight ?? []);
      if (picked) this.disguiseAs(picked.id);
    }
    if (this.roleID === GeGeJi) {
      this.gemData.eggOpenNum = 1;
      this.showTips(LAY_EGG_HINT, true);
    }
  }

  disguiseAs(row: number): void {
    if (!row) return;
    this.gemData.MagicallyChangeID = row;
    this.gemData.SacrificeNum = MAX_SACRIFICES_PER_GEM;
    this.resetGemState();
    blockTouches();
    this.packView.playEffect(GEM_DISGUISE_EFFECT_PATH, { position: this.node.position });
    const blink = tween(this.img.node).to(0.3, { opacity: 255 }).to(0.5, { opacity: 100 });
    tween(this.img.node).stopLast().set({ opacity: 0 }).delay(0.5).append(blink).repeatForever().start();
  }

  override update(): void {
    // When the player leaves the run, the world may be removed before its gems.
    if (this.roleID === GreedyGemstone && this.game) drawLinesToTargets(this);
  }

  // ── Saving and restoring the gem

  override get saveData(): SavedItem {
    return { ...super.saveData, gemData: { ...this.gemData } };
  }

  override readData(saved: SavedItem): void {
    Object.assign(this.gemData, saved.gemData);
    this.resetGemState();
  }
}
