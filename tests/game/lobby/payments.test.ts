import { afterAll, beforeEach, expect, it } from 'vitest';
import { storage, system } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { PayModel } from '#game/module/pay/PayModel';
import { StorageID } from '#game/StorageID';
import type { PayOrder } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { held, lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

/** Rows of the shop: 10 and 30 coupons, and the card with 40 of them. */
const TEN = 1;
const THIRTY = 2;
const MONTH = 200;

/** What reached the store, and what the buyers heard of it. */
const orders: PayOrder[] = [];
const heard: [row: number, isPaid: boolean][] = [];
let hasStore = true;
Object.defineProperty(quorinSdk, 'isWeChat', { get: () => hasStore });
quorinSdk.sdk.toPay = quorinSdk.sdk.toSubscribe = (order) => void orders.push(order);

const buy = (row: number) =>
  Manager.Shop!.Buy(Cfg.PayShop.get(row)!, (isPaid) => void heard.push([row, isPaid]));
const answer = (code: number, data?: string) => system.emit('payFinish', code, data);
const coupons = () => held(Item.adcoupons_out);

/** The game is closed with all that it stored, and nobody waits for anything any more. */
async function restart(): Promise<void> {
  await stage.seconds(2);
  Object.assign(PayModel.instance, { waiting: new Map(), fresh: new Map(), recordVo: undefined });
}

beforeEach(async () => {
  await restart();
  stage.store.clear();
  orders.length = heard.length = 0;
  hasStore = true;
  logIn();
});

it('each answer goes to the purchase that it names, and pays it once', () => {
  buy(TEN);
  buy(THIRTY);
  const [first, second] = orders.map(({ orderId }) => orderId);
  for (const order of [second, second, first, first, second]) answer(200, order);
  expect(heard).toEqual([
    [THIRTY, true],
    [TEN, true],
  ]);
  expect(coupons()).toBe(40);
});

it('what was paid for is stored with the answer, which no store repeats', async () => {
  buy(TEN);
  answer(200, orders[0].orderId);
  await stage.frame(0);
  const bag = JSON.parse(String(storage.getItem(StorageID.VIruRiza)));
  expect(bag[Item.adcoupons_out]).toMatchObject({ num: 10 });
});

it('stores that know products only name those', () => {
  buy(TEN);
  buy(THIRTY);
  answer(0, '购买失败');
  answer(200, 'adcardsx10');
  expect(heard).toEqual([
    [THIRTY, false],
    [TEN, true],
  ]);
  expect(coupons()).toBe(10);
});

it('a purchase that was never answered holds up no other, and is given when its payment comes after all', async () => {
  buy(TEN);
  buy(THIRTY);
  answer(200, orders[1].orderId);
  expect(coupons()).toBe(30);
  await restart();
  // The store is quicker than the login.
  answer(200, orders[0].orderId);
  logIn();
  expect(coupons()).toBe(40);
  await restart();
  logIn();
  answer(200, orders[0].orderId);
  expect(coupons()).toBe(40);
});

it('what was paid for but not confirmed is given by the next answer', () => {
  buy(TEN);
  answer(-1);
  expect([heard.pop(), coupons()]).toEqual([[TEN, false], 0]);
  answer(200, orders[0].orderId);
  answer(200, orders[0].orderId);
  expect(coupons()).toBe(10);
});

it('a card of another device comes back, and once', () => {
  for (let i = 0; i < 3; i++) answer(200, 'monthly_adcard');
  expect([Manager.Shop!.checkOrder(MONTH), coupons()]).toEqual([1, 40]);
  answer(200, 'some_other_game');
  expect(coupons()).toBe(40);
});

it('a card that comes back is not given again for an order that was never answered', async () => {
  buy(MONTH);
  await restart();
  logIn();
  buy(MONTH);
  for (let i = 0; i < 3; i++) answer(200, 'monthly_adcard');
  expect([Manager.Shop!.checkOrder(MONTH), coupons()]).toEqual([1, 40]);
});

it('a second tap while the store is slow orders nothing; once it has answered, or never does, the next one does', async () => {
  for (let tap = 0; tap < 3; tap++) buy(TEN);
  answer(200, orders[0].orderId);
  expect([orders.length, coupons()]).toEqual([1, 10]);
  buy(TEN);
  await stage.seconds(29);
  buy(TEN);
  expect(orders.length).toBe(2);
  await stage.seconds(2);
  buy(TEN);
  expect(orders.length).toBe(3);
});

it('without a store everything is there at once', () => {
  hasStore = false;
  buy(TEN);
  expect([orders.length, coupons()]).toEqual([0, 10]);
});
