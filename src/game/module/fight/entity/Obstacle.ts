import { component } from '#engine';
import { BaseEntity } from './BaseEntity';
import { EntityType } from './EntityType';

const PUSH_DISTANCE_PER_FRAME = 2;

/** A round obstacle that gradually pushes away overlapping entities. No prefab uses it. */
@component('Obstacle')
export class Obstacle extends BaseEntity {
  pushedEntityTypes = [EntityType.Monster, EntityType.Role];

  override init(): void {
    super.init();
    this.entityType = EntityType.Neutrality;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (!this.collider || !this.game) return;
    const { position } = this.node;
    for (const { comp } of this.game.colliderWorld.getColliderCompsInRange(this.collider)) {
      if (!comp || comp.isDead || !this.pushedEntityTypes.includes(comp.entityType)) continue;
      const direction = comp.position.sub(position);
      if (direction.length() >= this.radius + comp.radius) continue;
      comp.setPosition(
        direction.normalizeSelf().mulSelf(PUSH_DISTANCE_PER_FRAME).addSelf(comp.node.position),
      );
    }
  }
}
