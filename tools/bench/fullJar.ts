import { director } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { CutLevel } from '#game/module/ModeMaterial/honey/CutLevel';
import { HoneyDrops } from '#game/module/ModeMaterial/honey/HoneyDrops';

const LEVEL = 300;
const DROPS = 100;

const pause = (seconds: number) => new Promise((done) => setTimeout(done, 1000 * seconds));

/** Leaves the running fight for a level in which all of the honey flows at once. */
export async function pourHoney(): Promise<void> {
  UIManager.OpenInQueue = () => {};
  Notifier.send(ListenID.Fight_BackToMain);
  await pause(1);
  const mode = Game.Mode.MATERIAL;
  await Game.prepare(mode);
  Notifier.send(ListenID.Game_Load, mode, MVC.openArgs().setParam({ id: LEVEL }));
  const level = () => director.scene.getComponentInChildren(CutLevel);
  while (!level()) await pause(0.1);
  await pause(1);
  const { dict, touchSet } = level()!;
  // Nobody wins.
  touchSet.add = () => touchSet;
  new HoneyDrops(dict.get('prefabHoney')!, dict.get('honeyLayer')!, 0).pour({ x: 0, y: 300 }, DROPS);
}
