export * from './kinds';
export { PackWorld as Mgr } from './PackWorld';
export type { RunParam, SavedProp } from './RecordData';
export { RecordData } from './RecordData';
export { SpawningMgr } from './SpawningMgr';
