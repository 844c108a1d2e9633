import type { Body, World } from 'planck';
import { Affine } from '../core/affine';
import { Component } from '../core/component';
import { component, field } from '../core/registry';
import { type Point, Vec2 } from '../core/vec2';
import type { PhysicsCollider } from './PhysicsCollider';
import { simulation } from './simulation';
import { UNIT } from './unit';

const DEGREE = Math.PI / 180;
const place = { x: 0, y: 0 };

/**
 * Lets gravity and contacts move its node. Whatever is set here, on the node or on its colliders counts from the next
 * step on; the node's scale is that of its colliders.
 */
@component('RigidBody', { single: true })
export class RigidBody extends Component {
  /** A static one stays where its node is put. */
  @field(String) type: 'static' | 'dynamic' = 'static';
  /** Below 0 it rises. */
  @field(Number) gravityScale = 1;
  /** Degrees a second, counter-clockwise. */
  @field(Number) angularVelocity = 0;
  /** Share of its speed that it loses in a second, roughly. */
  @field(Number) linearDamping = 0;
  @field(Number) angularDamping = 0;
  @field(Boolean) fixedRotation = false;
  /** So fast that it would pass through moving bodies between two steps; static ones stop everybody. */
  @field(Boolean) bullet = false;
  /** Whether the node's components are told of contacts. */
  @field(Boolean) hearsContacts = false;

  readonly colliders: PhysicsCollider[] = [];
  private readonly velocity = new Vec2();
  /** The velocities as the body knows them, and the node's place in the world. */
  private readonly knownVelocity = new Vec2();
  private spin = 0;
  private body: Body | null = null;
  private readonly known = new Affine();
  private angle = 0;
  private scaleX = 1;
  private scaleY = 1;
  private areCollidersStale = false;

  /** Pixels a second, as a live vector. It comes to rest when its node is switched off. */
  @field(Vec2)
  get linearVelocity(): Vec2 {
    return this.velocity;
  }

  set linearVelocity(velocity: Point) {
    this.velocity.set(velocity);
  }

  override engineSwitched(on: boolean): void {
    if (on) {
      simulation.enter(this);
    } else {
      this.rest();
      simulation.leave(this);
    }
  }

  private rest(): void {
    this.velocity.setVal(0, 0);
    this.angularVelocity = 0;
  }

  override engineEnded(): void {
    simulation.leave(this);
  }

  /** For the simulation: it takes no part any more, for now or for good. */
  withdraw(): void {
    const { body } = this;
    if (this.isValid) {
      body?.setActive(false);
    } else if (body) {
      body.getWorld().destroyBody(body);
      this.body = null;
    }
  }

  /** For the simulation: before a step the body takes over what the game set. */
  write(world: World, meets: number): void {
    this.body ??= world.createBody({ type: this.type, active: false });
    const { body, velocity } = this;
    if (body.getType() !== this.type) {
      body.setType(this.type);
      this.areCollidersStale = true;
      if (this.type === 'static') this.rest();
    }
    this.writePlace(body);
    for (let i = this.colliders.length - 1; i >= 0; i--) {
      const collider = this.colliders[i];
      collider.build(body, this.scaleX, this.scaleY, meets, this.areCollidersStale);
      if (!collider.isValid) this.colliders.splice(i, 1);
    }
    this.areCollidersStale = false;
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
    if (!velocity.equals(this.knownVelocity)) {
      place.x = velocity.x / UNIT;
      place.y = velocity.y / UNIT;
      body.setLinearVelocity(place);
      this.knownVelocity.set(velocity);
    }
    if (this.angularVelocity !== this.spin) {
      body.setAngularVelocity(this.angularVelocity * DEGREE);
      this.spin = this.angularVelocity;
    }
  }

  private writePlace(body: Body): void {
    if (!this.wasMoved) return;
    const { known } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    if (a !== known.a || b !== known.b || c !== known.c || d !== known.d) {
      this.angle = Math.atan2(b, a);
      const scaleX = Math.sqrt(a * a + b * b);
      const scaleY = scaleX === 0 ? 0 : (a * d - b * c) / scaleX;
      const isResized = Math.abs(scaleX - this.scaleX) > 1e-6 || Math.abs(scaleY - this.scaleY) > 1e-6;
      if (isResized) {
        this.scaleX = scaleX;
        this.scaleY = scaleY;
        this.areCollidersStale = true;
      }
    }
    place.x = tx / UNIT;
    place.y = ty / UNIT;
    body.setTransform(place, this.angle);
    body.setAwake(true);
    // Whoever lies on it would sleep on in mid-air.
    for (let edge = body.getContactList(); edge; edge = edge.next) edge.other?.setAwake(true);
    this.remember();
  }

  /** Whether the game put the node elsewhere. */
  private get wasMoved(): boolean {
    const { known } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    return (
      tx !== known.tx || ty !== known.ty || a !== known.a || b !== known.b || c !== known.c || d !== known.d
    );
  }

  private remember(): void {
    const { known } = this;
    const { a, b, c, d, tx, ty } = this.node.worldMatrix;
    known.a = a;
    known.b = b;
    known.c = c;
    known.d = d;
    known.tx = tx;
    known.ty = ty;
  }

  /** For the simulation: after a step the node follows. What was set meanwhile stays, and counts in the next. */
  read(): void {
    const { body, node, velocity, knownVelocity } = this;
    if (!body || this.type === 'static') return;
    if (velocity.equals(knownVelocity)) {
      const { x, y } = body.getLinearVelocity();
      velocity.setVal(x * UNIT, y * UNIT);
      knownVelocity.set(velocity);
    }
    if (this.angularVelocity === this.spin) {
      this.spin = this.angularVelocity = body.getAngularVelocity() / DEGREE;
    }
    if (!body.isAwake() || this.wasMoved) return;
    const { x, y } = body.getPosition();
    const angle = body.getAngle();
    place.x = x * UNIT;
    place.y = y * UNIT;
    node.worldPosition = place;
    node.angle += (angle - this.angle) / DEGREE;
    this.angle = angle;
    this.remember();
  }
}
