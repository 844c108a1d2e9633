import { afterAll, expect, it } from 'vitest';
import { director, type Node } from '#engine';
import { runningTweens } from '#engine/core/runningTweens';
import { timers } from '#engine/core/timers';
import type { UpdateList } from '#engine/core/updateList';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import { countListeners } from '../kit/listeners';
import { endFight, fightStage, startFight } from './fightStage';
import { keepFightBusy } from './keepFightBusy';

const stage = await fightStage();
afterAll(() => stage.end());

const countNodes = (node: Node): number => node.children.reduce((sum, child) => sum + countNodes(child), 1);
/** Returns the number of entries in a list that the engine updates in every frame. */
const count = <T extends { isDone: boolean }>(list: UpdateList<T>): number => {
  let sum = 0;
  list.forEach(() => {
    sum++;
  });
  return sum;
};

it('ten fights leave no more nodes, listeners and timers behind than a single one', async () => {
  const fight = async () => {
    keepFightBusy(startFight());
    await stage.seconds(12);
    endFight();
    Notifier.send(ListenID.Fight_BackToMain);
    await stage.seconds(2);
    return {
      nodes: countNodes(director.scene),
      listeners: countListeners(),
      timers: count(timers) + Time.timeDelay.watchers.element.filter(({ enable }) => enable).length,
      tweens: count(runningTweens),
      colliders: FColliderManager.instance.colliders.length,
    };
  };
  const first = await fight();
  for (let i = 0; i < 8; i++) await fight();
  expect(await fight()).toEqual(first);
});
