export { CommonRecordData as Data } from './CommonRecordData';
export { type RecordOptions, SavedRecord as Mgr } from './SavedRecord';
export { CleanData, ReadData, SaveData } from './stored';
