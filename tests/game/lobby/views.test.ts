import { afterAll, expect, it } from 'vitest';
import { Button, type Node } from '#engine';
import { MVC } from '#game/framework/MVC';
import { UIManager } from '#game/manager/UIManager';
import { createGameWithLobby, simulateLogin } from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
// Register the views for testers, whose code is loaded separately.
await import('#game/launch/modes/test');
simulateLogin();
afterAll(() => game.end());

const PARAMS_BY_VIEW_PATH: Record<string, object | undefined> = {
  'ui/setting/PassSelectView': { passList: [100001] },
  'ui/platform/PlatformTTSidebarRewardView': { curCheck: 2 },
};

/**
 * Returns the close button, if there is one. Views without a close button are closed by a tap outside of their panel.
 */
function findCloseButton(view: MVC.BaseView): Node | undefined {
  return view.node.getComponentsInChildren(Button).find(({ node }) => node.name === 'btn_close')?.node;
}

it.each([
  'ui/setting/ExchangeCodeView',
  'ui/setting/MiniGameView',
  'ui/setting/MoreGamesView',
  'ui/setting/PassSelectView',
  'ui/setting/RecommendCodeView',
  'ui/setting/SettingView',
  'ui/ModeBackpackHero/M20_Pop_SignIn',
  'ui/shop/Shop_NewUserGift',
  'ui/shop/Shop_SubscribeView',
  'ui/platform/TT_ShareGiftView',
  'ui/platform/PlatformTTSidebarRewardView',
  'ui/platform/PlatformBLSidebarRewardView',
  'ui/platform/PlatformKSSidebarRewardView',
  'ui/task/TaskView',
  'ui/test/TestView',
  'ui/common/PauseView',
])('%s can be opened by its path, and closed again', async (path) => {
  const openView = async () => {
    UIManager.Open(path, MVC.openArgs().setParam(PARAMS_BY_VIEW_PATH[path]));
    await game.runUntilIdle();
    await game.runSeconds(0.5);
    return UIManager.getView(path)!;
  };
  const view = await openView();
  expect(view.node.activeInHierarchy).toBe(true);
  const closeButton = findCloseButton(view);
  if (closeButton) await game.tap(closeButton);
  else await game.tap({ x: 5, y: 5 });
  await game.runSeconds(0.5);
  expect(UIManager.getView(path) === null).toBe(true);
});
