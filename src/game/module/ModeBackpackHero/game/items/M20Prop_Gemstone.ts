import { component, Label, Sprite, tween } from '#engine';
import { Cfg } from '#game/config/Cfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import { MergeId } from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Property } from '#game/module/fight/util/Property';
import { GameUtil } from '#game/util/GameUtil';
import { ReactionType } from '../kinds';
import type { SavedProp } from '../RecordData';
import { drawLines } from './gemLines';
import { isLucky } from './gemLuck';
import { blockTouches, useGem } from './gemWork';
import { M20Prop, type Reaction } from './M20Prop';
import { M20Prop_Equip } from './M20Prop_Equip';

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

/** They are never meant for what they are dropped on. */
const LOOSE = [GeGeJi, BackPack];

const SACRIFICES = 5;
const EGG = '<outline color=black width=2>点击下蛋</outline>';
const DISGUISE = 'bones/gem/buff_bs4_activation';

/** What a gem is beyond its row. */
export interface GemData {
  id: number;
  mergeID: number;
  /** The row that it pretends to be; 0 = none. */
  MagicallyChangeID: number;
  GreedyGemstoneNum: number;
  /** Sacrifices that it still takes. */
  SacrificeNum: number;
  /** 1: an egg waits. */
  eggOpenNum: number;
}

/** What comes of a gem on equipment, or why nothing does; by the gem's kind. */
type Rule = (gem: M20Prop_Gemstone, target: M20Prop_Equip) => ReactionType | string | undefined;
const fits: Rule = (gem, target) => (gem.relates(target) ? Mosaic : undefined);
const RULES: Record<number, Rule | undefined> = {
  [CopyEquip]: () => CopyEquip,
  [MinEquip]: (gem, target) => {
    if (target.isEquipment && target.blockType <= 1) return '1格装备无法缩小';
    return gem.relates(target) ? MinEquip : '只能缩小4级进阶装备';
  },
  [DestinyGem]: (gem, target) => (gem.relates(target) ? DestinyGem : '只能升级装备'),
  [MOONCAKE]: (_gem, { mergeCfg, property }) => {
    if (mergeCfg.id === MergeId.Wonder) return '无法复制';
    return mergeCfg.lv === 3 && (property?.cut.atk ?? 0) > 0 ? MOONCAKE : '只能镶嵌3级武器';
  },
  [CopyGem]: (gem, target) => fits(gem, target) ?? '只能克隆其他宝石',
  [Sacrifice]: (gem, target) => fits(gem, target) ?? '无法镶嵌,点击宝石看详情',
};

/** Gems are set into equipment, or act once and are gone. Which of these it does is said by its kind. */
@component('M20Prop_Gemstone')
export class M20Prop_Gemstone extends M20Prop {
  gemData!: GemData;

  /** The row that it is, or pretends to be. */
  get gemCfg(): Readonly<EquipMergeLvRow> {
    const { MagicallyChangeID } = this.gemData;
    return MagicallyChangeID ? Cfg.EquipMergeLv.get(MagicallyChangeID)! : this.mergeCfg;
  }

  /** Its kind, as `ReactionType` names them; a disguise has that of what it shows. */
  override get roleID(): number {
    return this.gemData ? this.gemCfg.equipId : this.roleCfg.id;
  }

  /** It changes its looks every time. */
  get isDisguising(): boolean {
    return this.roleCfg.id === ReactionType.MagicallyChange;
  }

  relates({ mergeCfg }: M20Prop): boolean {
    return this.gemCfg.relateEquip?.includes(mergeCfg.id) ?? false;
  }

  override set(row: Readonly<EquipMergeLvRow>, saved?: SavedProp): void {
    super.set(row, saved);
    this.gemData = {
      id: this.roleCfg.id,
      mergeID: row.id,
      MagicallyChangeID: 0,
      GreedyGemstoneNum: 0,
      SacrificeNum: SACRIFICES,
      eggOpenNum: 0,
    };
    this.property ??= new Property.Vo(this, { hp: 0, atk: 0 });
    this.node.getChildByName('gemStones')?.setActive(false);
    this.resetGemState();
    this.packView.later(0.5, () => {
      if (this.isValid && this.node.activeInHierarchy) this.showTips();
    });
  }

  /** Its picture, its name, and how often an altar may still be used. */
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
      this.packView.changed();
      UIManager.Open('ui/ModeBackpackHero/M20_Fight_GeGeJi', MVC.openArgs().setMustCome());
    } else {
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_GemInfo', MVC.openArgs().setParam(this));
    }
  }

  // ── Reactions

  /** One that doesn't fit its target leaves it alone. */
  override get takesPlaces(): boolean {
    return LOOSE.includes(this.roleID);
  }

  override checkReaction(item: M20Prop, isRelease = false): Reaction | undefined {
    if (item === this || !item.isUnlock || !this.isUnlock) return undefined;
    const answer = this.answerTo(item);
    if (typeof answer === 'number') return { type: answer, item, d: 0 };
    if (answer && isRelease) void AlertManager.showNormalTips(answer);
    return undefined;
  }

  private answerTo(item: M20Prop): ReactionType | string | undefined {
    if (item instanceof M20Prop_Equip) return (RULES[this.roleID] ?? fits)(this, item);
    return this.roleID === CopyGem && item instanceof M20Prop_Gemstone ? CopyGem : undefined;
  }

  override setReaction({ type, item }: Reaction): void {
    if (type === Mosaic) this.setInto(item as M20Prop_Equip);
    else useGem(this, type, item);
  }

  private setInto(target: M20Prop_Equip): void {
    const { packView } = this;
    const isGreedy = this.roleID === GreedyGemstone;
    const refusal =
      (target.isGemMax && '镶嵌满了') ||
      (isGreedy &&
        target.gemStones.some(({ roleID }) => roleID === GreedyGemstone) &&
        '当前装备已镶嵌贪婪宝石');
    if (refusal) {
      packView.setInSpareBox(this);
      void AlertManager.showNormalTips(refusal);
      return;
    }
    // Whatever it pretended to be it stays from now on.
    target.setMosaic(this);
    this.showMosaicEffect(target);
    packView.changed();
    const args = MVC.openArgs().setParam(target).setMustCome();
    if (isGreedy) UIManager.Open('ui/ModeBackpackHero/M20_Fight_Turntable', args);
  }

  showMosaicEffect({ node }: M20Prop_Equip): void {
    Manager.audio.playAudio(SoundDefine.ui_addgem);
    void this.packView.showFigure('bones/gem/fx_bsset', { parent: node }, {}, 1);
  }

  /** One test of its luck with this target. */
  getWeight(target: M20Prop): boolean {
    return isLucky(this, target);
  }

  // ── Between the waves

  override excute(): void {
    if (this.isDisguising) {
      const [drawn] = GameUtil.getRandomByWeightInList(this.mergeCfg.gemWeight ?? []);
      if (drawn) this.disguise(drawn.id);
    }
    if (this.roleID === GeGeJi) {
      this.gemData.eggOpenNum = 1;
      this.showTips(EGG, true);
    }
  }

  disguise(row: number): void {
    if (!row) return;
    this.gemData.MagicallyChangeID = row;
    this.gemData.SacrificeNum = SACRIFICES;
    this.resetGemState();
    blockTouches();
    void this.packView.showFigure(DISGUISE, { position: this.node.position }, {}, 1);
    const blink = tween(this.img.node).to(0.3, { opacity: 255 }).to(0.5, { opacity: 100 });
    tween(this.img.node).stopLast().set({ opacity: 0 }).delay(0.5).then(blink).repeatForever().start();
  }

  override update(): void {
    // While the run is being left there is no pack any more.
    if (this.roleID === GreedyGemstone && this.game) drawLines(this);
  }

  override resetState(): void {
    super.resetState(this.img.getComponent(Sprite)?.spriteFrame?.size);
  }

  // ── Storing

  override get saveData(): SavedProp {
    return { ...super.saveData, gemData: { ...this.gemData } };
  }

  override readData(saved: SavedProp): void {
    Object.assign(this.gemData, saved.gemData);
    this.resetGemState();
  }
}
