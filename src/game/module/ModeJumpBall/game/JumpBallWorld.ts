import type { Node } from '#engine';
import { HALF_FIELD_WIDTH, LevelWorld } from '#game/module/miniGames/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { ModeJumpBallModel } from '../ModeJumpBallModel';

/** A world without fighters. `JumpBallScenne` runs the game with its own clock. */
export class JumpBallWorld extends LevelWorld {
  /** The rows of the course that the balls haven't reached yet. */
  rows: readonly Node[] = [];

  override get mode(): ModeJumpBallModel {
    return ModeJumpBallModel.instance;
  }

  protected override async setUp(): Promise<void> {}

  /** Moves the rows of the course sideways, because there is no hero to move. */
  override handleDrag(distance: number): void {
    for (const row of this.rows)
      row.x = GameUtil.clampf(row.x + distance, -HALF_FIELD_WIDTH, HALF_FIELD_WIDTH);
  }
}
