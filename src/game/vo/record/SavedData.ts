import { type DayMark, today } from '../day';

/** What every module record has; modules add their own fields. */
export class SavedData {
  /** Starts anew each day. */
  dailyData: DayMark = today();
  expireData = { time: 0 };
}
