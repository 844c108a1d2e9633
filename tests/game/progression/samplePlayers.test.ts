import { afterAll, expect, it } from 'vitest';
import { CallID } from '#game/CallID';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Tab } from '#game/module/lobby/tabs';
import { loadSampleProgress } from '../../../tools/shot/playerStates';
import { createGameWithLobby, simulateLogin } from './createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

it("the sample player who has won all chapters can open the heroes' page", async () => {
  simulateLogin();
  loadSampleProgress('rich');
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await game.runUntilIdle();
  const menu = Notifier.call(CallID.M20_GetMenuView)!;
  menu.jumpToTab(Tab.Role);
  expect(menu.curmenu).toBe('Role');
});
