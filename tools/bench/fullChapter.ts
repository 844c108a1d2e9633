import { director } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { getOwnedEquipment } from '#game/module/ModeChains/equipment';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';

const FRAME_SECONDS = 1 / 60;
/** Number of frames after which the simulation pauses briefly, so that pending loads can finish. */
const FRAMES_PER_LOAD = 5;

async function runFrames(seconds: number): Promise<void> {
  for (let frame = 0; frame < seconds / FRAME_SECONDS; frame++) {
    director.step(FRAME_SECONDS);
    if (frame % FRAMES_PER_LOAD === 0) await new Promise((done) => setTimeout(done));
  }
}

const world = () => Game.mgr as ChainsWorld | null;

/**
 * Replaces the running fight with a chapter, gives the hero all weapons, and runs the fight for `seconds` until its
 * dragons fill the screen.
 */
export async function fillChapter(id: number, seconds: number): Promise<void> {
  UIManager.OpenInQueue = () => {};
  Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id }));
  while (world()?.miniGameCfg?.lvid !== id || !world()?.mainRole) await runFrames(0.1);
  const hero = world()!.mainRole!;
  hero.toDead = () => {};
  for (const { id: equipId } of getOwnedEquipment()) hero.addSkill(Cfg.BagSkill.find({ equipId })!.id);
  await runFrames(seconds);
}
