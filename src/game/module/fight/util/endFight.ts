import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';

/** Worlds whose end was told. */
const ended = new WeakSet<object>();

/** Ends the running fight, once: several fighters may decide it in one frame. */
export function endFight(won: boolean): void {
  const world = Game.mgr;
  if (!world || ended.has(world)) return;
  ended.add(world);
  Notifier.send(ListenID.Fight_End, won);
}
