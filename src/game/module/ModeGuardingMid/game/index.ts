export { KnifeController } from '#game/module/smallModes/KnifeController';
export { RoundStatus } from '#game/module/smallModes/RoundStatus';
export { GuardingWorld as Mgr } from './GuardingWorld';
export { SpawningMgr } from './SpawningMgr';
