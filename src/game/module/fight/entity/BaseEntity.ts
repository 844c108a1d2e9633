import { Component, component, type Point, Vec2 } from '#engine';
import type { Watcher } from '#game/manager/TimeDelay';
import { Game } from '#game/module/fight/Game';
import type { Hurt } from '#game/module/fight/util/Hurt';
import type { FCollider } from '#game/util/collider-system/FCollider';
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
  protected readonly _haedPosition = new Vec2();
  protected readonly _bodyPosition = new Vec2();
  private readonly _position = new Vec2();

  /** New for every life. */
  get ID(): number {
    return this._id;
  }

  get game() {
    return Game.mgr;
  }

  get isDead(): boolean {
    return this._isDead;
  }

  set isDead(dead: boolean) {
    this._isDead = dead;
  }

  get isActive(): boolean {
    return this._isActive && !this._isDead && this.isValid;
  }

  set isActive(on: boolean) {
    this._isActive = on;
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
    return this._position.set(this.node.position);
  }

  get haedPosition(): Vec2 {
    return this.position.add(this._haedPosition);
  }

  get bodyPosition(): Vec2 {
    return this.position.add(this._bodyPosition);
  }

  /** Where the screen shows it, from its centre. */
  get uiPosition(): Vec2 {
    return this.position.clone();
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

  /** 1 or -1. */
  set horDir(direction: number) {
    this._horDir = direction;
  }

  /** Places that aren't finite are ignored. */
  setPosition(place: Point): void {
    if (Number.isFinite(place.x) && Number.isFinite(place.y)) this.node.setPosition(place.x, place.y);
  }

  /** Begins a life: whoever spawns the entity calls it once its data is set. */
  init(): void {
    this._id = BaseEntity.nextVaildID++;
  }

  onUpdate(_dt: number): void {}

  /** Nothing when the hit doesn't count. */
  behit(_hurt: Hurt.Data): Hurt.Data | undefined {
    return undefined;
  }

  /** Hides it now; the world takes it out of its maps and gives the node back at its next update. */
  removeEntityToUpdate(): void {}

  unuse(): void {}

  reuse(): void {
    this.node.setActive(true);
  }

  cleanEvent(): void {}

  /** Runs in game time, and only in this life. */
  delayByGame(_callback: (entity: this) => void, _delay = 0, _repeat = 1): Watcher | undefined {
    return undefined;
  }
}
