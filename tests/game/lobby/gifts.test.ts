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
import { held, lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const REWARDS = 'ui/ModeBackpackHero/M20_Pop_GameRewardView';
const MONEY = [Item.Coin, Item.Diamond, Item.Energy];
const SIDE_BAR = '021036';
const DESKTOP = '10002';

/** Where the game was started from, as the host says. */
let scene = '';
Notifier.addCall(CallID.Platform_GetScene, () => scene);
Notifier.addCall(CallID.Platform_CanNavigateTo, () => true);
Notifier.addCall(CallID.Platform_CanAddDestop, () => true);
vi.spyOn(quorinSdk, 'share').mockImplementation((_type, _entry, done) => done?.());

beforeEach(() => {
  stage.store.clear();
  logIn();
});

/** What the button says, and the coins, diamonds and energy that a tap on it brings. */
async function take(name: string, curCheck: number): Promise<[string, ...number[]]> {
  const path = `ui/platform/${name}`;
  UIManager.Open(path, MVC.openArgs().setParam({ curCheck }));
  await stage.idle();
  await stage.seconds(0.5);
  const view = UIManager.getView<GiftPackView>(path)!;
  const text = view.getText.string;
  const before = MONEY.map(held);
  await stage.tap(view.btn_get);
  await stage.idle();
  for (const open of [path, REWARDS]) if (UIManager.isAsked(open)) UIManager.Close(open);
  await stage.seconds(0.5);
  return [text, ...MONEY.map((item, i) => held(item) - before[i])];
}

const addToDesktop = () => Manager.vo.knapsackVo.addGoods('TTScenc_destop', 1, GameSeting.GoodsType.System);
const setPlaces = (isThere: boolean) => () =>
  Object.assign(quorinSdk.sdk as object, {
    _canAddtodesk: isThere,
    _isaddtodestop: isThere,
    _canAddtoCommon: true,
    _isaddtocommonuse: isThere,
  });
const from = (place: string) => () => {
  scene = place;
};
const nothing = () => {};

/** What happens before, the page, and what it then says and brings. */
type Visit = [before: () => unknown, page: number, text: string, ...money: number[]];

it.each<[string, Visit[]]>([
  [
    'TT_ShareGiftView',
    [
      [nothing, 1, '分享领奖(2)', 200, 100, 0],
      [nothing, 1, '分享领奖(1)', 200, 100, 0],
      [nothing, 1, '分享领奖(0)', 0, 0, 0],
    ],
  ],
  [
    'PlatformTTSidebarRewardView',
    [
      [from(''), 1, '前往', 0, 0, 0],
      [from(SIDE_BAR), 1, '领取奖励', 0, 100, 10],
      [nothing, 1, '今日已领取', 0, 0, 0],
      [nothing, 2, '添加桌面', 0, 0, 0],
      [addToDesktop, 2, '领取奖励', 500, 100, 0],
      [nothing, 2, '已领取', 0, 0, 0],
    ],
  ],
  [
    'PlatformBLSidebarRewardView',
    [
      [from(''), 2, '桌面进来领取奖励', 0, 0, 0],
      [from(DESKTOP), 2, '领取奖励', 500, 100, 0],
      [nothing, 2, '今日已领取', 0, 0, 0],
      [from(SIDE_BAR), 1, '领取奖励', 0, 100, 10],
      [nothing, 1, '今日已领取', 0, 0, 0],
    ],
  ],
  [
    'PlatformKSSidebarRewardView',
    [
      // Without a desktop it begins with the other page.
      [setPlaces(false), 1, '设置常用', 0, 0, 0],
      [setPlaces(true), 1, '领取奖励', 500, 100, 0],
      [nothing, 1, '已获得奖励', 0, 0, 0],
      [nothing, 2, '领取奖励', 500, 100, 0],
      [nothing, 2, '已获得奖励', 0, 0, 0],
    ],
  ],
])('%s pays each gift as often as it should', async (name, visits) => {
  for (const [before, page, ...expected] of visits) {
    before();
    expect(await take(name, page)).toEqual(expected);
  }
});
