import type { Monster } from '#game/module/fight/entity/Monster';
import { ModeGuardingFlap } from '#game/module/ModeGuardingMid/game/ModeGuardingFlap';
import { ModeGuardingMonseter } from '#game/module/ModeGuardingMid/game/ModeGuardingMonseter';
import type { LevelPlayer } from './playLevel';

/** Enemies that are farther above the hero than this aren't urgent. */
const MAX_URGENT_ENEMY_DISTANCE = 900;

/** Stays below the nearest enemy. If all enemies are far away, stays below the nearest barrel instead. */
export const carefulPlayer: LevelPlayer = {
  makeMove(world) {
    const heroY = world.mainRole!.node.y;
    let enemy: Monster | null = null;
    let barrel: Monster | null = null;
    for (const monster of world.monsterMap.map.values()) {
      if (!monster.isActive || monster instanceof ModeGuardingFlap) continue;
      const { y } = monster.node;
      if (monster instanceof ModeGuardingMonseter) {
        if (!enemy || y < enemy.node.y) enemy = monster;
      } else if (!barrel || y < barrel.node.y) barrel = monster;
    }
    const goal = barrel && (!enemy || enemy.node.y - heroY > MAX_URGENT_ENEMY_DISTANCE) ? barrel : enemy;
    return goal?.node.x ?? null;
  },
};
