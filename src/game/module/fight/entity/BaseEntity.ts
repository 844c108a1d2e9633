import { Component, component, type Node, type Point, Tween, Vec2 } from '#engine';
import type { TimerOwner, Watcher } from '#game/framework/time/TimeDelay';
import { Game } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import { FCollider } from '#game/util/collider-system/FCollider';
import { CampType } from './CampType';
import { EntityType } from './EntityType';

export { CampType, EntityType };

/** Everything that lives in a fight: a pooled node with an identity, a side and an end that the world carries out. */
@component('BaseEntity')
export class BaseEntity extends Component {
  /** Never starts again, so that no two entities of a run share one. */
  private static nextVaildID = 1;

  /** Seconds that it stays when dead. */
  removeTime = 0;
  collider: FCollider | null = null;
  /** Those on child nodes that report to it. */
  colliders?: FCollider[];
  /** The collider's share of the art's size. */
  colliderScaleSet = { w: 1, h: 1 };
  atkCamp = CampType.Not;
  entityType = EntityType.DefauleEntity;
  /** Size for reach and targeting. */
  radius = 32;
  /** Mark of the group steering. */
  isTag = false;
  /** -1 for art that is drawn facing the other way. */
  roleDir: 1 | -1 = 1;
  /** Cell in the target grid. */
  mapPos: Point = { x: 0, y: 0 };

  protected _id = -1;
  protected _isDead = false;
  /** Seconds spent dead. */
  protected _rTime = 0;
  protected _isActive = false;
  protected _campType = CampType.Not;
  protected _horDir = 1;
  /** Offsets from the node. */
  protected readonly _haedPosition = new Vec2();
  protected readonly _bodyPosition = new Vec2();
  private readonly _position = new Vec2();
  private life = new Life(this, -1);

  /** New for every life. */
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

  get timersEnded(): boolean {
    return !this.isActive;
  }

  get campType(): CampType {
    return this._campType;
  }

  set campType(camp: CampType) {
    this._campType = camp;
    this.atkCamp = camp === CampType.Two ? CampType.One : CampType.Two;
  }

  /** In one vector of its own: copy what you keep. */
  get position(): Vec2 {
    return this._position.setVal(this.node.x, this.node.y);
  }

  get haedPosition(): Vec2 {
    return this.position.add(this._haedPosition);
  }

  get bodyPosition(): Vec2 {
    return this.position.add(this._bodyPosition);
  }

  /** Where the screen shows it, from its centre. */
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

  /** 1 as the art is drawn, -1 mirrored. */
  set horDir(direction: number) {
    this._horDir = direction;
    const { art } = this;
    if (art) art.scaleX = direction * Math.abs(art.scaleX) * this.roleDir;
  }

  /** What is mirrored when it turns round. */
  protected get art(): Node | null | undefined {
    return this.node.children[0];
  }

  /** A place that isn't finite is ignored. */
  setPosition(place: Point): void {
    if (Number.isFinite(place.x) && Number.isFinite(place.y)) this.node.setPosition(place.x, place.y);
  }

  override onLoad(): void {
    this.collider ??= this.getComponent(FCollider);
  }

  /** Begins a life: whoever spawns the entity calls it once its data is set. */
  init(): void {
    this._id = BaseEntity.nextVaildID++;
    this.life = new Life(this, this._id);
    this._isDead = false;
    this._isActive = true;
    this.radius = this.node.width / 2;
    // Shots switch theirs on themselves.
    if (this.entityType !== EntityType.Bullet) this.delayByGame(() => this.collider?.setActive(true));
  }

  onUpdate(dt: number): void {
    if (!this._isDead) return;
    this._rTime += dt;
    if (this._rTime > this.removeTime) this.removeEntityToUpdate();
  }

  /** Nothing when the hit doesn't count. */
  behit(_hurt: Hurt.Data): Hurt.Data | undefined {
    return undefined;
  }

  /** Hides it now; the world takes it out of its maps and gives the node back at its next update. */
  removeEntityToUpdate(): void {
    this.unuse();
    this.game?.pushToDestroyList(this);
  }

  unuse(): void {
    this.node.offTarget(this.node);
    this.node.setActive(false);
    this.cleanEvent();
  }

  reuse(): void {
    this.node.setActive(true);
  }

  cleanEvent(): void {
    this._isActive = false;
    Tween.stopAllByTarget(this.node);
    this.collider?.setActive(false);
    this.unscheduleAllCallbacks();
  }

  override onDestroy(): void {
    this.cleanEvent();
  }

  /** Runs in real time, at the pace of the fight's speed when it was asked for. */
  override schedule(callback: (dt: number) => void, interval = 0, repeat?: number, delay = 0): void {
    const speed = this.game?.gameSpeed || 1;
    super.schedule(callback, interval / speed, repeat, delay / speed);
  }

  /** Runs in game time (-1 = for ever), and only in this life. */
  delayByGame(callback: (entity: this) => void, delay = 0, repeat = 1): Watcher | undefined {
    return this.game?.timeDelay.delay(delay, () => callback.call(this, this), null, this.life, repeat);
  }
}

/** One life of a pooled entity: its timers end with it, whoever the entity is by then. */
class Life implements TimerOwner {
  constructor(
    private readonly entity: BaseEntity,
    private readonly id: number,
  ) {}

  get timersEnded(): boolean {
    return this.entity.ID !== this.id || !this.entity.isActive;
  }
}
