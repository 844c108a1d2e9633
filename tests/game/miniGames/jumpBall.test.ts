/*
 * Checks the mode in which a ball jumps from row to row and gates change the number of balls. The
 * player's only action is to drag the next row sideways, so a helper places a chosen cell under
 * the ball. The tests run the game until a row is passed or a result appears, and also check
 * replaying and pausing.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { Label } from '#engine';
import { getModeViewPaths } from '#game/config/modes';
import { UIManager } from '#game/manager/UIManager';
import { SETTINGS_VIEW_PATH } from '#game/module/fight/FightScene';
import { calculate } from '#game/module/ModeJumpBall/game/calculate';
import type { JumpBallWorld } from '#game/module/ModeJumpBall/game/JumpBallWorld';
import type { JumpBallScenne } from '#game/module/ModeJumpBall/view/JumpBallScenne';
import type { LevelHud } from '#game/module/miniGames/LevelHud';
import {
  createGameForMiniGame,
  getResultView,
  leaveLevel,
  openLevel,
  waitForLevelStart,
} from './miniGameFixtures';

const JUMP_BALL_MODE_ID = 39;

const game = await createGameForMiniGame(JUMP_BALL_MODE_ID);
afterAll(() => game.end());
afterEach(() => leaveLevel(game));

const getScene = () => UIManager.getView<JumpBallScenne>('ui/ModeJumpBall/JumpBallScenne')!;

/** Drags the next row sideways, so that the ball lands on the cell with this index. */
function dragCellUnderBall(world: JumpBallWorld, cellIndex: number): void {
  // The index is limited to the last cell, so a row with fewer cells still gets a valid target.
  const cells = world.rows[0].children;
  // The ball is at x = 0. With the row at 40 and the cell at 150 in it, the drag is -190, which
  // moves the row to -150 and the cell to 0. Repeating the call then drags by 0.
  world.handleDrag(-cells[Math.min(cellIndex, cells.length - 1)].x - world.rows[0].x);
}

// Divisions round down, so 6 / 4 gives 1 and 7 / 2 gives 3. The result isn't limited to 0: 3 - 4
// is -1.
it.each([
  [1, '+5', 6],
  [6, '/4', 1],
  [7, '/2', 3],
  [3, '-4', -1],
  [3, '*2', 6],
])('%i balls and the gate "%s" result in %i', (count, rule, expectedCount) => {
  expect(calculate(count, rule)).toBe(expectedCount);
});

it('a gate without an operator changes nothing', () => {
  // The error has to be announced before the call that causes it.
  game.expectError('字符串中不包含运算符');
  expect(calculate(3, '50')).toBe(3);
});

it("a level is lost if the player doesn't drag, can be replayed, and is won by hitting a cell in every row", async () => {
  const firstWorld = await openLevel<JumpBallWorld>(game, JUMP_BALL_MODE_ID, 9000);
  await game.runSeconds(16);
  expect(getResultView()!.param.isWin).toBe(false);
  expect(getResultView()!.lostBy.string).toBe('小球落空了');
  // The player has enough time to read the instructions, because the ball jumps more than ten times before the level
  // can be lost.
  expect(getScene().curIndex).toBeGreaterThan(10);
  getResultView()!.onBtn(null, 'Replay');
  await game.runSeconds(1.1);
  const replayedWorld = await waitForLevelStart<JumpBallWorld>(game);
  expect(replayedWorld).not.toBe(firstWorld);
  expect([getScene().curIndex, getScene().showBallNum]).toEqual([0, 1]);
  // Rows keep their position after the ball has passed them.
  const [passed] = replayedWorld.rows;
  for (let frame = 0; frame < 3000 && !getResultView(); frame++) {
    const { rows } = replayedWorld;
    if (rows.length > 0) {
      // A cell with children carries a gate. The first cell without one is chosen, so [true,
      // false, true] gives index 1, and if all have gates, -1 becomes 0.
      const labelled = rows[0].children.map(({ children }) => children.length > 0);
      dragCellUnderBall(replayedWorld, Math.max(0, labelled.indexOf(false)));
    }
    await game.runFrame();
  }
  expect(getResultView()!.param.isWin).toBe(true);
  expect(passed.x).toBeCloseTo(300);
  expect(
    getScene()
      .wallBigList.children.at(-1)!
      .children.filter(({ active }) => active),
  ).toHaveLength(1);
});

it('the gate on which the ball lands changes the number of balls', async () => {
  const world = await openLevel<JumpBallWorld>(game, JUMP_BALL_MODE_ID, 9000);
  const getGateIndex = () => world.rows[0].children.findIndex(({ children }) => children.length > 0);
  // Rows without a gate are passed on their first cell until one with a gate is next.
  while (getGateIndex() < 0) {
    dragCellUnderBall(world, 0);
    await game.runFrame();
  }
  const [row] = world.rows;
  const rule = row.children[getGateIndex()].getComponentInChildren(Label)!.string;
  dragCellUnderBall(world, getGateIndex());
  // The row leaves the front of the list when the ball has landed on it, which ends the wait.
  while (world.rows[0] === row) await game.runFrame();
  expect(getScene().showBallNum).toBe(calculate(1, rule));
  // Without this check, a gate that changes nothing would pass the comparison above.
  expect(getScene().showBallNum).not.toBe(1);
});

it('a level pauses while the settings are open, even if the result has already been decided', async () => {
  await openLevel<JumpBallWorld>(game, JUMP_BALL_MODE_ID, 9000);
  await game.runSeconds(1);
  UIManager.getView<LevelHud>(getModeViewPaths(JUMP_BALL_MODE_ID).hud)!.pauseGame();
  const { curIndex } = getScene();
  // This is longer than the 16 seconds after which an untouched level is lost, so a level that
  // kept running would show a result.
  await game.runSeconds(20);
  expect([getScene().curIndex, getResultView()]).toEqual([curIndex, null]);
  // The result is decided during the pause, but its view must wait until the settings are closed.
  getScene().gameEndHadel(false);
  await game.runSeconds(3);
  expect(getResultView()).toBeNull();
  UIManager.Close(SETTINGS_VIEW_PATH);
  await game.runSeconds(2.5);
  expect(getResultView()!.param.isWin).toBe(false);
});
