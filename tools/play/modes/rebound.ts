import type { ReboundWorld } from '#game/module/ModeBulletsRebound/game/ReboundWorld';
import { RoundStatus } from '#game/module/ModeBulletsRebound/game/RoundStatus';
import type { LevelPlayer } from './playLevel';

/** Has one shot, which is enough if it hits. */
export const shoot: LevelPlayer = {
  steer(world, choice) {
    const { mainRole, monster, status } = world as ReboundWorld;
    const { knifeController } = mainRole!;
    if (status !== RoundStatus.MyRound || knifeController.fireNum > 0) return null;
    monster!.curHp = 1;
    monster!.skillMgr!.clearAll();
    knifeController.bulletNum = 1;
    (world as ReboundWorld).aim(choice);
    (world as ReboundWorld).release();
    return null;
  },
};
