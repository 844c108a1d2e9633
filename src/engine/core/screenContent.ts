/** Tracks changes to what is on the screen. If nothing has changed, nothing is drawn. */
export const screenContent = {
  /** Increased whenever the screen may look different. */
  version: 1,
};
