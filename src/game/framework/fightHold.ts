import type { Component } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';

/** What the player has to answer or read before the fight goes on. */
const holders = new Set<Component>();

export function holdFight(holder: Component): void {
  holders.add(holder);
  Notifier.send(ListenID.Fight_SetPause, true);
}

/** The fight goes on when the last one has gone. */
export function releaseFight(holder: Component): void {
  const wasHolding = holders.delete(holder);
  if (wasHolding && !isFightHeld()) Notifier.send(ListenID.Fight_SetPause, false);
}

export function isFightHeld(): boolean {
  for (const holder of holders) {
    if (!holder.isValid) holders.delete(holder);
    // A page that left the screen with what it stands on was never told to hide.
    else if (holder.node.activeInHierarchy) return true;
  }
  return false;
}
