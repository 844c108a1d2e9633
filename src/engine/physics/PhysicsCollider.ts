import type { Body, Fixture, Shape } from 'planck';
import { Component } from '../core/component';
import { component, field } from '../core/registry';
import { Vec2 } from '../core/vec2';
import { RigidBody } from './RigidBody';

/** A shape of its node's rigid body; a node without one gets a static one. Its kinds say which shape. */
@component('PhysicsCollider')
export class PhysicsCollider extends Component {
  /** For the game, to tell colliders apart. */
  @field(Number) tag = 0;
  /** From the node's anchor point. */
  @field(Vec2) offset = new Vec2();
  @field(Number) density = 1;
  @field(Number) friction = 0.2;
  /** How much of its speed a bounce keeps, 0..1. */
  @field(Number) restitution = 0;
  /** It notices contacts and stops nobody. */
  @field(Boolean) sensor = false;

  private body: RigidBody | null = null;
  private fixtures: Fixture[] = [];
  private isStale = false;
  private isBuilt = false;
  private meets = 0;
  private group = 0;

  /** Whether the node's components hear of its contacts. */
  get isHeard(): boolean {
    return this.body?.hearsContacts ?? false;
  }

  /** After a change of its fields: they count from the next step on. */
  apply(): void {
    this.isStale = true;
  }

  override engineSwitched(on: boolean): void {
    if (!on) return;
    this.body = this.node.getORaddComponent(RigidBody);
    this.body.colliders.add(this);
  }

  /** For its body, before a step. */
  build(body: Body, scaleX: number, scaleY: number, meets: number, isBodyStale: boolean): void {
    const isOn = this.enabled && this.isValid;
    if (this.isStale || isBodyStale || isOn !== this.isBuilt) {
      for (const fixture of this.fixtures) body.destroyFixture(fixture);
      this.fixtures = isOn ? this.makeFixtures(body, scaleX, scaleY) : [];
      this.isBuilt = isOn;
      this.isStale = false;
    } else if (meets === this.meets && this.node.groupIndex === this.group) return;
    this.meets = meets;
    this.group = this.node.groupIndex;
    const filter = { groupIndex: 0, categoryBits: 1 << this.group, maskBits: meets };
    for (const fixture of this.fixtures) fixture.setFilterData(filter);
  }

  private makeFixtures(body: Body, scaleX: number, scaleY: number): Fixture[] {
    const { density, friction, restitution, sensor } = this;
    const matter = { density, friction, restitution, isSensor: sensor, userData: this };
    return this.shapes(scaleX, scaleY, body.isStatic()).map((shape) => body.createFixture(shape, matter)!);
  }

  /** None when it has no extent. */
  protected shapes(_scaleX: number, _scaleY: number, _isStatic: boolean): Shape[] {
    return [];
  }
}
