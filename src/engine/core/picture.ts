/** Counts what may change the picture, so that a screen that shows it already can rest. */
export const picture = {
  /** Grows whenever something drawn may look different. */
  version: 1,
};
