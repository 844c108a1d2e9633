import type { ComponentLifecycle } from './componentLifecycle';

export const RepeatCount = { FOREVER: Number.POSITIVE_INFINITY } as const;

/** Tolerance in seconds for the rounding errors that add up over many frames. */
export const TIME_TOLERANCE_SECONDS = 1e-9;

/**
 * Counts the frames (`frame`) and how often all components have been updated (`updatePass`). Timers and components use
 * these numbers to skip the frame in which they were started.
 */
export const frameCounters = { frame: 0, updatePass: 0 };

/** The component methods that run as part of a frame. */
export const FRAME_HOOKS = ['start', 'update', 'lateUpdate'] as const;
export type FrameHook = (typeof FRAME_HOOKS)[number];

/** Components that have a certain hook, sorted by execution order and then by when they were enabled. */
class FrameHookRegistry {
  /** This array is replaced instead of modified, so that `run` can safely iterate over it. */
  private componentGroups: readonly { order: number; components: Set<ComponentLifecycle> }[] = [];

  constructor(private readonly hook: FrameHook) {}

  add(lifecycle: ComponentLifecycle): void {
    this.getOrCreateComponentGroup(lifecycle).add(lifecycle);
  }

  remove(lifecycle: ComponentLifecycle): void {
    this.getOrCreateComponentGroup(lifecycle).delete(lifecycle);
  }

  /**
   * Calls the hook of all components. Components that were enabled during the updates of this frame have to wait for
   * the next frame.
   */
  run(dt: number): void {
    for (const { components } of this.componentGroups) {
      for (const lifecycle of components) {
        if (lifecycle.updatePassWhenEnabled === frameCounters.updatePass || lifecycle.node.isBeingDestroyed)
          continue;
        if (this.hook !== 'start') lifecycle.call(this.hook, dt);
        else if (components.delete(lifecycle)) lifecycle.start();
      }
    }
  }

  private getOrCreateComponentGroup(lifecycle: ComponentLifecycle): Set<ComponentLifecycle> {
    const { order } = lifecycle.traits;
    for (const group of this.componentGroups) if (group.order === order) return group.components;
    const components = new Set<ComponentLifecycle>();
    this.componentGroups = [...this.componentGroups, { order, components }].sort((a, b) => a.order - b.order);
    return components;
  }
}

export const componentsByHook = {
  start: new FrameHookRegistry('start'),
  update: new FrameHookRegistry('update'),
  lateUpdate: new FrameHookRegistry('lateUpdate'),
};
