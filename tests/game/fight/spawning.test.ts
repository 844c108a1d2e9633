/*
 * Checks what a fight shows or hands out besides its fighters' attacks: timed effects, health
 * bars, skeleton effects, drops, animation clips and the death effect. All tests share one game,
 * and each starts a fight that is destroyed afterwards. Loading takes game time, so the tests
 * request something, let frames pass and then look at parents and child counts. Tests for reuse
 * make the same request twice and compare the results.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import type { DropEntry } from '#game/config/columnTypes';
import { Manager } from '#game/manager/Manager';
import type { GameEffect } from '#game/module/fight/entity/effects/GameEffect';
import { CompManager } from '#game/module/fight/util/CompManager';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

const BOMB_EFFECT_PATH = 'entity/fight/effect/Effect_Bomb';
const EFFECT_SKELETON_PATH = 'bones/skill/fx_draw';

it('an effect stays at its position until its lifetime ends, and its node is then reused', async () => {
  const world = startFight();
  const position = { x: 30, y: 40 };
  const shownEffects: GameEffect[] = [];
  const showEffect = () =>
    void world
      .showEffectByType(BOMB_EFFECT_PATH, position, true, 0.5)
      .then((effect) => shownEffects.push(effect));
  showEffect();
  // Changed before the effect has loaded. The expected x of 30 shows that the position is taken at
  // the time of the call.
  position.x = 0;
  await game.runSeconds(0.3);
  const [{ node }] = shownEffects;
  expect([node.parent, node.x, node.active]).toEqual([world.topUINode, 30, true]);
  await game.runSeconds(0.4);
  // After 0.7 s the lifetime of 0.5 s is over. The node has left the scene, and its component must
  // be gone from the register too.
  expect([node.parent, CompManager.Instance.compMap.size]).toEqual([null, 0]);
  showEffect();
  await game.runSeconds(0.1);
  expect(shownEffects[1].node).toBe(node);
});

it("effects and health bars aren't shown if their fight or their owner was removed while they were loading", async () => {
  const first = startFight();
  const fighter = addFighter(first);
  let loadedCount = 0;
  const countLoaded = () => loadedCount++;
  first.createLifeBar(fighter).then(countLoaded);
  // Removed right after the request, while the health bar is still loading.
  fighter.removeEntityToUpdate();
  await game.runFrames(3);
  first.showEffectByType(BOMB_EFFECT_PATH, { x: 0, y: 0 }).then(countLoaded);
  first.showEffectByPath(EFFECT_SKELETON_PATH).then(countLoaded);
  destroyFight();
  const second = startFight();
  await game.runSeconds(0.2);
  // None of the three promises may resolve, and nothing requested in the first fight may turn up
  // in the second.
  expect([loadedCount, second.topUINode.childCount, second.LifeBarUI.childCount]).toEqual([0, 0, 0]);
});

it('a skeleton effect is removed after playing, and is reused without its old listeners', async () => {
  const world = startFight();
  let completionCount = 0;
  const showEffect = async () => {
    const skeleton = world.showEffectByPath(EFFECT_SKELETON_PATH, { delayRemove: 1 });
    await game.runSeconds(0.1);
    return skeleton;
  };
  const skeleton = await showEffect();
  skeleton.setCompletionListener(() => completionCount++);
  expect([skeleton.animation, skeleton.node.parent]).toEqual(['animation', world._topEffectNode]);
  await game.runSeconds(1.2);
  expect(skeleton.node.parent).toBeNull();
  const oldCompletionCount = completionCount;
  expect(await showEffect()).toBe(skeleton);
  await game.runSeconds(1.5);
  // The reused skeleton has time to play again, so a listener left from its first use would raise
  // the count.
  expect(completionCount).toBe(oldCompletionCount);
});

it('drops one item according to the weights, or nothing if there are no entries', () => {
  const world = startFight();
  // The third column is the weight. With 0 against 10, the second entry is certain to be drawn, so
  // chance can't affect the result.
  const rows: DropEntry[] = [
    [1, 5, 0, 0],
    [2, 7, 10, 3],
  ];
  expect(world.getDroppedItems(rows)).toEqual([expect.objectContaining({ id: 2, num: 7, param: 3 })]);
  expect(world.getDroppedItems([])).toEqual([]);
});

it('creates an animation clip only once, no matter how often it is requested', async () => {
  const world = startFight();
  const path = ['img/kit/dot', 'img/kit/close'];
  const requestClip = () => world.getAmClip({ assetName: 'dots', path, frame_time: 10 });
  // Both requests are made before the first has loaded, so the second has to share the pending
  // clip.
  const [first, second] = [requestClip(), requestClip()];
  await game.runUntilIdle();
  expect(await first).toBe(await second);
  // Two frames of 0.1 s each.
  expect((await first).duration).toBe(0.2);
});

it('only shows the death effect if its remote switch is on', async () => {
  const world = startFight();
  void world.showEntityDieEffect();
  await game.runSeconds(0.1);
  expect(world._entityNode.childCount).toBe(0);
  Manager.vo.switchVo.deadAnim = 1;
  void world.showEntityDieEffect();
  await game.runSeconds(0.1);
  // Reset before the check, so that a failure doesn't leave the shared switch on for later tests.
  Manager.vo.switchVo.deadAnim = 0;
  expect(world._entityNode.childCount).toBe(1);
});
