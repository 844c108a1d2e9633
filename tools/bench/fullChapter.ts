import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { getOwnedEquipment } from '#game/module/ModeChains/equipment';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { fastForward } from './fastForward';

const HARDEST_CHAPTER_ID = 36;
/** Seconds until the dragons have advanced as far as they can without beating the hero. */
const SECONDS_UNTIL_DRAGONS_FILL_SCREEN = 100;

const world = () => Game.mgr as ChapterWorld | null;

/**
 * Replaces the current fight with the hardest chapter, gives the hero all weapons of a new player, and runs the fight
 * until its dragons fill the screen.
 */
export async function startCrowdedChapter(): Promise<void> {
  UIManager.OpenInQueue = () => {};
  Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id: HARDEST_CHAPTER_ID }));
  while (world()?.miniGameCfg?.lvid !== HARDEST_CHAPTER_ID || !world()?.mainRole) await fastForward(0.1);
  const hero = world()!.mainRole!;
  hero.toDead = () => {};
  for (const { id: equipId } of getOwnedEquipment()) hero.addSkill(Cfg.BagSkill.find({ equipId })!.id);
  await fastForward(SECONDS_UNTIL_DRAGONS_FILL_SCREEN);
}
