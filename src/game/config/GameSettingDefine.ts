/** Named constants. */
export enum GameSettingDefine {
  /** Seconds of each wave of the backpack battle. */
  tdtime = 1,
  tdmonappeardis,
}
