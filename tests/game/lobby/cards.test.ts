import { afterAll, beforeEach, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { Shop_SubscribeView } from '#game/module/shop/Shop_SubscribeView';
import { held, lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const VIEW = 'ui/shop/Shop_SubscribeView';
const MONTH = 'Subscrib_30';
const DAY = 86_400_000;

const view = () => UIManager.getView<Shop_SubscribeView>(VIEW)!;
const press = () => view().onBtn(null, MONTH);
const pass = async (days: number) => {
  stage.now += days * DAY;
  await stage.frame();
  view().setInfo();
};

beforeEach(async () => {
  stage.store.clear();
  logIn();
  UIManager.Open(VIEW);
  await stage.idle();
});

it('gives its reward once a day, and the last one ends it', async () => {
  expect([view().prices[0].string, view().states[0].string]).toEqual(['3.99', '未激活']);
  press();
  expect([view().prices[0].string, view().days.string]).toEqual(['领取', expect.stringContaining('>29<')]);
  const atOnce = held(Item.Diamond);
  press();
  press();
  expect(held(Item.Diamond)).toBe(atOnce + 50);
  await pass(1);
  press();
  expect(held(Item.Diamond)).toBe(atOnce + 100);
  await pass(28.5);
  press();
  expect([held(Item.Diamond), Manager.Shop!.ownsCard('month')]).toEqual([atOnce + 150, false]);
  expect(view().prices[0].string).toBe('3.99');
});

it('ends also for a player who never claims, and can be bought again', async () => {
  press();
  await pass(29.9);
  expect(Manager.Shop!.ownsCard('month')).toBe(true);
  await pass(0.2);
  expect([Manager.Shop!.ownsCard('month'), view().states[0].string]).toEqual([false, '未激活']);
  press();
  expect(Manager.Shop!.checkSubscribeCanGet(Cfg.PayShop.get(200)!)).toBe(true);
});
