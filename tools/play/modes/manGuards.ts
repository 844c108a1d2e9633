import type { GunmenWorld } from '#game/module/ModeManGuards/game/GunmenWorld';
import type { LevelPlayer } from './playLevel';

/** Turns all guns by the chosen angle at once, and fires them. */
export const gunmenPlayer: LevelPlayer = {
  makeMove(world, angle) {
    const level = world as GunmenWorld;
    level.startAiming();
    level.aimAllGuns(angle);
    level.fireAllGuns();
    return null;
  },
};
