export { DailyLevelData as DailyData } from './DailyLevelData';
export { LevelProgress as Data } from './LevelProgress';
export { LevelRecord as Mgr } from './LevelRecord';
