import { type Component, type ComponentClass, director } from '#engine';
import { Game } from '#game/module/fight/Game';
import { openLevel, pause } from './openLevel';

/** Leaves the current fight, opens a puzzle, and returns its level once it can be played. */
export async function openPuzzle<L extends Component>(type: ComponentClass<L>, id: number): Promise<L> {
  await openLevel(Game.Mode.MATERIAL, id);
  const level = () => director.scene.getComponentInChildren(type);
  while (!level()) await pause(0.1);
  await pause(1);
  return level()!;
}
