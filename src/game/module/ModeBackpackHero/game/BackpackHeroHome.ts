import { Color, component, field, Label, Node, type Size, Sprite, tween } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { GameatrDefine as Attribute } from '#game/config/GameatrDefine';
import { BuffId } from '#game/config/ids';
import type { RoleLvRow } from '#game/config/RoleLvCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { Notifier, PriorLowest } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { loadSkeletonData } from '#game/module/fight/entity/loadSkeletonData';
import { HEAL_TEXT_COLOR } from '#game/module/fight/entity/OrganismBase';
import { Role } from '#game/module/fight/entity/Role';
import { ModeCfg } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { ATTACK_ANIMATION_NAMES } from '#game/module/fight/state/roleStates';
import { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import type { MonsterSpec } from '#game/module/fight/waves/WaveEntry';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { GameUtil } from '#game/util/GameUtil';
import type { BackHeroProp } from './BackHeroProp';
import type { BackpackWorld } from './BackpackWorld';
import { PassType, PropType, RoundStatus } from './definitions';
import { getHeroBuffs, getSupportTalentIds } from './heroBuffs';
import type { M20Prop_Equip } from './items/M20Prop_Equip';
import type { SavedHero } from './RecordData';

/** The hero's hit points before any bonus. */
const BASE_HERO_HP = 100;
/** Equipment skills that also show an effect on the hero. */
const SKILL_IDS_WITH_EFFECT_ON_HERO = [1340, 13400, 13420];
const HIT_FLASH_STRENGTH = 0.5;
const HIT_FLASH_FADE_PER_FRAME = 0.05;
const DAMAGE_TEXT_COLOR = new Color(255, 60, 60);

/**
 * The hero, whom the player defends. Only the equipment in the backpack attacks, not the hero.
 * The hero and the equipment share their hit points. A hit first reduces the armour, then the hero's own hit points,
 * then those of the equipment in the order in which it was placed.
 */
@component('BackpackHeroHome')
export class BackpackHeroHome extends Role {
  @field(Sprite) hpSprite!: Sprite;
  @field(Label) hpLabel!: Label;
  @field(Sprite) armorSprite!: Sprite;
  @field(Label) armorLabel!: Label;
  /** Nodes that are only visible while the hero has armour. */
  @field([Node]) armorNodeArr!: Node[];

  /** The fighters of the current wave. Each of them represents a piece of equipment. */
  declare petList: BackHeroProp[];
  /** Number of times that the hero has been revived since the run was started or resumed. */
  reliveNum = 0;
  lvCfg!: Readonly<RoleLvRow>;
  /** Current strength of the white flash after a hit. */
  twinkleNum = 0;

  override get game(): BackpackWorld {
    return super.game as BackpackWorld;
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_Kill, this.onMonsterKilled, this);
    Notifier.changeListener(on, ListenID.Fight_RoundState, this.onFight_RoundState, this);
    Notifier.changeListener(on, ListenID.Fight_OnSkillChange, this.resetUI, this, PriorLowest);
  }

  /** Registers no states, because the hero never moves. */
  override registerState(): void {}
  override toMove(): void {}

  // ── Setting up the hero

  override init(): void {
    super.init();
    this.reliveNum = 0;
    this.twinkleNum = 0;
    this._curArmor = 0;
    this.radius = this.node.height;
  }

  /** Sets up the hero at the given level, with all buffs for the run. */
  setData(row: Readonly<RoleLvRow>): void {
    const { game } = this;
    this.level = 1;
    this.levelExp = 0;
    this.property = new Property.Vo(this, { hp: BASE_HERO_HP, atk: 0 });
    this.updateProperty();
    this.initHp();
    this.lvCfg = row;
    this.myData = Cfg.RoleUnlock.get(row.roleId) ?? null;
    this.addBuff(BuffId.SilverPerWave);
    if (!game.lastReadData) for (const id of this.getStartingBuffIds()) this.addBuff(id);
    for (const id of game.passParam.Buff ?? []) this.addBuff(id);
    for (const buff of getHeroBuffs(game.mode, row)) this.addBuffByData(buff);
    this.initHp();
    this.resetUI();
  }

  private getStartingBuffIds(): number[] {
    const { mode, passType } = this.game;
    const { roleId, lv } = this.lvCfg;
    const talents = [...mode.fightHeroBuff(roleId, lv), ...getSupportTalentIds(mode, roleId)];
    if (passType !== PassType.ChallengeCoin) return talents;
    // The coin challenge is too short to earn many cards, so the hero starts with all cards that the equipment unlocks.
    const cards = mode.cardPool?.norBuffPool[0] ?? [];
    return [...talents, ...mode.getUnlockBuff().unlock.filter((id) => cards.includes(id))];
  }

  /** Restores the hero's state from a stored run. */
  restore({ curHp, _level, _levelExp }: SavedHero): void {
    this._level = _level;
    this.levelCfg = ModeCfg.LevelExp.tryGet(_level)[1] ?? null;
    this._nextLevelExp = ModeCfg.LevelExp.tryGet(_level + 1)[1]?.levelUpExp || Number.MAX_SAFE_INTEGER;
    this._levelExp = _levelExp;
    // The hero's own hit points may be 0 while the equipment has some left. Otherwise, keep full health if the stored
    // hit points are missing or 0, because the run would start with a dead hero.
    const hasEquipmentHp = this.equipList.some((equipment) => equipment.curHp > 0);
    if (curHp > 0 || (curHp === 0 && hasEquipmentHp)) this.curHp = curHp;
    Notifier.send(ListenID.Fight_ExpUpdate, _levelExp, 0);
  }

  get saveData(): SavedHero {
    const { curHp, _level, _levelExp, _nextLevelExp, lvCfg } = this;
    return { roleId: lvCfg.roleId, lv: lvCfg.lv, curHp, _level, _levelExp, _nextLevelExp };
  }

  // ── Displaying the hero

  override get myData(): Readonly<RoleUnlockRow> | null {
    return this.heroConfig;
  }

  override set myData(row: Readonly<RoleUnlockRow> | null) {
    this.heroConfig = row;
    if (row?.spine) void this.loadHeroSkeleton(row.spine);
    this.onNewSize(this.roleNode!.size);
  }

  private async loadHeroSkeleton(spine: string): Promise<void> {
    if (!this.mySkeleton || !(await loadSkeletonData(this.mySkeleton, spine)) || !this.isActive) return;
    this.setAnimation('idle', true);
    this.onNewSize(this.roleNode!.size);
  }

  /**
   * Updates all positions that depend on the hero's size. The field ends at the hero's body, because monsters advance
   * up to that point.
   */
  override onNewSize({ height }: Size): void {
    const { x, y } = this.roleNode!;
    const { game } = this;
    this._haedPosition.setVal(x, y + 0.8 * height);
    this._bodyPosition.setVal(x, y + 0.2 * height);
    this.skillMgr?.launchPoint.set(this._haedPosition);
    this.botEffectBox?.setPosition(x, y);
    this.topEffectBox?.setPosition(x, y);
    const bottom = this.bodyPosition.y;
    game.scenceSize[2] = bottom;
    game.scenceSize[3] = bottom + (Manager.vo.designSize.height / 2 / game.gameCamera.cutZoomRatio) * 0.9;
  }

  resetUI(): void {
    if (!this.isActive) return;
    const { curAllHp, maxAllHp, curArmor } = this;
    for (const node of this.armorNodeArr) node.setActive(curArmor > 0);
    this.hpLabel.string = String(Math.round(curAllHp));
    this.armorLabel.string = String(Math.max(0, Math.ceil(curArmor)));
    tween(this.hpSprite)
      .stopLast()
      .to(0.2, { fillRange: curAllHp / maxAllHp })
      .start();
    tween(this.armorSprite)
      .stopLast()
      .to(0.2, { fillRange: curArmor / maxAllHp })
      .start();
  }

  override materialTwinkle(): void {
    this.twinkleNum = HIT_FLASH_STRENGTH;
    this._mals?.setProperty('setwhite', HIT_FLASH_STRENGTH);
    quorinSdk.vibrate(0);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.twinkleNum <= 0) return;
    this.twinkleNum -= HIT_FLASH_FADE_PER_FRAME;
    this._mals?.setProperty('setwhite', Math.max(0, this.twinkleNum));
  }

  // ── Hit points, which the hero shares with the equipment

  /** Equipment in the backpack, in the order in which it was placed. */
  get equipList(): M20Prop_Equip[] {
    const items = this.game.packView?.propList.arr ?? [];
    return items.filter(({ propType }) => propType === PropType.MergeEquipment) as M20Prop_Equip[];
  }

  private get maxHpWithoutEquipment(): number {
    return super.maxAllHp;
  }

  override get curHp(): number {
    return this._curHp;
  }

  /** The hero's own hit points, without those of the equipment. */
  override set curHp(hp: number) {
    this._curHp = GameUtil.clampf(hp, 0, this.maxHpWithoutEquipment);
    this.curHpProgress = this._curHp / this.maxHpWithoutEquipment;
  }

  get curAllHp(): number {
    return this.equipList.reduce((sum, { curHp }) => sum + curHp, this.curHp);
  }

  override get maxAllHp(): number {
    return this.equipList.reduce(
      (sum, { property }) => sum + (property?.cut.hp ?? 0),
      this.maxHpWithoutEquipment,
    );
  }

  private getBuffBonus(attribute: Attribute): number {
    return this.buffMgr?.getAttr(attribute) ?? 0;
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    const { game, bodyPosition } = this;
    if (hurt.type === Hurt.Type.Block) {
      void AlertManager.showTipsText('格挡!', {
        parent: game.topUINode,
        position: bodyPosition,
        group: 'Game',
      });
    } else game.showDamageDisplay(hurt, bodyPosition, DAMAGE_TEXT_COLOR);

    const absorbed = Math.min(this.curArmor, hurt.val);
    this.curArmor -= absorbed;
    let remaining = hurt.val - absorbed;
    for (const target of [this, ...this.equipList]) {
      const amount = Math.min(target.curHp, remaining);
      target.curHp -= amount;
      remaining -= amount;
    }
    this.node.emit(ListenID.Fight_BeHit, hurt);
    this.resetUI();
    this.materialTwinkle();
    if (this.curAllHp <= 0) this.toDead();
    return hurt;
  }

  override treat({ baseVal }: Hurt.Data): void {
    if (this.isDead) return;
    let remaining = baseVal * (1 + this.getBuffBonus(Attribute.hpPer));
    this.game.showNumTips(Math.round(remaining), this.bodyPosition, HEAL_TEXT_COLOR);
    for (const target of [this, ...this.equipList]) {
      const max = target === this ? this.maxHpWithoutEquipment : target.maxAllHp;
      const amount = Math.min(max - target.curHp, remaining);
      target.curHp += amount;
      remaining -= amount;
    }
    this.resetUI();
  }

  /** Adds armour to the hero. If `isScaled` is false, armour bonuses are ignored. */
  override addArmor(value: number, isScaled = true): void {
    const bonus = isScaled ? this.getBuffBonus(Attribute.shieldPer) : 0;
    const max = this.maxAllHp * (1 + this.getBuffBonus(Attribute.sheildLimit));
    this.curArmor = Math.min(this.curArmor + value * (1 + bonus), max);
    this.resetUI();
  }

  // ── Dying and being revived

  override toDead(): void {
    if (this.isDead) return;
    this.isDead = true;
    this.game.sendEvent('BatchFail');
    this.isCanRelive =
      this.game.passType !== PassType.ChallengeCoin && this.reliveNum < Manager.vo.switchVo.adRevive;
    if (this.isCanRelive) {
      this.reliveNum++;
      Notifier.send(ListenID.Fight_OpenReliveView);
    } else Notifier.send(ListenID.Fight_End, false);
  }

  /** Restores all hit points and opens the backpack. Afterwards, the lost wave is repeated. */
  override relive(): void {
    const { game } = this;
    const { adReviveSliverCoin: silver } = Manager.vo.switchVo;
    game.clearAllMonster();
    game.clearAllBullet();
    this.buffMgr?.clearDebuff();
    this.isDead = false;
    for (const target of [this, ...this.equipList]) target.initHp();
    game.knapsackMgr.addGoods(CurrencyConfigDefine.silver, silver);
    void Manager.items?.showItemTips({
      itemID: CurrencyConfigDefine.silver,
      nodeAttr: { scale: 0.8 },
      timeScale: 2,
    });
    this.resetUI();
    game.bronMonsterMgr!.repeatWave();
  }

  // ── Fight events

  private onFight_RoundState(): void {
    if (this.game.bronMonsterMgr?.cutStatus !== RoundStatus.BATTLE) return;
    this.curArmor = 0;
    this.buffMgr?.clearDebuff();
    this.resetUI();
  }

  private onMonsterKilled({ exp }: MonsterSpec): void {
    if (exp) this.addExp(exp);
  }

  /** Called when the hero or one of the fighters has killed a monster. */
  override onKill(row: Parameters<Role['onKill']>[0]): void {
    this.node.emit(ListenID.Fight_Kill, row);
  }

  /** Called when a piece of equipment uses a skill. The hero plays an attack animation. */
  override onSkill({ id }: BaseSkill): void {
    this.mySkeleton?.playQueue([GameUtil.randomArr(ATTACK_ANIMATION_NAMES)!, 'idle']);
    if (!SKILL_IDS_WITH_EFFECT_ON_HERO.includes(id)) return;
    void this.game.showEffectByPath('bones/skill/fx_draw', {
      nodeAttr: { position: this.bodyPosition.clone() },
      delayRemove: 1,
    });
  }

  override OnBuff(row?: BuffRow): void {
    super.OnBuff(row);
    this.resetUI();
  }
}
