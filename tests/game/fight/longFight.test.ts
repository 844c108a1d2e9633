import { afterAll, expect, it } from 'vitest';
import type { Node } from '#engine';
import { CompManager } from '#game/module/fight/util/CompManager';
import { createGameForFights, destroyFight, startFight } from './fightFixtures';
import { startEndlessFight } from './startEndlessFight';

const game = await createGameForFights();
afterAll(() => game.end());

const countNodes = (node: Node): number => node.children.reduce((sum, child) => sum + countNodes(child), 1);

it('after ten minutes, a fight has hardly more nodes and timers than after one minute', async () => {
  const world = startFight();
  world.scenceSize = [-375, 375, -500, 700];
  startEndlessFight(world);
  const countAfter = async (minutes: number) => {
    await game.runSeconds(minutes * 60);
    return {
      nodes: countNodes(world.gameNode),
      updated: CompManager.Instance.compMap.size,
      targets: world.elementMap.size,
      timers: world.timeDelay.watchers.count,
    };
  };
  const countsAfterOneMinute = await countAfter(1);
  const countsAfterTenMinutes = await countAfter(9);
  for (const [name, amount] of Object.entries(countsAfterTenMinutes))
    expect([
      name,
      amount <= 1.5 * countsAfterOneMinute[name as keyof typeof countsAfterOneMinute] + 10,
    ]).toEqual([name, true]);
  expect(world.killMonsterNum).toBeGreaterThan(1000);
  destroyFight();
});
