import { afterAll, expect, it, vi } from 'vitest';
import { system } from '#engine';
import { LevelId } from '#game/config/ids';
import { viewsOf } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { TestView } from '#game/module/test/TestView';
import { lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const PANEL = 'ui/test/TestView';
/** Ends the run. */
const WIPE = '清除远端数据';

const pressKey = async () => {
  system.emit('keydown', 'G');
  await stage.seconds(0.5);
  return UIManager.getView(PANEL) !== null;
};

it('is there only when the switches say so', async () => {
  logIn();
  Manager.vo.userVo.guideIndex = 17;
  Manager.vo.updateSwitchVo({ GM: 0 });
  await stage.idle();
  expect([await pressKey(), 'W' in globalThis]).toEqual([false, false]);
  Manager.vo.updateSwitchVo({ GM: 1 });
  // Its code takes longer where much else runs.
  await vi.waitFor(async () => expect(await pressKey()).toBe(true), { timeout: 30_000 });
  expect('W' in globalThis).toBe(true);
  UIManager.Close(PANEL);
});

it('each of its tools works in a fight', async () => {
  const { funList_lv_0, funList_lv_999, MODE_CHEATS } = await import('#game/module/test/cheats');
  const { CHAINS } = Game.Mode;
  Notifier.send(ListenID.Game_Load, CHAINS, MVC.openArgs().setParam({ id: 1 }));
  await stage.idle();
  await stage.seconds(3);
  const dragons = Game.mgr!.monsterMap.size;
  expect(dragons).toBeGreaterThan(0);
  const tools = [...MODE_CHEATS[CHAINS]!, ...funList_lv_0, ...funList_lv_999.toReversed()];
  for (const [title, run] of tools) {
    if (title !== WIPE) run();
    await stage.frames(3);
  }
  expect(Manager.leveMgr.vo.curPassLv).toBe(20);
});

it('opens another fight in the place of the one that runs, with its result, or was about to', async () => {
  const { CHAINS, DRAGONWAR } = Game.Mode;
  await import('#game/launch/modes/ModeDragonWar');
  const load = (mode: Game.Mode, id: number) =>
    Notifier.send(ListenID.Game_Load, mode, MVC.openArgs().setParam({ id }));
  const open = () =>
    [CHAINS, DRAGONWAR].map((mode) => {
      const { scene, hud, result } = viewsOf(mode);
      return [scene, hud, result].map((view) => UIManager.isAsked(view));
    });
  load(CHAINS, 1);
  await stage.seconds(2);
  Notifier.send(ListenID.Fight_End, false);
  await stage.seconds(2);
  expect(open()[0]).toEqual([true, true, true]);
  UIManager.Open(PANEL);
  await stage.idle();
  UIManager.getView<TestView>(PANEL)!.onTitleClick();
  await stage.seconds(3);
  const onlyOther = [
    [false, false, false],
    [true, true, false],
  ];
  expect([open(), Game.mgr!.gameState]).toEqual([onlyOther, Game.State.START]);

  load(CHAINS, 1);
  load(DRAGONWAR, LevelId.SecondDragonWar);
  await stage.seconds(3);
  expect([open(), Game.mgr!.gameState]).toEqual([onlyOther, Game.State.START]);
});

it('clears the save of this device, and leaves the cloud alone', async () => {
  const clearCloud = vi.spyOn(Manager.storage, 'clearRemoteDataSave');
  UIManager.Open(PANEL);
  await stage.idle();
  UIManager.getView(PANEL)!.onBtn(null, 'cleanData');
  await stage.seconds(5);
  expect([stage.store.size, clearCloud.mock.calls.length]).toEqual([0, 0]);
});
