import type { Stage } from '#engine/headless/stage';
// Prefabs find their components by name.
import '#game/launch/features';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import type { ChainsWorld, ChapterParam } from '#game/module/ModeChains/game/ChainsWorld';
import { ModeChainsController } from '#game/module/ModeChains/ModeChainsController';
import { fightStage } from '../fight/fightStage';

/** A stage on which chapters can be played by a player who has just come. */
export async function chapterStage(): Promise<Stage> {
  const stage = await fightStage();
  new ModeChainsController();
  Notifier.send(ListenID.Login_Finish);
  return stage;
}

/** Opens the level as the lobby does; the fight runs and its hero stands when it answers. */
export async function openChapter(stage: Stage, param: ChapterParam): Promise<ChainsWorld> {
  Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs().setParam(param));
  const world = () => Game.mgr as ChainsWorld | null;
  for (let frame = 0; !world()?.mainRole?.mySkeleton?.skeletonData; frame++) {
    if (frame > 600) throw new Error(`Level ${param.id} does not begin`);
    await stage.frame();
  }
  return world()!;
}
