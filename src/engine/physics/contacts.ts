import type { Contact, World } from 'planck';
import { log } from '../core/log';
import type { PhysicsCollider } from './PhysicsCollider';

/** Two colliders that touch. */
export interface BodyContact {
  /** Set by a hearer: the two pass through each other until they part. */
  disabled: boolean;
}

type Tell = (contact: BodyContact, own: PhysicsCollider, other: PhysicsCollider) => void;

/** What the components of a node may do about the contacts of its body, if that `hearsContacts`. */
export interface ContactHearer {
  onBeginContact?: Tell;
  onEndContact?: Tell;
  /** In each step, before the two push each other apart, and after it. */
  onPreSolve?: Tell;
  onPostSolve?: Tell;
}

type Event = keyof ContactHearer;

/** Those that somebody hears of. */
const heard = new Map<Contact, BodyContact>();

export function hearContacts(world: World): void {
  world.on('begin-contact', (contact) => {
    if (!colliderA(contact).isHeard && !colliderB(contact).isHeard) return;
    heard.set(contact, { disabled: false });
    tell(contact, 'onBeginContact');
  });
  world.on('pre-solve', (contact) => {
    tell(contact, 'onPreSolve');
    if (heard.get(contact)?.disabled) contact.setEnabled(false);
  });
  world.on('post-solve', (contact) => tell(contact, 'onPostSolve'));
  world.on('end-contact', (contact) => {
    tell(contact, 'onEndContact');
    heard.delete(contact);
  });
}

const colliderA = (contact: Contact) => contact.getFixtureA().getUserData() as PhysicsCollider;
const colliderB = (contact: Contact) => contact.getFixtureB().getUserData() as PhysicsCollider;

function tell(contact: Contact, event: Event): void {
  const told = heard.get(contact);
  if (!told) return;
  const a = colliderA(contact);
  const b = colliderB(contact);
  tellNode(event, told, a, b);
  tellNode(event, told, b, a);
}

/** What fails in one component must not end the step. */
function tellNode(event: Event, contact: BodyContact, own: PhysicsCollider, other: PhysicsCollider): void {
  if (!own.isHeard || !own.isValid) return;
  for (const component of own.node.components) {
    try {
      (component as ContactHearer)[event]?.(contact, own, other);
    } catch (error) {
      log.report(`${own.node}, ${event}`, error);
    }
  }
}
