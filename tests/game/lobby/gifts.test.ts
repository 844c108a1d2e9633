import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { GiftPackView } from '#game/module/activity/gifts/GiftPackView';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { createGameWithLobby, getItemCount, simulateLogin } from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

const REWARD_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_GameRewardView';
const CURRENCIES = [Item.Coin, Item.Diamond, Item.Energy];
const SIDEBAR_LAUNCH_SOURCE_ID = '021036';
const DESKTOP_LAUNCH_SOURCE_ID = '10002';

/** The player's entry point into the game, which mini-app platforms call a scene. */
let launchSourceId = '';
/** Whether the platform has confirmed that it lists the game in its sidebar. */
let isSidebarConfirmed = true;
Notifier.addCall(CallID.Platform_GetScene, () => launchSourceId);
Notifier.addCall(CallID.Platform_CanNavigateTo, () => isSidebarConfirmed);
Notifier.addCall(CallID.Platform_CanAddDestop, () => true);

beforeEach(() => {
  vi.spyOn(quorinSdk, 'share').mockImplementation((_type, _entry, done) => done?.());
  game.storedEntries.clear();
  simulateLogin();
});

/**
 * Opens the view and taps its button. Returns the button's text, and the coins, diamonds and energy that the player
 * receives.
 */
async function claimGift(name: string, curCheck: number): Promise<[string, ...number[]]> {
  const path = `ui/platform/${name}`;
  UIManager.Open(path, MVC.openArgs().setParam({ curCheck }));
  await game.runUntilIdle();
  await game.runSeconds(0.5);
  const view = UIManager.getView<GiftPackView>(path)!;
  const text = view.getText.string;
  const before = CURRENCIES.map(getItemCount);
  await game.tap(view.btn_get);
  // Load everything from storage again, because the player may close the game at any moment.
  simulateLogin();
  await game.runUntilIdle();
  for (const openView of [path, REWARD_VIEW_PATH])
    if (UIManager.isOpenOrLoading(openView)) UIManager.Close(openView);
  await game.runSeconds(0.5);
  return [text, ...CURRENCIES.map((item, i) => getItemCount(item) - before[i])];
}

const markAsAddedToDesktop = () =>
  Manager.vo.knapsackVo.addGoods('TTScenc_destop', 1, GameSeting.GoodsType.System);
const simulateShortcutSupport = (isSupported: boolean) => () =>
  Object.assign(quorinSdk.sdk as object, {
    _canAddtodesk: isSupported,
    _isaddtodestop: isSupported,
    _canAddtoCommon: true,
    _isaddtocommonuse: isSupported,
  });
const simulateLaunchFrom =
  (place: string, isConfirmed = true) =>
  () => {
    launchSourceId = place;
    isSidebarConfirmed = isConfirmed;
  };
const doNothing = () => {};

/**
 * One visit to a gift view. `prepare` runs before the view opens on the given page. The amounts are the coins, diamonds
 * and energy that the player should receive.
 */
type Visit = [prepare: () => unknown, page: number, buttonText: string, ...amounts: number[]];

it.each<[string, Visit[]]>([
  [
    'TT_ShareGiftView',
    [
      [doNothing, 1, '分享领奖(2)', 200, 100, 0],
      [doNothing, 1, '分享领奖(1)', 200, 100, 0],
      [doNothing, 1, '分享领奖(0)', 0, 0, 0],
    ],
  ],
  [
    'PlatformTTSidebarRewardView',
    [
      [simulateLaunchFrom(''), 1, '前往', 0, 0, 0],
      [simulateLaunchFrom(SIDEBAR_LAUNCH_SOURCE_ID), 1, '领取奖励', 0, 100, 10],
      [doNothing, 1, '今日已领取', 0, 0, 0],
      [doNothing, 2, '添加桌面', 0, 0, 0],
      [markAsAddedToDesktop, 2, '领取奖励', 500, 100, 0],
      [doNothing, 2, '已领取', 0, 0, 0],
    ],
  ],
  [
    'PlatformBLSidebarRewardView',
    [
      [simulateLaunchFrom(''), 2, '桌面进来领取奖励', 0, 0, 0],
      [simulateLaunchFrom(DESKTOP_LAUNCH_SOURCE_ID), 2, '领取奖励', 500, 100, 0],
      [doNothing, 2, '今日已领取', 0, 0, 0],
      [simulateLaunchFrom(SIDEBAR_LAUNCH_SOURCE_ID, false), 1, '领取奖励', 0, 100, 10],
      [simulateLaunchFrom(SIDEBAR_LAUNCH_SOURCE_ID), 1, '今日已领取', 0, 0, 0],
    ],
  ],
  [
    'PlatformKSSidebarRewardView',
    [
      // If the game can't be added to the desktop, the view opens its second page instead of the first one.
      [simulateShortcutSupport(false), 1, '设置常用', 0, 0, 0],
      [simulateShortcutSupport(true), 1, '领取奖励', 500, 100, 0],
      [doNothing, 1, '已获得奖励', 0, 0, 0],
      [doNothing, 2, '领取奖励', 500, 100, 0],
      [doNothing, 2, '已获得奖励', 0, 0, 0],
    ],
  ],
])('%s gives the player each gift only as often as intended', async (name, visits) => {
  for (const [before, page, ...expected] of visits) {
    before();
    expect(await claimGift(name, page)).toEqual(expected);
  }
});
