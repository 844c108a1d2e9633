import { afterAll, expect, it } from 'vitest';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { chapterStage, leaveChapter, openChapter, runningChapter } from './chapterStage';

const stage = await chapterStage();
afterAll(() => stage.end());

it('plays a chapter again, goes on to the next and back, without anything left', async () => {
  const first = await openChapter(stage, { id: 3 });
  await stage.seconds(8);
  Notifier.send(ListenID.Game_Replay);
  // The settings, from which that was asked, close: nothing must go on behind the curtain.
  Notifier.send(ListenID.Fight_SetPause, false);
  expect(first.gameState).not.toBe(Game.State.START);
  await stage.seconds(0.95);
  expect(Game.mgr).toBe(null);
  await stage.seconds(0.2);
  const again = await runningChapter(stage);
  expect(again).not.toBe(first);
  expect([again.miniGameCfg.lvid, again.killMonsterNum]).toEqual([3, 0]);
  await stage.seconds(8);

  Notifier.send(ListenID.Game_NextLV, MVC.openArgs().setParam({ id: 4 }));
  await stage.seconds(1.2);
  expect((await runningChapter(stage)).miniGameCfg.lvid).toBe(4);
  await stage.seconds(8);

  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(1);
  expect(Game.mgr).toBe(null);
  const views = ['ui/ModeChains/M33_FightScene', 'ui/ModeChains/M33_FightUIView'];
  expect(views.filter((view) => UIManager.isAsked(view))).toEqual([]);
});

it.each([
  [3, false],
  [10001, false],
  [20003, true],
])('asks for no energy to play %i again: %s', async (id, isForFun) => {
  expect((await openChapter(stage, { id })).isForFun).toBe(isForFun);
  await leaveChapter(stage);
});

it('opens no fight for a player who left while the next one was on its way', async () => {
  await openChapter(stage, { id: 3 });
  Notifier.send(ListenID.Game_Replay);
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(2);
  expect(Game.mgr).toBe(null);
});
