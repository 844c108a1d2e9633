export enum CutLevelState {
  none = 0,
  init = 1,
  /** Cuts are taken. */
  waitTouch = 2,
  checkWin = 3,
  over = 4,
}
