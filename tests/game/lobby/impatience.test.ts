import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { ScrollView } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { Tab } from '#game/module/ModeBackpackHero/lobby/tabs';
import { M20_PartItem } from '#game/module/ModeBackpackHero/shop/M20_PartItem';
import { held, lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const menu = () => Notifier.call(CallID.M20_GetMenuView)!;

beforeAll(async () => {
  logIn();
  Manager.vo.userVo.guideIndex = 17;
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await stage.idle();
  await stage.seconds(1);
});
beforeEach(() => {
  Manager.vo.knapsackVo.setVal(Item.Diamond, 10_000);
});

it('a double tap buys a pack of coins once', async () => {
  menu().showTab(Tab.Shop);
  await stage.idle();
  await stage.seconds(1);
  const shop = Notifier.call(CallID.M20_GetShopView)!;
  shop.node.getComponentInChildren(ScrollView)!.scrollToPercentVertical(0, 0);
  await stage.frame();
  const pack = shop.node
    .getComponentsInChildren(M20_PartItem)
    .find(({ goodname }) => goodname.string === '一箱金币')!;
  for (let i = 0; i < 2; i++) await stage.tap(pack.contentClick.node);
  expect(held(Item.Diamond)).toBe(8500);
});
