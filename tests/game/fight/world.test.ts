/*
 * Checks the rules of the fight world: which clocks a pause stops, how entities are removed, how a
 * fight ends, how targets are found and how the camera moves. Each test starts a fight on a shared
 * stage, advances it by exact frames or seconds, and compares the state afterwards. The fight is
 * ended after each test, but real timers, the ad manager and the camera zoom outlive it, so the
 * tests that change them put them back.
 */
import { afterAll, afterEach, describe, expect, it } from 'vitest';
import { director, type Node, Skeleton, type Tween, tween } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { CampType } from '#game/module/fight/entity/CampType';
import { EntityType } from '#game/module/fight/entity/EntityType';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import { Game } from '#game/module/fight/Game';
import { CompManager } from '#game/module/fight/util/CompManager';
import { addFighter, endFight, fightStage, startFight } from './fightStage';

const stage = await fightStage();
afterAll(() => stage.end());
afterEach(endFight);

const pause = (on: boolean) => Notifier.send(ListenID.Fight_SetPause, on);

it('a pause stops the timers and tweens of the fight, but no others', async () => {
  const world = startFight();
  const fighter = addFighter(world);
  const ticks: Record<string, number> = {};
  const count = (name: string) => () => {
    ticks[name] = (ticks[name] ?? 0) + 1;
  };
  // Without union(), only the call would be repeated and not the delay before it.
  const endless = (node: Node, make: (node: Node) => Tween<Node>, name: string) =>
    make(node).delay(0.1).call(count(name)).union().repeatForever().start();
  Game.timer(count('fight timer'), 0.1, -1);
  fighter.delayByGame(count('entity timer'), 0.1, -1);
  // This tween and the plain one below use the same node, so only the way they are made decides
  // whether a pause stops them. The fighter's tween is a plain one too, but it stops with its
  // node.
  endless(world.topUINode, Game.tween, 'fight tween');
  endless(fighter.node, tween, 'fighter tween');
  fighter.schedule(count('component timer'), 0.1);
  Time.delay(0.1, count('real timer'), null, null, -1);
  endless(world.topUINode, tween, 'plain tween');
  fighter.node.on(ListenID.Fight_EntityUpdate, count('update'));

  // The entries are deleted one by one because the callbacks hold on to this very object.
  const ranIn = async (seconds: number) => {
    for (const name in ticks) delete ticks[name];
    await stage.seconds(seconds);
    return Object.keys(ticks).sort();
  };
  // These names are compared with a sorted list, so they have to stay in alphabetical order.
  const real = ['component timer', 'plain tween', 'real timer'];
  const fight = ['entity timer', 'fight timer', 'fight tween', 'fighter tween', 'update'];
  expect(await ranIn(0.5)).toEqual([...real, ...fight].sort());
  pause(true);
  expect(world.colliderWorld.enable).toBe(false);
  expect(await ranIn(0.5)).toEqual(real);
  pause(false);
  expect(await ranIn(0.5)).toEqual([...real, ...fight].sort());
  // The real timer doesn't belong to the fight, and would keep ticking in later tests.
  Time.reset();
});

it('a removed fighter disappears in the next frame, even during a pause', async () => {
  const world = startFight();
  const [first, second] = [addFighter(world), addFighter(world)];
  first.removeEntityToUpdate();
  // The second call must not queue the fighter again. Its node is hidden at once, but the world
  // still counts it until the next frame.
  first.removeEntityToUpdate();
  expect([world.waitToDestroyList.length, first.node.active, world.elementMap.size]).toEqual([1, false, 2]);
  await stage.frame();
  expect([world.waitToDestroyList.length, world.elementMap.size]).toEqual([0, 1]);
  pause(true);
  second.removeEntityToUpdate();
  await stage.frame();
  expect([world.elementMap.size, CompManager.Instance.compMap.size]).toEqual([0, 0]);
});

it('a fight ends only once, even if two ends are reported in the same frame', async () => {
  const world = startFight();
  const ends: unknown[] = [];
  const note = (isWin?: boolean) => void ends.push(isWin);
  Notifier.addListener(ListenID.Fight_End, note);
  addFighter(world).node.on(ListenID.Fight_EntityUpdate, () => Notifier.send(ListenID.Fight_End, false));
  Game.timerOnce(() => Notifier.send(ListenID.Fight_End, true));
  await stage.frame();
  Notifier.removeListener(ListenID.Fight_End, note);
  // The listener would record a second report even if the world ignored it, so the timer must not
  // fire once the fight has ended.
  expect(ends).toEqual([false]);
});

it('a fight that is over never resumes', async () => {
  const world = startFight();
  // A win leaves the state at START, while an end sets it to NONE at once. In both cases a pause
  // and its release lead to NONE, not back to START.
  for (const [end, left] of [
    [ListenID.Fight_Win, Game.State.START],
    [ListenID.Fight_End, Game.State.NONE],
  ] as const) {
    Notifier.send(end);
    expect(world.gameState).toBe(left);
    pause(true);
    pause(false);
    expect(world.gameState).toBe(Game.State.NONE);
  }
});

it('the game speed applies to the whole fight, and skeletons return to normal speed after it', async () => {
  const world = startFight();
  let ticks = 0;
  Game.timer(() => ticks++, 0.1, -1);
  Game.setGameSpeed(4);
  await stage.frames(61);
  // 61 frames are about 1.017 seconds, or 2.34 seconds at speed 2.3, which makes 23 ticks. The
  // extra frame keeps the last tick clear of rounding errors.
  expect([world.gameSpeed, Skeleton.globalTimeScale, ticks]).toEqual([2.3, 2.3, 23]);
  Game.setGameSpeed(3);
  // The argument isn't the speed itself: 4 gives 2.3, and 3 gives 1.
  expect(world.gameSpeed).toBe(1);
  Game.setGameSpeed(2);
  endFight();
  // The time scale of skeletons is global, so it would otherwise slow down or speed up what is
  // shown after the fight.
  expect([Skeleton.globalTimeScale, Game.mgr]).toEqual([1, null]);
});

it("a very long frame counts as a normal one, and the fight doesn't advance during an ad", async () => {
  const world = startFight();
  // Half a second is counted as 1/60, but the quarter second below is counted in full.
  await stage.frame(0.5);
  expect(world.gameTime).toBeCloseTo(1 / 60);
  await stage.frame(0.25);
  expect(world.gameTime).toBeCloseTo(1 / 60 + 0.25);
  Manager.AD = { isVideoIng: true, data: {}, grantReplacementCoupon() {} };
  await stage.frame(0.25);
  // The ad manager is removed before the check, so that a failure doesn't leave an ad running for
  // later tests.
  Manager.AD = null;
  expect(world.gameTime).toBeCloseTo(1 / 60 + 0.25);
});

it('an error in one entity affects neither other entities nor the fight', async () => {
  stage.expectError('on purpose');
  const world = startFight();
  addFighter(world).onUpdate = () => {
    throw new Error('on purpose');
  };
  let updates = 0;
  // The failing fighter was added first, and throws in each of the three frames. This one still
  // has to get its three updates.
  addFighter(world).node.on(ListenID.Fight_EntityUpdate, () => updates++);
  await stage.frames(3);
  expect(updates).toBe(3);
});

it('fighters are drawn in front of those that stand higher on the screen', async () => {
  const world = startFight();
  for (const y of [10, 30, 20, 40]) addFighter(world, { at: { x: 0, y } });
  await stage.frames(5);
  // Later children are drawn over earlier ones, so a descending y puts the lowest fighter in
  // front.
  expect(world._entityNode.children.map(({ y }) => y)).toEqual([40, 30, 20, 10]);
});

describe('the targets of a fighter', () => {
  // Puts the hero at the centre with enemies to his right, in mixed order so that sorting shows.
  // Index 2 is the nearest enemy at 40, and index 3 the farthest at 500. The two frames let the
  // search grid take in the positions.
  const place = async () => {
    const world = startFight();
    const hero = addFighter(world, { camp: CampType.One });
    world.mainRole = hero;
    const enemies = [100, 300, 40, 500].map((x) => addFighter(world, { at: { x, y: 0 } }));
    await stage.frames(2);
    return { world, hero, enemies };
  };
  const xOf = (found: readonly OrganismBase[]) => found.map(({ node }) => node.x);

  it('are the nearest enemies, which are repeated if there are too few', async () => {
    const { world, enemies } = await place();
    expect(xOf(world.getTarget({ maxNum: 2 }))).toEqual([40, 100]);
    expect(xOf(world.getTarget({ radius: 1000, maxNum: 3, ignoreID: [enemies[2].ID] }))).toEqual([
      100, 300, 500,
    ]);
    const many = xOf(world.getTarget());
    // Without options ten targets are returned. The enemy at 500 is missing, so the default radius
    // reaches 300 but not 500.
    expect([many.length, new Set(many)]).toEqual([10, new Set([40, 100, 300])]);
    // Repetition needs at least one match: with none, the list stays empty.
    expect(xOf(world.getTarget({ targetCamp: [CampType.Three] }))).toEqual([]);
    enemies[2].isDead = true;
    // The dead enemy is left out after a frame has passed.
    await stage.frame();
    expect(xOf(world.getTarget({ maxNum: 1 }))).toEqual([100]);
  });

  it('only include the hero if the fighter is a monster', async () => {
    const { world, hero, enemies } = await place();
    enemies[3].entityType = EntityType.Monster;
    expect(world.getTarget({ target: enemies[3] })).toEqual([hero]);
    // The monster stands 500 from the hero, so 400 is too short and 600 is enough. The enemies in
    // between are never returned.
    expect(world.LatticeElementMap.seek(enemies[3], 400)).toEqual([]);
    expect(world.LatticeElementMap.seek(enemies[3], 600)).toEqual([hero]);
  });

  it('around a position are strictly within the requested distances', async () => {
    const { world, hero } = await place();
    const grid = world.LatticeElementMap;
    const pos = { x: 0, y: 0 };
    // Both limits exclude their own value: the enemies at exactly 40 and exactly 300 are left out.
    expect(xOf(grid.seekByPos({ pos, radius: 300, minRadius: 40 }))).toEqual([100]);
    expect(xOf(grid.seek(hero, 301))).toEqual([40, 100, 300]);
    expect(grid.seekToTeammate(hero, 301)).toEqual([]);
    // This search ignores camps, so it finds the hero at 0 as well as the enemy at 40.
    expect(grid.seekNodeByPos({ pos, radius: 50 })).toHaveLength(2);
  });
});

describe('the camera', () => {
  it('follows its target smoothly, and stops at its limits', async () => {
    const world = startFight();
    const { gameCamera } = world;
    gameCamera.setPosition({ x: 0, y: 0 });
    world.mainRole = addFighter(world, { at: { x: 500, y: 0 }, camp: CampType.One });
    await stage.frame();
    // In one frame the camera covers the frame time plus 0.06 as a fraction of the remaining
    // distance: 500 × 0.0767 is about 38.3.
    expect(gameCamera.position.x).toBeCloseTo(500 * (1 / 60 + 0.06));
    gameCamera.setMoveLimt([-100, 100]);
    await stage.seconds(2);
    expect(gameCamera.position.x).toBe(100);
    gameCamera.setMoveLimt();
    // A frame of five seconds would give a fraction above 1, yet the camera stops exactly at its
    // target instead of passing it.
    await stage.frame(5);
    expect(gameCamera.position.x).toBe(500);
  });

  it('returns its new zoom immediately, and converts touches to positions in the fight', async () => {
    const { gameCamera } = startFight();
    const { camera } = gameCamera;
    gameCamera.setPosition(gameCamera.lookPos.setVal(100, 0));
    gameCamera.setZoomRatio(0.5);
    // cutZoomRatio already holds the new zoom, while the camera itself gets there gradually.
    expect([gameCamera.cutZoomRatio, camera.zoomRatio]).toEqual([0.5, 1]);
    await stage.seconds(0.5);
    expect(camera.zoomRatio).toBe(0.5);
    const { x, y } = Game.touchToGamePos({ x: director.center.x + 10, y: director.center.y });
    // At zoom 0.5 a touch 10 to the right of the centre is 20 units away in the fight, and the
    // camera stands at 100.
    expect([x, y]).toEqual([120, 0]);
    endFight();
    expect(startFight().gameCamera.cutZoomRatio).toBe(0.5);
    // The zoom carries over to the next fight, as checked above, so it is set back here without a
    // transition.
    gameCamera.setZoomRatio(1, 0);
  });
});
