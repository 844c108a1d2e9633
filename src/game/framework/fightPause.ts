import type { Component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

/** Open views that pause the fight until the player responds to them or closes them. */
const viewsPausingFight = new Set<Component>();

export function pauseFight(view: Component): void {
  viewsPausingFight.add(view);
  Notifier.send(ListenID.Fight_SetPause, true);
}

/** Resumes the fight, unless another open view still pauses it. */
export function endFightPause(view: Component): void {
  const wasPausing = viewsPausingFight.delete(view);
  if (wasPausing && !isFightPausedByView()) Notifier.send(ListenID.Fight_SetPause, false);
}

export function isFightPausedByView(): boolean {
  for (const view of viewsPausingFight) {
    if (!view.isValid) viewsPausingFight.delete(view);
    // A view that was hidden together with its parent isn't removed from the list, so check whether it is visible.
    else if (view.node.activeInHierarchy) return true;
  }
  return false;
}
