import { type EventID, Notifier, PriorLowest } from '#game/framework/notify/Notifier';

/** Hosts speak before the game listens: what it couldn't take yet waits for a broadcast that comes once. */
export class Milestone {
  private waiting: (() => void)[] | null = [];

  constructor(id: EventID) {
    Notifier.addListener(id, this.reach, this, PriorLowest);
  }

  /** Runs it then, or at once afterwards. */
  after(action: () => void): void {
    if (this.waiting) this.waiting.push(action);
    else action();
  }

  private reach(): void {
    const actions = this.waiting ?? [];
    this.waiting = null;
    for (const action of actions) action();
  }
}
