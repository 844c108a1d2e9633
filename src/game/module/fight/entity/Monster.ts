import { Color, component, type Point, Size, Vec2 } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MonsterKind, type MonsterRow, MonsterWay } from '#game/config/MonsterCfg';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Game, ModeCfg } from '#game/module/fight/Game';
import type { MonsterOrder } from '#game/module/fight/Monster/WaveEntry';
import { MonsterState } from '#game/module/fight/state/MonsterState';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import { CampType } from './CampType';
import { EntityType } from './EntityType';
import { Vehicle } from './Vehicle';
import { wearSkeleton } from './wearSkeleton';

/** Reach of a plain hit beyond both bodies. */
const ARM = 10;
/** Farther than this share of the screen from its target it has lost it. */
const OFF_SCREEN = 0.7;

/** An enemy: its kind's row says how it looks, its level's row how strong it is. */
@component('Monster')
export class Monster extends Vehicle {
  override colliderScaleSet = { w: 0.7, h: 0.7 };
  monCfg!: Readonly<MonsterRow>;
  /** Its own copy of the row that it was made from. */
  lvCfg!: MonsterOrder;
  /** Way points of marching units; zero = not set. */
  arriveOnFirstPos = new Vec2();
  arriveOnSecondPos = new Vec2();
  /** Skill in place of a plain hit. */
  normalAtk: number | undefined;
  /** Seconds since its last attack ended. */
  curAttackDelta = 0;
  /** Armour overlay of the skeleton. */
  Slot01: { alpha: number } | null = null;
  /** Strength of the white flash. */
  twinkleNum = 0;

  /** How white a hit makes it, and what each frame takes off that. */
  protected readonly flashLook: { strength: number; fade: number } = { strength: 0.6, fade: 0.1 };
  protected _monsterId = 0;

  get monsterId(): number {
    return this._monsterId;
  }

  /** Set before `init`: a new kind brings its own look. */
  set monsterId(id: number) {
    const isNew = id !== this._monsterId;
    this._monsterId = id;
    this.monCfg = Cfg.Monster.get(id)!;
    if (isNew) this.cleanAmClip();
    else this.playAction('move', true);
    if (isNew || this.isNaked) this.setAmClip();
    this.roleNode?.setActive(true);
  }

  override get settingScale(): number {
    return this.monCfg.Scale;
  }

  /** Distance to its target. */
  get targetGap(): number {
    return this.position.distance(this.steering.targetAgent1!.position);
  }

  /** Its look couldn't be loaded in its last life. */
  private get isNaked(): boolean {
    return Boolean(this.monCfg.spine && this.mySkeleton && !this.mySkeleton.skeletonData);
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_MonsterEscape, this.onMonsterEscape, this);
  }

  // ── Look

  override setAmClip(): void {
    const { spine } = this.monCfg;
    if (!spine || !this.mySkeleton) return;
    wearSkeleton(this.mySkeleton, spine).then((isWorn) => {
      if (isWorn) this.onLook();
    });
  }

  /** Its figure has arrived. */
  protected onLook(): void {
    const skeleton = this.mySkeleton!;
    this.Slot01 = skeleton.findSlot('slot01');
    this.showArmor();
    this.setAnimation('move', true);
    if (this.monCfg.moveType === MonsterWay.FliesIn) this.setAnimation('fiy');
    skeleton.setCompleteListener(({ animation }) => {
      if (animation === 'attack') this.setAnimation('idle', true);
    });
    this.onNewSize(this.roleNode!.size);
  }

  override onNewSize(size: Size): void {
    this.fitTo(size);
    const { collision, collisionPos } = this.monCfg;
    if (collision) this.collider?.setSize(new Size(...collision));
    if (collisionPos) this.collider?.offset.addSelf(new Vec2(...collisionPos));
  }

  private showArmor(): void {
    if (this.Slot01) this.Slot01.alpha = this.curArmor > 0 ? 1 : 0;
  }

  override materialTwinkle(): void {
    this.flash(this.flashLook.strength);
  }

  protected flash(strength: number): void {
    this.twinkleNum = strength;
    this._mals?.setProperty('setwhite', Math.max(0, strength));
  }

  // ── Life

  override init(): void {
    super.init();
    this.entityType = EntityType.Monster;
    this.campType = CampType.Two;
    this.curAttackDelta = 0;
    if (this.roleNode) this.roleNode.color = Color.WHITE;
    this.flash(0);
    this.setBaseProperty();
    this.initHp();
    this.registerState();
    const { buff = [], skill = [], moveType, spine } = this.monCfg;
    for (const id of buff) this.addBuff(id);
    for (const id of skill) this.addSkill(id);
    this.checkNormalAtk();
    // The figure of its last life has no need to load.
    if (spine && this.mySkeleton?.skeletonData) this.onNewSize(this.roleNode!.size);
    // A dragon's sections have no states: the dragon moves them.
    this._stateMachine?.changeState(moveType === MonsterWay.FliesIn ? State.Type.APPEAR : State.Type.IDLE);
  }

  registerState(): void {
    if (this._stateMachine) return;
    this.setStates(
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
    this.reachOut(ARM);
    const activity = this.game?.isChallenge && this.game.curActivity;
    if (activity) {
      const passed = Manager.leveMgr.vo.curPassLv - activity.unlockChapter;
      base.hp = Math.ceil(base.hp * (1 + passed * activity.diffValue));
    }
    this.updateProperty();
  }

  override initHp(): void {
    super.initHp();
    this.curArmor = this.lvCfg.sheild || 0;
    this.showArmor();
  }

  checkNormalAtk(): void {
    this.normalAtk = this.monCfg.normalAtk;
    if (!this.normalAtk) return;
    this.addSkill(this.normalAtk, false);
    const row = ModeCfg.Skill.get(this.normalAtk);
    if (row) this.reachOut(row.dis);
  }

  protected reachOut(reach: number): void {
    this.property!.set({ atkArea: reach });
  }

  override onUpdate(dt: number): void {
    if (this.twinkleNum > 0) this.flash(this.twinkleNum - this.flashLook.fade);
    super.onUpdate(dt);
  }

  // ── Fight

  readyToAttack(): boolean {
    return this.curAttackDelta >= this.property!.cut.atkInterval;
  }

  /** Armour takes what it can first. */
  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    const absorbed = Math.min(this.curArmor, hurt.val);
    this.curArmor -= absorbed;
    this.curHp -= hurt.val - absorbed;
    this.showArmor();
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

  // ── States

  toIdle(): void {
    this.changeUnlessDead(State.Type.IDLE);
  }

  /** Whoever still flies in goes on by himself when he has landed. */
  toMove(): void {
    if (this.cutStateTag !== State.Type.APPEAR) this.changeUnlessDead(State.Type.MOVE);
  }

  toAttack(): void {
    this.changeUnlessDead(State.Type.ATTACK);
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
    if (this.monCfg.type === MonsterKind.Common) this.toEscape();
  }

  private changeUnlessDead(state: State.Type): void {
    if (this.cutStateTag !== State.Type.DEAD) this._stateMachine!.changeState(state);
  }

  // ── On demand

  isOffScreen(_dt?: number): boolean {
    const target = this.steering.targetAgent1;
    if (!target) return false;
    const { width, height } = Manager.vo.designSize;
    const { x, y } = this.node;
    return (
      Math.abs(x - target.node.x) > OFF_SCREEN * width || Math.abs(y - target.node.y) > OFF_SCREEN * height
    );
  }

  checkfarDead(): void {
    if (!this.game!.isVaild(this.position)) this.isDead = true;
  }

  /** Squashes and stretches for ever. */
  setTween(): void {
    Game.tween(this.node)
      .to(0.5, { scaleX: 0.9, scaleY: 1.1 })
      .to(0.4, { scaleX: 1.1, scaleY: 0.9 })
      .union()
      .repeatForever()
      .start();
  }
}
