export { ChainsWorld as Mgr } from './ChainsWorld';
export { DiffVal } from './DiffVal';
export { PassType, poolType, RoundStatus } from './enums';
export { RecordData } from './RecordData';
export { SpawningMgr } from './SpawningMgr';
