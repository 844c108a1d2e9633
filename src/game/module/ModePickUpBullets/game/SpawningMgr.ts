import { component, type Point } from '#engine';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Game } from '#game/module/fight/Game';
import type { MonsterSpec, WaveEntry } from '#game/module/fight/waves/WaveEntry';
import { LevelSpawner } from '#game/module/miniGames/LevelSpawner';
import type { PickUpBulletsWorld } from './PickUpBulletsWorld';

const LANE_COUNT = 5;
const DEFAULT_MONSTER_SPAWN_AREA = { left: 400, right: 600, bottom: -600, top: -310 };
/** Waves start this many times faster than the level's table defines. */
const SPAWN_RATE_FACTOR = 2;
const MONSTER_PREFAB_PATH = 'ModePickUpBullets/Monster';

/** Sends the monsters in rows of five, one monster in each lane. */
@component('MPUBSpawningMgr')
export class SpawningMgr extends LevelSpawner {
  override MonsterType = {
    1: MONSTER_PREFAB_PATH,
    2: MONSTER_PREFAB_PATH,
    3: MONSTER_PREFAB_PATH,
    4: 'CanWreckItem',
  };

  /** Number of monsters created so far. */
  private createNum = 0;

  override get game(): PickUpBulletsWorld {
    return Game.mgr as PickUpBulletsWorld;
  }

  /** The area where the monsters walk: left, right, bottom and top. */
  get monsterRange(): [left: number, right: number, bottom: number, top: number] {
    const area = this.game.monsterGenerateNode;
    if (!area)
      return [
        DEFAULT_MONSTER_SPAWN_AREA.left,
        DEFAULT_MONSTER_SPAWN_AREA.right,
        DEFAULT_MONSTER_SPAWN_AREA.bottom,
        DEFAULT_MONSTER_SPAWN_AREA.top,
      ];
    const { x, y, width, height } = area;
    return [x, x + width, y, y + height];
  }

  override init(): void {
    super.init();
    this.game.allMonsterCount = this.MonsterLv.reduce(
      (sum, { sumCount, Count }) => sum + sumCount * Count,
      0,
    );
  }

  override checkAddMonster(dt: number): void {
    super.checkAddMonster(SPAWN_RATE_FACTOR * dt);
  }

  /** Spreads the monsters evenly over the lanes. The number of monsters per lane is rounded up. */
  override addMonsterById(entry: WaveEntry, position?: Point): void {
    const rows = { ...entry, Count: Math.ceil(entry.Count / LANE_COUNT) };
    this._batchSumCount += LANE_COUNT - 1;
    for (let lane = 0; lane < LANE_COUNT; lane++) super.addMonsterById(rows, position);
  }

  /** The lane of the next monster. Lane 0 is the lowest. */
  get cutCreateIndex(): number {
    return this.createNum % LANE_COUNT;
  }

  override get randomPos(): Point {
    const [left, , bottom, top] = this.monsterRange;
    return { x: left, y: bottom + ((top - bottom) / LANE_COUNT) * this.cutCreateIndex };
  }

  override createMonster<T extends Monster = Monster>(
    order: MonsterSpec,
    position: Point,
    type?: new () => T,
  ): Promise<T | null> {
    this.createNum++;
    return super.createMonster(order, position, type);
  }

  protected override startNextRoundOrWin(): void {
    this.game.sendEvent('BatchWin');
    super.startNextRoundOrWin();
  }
}
