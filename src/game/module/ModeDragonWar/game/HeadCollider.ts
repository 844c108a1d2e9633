import { Component, component, type Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

/** Heads nearer than that have met; they have parted when they are a little farther. */
const MEETING = 190;
const PARTING = 230;

/** On the head of the player's dragon in the battle: tells when it meets the enemy's. */
@component('HeadCollider')
export class HeadCollider extends Component {
  private areTogether = false;

  /** In each step of the battle. */
  watch(enemy: Node): void {
    const gap = this.node.position.distance(enemy.position);
    if (gap > PARTING) this.areTogether = false;
    if (this.areTogether || gap >= MEETING) return;
    this.areTogether = true;
    this.onCollisionEnter();
  }

  onCollisionEnter(): void {
    Notifier.send(ListenID.M37_DragonCollide);
  }
}
