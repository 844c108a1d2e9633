import { afterAll, afterEach, expect, it } from 'vitest';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { LoadingController } from '#game/module/loading/LoadingController';
import { LOADING_SCREEN_PATH } from '#game/module/loading/waitForLoadingScreen';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { createGameForChapters, leaveChapter, startChapter } from './chapterFixtures';

const game = await createGameForChapters(LoadingController);
afterAll(() => game.end());
afterEach(async () => {
  await leaveChapter(game);
  await game.runSeconds(3);
  if (getLoadingScreen()) UIManager.Close(LOADING_SCREEN_PATH);
});

const getLoadingScreen = () => UIManager.getView(LOADING_SCREEN_PATH);
const isSceneOpen = () => UIManager.getView('ui/ModeChains/M33_FightScene') !== null;
const openChapter = (id: number) =>
  Notifier.send(ListenID.Game_Load, Game.Mode.CHAINS, MVC.openArgs().setParam({ id }));

async function runUntil(isDone: () => boolean, frameSeconds?: number): Promise<void> {
  for (let frame = 0; !isDone(); frame++) {
    if (frame > 1000) throw new Error('This never happens');
    await game.runFrame(frameSeconds);
  }
}

it("a fight opens without the loading screen if it can't be loaded", async () => {
  game.expectError(LOADING_SCREEN_PATH);
  const load = game.loadInterceptor.hold(LOADING_SCREEN_PATH);
  openChapter(3);
  await game.runSeconds(2);
  expect(isSceneOpen()).toBe(false);
  load.fail('offline');
  await game.runSeconds(1);
  expect(isSceneOpen()).toBe(true);
  load.release();
});

it('a fight only appears when the loading screen covers the lobby, even if frames take long', async () => {
  openChapter(3);
  await runUntil(isSceneOpen, 0.09);
  expect(getLoadingScreen()!.node.opacity).toBe(255);
});

it('the mini-game menu stays open until the loading screen covers it', async () => {
  const getMenu = () => UIManager.getView('ui/setting/MoreGamesView');
  UIManager.Open('ui/setting/MoreGamesView');
  await game.runSeconds(0.5);
  openChapter(3);
  await runUntil(() => !getMenu());
  expect(getLoadingScreen()?.node.opacity).toBe(255);
});

it.each([
  ["the next chapter's dragon", 2],
  ['the dragon of a level that begins with the choice of a hero', 10001],
])('the loading screen disappears when %s is complete', async (_what, id) => {
  await startChapter(game, { id: 1 });
  await game.runSeconds(2);
  Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id }));
  await game.runSeconds(0.5);
  await runUntil(() => !getLoadingScreen()!.isShowed);
  const getVisibleSegmentCount = () => {
    const [{ bodyList }] = (Game.mgr as ChapterWorld).chainsList;
    return bodyList.filter(({ itemList }) => itemList.some(({ active }) => active)).length;
  };
  const visibleSegmentCount = getVisibleSegmentCount();
  expect(visibleSegmentCount).toBeGreaterThan(5);
  await game.runSeconds(0.3);
  expect(getVisibleSegmentCount()).toBe(visibleSegmentCount);
});

it('the next chapter starts on an empty field, even if a frame takes seconds', async () => {
  await startChapter(game, { id: 1 });
  const { gameNode } = UIManager.getView('ui/ModeChains/M33_FightScene')!;
  await game.runSeconds(2);
  Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id: 2 }));
  await game.runSeconds(0.5);
  await game.runFrame(2);
  await game.runSeconds(1);
  expect([gameNode.isValid, isSceneOpen()]).toEqual([false, true]);
});
