import { Vec2 } from '#engine';
import { Manager } from '#game/manager/Manager';
import { LevelWorld } from './LevelWorld';

/** The field of a hero at its lower edge, who fires up the screen at all that comes down. */
export abstract class LaneWorld extends LevelWorld {
  protected override get outlook(): Vec2 {
    return new Vec2(0, Manager.vo.designSize.height / 2);
  }

  /** Height of the upper edge. */
  get top(): number {
    return Manager.vo.designSize.height / this.gameCamera.cutZoomRatio;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.endShots();
  }

  /** None gets past the upper edge: who isn't seen yet isn't hit. */
  private endShots(): void {
    const { top } = this;
    for (const shot of this.bulletList) {
      if (shot.isActive && shot.node.y > top) shot.removeEntityToUpdate();
    }
  }
}
