/*
 * Detects leaks by comparing what is left after the first fight with what is left after the tenth.
 * Each fight runs for 12 seconds, is destroyed and returns to the lobby before nodes, listeners,
 * timers, tweens and colliders are counted.
 */
import { afterAll, expect, it } from 'vitest';
import { director, type Node } from '#engine';
import type { RunningItemList } from '#engine/core/runningItemList';
import { runningTweens } from '#engine/core/runningTweens';
import { timers } from '#engine/core/timers';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { FColliderManager } from '#game/util/collider-system/FColliderManager';
import { countListeners } from '../kit/countListeners';
import { createGameForFights, destroyFight, startFight } from './fightFixtures';
import { startEndlessFight } from './startEndlessFight';

const game = await createGameForFights();
afterAll(() => game.end());

/**
 * The sum starts at 1 for the node itself, so a node without children counts as 1.
 */
const countNodes = (node: Node): number => node.children.reduce((sum, child) => sum + countNodes(child), 1);
/** Returns the number of entries in a list that the engine updates in every frame. */
const countEntries = <T extends { isDone: boolean }>(list: RunningItemList<T>): number => {
  let sum = 0;
  list.forEach(() => {
    sum++;
  });
  return sum;
};

it('ten fights leave no more nodes, listeners and timers behind than a single one', async () => {
  const runFight = async () => {
    startEndlessFight(startFight());
    await game.runSeconds(12);
    destroyFight();
    Notifier.send(ListenID.Fight_BackToMain);
    // Gives delayed removals time to finish before anything is counted.
    await game.runSeconds(2);
    return {
      nodes: countNodes(director.scene),
      listeners: countListeners(),
      timers: countEntries(timers) + Time.timeDelay.watchers.element.filter(({ enable }) => enable).length,
      tweens: countEntries(runningTweens),
      colliders: FColliderManager.instance.colliders.length,
    };
  };
  // The first fight can fill pools and caches that are kept on purpose, so its counts are the
  // baseline instead of zero. Eight more fights and the compared one make ten.
  const countsAfterFirstFight = await runFight();
  for (let i = 0; i < 8; i++) await runFight();
  expect(await runFight()).toEqual(countsAfterFirstFight);
});
