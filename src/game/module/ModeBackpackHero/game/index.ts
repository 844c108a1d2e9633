export { BackpackWorld as Mgr } from './BackpackWorld';
export * from './definitions';
export type { RunParam } from './RecordData';
export { RecordData } from './RecordData';
export { SpawningMgr } from './SpawningMgr';
