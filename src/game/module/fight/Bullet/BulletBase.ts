import { component, field, Size, Tween } from '#engine';
import { UNLIMITED_PIERCE_COUNT } from '#game/config/BagSkillCfg';
import type { BuffRow } from '#game/config/BuffCfg';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { CampType, EntityType } from '#game/module/fight/entity/BaseEntity';
import { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BaseSkill } from '#game/module/fight/skill/BaseSkill';
import { getRotationForDirection } from '#game/module/fight/skill/directions';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { Property } from '#game/module/fight/util/Property';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { BulletAppearance, type FlameStyle } from './BulletAppearance';
import type { BulletVo } from './BulletVo';
import { BulletVoPool } from './BulletVoPool';

const SUB_SKILL_INTERVAL_SECONDS = 0.1;
const MAX_SUB_SKILL_TRIGGERS = 1000;
const HIT_EFFECT_FOLDER = 'entity/fight/effect/';
const HIT_EFFECT_SECONDS = 0.5;
/** Amount by which the hit effect's scale increases with each flame level of the bullet. */
const HIT_EFFECT_SCALE_PER_FLAME_LEVEL = 0.12;
/**
 * Horizontal offsets for the images of bullets that are fired at the same time. The bullets use the offsets in turn.
 */
const BULLET_X_OFFSETS_IN_VOLLEY = [-22, 22, 0];
/** Distance from a bullet's centre to its tip, where the hit effect appears. */
const BULLET_CENTER_TO_TIP_DISTANCE = 60;
const tempColliderSize = new Size();

/**
 * Base class of all bullets. A bullet has a limited lifetime and damages the targets that it touches. Subclasses define
 * how it moves. By default it stays where it was spawned. The tables don't use all subclasses yet.
 */
@component('BulletBase')
export class BulletBase extends OrganismBase {
  /** Clockwise spin in degrees per second, or 0 if the bullet doesn't spin. */
  @field(Number) isRotate = 0;
  /** Whether the bullet keeps its rotation instead of facing its direction of flight. */
  @field(Boolean) isBanRotate = false;
  /** IDs of all entities that this bullet has damaged. */
  readonly hitID = new Set<number>();
  /** Function that is called with each target that the bullet hits. */
  onCollisionCall: ((target: OrganismBase) => void) | null = null;
  /**
   * Null after the bullet was released to the pool, because another bullet may already be using the same data object.
   */
  private bulletData: BulletVo | null = null;
  private appearance: BulletAppearance | undefined;
  /** The prefab's value of `isRotate`, which a skill can change for a single flight. */
  private defaultSpin = 0;
  private subSkillTimer: Watcher | undefined;

  get vo(): BulletVo {
    return this.bulletData!;
  }

  belongsTo(skill: BaseSkill): boolean {
    return this.bulletData?.belongSkill === skill;
  }

  override get settingScale(): number {
    return this.bulletData?.scale ?? 1;
  }

  override onLoad(): void {
    super.onLoad();
    this.defaultSpin = this.isRotate;
  }

  /** Prepares the pooled bullet for its next flight. Subclasses also reset their own fields here. */
  setBulletVo(vo: BulletVo): void {
    this.bulletData = vo;
    this.isRotate = this.defaultSpin;
    this.property ??= new Property.Vo(this);
    this.property.set({ speed: vo.speed, atk: vo.hurt.baseVal, hp: 1 });
    this.updateProperty();
    this.node.angle = 0;
    // Draw enemy bullets in front of the player's bullets, so that they are always visible.
    this.node.zIndex = vo.campType === CampType.Two ? 1 : 0;
    if (!this.isBanRotate) this.updateDir();
    this.appearance ??= new BulletAppearance(this.node);
    this.appearance.show(vo.cfg, vo.flameLevel, this.flameStyle);
    const { audioID } = vo.belongSkill;
    if (audioID) Manager.audio.playAudio(audioID);
  }

  /**
   * Shifts the image of a volley's bullet to the side. Otherwise the images would overlap and look like fewer bullets.
   */
  shiftImageSideways(index: number): void {
    if (!this.isRotate)
      this.appearance?.setImageOffsetX(BULLET_X_OFFSETS_IN_VOLLEY[index % BULLET_X_OFFSETS_IN_VOLLEY.length]);
  }

  /**
   * Where a strong bullet has flames. `way` means a trail behind the bullet, `spin` means all around it, and null means
   * no flames.
   */
  protected get flameStyle(): FlameStyle | null {
    return this.isRotate ? 'spin' : 'way';
  }

  override init(): void {
    // Set the type before calling `super.init()`, which enables the colliders of all entities except bullets.
    this.entityType = EntityType.Bullet;
    super.init();
    this.hitID.clear();
    this.initCollider();
    // Start this timer after calling `super.init()`, which stops all earlier timers of the pooled bullet.
    if (this.vo.belongSkill.subSkill.some(({ release }) => release === GameSeting.Release.Process))
      this.startSubSkillTimer();
  }

  /** Gives the collider the size from the bullet's data, or the prefab's size if the data doesn't define one. */
  initCollider(): void {
    const { size } = this.vo;
    this.collider?.setSize(size ? tempColliderSize.setVal(size, size) : this.collider.designSize);
  }

  /** Rotates the bullet to face its direction of flight. At angle 0, its image points up. */
  override updateDir(): void {
    const { shootDir } = this.vo;
    if (shootDir.x || shootDir.y) this.node.angle = getRotationForDirection(shootDir);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.updateLifetime(dt)) this.updateMovement(dt);
  }

  /** Moves the bullet. Called every frame while the bullet is alive. */
  protected updateMovement(_dt: number): void {}

  /** Moves the bullet along its direction. A bullet with a negative lifetime stays where it is. */
  protected moveForward(dt: number): void {
    const { node, maxSpeed, vo } = this;
    if (vo.lifeTime < 0) return;
    node.setPosition(node.x + vo.shootDir.x * maxSpeed * dt, node.y + vo.shootDir.y * maxSpeed * dt);
  }

  /** Reduces the bullet's remaining lifetime, and returns whether it is still alive. */
  private updateLifetime(dt: number): boolean {
    const vo = this.bulletData;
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

  /** Rotates the bullet to face its direction of flight, unless it spins or keeps its rotation. */
  protected faceFlightDirection(): void {
    if (!this.isBanRotate && !this.isRotate) this.updateDir();
  }

  /** Removes the bullet at its next update. */
  protected expire(): void {
    this.vo.lifeTime = 0;
  }

  /** Called when the bullet touches something. Returns whether the bullet reacted to it. */
  onCollisionEnter(other: FCollider, _own: FCollider): boolean {
    const target = this.getValidTarget(other);
    if (!target || this.vo.ignore.includes(target.ID)) return false;
    this.setHurt(target);
    const { crossNum } = this.vo;
    if (crossNum < UNLIMITED_PIERCE_COUNT && this.hitID.size >= crossNum) {
      this.bulletExit(GameSeting.Release.HitEnd, target);
      this.setDead();
    }
    this.bulletExit(GameSeting.Release.Hit, target);
    this.onCollisionCall?.(target);
    return true;
  }

  /**
   * Damages targets that stay in contact with the bullet, but only if the skill has a duration. The hit's cooldown
   * limits how often this happens.
   */
  onCollisionStay(other: FCollider, _own: FCollider): void {
    const target = this.getValidTarget(other);
    if (target && this.vo.skillCfg.dur) this.setHurt(target);
  }

  /** Returns the collider's entity, or null if the bullet can't damage it. */
  protected getValidTarget({ comp }: FCollider): OrganismBase | null {
    if (!comp || this.isDead || !this.bulletData?.atkCamp.includes(comp.campType)) return null;
    return comp as OrganismBase;
  }

  setHurt(target: OrganismBase): void {
    const { hurt, belongSkill, hitAudioId } = this.vo;
    hurt.hitPos.set(this.position);
    // Reset this for every target, because some targets switch the hit effect off, for example the gates in mini-games.
    hurt.hasBehitEffect = true;
    if (!target.behit(hurt)) return;
    belongSkill.excuteBuffToEnemy(target, GameSeting.Release.Hit);
    if (hitAudioId) Manager.audio.playAudio(hitAudioId);
    this.hitID.add(target.ID);
  }

  /**
   * Triggers the sub-skills that the skill defines for the given moment. Also shows the hit effect if a hit ends the
   * bullet.
   */
  bulletExit(release: GameSeting.Release, target?: OrganismBase): void {
    const ignoreID = target ? [this.ID, target.ID] : [this.ID];
    this.vo.belongSkill.checkSubSkill(release, {
      pos: this.position.clone(),
      start: target ?? this,
      ignoreID,
    });
    if (release === GameSeting.Release.HitEnd) this.showHitEffect();
  }

  private showHitEffect(): void {
    const { game, position, vo } = this;
    const { skillCfg, shootDir, hurt } = vo;
    if (!game || !skillCfg.hitEffect || !hurt.hasBehitEffect) return;
    const tip = shootDir.mul(BULLET_CENTER_TO_TIP_DISTANCE).addSelf(position);
    // Place the effect behind the damage numbers, so that the numbers stay readable.
    const attributes = {
      parent: game._topEffectNode,
      scale: 1 + HIT_EFFECT_SCALE_PER_FLAME_LEVEL * vo.flameLevel,
    };
    void game.showEffectByType(
      HIT_EFFECT_FOLDER + skillCfg.hitEffect,
      tip,
      true,
      HIT_EFFECT_SECONDS,
      attributes,
    );
  }

  setDead(): void {
    this.isDead = true;
  }

  /** Returns the bullet's own hit data, not a copy. */
  override getHurt(): Hurt.Data {
    return this.vo.hurt;
  }

  override OnBuff(buff?: BuffRow): void {
    super.OnBuff(buff);
    if (this.bulletData) this.bulletData.hurt.baseVal = this.property!.cut.atk;
  }

  override unuse(): void {
    this.node.opacity = 0;
    this.subSkillTimer?.cancel();
    this.onCollisionCall = null;
    if (this.bulletData) {
      // Stop the tweens of the direction, because the next bullet reuses this vector.
      Tween.stopTweensOf(this.bulletData.shootDir);
      BulletVoPool.despawn(this.bulletData);
    }
    this.bulletData = null;
    super.unuse();
  }

  private startSubSkillTimer(): void {
    const triggerSubSkills = (): void => {
      const data = { pos: this.position.clone(), start: this };
      this.vo.belongSkill.checkSubSkill(GameSeting.Release.Process, data);
    };
    this.subSkillTimer = this.delayByGame(
      triggerSubSkills,
      SUB_SKILL_INTERVAL_SECONDS,
      MAX_SUB_SKILL_TRIGGERS,
    );
  }
}
