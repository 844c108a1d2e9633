import type { Point } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Game } from '#game/module/fight/Game';
import type { LaneWorld } from './LaneWorld';
import { LevelSpawner } from './LevelSpawner';
import { HALF_FIELD_WIDTH } from './LevelWorld';

/**
 * Distance above the top edge of the screen at which monsters are created, so that the player doesn't see them appear.
 */
const OFF_SCREEN_SPAWN_DISTANCE = 200;
/** Height of the area in which monsters appear, in levels that don't define the height. */
const DEFAULT_SPAWN_AREA_HEIGHT = 100;
/** Distance between two neighbouring positions in a formation. */
const FORMATION_SPACING = 100;

/** Creates monsters above the top edge of the screen. From there, they move down. */
export class LaneSpawner extends LevelSpawner {
  override get game(): LaneWorld {
    return Game.mgr as LaneWorld;
  }

  /** Y position of the top edge of the screen. */
  get maxLen(): number {
    return this.game.top;
  }

  override get randomL(): number {
    const { randomL = DEFAULT_SPAWN_AREA_HEIGHT } = this.game.miniGameCfg;
    return Game.random(
      this.maxLen + OFF_SCREEN_SPAWN_DISTANCE,
      this.maxLen + OFF_SCREEN_SPAWN_DISTANCE + randomL,
    );
  }

  override get randomPos(): Point {
    const [left, right] = this.game.scenceSize;
    return { x: Game.random(left, right), y: this.randomL };
  }

  /**
   * Returns the position of a monster. If its table row defines a formation, the monster gets its place in the
   * formation, otherwise a random position in one of the row's areas. The areas are measured from the left edge of the
   * field. Returns null if the row defines no areas.
   */
  override getMonSpPos({ bronArea, bronMatrix }: Readonly<BagMonsterLvRow>, index = 1): Point | null {
    if (!bronArea?.length) return null;
    if (bronMatrix?.length) {
      const [column, row] = bronMatrix[index - 1] ?? [0, 0];
      return { x: FORMATION_SPACING * column, y: this.maxLen + FORMATION_SPACING * row };
    }
    const [left, right] = bronArea[Game.randomInt(0, bronArea.length - 1)];
    return { x: Game.random(left, right) - HALF_FIELD_WIDTH, y: this.randomL };
  }
}
