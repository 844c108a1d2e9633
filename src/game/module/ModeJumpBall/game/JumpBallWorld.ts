import type { Node } from '#engine';
import { FIELD_HALF_WIDTH, LevelWorld } from '#game/module/smallModes/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { ModeJumpBallModel } from '../ModeJumpBallModel';

/** A world without fighters. The scene runs the game itself, by its own clock. */
export class JumpBallWorld extends LevelWorld {
  /** Rows that the balls haven't reached yet. */
  rows: readonly Node[] = [];

  override get mode(): ModeJumpBallModel {
    return ModeJumpBallModel.instance;
  }

  protected override async setUp(): Promise<void> {}

  /** Moves the course, because there is no hero to move. */
  override dragHero(distance: number): void {
    for (const row of this.rows)
      row.x = GameUtil.clampf(row.x + distance, -FIELD_HALF_WIDTH, FIELD_HALF_WIDTH);
  }
}
