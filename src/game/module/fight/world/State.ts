export enum State {
  /** The fight hasn't started yet, or has ended. */
  NONE = 0,
  START = 1,
  PAUSE = 2,
}
