/** Ids of the constants in the table `GameSetting`. The game doesn't use them. */
export enum GameSettingDefine {
  /** Duration of each wave in the backpack battle, in seconds. */
  tdtime = 1,
  tdmonappeardis,
}
