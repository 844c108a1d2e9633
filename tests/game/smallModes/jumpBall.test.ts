/*
 * Covers the gate arithmetic of mode 39 and then plays its level by dragging rows under a jumping
 * ball, on a stage shared by the tests. Progress is read from the scene view and the outcome from
 * the result view, which doesn't exist until the level has been decided. The last test stops and
 * resumes the fight through the notifier.
 */
import { afterAll, afterEach, expect, it } from 'vitest';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { calculate } from '#game/module/ModeJumpBall/game/calculate';
import type { JumpBallWorld } from '#game/module/ModeJumpBall/game/JumpBallWorld';
import type { JumpBallScenne } from '#game/module/ModeJumpBall/view/JumpBallScenne';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { leaveLevel, levelStage, openLevel, waitForLevelStart } from './levelStage';

const JUMP_BALL_MODE = 39;
const RESULT_VIEW = 'ui/ModeJumpBall/M39_Pop_GameEnd';

const stage = await levelStage(JUMP_BALL_MODE);
afterAll(() => stage.end());
afterEach(() => leaveLevel(stage));

const scene = () => UIManager.getView<JumpBallScenne>('ui/ModeJumpBall/JumpBallScenne')!;
const result = () => UIManager.getView<LevelResult>(RESULT_VIEW);

/** Drags the next row sideways, so that the ball lands on the cell with this index. */
function dragRow(world: JumpBallWorld, n: number): void {
  const cells = world.rows[0].children;
  // The row has to move until the chosen cell lies at x = 0. With the cell at -200 and the row at
  // 50, the drag is 200 - 50 = 150, which takes the row to 200. An index beyond the last cell
  // means the last cell.
  world.dragHero(-cells[Math.min(n, cells.length - 1)].x - world.rows[0].x);
}

// Division rounds down here: 6 / 4 = 1.5 becomes 1, and 7 / 2 = 3.5 becomes 3. Subtraction may go
// below zero, as 3 - 4 = -1 shows.
it.each([
  [1, '+5', 6],
  [6, '/4', 1],
  [7, '/2', 3],
  [3, '-4', -1],
  [3, '*2', 6],
])('%i balls and the gate "%s" result in %i', (count, rule, left) => {
  expect(calculate(count, rule)).toBe(left);
});

it('a gate without an operator changes nothing', () => {
  // The error is announced to the stage first, because `calculate` reports it during the call
  // below.
  stage.expectError('字符串中不包含运算符');
  expect(calculate(3, '50')).toBe(3);
});

it("a level is lost if the player doesn't drag, can be replayed, and is won by hitting a cell in every row", async () => {
  const first = await openLevel<JumpBallWorld>(stage, JUMP_BALL_MODE, 9000);
  await stage.seconds(16);
  expect(result()!.param.isWin).toBe(false);
  expect(result()!.lostBy.string).toBe('小球落空了');
  // The player has enough time to read the instructions, because the ball jumps more than ten times before he can lose.
  expect(scene().curIndex).toBeGreaterThan(10);
  result()!.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  const again = await waitForLevelStart<JumpBallWorld>(stage);
  expect(again).not.toBe(first);
  expect([scene().curIndex, scene().showBallNum]).toEqual([0, 1]);
  // Rows keep their position after the ball has passed them.
  const [passed] = again.rows;
  for (let frame = 0; frame < 3000 && !result(); frame++) {
    const { rows } = again;
    if (rows.length > 0) {
      const labelled = rows[0].children.map(({ children }) => children.length > 0);
      // A cell without children has no label and is preferred. If all cells are labelled,
      // `indexOf` returns -1 and the first cell is taken.
      dragRow(again, Math.max(0, labelled.indexOf(false)));
    }
    await stage.frame();
  }
  expect(result()!.param.isWin).toBe(true);
  expect(passed.x).toBeCloseTo(300);
  expect(
    scene()
      .wallBigList.children.at(-1)!
      .children.filter(({ active }) => active),
  ).toHaveLength(1);
});

it('a level pauses while the settings are open, even if the result has already been decided', async () => {
  await openLevel<JumpBallWorld>(stage, JUMP_BALL_MODE, 9000);
  await stage.seconds(1);
  Notifier.send(ListenID.Fight_SetPause, true);
  const { curIndex } = scene();
  // Longer than the 16 seconds after which an untouched level is lost, so a pause that failed
  // would show.
  await stage.seconds(20);
  expect([scene().curIndex, result()]).toEqual([curIndex, null]);
  // The defeat is decided during the pause, but its view may only open once the pause is over.
  scene().gameEndHadel(false);
  await stage.seconds(3);
  expect(result()).toBeNull();
  Notifier.send(ListenID.Fight_SetPause, false);
  await stage.seconds(2);
  expect(result()!.param.isWin).toBe(false);
});
