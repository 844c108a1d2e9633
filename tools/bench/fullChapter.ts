import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { getOwnedEquipment } from '#game/module/ModeChains/equipment';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { fastForward } from './fastForward';

const world = () => Game.mgr as ChapterWorld | null;

/**
 * Replaces the current fight with a chapter, gives the hero all weapons, and runs the fight for `seconds` until its
 * dragons fill the screen.
 */
export async function startCrowdedChapter(id: number, seconds: number): Promise<void> {
  UIManager.OpenInQueue = () => {};
  Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id }));
  while (world()?.miniGameCfg?.lvid !== id || !world()?.mainRole) await fastForward(0.1);
  const hero = world()!.mainRole!;
  hero.toDead = () => {};
  for (const { id: equipId } of getOwnedEquipment()) hero.addSkill(Cfg.BagSkill.find({ equipId })!.id);
  await fastForward(seconds);
}
