import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { storage } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleKind } from '#game/config/RoleUnlockCfg';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { boxExperience, boxesOf, boxLevel, openBox } from '#game/module/ModeBackpackHero/boxes/boxes';
import { buyBox, watchForBox } from '#game/module/ModeBackpackHero/boxes/orderBox';
import { dailyOffers, isTimeUp, renewOffers } from '#game/module/ModeBackpackHero/shop/dailyOffers';
import { checkDailyBuyLimit, type Offer, priceIn, pricesOf } from '#game/module/ModeBackpackHero/shop/offers';
import { type Order, order } from '#game/module/ModeBackpackHero/shop/order';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import type { Reward } from '#game/vo/Reward';
import { held, lobbyStage, logIn, progress } from './lobbyStage';

const stage = await lobbyStage();
const GIFT = 30000;

/** What was opened, latest last; nothing is. */
let opened: { view: string; param: unknown }[] = [];
let video = VideoAdCode.COMPLETE;
const offer = (id: number) => Cfg.BagShopItem.get(id)!;
const [normalBox, highBox] = [offer(10001), offer(10101)];
const lastOpened = <T>() => opened.at(-1)!.param as T;
/** The player says yes. */
const confirm = () => lastOpened<Order>().cb();
const fragments = () => progress.fragmentsPack.getList().reduce((sum, { num }) => sum + num, 0);
const closeBox = () => UIManager.cleanQueue();

beforeAll(() => {
  vi.spyOn(quorinSdk, 'showVideoAD').mockImplementation((done) => {
    done(VideoAdCode.SHOW_SUCCESS);
    done(video);
  });
  UIManager.Open = (path, args) => {
    opened.push({ view: path.split('/').at(-1)!, param: args?.param });
  };
});
beforeEach(() => {
  stage.store.clear();
  UIManager.cleanQueue();
  video = VideoAdCode.COMPLETE;
  Manager.vo.userVo.dailyData.shopRefreshList = [0, 0];
  logIn();
  Manager.vo.knapsackVo.setVal(Item.Diamond, 1000);
  opened = [];
});
afterAll(() => stage.end());

describe('boxes', () => {
  it('cost once, however often they are tapped while the first one opens', () => {
    for (let i = 0; i < 3; i++) buyBox(highBox, Item.Diamond);
    watchForBox(highBox);
    expect([held(Item.Diamond), boxExperience(), fragments()]).toEqual([800, 200, 45]);
    closeBox();
    buyBox(highBox, Item.Diamond);
    expect([held(Item.Diamond), boxExperience(), fragments()]).toEqual([600, 400, 90]);
  });

  it('are the player’s with all that is in them before he has seen it', async () => {
    buyBox(normalBox, Item.Diamond);
    const { rewards } = lastOpened<{ rewards: Reward[] }>();
    await stage.seconds(4);
    logIn();
    expect([held(Item.Diamond), boxExperience()]).toEqual([970, 30]);
    expect(rewards.map(({ id }) => progress.fragmentsPack.has(id))).toEqual(rewards.map(({ num }) => num));
  });

  it('grow with what is spent on them, and keep what is more than a level needs', () => {
    progress.fightinfopack.setVal('boxcost', 490);
    openBox(normalBox, 30);
    expect([boxLevel(), boxExperience(), boxesOf(boxLevel()).map(({ id }) => id)]).toEqual([
      2,
      20,
      [10002, 10102],
    ]);
    progress.fightinfopack.setVal('boxlv', 11);
    openBox(offer(10011), 20_000);
    expect([boxLevel(), boxExperience()]).toEqual([11, 20_020]);
  });

  it('take a key instead of diamonds, which brings no experience; the last ones know no key', () => {
    Manager.vo.knapsackVo.addGoods(Item.advboxkey);
    expect(pricesOf(offer(10111)).at(-1)!.type).toBe(Item.Diamond);
    const { type, val } = pricesOf(highBox).at(-1)!;
    expect([type, val]).toEqual([Item.advboxkey, 1]);
    buyBox(highBox, type);
    expect([held(Item.advboxkey), held(Item.Diamond), boxExperience()]).toEqual([0, 1000, 0]);
  });

  it('come three times a day for a video that was watched to its end', () => {
    video = VideoAdCode.NOT_COMPLITE;
    watchForBox(normalBox);
    expect([fragments(), checkDailyBuyLimit(normalBox, Item.Vedio)]).toEqual([0, 3]);
    video = VideoAdCode.COMPLETE;
    for (let i = 0; i < 5; i++) {
      watchForBox(normalBox);
      closeBox();
    }
    expect([fragments(), checkDailyBuyLimit(normalBox, Item.Vedio), boxExperience()]).toEqual([21, 0, 45]);
  });

  it('give fragments of a rarity that the player has no piece of to pieces that he can win', () => {
    openBox(offer(10105), 0);
    const epic = Cfg.RoleUnlock.filter({ type: RoleKind.Equipment, rarity: 3 }).filter(({ id }) =>
      progress.fragmentsPack.has(id),
    );
    expect(epic.reduce((sum, { id }) => sum + progress.fragmentsPack.has(id), 0)).toBe(10);
    expect(epic.every(({ isShow }) => isShow)).toBe(true);
  });
});

describe('an offer', () => {
  it('for videos is free once a day; then each video brings more, until none is left', () => {
    const { dailyData } = Manager.vo.userVo;
    Object.assign(dailyData, { freeDiamond: true });
    const diamonds = offer(300);
    const gains: number[] = [];
    for (let i = 0; i < 13; i++) {
      const before = held(Item.Diamond);
      opened = [];
      order(diamonds, 1);
      if (opened[0]?.view === 'M20_Pop_ShopBuyConfirm' && checkDailyBuyLimit(diamonds, Item.Vedio) > 0)
        confirm();
      gains.push(held(Item.Diamond) - before);
    }
    expect(gains).toEqual([100, 100, 120, 140, 160, 180, 200, 220, 240, 260, 280, 0, 0]);
  });

  it('for a video brings what was promised, also when a day began meanwhile', () => {
    const diamonds = offer(300);
    progress.dailyAdpack.addGoods('300adlimit', 3);
    order(diamonds, 1);
    progress.dailyAdpack.del('300adlimit');
    confirm();
    expect([held(Item.Diamond), checkDailyBuyLimit(diamonds, Item.Vedio)]).toEqual([1160, 9]);
  });

  it('costs what its button said, once a day', () => {
    const pack = offer(510);
    const price = priceIn(pack, Item.Diamond, 0.7);
    order(pack, 0.7);
    expect(held(Item.Diamond)).toBe(1000);
    confirm();
    expect([held(Item.Diamond), progress.fragmentsPack.has(pack.equipId!)]).toEqual([
      1000 - price,
      pack.getNum,
    ]);
    order(pack, 0.7);
    confirm();
    expect(held(Item.Diamond)).toBe(1000 - price);
  });

  it('that the player can’t pay for is not even asked about', () => {
    order(offer(202), 1);
    expect([opened.length, held(Item.Diamond), held(Item.Coin)]).toEqual([0, 1000, 0]);
  });
});

describe('the daily shop', () => {
  const ids = (offers: readonly Offer[]) => offers.map(({ id }) => id);

  it('offers diamonds first, a gift among the others, and only fragments that the player can use', () => {
    const offers = dailyOffers();
    const packs = offers.filter(({ equipId }) => equipId);
    expect([offers.length, offers[0].id, packs.length]).toEqual([6, 300, 4]);
    expect(ids(offers).indexOf(GIFT)).toBeGreaterThan(0);
    expect(packs.every(({ equipId }) => progress.getEquip(equipId!))).toBe(true);
  });

  it('stays the same over a restart, whatever somebody wrote into its prices', async () => {
    const offers = dailyOffers();
    const forged = offers.map((each) => ({ ...each, costVal: [0], getNum: 9999 }));
    storage.setItem('saveShopList', JSON.stringify([...forged, { id: 'x' }, { id: 1 }]));
    await stage.seconds(4);
    logIn();
    expect(dailyOffers()).toEqual(offers);
    storage.setItem('saveShopList', '[null]');
    expect(ids(dailyOffers())).toEqual(ids(offers).sort((a, b) => a - b));
  });

  it('is there also when the device has no room to remember its order', () => {
    const full = vi.spyOn(storage, 'setItem').mockImplementation(() => {
      throw new Error('full');
    });
    stage.expectError('"saveShopList" could not be stored');
    const offers = dailyOffers();
    full.mockRestore();
    expect(ids(dailyOffers()).sort()).toEqual(ids(offers).sort());
  });

  it('brings the gift with the first two lists of the day that come by themselves', () => {
    const hasGift = (bySelf: boolean) => ids(renewOffers(bySelf)).includes(GIFT);
    expect([hasGift(true), hasGift(false), hasGift(true), hasGift(true)]).toEqual([true, false, true, false]);
  });

  it('is drawn anew when its time is up, and when a day begins while it is open', () => {
    dailyOffers();
    const { dailyData } = Manager.vo.userVo;
    expect(
      [3600, 1, 0, -1].map((seconds) => {
        dailyData.shop_refreshCd = seconds;
        return isTimeUp();
      }),
    ).toEqual([false, false, true, true]);
    renewOffers(true);
    expect(isTimeUp()).toBe(false);
  });

  it('changes with the day alone when the back office sets no time for it', () => {
    const { refreshSetting } = Manager.vo.switchVo;
    Manager.vo.switchVo.refreshSetting = [0, 20];
    const isNewDay = isTimeUp();
    renewOffers(true);
    expect([isNewDay, isTimeUp()]).toEqual([true, false]);
    Manager.vo.switchVo.refreshSetting = refreshSetting;
  });

  it('sells anew what was bought out of the last list, but no more boxes or diamonds', () => {
    for (const id of [510, GIFT, 300, 10001]) progress.dailyAdpack.addGoods(`${id}adlimit`);
    renewOffers(true);
    expect([510, GIFT, 300, 10001].map((id) => progress.dailyAdpack.has(`${id}adlimit`))).toEqual([
      0, 0, 1, 1,
    ]);
  });
});
