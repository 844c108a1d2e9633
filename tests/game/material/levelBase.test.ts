/*
 * Checks how a puzzle level reports its result, shows its marks, handles dragged items and
 * collects its nodes. A listener for the end of a fight writes into one shared array, which is
 * emptied before each test. A test adds a level to the fresh scene, acts on it, and where
 * something happens with a delay, advances the time of the headless game by hand before it looks.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { director, Node, touchInput } from '#engine';
import { HeadlessGame } from '#engine/headless/HeadlessGame';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Game } from '#game/module/fight/Game';
import { PuzzleFeedback } from '#game/module/ModeMaterial/common/PuzzleFeedback';
import { PuzzleLevelBase } from '#game/module/ModeMaterial/common/PuzzleLevelBase';

const game = HeadlessGame.create();
const recordedResults: boolean[] = [];
/**
 * An event without an argument is recorded as false, the same as an explicit loss.
 */
const recordResult = (won?: boolean): void => {
  recordedResults.push(won === true);
};

beforeEach(() => {
  recordedResults.length = 0;
  // Each level is a separate fight, so each test starts a new one.
  Game.setCurrentWorld({} as Game.World);
  Notifier.addListener(ListenID.Fight_End, recordResult);
  director.runScene(new Node('scene'));
});
afterEach(() => {
  Notifier.removeListener(ListenID.Fight_End, recordResult);
});

function addPuzzleFeedback(items?: Node): PuzzleFeedback {
  const node = new Node('level');
  const base = node.addComponent(PuzzleFeedback);
  // The marks are assigned before the node joins the scene, so the component already has them when
  // it starts there.
  for (const mark of ['rightNode', 'wrongNode'] as const) base[mark] = node.addChild(new Node(mark));
  if (items) base.moveResetNode = node.addChild(items);
  director.scene.addChild(node);
  return base;
}

it('a level reports a win when it shows the mark for it, and ignores later answers', async () => {
  const base = addPuzzleFeedback();
  expect(base.rightNode!.active).toBe(false);
  base.gameRight(0.5);
  base.showWrong();
  // The 0.5 passed above isn't the whole delay: nothing is reported after 0.65 seconds, but the
  // win is there after 0.75.
  await game.runSeconds(0.65);
  expect(recordedResults).toEqual([]);
  await game.runSeconds(0.1);
  expect(recordedResults).toEqual([true]);
  expect(base.rightNode!.active).toBe(true);
});

it('a level continues after a wrong answer, unless the answer is marked as the last one', async () => {
  const base = addPuzzleFeedback();
  base.showWrong();
  expect([recordedResults, base.isGame]).toEqual([[false], true]);
  base.showWrong(undefined, 1, true);
  expect(base.isGame).toBe(false);
  await game.runSeconds(0.35);
  expect(base.wrongNode!.scale).toBeCloseTo(1);
  await game.runSeconds(2);
  expect(base.wrongNode!.scale).toBeCloseTo(0);
});

it('a dragged item moves back when it is dropped, and counts as a wrong answer', async () => {
  const items = new Node('items');
  const item = items.addChild(new Node('0'));
  item.setAttribute({ position: { x: 30, y: 40 }, width: 50, height: 50 });
  addPuzzleFeedback(items);
  await game.runFrame();
  touchInput.start(0, 30, 40);
  // The finger moves 100 to the right, so the item has to go from 30 to 130 with it.
  touchInput.move(0, 130, 40);
  await game.runFrame();
  expect(item.x).toBe(130);
  touchInput.end(0, 130, 40);
  await game.runSeconds(0.4);
  expect([item.x, recordedResults]).toEqual([30, [false]]);
});

it('a level finds the first node of each name, but no decorations or copies', () => {
  const root = new Node('level');
  const add = (parent: Node, name: string) => parent.addChild(new Node(name));
  // This twin is nested deeper than the next one but comes first depth-first, so a search level by
  // level would find the wrong node.
  const first = add(add(root, 'a'), 'twin');
  add(root, 'twin');
  add(add(root, '_decoration'), 'hidden');
  add(add(root, 'a copy'), 'copied');
  director.scene.addChild(root);
  const { dict } = root.addComponent(PuzzleLevelBase);
  expect([...dict.keys()]).toEqual(['a', 'twin']);
  expect(dict.get('twin')).toBe(first);
});
