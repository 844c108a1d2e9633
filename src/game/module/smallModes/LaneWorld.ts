import { component, type Node, Vec2 } from '#engine';
import { Manager } from '#game/manager/Manager';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Game } from '#game/module/fight/Game';
import { FrontLine } from './FrontLine';
import { LaneHero } from './LaneHero';
import { LaneSpawner } from './LaneSpawner';
import { LevelWorld } from './LevelWorld';

/** Where the hero begins. */
export const HERO = { x: 0, y: 160 };

/** The field of a hero at its lower edge, who fires up the screen at all that comes down. */
@component('LaneWorld')
export class LaneWorld extends LevelWorld {
  protected override get outlook(): Vec2 {
    return new Vec2(0, Manager.vo.designSize.height / 2);
  }

  /** Height of the upper edge. */
  get top(): number {
    return Manager.vo.designSize.height / this.gameCamera.cutZoomRatio;
  }

  protected override async setUp(_map: Node): Promise<void> {
    await this.bringHero(LaneHero, HERO);
    this.addSpawner(LaneSpawner);
  }

  /** Whether the fight is lost when it reaches the hero's head. */
  protected isThreat(_monster: Monster): boolean {
    return true;
  }

  protected override bindLayers(gameNode: Node): void {
    super.bindLayers(gameNode);
    this.front = new FrontLine(
      this,
      (monster) => this.isThreat(monster),
      () => this.mainRole!.haedPosition.y,
    );
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.gameState === Game.State.START) this.endShots();
  }

  /** None gets past the upper edge: who isn't seen yet isn't hit. */
  private endShots(): void {
    const { top } = this;
    for (const shot of this.bulletList) {
      if (shot.isActive && shot.node.y > top) shot.removeEntityToUpdate();
    }
  }
}
