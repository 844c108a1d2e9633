import { component, type Point } from '#engine';
import type { Monster } from '#game/module/fight/entity/Monster';
import { Game } from '#game/module/fight/Game';
import type { MonsterOrder, WaveEntry } from '#game/module/fight/Monster/WaveEntry';
import { LevelSpawner } from '#game/module/smallModes/LevelSpawner';
import type { PickUpWorld } from './PickUpWorld';

const LANES = 5;
/** The field of a level that names none. */
const FIELD = { left: 400, right: 600, bottom: -600, top: -310 };
/** The seconds of the rows pass so much faster. */
const PACE = 2;
const WALKER = 'ModePickUpBullets/Monster';

/** Sends its monsters in rows of five, one in each lane. */
@component('MPUBSpawningMgr')
export class SpawningMgr extends LevelSpawner {
  override MonsterType = { 1: WALKER, 2: WALKER, 3: WALKER, 4: 'CanWreckItem' };

  /** Monsters sent so far. */
  private createNum = 0;

  override get game(): PickUpWorld {
    return Game.mgr as PickUpWorld;
  }

  /** Where the monsters walk: left, right, bottom, top. */
  get monsterRange(): [left: number, right: number, bottom: number, top: number] {
    const area = this.game.monsterGenerateNode;
    if (!area) return [FIELD.left, FIELD.right, FIELD.bottom, FIELD.top];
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
    super.checkAddMonster(PACE * dt);
  }

  /** So many rows that they hold all of the burst. */
  override addMonsterById(entry: WaveEntry, place?: Point): void {
    const rows = { ...entry, Count: Math.ceil(entry.Count / LANES) };
    this._batchSumCount += LANES - 1;
    for (let lane = 0; lane < LANES; lane++) super.addMonsterById(rows, place);
  }

  /** The lane of the next one; the lowest is the first. */
  get cutCreateIndex(): number {
    return this.createNum % LANES;
  }

  override get randomPos(): Point {
    const [left, , bottom, top] = this.monsterRange;
    return { x: left, y: bottom + ((top - bottom) / LANES) * this.cutCreateIndex };
  }

  override createMonster<T extends Monster = Monster>(
    order: MonsterOrder,
    place: Point,
    type?: new () => T,
  ): Promise<T | null> {
    this.createNum++;
    return super.createMonster(order, place, type);
  }

  protected override endRound(): void {
    this.game.sendEvent('BatchWin');
    super.endRound();
  }
}
