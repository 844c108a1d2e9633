import type { Body, World } from 'planck';
import { Component } from '../core/component';
import { Matrix } from '../core/matrix';
import { component, field } from '../core/registry';
import { type Point, Vec2 } from '../core/vec2';
import type { PhysicsCollider } from './PhysicsCollider';
import { PIXELS_PER_UNIT } from './pixelsPerUnit';
import { simulation } from './simulation';

const RADIANS_PER_DEGREE = Math.PI / 180;
const position = { x: 0, y: 0 };

/**
 * Lets gravity and contacts move its node. Changes to the body, to the node or to its colliders take effect in the next
 * step. The colliders are scaled with the node.
 */
@component('RigidBody', { onePerNode: true })
export class RigidBody extends Component {
  /** A static body stays at the position of its node. */
  @field(String) type: 'static' | 'dynamic' = 'static';
  /** With a negative value, the body rises. */
  @field(Number) gravityScale = 1;
  /** Degrees per second, counter-clockwise. */
  @field(Number) angularVelocity = 0;
  /** The fraction of its speed that the body loses per second, approximately. */
  @field(Number) linearDamping = 0;
  @field(Number) angularDamping = 0;
  @field(Boolean) fixedRotation = false;
  /**
   * Whether the body is so fast that it could pass through moving bodies between two steps. Static bodies stop it in
   * any case.
   */
  @field(Boolean) bullet = false;
  /** Whether the node's components are notified of contacts. */
  @field(Boolean) listensToContacts = false;

  readonly colliders: PhysicsCollider[] = [];
  private readonly velocity = new Vec2();
  /** The velocities and the node's world matrix after the latest step. They are used to detect changes by the game. */
  private readonly syncedVelocity = new Vec2();
  private syncedAngularVelocity = 0;
  private body: Body | null = null;
  private readonly syncedMatrix = new Matrix();
  private angle = 0;
  private scaleX = 1;
  private scaleY = 1;
  private needNewFixtures = false;

  /**
   * In pixels per second. The returned vector can be modified directly. The body stops when its node is deactivated.
   */
  @field(Vec2)
  get linearVelocity(): Vec2 {
    return this.velocity;
  }

  set linearVelocity(velocity: Point) {
    this.velocity.set(velocity);
  }

  override internalOnEnabledChange(isEnabled: boolean): void {
    if (isEnabled) {
      simulation.add(this);
    } else {
      this.resetVelocity();
      simulation.remove(this);
    }
  }

  private resetVelocity(): void {
    this.velocity.setVal(0, 0);
    this.angularVelocity = 0;
  }

  override internalOnDestroy(): void {
    simulation.remove(this);
  }

  /** Called by the simulation when the body no longer takes part in it, either temporarily or permanently. */
  removeFromWorld(): void {
    const { body } = this;
    if (this.isValid) {
      body?.setActive(false);
    } else if (body) {
      body.getWorld().destroyBody(body);
      this.body = null;
    }
  }

  /** Called by the simulation before each step, to transfer the game's changes to the body. */
  applyGameChanges(world: World, collisionMask: number): void {
    this.body ??= world.createBody({ type: this.type, active: false });
    const { body, velocity } = this;
    if (body.getType() !== this.type) {
      body.setType(this.type);
      this.needNewFixtures = true;
      if (this.type === 'static') this.resetVelocity();
    }
    this.applyNodeTransform(body);
    for (let i = this.colliders.length - 1; i >= 0; i--) {
      const collider = this.colliders[i];
      collider.updateFixtures(body, this.scaleX, this.scaleY, collisionMask, this.needNewFixtures);
      if (!collider.isValid) this.colliders.splice(i, 1);
    }
    this.needNewFixtures = false;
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
    if (!velocity.equals(this.syncedVelocity)) {
      position.x = velocity.x / PIXELS_PER_UNIT;
      position.y = velocity.y / PIXELS_PER_UNIT;
      body.setLinearVelocity(position);
      this.syncedVelocity.set(velocity);
    }
    if (this.angularVelocity !== this.syncedAngularVelocity) {
      body.setAngularVelocity(this.angularVelocity * RADIANS_PER_DEGREE);
      this.syncedAngularVelocity = this.angularVelocity;
    }
  }

  private applyNodeTransform(body: Body): void {
    if (!this.wasNodeMoved) return;
    const { syncedMatrix } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    if (a !== syncedMatrix.a || b !== syncedMatrix.b || c !== syncedMatrix.c || d !== syncedMatrix.d) {
      this.angle = Math.atan2(b, a);
      const scaleX = Math.sqrt(a * a + b * b);
      const scaleY = scaleX === 0 ? 0 : (a * d - b * c) / scaleX;
      const isResized = Math.abs(scaleX - this.scaleX) > 1e-6 || Math.abs(scaleY - this.scaleY) > 1e-6;
      if (isResized) {
        this.scaleX = scaleX;
        this.scaleY = scaleY;
        this.needNewFixtures = true;
      }
    }
    position.x = tx / PIXELS_PER_UNIT;
    position.y = ty / PIXELS_PER_UNIT;
    body.setTransform(position, this.angle);
    body.setAwake(true);
    // Bodies that rest on this one have to wake up, otherwise they would stay in mid-air.
    for (let edge = body.getContactList(); edge; edge = edge.next) edge.other?.setAwake(true);
    this.storeNodeMatrix();
  }

  /** Whether the game has moved the node since the latest step. */
  private get wasNodeMoved(): boolean {
    const { syncedMatrix } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    return (
      tx !== syncedMatrix.tx ||
      ty !== syncedMatrix.ty ||
      a !== syncedMatrix.a ||
      b !== syncedMatrix.b ||
      c !== syncedMatrix.c ||
      d !== syncedMatrix.d
    );
  }

  private storeNodeMatrix(): void {
    const { syncedMatrix } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    syncedMatrix.a = a;
    syncedMatrix.b = b;
    syncedMatrix.c = c;
    syncedMatrix.d = d;
    syncedMatrix.tx = tx;
    syncedMatrix.ty = ty;
  }

  /**
   * Called by the simulation after each step, to move the node with the body. Values that the game has changed in the
   * meantime are kept and take effect in the next step.
   */
  moveNodeToBody(): void {
    const { body, node, velocity, syncedVelocity } = this;
    if (!body || this.type === 'static') return;
    if (velocity.equals(syncedVelocity)) {
      const { x, y } = body.getLinearVelocity();
      velocity.setVal(x * PIXELS_PER_UNIT, y * PIXELS_PER_UNIT);
      syncedVelocity.set(velocity);
    }
    if (this.angularVelocity === this.syncedAngularVelocity) {
      this.syncedAngularVelocity = this.angularVelocity = body.getAngularVelocity() / RADIANS_PER_DEGREE;
    }
    if (!body.isAwake() || this.wasNodeMoved) return;
    const { x, y } = body.getPosition();
    const angle = body.getAngle();
    position.x = x * PIXELS_PER_UNIT;
    position.y = y * PIXELS_PER_UNIT;
    node.worldPosition = position;
    node.angle += (angle - this.angle) / RADIANS_PER_DEGREE;
    this.angle = angle;
    this.storeNodeMatrix();
  }
}
