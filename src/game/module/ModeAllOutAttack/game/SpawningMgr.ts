import { component, type Point, Vec2 } from '#engine';
import type { Monster } from '#game/module/fight/entity/Monster';
import { MonsterAOA } from '#game/module/fight/entity/MonsterAOA';
import { Game } from '#game/module/fight/Game';
import type { MonsterSpec, WaveEntry } from '#game/module/fight/waves/WaveEntry';
import { LevelSpawner } from '#game/module/miniGames/LevelSpawner';
import { HALF_FIELD_WIDTH } from '#game/module/miniGames/LevelWorld';
import { RoundStatus } from '#game/module/miniGames/RoundStatus';
import { GameUtil } from '#game/util/GameUtil';
import type { CastleAttackWorld } from './CastleAttackWorld';

const ENEMY_PREFAB_PATH = 'ModeAllOutAttack/Monster';

/** A range of x coordinates. Enemies first walk towards a random x in this range. */
type XRange = readonly [left: number, right: number];

/** Sends the enemy's army out of its base. The level is won by destroying the base, not by surviving all waves. */
@component('MAOASpawningMgr')
export class SpawningMgr extends LevelSpawner {
  override MonsterType = {
    1: ENEMY_PREFAB_PATH,
    2: ENEMY_PREFAB_PATH,
    3: ENEMY_PREFAB_PATH,
    4: ENEMY_PREFAB_PATH,
  };

  /** The x ranges in which the enemy groups choose their first targets, keyed by the IDs of the groups' table rows. */
  private readonly spawnXRangeByGroup = new Map<number, XRange>();

  override get game(): CastleAttackWorld {
    return Game.mgr as CastleAttackWorld;
  }

  override get randomPos(): Point {
    return this.game.monsterGenerateNode.position;
  }

  override init(): void {
    super.init();
    const [first] = this.RoundMonster;
    // The first wave starts immediately.
    if (first) first.letTime = first.bronTime;
  }

  override onUpdate(dt: number): void {
    if (this.cutStatus === RoundStatus.BATTLE) this.checkAddMonster(dt);
  }

  /** Picks one x range for the whole group of enemies, so that they stay together. */
  override addMonsterById(entry: WaveEntry, position?: Point): void {
    this.spawnXRangeByGroup.set(entry.id, this.pickSpawnXRange(entry));
    super.addMonsterById(entry, position);
  }

  override async createMonster<T extends Monster = Monster>(
    order: MonsterSpec,
    position: Point,
    type?: new () => T,
  ): Promise<T | null> {
    const enemy = await super.createMonster(order, position, type);
    if (enemy instanceof MonsterAOA) {
      const [left, right] = this.spawnXRangeByGroup.get(order.id) ?? this.pickSpawnXRange(order);
      enemy.node.setAttribute({ angle: 0, scale: 1 });
      this.game.setWaypoints(enemy, Game.randomInt(left, right), Vec2.ZERO);
    }
    return enemy;
  }

  /**
   * Returns a random x range from the table row or, if the row has none, from the map. In table rows, x is measured
   * from the left edge of the field.
   */
  private pickSpawnXRange({ bronArea }: MonsterSpec): XRange {
    if (bronArea?.length) {
      const [left, right] = GameUtil.randomArr(bronArea)!;
      return [left - HALF_FIELD_WIDTH, right - HALF_FIELD_WIDTH];
    }
    const { xAxisRange = [0, 0] } = this.game.mapSettingComp ?? {};
    const first = 2 * Game.randomInt(1, xAxisRange.length / 2) - 2;
    return [xAxisRange[first], xAxisRange[first + 1]];
  }
}
