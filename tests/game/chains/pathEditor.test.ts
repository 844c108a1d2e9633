import { afterAll, afterEach, expect, it, vi } from 'vitest';
import type { Node } from '#engine';
import { endFightPause, pauseFight } from '#game/framework/fightPause';
import { Game } from '#game/module/fight/Game';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { M33_TestBox } from '#game/module/ModeChains/view/M33_TestBox';
import { createGameForChapters, disarmHero, leaveChapter, startChapter } from './chapterFixtures';

const game = await createGameForChapters();
afterEach(() => leaveChapter(game));
afterAll(() => game.end());

async function openPathEditor(id: number): Promise<{ world: ChapterWorld; editor: M33_TestBox }> {
  const world = await startChapter(game, { id });
  disarmHero(world);
  await game.runSeconds(2);
  await world.setTestMode(true);
  await game.runSeconds(0.5);
  return { world, editor: world.gameNode.getComponentInChildren(M33_TestBox)! };
}

const pressButton = (editor: M33_TestBox, name: string): void => editor.onBtn(null, name);

it('the path editor shows the path of each dragon while the fight is paused', async () => {
  const { world, editor } = await openPathEditor(10);
  // Testers open the editor from a panel that also pauses the fight, and that closes after the editor has opened.
  pauseFight(world.uiView!);
  endFightPause(world.uiView!);
  expect([editor.chainsTestItem.length, world.gameState]).toEqual([2, Game.State.PAUSE]);
  pressButton(editor, 'Close');
  expect([world.gameState, editor.node.active]).toEqual([Game.State.START, false]);
  await world.setTestMode(true);
  expect(editor.node.active).toBe(true);
});

it('the path editor exports the drawn paths as text for a level, and imports them again', async () => {
  const copyText = vi.spyOn(game.platform, 'copyText').mockResolvedValue('clipboard');
  const { world, editor } = await openPathEditor(1);
  editor.EidtBox.string = '[[{"x":100,"y":200},{"x":0,"y":0}],[{"x":-50,"y":80}]]';
  pressButton(editor, 'Reset');
  const [first, second] = editor.chainsTestItem;
  editor.select(second);
  pressButton(editor, 'SubPoint');
  editor.select(first);
  pressButton(editor, 'AddPoint');
  const { zoomRatio } = world.gameCamera.camera;
  const handle = (first.box as Node).children[1];
  handle.emit('touchmove', { delta: { x: 10 * zoomRatio, y: 0 } });
  pressButton(editor, 'Export');
  const text = '[[{"x":100,"y":200},{"x":10,"y":0},{"x":0,"y":-150}],[{"x":-50,"y":80}]]';
  expect([editor.EidtBox.string, copyText.mock.lastCall]).toEqual([text, [text]]);
  expect(first.pointList.length).toBeGreaterThanOrEqual(1000);
});

it('the path editor keeps the drawn paths if the imported text is invalid', async () => {
  game.expectError('输入错误:');
  const { editor } = await openPathEditor(1);
  const pathsBefore = editor.chainsTestItem;
  for (const text of ['[[{"x":1}]]', 'nonsense']) {
    editor.EidtBox.string = text;
    pressButton(editor, 'Reset');
  }
  expect(editor.chainsTestItem).toBe(pathsBefore);
  pressButton(editor, 'AddNewChains');
  expect(editor.chainsTestItem.at(-1)!.pathHandlePositions).toHaveLength(10);
});
