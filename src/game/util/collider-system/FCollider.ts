import { Component, component, field, Node, Rect, Size, Vec2 } from '#engine';
import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { ColliderType } from './ColliderType';
import { FColliderManager } from './FColliderManager';

const NO_CORNERS = new Float64Array(0);

/** Base class of the shapes that entities use for collision detection. */
@component('FCollider')
export class FCollider extends Component {
  private static _baseId = 1;

  /** The node whose entity is notified of contacts. If null, this is the collider's own node. */
  @field(Node) listenCom: Node | null = null;
  /** Number that identifies the type of collider, for example a fruit. */
  @field(Number) tag = 0;
  /** Centre of a box or circle, or offset of a polygon's points. */
  @field(Vec2) offset = new Vec2();
  isConvex = true;
  /** Whether the collider can touch others. An entity that is reused from the pool has to set this to true again. */
  isActive = true;
  /** Changes each time the collider is added to the collision world. */
  colliderId = 0;
  /** The entity that is notified of contacts. */
  comp: BaseEntity | null = null;
  /** The colliders that this one touches, each with the number of the pass in which the contact was last detected. */
  readonly contactMap = new Map<FCollider, number>();

  /** Bit mask with the group of the node, as of the latest pass. */
  groupBit = 0;
  /** The smallest axis-aligned rectangle around the shape, in world space. */
  readonly aabb = new Rect();
  /** x and y of each corner in world space. Empty for circles. */
  protected cornerCoordinates = NO_CORNERS;
  private readonly corners: Vec2[] = [];
  private readonly edges: Vec2[] = [];
  /** Whether `corners` and `edges` are outdated. They are only updated when they are needed. */
  private areCornersStale = true;
  /** Whether the shape is identical to its bounding box. */
  isAxisAligned = false;
  /** Size in the prefab, for code that changes the size of pooled colliders. */
  readonly designSize = new Size();

  get type(): ColliderType {
    return ColliderType.Box;
  }

  /** The corners in world space. Empty for circles. */
  get worldPoints(): readonly Vec2[] {
    if (this.areCornersStale) this.updateCorners();
    return this.corners;
  }

  /** Vectors from each corner to the next one, for convex shapes. */
  get worldEdge(): readonly Vec2[] {
    if (this.areCornersStale) this.updateCorners();
    return this.edges;
  }

  override onEnable(): void {
    this.manager.addCollider(this);
    this.bindEntity();
  }

  override onDisable(): void {
    this.unscheduleAllCallbacks();
    this.manager.removeCollider(this);
  }

  /** Switches the collider on or off. The optional delay is in seconds of real time. */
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

  /** Updates the shape in world space after the node may have moved. */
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

  /** Updates the bounding box. Subclasses call this after changing `cornerCoordinates`. */
  protected onCornersMoved(): void {
    const { aabb, cornerCoordinates } = this;
    let left = Number.POSITIVE_INFINITY;
    let bottom = Number.POSITIVE_INFINITY;
    let right = Number.NEGATIVE_INFINITY;
    let top = Number.NEGATIVE_INFINITY;
    for (let i = 0; i < cornerCoordinates.length; i += 2) {
      const x = cornerCoordinates[i];
      const y = cornerCoordinates[i + 1];
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < bottom) bottom = y;
      if (y > top) top = y;
    }
    aabb.x = left;
    aabb.y = bottom;
    aabb.width = right - left;
    aabb.height = top - bottom;
    this.areCornersStale = true;
  }

  private updateCorners(): void {
    const { corners, edges, cornerCoordinates } = this;
    const count = cornerCoordinates.length / 2;
    this.areCornersStale = false;
    corners.length = edges.length = Math.min(corners.length, count);
    for (let i = 0; i < count; i++) {
      const x = cornerCoordinates[2 * i];
      const y = cornerCoordinates[2 * i + 1];
      const next = i + 1 < count ? i + 1 : 0;
      corners[i] ??= new Vec2();
      edges[i] ??= new Vec2();
      corners[i].setVal(x, y);
      edges[i].setVal(cornerCoordinates[2 * next] - x, cornerCoordinates[2 * next + 1] - y);
    }
  }
}
