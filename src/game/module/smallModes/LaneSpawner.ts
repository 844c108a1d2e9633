import type { Point } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Game } from '#game/module/fight/Game';
import type { LaneWorld } from './LaneWorld';
import { LevelSpawner } from './LevelSpawner';
import { HALF_WIDTH } from './LevelWorld';

/** Above the upper edge: what comes from there isn't seen to appear. */
const UNSEEN = 200;
/** Depth of the band in which a crowd appears, where the level names none. */
const BAND = 100;
/** Between two places of a formation. */
const STEP = 100;

/** Sends its monsters down the screen, from above its upper edge. */
export class LaneSpawner extends LevelSpawner {
  override get game(): LaneWorld {
    return Game.mgr as LaneWorld;
  }

  /** Height of the upper edge. */
  get maxLen(): number {
    return this.game.top;
  }

  override get randomL(): number {
    const { randomL = BAND } = this.game.miniGameCfg;
    return Game.random(this.maxLen + UNSEEN, this.maxLen + UNSEEN + randomL);
  }

  override get randomPos(): Point {
    const [left, right] = this.game.scenceSize;
    return { x: Game.random(left, right), y: this.randomL };
  }

  /** In the formation that its row names, else in one of its two areas, which count from the field's left edge. */
  override getMonSpPos({ bronArea, bronMatrix }: Readonly<BagMonsterLvRow>, index = 1): Point | null {
    if (!bronArea?.length) return null;
    if (bronMatrix?.length) {
      const [column, row] = bronMatrix[index - 1] ?? [0, 0];
      return { x: STEP * column, y: this.maxLen + STEP * row };
    }
    const [left, right] = bronArea[Game.randomInt(0, bronArea.length - 1)];
    return { x: Game.random(left, right) - HALF_WIDTH, y: this.randomL };
  }
}
