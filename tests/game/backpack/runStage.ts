/// <reference types="vite/client" />
import type { Stage } from '#engine/headless/stage';
import '#game/launch/features';
import '#game/launch/modes/ModeBackpackHero';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import type { PackWorld } from '#game/module/ModeBackpackHero/game/PackWorld';
import type { RunParam } from '#game/module/ModeBackpackHero/game/RecordData';
import type { M20_Fight_PackView } from '#game/module/ModeBackpackHero/view/M20_Fight_PackView';

export const run = (): PackWorld => Game.mgr as PackWorld;
export const pack = (): M20_Fight_PackView => run().packView as M20_Fight_PackView;

/** Opens a run as the lobby does; its pack is open and filled when it answers. */
export async function openRun(stage: Stage, param: RunParam = {}): Promise<PackWorld> {
  Notifier.send(ListenID.Game_Load, Game.Mode.BACKPACKHERO, MVC.openArgs().setParam(param));
  for (let frame = 0; !(Game.mgr as PackWorld | null)?.packView?.allList.length; frame++) {
    if (frame > 600) throw new Error('No run begins');
    await stage.frame();
  }
  await stage.seconds(1);
  return run();
}
