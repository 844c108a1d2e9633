import { CutLevel } from '#game/module/ModeMaterial/honey/CutLevel';
import { HoneyDrops } from '#game/module/ModeMaterial/honey/HoneyDrops';
import { fastForward } from './fastForward';
import { openPuzzle } from './openPuzzle';

const BENCHMARK_LEVEL_ID = 300;
const HONEY_DROP_COUNT = 100;
const SECONDS_UNTIL_HONEY_IS_IN_JAR = 5;

/**
 * Opens the honey puzzle and lets all of the honey flow at once. The honey flows twice and only the second time is
 * measured, because the browser compiles the code for rigid bodies during the first time.
 */
export async function startHoneyPuzzleWithAllDrops(): Promise<void> {
  const { dict, touchSet } = await openPuzzle(CutLevel, BENCHMARK_LEVEL_ID);
  // Prevent the level from being won.
  touchSet.add = () => touchSet;
  const layer = dict.get('honeyLayer')!;
  const pourHoney = () =>
    new HoneyDrops(dict.get('prefabHoney')!, layer, 0).pour({ x: 0, y: 300 }, HONEY_DROP_COUNT);
  pourHoney();
  await fastForward(SECONDS_UNTIL_HONEY_IS_IN_JAR);
  layer.destroyAllChildren();
  pourHoney();
}
