/*
 * Checks the mode in which a dragon gains or loses segments at gates and then fights another
 * dragon. Some tests call the gate rules or the battle directly, others hold back assets to see
 * how loading behaves, and the last one steers through a whole level twice. Tests that need a
 * level open it themselves, and it is left after each test.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { assets } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { RoleId } from '#game/config/ids';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import type { DragonWarWorld } from '#game/module/ModeDragonWar/game/DragonWarWorld';
import { GateType, getBodyCountAfterGate, getGateOnSide } from '#game/module/ModeDragonWar/game/gates';
import { M37_Battle } from '#game/module/ModeDragonWar/game/M37_Battle';
import type { M37_FightUIView } from '#game/module/ModeDragonWar/view/M37_FightUIView';
import type { LevelResult } from '#game/module/miniGames/LevelResult';
import { checkGateCombinations } from '../../../tools/play/modes/dragonWar';
import {
  createGameForMiniGame,
  getResultView,
  leaveLevel,
  openLevel,
  waitForLevelStart,
} from './miniGameFixtures';

const DRAGON_WAR_MODE_ID = 37;
const SCENE_VIEW_PATH = 'ui/ModeDragonWar/M37_FightScene';
const HUD_VIEW_PATH = 'ui/ModeDragonWar/M37_FightUIView';
const LEFT_GATE_X = -180;
const RIGHT_GATE_X = 180;

const game = await createGameForMiniGame(DRAGON_WAR_MODE_ID);
afterAll(() => game.end());
afterEach(() => leaveLevel(game));

it('the road only becomes visible when its ground and the dragon are loaded', async () => {
  const groundPaths = Cfg.MiniGameLv.get(7000)!.lvPrefab!.split('|');
  const dragonPaths = Cfg.RoleUnlock.get(RoleId.WarDragon)!.uiSpine!.split(';');
  // The loads have to be held before the level is requested, otherwise they could finish
  // unnoticed.
  const loads = [groundPaths[0], dragonPaths[0]].map((path) => game.loadInterceptor.hold(path));
  Notifier.send(ListenID.Game_Load, DRAGON_WAR_MODE_ID, MVC.openArgs().setParam({ id: 7000 }));
  // The ground is released first. The second round therefore shows that the ground alone isn't
  // enough and that the view also waits for the dragon.
  for (const load of loads) {
    await game.runSeconds(2);
    expect(UIManager.getView(SCENE_VIEW_PATH)).toBeNull();
    load.release();
  }
  await waitForLevelStart(game);
});

it('the run begins without its ground if that fails to load', async () => {
  const [groundPath] = Cfg.MiniGameLv.get(7000)!.lvPrefab!.split('|');
  // Earlier tests may have loaded the ground already, so it is released to make the level request
  // it again.
  assets.resources.release(groundPath);
  const load = game.loadInterceptor.hold(groundPath);
  load.fail('broken');
  await expect(openLevel(game, DRAGON_WAR_MODE_ID, 7000)).resolves.toBeDefined();
  load.release();
});

// Divisions don't drop the remainder: 7 / 2 = 3.5 gives 4, and 1 / 3 still leaves one segment.
// Subtraction stops at 0, although 7 - 10 would be -3.
it.each([
  [7, GateType.Multiply, 3, 21],
  [7, GateType.Divide, 2, 4],
  [7, GateType.Subtract, 10, 0],
  [1, GateType.Divide, 3, 1],
])(
  'a gate changes %i segments (operation %i, amount %i) to %i',
  (segments, operation, amount, segmentsAfter) => {
    expect(getBodyCountAfterGate(segments, [operation, amount])).toBe(segmentsAfter);
  },
);

it('a single gate only affects a dragon on its side, but a lock affects both sides', () => {
  const row = [[GateType.Add, 20]];
  expect([getGateOnSide(row, false), getGateOnSide(row, true)]).toEqual([[GateType.Add, 20], undefined]);
  // The lock is also a single entry in its row, but it is returned for both sides.
  const lock = [[GateType.Lock, 8]];
  expect([getGateOnSide(lock, false), getGateOnSide(lock, true)]).toEqual([lock[0], lock[0]]);
});

// A tie counts as a loss, so the dragon needs at least one segment more than its enemy.
it.each([
  [30, 29, true],
  [30, 30, false],
  [29, 30, false],
])(
  'a dragon with %i segments beats one with %i: %s, and the fight ends only once',
  async (ownSegments, enemySegments, isWon) => {
    const world = await openLevel<DragonWarWorld>(game, DRAGON_WAR_MODE_ID, 7000);
    const ends: boolean[] = [];
    const note = (won = false) => void ends.push(won);
    // The array also serves as the context of the listener, and the same one is passed again to
    // remove it.
    Notifier.addListener(ListenID.Fight_End, note, ends);
    const battle = world.gameNode.getComponentInChildren(M37_Battle)!;
    battle.open([GateType.Door, enemySegments, 1], ownSegments, { maxShowBody: 20 });
    // The dragons meet four times with no time in between. The result has to come by the last
    // meeting, and meetings after the end mustn't report it again.
    for (let meeting = 0; meeting < 4; meeting++) battle.dragonCollide();
    Notifier.removeListener(ListenID.Fight_End, note, ends);
    expect(ends).toEqual([isWon]);
  },
);

it('a battle never shows the strength of both dragons in the middle of the screen', async () => {
  const world = await openLevel<DragonWarWorld>(game, DRAGON_WAR_MODE_ID, 7000);
  const battle = world.gameNode.getComponentInChildren(M37_Battle)!;
  battle.open([GateType.Door, 8, 1], 9, { maxShowBody: 20 });
  const labels = [battle.ownNumber, battle.enemyNumber];
  // The middle of the screen is at y = 0, so both labels must be more than 500 above or below it.
  expect(labels.every(({ node }) => Math.abs(node.y) > 500)).toBe(true);
});

it("the levels can't be won without comparing the gates", () => {
  // The problems of both levels are joined into one list, so a failure shows them directly.
  expect([7000, 7100].flatMap((level) => checkGateCombinations(level).balanceProblems)).toEqual([]);
});

/** Steers the dragon to the given x position at each row of gates until the level ends, and returns the result view. */
async function steerThroughLevel(world: DragonWarWorld, sides: number[]): Promise<LevelResult> {
  // Counts the rows entered so far, and so is also the index of the side to steer to next.
  let passedRowCount = 0;
  let x = 0;
  const onEnter = () => {
    passedRowCount++;
  };
  Notifier.addListener(ListenID.M37_Wall_Enter, onEnter, sides);
  for (let seconds = 0; seconds < 90 && !getResultView(); seconds += 0.1) {
    // After the last listed row, the dragon returns to the middle of the road.
    const targetX = sides[passedRowCount] ?? 0;
    // handleDrag expects a distance, so the previous target is subtracted: from -180 to 180 the
    // dragon is dragged by 360. Without a new target there is no drag.
    if (targetX !== x) world.handleDrag(targetX - x);
    x = targetX;
    await game.runSeconds(0.1);
  }
  Notifier.removeListener(ListenID.M37_Wall_Enter, onEnter, sides);
  return getResultView()!;
}

it('a level is lost with too few segments, and can be replayed and won on the best path', async () => {
  const world = await openLevel<DragonWarWorld>(game, DRAGON_WAR_MODE_ID, 7000);
  // The level has eight rows of gates in these paths, and taking the left side at each of them
  // leaves the dragon too weak.
  const lost = await steerThroughLevel(world, Array(8).fill(LEFT_GATE_X));
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await game.runSeconds(1.1);
  const replayedWorld = await waitForLevelStart<DragonWarWorld>(game);
  const won = await steerThroughLevel(replayedWorld, [
    LEFT_GATE_X,
    RIGHT_GATE_X,
    LEFT_GATE_X,
    RIGHT_GATE_X,
    LEFT_GATE_X,
    LEFT_GATE_X,
    RIGHT_GATE_X,
    RIGHT_GATE_X,
  ]);
  expect(won.param.isWin).toBe(true);
  expect(UIManager.getView<M37_FightUIView>(HUD_VIEW_PATH)!.powerLabel.string).toMatch(/\d+$/);
});
