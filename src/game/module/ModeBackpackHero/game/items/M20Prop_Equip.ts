import { component, Layout, LayoutType, type Node, type Size, Sprite, tween } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import type { EquipLvRow } from '#game/config/EquipLvCfg';
import type { EquipMergeLvRow } from '#game/config/EquipMergeLvCfg';
import type { GameatrDefine } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import { SoundDefine } from '#game/config/SoundDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Skill_Treat } from '#game/module/fight/skill/list/support';
import { Property } from '#game/module/fight/util/Property';
import { GameUtil } from '#game/util/GameUtil';
import { BlockSize, equipArmor, equipWeapon, PropType, ReactionType, RoundStatus } from '../definitions';
import { getEquipmentVariantUnlockLevel } from '../getEquipmentVariantUnlockLevel';
import type { M20_PackBlockItem } from '../M20_PackBlockItem';
import type { SavedItem } from '../RecordData';
import { clearAuras, isAuraId, previewOrApplyAuras } from './auras';
import { giveSilverForWave } from './giveSilverForWave';
import { type ItemStats, M20Prop, type Reaction } from './M20Prop';
import type { GemData, M20Prop_Gemstone } from './M20Prop_Gemstone';
import { type FightingStats, formatAttributeValue, getPropertyCfg, type SupportStats } from './stats';
import { type SwallowData, swallowEquipment } from './swallowEquipment';

/** Maximum squared distance between the centres of two items that react with each other, for example by merging. */
const MAX_SQUARED_INTERACTION_DISTANCE = BlockSize ** 1.8;

const EQUIPMENT_VARIANT_VIEW_PATH = 'ui/ModeBackpackHero/M20_Fight_Equip5View';
/** Upgrade effect and sound for each new merge level. */
const UPGRADE_EFFECT_BY_LEVEL: Record<number, [skeleton: string, sound: SoundDefine] | undefined> = {
  2: ['bones/ui/fx_compound_blue', SoundDefine.ui_mergelv2],
  3: ['bones/ui/fx_compound_yellow', SoundDefine.ui_mergelv3],
  4: ['bones/ui/fx_compound_purple', SoundDefine.ui_mergelv4],
};
/** Glow around offers for each merge level. */
const GLOW_SKELETON_PATH_BY_LEVEL: Record<number, string | undefined> = {
  2: 'bones/ui/fx_promotel_blue',
  3: 'bones/ui/fx_promotel_yellow',
  4: 'bones/ui/fx_promotel_purple',
};
/** Wide shapes. Their gem icons are placed side by side instead of one above the other. */
const WIDE_ITEM_SHAPE_IDS = [21, 31, 33];

interface SavedEquipment extends SavedItem {
  gemStones: GemData[];
  buffList: { ID: number; cfg: BuffRow; buffLayer: number; curBuffTime: number; tempData: object }[];
  skillList: number[];
  property?: { extra: Property.Vo['extra'] };
  extraProperty?: SupportStats;
  /** Whether the equipment will be upgraded in a moment, or as soon as the player has chosen a variant. */
  isUpgradeDue?: boolean;
}

/**
 * A weapon, a piece of armour or a coin bag. Gems can be set into it, and two identical ones can be merged to reach the
 * next merge level. Grid pieces also use this class.
 */
@component('M20Prop_Equip')
export class M20Prop_Equip extends M20Prop {
  /** Table row for the level that the player has reached with this equipment in the lobby. */
  equipCfg!: Readonly<EquipLvRow>;
  extraProperty: SupportStats = { armor: 0, armorRate: 0, heal: 0, healRate: 0, sliverCoin: 0 };
  gemStones: M20Prop_Gemstone[] = [];
  /** Equipment that is being merged into this one. It is removed after the upgrade. */
  private mergePartner: M20Prop_Equip | null = null;
  /** Whether `upgradeLater` has been called, but the upgrade hasn't started yet. */
  private isUpgradeScheduled = false;

  // ── Type and stats of the equipment

  get isMergeableEquipment(): boolean {
    return this.propType === PropType.MergeEquipment;
  }

  get isWeapon(): boolean {
    return equipWeapon.includes(this.roleID);
  }

  get isArmor(): boolean {
    return equipArmor.includes(this.roleID);
  }

  /** Whether this is an advanced variant instead of the normal equipment of its merge level. */
  override get isMerge(): boolean {
    const { equipId, lv } = this.mergeCfg;
    return Cfg.EquipMergeLv.find({ equipId, lv }) !== this.mergeCfg;
  }

  override get nextLv(): Readonly<EquipMergeLvRow> | undefined {
    const { equipId, lv } = this.mergeCfg;
    return Cfg.EquipMergeLv.find({ equipId, lv: lv + 1 });
  }

  get isMaxLv(): boolean {
    return !this.nextLv;
  }

  /** Whether all gem sockets are occupied. The number of sockets is the merge level. */
  get isGemMax(): boolean {
    return this.gemStones.length >= this.mergeCfg.lv;
  }

  /** IDs of the buffs that the greedy gem's wheel offers for this equipment. Empty if it has no wheel. */
  get wheelBuffIds(): number[] {
    const { greedEquipBuff = [] } = this.game.mode.cardPool!;
    return greedEquipBuff.find(([row]) => row === this.mergeCfg.id)?.slice(1) ?? [];
  }

  override get prorSkillId(): number | undefined {
    return (this.mergeCfg.skill ?? this.equipCfg.skill)[0];
  }

  override get figureData(): ItemStats {
    return this.getStatsPerSecond(this.property?.cut, this.extraProperty);
  }

  override get figureNextData(): ItemStats {
    const next = this.nextLv;
    if (!next) return this.figureData;
    const { property, extraProperty } = getPropertyCfg(this.equipCfg, next);
    return this.getStatsPerSecond(property, extraProperty);
  }

  private getStatsPerSecond(
    stats: Pick<FightingStats, 'atk'> | undefined,
    { heal, armor }: SupportStats,
  ): ItemStats {
    const cd = this.firstSkill?.cutVo.cd;
    if (!stats || !cd) return { Atk: 0, Hp: 0, Def: 0 };
    // A weapon that has inherited the skill of a ring has a separate cooldown for healing.
    const healingSkill = this.skillMgr?.skills.find((skill) => skill instanceof Skill_Treat);
    return { Atk: stats.atk / cd, Hp: heal / (healingSkill?.cutVo.cd ?? cd), Def: armor / cd };
  }

  getExhibitMsg(attribute: GameatrDefine, value: number): string {
    return formatAttributeValue(this, attribute, value);
  }

  protected override get animation(): string | undefined {
    const swallowData = this.buffMgr?.get(BuffId.SharkAbility)?.tempData as SwallowData | undefined;
    const swallowedCount = swallowData?.SwallowIDs?.length;
    return swallowedCount ? `0${swallowedCount}` : super.animation;
  }

  // ── Initialising the equipment

  override set(row: Readonly<EquipMergeLvRow>, saved?: SavedItem): void {
    super.set(row, saved);
    const equipId = this.roleCfg.id;
    const lv = this.game.mode.getEquipLv(equipId);
    this.equipCfg = Cfg.EquipLv.find({ equipId, lv }) ?? Cfg.EquipLv.find({ equipId })!;
    this.gemStones = [];
    void this.loadArt();
    this.resetGemStones();
    if (!this.isMergeableEquipment) return;
    this.setProperty();
    this.curHp = this.maxAllHp;
    for (const buff of row.buff ?? []) this.addBuff(buff);
  }

  setProperty(): void {
    const { property, extraProperty } = getPropertyCfg(this.equipCfg, this.mergeCfg);
    this.extraProperty = extraProperty;
    this.property ??= new Property.Vo(this);
    this.property.set(property);
    this.skillMgr?.clearAll();
    const { skill = this.equipCfg.skill, bulletId } = this.mergeCfg;
    for (const id of skill) {
      const added = this.addSkill(id, false);
      if (added && bulletId) added.skillCfg.bulletId = added.cutVo.bulletId = bulletId;
    }
    this.updateProperty();
  }

  private async loadArt(): Promise<void> {
    const { mergeCfg, img } = this;
    this.resetState();
    const picture = await Manager.loader.loadSpriteToSprit(mergeCfg.res, img, this.node);
    if (this.isValid && this.mergeCfg === mergeCfg) this.resetState(picture.size);
  }

  override resetState(art?: Size): void {
    super.resetState(art);
    this.resetGemStones();
  }

  /** Adds a glow to an offer whose merge level is above 1. */
  async showOfferGlow(): Promise<void> {
    const glow = this.isMergeableEquipment ? GLOW_SKELETON_PATH_BY_LEVEL[this.mergeCfg.lv] : undefined;
    if (!glow || this.promotelEffect) return;
    const glowNode = await this.packView.showSkeleton(
      glow,
      { parent: this.node, zIndex: -1 },
      { loop: true },
    );
    const isUsed = !this.isValid || this.promotelEffect || this.blockList.length > 0;
    if (isUsed) glowNode.destroy();
    else this.promotelEffect = glowNode;
  }

  resetGemStones(): void {
    const row = this.node.getChildByName('gemStones')!;
    const { pointList, blockType, gemStones } = this;
    row.setActive(this.isMergeableEquipment && gemStones.length > 0);
    // The gem icons start at the lowest cell of the left column, because L-shaped items may have no cell in their
    // bottom left corner.
    const corner = pointList.reduce((first, cell) =>
      cell.x < first.x || (cell.x === first.x && cell.y < first.y) ? cell : first,
    );
    row.setPosition(corner.x - BlockSize / 2 + 10, corner.y - BlockSize / 2 + 10);
    row.getComponent(Layout)!.type = WIDE_ITEM_SHAPE_IDS.includes(blockType)
      ? LayoutType.HORIZONTAL
      : LayoutType.VERTICAL;
    row.children.forEach((slot: Node, i: number) => {
      const gem = gemStones[i];
      slot.setActive(!!gem);
      if (gem) void Manager.loader.loadSpriteToSprit(gem.gemCfg.res, slot.getComponent(Sprite)!, this.node);
    });
  }

  protected override onTap(): void {
    if (this.isMergeableEquipment)
      UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_EquipMergeInfo', MVC.openArgs().setParam(this));
  }

  // ── Merging and other reactions

  override checkReaction(item: M20Prop): Reaction | undefined {
    if (!this.isMergeableEquipment || item === this || !item.isUnlock || !this.isUnlock) return undefined;
    const d = this.node.position.distanceSquared(item.node.position);
    if (d > MAX_SQUARED_INTERACTION_DISTANCE) return undefined;
    if (item instanceof M20Prop_Equip) {
      if (item.isVariantChoicePending) return undefined;
      if (item.mergeCfg === this.mergeCfg && item.nextLv) return { type: ReactionType.Upgrade, item, d };
      return item.buffMgr?.get(BuffId.SharkAbility) ? { type: ReactionType.SWALLOW, item, d } : undefined;
    }
    return item.roleID === ReactionType.Sacrifice ? { type: ReactionType.Sacrifice, item, d } : undefined;
  }

  override setReaction({ type, item, d }: Reaction): void {
    if (type === ReactionType.SWALLOW) swallowEquipment(item as M20Prop_Equip, this);
    else if (type === ReactionType.Sacrifice) item.setReaction({ type, item: this, d });
    else this.mergeInto(item as M20Prop_Equip);
  }

  /**
   * Merges this equipment into the target. If they have more gems in total than the next merge level has sockets, some
   * gems have to be destroyed, so the player has to confirm first.
   */
  private mergeInto(target: M20Prop_Equip): void {
    const gems = [...target.gemStones, ...this.gemStones];
    const excess = gems.length - target.nextLv!.lv;
    if (excess <= 0) {
      this.setCompound(target, this);
      return;
    }
    // If the player decides against merging, this equipment stays in the spare row.
    this.packView.setInSpareBox(this);
    AlertManager.showSelectAlert({
      title: '提示',
      desc: formatStr('合成后的装备宝石数量超过上限，会随机销毁%d个宝石，确定合成吗?', excess),
      confirmText: '确认',
      confirm: () => {
        for (const gem of GameUtil.getRandomInArray(gems, excess)) {
          for (const piece of [target, this]) if (piece.gemStones.includes(gem)) piece.destroyGem(gem);
        }
        this.packView.removeInPack(this);
        this.setCompound(target, this);
      },
    });
  }

  /**
   * Upgrades the target, and then removes the dragged equipment. If there are several variants of the upgrade, both
   * pieces exist until the player has chosen a variant.
   */
  setCompound(target: M20Prop_Equip, dragged: M20Prop_Equip): void {
    dragged.node.setActive(false);
    target.mergePartner = dragged;
    target.upgrade();
  }

  private finishMerge(): void {
    const { mergePartner, role } = this;
    if (!mergePartner) return;
    this.mergePartner = null;
    const [prizeIds] = this.game.mode.cardPool!.greedGemPool!;
    for (const gem of [...mergePartner.gemStones]) {
      if (this.isGemMax) break;
      this.setMosaic(gem);
      if (gem.roleID !== ReactionType.GreedyGemstone) continue;
      // The prizes from the greedy gem's wheel move with the gem.
      for (const id of prizeIds) if (mergePartner.buffMgr?.get(id)) this.addBuff(id);
    }
    mergePartner.gemStones = mergePartner.gemStones.filter((gem) => !this.gemStones.includes(gem));
    mergePartner.unuse();
    const levelUpBuff = role?.buffMgr?.get(BuffId.ExtraMergeLevel);
    if (levelUpBuff?.isWeight) this.upgradeLater(0.2);
    if (role?.buffMgr?.get(BuffId.SilverForMerges)) {
      const { lv } = this.mergeCfg;
      this.packView.giveSilver(this.node, lv, lv);
    }
    this.packView.tutorial.onEquipmentMerged();
  }

  /**
   * Raises the merge level by one. If there are several variants, the player first chooses one of them. This method is
   * then called again with the chosen row.
   */
  override upgrade(row?: Readonly<EquipMergeLvRow>): void {
    const { equipId, lv } = this.mergeCfg;
    const variants = row ? [row] : Cfg.EquipMergeLv.filter({ equipId, lv: lv + 1 });
    if (variants.length > 1 && this.canChooseVariant) {
      this.offerVariantChoice(variants);
      return;
    }
    const [newRow] = variants;
    if (!newRow) return;
    this.transformInto(newRow);
    for (const buff of newRow.buff ?? []) this.addBuff(buff);
    this.buffMgr?.clearBuffByID(BuffId.CopiedItem);
    // Apply the new buffs here as well, because items don't react to buff changes while the backpack is hidden.
    this.OnBuff();
    this.removePromotelEffect();
    const burst = UPGRADE_EFFECT_BY_LEVEL[newRow.lv];
    if (burst) {
      this.packView.playEffect(burst[0], { parent: this.node });
      Manager.audio.playAudio(burst[1]);
    }
    if (newRow.lv === 3 && this.canChooseVariant && this.game.mode.canMergeEquip.includes(equipId)) {
      const hintText =
        '<outline color=black width=2>合成至<color=#00ff00>4级</c>解锁进阶<color=#0fffff>%s</color></outline>';
      this.showTips(formatStr(hintText, this.roleCfg.roleName));
    }
    this.finishMerge();
    // During a wave, the equipment is represented by a fighter.
    this.role?.petList.find(({ master }) => master === this)?.set(this);
    Notifier.send(ListenID.Fight_OnSkillChange, []);
  }

  /** Raises the merge level by another one after a delay. The upgrade isn't lost if the player closes the page first. */
  upgradeLater(seconds: number): void {
    this.isUpgradeScheduled = true;
    this.packView.runLater(seconds, () => {
      this.isUpgradeScheduled = false;
      if (this.isValid) this.upgrade();
    });
  }

  /**
   * Asks the player to choose a variant. The choices are queued, because several pieces of equipment may be upgraded at
   * the same time. Each of them has only one choice in the queue.
   */
  private offerVariantChoice(list: readonly Readonly<EquipMergeLvRow>[]): void {
    if (this.isVariantChoicePending) return;
    const args = MVC.openArgs().setParam({ prop: this, list }).setRetryUntilLoaded();
    UIManager.OpenInQueue(EQUIPMENT_VARIANT_VIEW_PATH, args);
    // Save the run, so that the choice appears again if the player leaves before making it.
    this.packView.notifyItemsChanged();
  }

  private get isVariantChoicePending(): boolean {
    return UIManager.queue.some(
      ({ type, args }) => type === EQUIPMENT_VARIANT_VIEW_PATH && args?.param.prop === this,
    );
  }

  override downgrading(): void {
    const { equipId, lv } = this.mergeCfg;
    const row = Cfg.EquipMergeLv.find({ equipId, lv: lv - 1 });
    if (!row) return;
    this.transformInto(row);
    this.packView.playEffect('bones/ui/fx_down', { parent: this.node });
    Notifier.send(ListenID.Fight_OnSkillChange, []);
  }

  /** Whether the player may choose between the variants above merge level 3. */
  private get canChooseVariant(): boolean {
    return this.equipCfg.lv >= getEquipmentVariantUnlockLevel(this.roleCfg);
  }

  private transformInto(row: Readonly<EquipMergeLvRow>): void {
    const oldMaxHp = this.maxAllHp;
    this.mergeCfg = row;
    this.setProperty();
    const changedHp = this.curHp + this.maxAllHp - oldMaxHp;
    // A damaged item that loses a level keeps at least one hit point, because the hero would otherwise start without any.
    this.curHp = Math.max(changedHp, Math.min(this.curHp, 1));
    void this.loadArt();
    const { visibleNode, artScale } = this;
    tween(visibleNode)
      .stopLast()
      .to(0.1, { scale: 1.25 * artScale, angle: 0 })
      .to(0.2, { scale: artScale })
      .start();
  }

  /** Puts a gem into a free socket and adds its buffs to the equipment. */
  setMosaic(gem: M20Prop_Gemstone): void {
    if (!gem.isValid || this.isGemMax) return;
    this.attachGem(gem);
    for (const buff of gem.gemCfg.buff ?? []) this.addBuff(buff);
  }

  private attachGem(gem: M20Prop_Gemstone): void {
    this.gemStones.push(gem);
    gem.node.setActive(false);
    gem.node.parent = this.node;
    this.packView.onItemRemoved(gem);
    this.resetGemStones();
  }

  /** Destroys a gem and removes its buffs from the equipment. */
  private destroyGem(gem: M20Prop_Gemstone): void {
    this.gemStones = this.gemStones.filter((each) => each !== gem);
    for (const id of gem.gemCfg.buff ?? []) {
      const gemBuff = this.buffMgr?.get(id);
      if (gemBuff && gemBuff.buffLayer > 1) gemBuff.unuseLayer();
      else this.buffMgr?.clearBuffByID(id);
    }
    gem.unuse();
  }

  /** Adds the stats, skills and buffs of other equipment to this equipment. */
  cloneBy(source: M20Prop_Equip): void {
    const { base, extra } = source.property!;
    const own = this.property!.extra;
    for (const key of Object.keys(own) as (keyof typeof own)[]) own[key] += base[key] + extra[key];
    for (const key of Object.keys(this.extraProperty) as (keyof SupportStats)[]) {
      this.extraProperty[key] += source.extraProperty[key];
    }
    this.addMissingSkills(source.skillMgr?.skills.map(({ id }) => id));
    for (const { ID, cutVo, buffLayer } of source.buffMgr?.bufflist ?? []) {
      const ownedLayers = this.buffMgr?.get(ID)?.buffLayer ?? 0;
      this.addBuffByData(cutVo)?.setLayer(Math.min(ownedLayers + buffLayer, cutVo.isOverlay));
    }
    this.updateProperty();
    this.curHp += source.curHp;
    this.resetState();
  }

  /**
   * Adds the skills that the equipment doesn't have yet. Adding a skill again would move it to the end of the list, but
   * the displayed damage depends on the first skill.
   */
  private addMissingSkills(ids: readonly number[] = []): void {
    const ownedSkillIds = this.skillMgr?.skillIDs ?? [];
    for (const id of ids) if (!ownedSkillIds.includes(id)) this.addSkill(id);
  }

  /**
   * Shrinks the equipment to one cell. Equipment in the backpack stays on the first of its cells. Equipment in the spare
   * row or in the storage slot stays there.
   */
  setMin(): void {
    const [cell] = this.blockList;
    this.resetBlockType(1);
    if (cell) this.packView.setInPack(this, [cell]);
    else this.packView.fit();
    this.resetState();
  }

  override excute(): void {
    giveSilverForWave(this);
  }

  // ── Buffs for neighbouring equipment

  override checkBuffEffect(cells?: readonly M20_PackBlockItem[], isApplied = false): Set<M20Prop> {
    return previewOrApplyAuras(this, cells, isApplied);
  }

  /**
   * Gives buffs to neighbouring equipment before each wave. After the wave, removes the buffs that this equipment has
   * received.
   */
  onFight_RoundState(status = this.game.bronMonsterMgr!.cutStatus): void {
    if (status === RoundStatus.SELECTEQUIP) this.clearSpecialBuff();
    if (status === RoundStatus.BATTLE) this.checkBuffEffect(undefined, true);
  }

  clearSpecialBuff(): void {
    clearAuras(this);
  }

  // ── Saving and restoring the equipment

  override get saveData(): SavedItem {
    const { gemStones, blockType, buffMgr, skillMgr, property, extraProperty, isMergeableEquipment } = this;
    return {
      ...super.saveData,
      gemStones: gemStones.map(({ gemData }) => ({ ...gemData })),
      blockType,
      // Auras only last for one wave.
      buffList: (buffMgr?.bufflist ?? []).filter(({ ID }) => !isAuraId(ID)).map(({ saveData }) => saveData),
      skillList: skillMgr?.skills.map(({ id }) => id) ?? [],
      ...(isMergeableEquipment && {
        property: { extra: { ...property!.extra } },
        extraProperty: { ...extraProperty },
        // A merge isn't continued. Both pieces of equipment still exist, so the player can merge them again.
        isUpgradeDue: this.isUpgradeScheduled || (this.isVariantChoicePending && !this.mergePartner),
      }),
    };
  }

  override readData(stored: SavedItem): void {
    if (!this.isMergeableEquipment) return;
    const saved = stored as SavedEquipment;
    for (const { cfg, ...state } of saved.buffList ?? []) this.addBuffByData(cfg)?.setAttribute(state);
    this.addMissingSkills(saved.skillList);
    Object.assign(this.property!.extra, saved.property?.extra);
    if (saved.extraProperty) this.extraProperty = { ...saved.extraProperty };
    for (const gem of saved.gemStones ?? []) void this.restoreGem(gem);
    this.clearSpecialBuff();
    // Each buff was added with a single stack, so the bonuses have to be calculated again.
    this.buffMgr?.onBuffChanges();
    this.updateProperty();
    this.curHp = saved.curHp;
    this.resetState();
    if (saved.isUpgradeDue) this.upgrade();
  }

  private async restoreGem(gemData: GemData): Promise<void> {
    const row = Cfg.EquipMergeLv.get(gemData.mergeID);
    if (!row) return;
    const gem = (await this.packView.newProp(row)) as M20Prop_Gemstone;
    if (!this.isValid) return gem.unuse();
    gem.readData({ ...gem.saveData, isUnlock: true, gemData });
    // Attach the gem without adding its buffs, because they were saved with the equipment. Don't check the number of
    // sockets, because equipment that has lost a merge level may have more gems than sockets.
    this.attachGem(gem);
  }
}
