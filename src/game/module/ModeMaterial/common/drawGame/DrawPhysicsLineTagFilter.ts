import { Component, component, field } from '#engine';
import { type BodyContact, type ContactHearer, type PhysicsCollider, RigidBody } from '#physics';

/** Lets some colliders pass through the node's body. */
@component('DrawPhysicsLineTagFilter')
export class DrawPhysicsLineTagFilter extends Component implements ContactHearer {
  /** Tags of those that pass. */
  @field([Number]) ignoreTags: number[] = [];

  override onLoad(): void {
    const body = this.getComponent(RigidBody);
    if (body) body.hearsContacts = true;
  }

  onBeginContact(contact: BodyContact, _own: PhysicsCollider, { tag }: PhysicsCollider): void {
    if (this.ignoreTags.includes(tag)) contact.disabled = true;
  }

  onPostSolve(): void {}
}
