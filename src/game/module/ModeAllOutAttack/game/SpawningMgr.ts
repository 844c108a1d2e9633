import { component, type Point, Vec2 } from '#engine';
import type { Monster } from '#game/module/fight/entity/Monster';
import { MonsterAOA } from '#game/module/fight/entity/MonsterAOA';
import { Game } from '#game/module/fight/Game';
import type { MonsterOrder, WaveEntry } from '#game/module/fight/Monster/WaveEntry';
import { LevelSpawner } from '#game/module/smallModes/LevelSpawner';
import { HALF_WIDTH } from '#game/module/smallModes/LevelWorld';
import { RoundStatus } from '#game/module/smallModes/RoundStatus';
import { GameUtil } from '#game/util/GameUtil';
import type { AttackWorld } from './AttackWorld';

const ENEMY = 'ModeAllOutAttack/Monster';

/** Where enemies come down, from left to right. */
type Stretch = readonly [left: number, right: number];

/** Sends the enemy's army out of its base. The level is won there, not by waiting until all have come. */
@component('MAOASpawningMgr')
export class SpawningMgr extends LevelSpawner {
  override MonsterType = { 1: ENEMY, 2: ENEMY, 3: ENEMY, 4: ENEMY };

  /** Those of the latest bursts, by their rows. */
  private readonly stretches = new Map<number, Stretch>();

  override get game(): AttackWorld {
    return Game.mgr as AttackWorld;
  }

  override get randomPos(): Point {
    return this.game.monsterGenerateNode.position;
  }

  override init(): void {
    super.init();
    const [first] = this.RoundMonster;
    // It doesn't let anybody wait.
    if (first) first.letTime = first.bronTime;
  }

  override onUpdate(dt: number): void {
    if (this.cutStatus === RoundStatus.BATTLE) this.checkAddMonster(dt);
  }

  /** A burst keeps together. */
  override addMonsterById(entry: WaveEntry, place?: Point): void {
    this.stretches.set(entry.id, this.drawStretch(entry));
    super.addMonsterById(entry, place);
  }

  override async createMonster<T extends Monster = Monster>(
    order: MonsterOrder,
    place: Point,
    type?: new () => T,
  ): Promise<T | null> {
    const enemy = await super.createMonster(order, place, type);
    if (enemy instanceof MonsterAOA) {
      const [left, right] = this.stretches.get(order.id) ?? this.drawStretch(order);
      enemy.node.setAttribute({ angle: 0, scale: 1 });
      this.game.aim(enemy, Game.randomInt(left, right), Vec2.ZERO);
    }
    return enemy;
  }

  /** One of the row's own, which count from the field's left edge, else one that the level gives the enemy. */
  private drawStretch({ bronArea }: MonsterOrder): Stretch {
    if (bronArea?.length) {
      const [left, right] = GameUtil.randomArr(bronArea)!;
      return [left - HALF_WIDTH, right - HALF_WIDTH];
    }
    const { xAxisRange = [0, 0] } = this.game.mapSettingComp ?? {};
    const first = 2 * Game.randomInt(1, xAxisRange.length / 2) - 2;
    return [xAxisRange[first], xAxisRange[first + 1]];
  }
}
