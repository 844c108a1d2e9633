import { Component, component, field, Node, Rect, Size, Vec2 } from '#engine';
import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { ColliderType } from './ColliderType';
import { FColliderManager } from './FColliderManager';

/** The shape with which an entity meets others; its kinds say which one. */
@component('FCollider')
export class FCollider extends Component {
  private static _baseId = 1;

  /** The node whose entity hears of its contacts; by default its own. */
  @field(Node) listenCom: Node | null = null;
  /** For the game, to tell colliders apart. */
  @field(Number) tag = 0;
  /** Centre of a box or circle, shift of a polygon's points. */
  @field(Vec2) offset = new Vec2();
  isConvex = true;
  /** Entities that come back from the pool switch it on themselves. */
  isActive = true;
  /** New at every registration. */
  colliderId = 0;
  /** Who hears of its contacts. */
  comp: BaseEntity | null = null;
  /** Whom it touches, with the latest pass in which it did. */
  readonly contactMap = new Map<FCollider, number>();

  /** Smallest upright rectangle around the shape in world space. */
  readonly aabb = new Rect();
  /** Corners in world space; circles have none. */
  readonly worldPoints: Vec2[] = [];
  /** Of convex shapes: from each corner to the next. */
  readonly worldEdge: Vec2[] = [];
  /** Its box is its shape. */
  isUpright = false;
  /** As the prefab made it: who changes the size of a pooled collider finds it here. */
  readonly designSize = new Size();

  get type(): ColliderType {
    return ColliderType.Box;
  }

  override onEnable(): void {
    this.manager.addCollider(this);
    this.bind();
  }

  override onDisable(): void {
    this.unscheduleAllCallbacks();
    this.manager.removeCollider(this);
  }

  /** With a delay, after so many seconds of real time. */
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

  /** Puts the shape where the node stands now. */
  updateShape(): void {}

  /** The world in which it meets others. */
  protected get manager(): FColliderManager {
    return FColliderManager.instance;
  }

  private bind(): void {
    const entity = (this.listenCom ?? this.node).getComponent('BaseEntity') as BaseEntity | null;
    this.setComp(entity);
    if (!this.listenCom || !entity) return;
    entity.collider ??= this;
    entity.colliders ??= [];
    entity.colliders.add(this);
  }

  /** The box of its corners, and the ways between them. */
  protected outline(): void {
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
