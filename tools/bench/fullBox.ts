import { FruitLevel } from '#game/module/ModeMaterial/fruit/FruitLevel';
import { RigidBody } from '#physics';
import { openPuzzle } from './openPuzzle';

const BENCHMARK_LEVEL_ID = 400;
const FRUIT_COUNT = 60;
/** Number of different fruit sizes. `FRUIT_COUNT` fruits of these sizes fill the box. */
const FRUIT_SIZE_COUNT = 3;
const FRUIT_COLUMN_COUNT = 10;
/** Seconds between two pushes. Without pushes, the fruits would come to rest and no longer take any computing time. */
const PUSH_INTERVAL_SECONDS = 0.2;
const FRUIT_PUSH_SPEED = 600;

/** Opens the fruit puzzle, fills its box, and keeps all fruits moving without letting them merge. */
export async function startCrowdedFruitPuzzle(): Promise<void> {
  const level = await openPuzzle(FruitLevel, BENCHMARK_LEVEL_ID);
  level.lose = () => {};
  const fruits = Array.from({ length: FRUIT_COUNT }, (_, i) => {
    const x = 72 * ((i % FRUIT_COLUMN_COUNT) - (FRUIT_COLUMN_COUNT - 1) / 2);
    const fruit = level.createFruitOnPos(
      x,
      -100 + 100 * Math.floor(i / FRUIT_COLUMN_COUNT),
      1 + (i % FRUIT_SIZE_COUNT),
    );
    fruit.mergeDone = true;
    level.startFruitPhysics(fruit);
    return fruit;
  });
  let nextIndex = 0;
  level.schedule(() => {
    nextIndex = (nextIndex + 7) % FRUIT_COUNT;
    fruits[nextIndex].getComponent(RigidBody)!.linearVelocity = { x: 0, y: FRUIT_PUSH_SPEED };
  }, PUSH_INTERVAL_SECONDS);
  await new Promise((done) => setTimeout(done, 2000));
}
