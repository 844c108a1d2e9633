/** Tracks changes to what is on the screen. Nothing is drawn while nothing changes. */
export const screenContent = {
  /** Increased whenever something that is drawn may look different. */
  version: 1,
};
