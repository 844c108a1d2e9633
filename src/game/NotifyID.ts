/** What the framework itself announces; broadcast beside `ListenID`. */
export enum NotifyID {
  Game_Update = 1,
  Time_Scale,
  Game_Pause,
  Func_Open,
  Game_LoadingView,
  Game_BanClick,
  Time_NewDay,
}

/** What travels with each of them. */
export interface NotifyArgs {
  /** Game seconds of this frame. */
  [NotifyID.Game_Update]: [dt: number];
  [NotifyID.Time_Scale]: [scale: number];
  [NotifyID.Game_Pause]: [paused: boolean];
  /** Counted: each true needs its false, or goes by itself after so many seconds, two unless stated. */
  [NotifyID.Game_LoadingView]: [visible: boolean, seconds?: number];
  /** More than 0 blocks input for so many seconds (default and true: 1); 0 or false takes a block away. */
  [NotifyID.Game_BanClick]: [seconds?: number | boolean];
}
