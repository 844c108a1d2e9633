import { log } from '#engine';
import { NodePool } from '#game/module/pool/NodePool';
import type { BulletBase } from '../Bullet/BulletBase';
import type { BaseEntity } from '../entity/BaseEntity';
import { EntityType } from '../entity/EntityType';
import { CompManager } from '../util/CompManager';
import type { FightWorld } from './FightWorld';

/**
 * The entities that will be removed from the fight. They are removed between two frames, so that no list changes during
 * an iteration.
 */
export class RemovalQueue {
  readonly pendingEntities: BaseEntity[] = [];

  constructor(private readonly world: FightWorld) {}

  add(entity: BaseEntity): void {
    this.pendingEntities.add(entity);
  }

  /** Removes the pending entities, starting with the one that was added last. */
  run(): void {
    const { pendingEntities } = this;
    for (let i = pendingEntities.length - 1; i >= 0; i--) this.remove(pendingEntities[i]);
    pendingEntities.length = 0;
  }

  remove(entity: BaseEntity): void {
    const { world } = this;
    if (entity.entityType === EntityType.Monster) world.monsterMap.delete(entity.ID);
    else CompManager.Instance.removeComp(entity);
    world.bulletList.delete(entity as BulletBase);
    world.elementMap.delete(entity.ID);
    returnNodeToPool(entity);
  }

  /**
   * Removes all entities when the world ends. Some entities are in several lists, but each of them is only removed
   * once.
   */
  removeAllEntities(): void {
    const { world } = this;
    const entities = new Set<BaseEntity>(CompManager.Instance.compMap.values());
    for (const monster of world.monsterMap.map.values()) entities.add(monster);
    if (world.mainRole) entities.add(world.mainRole);
    for (const entity of entities) {
      try {
        if (entity.isValid) entity.unuse();
        returnNodeToPool(entity);
      } catch (error) {
        log.report(`Failed to remove entity ${entity.ID}`, error);
      }
    }
    world.monsterMap.clear();
    world.elementMap.clear();
    world.bulletList.clear();
    CompManager.Instance.clear();
    this.pendingEntities.length = 0;
  }
}

/**
 * Returns the entity's node to its pool. Nodes that belong to the scene have no pool and are destroyed with the scene.
 */
function returnNodeToPool(entity: BaseEntity): void {
  if (entity.isValid && entity.node.nodeItem) NodePool.despawn(entity.node.nodeItem);
}
