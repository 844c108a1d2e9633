import { type Component, type ComponentClass, director } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';

const pause = (seconds: number) => new Promise((done) => setTimeout(done, 1000 * seconds));

/** Leaves the current fight, opens a puzzle, and returns its level once it can be played. */
export async function openPuzzle<L extends Component>(type: ComponentClass<L>, id: number): Promise<L> {
  UIManager.OpenInQueue = () => {};
  Notifier.send(ListenID.Fight_BackToMain);
  await pause(1);
  const mode = Game.Mode.MATERIAL;
  await Game.loadMode(mode);
  Notifier.send(ListenID.Game_Load, mode, MVC.openArgs().setParam({ id }));
  const level = () => director.scene.getComponentInChildren(type);
  while (!level()) await pause(0.1);
  await pause(1);
  return level()!;
}
