import { component, log, type Point, type Size, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { LevelExpRow } from '#game/config/LevelExpCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { SoundDefine } from '#game/config/SoundDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { BuffManager } from '#game/module/fight/buff/BuffManager';
import { ModeCfg } from '#game/module/fight/Game';
import { SkillManager } from '#game/module/fight/skill/SkillManager';
import { SkillModel } from '#game/module/fight/skill/SkillModel';
import { RoleState } from '#game/module/fight/state/index';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { CampType } from './CampType';
import { EntityType } from './EntityType';
import { loadSkeletonData } from './loadSkeletonData';
import { OrganismBase } from './OrganismBase';

/** Attack range of a hero that replaces another one during the fight. */
const ATTACK_RANGE_OF_REPLACEMENT_HERO = 100;
/** Required experience for levels that aren't in the table. No hero can gain this much. */
const UNREACHABLE_EXP = 1e16;
/** Tolerance when experience is rounded up. Without it, tiny rounding errors from bonuses would add a whole point. */
const EXP_ROUNDING_TOLERANCE = 1e-9;
const LEVEL_UP_EFFECT_PATH = 'entity/fight/effect/Effect_Levelup';
const LIFE_BAR_OFFSET_Y = 20;

const velocity = new Vec2();

/** A hero's ID and upgrade level. */
export interface HeroChoice {
  heroid: number;
  level: number;
}

/**
 * The hero, whom the player controls with the joystick. He gains experience during the fight and can be revived once.
 */
@component('Role')
export class Role extends OrganismBase {
  override removeTime = 99999;
  /** Whether the player may revive the hero after the next death. */
  isCanRelive = false;
  roleId = 0;
  levelCfg: Readonly<LevelExpRow> | null = null;
  /** Experience bonus as a fraction (0.1 = 10% more). */
  extraExp = 0;
  /** The hero's most recent gain of experience, including the bonus. */
  addExpVal = 0;

  protected override _levelExp = 0;
  protected heroConfig: Readonly<RoleUnlockRow> | null = null;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_onRoleMove, this.setJoyStickPos, this);
    Notifier.changeListener(on, ListenID.Fight_onRoleIdle, this.resetJoy, this);
    Notifier.changeListener(on, ListenID.Fight_onChangeRole, this.changeRole, this);
  }

  /** Adds another hero as a companion. Most modes have no companions and ignore this. */
  addPetList(_roleId: number): void {}

  override init(): void {
    super.init();
    this.isCanRelive = true;
    this.buffMgr = new BuffManager(this);
    this.skillMgr = new SkillManager(this);
    this.entityType = EntityType.Role;
    this.campType = CampType.One;
    this.registerState();
  }

  registerState(): void {
    if (this._stateMachine) return;
    this.createStateMachine(
      [new RoleState.IdleState(this), new RoleState.MoveState(this), new RoleState.DeadState(this, false)],
      new RoleState.AttackState(this),
    );
  }

  override unuse(): void {
    super.unuse();
    this.level = 1;
  }

  // ── Choosing and replacing the hero

  get myData(): Readonly<RoleUnlockRow> | null {
    return this.heroConfig;
  }

  /** Setting the row also loads its skeleton. */
  set myData(row: Readonly<RoleUnlockRow> | null) {
    this.heroConfig = row;
    if (row?.spine && this.mySkeleton) void this.loadSkeleton(row.spine, row.skin);
    else if (row) this.onNewSize(this.node.size);
  }

  private async loadSkeleton(spine: string, skin?: string): Promise<void> {
    const skeleton = this.mySkeleton!;
    if (!(await loadSkeletonData(skeleton, spine))) return;
    this.setAnimation('idle', true);
    this.onNewSize(skeleton.node.size);
    if (skin) skeleton.setSkin(skin);
  }

  /** Adjusts the life bar and the starting point of bullets to the hero's height. */
  override onNewSize({ height }: Size): void {
    if (this.LifeBar) this.LifeBar.node.parent!.y = height + LIFE_BAR_OFFSET_Y;
    this.skillMgr?.launchPoint.setVal(this.roleNode?.x ?? 0, (this.roleNode?.y ?? 0) + height / 2);
  }

  /** Sets up the hero for the fight. A plain ID means a hero at level 1. Without an argument, `roleId` is used. */
  setRole(role?: HeroChoice | number): void {
    const { heroid, level } = typeof role === 'object' ? role : { heroid: role ?? this.roleId, level: 1 };
    this.level = 1;
    this.levelExp = 0;
    this.myData = Cfg.RoleUnlock.get(heroid) ?? null;
    this.addStartingSkillAndBuff(this.myData);
    this.extraExp = 0;
    this.levelExp = 0;
    this.toIdle();
    this.applyAttributes(new Property.Vo(this, ModeCfg.Role.find({ roleId: heroid, lv: level })));
  }

  /**
   * Replaces the hero with another one, who keeps the level that was reached in this fight. `isRefill` restores all hit
   * points. Also updates the skills that are offered when the hero levels up.
   */
  changeRole(roleId: number, isRefill = true): void {
    const oldSkillId = this.myData?.startSkill;
    this.removeStartingSkillAndBuff();
    this.myData = Cfg.RoleUnlock.get(roleId) ?? null;
    this.addStartingSkillAndBuff(this.myData);
    replaceOfferedSkill(oldSkillId, this.myData?.startSkill);
    const attributes = new Property.Vo(this, Cfg.Role.find({ roleId, lv: this.level }));
    this.applyAttributes(attributes.set({ atkArea: ATTACK_RANGE_OF_REPLACEMENT_HERO }), isRefill);
  }

  /** Replaces the hero with the one in the `roleId` column of this `RoleUnlock` row. */
  rePlaceRole(id: number): void {
    const next = Cfg.RoleUnlock.tryGet(id)[1]?.roleId;
    const row = next === undefined ? undefined : Cfg.RoleUnlock.tryGet(next)[1];
    if (!row) {
      log.error('找不到角色配置');
      return;
    }
    this.roleId = row.id;
    this.replaceWith(row);
  }

  /** Replaces the hero with another one at level 1, who has all hit points. */
  replaceWith(row: Readonly<RoleUnlockRow>): void {
    this.removeStartingSkillAndBuff();
    this.myData = row;
    this.addStartingSkillAndBuff(row);
    const attributes = this.property ?? new Property.Vo(this);
    this.applyAttributes(attributes.set(ModeCfg.Role.find({ roleId: row.id, lv: 1 })));
  }

  private applyAttributes(attributes: Property.Vo, isRefill = true): void {
    this.property = attributes;
    this.updateProperty();
    if (isRefill) this.initHp();
  }

  private removeStartingSkillAndBuff(): void {
    const { startSkill, startBuff }: Partial<RoleUnlockRow> = this.myData ?? {};
    if (startSkill) this.skillMgr?.clearByID(SkillModel.getInstance.getMianID(startSkill), true);
    if (startBuff) this.buffMgr?.clearBuffByID(startBuff);
  }

  // ── Experience and levels

  get level(): number {
    return this._level;
  }

  set level(level: number) {
    const isNew = level !== this._level;
    this._level = level;
    this.levelCfg = ModeCfg.LevelExp.tryGet(level)[1] ?? null;
    this._nextLevelExp = ModeCfg.LevelExp.tryGet(level + 1)[1]?.levelUpExp || UNREACHABLE_EXP;
    if (!isNew || level <= 1) return;
    Notifier.send(ListenID.Fight_LevelUp, level);
    this.game?.showEffectByType(LEVEL_UP_EFFECT_PATH, Vec2.ZERO, true, -1, { parent: this.node });
  }

  get levelExp(): number {
    return this._levelExp;
  }

  /** The experience is rounded up to a whole number. Each assignment can only increase the level by one. */
  set levelExp(exp: number) {
    this._levelExp = Math.ceil(exp - EXP_ROUNDING_TOLERANCE);
    Notifier.send(ListenID.Fight_ExpUpdate, this._levelExp, this.addExpVal);
    if (this._levelExp >= this._nextLevelExp) this.level++;
  }

  /** Progress towards the next level, from 0 to 1. */
  get levelExpProgress(): number {
    const start = this.levelCfg?.levelUpExp ?? 0;
    return (this._levelExp - start) / (this._nextLevelExp - start);
  }

  addExp(value: number): void {
    this.addExpVal = value * (1 + this.extraExp);
    this.levelExp += this.addExpVal;
    Manager.audio.playAudio(SoundDefine.reward);
  }

  override updateProperty(): void {
    if (!this.property) return;
    super.updateProperty();
    this.extraExp = this.buffMgr?.getAttr(GameatrDefine.exp) ?? 0;
  }

  // ── Damage and revival

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (!super.behit(hurt)) return undefined;
    this.node.emit(ListenID.Fight_BeHit, hurt);
    this.onDamageTaken(hurt);
    return hurt;
  }

  /** Called when the hero has lost hit points. */
  protected onDamageTaken(_hurt: Hurt.Data): void {
    if (this.curHp <= 0) this.toDead();
    quorinSdk.vibrate(0);
  }

  relive(): void {
    this.isDead = false;
    this.initHp();
    this.toIdle();
  }

  // ── State changes

  toIdle(): void {
    if (!this.isDead && this.cutStateTag !== State.Type.IDLE)
      this._stateMachine?.changeState(State.Type.IDLE);
  }

  /** Moves the hero at full speed, no matter how far the joystick is pushed. */
  toMove(direction: Point): void {
    if (this.isDead) return;
    this.velocity = velocity.set(direction).mulSelf(this.maxSpeed);
    if (velocity.lengthSquared() > 1e-5) this.heading = velocity.normalizeSelf();
    if (this.cutStateTag !== State.Type.MOVE) this._stateMachine?.changeState(State.Type.MOVE);
  }

  toDead(): void {
    if (!this.isDead) this._stateMachine?.changeState(State.Type.DEAD);
  }

  setJoyStickPos(direction: Point): void {
    this.forwardDirection.set(direction);
    this.toMove(direction);
  }

  resetJoy(): void {
    this.toIdle();
  }
}

/**
 * Replaces the old hero's starting skill in the pool of offered skills. The pool is copied first, because the next
 * fight needs the original table row.
 */
function replaceOfferedSkill(oldSkillId: number | undefined, next: number | undefined): void {
  const model = SkillModel.getInstance;
  const pool = model.cutLevelSkill;
  if (!pool) return;
  const lvupPool = pool.lvupPool.filter((id) => id !== oldSkillId);
  if (next) lvupPool.push(next);
  model.cutLevelSkill = { ...pool, lvupPool };
}
