import type { Body, World } from 'planck';
import { Component } from '../core/component';
import { Matrix } from '../core/matrix';
import { component, field } from '../core/registry';
import { type Point, Vec2 } from '../core/vec2';
import type { PhysicsCollider } from './PhysicsCollider';
import { PIXELS_PER_PHYSICS_UNIT } from './pixelsPerPhysicsUnit';
import { physicsSimulation } from './simulation';

const RADIANS_PER_DEGREE = Math.PI / 180;
const position = { x: 0, y: 0 };

/**
 * Moves its node according to gravity and collisions. If the game changes the body, the node or its colliders, this
 * takes effect in the next simulation step. Colliders are scaled with the node.
 */
@component('RigidBody', { isUniquePerNode: true })
export class RigidBody extends Component {
  /** A static body stays at the position of its node. A dynamic body moves its node. */
  @field(String) type: 'static' | 'dynamic' = 'static';
  /** Factor for gravity. With a negative value, the body rises. */
  @field(Number) gravityScale = 1;
  /** In degrees per second, counter-clockwise. */
  @field(Number) angularVelocity = 0;
  /** Approximate fraction of its speed that the body loses per second. */
  @field(Number) linearDamping = 0;
  @field(Number) angularDamping = 0;
  @field(Boolean) fixedRotation = false;
  /** Whether to prevent a fast body from passing through other moving bodies. Static bodies always stop it. */
  @field(Boolean) bullet = false;
  /** Whether the node's components are notified of contacts. */
  @field(Boolean) listensToContacts = false;

  readonly colliders: PhysicsCollider[] = [];
  private readonly velocity = new Vec2();
  /** Velocity after the latest simulation step. If `velocity` is different, the game has changed it. */
  private readonly lastSyncedVelocity = new Vec2();
  /** Angular velocity after the latest simulation step, to detect changes by the game. */
  private lastSyncedAngularVelocity = 0;
  private body: Body | null = null;
  /** World matrix of the node after the latest simulation step, to detect movements by the game. */
  private readonly lastSyncedMatrix = new Matrix();
  private angle = 0;
  private fixtureScaleX = 1;
  private fixtureScaleY = 1;
  private needsNewFixtures = false;

  /**
   * Velocity in pixels per second. The returned vector can be modified directly. When the node is deactivated, the
   * velocity is reset to 0.
   */
  @field(Vec2)
  get linearVelocity(): Vec2 {
    return this.velocity;
  }

  set linearVelocity(velocity: Point) {
    this.velocity.set(velocity);
  }

  override handleEnabledChange(isEnabled: boolean): void {
    if (isEnabled) {
      physicsSimulation.add(this);
    } else {
      this.resetVelocity();
      physicsSimulation.remove(this);
    }
  }

  private resetVelocity(): void {
    this.velocity.setVal(0, 0);
    this.angularVelocity = 0;
  }

  override handleDestroy(): void {
    physicsSimulation.remove(this);
  }

  /** Called by the simulation after the body has been disabled or destroyed. */
  deactivateOrDestroyBody(): void {
    const { body } = this;
    if (this.isValid) {
      body?.setActive(false);
    } else if (body) {
      body.getWorld().destroyBody(body);
      this.body = null;
    }
  }

  /** Called by the simulation before each step, to transfer the game's changes to the body. */
  updateBody(world: World, collisionMask: number): void {
    this.body ??= world.createBody({ type: this.type, active: false });
    const { body, velocity } = this;
    if (body.getType() !== this.type) {
      body.setType(this.type);
      this.needsNewFixtures = true;
      if (this.type === 'static') this.resetVelocity();
    }
    this.applyNodeTransform(body);
    for (let i = this.colliders.length - 1; i >= 0; i--) {
      const collider = this.colliders[i];
      collider.updateFixtures(
        body,
        this.fixtureScaleX,
        this.fixtureScaleY,
        collisionMask,
        this.needsNewFixtures,
      );
      if (!collider.isValid) this.colliders.splice(i, 1);
    }
    this.needsNewFixtures = false;
    if (!body.isActive()) body.setActive(true);
    if (this.type === 'static') return;

    body.setFixedRotation(this.fixedRotation);
    body.setBullet(this.bullet);
    body.setLinearDamping(this.linearDamping);
    body.setAngularDamping(this.angularDamping);
    if (body.getGravityScale() !== this.gravityScale) {
      body.setGravityScale(this.gravityScale);
      body.setAwake(true);
    }
    if (!velocity.equals(this.lastSyncedVelocity)) {
      position.x = velocity.x / PIXELS_PER_PHYSICS_UNIT;
      position.y = velocity.y / PIXELS_PER_PHYSICS_UNIT;
      body.setLinearVelocity(position);
      this.lastSyncedVelocity.set(velocity);
    }
    if (this.angularVelocity !== this.lastSyncedAngularVelocity) {
      body.setAngularVelocity(this.angularVelocity * RADIANS_PER_DEGREE);
      this.lastSyncedAngularVelocity = this.angularVelocity;
    }
  }

  private applyNodeTransform(body: Body): void {
    if (!this.hasNodeMoved) return;
    const { lastSyncedMatrix } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    if (
      a !== lastSyncedMatrix.a ||
      b !== lastSyncedMatrix.b ||
      c !== lastSyncedMatrix.c ||
      d !== lastSyncedMatrix.d
    ) {
      this.angle = Math.atan2(b, a);
      const scaleX = Math.sqrt(a * a + b * b);
      const scaleY = scaleX === 0 ? 0 : (a * d - b * c) / scaleX;
      const isResized =
        Math.abs(scaleX - this.fixtureScaleX) > 1e-6 || Math.abs(scaleY - this.fixtureScaleY) > 1e-6;
      if (isResized) {
        this.fixtureScaleX = scaleX;
        this.fixtureScaleY = scaleY;
        this.needsNewFixtures = true;
      }
    }
    position.x = tx / PIXELS_PER_PHYSICS_UNIT;
    position.y = ty / PIXELS_PER_PHYSICS_UNIT;
    body.setTransform(position, this.angle);
    body.setAwake(true);
    // Wake up the bodies that rest on this one. Otherwise, they would stay in mid-air.
    for (let edge = body.getContactList(); edge; edge = edge.next) edge.other?.setAwake(true);
    this.saveSyncedMatrix();
  }

  /** Whether the game has moved the node since the latest simulation step. */
  private get hasNodeMoved(): boolean {
    const { lastSyncedMatrix } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    return (
      tx !== lastSyncedMatrix.tx ||
      ty !== lastSyncedMatrix.ty ||
      a !== lastSyncedMatrix.a ||
      b !== lastSyncedMatrix.b ||
      c !== lastSyncedMatrix.c ||
      d !== lastSyncedMatrix.d
    );
  }

  private saveSyncedMatrix(): void {
    const { lastSyncedMatrix } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    lastSyncedMatrix.a = a;
    lastSyncedMatrix.b = b;
    lastSyncedMatrix.c = c;
    lastSyncedMatrix.d = d;
    lastSyncedMatrix.tx = tx;
    lastSyncedMatrix.ty = ty;
  }

  /**
   * Called by the simulation after each step, to move the node to the body's new position. Velocities that the game has
   * changed in the meantime are kept and take effect in the next step.
   */
  moveNodeToBody(): void {
    const { body, node, velocity, lastSyncedVelocity } = this;
    if (!body || this.type === 'static') return;
    if (velocity.equals(lastSyncedVelocity)) {
      const { x, y } = body.getLinearVelocity();
      velocity.setVal(x * PIXELS_PER_PHYSICS_UNIT, y * PIXELS_PER_PHYSICS_UNIT);
      lastSyncedVelocity.set(velocity);
    }
    if (this.angularVelocity === this.lastSyncedAngularVelocity) {
      this.lastSyncedAngularVelocity = this.angularVelocity = body.getAngularVelocity() / RADIANS_PER_DEGREE;
    }
    if (!body.isAwake() || this.hasNodeMoved) return;
    const { x, y } = body.getPosition();
    const angle = body.getAngle();
    position.x = x * PIXELS_PER_PHYSICS_UNIT;
    position.y = y * PIXELS_PER_PHYSICS_UNIT;
    node.worldPosition = position;
    node.angle += (angle - this.angle) / RADIANS_PER_DEGREE;
    this.angle = angle;
    this.saveSyncedMatrix();
  }
}
