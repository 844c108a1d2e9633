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
  private isTouching = false;

  /** Sends an event when this head touches the enemy's head. Called in each simulation step of the battle. */
  updateHeadContact(enemy: Node): void {
    const distance = this.node.position.distance(enemy.position);
    if (distance > HEAD_CONTACT_END_DISTANCE) this.isTouching = false;
    if (this.isTouching || distance >= HEAD_CONTACT_DISTANCE) return;
    this.isTouching = true;
    this.onCollisionEnter();
  }

  onCollisionEnter(): void {
    Notifier.send(ListenID.M37_DragonCollide);
  }
}
