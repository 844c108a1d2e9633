import { component } from '#engine';
import { BaseEntity } from './BaseEntity';
import { EntityType } from './EntityType';

const PUSH = 2;

/** Pushes those who walk into its round body out of it, a little in each frame. */
@component('Obstacle')
export class Obstacle extends BaseEntity {
  /** Whom it pushes. */
  types = [EntityType.Monster, EntityType.Role];

  override init(): void {
    super.init();
    this.entityType = EntityType.Neutrality;
    this.radius = this.node.width / 2;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (!this.collider || !this.game) return;
    const { position } = this.node;
    for (const { comp } of this.game.colliderWorld.getColliderCompsInRange(this.collider)) {
      if (!comp || comp.isDead || !this.types.includes(comp.entityType)) continue;
      const way = comp.position.sub(position);
      if (way.length() >= this.radius + comp.radius) continue;
      comp.setPosition(way.normalizeSelf().mulSelf(PUSH).addSelf(comp.node.position));
    }
  }
}
