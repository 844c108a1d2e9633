import type { Point } from '#engine';
import { MonsterTidal } from '#game/module/fight/entity/MonsterTidal';
import { Game } from '#game/module/fight/Game';
import type { GuardingWorld } from './GuardingWorld';

/** A gate or barrel that comes down its lane and stops above the hero. It doesn't count as an enemy. */
export abstract class LaneObstacle extends MonsterTidal {
  protected abstract readonly stopHeightAboveHero: number;

  override get game(): GuardingWorld | null {
    return super.game as GuardingWorld | null;
  }

  override get bAligning(): boolean {
    return true;
  }

  /** Does nothing, because the prefab defines the size. */
  setNewSzie(): void {}

  override isInAttackRange(): -1 {
    return -1;
  }

  override init(): void {
    super.init();
    this.disableSidewaysDrift();
  }

  private get stopY(): number {
    return (this.game?.mainRole?.node.y ?? 0) + this.stopHeightAboveHero;
  }

  override setPosition({ x, y }: Point): void {
    super.setPosition({ x, y: Math.max(y, this.stopY) });
  }

  moveDown(distance: number): void {
    const y = Math.max(this.node.y - distance, this.stopY);
    Game.tween(this.node).stopLast().to(0.5, { y }, { easing: 'sineIn' }).start();
  }
}
