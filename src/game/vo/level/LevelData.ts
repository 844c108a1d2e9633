import { RecordVo } from '../RecordVo';
import { LevelDay } from './LevelDay';

export class LevelData extends RecordVo.Data {
  override dailyData = new LevelDay();
  /** Claimed rewards of each level, as indexes in its list `wave`. */
  lvRoundReward: Record<number, number[]> = {};
  /** The best progress in each level, in percent. */
  lvRound: Record<number, number> = {};
  /** Unlocked levels. */
  lvIdUnlock = [1];
  /** The last chapter of the lowest difficulty that the player has passed. */
  curPassLv = 0;
  playNum = 0;
}
