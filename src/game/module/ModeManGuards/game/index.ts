export { GunmenWorld as Mgr } from './GunmenWorld';
export { KnifeController } from './KnifeController';
export { RoundStatus } from './RoundStatus';
export { SpawningMgr } from './SpawningMgr';
