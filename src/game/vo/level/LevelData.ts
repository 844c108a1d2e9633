import { RecordVo } from '../RecordVo';
import { LevelDay } from './LevelDay';

export class LevelData extends RecordVo.Data {
  override dailyData = new LevelDay();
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
