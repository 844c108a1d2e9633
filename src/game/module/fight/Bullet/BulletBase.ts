import { component, field, Size, Tween, Vec2 } from '#engine';
import type { BuffRow } from '#game/config/BuffCfg';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { CampType, EntityType } from '#game/module/fight/entity/BaseEntity';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import type { FCollider } from '#game/util/collider-system/FCollider';
import type { BulletVo } from './BulletVo';
import { BulletVoPool } from './BulletVoPool';
import { type Flames, ShotLook } from './ShotLook';

/** A shot with this pierce budget passes through everybody. */
const UNLIMITED = 900;
const PROCESS_SECONDS = 0.1;
const PROCESS_TIMES = 1000;
const HIT_EFFECTS = 'entity/fight/effect/';
const HIT_EFFECT_SECONDS = 0.5;
/** Each heat makes it larger by this part. */
const HOTTER = 0.12;
/** Shots that follow one another are seen so far beside their way, in turns. */
const BESIDE = [-22, 22, 0];
/** From a shot's middle to what its tip has struck. */
const TIP = 60;
const square = new Size();

/** A shot: it rests where it was spawned, ages, and hurts whom it touches. Kinds say how it flies. */
@component('BulletBase')
export class BulletBase extends OrganismBase {
  /** Spin in degrees a second, clockwise. */
  @field(Number) isRotate = 0;
  /** It never turns to where it flies. */
  @field(Boolean) isBanRotate = false;
  /** Ids of everybody whom this shot has hurt. */
  readonly hitID = new Set<number>();
  /** Null once it was released: the record may serve another shot by then. */
  private _vo: BulletVo | null = null;
  private _onCollisionCall: ((target: OrganismBase) => void) | null = null;
  private look: ShotLook | undefined;
  private processTimer: Watcher | undefined;

  get vo(): BulletVo {
    return this._vo!;
  }

  belongsTo(skill: BaseSkill): boolean {
    return this._vo?.belongSkill === skill;
  }

  /** Called with everybody whom it touches. */
  set onCollisionCall(callback: ((target: OrganismBase) => void) | null) {
    this._onCollisionCall = callback;
  }

  override get settingScale(): number {
    return this._vo?.scale ?? 1;
  }

  /** Takes the record of a new shot. Kinds put their own fields back here, too. */
  setBulletVo(vo: BulletVo): void {
    this._vo = vo;
    this.property ??= new Property.Vo(this);
    this.property.set({ speed: vo.speed, atk: vo.hurt.baseVal, hp: 1 });
    this.updateProperty();
    this.node.angle = 0;
    // What threatens the hero is never hidden by what he shoots.
    this.node.zIndex = vo.campType === CampType.Two ? 1 : 0;
    if (!this.isBanRotate) this.updateDir();
    this.look ??= new ShotLook(this.node);
    this.look.show(vo.cfg, vo.heat, this.flames);
    const { belongSkill } = vo;
    if (belongSkill.audioID) Manager.audio.playAudio(belongSkill.audioID);
    if (belongSkill.subSkill.some(({ release }) => release === GameSeting.Release.Process))
      this.startProcess();
  }

  /** For the n-th of those that follow one another: twelve that cover each other look like six. */
  stepAside(place: number): void {
    if (!this.isRotate) this.look?.stepAside(BESIDE[place % BESIDE.length]!);
  }

  /** How it burns when it is strong: behind it, or all around; null: never. */
  protected get flames(): Flames | null {
    return this.isRotate ? 'spin' : 'way';
  }

  override init(): void {
    // Before the entity's own part, which switches the colliders of all others on.
    this.entityType = EntityType.Bullet;
    super.init();
    this.hitID.clear();
    this.initCollider();
  }

  /** Of the record's size, else as designed. */
  initCollider(): void {
    const { size } = this.vo;
    this.collider?.setSize(size ? square.setVal(size, size) : this.collider.designSize);
  }

  /** The art points up. */
  override updateDir(): void {
    const { x, y } = this.vo.shootDir;
    if (x || y) this.node.angle = (Math.atan2(-x, y) * 180) / Math.PI;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.age(dt)) this.fly(dt);
  }

  /** A kind's movement, once a frame while the shot lives. */
  protected fly(_dt: number): void {}

  /** Along its direction. A shot whose life is negative rests. */
  protected advance(dt: number): void {
    const { node, maxSpeed, vo } = this;
    if (vo.lifeTime < 0) return;
    node.setPosition(node.x + vo.shootDir.x * maxSpeed * dt, node.y + vo.shootDir.y * maxSpeed * dt);
  }

  /** Whether it goes on living. */
  private age(dt: number): boolean {
    const vo = this._vo;
    if (!vo || this.isDead) return false;
    if (vo.lifeTime < 0) return true;
    this.node.angle -= this.isRotate * dt;
    if (vo.isForever) return true;
    vo.lifeTime -= dt;
    if (vo.lifeTime > 0) return true;
    this.bulletExit(GameSeting.Release.TimeEnd);
    this.setDead();
    return false;
  }

  /** Turns to where it flies, unless it spins or was told not to. */
  protected faceWay(): void {
    if (!this.isBanRotate && !this.isRotate) this.updateDir();
  }

  /** The next update ends it. */
  protected expire(): void {
    this.vo.lifeTime = 0;
  }

  /** True when the shot took note of the other. */
  onCollisionEnter(other: FCollider, _own: FCollider): boolean {
    const target = other.comp as OrganismBase | null;
    if (!this.isFoe(target) || this.vo.ignore.includes(target.ID)) return false;
    this.setHurt(target);
    const { crossNum } = this.vo;
    if (crossNum < UNLIMITED && this.hitID.size >= crossNum) {
      this.bulletExit(GameSeting.Release.HitEnd, target);
      this.setDead();
    }
    this.bulletExit(GameSeting.Release.Hit, target);
    this._onCollisionCall?.(target);
    return true;
  }

  /** Only lasting skills hurt whom their shots rest on; the hurt's own cooldown sets the rhythm. */
  onCollisionStay(other: FCollider, _own: FCollider): void {
    const target = other.comp as OrganismBase | null;
    if (this.isFoe(target) && this.vo.skillCfg.dur) this.setHurt(target);
  }

  protected isFoe(target: OrganismBase | null): target is OrganismBase {
    return !!target && !!this._vo && !this.isDead && this._vo.atkCamp.includes(target.campType);
  }

  setHurt(target: OrganismBase): void {
    const { hurt, belongSkill, hitAudioId } = this.vo;
    hurt.hitPos.set(this.position);
    // The last target may have refused its sparks, as gates do.
    hurt.hasBehitEffect = true;
    if (!target.behit(hurt)) return;
    belongSkill.excuteBuffToEnemy(target, GameSeting.Release.Hit);
    if (hitAudioId) Manager.audio.playAudio(hitAudioId);
    this.hitID.add(target.ID);
  }

  /** Fires the skill's sub-skills of a release point. */
  bulletExit(release: GameSeting.Release, target?: OrganismBase): void {
    const { belongSkill, skillCfg, shootDir } = this.vo;
    const pos = this.position.clone();
    const ignoreID = target ? [this.ID, target.ID] : [this.ID];
    belongSkill.checkSubSkill(release, { pos, start: target ?? this, ignoreID });
    if (release !== GameSeting.Release.HitEnd || !skillCfg.hitEffect || !this.vo.hurt.hasBehitEffect) return;
    const tip = new Vec2(pos.x + TIP * shootDir.x, pos.y + TIP * shootDir.y);
    const { game } = this;
    // Below the damage that it deals: numbers stay readable.
    const look = { parent: game?._topEffectNode, scale: 1 + HOTTER * this.vo.heat };
    void game?.showEffectByType(HIT_EFFECTS + skillCfg.hitEffect, tip, true, HIT_EFFECT_SECONDS, look);
  }

  setDead(): void {
    if (!this.isDead) this.isDead = true;
  }

  /** The shot's record itself. */
  override getHurt(): Hurt.Data {
    return this.vo.hurt;
  }

  override OnBuff(buff?: BuffRow): void {
    super.OnBuff(buff);
    if (this._vo) this._vo.hurt.baseVal = this.property!.cut.atk;
  }

  override unuse(): void {
    this.node.opacity = 0;
    this.processTimer?.cancel();
    this._onCollisionCall = null;
    if (this._vo) {
      // Turns of its flight: the vector goes on to another shot.
      Tween.stopAllByTarget(this._vo.shootDir);
      BulletVoPool.despawn(this._vo);
    }
    this._vo = null;
    super.unuse();
  }

  private startProcess(): void {
    const fire = (): void => {
      const data = { pos: this.position.clone(), start: this };
      this.vo.belongSkill.checkSubSkill(GameSeting.Release.Process, data);
    };
    this.processTimer = this.delayByGame(fire, PROCESS_SECONDS, PROCESS_TIMES);
  }
}
