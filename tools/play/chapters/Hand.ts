import { director, type Point } from '#engine';
import type { Stage } from '#engine/headless/stage';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';
import { PassType } from '#game/module/ModeChains/game/kinds';
import { GameUtil } from '#game/util/GameUtil';

/** Of a quick thumb, in units of the field a second. */
const PACE = 1600;

/** The player's finger on the field. */
export class Hand {
  private readonly place = { x: 0, y: 0 };
  private isDown = false;

  constructor(private readonly stage: Stage) {}

  /** Drags the hero to the place, or turns him there where he can't walk. */
  steer({ passType, mainRole, gameCamera }: ChainsWorld, goal: Point, dt: number): void {
    const { place, stage } = this;
    const zoom = gameCamera.cutZoomRatio;
    const { x, y } = director.center;
    const hero = mainRole!.position;
    if (!this.isDown) {
      Object.assign(place, { x: x + zoom * hero.x, y: y + zoom * hero.y });
      stage.touchStart(place.x, place.y);
      this.isDown = true;
    }
    if (passType === PassType.D360) {
      Object.assign(place, { x: x + zoom * goal.x, y: y + zoom * goal.y });
    } else {
      const most = PACE * dt;
      place.x += zoom * GameUtil.clampf(goal.x - hero.x, -most, most);
      place.y += zoom * GameUtil.clampf(goal.y - hero.y, -most, most);
    }
    stage.touchMove(place.x, place.y);
  }

  /** To tap something else. */
  lift(): void {
    if (this.isDown) this.stage.touchEnd();
    this.isDown = false;
  }
}
