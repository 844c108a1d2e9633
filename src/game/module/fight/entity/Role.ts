import { component, type Point, type Size, Vec2 } from '#engine';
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
import { RoleState } from '#game/module/fight/state/RoleState';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { CampType } from './CampType';
import { EntityType } from './EntityType';
import { OrganismBase } from './OrganismBase';
import { changeRole, rePlaceRole, startRole } from './roleRows';
import { wearSkeleton } from './wearSkeleton';

/** No level is reached beyond the table. */
const NEVER = 1e16;
/** Rounding errors of bonuses are no experience. */
const ROUNDING = 1e-9;
const LEVEL_UP = 'entity/fight/effect/Effect_Levelup';
/** His life bar floats so far above him. */
const BAR_GAP = 20;

const velocity = new Vec2();

/** A hero and the level of his upgrades. */
export interface HeroChoice {
  heroid: number;
  level: number;
}

/** The hero, whom the joystick steers. He grows with the experience of the fight and may rise once. */
@component('Role')
export class Role extends OrganismBase {
  override removeTime = 99999;
  /** The next death offers a revive. */
  isCanRelive = false;
  roleId = 0;
  levelCfg: Readonly<LevelExpRow> | null = null;
  /** Bonus on experience, as a fraction. */
  extraExp = 0;
  /** The latest gain. */
  addExpVal = 0;

  protected override _levelExp = 0;
  protected _myData: Readonly<RoleUnlockRow> | null = null;

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_onRoleMove, this.setJoyStickPos, this);
    Notifier.changeListener(on, ListenID.Fight_onRoleIdle, this.resetJoy, this);
    Notifier.changeListener(on, ListenID.Fight_onChangeRole, this.changeRole, this);
  }

  /** Another hero joins him, in modes that have some. */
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
    this.setStates(
      [new RoleState.IdleState(this), new RoleState.MoveState(this), new RoleState.DeadState(this, false)],
      new RoleState.AttackState(this),
    );
  }

  override unuse(): void {
    super.unuse();
    this.level = 1;
  }

  // ── Who he is

  get myData(): Readonly<RoleUnlockRow> | null {
    return this._myData;
  }

  /** Brings the look of the row. */
  set myData(row: Readonly<RoleUnlockRow> | null) {
    this._myData = row;
    if (row?.spine && this.mySkeleton) void this.putOn(row.spine, row.skin);
    else if (row) this.onNewSize(this.node.size);
  }

  private async putOn(spine: string, skin?: string): Promise<void> {
    const skeleton = this.mySkeleton!;
    if (!(await wearSkeleton(skeleton, spine))) return;
    this.setAnimation('idle', true);
    this.onNewSize(skeleton.node.size);
    if (skin) skeleton.setSkin(skin);
  }

  /** His life bar and his shots follow his height. */
  override onNewSize({ height }: Size): void {
    if (this.LifeBar) this.LifeBar.node.parent!.y = height + BAR_GAP;
    this.skillMgr?.launchPoint.setVal(this.roleNode?.x ?? 0, (this.roleNode?.y ?? 0) + height / 2);
  }

  /** Starts as this hero. Modes whose heroes know their own role call it without one, or with its id. */
  setRole(role?: HeroChoice | number): void {
    startRole(this, typeof role === 'object' ? role : { heroid: role ?? this.roleId, level: 1 });
  }

  /** Becomes another hero, at the level that he has in this fight. */
  changeRole(roleId: number, isRefill = true): void {
    changeRole(this, roleId, isRefill);
  }

  /** Becomes the hero whom the row of this one names. */
  rePlaceRole(id: number): void {
    rePlaceRole(this, id);
  }

  // ── Levels

  get level(): number {
    return this._level;
  }

  set level(level: number) {
    const isNew = level !== this._level;
    this._level = level;
    this.levelCfg = ModeCfg.LevelExp.tryGet(level)[1] ?? null;
    this._nextLevelExp = ModeCfg.LevelExp.tryGet(level + 1)[1]?.levelUpExp || NEVER;
    if (!isNew || level <= 1) return;
    Notifier.send(ListenID.Fight_LevelUp, level);
    this.game?.showEffectByType(LEVEL_UP, Vec2.ZERO, true, -1, { parent: this.node });
  }

  get levelExp(): number {
    return this._levelExp;
  }

  /** Whole numbers only, rounded up. One write brings one level at most. */
  set levelExp(exp: number) {
    this._levelExp = Math.ceil(exp - ROUNDING);
    Notifier.send(ListenID.Fight_ExpUpdate, this._levelExp, this.addExpVal);
    if (this._levelExp >= this._nextLevelExp) this.level++;
  }

  /** Share of the way to the next level. */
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

  // ── Hits

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (!super.behit(hurt)) return undefined;
    this.node.emit(ListenID.Fight_BeHit, hurt);
    this.bearHit(hurt);
    return hurt;
  }

  /** What a hit does to him, beside its damage. */
  protected bearHit(_hurt: Hurt.Data): void {
    if (this.curHp <= 0) this.toDead();
    quorinSdk.vibrate(0);
  }

  relive(): void {
    this.isDead = false;
    this.initHp();
    this.toIdle();
  }

  // ── States

  toIdle(): void {
    if (!this.isDead && this.cutStateTag !== State.Type.IDLE)
      this._stateMachine?.changeState(State.Type.IDLE);
  }

  /** Runs at full speed, however far the stick is pushed. */
  toMove(direction: Point): void {
    if (this.isDead) return;
    this.velocity = velocity.set(direction).mulSelf(this.maxSpeed);
    if (velocity.lengthSqr() > 1e-5) this.heading = velocity.normalizeSelf();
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
