import { afterAll, beforeEach, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { Shop_SubscribeView } from '#game/module/shop/Shop_SubscribeView';
import { createGameWithLobby, getItemCount, simulateLogin } from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

const SUBSCRIPTION_VIEW_PATH = 'ui/shop/Shop_SubscribeView';
const MONTHLY_CARD_BUTTON_NAME = 'Subscrib_30';
const DAY_MS = 86_400_000;

const getView = () => UIManager.getView<Shop_SubscribeView>(SUBSCRIPTION_VIEW_PATH)!;
const pressBuyButton = () => getView().onBtn(null, MONTHLY_CARD_BUTTON_NAME);
const skipDays = async (days: number) => {
  game.currentTimeMs += days * DAY_MS;
  await game.runFrame();
  getView().setInfo();
};

beforeEach(async () => {
  game.storedEntries.clear();
  simulateLogin();
  UIManager.Open(SUBSCRIPTION_VIEW_PATH);
  await game.runUntilIdle();
});

it('a subscription card gives its reward once per day, and ends with the last reward', async () => {
  expect([getView().prices[0].string, getView().states[0].string]).toEqual(['3.99', '未激活']);
  pressBuyButton();
  expect([getView().prices[0].string, getView().days.string]).toEqual([
    '领取',
    expect.stringContaining('>29<'),
  ]);
  const diamondsAfterPurchase = getItemCount(Item.Diamond);
  pressBuyButton();
  pressBuyButton();
  expect(getItemCount(Item.Diamond)).toBe(diamondsAfterPurchase + 50);
  await skipDays(1);
  pressBuyButton();
  expect(getItemCount(Item.Diamond)).toBe(diamondsAfterPurchase + 100);
  await skipDays(28.5);
  pressBuyButton();
  expect([getItemCount(Item.Diamond), Manager.Shop!.hasActiveSubscription('month')]).toEqual([
    diamondsAfterPurchase + 150,
    false,
  ]);
  expect(getView().prices[0].string).toBe('3.99');
});

it('a subscription card ends on time even if the player never claims a reward, and can be bought again', async () => {
  pressBuyButton();
  await skipDays(29.9);
  expect(Manager.Shop!.hasActiveSubscription('month')).toBe(true);
  await skipDays(0.2);
  expect([Manager.Shop!.hasActiveSubscription('month'), getView().states[0].string]).toEqual([
    false,
    '未激活',
  ]);
  pressBuyButton();
  expect(Manager.Shop!.checkSubscribeCanGet(Cfg.PayShop.get(200)!)).toBe(true);
});
