import type { ReboundWorld } from '#game/module/ModeBulletsRebound/game/ReboundWorld';
import { RoundStatus } from '#game/module/ModeBulletsRebound/game/RoundStatus';
import type { LevelPlayer } from './playLevel';

/**
 * Fires a single bullet at the chosen angle. The enemy only has one hit point left, so the player wins if the bullet
 * hits.
 */
export const singleBulletPlayer: LevelPlayer = {
  makeMove(world, angle) {
    const { mainRole, monster, status } = world as ReboundWorld;
    const { knifeController } = mainRole!;
    if (status !== RoundStatus.MyRound || knifeController.fireNum > 0) return null;
    monster!.curHp = 1;
    monster!.skillMgr!.clearAll();
    knifeController.bulletNum = 1;
    (world as ReboundWorld).aim(angle);
    (world as ReboundWorld).shoot();
    return null;
  },
};
