import { afterEach, beforeAll, expect, test } from 'vitest';
import type { Stage } from '#engine/headless/stage';
import { endFight } from '../fight/fightStage';
import { drag, openPack, packStage } from './packStage';

let stage: Stage;
beforeAll(async () => {
  stage = await packStage();
});
afterEach(endFight);

test('a new run offers three things, one of them a weapon', async () => {
  const pack = await openPack(stage);
  expect(pack.grid.cells).toHaveLength(9);
  expect(pack.spareList.arr).toHaveLength(3);
  const [item] = pack.spareList.arr;
  await drag(stage, item, { x: 0, y: 0 });
  expect(pack.propList.size).toBe(1);
});
