import type { Node } from '#engine';
import { HALF_WIDTH, LevelWorld } from '#game/module/smallModes/LevelWorld';
import { GameUtil } from '#game/util/GameUtil';
import { ModeJumpBallModel } from '../ModeJumpBallModel';

/** Nobody fights here: the scene plays, and goes on whatever stands still. */
export class JumpBallWorld extends LevelWorld {
  /** Rows that are still to come. */
  rows: readonly Node[] = [];

  override get mode(): ModeJumpBallModel {
    return ModeJumpBallModel.instance;
  }

  protected override async setUp(): Promise<void> {}

  /** The course moves, not a hero. */
  override drag(by: number): void {
    for (const row of this.rows) row.x = GameUtil.clampf(row.x + by, -HALF_WIDTH, HALF_WIDTH);
  }
}
