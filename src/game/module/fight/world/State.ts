/** What the fight world is doing. */
export enum State {
  /** Built but not started, or ended. */
  NONE = 0,
  START = 1,
  PAUSE = 2,
}
