import { afterAll, afterEach, expect, it } from 'vitest';
import { director, touchInput } from '#engine';
import type { GunmenWorld } from '#game/module/ModeManGuards/game/GunmenWorld';
import { RoundStatus } from '#game/module/ModeManGuards/game/RoundStatus';
import type { LevelResult } from '#game/module/miniGames/LevelResult';
import {
  createGameForMiniGame,
  leaveLevel,
  openLevel,
  waitForLevelStart,
  waitForResultView,
} from '../miniGames/miniGameFixtures';

const GUARDS_MODE_ID = 35;
/** Aiming angle in degrees that hits the enemy of the first level. */
const WINNING_SHOT_ANGLE = 81;

const game = await createGameForMiniGame(GUARDS_MODE_ID);
afterAll(() => game.end());
afterEach(() => leaveLevel(game));

function fireAndWaitForResult(world: GunmenWorld, angle: number): Promise<LevelResult> {
  world.startAiming();
  world.aimAllGuns(angle);
  world.fireAllGuns();
  return waitForResultView(game);
}

it('a level can be lost, replayed and won, and then offers the next level', async () => {
  const world = await openLevel<GunmenWorld>(game, GUARDS_MODE_ID, 5000);
  const lost = await fireAndWaitForResult(world, 0);
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await game.runSeconds(1.1);
  const won = await fireAndWaitForResult(await waitForLevelStart<GunmenWorld>(game), WINNING_SHOT_ANGLE);
  expect(won.param.isWin).toBe(true);
  expect(won.nextCfg?.id).toBe(5001);
  won.onBtn(null, 'BackToMain');
});

it('aiming turns the two gunmen in opposite directions, and each of them fires only once', async () => {
  const world = await openLevel<GunmenWorld>(game, GUARDS_MODE_ID, 5000);
  expect(world.gunmen.map(({ line }) => line.active)).toEqual([false, false]);
  world.aimAllGuns(50);
  expect(world.status).toBe(RoundStatus.NONE);
  world.startAiming();
  const [ownLine, otherLine] = world.gunmen.map(({ line }) => line);
  const from = [ownLine.angle, otherLine.angle];
  world.aimAllGuns(30);
  const turnedAngles = [ownLine.angle - from[0], otherLine.angle - from[1]].map((by) => (by + 360) % 360);
  expect(turnedAngles.map(Math.round)).toEqual([30, 330]);
  world.fireAllGuns();
  world.fireAllGuns();
  world.startAiming();
  world.fireAllGuns();
  await game.runSeconds(1);
  expect(world.curBulletList).toHaveLength(2);
});

it('each gun points in the direction in which its bullet will fly', async () => {
  const world = await openLevel<GunmenWorld>(game, GUARDS_MODE_ID, 5000);
  await game.runSeconds(0.5);
  const guns = world.gunmen.map(({ mySkeleton }) => mySkeleton!.createNodeOnBone('weapon'));
  world.startAiming();
  for (const turn of [-60, 0, 50]) {
    world.aimAllGuns(turn);
    await game.runSeconds(0.5);
    for (const [i, { forwardDirection }] of world.gunmen.entries()) {
      const bulletAngle = (Math.asin(forwardDirection.y) * 180) / Math.PI;
      // The tolerance is necessary because the gunman's breathing also moves the gun.
      expect(Math.abs(guns[i].angle - bulletAngle)).toBeLessThan(15);
    }
  }
});

it('a tap only shows the aiming lines, and a drag aims and fires', async () => {
  const world = await openLevel<GunmenWorld>(game, GUARDS_MODE_ID, 5000);
  await game.runSeconds(0.5);
  const { x, y } = director.screenCenter;
  const drag = async (from: number, by: number) => {
    touchInput.start(0, x + from, y);
    touchInput.move(0, x + from + by, y);
    await game.runFrame();
    touchInput.end(0, x + from + by, y);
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
  const world = await openLevel<GunmenWorld>(game, GUARDS_MODE_ID, 5001);
  world.startAiming();
  const { line } = world.mainRole!;
  // Aim to the left. The hero's x is -160, and the wall's x is -345.
  world.aimAllGuns(90 - 180 - 240);
  expect(Math.round(line.angle + 360) % 360).toBe(90);
  expect(line.height).toBeCloseTo(185, 0);
});
