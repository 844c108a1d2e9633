import { Component, component } from '#engine';
import { type ContactHearer, RigidBody } from '#physics';

/** Lets a level hear what the node's body touches: it puts a hearer of its own here. */
@component('DrawPhysicsLineContact')
export class DrawPhysicsLineContact extends Component implements ContactHearer {
  onBeginContact: ContactHearer['onBeginContact'];
  onEndContact: ContactHearer['onEndContact'];
  onPreSolve: ContactHearer['onPreSolve'];
  onPostSolve: ContactHearer['onPostSolve'];

  override onLoad(): void {
    const body = this.getComponent(RigidBody);
    if (body) body.hearsContacts = true;
  }
}
