export enum GRID_TYPE {
  /** Scrolls sideways: cells fill columns from top to bottom. */
  GRID_HORIZONTAL = 0,
  /** Scrolls up and down: cells fill rows from left to right. */
  GRID_VERTICAL = 1,
}
