export { DailyData } from './DailyData';
export { Data } from './Data';
export { Mgr } from './Mgr';
