import type { AttackWorld } from '#game/module/ModeAllOutAttack/game/AttackWorld';
import type { LevelWorld } from '#game/module/smallModes/LevelWorld';
import type { LevelPlayer } from './playLevel';

/** Places for the launcher, from edge to edge. */
export const PLACES = 8;

const count = (world: LevelWorld): number => world.elementMap.map.size;

/** Puts the launcher where he was told, and leaves it there. */
export const careful: LevelPlayer = {
  steer(world, choice) {
    const [left, right] = (world as AttackWorld).scenceSize;
    return left + ((choice + 0.5) / PLACES) * (right - left);
  },
  count,
};

export const idle: LevelPlayer = { steer: () => null, count };
