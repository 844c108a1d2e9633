import { Component, component, field } from '#engine';
import { type BodyContact, type ContactListener, type PhysicsCollider, RigidBody } from '#physics';

/** Lets colliders with certain tags pass through the rigid body of its node. */
@component('DrawPhysicsLineTagFilter')
export class DrawPhysicsLineTagFilter extends Component implements ContactListener {
  /** Tags of the colliders that pass through. */
  @field([Number]) ignoreTags: number[] = [];

  override onLoad(): void {
    const body = this.getComponent(RigidBody);
    if (body) body.listensToContacts = true;
  }

  onBeginContact(contact: BodyContact, _own: PhysicsCollider, { tag }: PhysicsCollider): void {
    if (this.ignoreTags.includes(tag)) contact.disabled = true;
  }

  onPostSolve(): void {}
}
