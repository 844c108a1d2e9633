export { KnifeController } from '#game/module/miniGames/KnifeController';
export { RoundStatus } from '#game/module/miniGames/RoundStatus';
export { GuardingWorld as Mgr } from './GuardingWorld';
export { SpawningMgr } from './SpawningMgr';
