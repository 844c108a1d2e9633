/*
 * Checks the dragon levels from the inside out: first when a fight may start, then the arithmetic
 * of the gates and the battle at the end, and at last whole levels played by steering. Full runs
 * count wall events to know which row comes next, and time passes only through the shared stage.
 * Listeners are taken off again by the test or helper that added them, because the notifier
 * outlives a level.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import type { DragonWarWorld } from '#game/module/ModeDragonWar/game/DragonWarWorld';
import { M37_Battle } from '#game/module/ModeDragonWar/game/M37_Battle';
import { getBodiesAfter, getEntryAt, RoadEntryType } from '#game/module/ModeDragonWar/game/roadEntries';
import type { M37_FightUIView } from '#game/module/ModeDragonWar/view/M37_FightUIView';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { checkPaths } from '../../../tools/play/modes/dragonWar';
import { leaveLevel, levelStage, openLevel, waitForLevelStart } from './levelStage';

const DRAGON_WAR_MODE = 37;
const HUD_VIEW = 'ui/ModeDragonWar/M37_FightUIView';
const RESULT_VIEW = 'ui/ModeDragonWar/M37_Pop_GameEnd';
const LEFT = -180;
const RIGHT = 180;

const stage = await levelStage(DRAGON_WAR_MODE);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));

it('a fight starts when its level is loaded and the player has closed all alerts', async () => {
  const read = async () => {
    AlertManager.showSelectAlert({ desc: '是否观看广告刷新属性' });
    await stage.seconds(1);
  };
  const close = async () => {
    UIManager.Close('ui/common/alert/SelectAlert');
    await stage.seconds(1);
  };
  // `lvPrefab` is a list separated by "|". Holding back its first entry keeps the level loading
  // until `release`, so the alerts can be opened and closed before and after that moment.
  const ground = stage.loads.hold(Cfg.MiniGameLv.get(7000)!.lvPrefab!.split('|')[0]);
  Notifier.send(ListenID.Game_Load, DRAGON_WAR_MODE, MVC.openArgs().setParam({ id: 7000 }));
  await stage.seconds(2);
  const state = () => Game.State[Game.mgr!.gameState];
  await read();
  await close();
  // Closing the alert must not start a fight whose level is still loading.
  expect(state()).toBe('NONE');
  // This alert is still open when loading ends, so the fight has to wait in PAUSE until it is
  // closed.
  await read();
  ground.release();
  await stage.seconds(1);
  expect(state()).toBe('PAUSE');
  await close();
  expect([state(), Game.mgr!.colliderWorld.enable]).toEqual(['START', true]);
});

// Division rounds up: 7 / 2 = 3.5 becomes 4, and 1 / 3 leaves 1 segment. Subtraction stops at
// zero, so 7 - 10 gives 0 and not -3.
it.each([
  [7, RoadEntryType.Multiply, 3, 21],
  [7, RoadEntryType.Divide, 2, 4],
  [7, RoadEntryType.Subtract, 10, 0],
  [1, RoadEntryType.Divide, 3, 1],
])('a gate changes %i segments (operation %i, amount %i) to %i', (bodies, kind, n, after) => {
  expect(getBodiesAfter(bodies, [kind, n])).toBe(after);
});

it('a single gate only affects a dragon on its side, but a lock affects both sides', () => {
  const row = [[RoadEntryType.Add, 20]];
  expect([getEntryAt(row, false), getEntryAt(row, true)]).toEqual([[RoadEntryType.Add, 20], undefined]);
  const lock = [[RoadEntryType.Lock, 8]];
  expect(getEntryAt(lock, true)).toEqual([RoadEntryType.Lock, 8]);
});

// A tie is a defeat: 30 against 30 loses, and only 30 against 29 wins.
it.each([
  [30, 29, true],
  [30, 30, false],
  [29, 30, false],
])(
  'a dragon with %i segments beats one with %i: %s, and the fight ends only once',
  async (own, enemy, isWon) => {
    const world = await openLevel<DragonWarWorld>(stage, DRAGON_WAR_MODE, 7000);
    const ends: boolean[] = [];
    // An end that is announced without a value is noted as a defeat.
    const note = (won = false) => void ends.push(won);
    Notifier.addListener(ListenID.Fight_End, note, ends);
    const battle = world.gameNode.getComponentInChildren(M37_Battle)!;
    battle.open([RoadEntryType.Door, enemy, 1], own, { maxShowBody: 20 });
    // Four collisions in a row have to leave exactly one entry in `ends`.
    for (let meeting = 0; meeting < 4; meeting++) battle.dragonCollide();
    Notifier.removeListener(ListenID.Fight_End, note, ends);
    expect(ends).toEqual([isWon]);
  },
);

it("the levels can't be won without comparing the gates", () => {
  expect([7000, 7100].flatMap((level) => checkPaths(level).faults)).toEqual([]);
});

/** Steers the dragon to the requested side of each row until the level ends, and returns the result view. */
async function run(world: DragonWarWorld, sides: number[]): Promise<LevelResult> {
  let passed = 0;
  // `dragHero` takes a distance, so `x` remembers where the dragon was last sent, starting from
  // the middle. Going from -180 to 180 is a drag of 360, and no drag is sent while the goal stays
  // the same.
  let x = 0;
  const onEnter = () => {
    passed++;
  };
  Notifier.addListener(ListenID.M37_Wall_Enter, onEnter, sides);
  for (let seconds = 0; seconds < 90 && !UIManager.getView(RESULT_VIEW); seconds += 0.1) {
    // Each wall that is entered moves on to the next side. After the last one there is no entry,
    // and the dragon goes back to the middle.
    const goal = sides[passed] ?? 0;
    if (goal !== x) world.dragHero(goal - x);
    x = goal;
    await stage.seconds(0.1);
  }
  Notifier.removeListener(ListenID.M37_Wall_Enter, onEnter, sides);
  return UIManager.getView<LevelResult>(RESULT_VIEW)!;
}

it('a level is lost with too few segments, and can be replayed and won on the best path', async () => {
  const world = await openLevel<DragonWarWorld>(stage, DRAGON_WAR_MODE, 7000);
  const lost = await run(world, Array(8).fill(LEFT));
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  const again = await waitForLevelStart<DragonWarWorld>(stage);
  // One side for each of the eight rows, on the same level that was just lost by keeping left
  // throughout.
  const won = await run(again, [LEFT, RIGHT, LEFT, RIGHT, LEFT, LEFT, RIGHT, RIGHT]);
  expect(won.param.isWin).toBe(true);
  expect(UIManager.getView<M37_FightUIView>(HUD_VIEW)!.powerLabel.string).toMatch(/\d+$/);
});
