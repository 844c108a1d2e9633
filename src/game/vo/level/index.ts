export { DailySweepCounts as DailyData } from './DailySweepCounts';
export { LevelProgress as Data } from './LevelProgress';
export { LevelRecord as Mgr } from './LevelRecord';
