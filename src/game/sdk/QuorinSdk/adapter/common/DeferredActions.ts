import { type EventID, Notifier, PriorLowest } from '#game/framework/notify/Notifier';

/**
 * Postpones actions until an event is sent for the first time. This is needed because platforms may report something
 * before the game can handle it.
 */
export class DeferredActions {
  private pendingActions: (() => void)[] | null = [];

  constructor(id: EventID, priority = PriorLowest) {
    Notifier.addListener(id, this.runPendingActions, this, priority);
  }

  /** Runs the action after the event. If the event has already been sent, the action runs immediately. */
  runOrDefer(action: () => void): void {
    if (this.pendingActions) this.pendingActions.push(action);
    else action();
  }

  private runPendingActions(): void {
    const actions = this.pendingActions ?? [];
    this.pendingActions = null;
    for (const action of actions) action();
  }
}
