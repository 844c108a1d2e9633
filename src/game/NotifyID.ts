/** Events that the framework sends, in addition to those in `ListenID`. */
export enum NotifyID {
  Game_Update = 1,
  Time_Scale,
  Game_Pause,
  Func_Open,
  Game_LoadingView,
  Game_BanClick,
  Time_NewDay,
}

/** Arguments of each event. */
export interface NotifyArgs {
  /** Duration of the frame in seconds of game time. */
  [NotifyID.Game_Update]: [dt: number];
  [NotifyID.Time_Scale]: [scale: number];
  [NotifyID.Game_Pause]: [paused: boolean];
  /**
   * Shows or hides the loading indicator. It stays visible until each event with true has been followed by one with
   * false, or has expired after `seconds` seconds (default: 2).
   */
  [NotifyID.Game_LoadingView]: [visible: boolean, seconds?: number];
  /** Blocks input for the given number of seconds. true or no value means 1 second, and 0 or false ends the block. */
  [NotifyID.Game_BanClick]: [seconds?: number | boolean];
}
