export enum CutLevelState {
  none = 0,
  init = 1,
  /** The player can cut. */
  waitTouch = 2,
  checkWin = 3,
  over = 4,
}
