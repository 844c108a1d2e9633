/** Counts what may change the picture, so that a screen that shows it already can rest. */
export const picture = {
  /** Grows whenever something drawn may look different. */
  version: 1,
  /** Grows whenever the drawn nodes or their order may differ. */
  structure: 1,
};
