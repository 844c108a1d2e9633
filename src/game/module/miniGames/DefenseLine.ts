import type { Monster } from '#game/module/fight/entity/Monster';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import type { LevelWorld } from './LevelWorld';

/**
 * The line that no enemy may cross. It glows when an enemy comes close. An explosion shows where an enemy has crossed
 * it.
 */
export class DefenseLine {
  /** Null if the scene has no warning light. */
  private readonly warningLight: DangerLight | null;
  private nearestEnemy: Monster | null = null;

  constructor(
    private readonly world: LevelWorld,
    /** Returns false for monsters that are allowed to cross the line. */
    private readonly isEnemy: (monster: Monster) => boolean,
    private readonly getLineY: () => number,
  ) {
    this.warningLight = world.behitUI.getComponentInChildren(DangerLight);
  }

  /** Called every frame while the fight is running. */
  update(dt: number): void {
    const lineY = this.getLineY();
    this.nearestEnemy = null;
    for (const monster of this.world.monsterMap.map.values()) {
      if (!monster.isActive || !this.isEnemy(monster)) continue;
      if (!this.nearestEnemy || monster.node.y < this.nearestEnemy.node.y) this.nearestEnemy = monster;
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
