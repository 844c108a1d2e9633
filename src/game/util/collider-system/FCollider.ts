import { Component, component, field, Node, Rect, Size, Vec2 } from '#engine';
import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { ColliderType } from './ColliderType';
import { FColliderManager } from './FColliderManager';

/** The shape of an entity for collision detection. Subclasses define the type of shape. */
@component('FCollider')
export class FCollider extends Component {
  private static _baseId = 1;

  /** The node whose entity is notified of contacts. By default, it is the collider's own node. */
  @field(Node) listenCom: Node | null = null;
  /** Lets the game distinguish between colliders. */
  @field(Number) tag = 0;
  /** Centre of a box or circle, or displacement of a polygon's points. */
  @field(Vec2) offset = new Vec2();
  isConvex = true;
  /**
   * Whether the collider can touch others. Entities that are reused from the pool have to set this to true themselves.
   */
  isActive = true;
  /** Changes each time the collider is registered. */
  colliderId = 0;
  /** The entity that is notified of contacts. */
  comp: BaseEntity | null = null;
  /** The colliders that this one touches, with the latest pass in which each contact was detected. */
  readonly contactMap = new Map<FCollider, number>();

  /** The smallest axis-aligned rectangle around the shape, in world space. */
  readonly aabb = new Rect();
  /** The corners in world space. Empty for circles. */
  readonly worldPoints: Vec2[] = [];
  /** The vector from each corner to the next one, for convex shapes. */
  readonly worldEdge: Vec2[] = [];
  /** Whether the shape is identical to its bounding box. */
  isAxisAligned = false;
  /** The size in the prefab. It is kept for code that changes the size of a pooled collider. */
  readonly designSize = new Size();

  get type(): ColliderType {
    return ColliderType.Box;
  }

  override onEnable(): void {
    this.manager.addCollider(this);
    this.bindEntity();
  }

  override onDisable(): void {
    this.unscheduleAllCallbacks();
    this.manager.removeCollider(this);
  }

  /** Switches the collider on or off, after a delay in seconds of real time if there is one. */
  setActive(on = true, delay = 0): this {
    if (on === this.isActive) return this;
    if (delay > 0) this.scheduleOnce(() => this.setActive(on), delay);
    else this.isActive = on;
    return this;
  }

  setSize(_size: Size): void {}

  setComp(entity: BaseEntity | null): void {
    this.comp = entity;
  }

  initCollider(): void {
    this.colliderId = FCollider._baseId++;
  }

  /** Updates the shape in world space to the node's current position. */
  updateShape(): void {}

  /** The collision world that contains this collider. */
  protected get manager(): FColliderManager {
    return FColliderManager.instance;
  }

  private bindEntity(): void {
    const entity = (this.listenCom ?? this.node).getComponent('BaseEntity') as BaseEntity | null;
    this.setComp(entity);
    if (!this.listenCom || !entity) return;
    entity.collider ??= this;
    entity.colliders ??= [];
    entity.colliders.add(this);
  }

  /** Updates the bounding box and the edges from the corners. */
  protected updateBounds(): void {
    const { aabb, worldPoints, worldEdge } = this;
    let left = Number.POSITIVE_INFINITY;
    let bottom = Number.POSITIVE_INFINITY;
    let right = Number.NEGATIVE_INFINITY;
    let top = Number.NEGATIVE_INFINITY;
    for (let i = 0; i < worldPoints.length; i++) {
      const { x, y } = worldPoints[i];
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < bottom) bottom = y;
      if (y > top) top = y;
      const next = worldPoints[i + 1 < worldPoints.length ? i + 1 : 0];
      worldEdge[i].setVal(next.x - x, next.y - y);
    }
    aabb.x = left;
    aabb.y = bottom;
    aabb.width = right - left;
    aabb.height = top - bottom;
  }
}
