import type { Mode } from '#game/config/modes';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { loadMode } from '#game/module/fight/loadMode';

export const pause = (seconds: number) => new Promise((done) => setTimeout(done, 1000 * seconds));

/** Replaces the current fight with a level of a mini-game, such as Horde Defense, and waits until it has started. */
export async function openLevel<World>(mode: Mode, id: number): Promise<World> {
  UIManager.OpenInQueue = () => {};
  Notifier.send(ListenID.Fight_BackToMain);
  await pause(1);
  await loadMode(mode);
  Game.openFight(mode, { id });
  while (Game.mgr?.gameState !== Game.State.START) await pause(0.1);
  return Game.mgr as unknown as World;
}
