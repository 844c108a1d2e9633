import { Component, component, type Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

/** Two heads touch when the distance between them is smaller than this. */
const HEAD_CONTACT_DISTANCE = 190;
/** After a contact, the heads have to be farther apart than this distance before they can touch again. */
const HEAD_CONTACT_END_DISTANCE = 230;

/** Component on the head of the player's dragon. Reports when it touches the enemy's head in the battle. */
@component('HeadCollider')
export class HeadCollider extends Component {
  private isTouchingEnemy = false;

  /** Sends an event when this head touches the enemy's head. Called in each simulation step of the battle. */
  updateHeadContact(enemy: Node): void {
    const distance = this.node.position.distance(enemy.position);
    if (distance > HEAD_CONTACT_END_DISTANCE) this.isTouchingEnemy = false;
    if (this.isTouchingEnemy || distance >= HEAD_CONTACT_DISTANCE) return;
    this.isTouchingEnemy = true;
    this.onCollisionEnter();
  }

  onCollisionEnter(): void {
    Notifier.send(ListenID.M37_DragonCollide);
  }
}
