export enum State {
  /** Not started yet, or ended. */
  NONE = 0,
  START = 1,
  PAUSE = 2,
}
