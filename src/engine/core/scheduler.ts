import type { ComponentLife } from './componentLife';

export const Scheduler = { FOREVER: Number.POSITIVE_INFINITY } as const;

/** Forgives the rounding of many added frame times. */
export const TIME_SLACK = 1e-9;

/** Counts frames and update passes, so that what begins within one waits for the next. */
export const clock = { frame: 0, pass: 0 };

type FrameHook = 'start' | 'update' | 'lateUpdate';

/** The components that want one hook each frame: by execution order, then order of enabling. */
class HookList {
  /** Replaced, never changed, so that a run can walk the list it began with. */
  private orders: readonly { order: number; members: Set<ComponentLife> }[] = [];

  constructor(private readonly hook: FrameHook) {}

  add(life: ComponentLife): void {
    this.membersOf(life).add(life);
  }

  remove(life: ComponentLife): void {
    this.membersOf(life).delete(life);
  }

  /** Leaves out what was enabled since the pass began. */
  run(dt: number): void {
    for (const { members } of this.orders) {
      for (const life of members) {
        if (life.enabledInPass === clock.pass || life.node!.isLeaving) continue;
        if (this.hook !== 'start') life.call(this.hook, dt);
        else if (members.delete(life)) life.start();
      }
    }
  }

  private membersOf(life: ComponentLife): Set<ComponentLife> {
    const { order } = life.traits;
    for (const known of this.orders) if (known.order === order) return known.members;
    const members = new Set<ComponentLife>();
    this.orders = [...this.orders, { order, members }].sort((a, b) => a.order - b.order);
    return members;
  }
}

export const hookLists = {
  start: new HookList('start'),
  update: new HookList('update'),
  lateUpdate: new HookList('lateUpdate'),
};
