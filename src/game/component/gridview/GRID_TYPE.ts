export enum GRID_TYPE {
  /** Scrolls horizontally. Cells fill columns from top to bottom. */
  GRID_HORIZONTAL = 0,
  /** Scrolls vertically. Cells fill rows from left to right. */
  GRID_VERTICAL = 1,
}
