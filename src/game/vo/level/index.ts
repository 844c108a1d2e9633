export { DailyLevelData as DailyData } from './DailyLevelData';
export { LevelData as Data } from './LevelData';
export { LevelRecord as Mgr } from './LevelRecord';
