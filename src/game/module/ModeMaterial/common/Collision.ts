import { Component, component } from '#engine';
import { type CollisionListener, FColliderManager } from '#game/util/collider-system/FColliderManager';

/** Forwards the collisions of its node to callbacks that levels assign. */
@component('Collision')
export class Collision extends Component implements CollisionListener {
  onCollisionEnter: CollisionListener['onCollisionEnter'];
  onCollisionStay: CollisionListener['onCollisionStay'];
  onCollisionExit: CollisionListener['onCollisionExit'];

  override onLoad(): void {
    FColliderManager.instance.enable = true;
  }
}
