/** Work that other parts of the engine do at fixed places of a frame. */
export const frameHooks = {
  /** Changed texts, layouts and widgets: where a frame opens and again before it is drawn. */
  arrange: [] as (() => void)[],
  /** Finished loads tell their callers. */
  loads: [] as ((dt: number) => void)[],
  /** Skeletons, frame clips and particles advance and send their events. */
  animate: [] as ((dt: number) => void)[],
  /** Rigid bodies and simple collisions. */
  physics: [] as ((dt: number) => void)[],
};
