/*
 * Plays Bullet Rain levels in one headless game that the tests share, and follows bullets from the
 * hand through gates, chutes, springs, pipes, locks and mouths to the hero. A test opens a level,
 * steers the hand or creates bullets directly, lets game time pass with `runSeconds`, `runFrame`
 * or `runFrames`, and then reads counters, labels and nodes from the world. Tests of a single
 * obstacle first silence the hand, so that the bullets they count are their own. The level is
 * closed after each test, because the next one opens its level from the lobby.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import type { Component, Label, Node } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import type { PickUpBulletsWorld } from '#game/module/ModePickUpBullets/game/PickUpBulletsWorld';
import { M31_LockWall } from '#game/module/ModePickUpBullets/level/M31_LockWall';
import { M31_MoveWall } from '#game/module/ModePickUpBullets/level/M31_MoveWall';
import { M31_SpringWall } from '#game/module/ModePickUpBullets/level/M31_SpringWall';
import { MPUBEatWall } from '#game/module/ModePickUpBullets/level/MPUBEatWall';
import type { M31_Pop_GameEnd } from '#game/module/ModePickUpBullets/view/M31_Pop_GameEnd';
import { miniGameLevelIds } from '../../../assets/tables/facts/miniGameLevels';
import { carefulPlayer } from '../../../tools/play/modes/pickUpBullets';
import {
  createGameForMiniGame,
  findNodesCoveredByGoalText,
  getResultView,
  leaveLevel,
  openLevel,
} from './miniGameFixtures';

const game = await createGameForMiniGame(Game.Mode.PICKUPBULLETS);
afterAll(() => game.end());
afterEach(() => leaveLevel(game));

const openBulletRainLevel = (id: number) => openLevel<PickUpBulletsWorld>(game, Game.Mode.PICKUPBULLETS, id);

/**
 * Opens a Bullet Rain level in which nothing happens by itself. The hand drops no bullets into the machine, and the
 * moving gate below the hand is disabled.
 */
async function openLevelWithoutBullets(id: number): Promise<PickUpBulletsWorld> {
  const world = await openBulletRainLevel(id);
  // This has to wait until the level runs, because `openBulletRainLevel` returns the world only
  // once its fight has started.
  world.bulletNum = 0;
  findComponent(world, M31_MoveWall).node.active = false;
  return world;
}

/**
 * A bullet counts as long as its node is a child of this layer, so an empty list means that the
 * bullets have fallen out or have been swallowed.
 */
const getDroppedBullets = ({ _botEffectNode }: PickUpBulletsWorld): Node[] => _botEffectNode.children;
const findComponent = <T extends Component>({ gameNode }: PickUpBulletsWorld, type: new () => T): T =>
  gameNode.getComponentInChildren(type)!;

/** Drops the given number of bullets from the hand onto the node. */
async function dropBulletsOn(world: PickUpBulletsWorld, node: Node, count: number): Promise<void> {
  // `handleDrag` expects a distance, not a position. The hand at 50 needs a drag of -150 to get to
  // a node at -100.
  world.handleDrag(node.x - world.joytPos.x);
  // The bullets are handed out after the drag, since the hand would otherwise start to drop them
  // at its old position.
  world.bulletNum = count;
  // One interval per bullet empties the hand, and the extra second lets the last bullet fall onto
  // the node.
  await game.runSeconds(count * world.bulletDropIntervalSeconds + 1);
}

/** Runs frames until the bullet is loaded, and returns the bullet. */
async function waitForBullet<T>(bullet: Promise<T>): Promise<T> {
  // Game time only moves when the test runs frames, so they have to run before the promise is
  // awaited. The short time keeps the bullet close to where it was created.
  await game.runSeconds(0.05);
  return bullet;
}

it.each(miniGameLevelIds.bulletRain)('the text with the goal of level %i covers no gate', async (id) => {
  await openBulletRainLevel(id);
  await game.runSeconds(1);
  // Comparing names instead of a count makes a failure tell which gates are covered.
  expect(findNodesCoveredByGoalText()).toEqual([]);
});

it.each(miniGameLevelIds.bulletRain)('the hand drops bullets into the machine of level %i', async (id) => {
  const world = await openBulletRainLevel(id);
  await game.runSeconds(5);
  expect(getDroppedBullets(world).length).toBeGreaterThan(0);
});

it('gates multiply the bullets that the hand drops, and the hero fires the bullets that reach him', async () => {
  const world = await openBulletRainLevel(1000);
  const followCarefulPlayer = async (seconds: number) => {
    // The player corrects the hand ten times per second, so 4 seconds are 40 steps of 0.1 seconds.
    for (let tick = 0; tick < 10 * seconds; tick++) {
      world.handleDrag(carefulPlayer.makeMove(world, 0)! - world.joytPos.x);
      await game.runSeconds(0.1);
    }
  };
  await followCarefulPlayer(4);
  expect(getDroppedBullets(world).length).toBeGreaterThan(6);
  // The supply must have shrunk below the level's initial number, which shows that the hand has
  // paid for what it dropped.
  expect(world.bulletNum).toBeLessThan(world.miniGameCfg.bullet!);
  await followCarefulPlayer(10);
  expect(world.killMonsterNum).toBeGreaterThan(5);
});

it('the hand stays within the limits of the level, or on the field if the level sets no limits', async () => {
  const world = await openLevelWithoutBullets(1000);
  const setting = world.mapSettingComp!;
  const findHandLimits = (): number[] =>
    [-1000, 2000].map((distance) => {
      world.handleDrag(distance);
      return world.joytPos.x;
    });
  expect(findHandLimits()).toEqual([setting.hand_left_x, setting.hand_right_x]);
  // Two zeros mean that the level sets no limits. The hand then stops at 325 on either side of the
  // centre.
  setting.hand_left_x = setting.hand_right_x = 0;
  expect(findHandLimits()).toEqual([-325, 325]);
});

it('no bullet gets stuck on the walls of the chutes', async () => {
  const world = await openLevelWithoutBullets(1000);
  // One bullet is dropped almost exactly onto the middle of each wall, where it could come to rest
  // most easily. The promises aren't awaited, as the bullets load while the 8 seconds pass.
  for (const wall of world._topEffectNode.getChildByName('bulletsTopNodes0')!.children) {
    if (wall.name !== 'wall') continue;
    void world.createGoodsBullets({ x: wall.x + 1, y: 400 });
  }
  await game.runSeconds(8);
  expect(getDroppedBullets(world)).toHaveLength(0);
});

it('a spring throws a bullet over the walls to the gate at the top, but only once', async () => {
  const world = await openLevelWithoutBullets(1001);
  const { node, angle, power } = findComponent(world, M31_SpringWall);
  const bullet = await waitForBullet(world.createGoodsBullets({ x: node.x, y: node.y + 60 }));
  // The loop and the checks below read this same object again and again, so they rely on the
  // physics updating it in place.
  const { linearVelocity } = bullet.rigidBody;
  // A falling bullet has a negative vertical speed, so the loop ends in the first frame in which
  // the spring has turned it upwards.
  while (linearVelocity.y <= 0) await game.runFrame();
  const throwAngle = (angle * Math.PI) / 180;
  // The angle is measured from the left. A power of 1000 at 60 degrees gives -500 sideways and 866
  // upwards, and the next check accepts anything above 0.9 * 866 = 779, because gravity may
  // already have slowed the bullet.
  expect(linearVelocity.x).toBeCloseTo(-power * Math.cos(throwAngle), 0);
  expect(linearVelocity.y).toBeGreaterThan(0.9 * power * Math.sin(throwAngle));
  await game.runSeconds(1.6);
  // One bullet was created, so the second one proves that the throw reached the gate.
  expect(getDroppedBullets(world)).toHaveLength(2);
  // The same bullet is put back above the spring. Another throw would give it almost the full
  // power, far more than the quarter allowed below.
  bullet.node.setPosition(node.x, node.y + 60);
  await game.runSeconds(0.3);
  expect(linearVelocity.y).toBeLessThan(power / 4);
});

it('pipes take a bullet to the cup, which counts it, and the bullet then falls in again from above', async () => {
  const world = await openLevelWithoutBullets(1002);
  const bubble = await waitForBullet(world.createGoodsBullets2({ x: 0, y: 100 }));
  // The loop gives the bullet up to 6 seconds to reach the cup, and the 0.2 seconds after it let
  // the label and the new ball appear.
  for (let i = 0; i < 60 && world.packBulletNum === 0; i++) await game.runSeconds(0.1);
  await game.runSeconds(0.2);
  expect(world.packBulletNum).toBe(1);
  expect(world.mapSettingComp!.bulletCountLabel!.string).toBe('1');
  // The bullet in the pipes is retired, and a separate ball of another kind takes its place near
  // the top.
  expect(bubble.isActive).toBe(false);
  const [ball, ...others] = getDroppedBullets(world);
  expect(others).toHaveLength(0);
  expect(ball.name).toBe('MPUBGoodsBullet');
  expect(ball.y).toBeGreaterThan(600);
  await game.runSeconds(6);
  expect(getDroppedBullets(world)).toHaveLength(0);
});

it('no bullet skips a gate or the end of the pipes at a low frame rate', async () => {
  const world = await openLevelWithoutBullets(1002);
  const columns = [-197, -100, 100, 197];
  // Two starting heights shift where the bullets are in each frame, so that a gate missed from one
  // height can't hide behind a hit from the other.
  for (const startY of [-70, -95]) {
    // Without the reset, the second round would start with the 8 bullets of the first.
    world.packBulletNum = 0;
    for (const x of columns) void world.createGoodsBullets2({ x, y: startY });
    // 75 frames of 1/15 second are 5 seconds of game time, with long steps between the positions
    // of a bullet.
    await game.runFrames(75, 1 / 15);
    // Four bullets have to arrive as 2 * 4 = 8. One that skips its gate or the end of the pipes
    // lowers the count.
    expect(world.packBulletNum).toBe(2 * columns.length);
  }
});

it('the hero fires as fast on a slow phone as on a fast one', async () => {
  const world = await openLevelWithoutBullets(1000);
  // Monsters have to be on the field first, because only those present now are made invincible.
  await game.runSeconds(5);
  // Make all monsters invincible, so that the hero always has a target.
  for (const { hurtMgr } of world.monsterMap.map.values()) hurtMgr!.checkHurt = () => undefined;
  const hero = world.mainRole!;
  const countShotsAt = async (frames: number): Promise<number> => {
    hero.bulletNum = 100;
    // Both rates cover the same 3 seconds: 180 frames at 60 per second, or 60 frames at 20 per
    // second. The refilled supply of 100 makes the difference equal to the shots.
    await game.runFrames(3 * frames, 1 / frames);
    return 100 - hero.bulletNum;
  };
  const shots = await countShotsAt(60);
  expect(shots).toBeGreaterThan(10);
  // A shot at the very end of the 3 seconds may fall just inside or outside, hence the tolerance
  // of one.
  expect(Math.abs((await countShotsAt(20)) - shots)).toBeLessThanOrEqual(1);
});

it('a lock holds back bullets until there are enough of them, and then stays open', async () => {
  const world = await openLevelWithoutBullets(1003);
  const lock = findComponent(world, M31_LockWall);
  const getMissingCount = (): string => (lock.lockLabel as Label).string;
  await dropBulletsOn(world, lock.node, lock.unlockCount - 1);
  expect(getMissingCount()).toBe('1');
  // Bullets that wait at the lock stay in the layer, so all of them are still counted.
  expect(getDroppedBullets(world)).toHaveLength(lock.unlockCount - 1);
  await dropBulletsOn(world, lock.node, 1);
  expect(getMissingCount()).toBe('0');
  await game.runSeconds(0.5);
  // More bullets than were dropped means that they have passed the lock and been multiplied
  // further down.
  expect(getDroppedBullets(world).length).toBeGreaterThan(lock.unlockCount);
  expect(getMissingCount()).toBe('0');
});

it('a mouth swallows a fixed number of bullets, then gives the hero its weapon and lets further bullets pass', async () => {
  const world = await openLevelWithoutBullets(1004);
  const mouth = findComponent(world, MPUBEatWall);
  const { mainRole } = world;
  const firstSkillId = mainRole!.skillId;
  await dropBulletsOn(world, mouth.node, mouth.num - 1);
  // `num` counts down to the last missing bullet. Swallowed bullets leave the layer, and the
  // weapon must not change early.
  expect([mouth.num, getDroppedBullets(world).length, mainRole!.skillId]).toEqual([1, 0, firstSkillId]);
  await dropBulletsOn(world, mouth.node, 1);
  await game.runSeconds(3);
  expect(mainRole!.skillId).toBe(world.miniGameCfg.skillAnim![0]);
  expect(mainRole!.skillId).not.toBe(firstSkillId);
  await dropBulletsOn(world, mouth.node, 1);
  // A single bullet was dropped, so more than one shows that it got past the mouth and reached a
  // gate.
  expect(getDroppedBullets(world).length).toBeGreaterThan(1);
});

it('dropped bullets stop moving while the fight is paused', async () => {
  const world = await openBulletRainLevel(1000);
  await game.runSeconds(1.2);
  Notifier.send(ListenID.Fight_SetPause, true);
  const heights = getDroppedBullets(world).map(({ y }) => y);
  await game.runSeconds(1);
  // Without any bullets, the comparison of heights would succeed without testing anything.
  expect(heights.length).toBeGreaterThan(0);
  expect(getDroppedBullets(world).map(({ y }) => y)).toEqual(heights);
});

it('a player who never moves the hand loses, but only once', async () => {
  await openBulletRainLevel(1000);
  const ends: (boolean | undefined)[] = [];
  const note = (won?: boolean) => void ends.push(won);
  // The listener is removed below with the same function and the same `ends` object that register
  // it here.
  Notifier.changeListener(true, ListenID.Fight_End, note, ends);
  for (let i = 0; i < 60 && ends.length === 0; i++) await game.runSeconds(1);
  // The extra second would catch a second end of the same fight.
  await game.runSeconds(1);
  Notifier.changeListener(false, ListenID.Fight_End, note, ends);
  expect(ends).toEqual([false]);
});

it('the result displays how long the fight has lasted', async () => {
  await openBulletRainLevel(1000);
  await game.runSeconds(3.2);
  Notifier.send(ListenID.Fight_End, false);
  await game.runSeconds(2);
  // 3.2 seconds are displayed as 3. The 2 seconds spent waiting for the result don't count.
  expect((getResultView() as M31_Pop_GameEnd).seconds.string).toBe('3s');
});

it('each round is reported to the analytics once', async () => {
  const { bronMonsterMgr } = await openBulletRainLevel(1000);
  const reports: unknown[] = [];
  const note = (_name: string, fields?: object) => {
    const { Scene, Batch } = fields as { Scene?: string; Batch?: number };
    if (Scene === 'BatchWin') reports.push(Batch);
  };
  Notifier.changeListener(true, ListenID.Event_SendEvent, note, reports);
  // With the counts at 0 and the batch set back to 1, the rounds finish one after another within
  // the next second.
  for (const entry of bronMonsterMgr!.MonsterLv) entry.sumCount = 0;
  bronMonsterMgr!.batchNum = 1;
  await game.runSeconds(1);
  Notifier.changeListener(false, ListenID.Event_SendEvent, note, reports);
  expect(reports).toEqual([1, 2, 3]);
});
