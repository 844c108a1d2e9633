import { Component, component, type Node, type Point, Tween, Vec2 } from '#engine';
import type { TimerOwner, Watcher } from '#game/framework/time/TimeDelay';
import { Game } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { FCollider } from '#game/util/collider-system/FCollider';
import { CampType } from './CampType';
import { EntityType } from './EntityType';

export { CampType, EntityType };

/**
 * Base class of everything that takes part in a fight. An entity is a component on a pooled node. It has an ID and a
 * camp, and the world removes it after its death.
 */
@component('BaseEntity')
export class BaseEntity extends Component {
  /** ID of the next entity. It is never reset, so that IDs stay unique for the whole session. */
  private static nextVaildID = 1;

  /** Seconds between the entity's death and its removal. */
  removeTime = 0;
  collider: FCollider | null = null;
  /** Colliders on child nodes that report to this entity. */
  colliders?: FCollider[];
  /** Width and height of the collider as fractions of the art's size. */
  colliderScaleSet = { w: 1, h: 1 };
  atkCamp = CampType.Not;
  entityType = EntityType.DefauleEntity;
  /** Radius of the body, which is used for attack ranges and collisions. */
  radius = 32;
  /** Whether flocking behaviours (cohesion, separation and alignment) treat this entity as a neighbour. */
  isTag = false;
  /** Direction in which the art was drawn: 1 = facing left, -1 = facing right. */
  roleDir: 1 | -1 = 1;
  /** Cell of the target grid in which the entity is located. */
  mapPos: Point = { x: 0, y: 0 };

  protected _id = -1;
  protected _isDead = false;
  /** Seconds since the entity's death. */
  protected _rTime = 0;
  protected _isActive = false;
  protected _campType = CampType.Not;
  protected _horDir = 1;
  /** Offset from the node to the entity's head. */
  protected readonly _haedPosition = new Vec2();
  /** Offset from the node to the centre of the body. */
  protected readonly _bodyPosition = new Vec2();
  private readonly _position = new Vec2();
  private timerOwner = new EntityTimerOwner(this, -1);

  /** The ID changes each time the pooled entity is reused. */
  get ID(): number {
    return this._id;
  }

  get game(): typeof Game.mgr {
    return Game.mgr;
  }

  get isDead(): boolean {
    return this._isDead;
  }

  set isDead(dead: boolean) {
    this._isDead = dead;
    this._rTime = 0;
    this.collider?.setActive(!dead);
  }

  get isActive(): boolean {
    return this._isActive && !this._isDead && this.isValid;
  }

  set isActive(on: boolean) {
    this._isActive = on;
  }

  get areTimersStopped(): boolean {
    return !this.isActive;
  }

  get campType(): CampType {
    return this._campType;
  }

  set campType(camp: CampType) {
    this._campType = camp;
    this.atkCamp = camp === CampType.Two ? CampType.One : CampType.Two;
  }

  /** The returned vector is reused, so clone it to keep it. */
  get position(): Vec2 {
    return this._position.setVal(this.node.x, this.node.y);
  }

  get haedPosition(): Vec2 {
    return this.position.add(this._haedPosition);
  }

  get bodyPosition(): Vec2 {
    return this.position.add(this._bodyPosition);
  }

  /** Position relative to the centre of the screen, in screen units. */
  get uiPosition(): Vec2 {
    const { position, cutZoomRatio } = this.game!.gameCamera;
    return this.position.sub(position).mulSelf(cutZoomRatio);
  }

  get scale(): number {
    return this.node.scale;
  }

  get angle(): number {
    return this.node.angle;
  }

  get settingScale(): number {
    return 1;
  }

  get horDir(): number {
    return this._horDir;
  }

  /** Direction that the entity faces: 1 = left, -1 = right. */
  set horDir(direction: number) {
    this._horDir = direction;
    const { nodeToFlip } = this;
    if (nodeToFlip) nodeToFlip.scaleX = direction * Math.abs(nodeToFlip.scaleX) * this.roleDir;
  }

  /** The node that is mirrored when the entity turns around. */
  protected get nodeToFlip(): Node | null | undefined {
    return this.node.children[0];
  }

  /** Moves the entity. Positions that aren't finite are ignored. */
  setPosition(position: Point): void {
    if (Number.isFinite(position.x) && Number.isFinite(position.y))
      this.node.setPosition(position.x, position.y);
  }

  override onLoad(): void {
    this.collider ??= this.getComponent(FCollider);
  }

  /** Prepares the pooled entity for its next use. Call this after setting the entity's data. */
  init(): void {
    this._id = BaseEntity.nextVaildID++;
    this.timerOwner = new EntityTimerOwner(this, this._id);
    this._isDead = false;
    this._isActive = true;
    this.radius = this.node.width / 2;
    // Bullets enable their colliders themselves.
    if (this.entityType !== EntityType.Bullet) this.delayByGame(() => this.collider?.setActive(true));
  }

  onUpdate(dt: number): void {
    if (!this._isDead) return;
    this._rTime += dt;
    if (this._rTime > this.removeTime) this.removeEntityToUpdate();
  }

  /** Called when the entity is hit. Returns undefined if the hit has no effect. */
  behit(_hurt: Hurt.Data): Hurt.Data | undefined {
    return undefined;
  }

  /**
   * Hides the entity immediately. At the next update, the world removes it from all lists and returns its node to the
   * pool.
   */
  removeEntityToUpdate(): void {
    this.unuse();
    this.game?.pushToDestroyList(this);
  }

  unuse(): void {
    this.node.removeListenersOf(this.node);
    this.node.setActive(false);
    this.cleanEvent();
  }

  reuse(): void {
    this.node.setActive(true);
  }

  cleanEvent(): void {
    this._isActive = false;
    Tween.stopTweensOf(this.node);
    this.collider?.setActive(false);
    this.unscheduleAllCallbacks();
  }

  override onDestroy(): void {
    this.cleanEvent();
  }

  /**
   * Schedules a callback in real time. The interval and the delay are divided by the game speed at the time of the
   * call.
   */
  override schedule(callback: (dt: number) => void, interval = 0, repeat?: number, delay = 0): void {
    const speed = this.game?.gameSpeed || 1;
    super.schedule(callback, interval / speed, repeat, delay / speed);
  }

  /**
   * Calls the callback every `delay` seconds of game time, `repeat` times in total (-1 = forever). The timer stops when
   * the entity dies or is removed.
   */
  delayByGame(callback: (entity: this) => void, delay = 0, repeat = 1): Watcher | undefined {
    return this.game?.timeDelay.delay(delay, () => callback.call(this, this), null, this.timerOwner, repeat);
  }
}

/**
 * Ends the timers of a pooled entity when the entity dies or is removed. Each use of the entity gets a new object, so
 * that old timers also end if the entity has already been reused.
 */
class EntityTimerOwner implements TimerOwner {
  constructor(
    private readonly entity: BaseEntity,
    private readonly id: number,
  ) {}

  get areTimersStopped(): boolean {
    return this.entity.ID !== this.id || !this.entity.isActive;
  }
}
