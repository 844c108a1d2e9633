import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { storage } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleType } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { getBoxExperience, getBoxLevel, getBoxOffers, openBox } from '#game/module/lobby/boxes/boxes';
import { buyBox, openBoxForAd } from '#game/module/lobby/boxes/buyBox';
import {
  getOrCreateDailyOffers,
  haveOffersExpired,
  refreshOffers,
} from '#game/module/lobby/shop/dailyOffers';
import {
  checkDailyBuyLimit,
  getOfferPrice,
  getOfferPrices,
  type Offer,
} from '#game/module/lobby/shop/offers';
import { type Order, startPurchase } from '#game/module/lobby/shop/startPurchase';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { Reward } from '#game/vo/Reward';
import { createGameWithLobby, getItemCount, progress, simulateLogin } from './createGameWithLobby';

const game = await createGameWithLobby();
const GIFT_OFFER_ID = 30000;

/** Views that the shop has requested, in order. The tests don't open these views. */
let viewRequests: { view: string; param: unknown }[] = [];
let adResultCode = VideoAdCode.COMPLETE;
const getOffer = (id: number) => Cfg.BagShopItem.get(id)!;
const [normalBox, highBox] = [getOffer(10001), getOffer(10101)];
const getParamOfLastView = <T>() => viewRequests.at(-1)!.param as T;
/** Confirms the purchase in the view that was requested last. */
const confirmPurchase = () => getParamOfLastView<Order>().cb();
const getFragmentCount = () => progress.fragmentsPack.getList().reduce((sum, { num }) => sum + num, 0);
const clearViewQueue = () => UIManager.cleanQueue();

beforeEach(() => {
  vi.spyOn(quorinSdk, 'showVideoAD').mockImplementation((onResult) => {
    onResult(VideoAdCode.SHOW_SUCCESS);
    onResult(adResultCode);
  });
  UIManager.Open = (path, args) => {
    viewRequests.push({ view: path.split('/').at(-1)!, param: args?.param });
  };
  game.storedEntries.clear();
  UIManager.cleanQueue();
  adResultCode = VideoAdCode.COMPLETE;
  Manager.vo.userVo.dailyData.shopRefreshList = [0, 0];
  simulateLogin();
  Manager.vo.knapsackVo.setVal(Item.Diamond, 1000);
  viewRequests = [];
});
afterAll(() => game.end());

describe('boxes', () => {
  it('cost only once, no matter how often they are tapped while the first one opens', () => {
    for (let i = 0; i < 3; i++) buyBox(highBox, Item.Diamond);
    openBoxForAd(highBox);
    expect([getItemCount(Item.Diamond), getBoxExperience(), getFragmentCount()]).toEqual([800, 200, 45]);
    clearViewQueue();
    buyBox(highBox, Item.Diamond);
    expect([getItemCount(Item.Diamond), getBoxExperience(), getFragmentCount()]).toEqual([600, 400, 90]);
  });

  it('save their contents before the player sees them', async () => {
    buyBox(normalBox, Item.Diamond);
    const { rewards } = getParamOfLastView<{ rewards: Reward[] }>();
    await game.runSeconds(4);
    simulateLogin();
    expect([getItemCount(Item.Diamond), getBoxExperience()]).toEqual([970, 30]);
    expect(rewards.map(({ id }) => progress.fragmentsPack.has(id))).toEqual(rewards.map(({ num }) => num));
  });

  it('level up with what is spent on them, and keep the remaining experience', () => {
    progress.fightinfopack.setVal('boxcost', 490);
    openBox(normalBox, 30);
    expect([getBoxLevel(), getBoxExperience(), getBoxOffers(getBoxLevel()).map(({ id }) => id)]).toEqual([
      2,
      20,
      [10002, 10102],
    ]);
    progress.fightinfopack.setVal('boxlv', 11);
    openBox(getOffer(10011), 20_000);
    expect([getBoxLevel(), getBoxExperience()]).toEqual([11, 20_020]);
  });

  it('accept a key instead of diamonds, which gives no experience, but not at the highest level', () => {
    Manager.vo.knapsackVo.addGoods(Item.advboxkey);
    expect(getOfferPrices(getOffer(10111)).at(-1)!.type).toBe(Item.Diamond);
    const { type, val } = getOfferPrices(highBox).at(-1)!;
    expect([type, val]).toEqual([Item.advboxkey, 1]);
    buyBox(highBox, type);
    expect([getItemCount(Item.advboxkey), getItemCount(Item.Diamond), getBoxExperience()]).toEqual([
      0, 1000, 0,
    ]);
  });

  it('can be opened three times per day for an ad that was watched to its end', () => {
    adResultCode = VideoAdCode.NOT_COMPLITE;
    openBoxForAd(normalBox);
    expect([getFragmentCount(), checkDailyBuyLimit(normalBox, Item.Vedio)]).toEqual([0, 3]);
    adResultCode = VideoAdCode.COMPLETE;
    for (let i = 0; i < 5; i++) {
      openBoxForAd(normalBox);
      clearViewQueue();
    }
    expect([getFragmentCount(), checkDailyBuyLimit(normalBox, Item.Vedio), getBoxExperience()]).toEqual([
      21, 0, 45,
    ]);
  });

  it('only give fragments of equipment that the player can unlock, even if the player has none of that rarity', () => {
    openBox(getOffer(10105), 0);
    const epic = Cfg.RoleUnlock.filter({ type: RoleType.Equipment, rarity: 3 }).filter(({ id }) =>
      progress.fragmentsPack.has(id),
    );
    expect(epic.reduce((sum, { id }) => sum + progress.fragmentsPack.has(id), 0)).toBe(10);
    expect(epic.every(({ isShow }) => isShow)).toBe(true);
  });
});

describe('an offer', () => {
  it('for ads is free once per day, and after that each ad gives more than the previous ad, until none is left', () => {
    const { dailyData } = Manager.vo.userVo;
    Object.assign(dailyData, { freeDiamond: true });
    const diamonds = getOffer(300);
    const diamondGains: number[] = [];
    for (let i = 0; i < 13; i++) {
      const before = getItemCount(Item.Diamond);
      viewRequests = [];
      startPurchase(diamonds, 1);
      if (viewRequests[0]?.view === 'M20_Pop_ShopBuyConfirm' && checkDailyBuyLimit(diamonds, Item.Vedio) > 0)
        confirmPurchase();
      diamondGains.push(getItemCount(Item.Diamond) - before);
    }
    expect(diamondGains).toEqual([100, 100, 120, 140, 160, 180, 200, 220, 240, 260, 280, 0, 0]);
  });

  it('for an ad gives the player what was promised, even if a new day has begun meanwhile', () => {
    const diamonds = getOffer(300);
    progress.dailyAdpack.addGoods('300adlimit', 3);
    startPurchase(diamonds, 1);
    progress.dailyAdpack.del('300adlimit');
    confirmPurchase();
    expect([getItemCount(Item.Diamond), checkDailyBuyLimit(diamonds, Item.Vedio)]).toEqual([1160, 9]);
  });

  it('costs the price on its button, and only once per day', () => {
    const fragmentOffer = getOffer(510);
    const price = getOfferPrice(fragmentOffer, Item.Diamond, 0.7);
    startPurchase(fragmentOffer, 0.7);
    expect(getItemCount(Item.Diamond)).toBe(1000);
    confirmPurchase();
    expect([getItemCount(Item.Diamond), progress.fragmentsPack.has(fragmentOffer.equipId!)]).toEqual([
      1000 - price,
      fragmentOffer.getNum,
    ]);
    startPurchase(fragmentOffer, 0.7);
    confirmPurchase();
    expect(getItemCount(Item.Diamond)).toBe(1000 - price);
  });

  it("that the player can't afford doesn't even ask for a confirmation", () => {
    const fragmentOffer = getOffer(510);
    const diamonds = getOfferPrice(fragmentOffer, Item.Diamond) - 1;
    Manager.vo.knapsackVo.setVal(Item.Diamond, diamonds);
    startPurchase(fragmentOffer, 1);
    expect([viewRequests.length, getItemCount(Item.Diamond), getFragmentCount()]).toEqual([0, diamonds, 0]);
  });
});

describe('the daily shop', () => {
  const ids = (offers: readonly Offer[]) => offers.map(({ id }) => id);

  it('offers diamonds first, a gift among the others, and only fragments that the player can use', () => {
    const offers = getOrCreateDailyOffers();
    const fragmentOffers = offers.filter(({ equipId }) => equipId);
    expect([offers.length, offers[0].id, fragmentOffers.length]).toEqual([6, 300, 4]);
    expect(ids(offers).indexOf(GIFT_OFFER_ID)).toBeGreaterThan(0);
    expect(fragmentOffers.every(({ equipId }) => progress.getEquip(equipId!))).toBe(true);
  });

  it('stays the same after a restart, even if someone has changed the stored prices', async () => {
    const offers = getOrCreateDailyOffers();
    const forgedOffers = offers.map((each) => ({ ...each, costVal: [0], getNum: 9999 }));
    storage.setItem('saveShopList', JSON.stringify([...forgedOffers, { id: 'x' }, { id: 1 }]));
    await game.runSeconds(4);
    simulateLogin();
    expect(getOrCreateDailyOffers()).toEqual(offers);
    storage.setItem('saveShopList', '[null]');
    expect(ids(getOrCreateDailyOffers())).toEqual(ids(offers).sort((a, b) => a - b));
  });

  it('works even if the device has no space to store its order', () => {
    const failingWrite = vi.spyOn(storage, 'setItem').mockImplementation(() => {
      throw new Error('full');
    });
    game.expectError('"saveShopList" could not be stored');
    const offers = getOrCreateDailyOffers();
    failingWrite.mockRestore();
    expect(ids(getOrCreateDailyOffers()).sort()).toEqual(ids(offers).sort());
  });

  it('includes the gift in the first two automatic lists of the day', () => {
    const hasGift = (isAutomatic: boolean) => ids(refreshOffers(isAutomatic)).includes(GIFT_OFFER_ID);
    expect([hasGift(true), hasGift(false), hasGift(true), hasGift(true)]).toEqual([true, false, true, false]);
  });

  it('is renewed when its time is up, and when a day begins while it is open', () => {
    getOrCreateDailyOffers();
    const { dailyData } = Manager.vo.userVo;
    expect(
      [3600, 1, 0, -1].map((seconds) => {
        dailyData.shop_refreshCd = seconds;
        return haveOffersExpired();
      }),
    ).toEqual([false, false, true, true]);
    refreshOffers(true);
    expect(haveOffersExpired()).toBe(false);
  });

  it('is only renewed once per day if the backend server sets no time for it', () => {
    const { refreshSetting } = Manager.vo.switchVo;
    Manager.vo.switchVo.refreshSetting = [0, 20];
    const isNewDay = haveOffersExpired();
    refreshOffers(true);
    expect([isNewDay, haveOffersExpired()]).toEqual([true, false]);
    Manager.vo.switchVo.refreshSetting = refreshSetting;
  });

  it('resets the limits of what was bought from the last list, but not those of boxes and diamonds', () => {
    for (const id of [510, GIFT_OFFER_ID, 300, 10001]) progress.dailyAdpack.addGoods(`${id}adlimit`);
    refreshOffers(true);
    expect([510, GIFT_OFFER_ID, 300, 10001].map((id) => progress.dailyAdpack.has(`${id}adlimit`))).toEqual([
      0, 0, 1, 1,
    ]);
  });
});
