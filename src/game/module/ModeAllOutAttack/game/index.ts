export { RoundStatus } from '#game/module/miniGames/RoundStatus';
export { CastleAttackWorld as Mgr } from './CastleAttackWorld';
export { SpawningMgr } from './SpawningMgr';
