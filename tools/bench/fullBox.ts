import { FruitLevel } from '#game/module/ModeMaterial/fruit/FruitLevel';
import { RigidBody } from '#physics';
import { openPuzzle } from './openPuzzle';

const LEVEL = 400;
const FRUITS = 60;
/** Of these sizes so many fill the box. */
const KINDS = 3;
const COLUMNS = 10;
/** Seconds between two pushes: fruits at rest cost nothing. */
const PUSH = 0.2;
const JUMP = 600;

/** A full box that is stirred, so that all fruits keep moving, and none of them merges. */
export async function stirFruits(): Promise<void> {
  const level = await openPuzzle(FruitLevel, LEVEL);
  level.lose = () => {};
  const fruits = Array.from({ length: FRUITS }, (_, i) => {
    const x = 72 * ((i % COLUMNS) - (COLUMNS - 1) / 2);
    const fruit = level.createFruitOnPos(x, -100 + 100 * Math.floor(i / COLUMNS), 1 + (i % KINDS));
    fruit.mergeDone = true;
    level.startFruitPhysics(fruit);
    return fruit;
  });
  let next = 0;
  level.schedule(() => {
    next = (next + 7) % FRUITS;
    fruits[next].getComponent(RigidBody)!.linearVelocity = { x: 0, y: JUMP };
  }, PUSH);
  await new Promise((done) => setTimeout(done, 2000));
}
