/*
 * Plays the mode in which a launcher sends soldiers against a castle, from opening a level to its
 * result view. Each test opens its own level and leaves it afterwards, and the game's time
 * advances only when a test runs it. Besides whole levels, the tests check the goal text, the
 * limits of the launcher and single meetings between a soldier and an enemy.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { State } from '#game/fsm/State';
import { UIManager } from '#game/manager/UIManager';
import type { CastleAttackWorld } from '#game/module/ModeAllOutAttack/game/CastleAttackWorld';
import type { M36_FightUIView } from '#game/module/ModeAllOutAttack/view/M36_FightUIView';
import { miniGameLevelIds } from '../../../assets/tables/facts/miniGameLevels';
import { carefulPlayer, LAUNCHER_POSITION_COUNT } from '../../../tools/play/modes/allOutAttack';
import {
  createGameForMiniGame,
  findNodesCoveredByGoalText,
  getResultView,
  leaveLevel,
  openLevel,
  waitForLevelStart,
} from './miniGameFixtures';

const ALL_OUT_ATTACK_MODE_ID = 36;
const HUD_VIEW_PATH = 'ui/ModeAllOutAttack/M36_FightUIView';
/** Index of the launcher position in front of the gates. */
const LAST_LAUNCHER_POSITION_INDEX = LAUNCHER_POSITION_COUNT - 1;

const game = await createGameForMiniGame(ALL_OUT_ATTACK_MODE_ID);
afterAll(() => game.end());
afterEach(() => leaveLevel(game));
const openAllOutAttackLevel = (id: number) => openLevel<CastleAttackWorld>(game, ALL_OUT_ATTACK_MODE_ID, id);

/**
 * Soldiers have no map of their own here, so they are found as the elements whose ID isn't among
 * the monsters.
 */
const getSoldiers = (world: CastleAttackWorld) =>
  [...world.elementMap.map.values()].filter(({ ID }) => !world.monsterMap.map.has(ID));

it.each(miniGameLevelIds.allOutAttack)('the text with the goal of level %i covers no gate', async (id) => {
  await openAllOutAttackLevel(id);
  await game.runSeconds(1);
  expect(findNodesCoveredByGoalText()).toEqual([]);
  // The castle's remaining health is displayed in percent from the start.
  expect(UIManager.getView<M36_FightUIView>(HUD_VIEW_PATH)!.percent).toMatchObject({
    string: '100',
    node: { activeInHierarchy: true },
  });
});

it("the launcher sends soldiers from its position, and can't leave the field", async () => {
  const world = await openAllOutAttackLevel(6000);
  // The second drag starts where the first was stopped: -325 + 1000 would be 675, but the launcher
  // stops at 325.
  for (const [distance, x] of [
    [-500, -325],
    [1000, 325],
  ]) {
    world.handleDrag(distance);
    expect(world.joytPos.x).toBe(x);
  }
  await game.runSeconds(2);
  const [soldier, ...others] = getSoldiers(world);
  expect(others).toHaveLength(0);
  expect(soldier.node.x).toBeCloseTo(325);
  expect(soldier.node.y).toBeGreaterThan(-500);
});

it('no enemy gets past a soldier next to him, wherever they meet', async () => {
  const world = await openAllOutAttackLevel(6000);
  const row = world.bronMonsterMgr!.RoundMonster[0];
  // The row is taken out first because createMonster needs it below. Emptying the list then keeps
  // further enemies out of the meeting.
  world.bronMonsterMgr!.RoundMonster = [];
  // Some of these positions are on the border between two cells of the collision grid.
  for (const [x, y] of [
    [0, 0],
    [256, 40],
    [-40, 256],
  ]) {
    // The two start diagonally next to each other: around 256,40 the soldier is at 261,35 and the
    // enemy at 251,45, on different sides of x = 256. The enemy's target lies far below, so he has
    // to pass the soldier.
    const meeting = Promise.all([
      world.createRole({ x: x + 5, y: y - 5 }),
      world.createMonster({ x: x - 5, y: y + 5 }, { x, y: -1000 }, row),
    ]);
    await game.runSeconds(0.1);
    const [soldier, enemy] = await meeting;
    expect([soldier.cutStateTag, enemy!.cutStateTag]).toEqual([State.Type.DEAD, State.Type.DEAD]);
  }
});

it('a level is lost if the player only waits, and won if he sends his soldiers through the gates and stops raiders', async () => {
  const world = await openAllOutAttackLevel(6000);
  for (let second = 0; second < 100 && !world.isOver; second++) await game.runSeconds(1);
  // The result view doesn't open at the moment the level ends, so it gets another second.
  await game.runSeconds(1);
  const lost = getResultView()!;
  expect(lost.param.isWin).toBe(false);
  lost.onBtn(null, 'Replay');
  await game.runSeconds(1.1);
  const replayedWorld = await waitForLevelStart<CastleAttackWorld>(game);
  expect(replayedWorld).not.toBe(world);
  // Up to 850 moves of 0.2 seconds give the player 170 seconds to win.
  for (let tick = 0; tick < 850 && !replayedWorld.isOver; tick++) {
    // makeMove returns a position but handleDrag expects a distance, so the current position is
    // subtracted.
    replayedWorld.handleDrag(
      carefulPlayer.makeMove(replayedWorld, LAST_LAUNCHER_POSITION_INDEX)! - replayedWorld.joytPos.x,
    );
    await game.runSeconds(0.2);
  }
  expect(UIManager.getView<M36_FightUIView>(HUD_VIEW_PATH)!.percent.string).toBe('0');
  await game.runSeconds(1.5);
  expect(getResultView()!.param.isWin).toBe(true);
});
