import type { Body, Fixture, Shape } from 'planck';
import { Component } from '../core/component';
import { component, field } from '../core/registry';
import { type Point, Vec2 } from '../core/vec2';
import { PIXELS_PER_PHYSICS_UNIT } from './pixelsPerPhysicsUnit';
import { RigidBody } from './RigidBody';

/**
 * Adds a shape to the rigid body of its node. If the node has no rigid body, a static one is added. Subclasses define
 * the type of shape.
 */
@component('PhysicsCollider')
export class PhysicsCollider extends Component {
  /** A number by which the game can distinguish colliders. */
  @field(Number) tag = 0;
  /** Position relative to the node's anchor point. */
  @field(Vec2) offset = new Vec2();
  @field(Number) density = 1;
  @field(Number) friction = 0.2;
  /** Fraction of its speed that a body keeps when it bounces, from 0 to 1. */
  @field(Number) restitution = 0;
  /** Whether the collider only detects contacts and lets other bodies pass through it. */
  @field(Boolean) sensor = false;

  private body: RigidBody | null = null;
  private fixtures: Fixture[] = [];
  private hasPendingChanges = false;
  private hasFixtures = false;
  private collisionMask = 0;
  private groupIndex = 0;

  /** Whether the node's components are notified of contacts. */
  get reportsContacts(): boolean {
    return this.body?.listensToContacts ?? false;
  }

  /** Must be called after changing the fields. The changes take effect in the next simulation step. */
  markFieldsChanged(): void {
    this.hasPendingChanges = true;
  }

  override handleEnabledChange(isEnabled: boolean): void {
    if (!isEnabled) return;
    this.body = this.node.getORaddComponent(RigidBody);
    this.body.colliders.add(this);
  }

  /**
   * Called by the rigid body before each simulation step. Updates the collider's shapes in the physics library if
   * something has changed.
   */
  updateFixtures(
    body: Body,
    scaleX: number,
    scaleY: number,
    collisionMask: number,
    needsNewFixtures: boolean,
  ): void {
    const shouldExist = this.enabled && this.isValid;
    if (this.hasPendingChanges || needsNewFixtures || shouldExist !== this.hasFixtures) {
      for (const fixture of this.fixtures) body.destroyFixture(fixture);
      this.fixtures = shouldExist ? this.createFixtures(body, scaleX, scaleY) : [];
      this.hasFixtures = shouldExist;
      this.hasPendingChanges = false;
    } else if (collisionMask === this.collisionMask && this.node.groupIndex === this.groupIndex) return;
    this.collisionMask = collisionMask;
    this.groupIndex = this.node.groupIndex;
    const filter = { groupIndex: 0, categoryBits: 1 << this.groupIndex, maskBits: collisionMask };
    for (const fixture of this.fixtures) fixture.setFilterData(filter);
  }

  private createFixtures(body: Body, scaleX: number, scaleY: number): Fixture[] {
    const { density, friction, restitution, sensor } = this;
    const definition = { density, friction, restitution, isSensor: sensor, userData: this };
    return this.createShapes(scaleX, scaleY, body.isStatic()).map((shape) =>
      body.createFixture(shape, definition),
    );
  }

  /** Returns the offset in simulation units, scaled like the node. */
  protected getShapeCenter(scaleX: number, scaleY: number): Point {
    return {
      x: (this.offset.x * scaleX) / PIXELS_PER_PHYSICS_UNIT,
      y: (this.offset.y * scaleY) / PIXELS_PER_PHYSICS_UNIT,
    };
  }

  /** Returns the collider's shapes, or an empty list if it has no area. */
  protected createShapes(_scaleX: number, _scaleY: number, _isStatic: boolean): Shape[] {
    return [];
  }
}
