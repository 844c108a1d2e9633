export { RoundStatus } from '#game/module/smallModes/RoundStatus';
export { AttackWorld as Mgr } from './AttackWorld';
export { SpawningMgr } from './SpawningMgr';
