import { CutLevel } from '#game/module/ModeMaterial/honey/CutLevel';
import { HoneyDrops } from '#game/module/ModeMaterial/honey/HoneyDrops';
import { openPuzzle } from './openPuzzle';

const LEVEL = 300;
const DROPS = 100;

/** All of the honey flows at once. */
export async function pourHoney(): Promise<void> {
  const { dict, touchSet } = await openPuzzle(CutLevel, LEVEL);
  // Nobody wins.
  touchSet.add = () => touchSet;
  new HoneyDrops(dict.get('prefabHoney')!, dict.get('honeyLayer')!, 0).pour({ x: 0, y: 300 }, DROPS);
}
