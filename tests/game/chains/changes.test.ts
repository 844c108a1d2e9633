/*
 * Drives whole chapter changes on one shared stage by sending the notifications for replay, next
 * level and return to the lobby, then checks `Game.mgr`, which holds the current fight or null.
 * Time passes only when a test runs the stage, so the waits decide which phase of a change is
 * checked. The tests share the stage until `afterAll` ends it, so each one opens its own chapter
 * first.
 */
import { afterAll, expect, it } from 'vitest';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { chapterStage, leaveChapter, openChapter, waitForChapter } from './chapterStage';

const stage = await chapterStage();
afterAll(() => stage.end());

it('a chapter can be replayed, followed by the next one and left, without any remaining fight or view', async () => {
  const first = await openChapter(stage, { id: 3 });
  await stage.seconds(8);
  Notifier.send(ListenID.Game_Replay);
  // The player has started the replay from the settings, which close now. Closing them must not resume the fight behind
  // the loading screen.
  Notifier.send(ListenID.Fight_SetPause, false);
  expect(first.gameState).not.toBe(Game.State.START);
  await stage.seconds(0.95);
  expect(Game.mgr).toBe(null);
  await stage.seconds(0.2);
  const again = await waitForChapter(stage);
  expect(again).not.toBe(first);
  // The same level with a kill count of 0 shows that nothing from the first 8 seconds of fighting
  // was carried over.
  expect([again.miniGameCfg.lvid, again.killMonsterNum]).toEqual([3, 0]);
  await stage.seconds(8);

  Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id: 4 }));
  await stage.seconds(1.2);
  expect((await waitForChapter(stage)).miniGameCfg.lvid).toBe(4);
  await stage.seconds(8);

  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(1);
  expect(Game.mgr).toBe(null);
  const views = ['ui/ModeChains/M33_FightScene', 'ui/ModeChains/M33_FightUIView'];
  expect(views.filter((view) => UIManager.isOpenOrLoading(view))).toEqual([]);
});

it.each([
  [3, false],
  [10001, false],
  [20003, true],
])('replaying level %i is free: %s', async (id, isForFun) => {
  expect((await openChapter(stage, { id })).isFreeReplay).toBe(isForFun);
  await leaveChapter(stage);
});

it("a fight doesn't open if the player returns to the lobby while it is loading", async () => {
  await openChapter(stage, { id: 3 });
  Notifier.send(ListenID.Game_Replay);
  // No time passes between the two notifications, so the return arrives while the replay is still
  // pending.
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(2);
  expect(Game.mgr).toBe(null);
});
