/*
 * Checks the rules of a running fight: pausing, ending, speed, frame times, removal of fighters,
 * drawing order, the search for targets and the camera. Each test starts its own world, adds
 * fighters where it needs them and moves time forward by running frames, since nothing advances in
 * between. The world is destroyed after each test, but the headless game is shared, so tests undo
 * changes that would outlive their fight.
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
import {
  isDialogOpen,
  pauseFightsDuringDialog,
} from '#game/sdk/QuorinSdk/adapter/common/pauseFightsDuringDialog';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

const setPaused = (isPaused: boolean) => Notifier.send(ListenID.Fight_SetPause, isPaused);

it('a pause stops the timers and tweens of the fight, but no others', async () => {
  const world = startFight();
  const fighter = addFighter(world);
  const ticks: Record<string, number> = {};
  // Creates a callback that counts under the given name, so that one record shows which timers
  // ran.
  const countTick = (name: string) => () => {
    ticks[name] = (ticks[name] ?? 0) + 1;
  };
  // Repeats a tween of 0.1 s forever. Passing in the function that creates it allows the same
  // sequence to be built with Game.tween, which belongs to the fight, and with the plain tween.
  const repeatForever = (node: Node, createTween: (node: Node) => Tween<Node>, name: string) =>
    createTween(node).delay(0.1).call(countTick(name)).union().repeatForever().start();
  Game.timer(countTick('fight timer'), 0.1, -1);
  fighter.delayByGame(countTick('entity timer'), 0.1, -1);
  repeatForever(world.topUINode, Game.tween, 'fight tween');
  // This uses the plain tween function but still has to stop in a pause, because it runs on a
  // fighter's node. The same function on the UI node below keeps running.
  repeatForever(fighter.node, tween, 'fighter tween');
  fighter.schedule(countTick('component timer'), 0.1);
  Time.delay(0.1, countTick('real timer'), null, null, -1);
  repeatForever(world.topUINode, tween, 'plain tween');
  fighter.node.on(ListenID.Fight_EntityUpdate, countTick('update'));

  const getTimersThatRan = async (seconds: number) => {
    // The counts are removed first, so the result names only timers that ran within this period.
    for (const name in ticks) delete ticks[name];
    await game.runSeconds(seconds);
    return Object.keys(ticks).sort();
  };
  const realTimers = ['component timer', 'plain tween', 'real timer'];
  const fightTimers = ['entity timer', 'fight timer', 'fight tween', 'fighter tween', 'update'];
  expect(await getTimersThatRan(0.5)).toEqual([...realTimers, ...fightTimers].sort());
  setPaused(true);
  expect(world.colliderWorld.enable).toBe(false);
  expect(await getTimersThatRan(0.5)).toEqual(realTimers);
  setPaused(false);
  expect(await getTimersThatRan(0.5)).toEqual([...realTimers, ...fightTimers].sort());
  // The real timer doesn't belong to the fight and repeats forever, so destroying the fight
  // wouldn't stop it.
  Time.reset();
});

it('a removed fighter disappears in the next frame, even during a pause', async () => {
  const world = startFight();
  const [first, second] = [addFighter(world), addFighter(world)];
  first.removeEntityToUpdate();
  // The second call must not put the fighter on the waiting list again. Until the next frame, the
  // fighter is hidden but still registered.
  first.removeEntityToUpdate();
  expect([world.waitToDestroyList.length, first.node.active, world.elementMap.size]).toEqual([1, false, 2]);
  await game.runFrame();
  expect([world.waitToDestroyList.length, world.elementMap.size]).toEqual([0, 1]);
  setPaused(true);
  second.removeEntityToUpdate();
  // The list is also processed while the fight is paused; otherwise the fighter would stay
  // registered until the fight resumes.
  await game.runFrame();
  expect([world.elementMap.size, CompManager.Instance.compMap.size]).toEqual([0, 0]);
});

it('a fight ends only once, even if two ends are reported in the same frame', async () => {
  const world = startFight();
  const reportedResults: unknown[] = [];
  const recordResult = (isWin?: boolean) => void reportedResults.push(isWin);
  Notifier.addListener(ListenID.Fight_End, recordResult);
  // The fighter's update reports a defeat in the same frame in which the timer would report a win.
  // The first report stops the fight, so only the defeat reaches the listener.
  addFighter(world).node.on(ListenID.Fight_EntityUpdate, () => Notifier.send(ListenID.Fight_End, false));
  Game.timerOnce(() => Notifier.send(ListenID.Fight_End, true));
  await game.runFrame();
  Notifier.removeListener(ListenID.Fight_End, recordResult);
  expect(reportedResults).toEqual([false]);
});

it('a fight that is over never resumes', async () => {
  const world = startFight();
  for (const [end, expectedState] of [
    [ListenID.Fight_Win, Game.State.START],
    [ListenID.Fight_End, Game.State.NONE],
  ] as const) {
    // A win alone leaves the state at START, while Fight_End sets it to NONE at once. In both
    // cases, the end of a later pause must lead to NONE and not back to START.
    Notifier.send(end);
    expect(world.gameState).toBe(expectedState);
    setPaused(true);
    setPaused(false);
    expect(world.gameState).toBe(Game.State.NONE);
  }
});

it('the game speed applies to the whole fight, and skeletons return to normal speed after it', async () => {
  const world = startFight();
  let ticks = 0;
  Game.timer(() => ticks++, 0.1, -1);
  Game.setGameSpeed(4);
  await game.runFrames(61);
  // Option 4 stands for a speed of 2.3. The 61 frames last about 1.02 s, which is 2.34 s of fight
  // time and thus 23 ticks of 0.1 s.
  expect([world.gameSpeed, Skeleton.globalTimeScale, ticks]).toEqual([2.3, 2.3, 23]);
  // No speed belongs to option 3, so the fight falls back to normal speed.
  Game.setGameSpeed(3);
  expect(world.gameSpeed).toBe(1);
  Game.setGameSpeed(2);
  destroyFight();
  expect([Skeleton.globalTimeScale, Game.mgr]).toEqual([1, null]);
});

it("a very long frame counts as a normal one, and the fight doesn't advance during an ad or a dialog", async () => {
  const world = startFight();
  // A frame of 0.5 s is treated as a stall and counts as 1/60 s, whereas the 0.25 s below are
  // counted in full.
  await game.runFrame(0.5);
  expect(world.gameTime).toBeCloseTo(1 / 60);
  await game.runFrame(0.25);
  expect(world.gameTime).toBeCloseTo(1 / 60 + 0.25);
  // A minimal replacement for the ad manager that says that a video is playing. The frame of 0.25
  // s that follows must not add to the fight time.
  Manager.AD = { isVideoIng: true, data: {}, grantCompensationCoupon() {} };
  await game.runFrame(0.25);
  Manager.AD = null;
  let closeDialog = () => {};
  pauseFightsDuringDialog(
    new Promise<void>((resolve) => {
      closeDialog = resolve;
    }),
  );
  await game.runFrame(0.25);
  // Answers the dialog, so that it doesn't hold up the fights of later tests.
  closeDialog();
  expect(world.gameTime).toBeCloseTo(1 / 60 + 0.25);
});

it("a fight doesn't wait for the answer to a dialog once the player touches it, even if the clock was set back", async () => {
  // This promise never resolves, so only the player's touch can end the wait.
  pauseFightsDuringDialog(new Promise(() => {}));
  // Sets the clock back by one hour, which makes the time since the dialog opened negative. The
  // touch must count nevertheless.
  game.currentTimeMs -= 3_600_000;
  await game.tap({ x: 1, y: 1 });
  expect(isDialogOpen()).toBe(false);
});

it('an error in one entity affects neither other entities nor the fight', async () => {
  game.expectError('on purpose');
  const world = startFight();
  addFighter(world).onUpdate = () => {
    throw new Error('on purpose');
  };
  let updates = 0;
  // Added after the failing fighter, so its updates would be missing if the error stopped the loop
  // over the entities.
  addFighter(world).node.on(ListenID.Fight_EntityUpdate, () => updates++);
  await game.runFrames(3);
  expect(updates).toBe(3);
});

it('fighters are drawn in front of those that stand higher on the screen', async () => {
  const world = startFight();
  for (const y of [10, 30, 20, 40]) addFighter(world, { position: { x: 0, y } });
  await game.runFrames(5);
  // Later children are drawn on top, so the list must run from the highest y to the lowest.
  expect(world._entityNode.children.map(({ y }) => y)).toEqual([40, 30, 20, 10]);
});

describe('the targets of a fighter', () => {
  // The enemies are deliberately not sorted by distance: index 2 is the nearest at 40, and index 3
  // is the farthest at 500. The two frames let the world register the positions before anything is
  // searched.
  const createFighters = async () => {
    const world = startFight();
    const hero = addFighter(world, { camp: CampType.One });
    world.mainRole = hero;
    const enemies = [100, 300, 40, 500].map((x) => addFighter(world, { position: { x, y: 0 } }));
    await game.runFrames(2);
    return { world, hero, enemies };
  };
  const getXPositions = (found: readonly OrganismBase[]) => found.map(({ node }) => node.x);

  it('are the nearest enemies, which are repeated if there are too few', async () => {
    const { world, enemies } = await createFighters();
    expect(getXPositions(world.getTarget({ maxNum: 2 }))).toEqual([40, 100]);
    // The larger radius reaches the enemy at 500, and the ignored ID removes the nearest one.
    expect(getXPositions(world.getTarget({ radius: 1000, maxNum: 3, ignoreID: [enemies[2].ID] }))).toEqual([
      100, 300, 500,
    ]);
    // Without options, ten targets are returned. The default radius doesn't reach 500, so the
    // three nearer enemies are repeated to fill the list.
    const many = getXPositions(world.getTarget());
    expect([many.length, new Set(many)]).toEqual([10, new Set([40, 100, 300])]);
    expect(getXPositions(world.getTarget({ targetCamp: [CampType.Three] }))).toEqual([]);
    enemies[2].isDead = true;
    // The search leaves out a dead fighter once a frame has passed, so the next nearest enemy
    // moves up.
    await game.runFrame();
    expect(getXPositions(world.getTarget({ maxNum: 1 }))).toEqual([100]);
  });

  it('only include the hero if the fighter is a monster', async () => {
    const { world, hero, enemies } = await createFighters();
    enemies[3].entityType = EntityType.Monster;
    // For a monster, the world returns the hero even at a distance of 500. The grid below does
    // respect the radius: 400 is too short and 600 is enough.
    expect(world.getTarget({ target: enemies[3] })).toEqual([hero]);
    expect(world.LatticeElementMap.seek(enemies[3], 400)).toEqual([]);
    expect(world.LatticeElementMap.seek(enemies[3], 600)).toEqual([hero]);
  });

  it('around a position are strictly within the requested distances', async () => {
    const { world, hero } = await createFighters();
    const grid = world.LatticeElementMap;
    const pos = { x: 0, y: 0 };
    // Both limits are exclusive: the enemies at exactly 40 and exactly 300 are left out. A radius
    // of 301 includes the latter.
    expect(getXPositions(grid.seekByPos({ pos, radius: 300, minRadius: 40 }))).toEqual([100]);
    expect(getXPositions(grid.seek(hero, 301))).toEqual([40, 100, 300]);
    expect(grid.seekToTeammate(hero, 301)).toEqual([]);
    // This search ignores the camps, so it finds the hero at 0 as well as the enemy at 40.
    expect(grid.seekNodeByPos({ pos, radius: 50 })).toHaveLength(2);
  });
});

describe('the camera', () => {
  it('follows its target smoothly, and stops at its limits', async () => {
    const world = startFight();
    const { gameCamera } = world;
    gameCamera.setPosition({ x: 0, y: 0 });
    world.mainRole = addFighter(world, { position: { x: 500, y: 0 }, camp: CampType.One });
    await game.runFrame();
    // In one frame the camera covers a share of the distance that consists of the frame time and a
    // fixed 0.06, so it moves by about 38 of 500.
    expect(gameCamera.position.x).toBeCloseTo(500 * (1 / 60 + 0.06));
    gameCamera.setMoveLimt([-100, 100]);
    await game.runSeconds(2);
    expect(gameCamera.position.x).toBe(100);
    gameCamera.setMoveLimt();
    // With a frame of 5 s, the share would exceed 1. The camera still lands exactly on its target,
    // so it doesn't overshoot.
    await game.runFrame(5);
    expect(gameCamera.position.x).toBe(500);
  });

  it('returns its new zoom immediately, and converts touches to positions in the fight', async () => {
    const { gameCamera } = startFight();
    const { camera } = gameCamera;
    gameCamera.setPosition(gameCamera.lookPos.setVal(100, 0));
    gameCamera.setZoomRatio(0.5);
    // The fight already works with the new value, while the camera itself is still moving towards
    // it.
    expect([gameCamera.cutZoomRatio, camera.zoomRatio]).toEqual([0.5, 1]);
    await game.runSeconds(0.5);
    expect(camera.zoomRatio).toBe(0.5);
    // At a zoom of 0.5, 10 units on the screen are 20 in the fight. Added to the camera's position
    // at 100, this gives 120.
    const { x, y } = Game.touchToGamePos({ x: director.screenCenter.x + 10, y: director.screenCenter.y });
    expect([x, y]).toEqual([120, 0]);
    destroyFight();
    expect(startFight().gameCamera.cutZoomRatio).toBe(0.5);
    // The zoom carries over into the next fight, as the line above shows, so it is set back for
    // other tests.
    gameCamera.setZoomRatio(1, 0);
  });
});
