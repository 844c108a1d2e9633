/** Callbacks of other parts of the engine, which run at fixed points of each frame. */
export const frameHooks = {
  /** Updates changed texts, layouts and widgets, at the start of a frame and again before drawing. */
  arrange: [] as (() => void)[],
  /** Runs the callbacks of finished loads. */
  loads: [] as ((dt: number) => void)[],
  /** Advances skeletons, frame animations and particles, which may send events. */
  animate: [] as ((dt: number) => void)[],
  /** Updates rigid bodies and simple collisions. */
  physics: [] as ((dt: number) => void)[],
};
