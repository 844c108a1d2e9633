import { component, type Point, Vec2 } from '#engine';
import type { Monster } from '#game/module/fight/entity/Monster';
import { MonsterAOA } from '#game/module/fight/entity/MonsterAOA';
import { Game } from '#game/module/fight/Game';
import type { MonsterOrder } from '#game/module/fight/Monster/WaveEntry';
import { LevelSpawner } from '#game/module/smallModes/LevelSpawner';
import { RoundStatus } from '#game/module/smallModes/RoundStatus';
import type { AttackWorld } from './AttackWorld';

const ENEMY = 'ModeAllOutAttack/Monster';

/** Sends the enemy's army out of its base. The level is won there, not by waiting until all have come. */
@component('MAOASpawningMgr')
export class SpawningMgr extends LevelSpawner {
  override MonsterType = { 1: ENEMY, 2: ENEMY, 3: ENEMY, 4: ENEMY };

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

  /** Each heads for one of the stretches that the level gives the enemy. */
  override async createMonster<T extends Monster = Monster>(
    order: MonsterOrder,
    place: Point,
    type?: new () => T,
  ): Promise<T | null> {
    const enemy = await super.createMonster(order, place, type);
    if (enemy instanceof MonsterAOA) {
      enemy.node.setAttribute({ angle: 0, scale: 1 });
      this.game.aim(enemy, this.drawLane(), Vec2.ZERO);
    }
    return enemy;
  }

  private drawLane(): number {
    const { xAxisRange = [0, 0] } = this.game.mapSettingComp ?? {};
    const pair = 2 * Game.randomInt(1, xAxisRange.length / 2) - 2;
    return Game.randomInt(xAxisRange[pair], xAxisRange[pair + 1]);
  }
}
