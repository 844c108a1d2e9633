/// <reference types="vite/client" />
import type { Stage } from '#engine/headless/stage';
import '#game/launch/features';
import '#game/launch/modes/ModeBackpackHero';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import type { BackpackWorld } from '#game/module/ModeBackpackHero/game/BackpackWorld';
import type { RunParam } from '#game/module/ModeBackpackHero/game/RecordData';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';

/**
 * The cast hides that Game.mgr can still be null while a run loads, so call this only after
 * openRun has resolved.
 */
export const run = (): BackpackWorld => Game.mgr as BackpackWorld;
export const getPackView = (): M20_Fight_PackView => run().packView as M20_Fight_PackView;

/** Opens a run (a backpack battle) as the lobby does, and waits until its backpack is open and contains items. */
export async function openRun(stage: Stage, param: RunParam = {}): Promise<BackpackWorld> {
  Notifier.send(ListenID.Game_Load, Game.Mode.BACKPACKHERO, MVC.openArgs().setParam(param));
  // A missing world, a missing pack view and an empty item list all count as not ready yet. The
  // loop awaits 601 frames before it throws, so a run that never loads ends in an error instead of
  // hanging.
  for (let frame = 0; !(Game.mgr as BackpackWorld | null)?.packView?.allList.length; frame++) {
    if (frame > 600) throw new Error("The run didn't start");
    await stage.frame();
  }
  await stage.seconds(1);
  return run();
}
