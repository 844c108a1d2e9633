import type { GuardsWorld } from '#game/module/ModeManGuards/game/GuardsWorld';
import type { LevelPlayer } from './playLevel';

/** Turns all guns by the chosen angle at once, and fires them. */
export const aimAndFire: LevelPlayer = {
  steer(world, angle) {
    const level = world as GuardsWorld;
    level.startAiming();
    level.aimAllGuns(angle);
    level.fireAllGuns();
    return null;
  },
};
