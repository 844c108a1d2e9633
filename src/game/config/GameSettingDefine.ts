/** Ids of the constants that the code refers to. */
export enum GameSettingDefine {
  /** Duration of each wave in the backpack battle, in seconds. */
  tdtime = 1,
  tdmonappeardis,
}
