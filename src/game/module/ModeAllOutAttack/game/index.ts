export { RoundStatus } from '#game/module/miniGames/RoundStatus';
export { AttackWorld as Mgr } from './AttackWorld';
export { SpawningMgr } from './SpawningMgr';
