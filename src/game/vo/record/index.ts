export { type RecordOptions, SavedRecord as Mgr } from './SavedRecord';
export { SavedRecordData as Data } from './SavedRecordData';
export { CleanData, ReadData, SaveData } from './stored';
