import { CutLevel } from '#game/module/ModeMaterial/honey/CutLevel';
import { HoneyDrops } from '#game/module/ModeMaterial/honey/HoneyDrops';
import { openPuzzle } from './openPuzzle';

const BENCHMARK_LEVEL_ID = 300;
const HONEY_DROP_COUNT = 100;

/** Opens the honey puzzle and lets all of the honey flow at once. */
export async function startHoneyPuzzleWithAllDrops(): Promise<void> {
  const { dict, touchSet } = await openPuzzle(CutLevel, BENCHMARK_LEVEL_ID);
  // Prevent the level from being won.
  touchSet.add = () => touchSet;
  new HoneyDrops(dict.get('prefabHoney')!, dict.get('honeyLayer')!, 0).pour(
    { x: 0, y: 300 },
    HONEY_DROP_COUNT,
  );
}
