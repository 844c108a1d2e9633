import { afterAll, beforeEach, expect, it } from 'vitest';
import { storage, system } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { PayModel } from '#game/module/pay/PayModel';
import { StorageID } from '#game/StorageID';
import type { PurchaseOrder } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { createGameWithLobby, getItemCount, simulateLogin } from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

const TEN_COUPONS_PRODUCT_ID = 1;
const THIRTY_COUPONS_PRODUCT_ID = 2;
/** ID of the monthly card, which includes 40 coupons. */
const MONTHLY_CARD_PRODUCT_ID = 200;

/** Orders that reached the store. */
const orders: PurchaseOrder[] = [];
/** Results that the shop has reported for purchases. */
const purchaseResults: [row: number, isPaid: boolean][] = [];
let isStoreAvailable = true;
Object.defineProperty(quorinSdk, 'isWeChat', { get: () => isStoreAvailable });
quorinSdk.sdk.toPay = quorinSdk.sdk.toSubscribe = (order) => void orders.push(order);

const buyProduct = (productId: number) =>
  Manager.Shop!.Buy(Cfg.PayShop.get(productId)!, (isPaid) => void purchaseResults.push([productId, isPaid]));
const simulatePaymentResult = (code: number, data?: string) => system.emit('payFinish', code, data);
const getCouponCount = () => getItemCount(Item.adcoupons_out);

/**
 * Waits until everything is stored, then simulates a restart of the game, which removes pending purchases from memory.
 */
async function simulateRestart(): Promise<void> {
  await game.runSeconds(2);
  Object.assign(PayModel.instance, {
    callbacksByOrderId: new Map(),
    recentOrderIds: new Map(),
    recordVo: undefined,
  });
}

beforeEach(async () => {
  await simulateRestart();
  game.storedEntries.clear();
  orders.length = purchaseResults.length = 0;
  isStoreAvailable = true;
  simulateLogin();
});

it('each response of the store completes the purchase that it names, and only once', () => {
  buyProduct(TEN_COUPONS_PRODUCT_ID);
  buyProduct(THIRTY_COUPONS_PRODUCT_ID);
  const [first, second] = orders.map(({ orderId }) => orderId);
  for (const order of [second, second, first, first, second]) simulatePaymentResult(200, order);
  expect(purchaseResults).toEqual([
    [THIRTY_COUPONS_PRODUCT_ID, true],
    [TEN_COUPONS_PRODUCT_ID, true],
  ]);
  expect(getCouponCount()).toBe(40);
});

it('purchased goods are saved as soon as the store responds, because no store repeats its response', async () => {
  buyProduct(TEN_COUPONS_PRODUCT_ID);
  simulatePaymentResult(200, orders[0].orderId);
  await game.runFrame(0);
  const bag = JSON.parse(String(storage.getItem(StorageID.VIruRiza)));
  expect(bag[Item.adcoupons_out]).toMatchObject({ num: 10 });
});

it('a response that only names the product completes the right purchase', () => {
  buyProduct(TEN_COUPONS_PRODUCT_ID);
  buyProduct(THIRTY_COUPONS_PRODUCT_ID);
  simulatePaymentResult(0, '购买失败');
  simulatePaymentResult(200, 'adcardsx10');
  expect(purchaseResults).toEqual([
    [THIRTY_COUPONS_PRODUCT_ID, false],
    [TEN_COUPONS_PRODUCT_ID, true],
  ]);
  expect(getCouponCount()).toBe(10);
});

it("a purchase without a response doesn't block others, and is delivered if its payment is confirmed later", async () => {
  buyProduct(TEN_COUPONS_PRODUCT_ID);
  buyProduct(THIRTY_COUPONS_PRODUCT_ID);
  simulatePaymentResult(200, orders[1].orderId);
  expect(getCouponCount()).toBe(30);
  await simulateRestart();
  // The store responds before the login is complete.
  simulatePaymentResult(200, orders[0].orderId);
  simulateLogin();
  expect(getCouponCount()).toBe(40);
  await simulateRestart();
  simulateLogin();
  simulatePaymentResult(200, orders[0].orderId);
  expect(getCouponCount()).toBe(40);
});

it('an unconfirmed purchase is delivered with the next response, but only once', () => {
  buyProduct(TEN_COUPONS_PRODUCT_ID);
  simulatePaymentResult(-1);
  expect([purchaseResults.pop(), getCouponCount()]).toEqual([[TEN_COUPONS_PRODUCT_ID, false], 0]);
  simulatePaymentResult(200, orders[0].orderId);
  simulatePaymentResult(200, orders[0].orderId);
  expect(getCouponCount()).toBe(10);
});

it('a card that was bought on another device is restored only once', () => {
  for (let i = 0; i < 3; i++) simulatePaymentResult(200, 'monthly_adcard');
  expect([Manager.Shop!.checkOrder(MONTHLY_CARD_PRODUCT_ID), getCouponCount()]).toEqual([1, 40]);
  simulatePaymentResult(200, 'some_other_game');
  expect(getCouponCount()).toBe(40);
});

it("a restored card isn't delivered again for an unconfirmed order", async () => {
  buyProduct(MONTHLY_CARD_PRODUCT_ID);
  await simulateRestart();
  simulateLogin();
  buyProduct(MONTHLY_CARD_PRODUCT_ID);
  for (let i = 0; i < 3; i++) simulatePaymentResult(200, 'monthly_adcard');
  expect([Manager.Shop!.checkOrder(MONTHLY_CARD_PRODUCT_ID), getCouponCount()]).toEqual([1, 40]);
});

it('further taps order nothing until the store has responded or half a minute has passed', async () => {
  for (let tap = 0; tap < 3; tap++) buyProduct(TEN_COUPONS_PRODUCT_ID);
  simulatePaymentResult(200, orders[0].orderId);
  expect([orders.length, getCouponCount()]).toEqual([1, 10]);
  buyProduct(TEN_COUPONS_PRODUCT_ID);
  await game.runSeconds(29);
  buyProduct(TEN_COUPONS_PRODUCT_ID);
  expect(orders.length).toBe(2);
  await game.runSeconds(2);
  buyProduct(TEN_COUPONS_PRODUCT_ID);
  expect(orders.length).toBe(3);
});

it('without a store, purchases are delivered immediately', () => {
  isStoreAvailable = false;
  buyProduct(TEN_COUPONS_PRODUCT_ID);
  expect([orders.length, getCouponCount()]).toEqual([0, 10]);
});
