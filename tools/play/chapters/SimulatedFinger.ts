import { director, type Point } from '#engine';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { PassType } from '#game/module/ModeChains/game/enums';
import { GameUtil } from '#game/util/GameUtil';

/** Speed of a quick thumb, in field units per second. */
const FINGER_SPEED = 1600;

/** The simulated player's finger, which steers the hero. */
export class SimulatedFinger {
  private readonly position = { x: 0, y: 0 };
  private isTouching = false;

  constructor(private readonly headlessGame: HeadlessGame) {}

  /** Drags the hero towards the goal. In levels where the hero can't walk, turns him towards it instead. */
  steerHero({ passType, mainRole, gameCamera }: ChapterWorld, goal: Point, dt: number): void {
    const { position, headlessGame } = this;
    const zoom = gameCamera.cutZoomRatio;
    const { x, y } = director.screenCenter;
    const hero = mainRole!.position;
    if (!this.isTouching) {
      Object.assign(position, { x: x + zoom * hero.x, y: y + zoom * hero.y });
      headlessGame.startTouch(position.x, position.y);
      this.isTouching = true;
    }
    if (passType === PassType.D360) {
      Object.assign(position, { x: x + zoom * goal.x, y: y + zoom * goal.y });
    } else {
      const maxDistance = FINGER_SPEED * dt;
      position.x += zoom * GameUtil.clampf(goal.x - hero.x, -maxDistance, maxDistance);
      position.y += zoom * GameUtil.clampf(goal.y - hero.y, -maxDistance, maxDistance);
    }
    headlessGame.moveTouch(position.x, position.y);
  }

  /** Lifts the finger, so that it can tap something else. */
  liftFinger(): void {
    if (this.isTouching) this.headlessGame.endTouch();
    this.isTouching = false;
  }
}
