/** Callbacks that other parts of the engine register here. They run at fixed points of each frame. */
export const frameHooks = {
  /**
   * Callbacks that update changed texts, layouts and widgets. They run at the start of a frame and again before
   * drawing.
   */
  arrange: [] as (() => void)[],
  /** Callbacks that report which assets have finished loading. */
  loads: [] as ((dt: number) => void)[],
  /** Callbacks that advance skeletons, frame animations and particles, and emit their events. */
  animate: [] as ((dt: number) => void)[],
  /** Callbacks that update rigid bodies and simple collisions. */
  physics: [] as ((dt: number) => void)[],
};
