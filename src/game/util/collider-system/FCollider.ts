import { Component, component, field, Node, Rect, Size, Vec2 } from '#engine';
import type { BaseEntity } from '#game/module/fight/entity/BaseEntity';
import { ColliderType } from './ColliderType';
import { FColliderManager } from './FColliderManager';

/** A contact of one collider with another. */
export interface Contact {
  readonly other: FCollider;
  /** The pass that last saw the two touch. */
  seen: number;
}

/** The shape with which an entity meets others. It is off until its entity switches it on. */
@component('FCollider')
export class FCollider extends Component {
  /** Ids are never given twice. */
  private static _baseId = 1;

  /** Whose entity hears of its contacts, when that isn't its own node's. */
  @field(Node) listenCom: Node | null = null;
  /** Centre of a box or circle, shift of a polygon's points. */
  @field(Vec2) offset = new Vec2();
  isConvex = true;
  isActive = true;
  /** New at every registration. */
  colliderId = 0;
  /** The entity that hears of its contacts. */
  comp: BaseEntity | null = null;
  /** Smallest upright rectangle around the shape, in world space. */
  readonly aabb = new Rect();
  /** By the other's id. */
  readonly contactMap = new Map<number, Contact>();
  /** The places of its leaves among those of the last pass. */
  readonly cindex: number[] = [];
  /** As the prefab made it: pooled entities that change their size begin with it. */
  readonly designSize = new Size();

  get type(): ColliderType {
    return ColliderType.Box;
  }

  get position(): Vec2 {
    return this.node.position;
  }

  get x(): number {
    return this.aabb.x;
  }

  get y(): number {
    return this.aabb.y;
  }

  get width(): number {
    return this.aabb.width;
  }

  get height(): number {
    return this.aabb.height;
  }

  override onEnable(): void {
    FColliderManager.instance.addCollider(this);
    this.bind();
  }

  override onDisable(): void {
    this.unscheduleAllCallbacks();
    this.isActive = false;
    FColliderManager.instance.removeCollider(this);
  }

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

  /** A new identity at each registration. */
  initCollider(): void {
    this.colliderId = FCollider._baseId++;
  }

  /** Puts the shape where its node stands now. */
  updateShape(): void {}

  private bind(): void {
    const entity = (this.listenCom ?? this.node).getComponent('BaseEntity') as BaseEntity | null;
    this.setComp(entity);
    if (!this.listenCom || !entity) return;
    entity.collider ??= this;
    entity.colliders ??= [];
    entity.colliders.add(this);
  }
}
