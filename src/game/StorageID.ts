/** Keys under which the game's modules save their data. */
export enum StorageID {
  /**
   * Key of the game's data in the cloud save. It is also the prefix of the keys under which modules save their data.
   */
  GameTag = 'MOKW',
  Setting_Data = 'setting_data',
  UserData = 'userdata',
  TempisFirst = 'Temp_isFirst',
  BadgeShow = 'BadgeShow',
  /** Recommendation codes that the player has claimed. They are included in the cloud save. */
  ReceiveCode = 'receive',
  KnapsackData = 'KnapsackData',
  /** The player's goods, such as coins and energy. */
  VIruRiza = 'VIruRiza',
}

/** Returns the key of a record, which contains the saved data of a single feature. */
export const getRecordKey = (name: string): string => `${StorageID.GameTag}-Record-${name}`;

/** Name of the record of the unfinished backpack battle. The game removes this record when the battle ends. */
export const BACKPACK_BATTLE_RECORD_NAME = 'MBackpackHero';

/** Keys of flags that the player's main item bag contains beside the goods. */
export enum InventoryFlag {
  /** The game was added to the desktop of a phone with Douyin. */
  DouyinDesktopShortcut = 'TTScenc_destop',
  /** Purchases were restored. The restore button is then hidden. */
  PurchasesRestored = 'BuyRestoreBtn',
}

/** Keys of the task data. This data stays on the device, so the tasks use the engine's storage directly. */
export enum TaskSaveType {
  Day = 'GameTaskDay',
  Week = 'GameTaskWeek',
  Achieve = 'GameTaskAchieve',
  /** Task points that the player has earned today and this week. */
  TaskPoints = 'TaskProgressData',
  /** Ids of tasks whose reward the player has claimed. */
  ClaimedTasks = 'SaveGetTaskId',
  /** Ids of reward boxes that the player has claimed. */
  ClaimedBoxes = 'SaveProgressId',
}

/** Keys of the task data, which isn't part of the player's save. */
export const TASK_STORAGE_KEYS: ReadonlySet<string> = new Set(Object.values(TaskSaveType));
