/** The keys under which the game's modules save their data. */
export enum StorageID {
  /** The game's own key in the cloud save, and the prefix of the keys under which modules save their records. */
  GameTag = 'MOKW',
  Setting_Data = 'setting_data',
  UserData = 'userdata',
  TempisFirst = 'Temp_isFirst',
  BadgeShow = 'BadgeShow',
  /** Recommendation codes that the player has claimed. They are part of the cloud save. */
  ReceiveCode = 'receive',
  KnapsackData = 'KnapsackData',
  /** The main item bag. */
  VIruRiza = 'VIruRiza',
}

/** What is stored about the tasks. It stays on this device, so the tasks use the engine's storage directly. */
export enum TaskSaveType {
  Day = 'GameTaskDay',
  Week = 'GameTaskWeek',
  Achieve = 'GameTaskAchieve',
  /** Points, keyed by period. */
  Points = 'TaskProgressData',
  /** Ids of claimed tasks. */
  Claimed = 'SaveGetTaskId',
  /** Ids of claimed boxes. */
  Boxes = 'SaveProgressId',
}

/** Keys that aren't part of the player's save, neither in memory nor in the cloud. */
export const TASK_KEYS: ReadonlySet<string> = new Set(Object.values(TaskSaveType));
