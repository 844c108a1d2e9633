import { log } from '#engine';
import type { BaseEntity } from '../entity/BaseEntity';

/** Holds all entities that the world updates every frame, except for the monsters. */
export class CompManager {
  private static instance: CompManager | undefined;

  readonly compMap = new Map<number, BaseEntity>();

  static get Instance(): CompManager {
    CompManager.instance ??= new CompManager();
    return CompManager.instance;
  }

  registerComp(entity: BaseEntity): void {
    if (this.compMap.has(entity.ID)) log.warn('CompManager.registerComp repeat', entity.ID);
    else this.compMap.set(entity.ID, entity);
  }

  removeComp(entity: BaseEntity): void {
    this.compMap.delete(entity.ID);
  }

  getCompById(id: number): BaseEntity | undefined {
    return this.compMap.get(id);
  }

  clear(): void {
    this.compMap.clear();
  }

  /** Updates all entities. An error in one entity must not stop the others. */
  onUpdate(dt: number): void {
    for (const entity of this.compMap.values()) {
      try {
        entity.onUpdate(dt);
      } catch (error) {
        log.report(`Failed to update ${entity.name}`, error);
      }
    }
  }
}
