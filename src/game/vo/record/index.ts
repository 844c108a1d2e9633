export { SavedData as Data } from './SavedData';
export { type RecordOptions, SavedRecord as Mgr } from './SavedRecord';
export { CleanData, ReadData, SaveData } from './stored';
