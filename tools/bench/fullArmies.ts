import { Component, component, director } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { CastleAttackWorld } from '#game/module/ModeAllOutAttack/game/CastleAttackWorld';
import { fastForward } from './fastForward';
import { openLevel } from './openLevel';

const BENCHMARK_LEVEL_ID = 6000;
/** Twice as many units as players ever have on the field at once. */
const UNIT_COUNT = 200;
/** The field extends this far from its centre in each direction. */
const HALF_FIELD_SIZE = { x: 300, y: 400 };
/** Seconds that the two armies need to reach each other. */
const SECONDS_UNTIL_ARMIES_MEET = 4;

const world = () => Game.mgr as CastleAttackWorld | null;

/** Replaces each defeated soldier and enemy with a new one. */
@component('UnitReplacer')
class UnitReplacer extends Component {
  private loading = 0;
  private spawnedUnitCount = 0;

  override update(): void {
    const { elementMap } = world()!;
    while (elementMap.map.size + this.loading < UNIT_COUNT) {
      this.loading++;
      void this.spawnUnit().finally(() => this.loading--);
    }
  }

  /** Adds a soldier to the lower half of the field, or an enemy to the upper half if there are enough soldiers. */
  private spawnUnit(): Promise<unknown> {
    const game = world()!;
    const n = this.spawnedUnitCount++;
    const x = ((n * 97) % (2 * HALF_FIELD_SIZE.x)) - HALF_FIELD_SIZE.x;
    const y = (n * 61) % HALF_FIELD_SIZE.y;
    const soldierCount = game.elementMap.map.size - game.monsterMap.size;
    if (soldierCount < UNIT_COUNT / 2) return game.createRole({ x, y: y - HALF_FIELD_SIZE.y });
    return game.createMonster({ x, y }, { x: 0, y: 0 }, game.bronMonsterMgr!.RoundMonster[0]);
  }
}

/** Opens an All Out Attack battle, and fills the field with two armies, neither of which can win. */
export async function startCrowdedArmyBattle(): Promise<void> {
  const game = await openLevel<CastleAttackWorld>(Game.Mode.ALLOUTATTACK, BENCHMARK_LEVEL_ID);
  game.allHp = Number.POSITIVE_INFINITY;
  game.setGameFail = () => {};
  director.scene.addComponent(UnitReplacer);
  await fastForward(SECONDS_UNTIL_ARMIES_MEET);
  if (game.elementMap.map.size < 0.9 * UNIT_COUNT) throw new Error('The armies are too small');
}
