export { LevelData as Data } from './LevelData';
export { LevelDay as DailyData } from './LevelDay';
export { LevelRecord as Mgr } from './LevelRecord';
