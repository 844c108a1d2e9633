import { afterAll, afterEach, expect, it } from 'vitest';
import { director, touches } from '#engine';
import { UIManager } from '#game/manager/UIManager';
import type { GuardsWorld } from '#game/module/ModeManGuards/game/GuardsWorld';
import { RoundStatus } from '#game/module/ModeManGuards/game/RoundStatus';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { leaveLevel, levelStage, openLevel, waitForLevelStart } from '../smallModes/levelStage';

const GUARDS_MODE = 35;
const RESULT_VIEW = 'ui/ModeManGuards/M35_Pop_GameEnd';
/** Aiming angle in degrees that hits the enemy of the first level. */
const HIT_ANGLE = 81;

const stage = await levelStage(GUARDS_MODE);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));

async function fireAtAngle(world: GuardsWorld, angle: number): Promise<LevelResult> {
  world.startAiming();
  world.aim(angle);
  world.fireAll();
  for (let second = 0; !UIManager.getView(RESULT_VIEW); second++) {
    if (second > 12) throw new Error("The level doesn't end");
    await stage.seconds(1);
  }
  return UIManager.getView<LevelResult>(RESULT_VIEW)!;
}

it('a level can be lost, replayed and won, and then offers the next level', async () => {
  const world = await openLevel<GuardsWorld>(stage, GUARDS_MODE, 5000);
  const lost = await fireAtAngle(world, 0);
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  const won = await fireAtAngle(await waitForLevelStart<GuardsWorld>(stage), HIT_ANGLE);
  expect(won.param.isWin).toBe(true);
  expect(won.nextCfg?.id).toBe(5001);
  won.onBtn(null, 'BackToMain');
});

it('aiming turns the two gunmen in opposite directions, and each of them fires only once', async () => {
  const world = await openLevel<GuardsWorld>(stage, GUARDS_MODE, 5000);
  expect(world.gunmen.map(({ line }) => line.active)).toEqual([false, false]);
  world.aim(50);
  expect(world.status).toBe(RoundStatus.NONE);
  world.startAiming();
  const [own, other] = world.gunmen.map(({ line }) => line);
  const from = [own.angle, other.angle];
  world.aim(30);
  const turned = [own.angle - from[0], other.angle - from[1]].map((by) => (by + 360) % 360);
  expect(turned.map(Math.round)).toEqual([30, 330]);
  world.fireAll();
  world.fireAll();
  world.startAiming();
  await stage.seconds(1);
  expect(world.curBulletList).toHaveLength(2);
});

it('each gun points in the direction in which its bullet will fly', async () => {
  const world = await openLevel<GuardsWorld>(stage, GUARDS_MODE, 5000);
  await stage.seconds(0.5);
  const guns = world.gunmen.map(({ mySkeleton }) => mySkeleton!.attachNode('weapon'));
  world.startAiming();
  for (const turn of [-60, 0, 50]) {
    world.aim(turn);
    await stage.seconds(0.5);
    for (const [i, { forwardDirection }] of world.gunmen.entries()) {
      const rise = (Math.asin(forwardDirection.y) * 180) / Math.PI;
      // The tolerance is necessary because the gunman's breathing also moves the gun.
      expect(Math.abs(guns[i].angle - rise)).toBeLessThan(15);
    }
  }
});

it('a tap only shows the aiming lines, and a drag aims and fires', async () => {
  const world = await openLevel<GuardsWorld>(stage, GUARDS_MODE, 5000);
  await stage.seconds(0.5);
  const { x, y } = director.center;
  const drag = async (from: number, by: number) => {
    touches.start(0, x + from, y);
    touches.move(0, x + from + by, y);
    await stage.frame();
    touches.end(0, x + from + by, y);
  };
  await drag(0, 3);
  expect(world.status).toBe(RoundStatus.Playing);
  expect(world.gunmen.map(({ line }) => line.active)).toEqual([true, true]);
  await drag(-200, 0);
  expect(world.status).toBe(RoundStatus.Playing);
  await drag(200, 60);
  expect(world.status).toBe(RoundStatus.BulletAnim);
  expect(world.mainRole!.knifeController.aimData!.angle).toBe(60);
});

it('an aiming line ends where the bullet would end', async () => {
  const world = await openLevel<GuardsWorld>(stage, GUARDS_MODE, 5001);
  world.startAiming();
  const { line } = world.mainRole!;
  // Aims to the left. The hero's x is -160, and the wall's x is -345.
  world.aim(90 - 180 - 240);
  expect(Math.round(line.angle + 360) % 360).toBe(90);
  expect(line.height).toBeCloseTo(185, 0);
});
