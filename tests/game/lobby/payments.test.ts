import { afterAll, beforeEach, expect, it } from 'vitest';
import { storage, system } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { PayModel } from '#game/module/pay/PayModel';
import { StorageID } from '#game/StorageID';
import type { PayOrder } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { getItemCount, lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

const TEN_COUPONS = 1;
const THIRTY_COUPONS = 2;
/** The card contains 40 coupons. */
const MONTH_CARD = 200;

/** Orders that reached the store. */
const orders: PayOrder[] = [];
/** Results that the shop has reported for purchases. */
const purchaseResults: [row: number, isPaid: boolean][] = [];
let hasStore = true;
Object.defineProperty(quorinSdk, 'isWeChat', { get: () => hasStore });
quorinSdk.sdk.toPay = quorinSdk.sdk.toSubscribe = (order) => void orders.push(order);

const buyProduct = (row: number) =>
  Manager.Shop!.Buy(Cfg.PayShop.get(row)!, (isPaid) => void purchaseResults.push([row, isPaid]));
const finishPayment = (code: number, data?: string) => system.emit('payFinish', code, data);
const getCouponCount = () => getItemCount(Item.adcoupons_out);

/** Simulates that the game is closed after everything was stored, and restarted without pending purchases in memory. */
async function restartGame(): Promise<void> {
  await stage.seconds(2);
  Object.assign(PayModel.instance, { waiting: new Map(), fresh: new Map(), recordVo: undefined });
}

beforeEach(async () => {
  await restartGame();
  stage.store.clear();
  orders.length = purchaseResults.length = 0;
  hasStore = true;
  logIn();
});

it('each response of the store completes the purchase that it names, and only once', () => {
  buyProduct(TEN_COUPONS);
  buyProduct(THIRTY_COUPONS);
  const [first, second] = orders.map(({ orderId }) => orderId);
  for (const order of [second, second, first, first, second]) finishPayment(200, order);
  expect(purchaseResults).toEqual([
    [THIRTY_COUPONS, true],
    [TEN_COUPONS, true],
  ]);
  expect(getCouponCount()).toBe(40);
});

it('purchased goods are saved as soon as the store responds, because no store repeats its response', async () => {
  buyProduct(TEN_COUPONS);
  finishPayment(200, orders[0].orderId);
  await stage.frame(0);
  const bag = JSON.parse(String(storage.getItem(StorageID.VIruRiza)));
  expect(bag[Item.adcoupons_out]).toMatchObject({ num: 10 });
});

it('a response that only names the product completes the right purchase', () => {
  buyProduct(TEN_COUPONS);
  buyProduct(THIRTY_COUPONS);
  finishPayment(0, '购买失败');
  finishPayment(200, 'adcardsx10');
  expect(purchaseResults).toEqual([
    [THIRTY_COUPONS, false],
    [TEN_COUPONS, true],
  ]);
  expect(getCouponCount()).toBe(10);
});

it("a purchase without a response doesn't block others, and is delivered if its payment is confirmed later", async () => {
  buyProduct(TEN_COUPONS);
  buyProduct(THIRTY_COUPONS);
  finishPayment(200, orders[1].orderId);
  expect(getCouponCount()).toBe(30);
  await restartGame();
  // The store responds before the login is complete.
  finishPayment(200, orders[0].orderId);
  logIn();
  expect(getCouponCount()).toBe(40);
  await restartGame();
  logIn();
  finishPayment(200, orders[0].orderId);
  expect(getCouponCount()).toBe(40);
});

it('an unconfirmed purchase is delivered with the next response, but only once', () => {
  buyProduct(TEN_COUPONS);
  finishPayment(-1);
  expect([purchaseResults.pop(), getCouponCount()]).toEqual([[TEN_COUPONS, false], 0]);
  finishPayment(200, orders[0].orderId);
  finishPayment(200, orders[0].orderId);
  expect(getCouponCount()).toBe(10);
});

it('a card that was bought on another device is restored only once', () => {
  for (let i = 0; i < 3; i++) finishPayment(200, 'monthly_adcard');
  expect([Manager.Shop!.checkOrder(MONTH_CARD), getCouponCount()]).toEqual([1, 40]);
  finishPayment(200, 'some_other_game');
  expect(getCouponCount()).toBe(40);
});

it("a restored card isn't delivered again for an unconfirmed order", async () => {
  buyProduct(MONTH_CARD);
  await restartGame();
  logIn();
  buyProduct(MONTH_CARD);
  for (let i = 0; i < 3; i++) finishPayment(200, 'monthly_adcard');
  expect([Manager.Shop!.checkOrder(MONTH_CARD), getCouponCount()]).toEqual([1, 40]);
});

it('further taps order nothing until the store has responded or half a minute has passed', async () => {
  for (let tap = 0; tap < 3; tap++) buyProduct(TEN_COUPONS);
  finishPayment(200, orders[0].orderId);
  expect([orders.length, getCouponCount()]).toEqual([1, 10]);
  buyProduct(TEN_COUPONS);
  await stage.seconds(29);
  buyProduct(TEN_COUPONS);
  expect(orders.length).toBe(2);
  await stage.seconds(2);
  buyProduct(TEN_COUPONS);
  expect(orders.length).toBe(3);
});

it('without a store, purchases are delivered immediately', () => {
  hasStore = false;
  buyProduct(TEN_COUPONS);
  expect([orders.length, getCouponCount()]).toEqual([0, 10]);
});
