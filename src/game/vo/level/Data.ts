import { RecordVo } from '../RecordVo';
import { DailyData } from './DailyData';

export class Data extends RecordVo.Data {
  override dailyData = new DailyData();
  /** By level: the positions in its `wave` list whose reward has been claimed. */
  lvRoundReward: Record<number, number[]> = {};
  /** By level: the best progress, in percent. */
  lvRound: Record<number, number> = {};
  /** Levels open for play. */
  lvIdUnlock = [1];
  /** The highest main chapter passed. */
  curPassLv = 0;
  playNum = 0;
}
