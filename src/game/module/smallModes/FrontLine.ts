import type { Monster } from '#game/module/fight/entity/Monster';
import { DangerLight } from '#game/module/fight/ui/DangerLight';
import type { LevelWorld } from './LevelWorld';

/** The line that no enemy may cross: it glows while one comes near, and bursts where one has crossed it. */
export class FrontLine {
  /** Of a scene that has one. */
  private readonly light: DangerLight | null;
  private nearest: Monster | null = null;

  constructor(
    private readonly world: LevelWorld,
    /** Whoever it isn't is let pass. */
    private readonly isEnemy: (monster: Monster) => boolean,
    private readonly height: () => number,
  ) {
    this.light = world.behitUI.getComponentInChildren(DangerLight);
  }

  /** Each frame of the running fight. */
  update(dt: number): void {
    const line = this.height();
    this.nearest = null;
    for (const monster of this.world.monsterMap.map.values()) {
      if (!monster.isActive || !this.isEnemy(monster)) continue;
      if (!this.nearest || monster.node.y < this.nearest.node.y) this.nearest = monster;
    }
    this.light?.warn(this.nearest ? this.nearest.node.y - line : Number.POSITIVE_INFINITY, line);
    this.light?.beat(dt);
  }

  /** The fight is lost: there he came through. */
  showBreach(): void {
    if (this.nearest) this.world.showBlast(this.nearest.bodyPosition);
  }
}
