import type { Monster } from '#game/module/fight/entity/Monster';
import { ModeGuardingFlap } from '#game/module/ModeGuardingMid/game/ModeGuardingFlap';
import { ModeGuardingMonseter } from '#game/module/ModeGuardingMid/game/ModeGuardingMonseter';
import type { LevelPlayer } from './playLevel';

/** So far above the hero nobody has to be hurried for. */
const CALM = 900;

/** Under the nearest enemy; while all are far, at the nearest barrel. */
export const careful: LevelPlayer = {
  steer(world) {
    const line = world.mainRole!.node.y;
    let enemy: Monster | null = null;
    let barrel: Monster | null = null;
    for (const monster of world.monsterMap.map.values()) {
      if (!monster.isActive || monster instanceof ModeGuardingFlap) continue;
      const { y } = monster.node;
      if (monster instanceof ModeGuardingMonseter) {
        if (!enemy || y < enemy.node.y) enemy = monster;
      } else if (!barrel || y < barrel.node.y) barrel = monster;
    }
    const goal = barrel && (!enemy || enemy.node.y - line > CALM) ? barrel : enemy;
    return goal?.node.x ?? null;
  },
};
