/** Tracks changes to what is on the screen. If nothing has changed, nothing is drawn. */
export const screenChangeCounter = {
  /** Increased whenever the screen may look different. */
  count: 1,
};
