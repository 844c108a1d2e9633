import { component, type Node, system, Vec2 } from '#engine';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { DefenseLine } from './DefenseLine';
import { LaneHero } from './LaneHero';
import { LaneSpawner } from './LaneSpawner';
import { LevelWorld } from './LevelWorld';

export const HERO_START_POSITION = { x: 0, y: 160 };

/**
 * The world of a level in which the hero stands at the bottom edge of the field and shoots up at the monsters that come
 * down.
 */
@component('LaneWorld')
export class LaneWorld extends LevelWorld {
  override changeListener(on: boolean): void {
    super.changeListener(on);
    system.changeListener(on, 'resize', this.resetCamera, this);
  }

  protected override get cameraPosition(): Vec2 {
    return new Vec2(0, Manager.vo.designSize.height / 2);
  }

  /** Y position of the top edge of the screen. */
  get top(): number {
    return Manager.vo.designSize.height / this.gameCamera.cutZoomRatio;
  }

  protected override async setUp(_map: Node): Promise<void> {
    await this.spawnHero(LaneHero, HERO_START_POSITION);
    this.addSpawner(LaneSpawner);
  }

  /** Whether the fight is lost when the monster or dragon reaches the hero's head. */
  protected isThreat(_entity: OrganismBase): boolean {
    return true;
  }

  protected override setUpLayers(gameNode: Node): void {
    super.setUpLayers(gameNode);
    this.defenseLine = new DefenseLine(
      this,
      (entity) => this.isThreat(entity),
      () => this.mainRole!.haedPosition.y,
    );
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.gameState === Game.State.START) this.removeOffScreenBullets();
  }

  /** Removes bullets above the top edge of the screen, because they would hit monsters that aren't visible yet. */
  private removeOffScreenBullets(): void {
    const { top } = this;
    for (const bullet of this.bulletList) {
      if (bullet.isActive && bullet.node.y > top) bullet.removeEntityToUpdate();
    }
  }
}
