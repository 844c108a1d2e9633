import { Color, component, type Point, Size, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MonsterMovement, type MonsterRow, MonsterType } from '#game/config/MonsterCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { MonsterState } from '#game/module/fight/state/index';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import type { MonsterSpec } from '#game/module/fight/waves/WaveEntry';
import { CampType } from './CampType';
import { EntityType } from './EntityType';
import { loadSkeletonData } from './loadSkeletonData';
import { Vehicle } from './Vehicle';

/** Range of a normal attack. The radii of the attacker and the target are added to it. */
const MELEE_RANGE = 10;
/**
 * A monster counts as off-screen if its distance to its target exceeds this fraction of the screen's width or height.
 */
const OFF_SCREEN_DISTANCE_FRACTION = 0.7;

/** An enemy. Its row in the monster table defines its look, and its row in the level table defines its strength. */
@component('Monster')
export class Monster extends Vehicle {
  override colliderScaleSet = { w: 0.7, h: 0.7 };
  monCfg!: Readonly<MonsterRow>;
  /** The monster's own copy of its row in the level table. */
  lvCfg!: MonsterSpec;
  /** First waypoint of a marching unit, or (0, 0) if there is none. */
  arriveOnFirstPos = new Vec2();
  /** Second waypoint of a marching unit, or (0, 0) if there is none. */
  arriveOnSecondPos = new Vec2();
  /** ID of the skill that replaces the normal attack. */
  normalAtk: number | undefined;
  /** Seconds since the last attack ended. */
  curAttackDelta = 0;
  /** The part of the skeleton that shows the armour. */
  Slot01: { alpha: number } | null = null;
  /** Current strength of the white flash after a hit. */
  twinkleNum = 0;

  /** How strongly a monster flashes white when it is hit, and how much the flash fades per frame. */
  protected readonly hitFlashSettings: { strength: number; fade: number } = { strength: 0.6, fade: 0.1 };
  protected _monsterId = 0;

  get monsterId(): number {
    return this._monsterId;
  }

  /** ID of the monster's row in the monster table. Set it before `init`. Setting a new ID also loads the new art. */
  set monsterId(id: number) {
    const isNew = id !== this._monsterId;
    this._monsterId = id;
    this.monCfg = Cfg.Monster.get(id)!;
    if (isNew) this.cleanAmClip();
    else this.playAction('move', true);
    if (isNew || this.isSkeletonMissing) this.setAmClip();
    this.roleNode?.setActive(true);
  }

  override get settingScale(): number {
    return this.monCfg.Scale;
  }

  /** Distance to the monster's target. */
  get targetGap(): number {
    return this.position.distance(this.steering.targetAgent1!.position);
  }

  /** Whether the skeleton couldn't be loaded when the pooled monster was last used. */
  private get isSkeletonMissing(): boolean {
    return Boolean(this.monCfg.spine && this.mySkeleton && !this.mySkeleton.skeletonData);
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_MonsterEscape, this.onMonsterEscape, this);
  }

  // ── Art and animations

  override setAmClip(): void {
    const { spine } = this.monCfg;
    if (!spine || !this.mySkeleton) return;
    loadSkeletonData(this.mySkeleton, spine).then((isLoaded) => {
      if (isLoaded) this.onSkeletonLoaded();
    });
  }

  protected onSkeletonLoaded(): void {
    const skeleton = this.mySkeleton!;
    this.Slot01 = skeleton.findSlot('slot01');
    this.updateArmorVisibility();
    this.setAnimation('move', true);
    if (this.monCfg.moveType === MonsterMovement.FlyIn) this.setAnimation('fiy');
    skeleton.setCompletionListener(({ animation }) => {
      if (animation === 'attack') this.setAnimation('idle', true);
    });
    this.onNewSize(this.roleNode!.size);
  }

  override onNewSize(size: Size): void {
    this.fitColliderToArt(size);
    const { collision, collisionPos } = this.monCfg;
    if (collision) this.collider?.setSize(new Size(...collision));
    if (collisionPos) this.collider?.offset.addSelf(new Vec2(...collisionPos));
  }

  private updateArmorVisibility(): void {
    if (this.Slot01) this.Slot01.alpha = this.curArmor > 0 ? 1 : 0;
  }

  override materialTwinkle(): void {
    this.setFlashStrength(this.hitFlashSettings.strength);
  }

  protected setFlashStrength(strength: number): void {
    this.twinkleNum = strength;
    this._mals?.setProperty('setwhite', Math.max(0, strength));
  }

  // ── Initialisation and updates

  override init(): void {
    super.init();
    this.entityType = EntityType.Monster;
    this.campType = CampType.Two;
    this.curAttackDelta = 0;
    if (this.roleNode) this.roleNode.color = Color.WHITE;
    this.setFlashStrength(0);
    this.setBaseProperty();
    this.initHp();
    this.registerState();
    const { buff = [], skill = [], moveType, spine } = this.monCfg;
    for (const id of buff) this.addBuff(id);
    for (const id of skill) this.addSkill(id);
    this.checkNormalAtk();
    // The pooled monster still has the skeleton from its last use, so `onSkeletonLoaded` isn't called.
    if (spine && this.mySkeleton?.skeletonData) this.onNewSize(this.roleNode!.size);
    // Dragon segments have no states, because the dragon moves them.
    this._stateMachine?.changeState(moveType === MonsterMovement.FlyIn ? State.Type.APPEAR : State.Type.IDLE);
  }

  registerState(): void {
    if (this._stateMachine) return;
    this.createStateMachine(
      [
        new MonsterState.IdleState(this, false),
        new MonsterState.MoveState(this, false),
        new MonsterState.AttackState(this),
        new MonsterState.DeadState(this, false),
        new MonsterState.BeHit(this, false),
        new MonsterState.Sprint(this, false),
      ],
      new MonsterState.GlobalState(this),
    );
  }

  setBaseProperty(): void {
    this.property ??= new Property.Vo(this);
    const { base } = this.property.set(this.lvCfg);
    this.setAttackRange(MELEE_RANGE);
    const activity = this.game?.isChallenge && this.game.curActivity;
    if (activity) {
      const chaptersSinceUnlock = Manager.leveMgr.vo.curPassLv - activity.unlockChapter;
      base.hp = Math.ceil(base.hp * (1 + chaptersSinceUnlock * activity.diffValue));
    }
    this.updateProperty();
  }

  override initHp(): void {
    super.initHp();
    this.curArmor = this.lvCfg.sheild || 0;
    this.updateArmorVisibility();
  }

  checkNormalAtk(): void {
    this.normalAtk = this.monCfg.normalAtk;
    if (!this.normalAtk) return;
    this.addSkill(this.normalAtk, false);
    const row = ModeCfg.Skill.get(this.normalAtk);
    if (row) this.setAttackRange(row.dis);
  }

  protected setAttackRange(range: number): void {
    this.property!.set({ atkArea: range });
  }

  override onUpdate(dt: number): void {
    if (this.twinkleNum > 0) this.setFlashStrength(this.twinkleNum - this.hitFlashSettings.fade);
    super.onUpdate(dt);
  }

  // ── Attacks, damage and drops

  readyToAttack(): boolean {
    return this.curAttackDelta >= this.property!.cut.atkInterval;
  }

  /** Armour absorbs damage before the monster loses hit points. */
  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    const absorbed = Math.min(this.curArmor, hurt.val);
    this.curArmor -= absorbed;
    this.curHp -= hurt.val - absorbed;
    this.updateArmorVisibility();
    if (!hurt.isSlash) this.game?.showDamageDisplay(hurt, this.haedPosition);
    this.materialTwinkle();
    this.node.emit(ListenID.Fight_BeHit, hurt);
    if (this.curHp <= 0) this.toDead(hurt);
    else this.toBeHit(hurt.hitBack);
    return hurt;
  }

  droppedItems(): void {
    const { dropExpRatio } = this.lvCfg;
    if (!dropExpRatio) return;
    for (const { id, num } of this.game!.getDroppedItems(dropExpRatio)) {
      this.game!.knapsackMgr?.addGoods(id, num);
    }
  }

  // ── State changes

  toIdle(): void {
    this.changeStateUnlessDead(State.Type.IDLE);
  }

  /**
   * Makes the monster move. Monsters that are still flying in ignore this, because they start to move by themselves
   * after landing.
   */
  toMove(): void {
    if (this.cutStateTag !== State.Type.APPEAR) this.changeStateUnlessDead(State.Type.MOVE);
  }

  toAttack(): void {
    this.changeStateUnlessDead(State.Type.ATTACK);
  }

  toDead(hurt?: Hurt.Data): void {
    if (this.cutStateTag === State.Type.DEAD) return;
    this._stateMachine!.changeState(State.Type.DEAD);
    hurt?.owner?.onKill(this.monCfg);
  }

  toBeHit(distance = 0): void {
    if (!this._stateMachine!.isHasState([State.Type.SPRINT, State.Type.DEAD]))
      this._stateMachine!.changeState(State.Type.BEHIT, distance);
  }

  toSprint(point: Point): void {
    this._stateMachine!.changeState(State.Type.SPRINT, point);
  }

  toEscape(): void {
    this._stateMachine!.changeState(State.Type.ESCAPE);
  }

  onMonsterEscape(): void {
    if (this.monCfg.type === MonsterType.Common) this.toEscape();
  }

  private changeStateUnlessDead(state: State.Type): void {
    if (this.cutStateTag !== State.Type.DEAD) this._stateMachine!.changeState(state);
  }

  isOffScreen(_dt?: number): boolean {
    const target = this.steering.targetAgent1;
    if (!target) return false;
    const { width, height } = Manager.vo.designSize;
    const { x, y } = this.node;
    return (
      Math.abs(x - target.node.x) > OFF_SCREEN_DISTANCE_FRACTION * width ||
      Math.abs(y - target.node.y) > OFF_SCREEN_DISTANCE_FRACTION * height
    );
  }

  checkfarDead(): void {
    if (!this.game!.isVaild(this.position)) this.isDead = true;
  }

  /** Squashes and stretches the monster in an endless loop. */
  setTween(): void {
    Game.tween(this.node)
      .to(0.5, { scaleX: 0.9, scaleY: 1.1 })
      .to(0.4, { scaleX: 1.1, scaleY: 0.9 })
      .union()
      .repeatForever()
      .start();
  }
}
