import { afterAll, afterEach, expect, it } from 'vitest';
import { Vec2 } from '#engine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { placeAt, powerFor } from '#game/module/fight/Bullet/arrowFlight';
import { AimArc } from '#game/module/ModeThrowingKnife/game/AimArc';
import type { KnifeWorld } from '#game/module/ModeThrowingKnife/game/KnifeWorld';
import { RoundStatus } from '#game/module/ModeThrowingKnife/game/RoundStatus';
import type { M30_FightUIView } from '#game/module/ModeThrowingKnife/view/M30_FightUIView';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { GameUtil } from '#game/util/GameUtil';
import { knifeDuels } from '../../../assets/tables/facts/knifeDuels';
import { leaveLevel, levelStage, openLevel, runningLevel } from '../smallModes/levelStage';

const KNIVES = 30;
const RESULT = 'ui/ModeTKnife/M30_Pop_GameEnd';
const SPEED = 600;
const SURE = 9;

const stage = await levelStage(KNIVES);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));

async function until(isSo: () => boolean): Promise<void> {
  for (let frame = 0; !isSo(); frame++) {
    if (frame > 1200) throw new Error('It never comes');
    await stage.frame();
  }
}

const turn = (world: KnifeWorld, status: RoundStatus) =>
  until(() => world.bronMonsterMgr!.cutStaus === status || world.isOver);

/** Pulls so many units to where the angle points, from straight up. */
function pull(world: KnifeWorld, angle: number, power: number): void {
  world.mainRole!.onTouchMove({
    start: new Vec2(100, 300),
    location: new Vec2(100, 300).addSelf(GameUtil.AngleAndLenToPos(angle, power)),
  });
}

async function hit(world: KnifeWorld): Promise<void> {
  await turn(world, RoundStatus.MyRound);
  const { mainRole, monster } = world;
  pull(world, 140, powerFor(-40, monster!.position.sub(mainRole!.position), SPEED));
  mainRole!.onTouchEnd();
  await turn(world, RoundStatus.EnemyRound);
}

async function ending(): Promise<LevelResult> {
  await until(() => !!UIManager.getView(RESULT));
  return UIManager.getView<LevelResult>(RESULT)!;
}

it('is lost, played again and won; then the player stands a rung higher, once', async () => {
  const { userVo } = Manager.vo;
  const world = await openLevel<KnifeWorld>(stage, KNIVES, 1);
  await turn(world, RoundStatus.MyRound);
  world.mainRole!.curHp = 1;
  world.monster!.knifeController.fireNum = SURE;
  pull(world, 0, 10);
  world.mainRole!.onTouchEnd();
  const lost = await ending();
  expect([lost.param.isWin, userVo.knifePassLv]).toEqual([false, 0]);
  for (let wins = 0; wins < 2; wins++) {
    UIManager.getView<LevelResult>(RESULT)!.onBtn(null, 'Replay');
    await stage.seconds(1.1);
    const again = await runningLevel<KnifeWorld>(stage);
    await hit(again);
    await hit(again);
    expect([(await ending()).param.isWin, userVo.knifePassLv]).toEqual([true, 1]);
  }
});

it.each(knifeDuels.map(({ id, name }) => [name, id]))(
  '%s knows how to hit, also when a hit has made the way longer',
  async (_name, id) => {
    const world = await openLevel<KnifeWorld>(stage, KNIVES, id);
    const { mainRole, monster } = world;
    for (let hits = 1; hits < 3; hits++) {
      const { x } = mainRole!.node;
      mainRole!.curHp = 100;
      monster!.knifeController.fireNum = SURE;
      await turn(world, RoundStatus.MyRound);
      world.hitBackNum = 0;
      pull(world, 0, 10);
      mainRole!.onTouchEnd();
      await turn(world, RoundStatus.EnemyRound);
      await turn(world, RoundStatus.MyRound);
      expect(mainRole!.curHp).toBeLessThan(100);
      expect(mainRole!.node.x - x).toBeCloseTo(-200);
    }
  },
);

it('shows the way that the knife then takes', async () => {
  const world = await openLevel<KnifeWorld>(stage, KNIVES, 1);
  await turn(world, RoundStatus.MyRound);
  const hand = world.mainRole!.bodyPosition;
  pull(world, 150, 90);
  const dots = world.mainRole!.line.getComponent(AimArc)!.dots.map(({ position }) => hand.add(position));
  world.mainRole!.onTouchEnd();
  await until(() => !!world.curBullet);
  const way: Vec2[] = [];
  while (way.length < 90) {
    way.push(world.curBullet!.position.clone());
    await stage.frame();
  }
  for (const dot of dots) expect(Math.min(...way.map((place) => place.distance(dot)))).toBeLessThan(12);
  expect(placeAt({ angle: -30, power: 90 }, SPEED, 0).length()).toBeCloseTo(0);
});

it.each([
  // Pulled to: down, to the left, hardly, too far.
  [180, 100, '90°', '50%'],
  [90, 100, '0°', '50%'],
  [180, 4, '90°', '5%'],
  [135, 400, '45°', '100%'],
])('a pull to %i° over %i reads %s and %s', async (angle, power, way, strength) => {
  const world = await openLevel<KnifeWorld>(stage, KNIVES, 1);
  const { mainRole } = world;
  mainRole!.onTouchEnd();
  pull(world, angle, power);
  expect(mainRole!.knifeController.aimData).toBeUndefined();
  await turn(world, RoundStatus.MyRound);
  mainRole!.onTouchEnd();
  expect(mainRole!.knifeController.fireNum).toBe(0);
  pull(world, angle, power);
  expect([mainRole!.lbl_angle.string, mainRole!.lbl_dynamics.string]).toEqual([way, strength]);
});

it('each look at the opponent lasts, also when the last one has hardly begun', async () => {
  const world = await openLevel<KnifeWorld>(stage, KNIVES, 1);
  await turn(world, RoundStatus.MyRound);
  const hud = UIManager.getView<M30_FightUIView>('ui/ModeTKnife/M30_FightUIView')!;
  const { lookPos } = world.gameCamera;
  hud.onBtn(null, 'Lock');
  await stage.seconds(1.5);
  hud.onBtn(null, 'Lock');
  await stage.seconds(1.5);
  expect(lookPos.x).toBe(world.monster!.position.x);
  await stage.seconds(1.2);
  expect(lookPos.x).toBe(world.mainRole!.position.x);
});
