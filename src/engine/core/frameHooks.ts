/** Callbacks that other parts of the engine register here. They run at fixed points of each frame. */
export const frameHooks = {
  /** Update changed texts, layouts and widgets, at the start of a frame and again before drawing. */
  arrange: [] as (() => void)[],
  /** Call the callbacks of assets that have finished loading. */
  loads: [] as ((dt: number) => void)[],
  /** Advance skeletons, frame animations and particles, and emit their events. */
  animate: [] as ((dt: number) => void)[],
  /** Update rigid bodies and simple collisions. */
  physics: [] as ((dt: number) => void)[],
};
