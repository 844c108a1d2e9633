/** The names under which the game's own modules keep things. */
export enum StorageID {
  /** The game's own key in the cloud save, and what the keys of saved module records begin with. */
  GameTag = 'MOKW',
  Setting_Data = 'setting_data',
  UserData = 'userdata',
  TempisFirst = 'Temp_isFirst',
  BadgeShow = 'BadgeShow',
  /** Claimed recommend codes, in the cloud save. */
  ReceiveCode = 'receive',
  KnapsackData = 'KnapsackData',
  /** The main item bag. */
  VIruRiza = 'VIruRiza',
}

const deviceKeys = [
  'received_gift_code_list',
  'GetExchangeCode',
  'daily_code_list',
  'GameTaskDay',
  'GameTaskWeek',
  'GameTaskAchieve',
  'TaskProgressData',
  'SaveGetTaskId',
  'SaveProgressId',
  'f29487_maxScore',
] as const;

/** What features keep in the engine's own storage. It belongs to the device, not to the player's game or its cloud copy. */
export type DeviceKey = (typeof deviceKeys)[number];
export const DEVICE_KEYS: ReadonlySet<string> = new Set(deviceKeys);
