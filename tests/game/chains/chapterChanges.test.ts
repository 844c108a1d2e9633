/*
 * Runs chapter changes on one shared headless game: notifications request a replay, the next level
 * or the lobby, and `Game.mgr` shows whether a fight exists afterwards. Pop-ups are recorded
 * instead of opened, so none of them has to be closed between steps. Each test starts its own
 * chapter, because the game lives on until `afterAll` ends it.
 */
import { afterAll, expect, it, vi } from 'vitest';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import {
  createGameWithRecordedPopUps,
  leaveChapter,
  startChapter,
  waitForChapterStart,
} from './chapterFixtures';

const game = await createGameWithRecordedPopUps();
afterAll(() => game.end());

it('a chapter can be replayed, followed by the next one and left, without any remaining fight or view', async () => {
  const firstWorld = await startChapter(game, { id: 3 });
  await game.runSeconds(8);
  Notifier.send(ListenID.Game_Replay);
  // The player has started the replay from the settings, which close now. Closing them must not resume the fight behind
  // the loading screen.
  Notifier.send(ListenID.Fight_SetPause, false);
  expect(firstWorld.gameState).not.toBe(Game.State.START);
  await game.runSeconds(0.95);
  // By 0.95 seconds after the request the old fight must be gone, and the new one must not exist
  // yet.
  expect(Game.mgr).toBe(null);
  await game.runSeconds(0.2);
  const replayedWorld = await waitForChapterStart(game);
  expect(replayedWorld).not.toBe(firstWorld);
  expect([replayedWorld.miniGameCfg.lvid, replayedWorld.killMonsterNum]).toEqual([3, 0]);
  await game.runSeconds(8);

  Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id: 4 }));
  await game.runSeconds(1.2);
  expect((await waitForChapterStart(game)).miniGameCfg.lvid).toBe(4);
  await game.runSeconds(8);

  Notifier.send(ListenID.Fight_BackToMain);
  await game.runSeconds(1);
  expect(Game.mgr).toBe(null);
  const views = ['ui/ModeChains/M33_FightScene', 'ui/ModeChains/M33_FightUIView'];
  // The filter keeps the paths that are still open or loading, so a failure names the view that
  // was left behind.
  expect(views.filter((view) => UIManager.isOpenOrLoading(view))).toEqual([]);
});

it.each([
  [3, false],
  [10001, false],
  [20003, true],
])('replaying level %i is free: %s', async (id, isFree) => {
  expect((await startChapter(game, { id })).isReplayFromMiniGameMenu).toBe(isFree);
  await leaveChapter(game);
});

it("a fight doesn't open if the player returns to the lobby while it is loading", async () => {
  await startChapter(game, { id: 3 });
  Notifier.send(ListenID.Game_Replay);
  Notifier.send(ListenID.Fight_BackToMain);
  await game.runSeconds(2);
  expect(Game.mgr).toBe(null);
});

it('a fight that the player leaves immediately no longer waits for its dragons', async () => {
  const world = await startChapter(game, { id: 1 });
  await leaveChapter(game);
  // The getter is watched only after the player has left, so reads during the start don't count. A
  // wait that was still polling the dragons would read it within the next three frames.
  const areDragonsComplete = vi.spyOn(world, 'areDragonsComplete', 'get');
  await game.runFrames(3);
  expect(areDragonsComplete).not.toHaveBeenCalled();
});
