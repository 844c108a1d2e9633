/*
 * Checks the length and angle of the line that shows where a knife will fly, using a real fight
 * with two walls above the hero.
 */
import { afterAll, expect, it } from 'vitest';
import { Node, Vec2 } from '#engine';
import { KnifeController } from '#game/module/miniGames/KnifeController';
import { FPolygonCollider } from '#game/util/collider-system/FPolygonCollider';
import { addFighter, createGameForFights, destroyFight, startFight } from '../fight/fightFixtures';

const game = await createGameForFights();
afterAll(() => {
  destroyFight();
  game.end();
});

it('an aiming line ends at the first wall, or far away if there is none', async () => {
  const world = startFight();
  // The farther wall is added first, so taking the first wall found instead of the nearest would
  // fail.
  for (const y of [700, 300]) {
    const wall = world._mapNode.addChild(new Node('wall'));
    wall.y = y;
    wall.addComponent(FPolygonCollider).points = [
      new Vec2(-500, 0),
      new Vec2(500, 0),
      new Vec2(500, 50),
      new Vec2(-500, 50),
    ];
  }
  const owner = addFighter(world);
  await game.runFrame();
  const line = world.botEffectNode.addChild(new Node('line'));
  const aim = new KnifeController(owner, line);
  aim.aimData = { angle: 0 };
  expect(line.height).toBeCloseTo(300 - owner.bodyPosition.y);
  // Turned by 180 degrees, the line points away from both walls and gets its full length.
  aim.aimData = { angle: 180 };
  expect([line.angle, line.height]).toEqual([180, 2000]);
});
