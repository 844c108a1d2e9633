/** Keys under which the game's modules save their data. */
export enum StorageID {
  /** Key of the game in the cloud save, and prefix of the keys under which modules save their data. */
  GameTag = 'MOKW',
  Setting_Data = 'setting_data',
  UserData = 'userdata',
  TempisFirst = 'Temp_isFirst',
  BadgeShow = 'BadgeShow',
  /** Recommendation codes that the player has claimed. They are included in the cloud save. */
  ReceiveCode = 'receive',
  KnapsackData = 'KnapsackData',
  /** The main item bag. */
  VIruRiza = 'VIruRiza',
}

/** Keys for the data of tasks. This data stays on the device, so the tasks use the engine's storage directly. */
export enum TaskSaveType {
  Day = 'GameTaskDay',
  Week = 'GameTaskWeek',
  Achieve = 'GameTaskAchieve',
  /** Task points of each period. */
  TaskPoints = 'TaskProgressData',
  /** Ids of tasks whose reward the player has claimed. */
  ClaimedTasks = 'SaveGetTaskId',
  /** Ids of reward boxes that the player has claimed. */
  ClaimedBoxes = 'SaveProgressId',
}

/** Keys that belong neither to the player's save in memory nor to the cloud save. */
export const TASK_STORAGE_KEYS: ReadonlySet<string> = new Set(Object.values(TaskSaveType));
