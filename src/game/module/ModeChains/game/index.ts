export { ChapterWorld as Mgr } from './ChapterWorld';
export { DiffVal } from './DiffVal';
export { PassType, poolType, RoundStatus } from './enums';
export { RecordData } from './RecordData';
export { SpawningMgr } from './SpawningMgr';
