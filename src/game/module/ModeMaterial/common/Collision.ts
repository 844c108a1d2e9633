import { Component, component } from '#engine';
import { type CollisionHearer, FColliderManager } from '#game/util/collider-system/FColliderManager';

/** Lets a level hear what its node touches: it puts a hearer of its own here. */
@component('Collision')
export class Collision extends Component implements CollisionHearer {
  onCollisionEnter: CollisionHearer['onCollisionEnter'];
  onCollisionStay: CollisionHearer['onCollisionStay'];
  onCollisionExit: CollisionHearer['onCollisionExit'];

  override onLoad(): void {
    FColliderManager.instance.enable = true;
  }
}
