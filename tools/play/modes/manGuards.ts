import type { GuardsWorld } from '#game/module/ModeManGuards/game/GuardsWorld';
import type { LevelPlayer } from './playLevel';

/** Turns all guns by the chosen angle at once, and lets go. */
export const drag: LevelPlayer = {
  steer(world, choice) {
    const level = world as GuardsWorld;
    level.beginAim();
    level.aim(choice);
    level.release();
    return null;
  },
};
