/** Events that the framework itself sends, in addition to those in `ListenID`. */
export enum NotifyID {
  Game_Update = 1,
  Time_Scale,
  Game_Pause,
  Func_Open,
  Game_LoadingView,
  Game_BanClick,
  Time_NewDay,
}

/** The arguments of each event. */
export interface NotifyArgs {
  /** Duration of the frame in seconds of game time. */
  [NotifyID.Game_Update]: [dt: number];
  [NotifyID.Time_Scale]: [scale: number];
  [NotifyID.Game_Pause]: [paused: boolean];
  /**
   * Calls are counted: each true has to be followed by a false, or ends by itself after the given number of seconds
   * (default: 2).
   */
  [NotifyID.Game_LoadingView]: [visible: boolean, seconds?: number];
  /** A number above 0 blocks input for that many seconds, true or no value for 1 second. 0 or false removes a block. */
  [NotifyID.Game_BanClick]: [seconds?: number | boolean];
}
