import { afterAll, afterEach, expect, it } from 'vitest';
import { director, touches } from '#engine';
import { UIManager } from '#game/manager/UIManager';
import type { GuardsWorld } from '#game/module/ModeManGuards/game/GuardsWorld';
import { RoundStatus } from '#game/module/ModeManGuards/game/RoundStatus';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { leaveLevel, levelStage, openLevel, runningLevel } from '../smallModes/levelStage';

const GUARDS = 35;
const RESULT = 'ui/ModeManGuards/M35_Pop_GameEnd';
/** Degrees at which the first level's enemy falls. */
const RIGHT = 81;

const stage = await levelStage(GUARDS);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));

async function fireAt(world: GuardsWorld, angle: number): Promise<LevelResult> {
  world.beginAim();
  world.aim(angle);
  world.release();
  for (let second = 0; !UIManager.getView(RESULT); second++) {
    if (second > 12) throw new Error('The level has no end');
    await stage.seconds(1);
  }
  return UIManager.getView<LevelResult>(RESULT)!;
}

it('is lost where the shots miss, played again, won, and leads to the next level', async () => {
  const world = await openLevel<GuardsWorld>(stage, GUARDS, 5000);
  const lost = await fireAt(world, 0);
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  const won = await fireAt(await runningLevel<GuardsWorld>(stage), RIGHT);
  expect(won.param.isWin).toBe(true);
  expect(won.nextCfg?.id).toBe(5001);
  won.onBtn(null, 'BackToMain');
});

it('turns each gunman his own way, a degree a unit, and fires once', async () => {
  const world = await openLevel<GuardsWorld>(stage, GUARDS, 5000);
  expect(world.gunmen.map(({ line }) => line.active)).toEqual([false, false]);
  world.aim(50);
  expect(world.status).toBe(RoundStatus.NONE);
  world.beginAim();
  const [own, other] = world.gunmen.map(({ line }) => line);
  const from = [own.angle, other.angle];
  world.aim(30);
  const turned = [own.angle - from[0], other.angle - from[1]].map((by) => (by + 360) % 360);
  expect(turned.map(Math.round)).toEqual([30, 330]);
  world.release();
  world.release();
  world.beginAim();
  await stage.seconds(1);
  expect(world.curBulletList).toHaveLength(2);
});

it('points each gun where its shot will fly', async () => {
  const world = await openLevel<GuardsWorld>(stage, GUARDS, 5000);
  await stage.seconds(0.5);
  const guns = world.gunmen.map(({ mySkeleton }) => mySkeleton!.attachNode('weapon'));
  world.beginAim();
  for (const turn of [-60, 0, 50]) {
    world.aim(turn);
    await stage.seconds(0.5);
    for (const [i, { forwardDirection }] of world.gunmen.entries()) {
      const rise = (Math.asin(forwardDirection.y) * 180) / Math.PI;
      // He breathes meanwhile.
      expect(Math.abs(guns[i].angle - rise)).toBeLessThan(15);
    }
  }
});

it('shows the lines to a finger that only taps, and lets all fire after a drag', async () => {
  const world = await openLevel<GuardsWorld>(stage, GUARDS, 5000);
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

it('ends a line where the shot dies', async () => {
  const world = await openLevel<GuardsWorld>(stage, GUARDS, 5001);
  world.beginAim();
  const { line } = world.mainRole!;
  // To the left: he stands at -160, the wall at -345.
  world.aim(90 - 180 - 240);
  expect(Math.round(line.angle + 360) % 360).toBe(90);
  expect(line.height).toBeCloseTo(185, 0);
});
