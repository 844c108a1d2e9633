export { Data } from './Data';
export { Mgr, type RecordOptions } from './Mgr';
export { CleanData, ReadData, SaveData } from './stored';
