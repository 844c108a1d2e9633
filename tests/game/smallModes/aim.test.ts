/*
 * Puts two walls and a fighter on one shared stage and reads the height that KnifeController gives
 * its line for two angles. The fight ends before the stage does.
 */
import { afterAll, expect, it } from 'vitest';
import { Node, Vec2 } from '#engine';
import { KnifeController } from '#game/module/smallModes/KnifeController';
import { FPolygonCollider } from '#game/util/collider-system/FPolygonCollider';
import { addFighter, endFight, fightStage, startFight } from '../fight/fightStage';

const stage = await fightStage();
afterAll(() => {
  endFight();
  stage.end();
});

it('an aiming line ends at the first wall, or far away if there is none', async () => {
  const world = startFight();
  // The farther wall is added first, so the expected height of 300 minus the fighter's y shows
  // that the nearest wall counts, not the first one added.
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
  const ower = addFighter(world);
  await stage.frame();
  const line = world.botEffectNode.addChild(new Node('line'));
  const aim = new KnifeController(ower, line);
  aim.aimData = { angle: 0 };
  expect(line.height).toBeCloseTo(300 - ower.bodyPosition.y);
  aim.aimData = { angle: 180 };
  expect([line.angle, line.height]).toEqual([180, 2000]);
});
