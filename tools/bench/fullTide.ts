import { Component, component, director, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { TideDefendWorld } from '#game/module/ModeTideDefend/game/TideDefendWorld';
import { fastForward } from './fastForward';
import { openLevel } from './openLevel';

const BENCHMARK_LEVEL_ID = 4001;
const BULLET_COUNT = 600;
const UP = new Vec2(0, 1);
/** Half of the field's width. */
const HALF_FIELD_WIDTH = 350;
/** Enemies below this height are removed before they reach the turret. */
const ENEMY_REMOVAL_Y = 400;
/** Seconds until the field is full of enemies. */
const SECONDS_UNTIL_ENEMIES_FILL_FIELD = 12;

const world = () => Game.mgr as TideDefendWorld | null;

/**
 * Replaces bullets that have disappeared. The new ones start at positions all over the field. Enemies that come too
 * close to the turret are removed.
 */
@component('Barrage')
class Barrage extends Component {
  private firedBulletCount = 0;

  override update(): void {
    const { bulletList, mainRole, monsterMap, top } = world()!;
    const skill = mainRole!.firstSkill!;
    for (let missing = BULLET_COUNT - bulletList.size; missing > 0; missing--) {
      const n = this.firedBulletCount++;
      const pos = new Vec2(((n * 97) % (2 * HALF_FIELD_WIDTH)) - HALF_FIELD_WIDTH, (n * 61) % top);
      skill.fire({ pos, shootDir: UP.clone() });
    }
    for (const monster of monsterMap.map.values()) {
      if (monster.isActive && monster.node.y < ENEMY_REMOVAL_Y) monster.removeEntityToUpdate();
    }
  }
}

/** Opens a Horde Defense fight, and fills the field with enemies and the maximum number of bullets. */
export async function startCrowdedHordeDefense(): Promise<void> {
  const { bulletList } = await openLevel<TideDefendWorld>(Game.Mode.TIDEDEFEND, BENCHMARK_LEVEL_ID);
  director.scene.addComponent(Barrage);
  await fastForward(SECONDS_UNTIL_ENEMIES_FILL_FIELD);
  if (world()?.gameState !== Game.State.START || bulletList.size < 0.9 * BULLET_COUNT)
    throw new Error('There are too few bullets');
}
