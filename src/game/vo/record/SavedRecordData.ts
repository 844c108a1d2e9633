import { type DatedData, getToday } from '../day';

/** The fields that all records have in common. Features add their own fields. */
export class SavedRecordData {
  /** Data that is reset every day. */
  dailyData: DatedData = getToday();
  expireData = { time: 0 };
}
