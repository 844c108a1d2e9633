/*
 * Buys a subscription card in the shop view and follows its rewards over simulated days. One
 * button serves for both buying and claiming, so what a press does depends on the state of the
 * card. Each test starts with an emptied store and a new login, and `pass` moves the clock.
 */
import { afterAll, beforeEach, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { Shop_SubscribeView } from '#game/module/shop/Shop_SubscribeView';
import { getItemCount, lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const SUBSCRIPTION_VIEW = 'ui/shop/Shop_SubscribeView';
const MONTH_CARD = 'Subscrib_30';
const DAY_MS = 86_400_000;

const view = () => UIManager.getView<Shop_SubscribeView>(SUBSCRIPTION_VIEW)!;
const pressBuyButton = () => view().onBtn(null, MONTH_CARD);
const pass = async (days: number) => {
  stage.now += days * DAY_MS;
  await stage.frame();
  // The view is refreshed by hand so that its texts match the new time before they are read.
  view().setInfo();
};

beforeEach(async () => {
  // The store is emptied before the login, so that no card of an earlier test is loaded.
  stage.store.clear();
  logIn();
  UIManager.Open(SUBSCRIPTION_VIEW);
  await stage.idle();
});

it('a subscription card gives its reward once per day, and ends with the last reward', async () => {
  expect([view().prices[0].string, view().states[0].string]).toEqual(['3.99', '未激活']);
  pressBuyButton();
  expect([view().prices[0].string, view().days.string]).toEqual(['领取', expect.stringContaining('>29<')]);
  // Taken after the purchase, so anything that buying itself gives isn't counted. Of the next two
  // presses, just the first adds 50.
  const atOnce = getItemCount(Item.Diamond);
  pressBuyButton();
  pressBuyButton();
  expect(getItemCount(Item.Diamond)).toBe(atOnce + 50);
  await pass(1);
  pressBuyButton();
  expect(getItemCount(Item.Diamond)).toBe(atOnce + 100);
  // 29.5 days have now passed. Claiming ends the card before day 30, and the skipped days aren't
  // made up for: three claims give 150.
  await pass(28.5);
  pressBuyButton();
  expect([getItemCount(Item.Diamond), Manager.Shop!.ownsCard('month')]).toEqual([atOnce + 150, false]);
  expect(view().prices[0].string).toBe('3.99');
});

it('a subscription card ends on time even if the player never claims a reward, and can be bought again', async () => {
  pressBuyButton();
  await pass(29.9);
  expect(Manager.Shop!.ownsCard('month')).toBe(true);
  // 29.9 + 0.2 = 30.1 days, just past the end of the card.
  await pass(0.2);
  expect([Manager.Shop!.ownsCard('month'), view().states[0].string]).toEqual([false, '未激活']);
  pressBuyButton();
  expect(Manager.Shop!.checkSubscribeCanGet(Cfg.PayShop.get(200)!)).toBe(true);
});
