import { afterAll, afterEach, expect, it } from 'vitest';
import { director, Vec2 } from '#engine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import {
  getKnifePosition,
  getThrowPowerForTarget,
  MAX_THROW_POWER,
} from '#game/module/fight/Bullet/knifeFlight';
import { AimArc } from '#game/module/ModeThrowingKnife/game/AimArc';
import type { KnifeWorld } from '#game/module/ModeThrowingKnife/game/KnifeWorld';
import { RoundStatus } from '#game/module/ModeThrowingKnife/game/RoundStatus';
import type { M30_FightUIView } from '#game/module/ModeThrowingKnife/view/M30_FightUIView';
import { GameUtil } from '#game/util/GameUtil';
import { KNIFE_SPEED, knifeDuels } from '../../../assets/tables/facts/knifeDuels';
import {
  createGameForMiniGame,
  getResultView,
  leaveLevel,
  openLevel,
  waitForLevelStart,
  waitForResultView,
} from '../miniGames/miniGameFixtures';

const KNIFE_MODE_ID = 30;
const THROWS_UNTIL_GUARANTEED_HIT = 9;

const game = await createGameForMiniGame(KNIFE_MODE_ID);
afterAll(() => game.end());
afterEach(() => leaveLevel(game));

async function waitUntil(isReached: () => boolean): Promise<void> {
  for (let frame = 0; !isReached(); frame++) {
    if (frame > 1200) throw new Error('The expected state is never reached');
    await game.runFrame();
  }
}

const waitForRoundStatus = (world: KnifeWorld, status: RoundStatus) =>
  waitUntil(() => world.bronMonsterMgr!.cutStaus === status || world.isOver);

/**
 * Pulls the knife back by `power` pixels. The angle is the direction of the pull in degrees, counter-clockwise from
 * straight up.
 */
function pullKnifeBack(world: KnifeWorld, angle: number, power: number): void {
  world.mainRole!.onTouchMove({
    start: new Vec2(100, 300),
    location: new Vec2(100, 300).addSelf(GameUtil.AngleAndLenToPos(angle, power)),
  });
}

async function hitOpponent(world: KnifeWorld): Promise<void> {
  await waitForRoundStatus(world, RoundStatus.MyRound);
  const { mainRole, monster } = world;
  pullKnifeBack(
    world,
    140,
    getThrowPowerForTarget(-40, monster!.position.sub(mainRole!.position), KNIFE_SPEED),
  );
  mainRole!.onTouchEnd();
  await waitForRoundStatus(world, RoundStatus.EnemyRound);
}

it('a knife duel can be lost, replayed and won, and only the first win moves the player up the ladder', async () => {
  const { userVo } = Manager.vo;
  const world = await openLevel<KnifeWorld>(game, KNIFE_MODE_ID, 1);
  await waitForRoundStatus(world, RoundStatus.MyRound);
  world.mainRole!.curHp = 1;
  world.monster!.knifeController.fireNum = THROWS_UNTIL_GUARANTEED_HIT;
  pullKnifeBack(world, 0, 10);
  world.mainRole!.onTouchEnd();
  const lost = await waitForResultView(game);
  expect([lost.param.isWin, userVo.knifePassLv]).toEqual([false, 0]);
  for (let wins = 0; wins < 2; wins++) {
    getResultView()!.onBtn(null, 'Replay');
    await game.runSeconds(1.1);
    const replayedWorld = await waitForLevelStart<KnifeWorld>(game);
    await hitOpponent(replayedWorld);
    await hitOpponent(replayedWorld);
    expect([(await waitForResultView(game)).param.isWin, userVo.knifePassLv]).toEqual([true, 1]);
  }
});

it.each(knifeDuels.map(({ id, name }) => [name, id]))(
  'the opponent %s can hit the player, even after a hit has increased the distance',
  async (_name, id) => {
    const world = await openLevel<KnifeWorld>(game, KNIFE_MODE_ID, id);
    const { mainRole, monster } = world;
    for (let hits = 1; hits < 3; hits++) {
      const { x } = mainRole!.node;
      mainRole!.curHp = 100;
      monster!.knifeController.fireNum = THROWS_UNTIL_GUARANTEED_HIT;
      await waitForRoundStatus(world, RoundStatus.MyRound);
      world.hitBackNum = 0;
      pullKnifeBack(world, 0, 10);
      mainRole!.onTouchEnd();
      await waitForRoundStatus(world, RoundStatus.EnemyRound);
      await waitForRoundStatus(world, RoundStatus.MyRound);
      expect(mainRole!.curHp).toBeLessThan(100);
      expect(mainRole!.node.x - x).toBeCloseTo(-200);
    }
  },
);

it.each(knifeDuels)(
  'in the duel with $name, the fighters can reach each other until the last hit',
  ({ atk, hp, throwAngle, fighterStartPositions: { player, opponent } }) => {
    // The hero has 100 hit points, and his knife causes 20 damage.
    const survivedHits = Math.ceil(100 / atk) - 1 + Math.ceil(hp / 20) - 1;
    const x = opponent[0] - player[0] + 200 * survivedHits;
    const y = opponent[1] - player[1];
    const playersPower = getThrowPowerForTarget(throwAngle - 90, { x, y }, KNIFE_SPEED);
    const opponentsPower = getThrowPowerForTarget(90 - throwAngle, { x: -x, y: -y }, KNIFE_SPEED);
    expect(Math.max(playersPower, opponentsPower)).toBeLessThan(MAX_THROW_POWER);
  },
);

it('the dotted aiming line shows the path that the knife then takes', async () => {
  const world = await openLevel<KnifeWorld>(game, KNIFE_MODE_ID, 1);
  await waitForRoundStatus(world, RoundStatus.MyRound);
  const handPosition = world.mainRole!.bodyPosition;
  pullKnifeBack(world, 150, 90);
  const dots = world
    .mainRole!.line.getComponent(AimArc)!
    .dots.map(({ position }) => handPosition.add(position));
  world.mainRole!.onTouchEnd();
  await waitUntil(() => !!world.curBullet);
  const way: Vec2[] = [];
  while (way.length < 90) {
    way.push(world.curBullet!.position.clone());
    await game.runFrame();
  }
  for (const dot of dots) expect(Math.min(...way.map((place) => place.distance(dot)))).toBeLessThan(12);
  expect(getKnifePosition({ angle: -30, power: 90 }, KNIFE_SPEED, 0).length()).toBeCloseTo(0);
});

it.each([
  // In this order, the knife is pulled down, to the left, only a little, and farther than possible.
  [180, 100, '90°', '50%'],
  [90, 100, '0°', '50%'],
  [180, 4, '90°', '5%'],
  [135, 400, '45°', '100%'],
])('a pull to %i° by %i pixels is displayed as %s and %s', async (angle, power, way, powerText) => {
  const world = await openLevel<KnifeWorld>(game, KNIFE_MODE_ID, 1);
  const { mainRole } = world;
  mainRole!.onTouchEnd();
  pullKnifeBack(world, angle, power);
  expect(mainRole!.knifeController.aimData).toBeUndefined();
  await waitForRoundStatus(world, RoundStatus.MyRound);
  mainRole!.onTouchEnd();
  expect(mainRole!.knifeController.fireNum).toBe(0);
  pullKnifeBack(world, angle, power);
  expect([mainRole!.lbl_angle.string, mainRole!.lbl_dynamics.string]).toEqual([way, powerText]);
});

it('a tap throws the knife with the last aim, even if the finger slips a little', async () => {
  const world = await openLevel<KnifeWorld>(game, KNIFE_MODE_ID, 1);
  const { knifeController } = world.mainRole!;
  const drag = async (distance: number) => {
    await waitForRoundStatus(world, RoundStatus.MyRound);
    game.startTouch(300, 600);
    game.endTouch(300 - distance, 600);
  };
  await drag(20);
  expect(knifeController.fireNum).toBe(0);
  await drag(120);
  await drag(20);
  expect([knifeController.fireNum, knifeController.aimData?.power]).toEqual([2, 120]);
});

it('the camera stays on the opponent for the full time, even if the player presses the button again', async () => {
  const world = await openLevel<KnifeWorld>(game, KNIFE_MODE_ID, 1);
  await waitForRoundStatus(world, RoundStatus.MyRound);
  const hud = UIManager.getView<M30_FightUIView>('ui/ModeTKnife/M30_FightUIView')!;
  const { lookPos } = world.gameCamera;
  hud.onBtn(null, 'Lock');
  await game.runSeconds(1.5);
  hud.onBtn(null, 'Lock');
  await game.runSeconds(1.5);
  expect(lookPos.x).toBe(world.monster!.position.x);
  await game.runSeconds(1.2);
  expect(lookPos.x).toBe(world.mainRole!.position.x);
});

it("the camera doesn't show anything below the map after the window has become higher during a pause", async () => {
  const world = await openLevel<KnifeWorld>(game, KNIFE_MODE_ID, 1);
  const { width, height } = director.windowSize;
  world.gamePause(true);
  director.resize(width, height + 300);
  await game.runFrame();
  const { gameCamera, _mapNode } = world;
  expect(gameCamera.position.y - (height + 300) / 2).toBeGreaterThan(-_mapNode.children[0]!.height / 2);
  director.resize(width, height);
});
