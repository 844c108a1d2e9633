import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';

/** Worlds whose end has already been reported. */
const worldsWithEndedFight = new WeakSet<object>();

/**
 * Ends the current fight. Only the first call counts, because several entities may decide the fight in the same frame.
 */
export function endFight(won: boolean): void {
  const world = Game.mgr;
  if (!world || worldsWithEndedFight.has(world)) return;
  worldsWithEndedFight.add(world);
  Notifier.send(ListenID.Fight_End, won);
}
