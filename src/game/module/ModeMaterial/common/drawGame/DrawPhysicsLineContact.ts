import { Component, component } from '#engine';
import { type ContactListener, RigidBody } from '#physics';

/** Forwards the contacts of its node's rigid body to callbacks that levels assign. */
@component('DrawPhysicsLineContact')
export class DrawPhysicsLineContact extends Component implements ContactListener {
  onBeginContact: ContactListener['onBeginContact'];
  onEndContact: ContactListener['onEndContact'];
  onPreSolve: ContactListener['onPreSolve'];
  onPostSolve: ContactListener['onPostSolve'];

  override onLoad(): void {
    const body = this.getComponent(RigidBody);
    if (body) body.listensToContacts = true;
  }
}
