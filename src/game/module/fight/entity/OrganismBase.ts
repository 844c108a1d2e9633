import {
  Animation,
  type AnimationClip,
  Color,
  component,
  type MaterialInstance,
  type Node,
  type Point,
  Size,
  Skeleton,
  Sprite,
  type TrackEntry,
  Vec2,
  WrapMode,
} from '#engine';
import type { BagSkillRow } from '#game/config/BagSkillCfg';
import type { BuffRow } from '#game/config/BuffCfg';
import { GameatrDefine } from '#game/config/GameatrDefine';
import type { MonsterRow } from '#game/config/MonsterCfg';
import type { RoleUnlockRow } from '#game/config/RoleUnlockCfg';
import { TMap } from '#game/framework/collections/TMap';
import { Notifier } from '#game/framework/notify/Notifier';
import { State } from '#game/fsm/State';
import { ListenID } from '#game/ListenID';
import { AlertManager } from '#game/module/alert/AlertManager';
import type { BuffItem } from '#game/module/fight/buff/BuffItem';
import { BuffManager } from '#game/module/fight/buff/BuffManager';
import { Game } from '#game/module/fight/Game';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { SkillManager } from '#game/module/fight/skill/SkillManager';
import { Hurt } from '#game/module/fight/util/Hurt';
import { DefaultData } from '#game/module/fight/util/property/attributes';
import { BaseEntity } from './BaseEntity';
import { MoveEntity } from './MoveEntity';

/** Empty map of attribute bonuses, for entities without buffs. */
export const nullMap = new TMap<number, number>();

export const HEAL_TEXT_COLOR = new Color(0, 255, 0);
/** Frames per second on a sufficiently fast phone. */
const TARGET_FPS = 60;

/** An entity with hit points. It can be hit and healed, receive buffs, and use skills. */
@component('OrganismBase')
export class OrganismBase extends MoveEntity {
  LifeBar: Sprite | null = null;
  /** The direction that the entity faces. Some skills shoot in this direction. */
  forwardDirection = new Vec2();
  curHpProgress = 1;

  hurtMgr: Hurt.Mgr | null = null;
  /** Created when the first buff is added. */
  buffMgr: BuffManager | null = null;
  /** Created when the first skill is added. */
  skillMgr: SkillManager | null = null;
  botEffectBox: Node | null = null;
  topEffectBox: Node | null = null;
  petList: OrganismBase[] = [];

  /** The node that contains the entity's art. */
  roleNode: Node | null = null;
  mySkeleton: Skeleton | null = null;
  /** The material of the art, which is used for flashes. */
  _mals: MaterialInstance | null = null;
  myAm: Animation | null = null;
  myAmName = '';

  // biome-ignore lint/suspicious/noExplicitAny: the type of the states depends on the entity's class
  protected _stateMachine: State.Machine<any> | null = null;
  protected _level = 1;
  protected _nextLevelExp = 60;
  protected _levelExp = 1;
  protected _curHp = 0;
  protected _curArmor = 0;
  protected _parent: OrganismBase | null = null;
  /** Seconds between two updates of buffs, skills and cooldowns. 0 means that they are updated every frame. */
  protected readonly _logicTime: number = 0.1;
  /** Seconds since buffs, skills and cooldowns were last updated. */
  protected _dt = 0;
  /** Hit data that is reused for all hits by this entity. */
  private _tempHurtData: Hurt.Data | null = null;

  get canSkill(): boolean {
    return this.game?.canSkill ?? false;
  }

  /** Whether skills may be used automatically. */
  get canFire(): boolean {
    return true;
  }

  get firstSkill(): BaseSkill | undefined {
    return this.skillMgr?.skills[0];
  }

  get isBanMove(): boolean {
    return this.buffMgr?.isBanMove ?? false;
  }

  get isInvincible(): boolean {
    return this.buffMgr?.isInvincible ?? false;
  }

  get fsm(): State.Machine | null {
    return this._stateMachine;
  }

  get cutStateTag(): State.Type {
    return this._stateMachine?.curSubStateTag ?? State.Type.NONE;
  }

  /** The entity's owner, whose `petList` contains this entity. */
  get parent(): OrganismBase | null {
    return this._parent;
  }

  set parent(owner: OrganismBase | null) {
    this._parent?.petList.delete(this);
    owner?.petList.push(this);
    this._parent = owner;
  }

  protected override get nodeToFlip(): Node | null {
    return this.roleNode;
  }

  override onLoad(): void {
    super.onLoad();
    this.roleNode = this.node.getChildByName('role');
    this.mySkeleton = this.node.getComponentInChildren(Skeleton);
    const artComponent = this.mySkeleton ?? this.roleNode?.getComponent(Sprite);
    this._mals = artComponent?.getMaterial(0) ?? null;
  }

  override onEnable(): void {
    super.onEnable();
    if (this.game) this.mySkeleton?.setPause(this.game.gameState === Game.State.PAUSE);
  }

  override changeListener(on: boolean): void {
    super.changeListener(on);
    Notifier.changeListener(on, ListenID.Fight_OnGameState, this.onGameState, this);
    this.node.changeListener(on, ListenID.Fight_OnBuff, this.OnBuff, this);
    this.node.changeListener(on, ListenID.Fight_OnSkill, this.onSkill, this);
  }

  onGameState(state: Game.State): void {
    const isPaused = state === Game.State.PAUSE;
    if (isPaused) this.myAm?.pause();
    else this.myAm?.resume();
    this.mySkeleton?.setPause(isPaused);
  }

  /**
   * Creates the state machine. Pooled entities keep it when they are reused. `globalState` is updated in addition to
   * the current state.
   */
  // biome-ignore lint/suspicious/noExplicitAny: the type of the states depends on the entity's class
  protected createStateMachine(states: State.BaseModel<any>[], globalState?: State.BaseModel<any>): void {
    this._stateMachine = new State.Machine(this);
    for (const state of states) this._stateMachine.addState(state);
    if (globalState) this._stateMachine.registerGlobalState(globalState);
  }

  // ── Initialisation, updates and removal

  override init(): void {
    super.init();
    this.node.setActive(true);
  }

  override onUpdate(dt: number): void {
    if (this.isActive) this.tickBuffsAndSkills(dt);
    this.node.emit(ListenID.Fight_EntityUpdate, dt);
    this._stateMachine?.update(dt);
    super.onUpdate(dt);
  }

  /**
   * Updates buffs and skills at fixed intervals. The remaining time is carried over to the next update. Otherwise,
   * heroes would shoot less often on slow phones.
   *
   * Time that passes while skills are disabled is processed in a single update.
   */
  private tickBuffsAndSkills(dt: number): void {
    const { _logicTime } = this;
    this._dt += dt;
    if (this._dt <= _logicTime || !this.canSkill) return;
    const remainder = _logicTime > 0 ? this._dt % _logicTime : 0;
    const elapsed = this._dt - remainder;
    this._dt = remainder;
    // An entity can only shoot once per update. On slow phones, entities that are updated every frame get additional
    // updates, so that they shoot as often as on fast phones.
    const tickCount = _logicTime > 0 ? 1 : Math.max(1, Math.round(TARGET_FPS * dt));
    for (let tick = 0; tick < tickCount; tick++) this.updateBuffsAndSkills(elapsed / tickCount);
  }

  /** Updates buffs, skills and the cooldowns of hits. */
  protected updateBuffsAndSkills(dt: number): void {
    this.buffMgr?.onUpdate(dt);
    this.skillMgr?.onUpdate(dt);
    this.hurtMgr?.onUpdate(dt);
  }

  override unuse(): void {
    if (this._tempHurtData) Hurt.Pool.push(this._tempHurtData);
    this._tempHurtData = null;
    this.isActive = false;
    // Remove the life bar, too. It disappears at the first update at which the entity isn't active.
    this.node.emit(ListenID.Fight_EntityUpdate, 0);
    this.skillMgr?.destroy();
    this.buffMgr?.destroy();
    this.removeEffectBox();
    this.changeListener(false);
    super.unuse();
  }

  override cleanEvent(): void {
    super.cleanEvent();
    this.parent = null;
    this.skillMgr = null;
    this.buffMgr = null;
    this.property = null;
    this.hurtMgr = null;
  }

  /** Also cleans up skills and buffs here, because the scene may be destroyed while the entity is still alive. */
  override onDestroy(): void {
    this.skillMgr?.destroy();
    this.buffMgr?.destroy();
    super.onDestroy();
  }

  // ── Hit points

  get curHp(): number {
    return this._curHp;
  }

  /** The hit points are limited to the maximum, but may be negative. */
  set curHp(hp: number) {
    const max = this.maxAllHp;
    this._curHp = Math.min(hp, max);
    this.curHpProgress = max > 0 ? this._curHp / max : 0;
    if (this.LifeBar) this.LifeBar.fillRange = this.curHpProgress;
  }

  get curArmor(): number {
    return this._curArmor;
  }

  set curArmor(armor: number) {
    this._curArmor = armor;
  }

  /** Restores all hit points. */
  initHp(): void {
    this.curHp = this.maxAllHp;
    this.roleNode?.setActive(true);
  }

  override behit(hurt: Hurt.Data): Hurt.Data | undefined {
    if (this.isDead || !this.hurtMgr?.checkHurt(hurt)) return undefined;
    this.curHp -= hurt.val;
    this.materialTwinkle();
    return hurt;
  }

  /** Heals the entity by the base damage of `hurt`, increased by the entity's healing bonus. */
  treat(hurt: Hurt.Data): void {
    const amount = hurt.baseVal * (1 + (this.buffMgr?.getAttr(GameatrDefine.hpPer) ?? 0));
    this.curHp += amount;
    AlertManager.showHurtTips(Math.round(amount), { position: this.bodyPosition, color: HEAL_TEXT_COLOR });
  }

  addArmor(value: number, _flag = true): void {
    this.curArmor += value;
  }

  /** Shows that the entity was hit. Subclasses implement this. */
  materialTwinkle(): void {}

  // ── Attributes, buffs and skills

  updateProperty(): void {
    this.property?.updateVo();
  }

  /** Called when a buff has changed. Without a row, any buff may have changed. */
  OnBuff(row?: BuffRow): void {
    const max = this.maxAllHp;
    const hpRatio = this.curHpProgress;
    this.updateProperty();
    this.skillMgr?.onBuff(row);
    if (row && !row.attr.includes(GameatrDefine.hp)) return;
    const gain = row ? this.maxAllHp - max : 0;
    // If the maximum has decreased, the setter reduces the hit points.
    this.curHp += gain > 0 ? gain * hpRatio : 0;
  }

  override addBuff(id: number, stacks = 1): BuffItem | undefined {
    return this.getOrCreateBuffMgr()?.add(id, stacks);
  }

  override addBuffByData(row: BuffRow, stacks = 1): BuffItem | undefined {
    return this.getOrCreateBuffMgr()?.addByData(row, stacks);
  }

  /**
   * Returns undefined if the entity has been removed. Bullets may still try to add buffs to it, but these buffs must
   * not remain when the pooled entity is reused.
   */
  private getOrCreateBuffMgr(): BuffManager | undefined {
    if (!this._isActive) return undefined;
    this.buffMgr ??= new BuffManager(this);
    return this.buffMgr;
  }

  addSkill(id: number, isAuto = true, isStart = false): BaseSkill | undefined {
    this.skillMgr ??= new SkillManager(this);
    return this.skillMgr.add(id, isAuto, isStart);
  }

  addSkillByData(row: BagSkillRow, isAuto = true, isStart = false): BaseSkill | undefined {
    this.skillMgr ??= new SkillManager(this);
    return this.skillMgr.addByData(row, isAuto, isStart);
  }

  /** Adds the skill and the buff that a hero, pet or turret has from the start. */
  protected addStartingSkillAndBuff(row: Readonly<RoleUnlockRow> | null): void {
    if (row?.startSkill) this.addSkill(row.startSkill, true, true);
    if (row?.startBuff) this.addBuff(row.startBuff);
  }

  /** Creates a new hit. The returned object is reused for the next hit, so copy it to keep it. */
  getHurt(multiplier = 1): Hurt.Data {
    const { atk, crit, CritNum } = this.property?.cut ?? DefaultData;
    this._tempHurtData ??= Hurt.Pool.pop();
    return this._tempHurtData.set({
      baseVal: this.buffMgr?.isDisarm ? 0 : atk * multiplier,
      critValRate: CritNum,
      critRate: crit,
      owner: this,
      ownerSkill: null,
      hitBack: 0,
      bulletVo: null,
    });
  }

  /** Called when the entity has used a skill. */
  onSkill(_skill: BaseSkill, _argument?: unknown): void {}
  /** Called when the entity has killed a monster of this type. */
  onKill(_kind: MonsterRow): void {}

  // ── Visual effects

  /** Returns the parent node for effects. Tier 1 is below the body, all other tiers are above it. */
  getShowTier(tier: number): Node | null {
    return tier === 1 ? this.botEffectBox : this.topEffectBox;
  }

  removeEffectBox(): void {
    for (const box of [this.botEffectBox, this.topEffectBox]) {
      box?.children.forReverse((effect) => {
        const entity = effect.getComponent(BaseEntity);
        if (entity) entity.removeEntityToUpdate();
        else effect.destroy();
      });
    }
  }

  // ── Art and animations

  /** Called when the size of the entity's art is known. */
  onNewSize(_size: Size): void {}
  /** Loads the entity's art. Subclasses implement this. */
  setAmClip(): void {}

  /**
   * Adjusts the collider to the size of the art, and moves life bars, effects and the starting point of bullets
   * accordingly.
   */
  protected fitColliderToArt({ width, height }: Size): void {
    const size = new Size(width * this.colliderScaleSet.w, height * this.colliderScaleSet.h);
    this.node.setContentSize(size);
    this.collider?.setSize(size);
    this.collider?.offset.setVal(0, size.height / 2);
    this.radius = size.width / 2;
    this._haedPosition.setVal(0, size.height * this.node.scale);
    this._bodyPosition.setVal(0, this._haedPosition.y / 2);
    this.botEffectBox?.setPosition(0, size.height / 2);
    this.topEffectBox?.setPosition(0, size.height / 2);
    this.skillMgr?.launchPoint.set(this._bodyPosition);
  }

  resetCollider(size: number): void {
    this.collider?.setSize(new Size(size, size));
  }

  /** Plays an animation of the skeleton, but doesn't restart one that is already looping. */
  setAnimation(name: string, loop = false): TrackEntry | null {
    if (!this.mySkeleton || (loop && this.mySkeleton.animation === name)) return null;
    return this.mySkeleton.setAnimation(0, name, loop);
  }

  /**
   * Plays a frame animation if the entity has any, otherwise an animation of its skeleton. Frame animations always
   * loop.
   */
  playAction(name: string, loop = false): void {
    if (this.myAm) this.myAm.play(name);
    else this.setAnimation(name, loop);
  }

  /**
   * Adds a frame animation to the art. `frames` is a JSON array with the start of the image paths and the range of
   * image numbers, such as ["path/image_", "0-15"].
   */
  async getAmClip(name: string, clipName: string, frames: string, rate = 10): Promise<AnimationClip> {
    this.myAm ??= this.roleNode!.getORaddComponent(Animation);
    this.myAm.wrapMode = WrapMode.LOOP;
    this.myAmName = name;
    const [start, range] = JSON.parse(frames) as [string, string];
    const [first, last] = range.split('-').map(Number);
    const path = Array.from({ length: last - first + 1 }, (_, i) => `${start}${first + i}`);
    const clip = await this.game!.getAmClip({
      assetName: `${name}_${clipName}`,
      amName: clipName,
      path,
      frame_time: rate,
    });
    this.myAm.addClip(clip, clipName);
    return clip;
  }

  cleanAmClip(): void {
    this.myAm?.clips.forReverse((clip) => this.myAm!.removeClip(clip.name));
  }

  /** Subclasses may correct the position before the entity moves there, for example to keep it inside the field. */
  enforceNonPeretration(_position: Point): void {}
}
