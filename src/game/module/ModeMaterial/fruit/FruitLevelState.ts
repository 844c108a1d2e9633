export enum FruitLevelState {
  init = 1,
  /** A fruit is ready to be dropped. */
  waitTouch = 2,
  checkWin = 3,
  win = 4,
  lose = 5,
  /** A fruit was dropped, and the next fruit hasn't appeared yet. */
  checkRemove = 6,
}
