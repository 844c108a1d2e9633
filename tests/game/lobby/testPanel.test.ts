import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { system } from '#engine';
import { LevelId } from '#game/config/ids';
import { getModeViewPaths } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Launcher } from '#game/launch/Launcher';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { TestView } from '#game/module/test/TestView';
import { createGameWithLobby, openLobbyAsNewPlayer, simulateLogin } from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

const TEST_PANEL_VIEW_PATH = 'ui/test/TestView';
/**
 * Text of the button that deletes all data in the cloud. The test doesn't press it, because this would end the game.
 */
const WIPE_CLOUD_DATA_BUTTON_TEXT = '清除远端数据';

const toggleTestPanel = async () => {
  system.emit('keydown', 'G');
  await game.runSeconds(0.5);
  return UIManager.getView(TEST_PANEL_VIEW_PATH) !== null;
};

/** Whether the test panel and its global variable existed before the remote switches allowed them. */
let wasAvailableBefore: boolean[];
beforeAll(async () => {
  simulateLogin();
  Manager.vo.updateSwitchVo({ GM: 0 });
  await game.runUntilIdle();
  wasAvailableBefore = [await toggleTestPanel(), 'W' in globalThis];
  Manager.vo.updateSwitchVo({ GM: 1 });
  // Loading the test panel's code takes longer on a busy machine.
  await vi.waitFor(async () => expect(await toggleTestPanel()).toBe(true), { timeout: 30_000 });
});
beforeEach(() => openLobbyAsNewPlayer(game));

it('the test panel is only available if the remote switches allow it', async () => {
  expect(wasAvailableBefore).toEqual([false, false]);
  expect([await toggleTestPanel(), 'W' in globalThis]).toEqual([true, true]);
});

it('all tools of the test panel work in a fight', async () => {
  const { funList_lv_0, funList_lv_999, CHEATS_BY_MODE } = await import('#game/module/test/cheats');
  const { CHAINS } = Game.Mode;
  Notifier.send(ListenID.Game_Load, CHAINS, MVC.openArgs().setParam({ id: 1 }));
  await game.runUntilIdle();
  await game.runSeconds(3);
  const dragons = Game.mgr!.monsterMap.size;
  expect(dragons).toBeGreaterThan(0);
  const tools = [...CHEATS_BY_MODE[CHAINS]!, ...funList_lv_0, ...funList_lv_999.toReversed()];
  for (const [title, run] of tools) {
    if (title !== WIPE_CLOUD_DATA_BUTTON_TEXT) run();
    await game.runFrames(3);
  }
  expect(Manager.leveMgr.vo.curPassLv).toBe(20);
});

it('the test panel can open another fight while one is running, finished or still loading', async () => {
  const { CHAINS, DRAGONWAR } = Game.Mode;
  await import('#game/launch/modes/ModeDragonWar');
  const load = (mode: Game.Mode, id: number) =>
    Notifier.send(ListenID.Game_Load, mode, MVC.openArgs().setParam({ id }));
  const getOpenViews = () =>
    [CHAINS, DRAGONWAR].map((mode) => {
      const { scene, hud, result } = getModeViewPaths(mode);
      return [scene, hud, result].map((view) => UIManager.isOpenOrLoading(view));
    });
  load(CHAINS, 1);
  await game.runSeconds(2);
  Notifier.send(ListenID.Fight_End, false);
  await game.runSeconds(2);
  expect(getOpenViews()[0]).toEqual([true, true, true]);
  UIManager.Open(TEST_PANEL_VIEW_PATH);
  await game.runUntilIdle();
  UIManager.getView<TestView>(TEST_PANEL_VIEW_PATH)!.onTitleClick();
  await game.runSeconds(3);
  const onlySecondFightOpen = [
    [false, false, false],
    [true, true, false],
  ];
  expect([getOpenViews(), Game.mgr!.gameState]).toEqual([onlySecondFightOpen, Game.State.START]);

  load(CHAINS, 1);
  load(DRAGONWAR, LevelId.SecondDragonWar);
  await game.runSeconds(3);
  expect([getOpenViews(), Game.mgr!.gameState]).toEqual([onlySecondFightOpen, Game.State.START]);
});

it('the test panel deletes the save on this device, but not the one in the cloud', async () => {
  const clearCloud = vi.spyOn(Manager.storage, 'clearRemoteDataSave');
  UIManager.Open(TEST_PANEL_VIEW_PATH);
  await game.runUntilIdle();
  UIManager.getView(TEST_PANEL_VIEW_PATH)!.onBtn(null, 'cleanData');
  await game.runSeconds(5);
  expect([game.storedEntries.size, clearCloud.mock.calls.length, Launcher.isBreak]).toEqual([0, 0, true]);
});
