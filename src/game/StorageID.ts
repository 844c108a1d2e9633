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
