import { RecordVo } from '../RecordVo';
import { DailySweepCounts } from './DailySweepCounts';

export class LevelProgress extends RecordVo.Data {
  override dailyData = new DailySweepCounts();
  /** Indexes of the claimed rewards by level id. The indexes refer to the level's list `wave`. */
  lvRoundReward: Record<number, number[]> = {};
  /** Best progress by level id, in percent. */
  lvRound: Record<number, number> = {};
  /** Ids of unlocked levels. */
  lvIdUnlock = [1];
  /** Id of the last chapter that the player has passed at the lowest difficulty. */
  curPassLv = 0;
  playNum = 0;
}
