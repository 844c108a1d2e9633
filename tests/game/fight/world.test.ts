import { afterAll, afterEach, expect, it } from 'vitest';
import { type Node, type Tween, tween } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Time } from '#game/manager/Time';
import { Game } from '#game/module/fight/Game';
import { addFighter, endFight, fightStage, startFight } from './fightStage';

const stage = await fightStage();
afterAll(() => stage.end());
afterEach(endFight);

const pause = (on: boolean) => Notifier.send(ListenID.Fight_SetPause, on);

it('a pause stops the clocks of the fight and no others', async () => {
  const world = startFight();
  const fighter = addFighter(world);
  const ticks: Record<string, number> = {};
  const count = (name: string) => () => {
    ticks[name] = (ticks[name] ?? 0) + 1;
  };
  const endless = (node: Node, make: (node: Node) => Tween<Node>, name: string) =>
    make(node).delay(0.1).call(count(name)).union().repeatForever().start();
  Game.timer(count('fight timer'), 0.1, -1);
  fighter.delayByGame(count('entity timer'), 0.1, -1);
  endless(world.topUINode, Game.tween, 'fight tween');
  endless(fighter.node, tween, 'fighter tween');
  fighter.schedule(count('component timer'), 0.1);
  Time.delay(0.1, count('real timer'), null, null, -1);
  endless(world.topUINode, tween, 'plain tween');
  fighter.node.on(ListenID.Fight_EntityUpdate, count('update'));

  const ranIn = async (seconds: number) => {
    for (const name in ticks) delete ticks[name];
    await stage.seconds(seconds);
    return Object.keys(ticks).sort();
  };
  const real = ['component timer', 'plain tween', 'real timer'];
  const fight = ['entity timer', 'fight timer', 'fight tween', 'fighter tween', 'update'];
  expect(await ranIn(0.5)).toEqual([...real, ...fight].sort());
  pause(true);
  expect(world.colliderWorld.enable).toBe(false);
  expect(await ranIn(0.5)).toEqual(real);
  pause(false);
  expect(await ranIn(0.5)).toEqual([...real, ...fight].sort());
  Time.reset();
});
