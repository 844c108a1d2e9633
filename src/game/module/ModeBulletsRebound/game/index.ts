export { KnifeController } from './KnifeController';
export { ReboundWorld as Mgr } from './ReboundWorld';
export { poolType, RecordData } from './RecordData';
export { RoundStatus } from './RoundStatus';
export { SpawningMgr } from './SpawningMgr';
