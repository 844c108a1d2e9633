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

/** What an entity without buffs reads in place of their sums. */
export const nullMap = new TMap<number, number>();

const HEALED = new Color(0, 255, 0);
/** A second, on a phone that keeps up. */
const FRAMES = 60;

/** Everything with hit points: it can be hit, healed and strengthened, and uses skills. */
@component('OrganismBase')
export class OrganismBase extends MoveEntity {
  LifeBar: Sprite | null = null;
  /** Where it is pushed to; skills shoot along it. */
  forwardDirection = new Vec2();
  curHpProgress = 1;

  hurtMgr: Hurt.Mgr | null = null;
  /** From the first buff on. */
  buffMgr: BuffManager | null = null;
  /** From the first skill on. */
  skillMgr: SkillManager | null = null;
  botEffectBox: Node | null = null;
  topEffectBox: Node | null = null;
  petList: OrganismBase[] = [];

  /** The art. */
  roleNode: Node | null = null;
  mySkeleton: Skeleton | null = null;
  /** The art's look, for flashes. */
  _mals: MaterialInstance | null = null;
  myAm: Animation | null = null;
  myAmName = '';

  // biome-ignore lint/suspicious/noExplicitAny: each class has states for its own kind
  protected _stateMachine: State.Machine<any> | null = null;
  protected _level = 1;
  protected _nextLevelExp = 60;
  protected _levelExp = 1;
  protected _curHp = 0;
  protected _curArmor = 0;
  protected _parent: OrganismBase | null = null;
  /** Buffs, skills and cooldowns go on in steps of at least so many seconds; 0 = in every frame. */
  protected readonly _logicTime: number = 0.1;
  /** Seconds since the last logic step. */
  protected _dt = 0;
  /** The one record of its own hits. */
  private _tempHurtData: Hurt.Data | null = null;

  get canSkill(): boolean {
    return this.game?.canSkill ?? false;
  }

  /** Skills fire by themselves only meanwhile. */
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

  /** Its owner, who lists it among the pets. */
  get parent(): OrganismBase | null {
    return this._parent;
  }

  set parent(owner: OrganismBase | null) {
    this._parent?.petList.delete(this);
    owner?.petList.push(this);
    this._parent = owner;
  }

  protected override get art(): Node | null {
    return this.roleNode;
  }

  override onLoad(): void {
    super.onLoad();
    this.roleNode = this.node.getChildByName('role');
    this.mySkeleton = this.node.getComponentInChildren(Skeleton);
    const look = this.mySkeleton ?? this.roleNode?.getComponent(Sprite);
    this._mals = look?.getMaterial(0) ?? null;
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

  /** What it can do, once in the component's life; the global state runs beside the current one. */
  // biome-ignore lint/suspicious/noExplicitAny: each class has states for its own kind
  protected setStates(states: State.BaseModel<any>[], globalState?: State.BaseModel<any>): void {
    this._stateMachine = new State.Machine(this);
    for (const state of states) this._stateMachine.addState(state);
    if (globalState) this._stateMachine.registerGlobalState(globalState);
  }

  // ── Life

  override init(): void {
    super.init();
    this.node.setActive(true);
  }

  override onUpdate(dt: number): void {
    if (this.isActive) this.tick(dt);
    this.node.emit(ListenID.Fight_EntityUpdate, dt);
    this._stateMachine?.update(dt);
    super.onUpdate(dt);
  }

  /**
   * In whole steps: what is beyond them counts for the next one, or heroes would shoot less often on a slow phone. What
   * gathers while the world allows no skills is handed over in one piece.
   */
  private tick(dt: number): void {
    const { _logicTime } = this;
    this._dt += dt;
    if (this._dt <= _logicTime || !this.canSkill) return;
    const rest = _logicTime > 0 ? this._dt % _logicTime : 0;
    const gathered = this._dt - rest;
    this._dt = rest;
    // Each shot costs a turn: whoever acts in every frame has as many turns on a slow phone as on a quick one.
    const turns = _logicTime > 0 ? 1 : Math.max(1, Math.round(FRAMES * dt));
    for (let turn = 0; turn < turns; turn++) this.act(gathered / turns);
  }

  /** Its buffs, skills and hurts go on by so many seconds. */
  protected act(dt: number): void {
    this.buffMgr?.onUpdate(dt);
    this.skillMgr?.onUpdate(dt);
    this.hurtMgr?.onUpdate(dt);
  }

  override unuse(): void {
    if (this._tempHurtData) Hurt.Pool.push(this._tempHurtData);
    this._tempHurtData = null;
    this.isActive = false;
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

  /** It may go with the scene, without an end of its own. */
  override onDestroy(): void {
    this.skillMgr?.destroy();
    this.buffMgr?.destroy();
    super.onDestroy();
  }

  // ── Hit points

  get curHp(): number {
    return this._curHp;
  }

  /** Cut to the maximum, but not at 0. */
  set curHp(hp: number) {
    const most = this.maxAllHp;
    this._curHp = Math.min(hp, most);
    this.curHpProgress = most > 0 ? this._curHp / most : 0;
    if (this.LifeBar) this.LifeBar.fillRange = this.curHpProgress;
  }

  get curArmor(): number {
    return this._curArmor;
  }

  set curArmor(armor: number) {
    this._curArmor = armor;
  }

  /** Full hit points. */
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

  /** Heals by what the record would hurt. */
  treat(hurt: Hurt.Data): void {
    const amount = hurt.baseVal * (1 + (this.buffMgr?.getAttr(GameatrDefine.hpPer) ?? 0));
    this.curHp += amount;
    AlertManager.showHurtTips(Math.round(amount), { position: this.bodyPosition, color: HEALED });
  }

  addArmor(value: number, _flag = true): void {
    this.curArmor += value;
  }

  /** Shows that it was hit. */
  materialTwinkle(): void {}

  // ── Attributes, buffs, skills

  updateProperty(): void {
    this.property?.updateVo();
  }

  /** Its buffs have changed: that of the row, or all of them. */
  OnBuff(row?: BuffRow): void {
    const most = this.maxAllHp;
    const share = this.curHpProgress;
    this.updateProperty();
    this.skillMgr?.onBuff(row);
    if (row && !row.attr.includes(GameatrDefine.hp)) return;
    const gain = row ? this.maxAllHp - most : 0;
    // A lower maximum cuts by itself.
    this.curHp += gain > 0 ? gain * share : 0;
  }

  override addBuff(id: number, layers = 1): BuffItem | undefined {
    return this.takesBuffs()?.add(id, layers);
  }

  override addBuffByData(row: BuffRow, layers = 1): BuffItem | undefined {
    return this.takesBuffs()?.addByData(row, layers);
  }

  /** Shots may still mean one who has left: his next life must not begin with their buffs. */
  private takesBuffs(): BuffManager | undefined {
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

  /** The one record that it keeps, as a new hit: copy what outlives its next hit. */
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

  /** It has used a skill. */
  onSkill(_skill: BaseSkill, _argument?: unknown): void {}
  /** It has killed a monster of this kind. */
  onKill(_kind: MonsterRow): void {}

  // ── Effects on it

  /** 1 = beneath the body, else above it. */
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

  // ── Look

  /** Its art has this size. */
  onNewSize(_size: Size): void {}
  /** Loads its art. */
  setAmClip(): void {}

  /** Body, collider and the points where bars, effects and shots begin follow the art's size. */
  protected fitTo({ width, height }: Size): void {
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

  /** What loops already goes on. */
  setAnimation(name: string, loop = false): TrackEntry | null {
    if (!this.mySkeleton || (loop && this.mySkeleton.animation === name)) return null;
    return this.mySkeleton.setAnimation(0, name, loop);
  }

  /** Frames in place of a skeleton always loop. */
  playAction(name: string, loop = false): void {
    if (this.myAm) this.myAm.play(name);
    else this.setAnimation(name, loop);
  }

  /** Adds a clip to the art. `frames` is JSON: ["path and start of the pictures' names", "0-15"]. */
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

  // ── Movement

  /** May correct the place to which it is about to move. */
  enforceNonPeretration(_place: Point): void {}
}
