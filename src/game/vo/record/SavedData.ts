import { type DayMark, today } from '../day';

/** The fields that all records have. Features add their own. */
export class SavedData {
  /** Is reset every day. */
  dailyData: DayMark = today();
  expireData = { time: 0 };
}
