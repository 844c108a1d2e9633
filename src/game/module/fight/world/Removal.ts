import { log } from '#engine';
import { NodePool } from '#game/module/pool/NodePool';
import type { BulletBase } from '../Bullet/BulletBase';
import type { BaseEntity } from '../entity/BaseEntity';
import { EntityType } from '../entity/EntityType';
import { CompManager } from '../util/CompManager';
import type { FightWorld } from './FightWorld';

/** Entities that are done with. They leave between two frames, so that no list changes while it is walked. */
export class Removal {
  readonly waiting: BaseEntity[] = [];

  constructor(private readonly world: FightWorld) {}

  add(entity: BaseEntity): void {
    this.waiting.add(entity);
  }

  /** The last one first. */
  run(): void {
    const { waiting } = this;
    for (let i = waiting.length - 1; i >= 0; i--) this.world.removeEntity(waiting[i]);
    waiting.length = 0;
  }

  remove(entity: BaseEntity): void {
    const { world } = this;
    if (entity.entityType === EntityType.Monster) world.monsterMap.delete(entity.ID);
    else CompManager.Instance.removeComp(entity);
    world.bulletList.delete(entity as BulletBase);
    world.elementMap.delete(entity.ID);
    giveBack(entity);
  }

  /** At the end of the world everybody goes at once, each once. */
  removeAll(): void {
    const { world } = this;
    const everybody = new Set<BaseEntity>(CompManager.Instance.compMap.values());
    for (const monster of world.monsterMap.map.values()) everybody.add(monster);
    if (world.mainRole) everybody.add(world.mainRole);
    for (const entity of everybody) {
      try {
        if (entity.isValid) entity.unuse();
        giveBack(entity);
      } catch (error) {
        log.report(`The end of ${entity.ID}`, error);
      }
    }
    world.monsterMap.clear();
    world.elementMap.clear();
    world.bulletList.clear();
    CompManager.Instance.clear();
    this.waiting.length = 0;
  }
}

/** Nodes that stand in the scene itself came from no pool: they go with it. */
function giveBack(entity: BaseEntity): void {
  if (entity.isValid && entity.node.nodeItem) NodePool.despawn(entity.node.nodeItem);
}
