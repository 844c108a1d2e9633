export enum FruitLevelState {
  init = 1,
  /** A fruit waits to be dropped. */
  waitTouch = 2,
  checkWin = 3,
  win = 4,
  lose = 5,
  /** One was dropped, and the next is on its way. */
  checkRemove = 6,
}
