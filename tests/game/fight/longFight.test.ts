import { afterAll, expect, it } from 'vitest';
import type { Node } from '#engine';
import { CompManager } from '#game/module/fight/util/CompManager';
import { endFight, fightStage, startFight } from './fightStage';
import { keepFightBusy } from './keepFightBusy';

const stage = await fightStage();
afterAll(() => stage.end());

const count = (node: Node): number => node.children.reduce((sum, child) => sum + count(child), 1);

it('after ten minutes, a fight has hardly more nodes and timers than after one minute', async () => {
  const world = startFight();
  world.scenceSize = [-375, 375, -500, 700];
  keepFightBusy(world);
  const held = async (minutes: number) => {
    await stage.seconds(minutes * 60);
    return {
      nodes: count(world.gameNode),
      updated: CompManager.Instance.compMap.size,
      targets: world.elementMap.size,
      timers: world.timeDelay.watchers.count,
    };
  };
  const early = await held(1);
  const late = await held(9);
  for (const [name, amount] of Object.entries(late))
    expect([name, amount <= 1.5 * early[name as keyof typeof early] + 10]).toEqual([name, true]);
  expect(world.killMonsterNum).toBeGreaterThan(1000);
  endFight();
});
