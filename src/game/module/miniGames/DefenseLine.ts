import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import type { LevelWorld } from './LevelWorld';

/**
 * The line that no enemy may cross. It glows when an enemy comes close. An explosion shows where an enemy has crossed
 * it.
 */
export class DefenseLine {
  /** Null if the scene has no warning light. */
  private readonly warningLight: DangerLight | null;
  private nearestEnemy: OrganismBase | null = null;

  constructor(
    private readonly world: LevelWorld,
    /** Returns false for monsters and dragons that are allowed to cross the line. */
    private readonly isEnemy: (entity: OrganismBase) => boolean,
    private readonly getLineY: () => number,
  ) {
    this.warningLight = world.behitUI.getComponentInChildren(DangerLight);
  }

  /** Called every frame while the fight is running. */
  update(dt: number): void {
    const lineY = this.getLineY();
    this.nearestEnemy = null;
    const { monsterMap, chainsList } = this.world;
    for (const entities of [monsterMap.map.values(), chainsList]) {
      for (const entity of entities) {
        if (!entity.isActive || !this.isEnemy(entity)) continue;
        if (!this.nearestEnemy || entity.node.y < this.nearestEnemy.node.y) this.nearestEnemy = entity;
      }
    }
    this.warningLight?.warn(
      this.nearestEnemy ? this.nearestEnemy.node.y - lineY : Number.POSITIVE_INFINITY,
      lineY,
    );
    this.warningLight?.updatePulse(dt);
  }

  /** Called when the fight is lost. Shows an explosion where the enemy has crossed the line. */
  showBreachExplosion(): void {
    if (this.nearestEnemy) this.world.showExplosion(this.nearestEnemy.bodyPosition);
  }
}
