export { RoundStatus } from '#game/module/smallModes/RoundStatus';
export { GuardingWorld as Mgr } from './GuardingWorld';
export { SpawningMgr } from './SpawningMgr';
