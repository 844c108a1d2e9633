import { director } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { ownedEquipment } from '#game/module/ModeChains/equipment';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';

const DT = 1 / 60;
/** Frames after which loads get their turn. */
const AT_ONCE = 5;

async function play(seconds: number): Promise<void> {
  for (let frame = 0; frame < seconds / DT; frame++) {
    director.step(DT);
    if (frame % AT_ONCE === 0) await new Promise((done) => setTimeout(done));
  }
}

const world = () => Game.mgr as ChainsWorld | null;

/** Leaves the running fight for a chapter whose hero has all weapons, and lets its dragons come until they fill it. */
export async function fillChapter(id: number, seconds: number): Promise<void> {
  UIManager.OpenInQueue = () => {};
  Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id }));
  while (world()?.miniGameCfg?.lvid !== id || !world()?.mainRole) await play(0.1);
  const hero = world()!.mainRole!;
  hero.toDead = () => {};
  for (const { id: equipId } of ownedEquipment()) hero.addSkill(Cfg.BagSkill.find({ equipId })!.id);
  await play(seconds);
}
