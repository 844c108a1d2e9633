import type { Contact, World } from 'planck';
import { log } from '../core/log';
import type { PhysicsCollider } from './PhysicsCollider';

/** A contact between two colliders. */
export interface BodyContact {
  /** Listeners can set this to true. The two colliders then pass through each other until they separate. */
  disabled: boolean;
}

type ContactHandler = (contact: BodyContact, own: PhysicsCollider, other: PhysicsCollider) => void;

/**
 * Callbacks that a node's components can implement to be notified of contacts. They are only called if
 * `listensToContacts` is true for the rigid body.
 */
export interface ContactListener {
  onBeginContact?: ContactHandler;
  onEndContact?: ContactHandler;
  /** Called in each simulation step, before the two colliders push each other apart. */
  onPreSolve?: ContactHandler;
  /** Called in each simulation step, after the two colliders have pushed each other apart. */
  onPostSolve?: ContactHandler;
}

type ContactEvent = keyof ContactListener;

/** The contacts that have at least one listener. */
const reportedContacts = new Map<Contact, BodyContact>();

export function registerContactListeners(world: World): void {
  world.on('begin-contact', (contact) => {
    if (!getColliderA(contact).reportsContacts && !getColliderB(contact).reportsContacts) return;
    reportedContacts.set(contact, { disabled: false });
    notify(contact, 'onBeginContact');
  });
  world.on('pre-solve', (contact) => {
    notify(contact, 'onPreSolve');
    if (reportedContacts.get(contact)?.disabled) contact.setEnabled(false);
  });
  world.on('post-solve', (contact) => notify(contact, 'onPostSolve'));
  world.on('end-contact', (contact) => {
    notify(contact, 'onEndContact');
    reportedContacts.delete(contact);
  });
}

const getColliderA = (contact: Contact) => contact.getFixtureA().getUserData() as PhysicsCollider;
const getColliderB = (contact: Contact) => contact.getFixtureB().getUserData() as PhysicsCollider;

function notify(contact: Contact, event: ContactEvent): void {
  const bodyContact = reportedContacts.get(contact);
  if (!bodyContact) return;
  const a = getColliderA(contact);
  const b = getColliderB(contact);
  notifyComponentsOfContact(event, bodyContact, a, b);
  notifyComponentsOfContact(event, bodyContact, b, a);
}

/**
 * Notifies all components of a node. Errors are caught, so that a failing component doesn't interrupt the simulation
 * step.
 */
function notifyComponentsOfContact(
  event: ContactEvent,
  contact: BodyContact,
  own: PhysicsCollider,
  other: PhysicsCollider,
): void {
  if (!own.reportsContacts || !own.isValid) return;
  for (const component of own.node.components) {
    try {
      (component as ContactListener)[event]?.(contact, own, other);
    } catch (error) {
      log.report(`${own.node}, ${event}`, error);
    }
  }
}
