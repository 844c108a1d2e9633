import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { passTime } from '#game/module/ModeBackpackHero/energy/clock';
import { canSign, claimDay, isSignOpen } from '#game/module/ModeBackpackHero/signIn/days';
import { StorageID } from '#game/StorageID';
import { held, lobbyStage, logIn, progress } from './lobbyStage';

const MONDAY = new Date(2026, 0, 5, 12).getTime();
const HOUR = 3_600_000;
const POINT = 1200;

const stage = await lobbyStage({ now: MONDAY });
beforeAll(() => {
  UIManager.OpenInQueue = () => {};
  UIManager.Open = () => {};
});
beforeEach(() => {
  stage.store.clear();
  stage.now = MONDAY;
  Time.setServerTime(MONDAY);
  Object.assign(Manager.vo.userVo, { shop_refreshTimestamp: 0, energy_refreshCd: 0 });
  logIn();
});
afterAll(() => stage.end());

/** What is stored by then, in a new run. */
async function startAgain(): Promise<void> {
  await stage.seconds(4);
  logIn();
}

const setEnergy = (energy: number) => Manager.vo.knapsackVo.setVal(Item.Energy, energy);
const comeBack = () => Notifier.send(ListenID.M20_CheckEnergy);

describe('energy', () => {
  it.each([
    ['comes back in whole points', 20, 300, 3600, 23, 300],
    ['needs the whole time after a full stock', 28, 0, 5, 28, POINT - 5],
    ['fills up to its limit and no further', 25, 300, 36_000, 30, 0],
    ['doesn’t touch what lies above its limit', 35, 0, 36_000, 35, 0],
  ])('%s', (_, energy, left, away, expected, leftThen) => {
    const { userVo } = Manager.vo;
    setEnergy(energy);
    userVo.energy_refreshCd = left;
    stage.now += 1000 * away;
    comeBack();
    expect([held(Item.Energy), userVo.energy_refreshCd]).toEqual([expected, leftThen]);
    comeBack();
    expect(held(Item.Energy)).toBe(expected);
  });

  it('loses nothing to a clock that was set back, and gains nothing when it is put right', () => {
    setEnergy(20);
    Manager.vo.userVo.energy_refreshCd = 300;
    for (const hours of [-5, 5]) {
      stage.now += hours * HOUR;
      comeBack();
      if (hours < 0) expect([held(Item.Energy), Manager.vo.userVo.energy_refreshCd]).toEqual([20, 300]);
    }
    expect(held(Item.Energy)).toBe(30);
  });

  it('for a time away isn’t lost when the player looks away while he is logged in', async () => {
    setEnergy(10);
    await stage.seconds(4);
    // The login has read the record, and not the bags yet.
    Object.assign(progress, { ischeckdone: false });
    Object.assign(Manager.vo, { knapsackVo: undefined });
    stage.now += HOUR;
    comeBack();
    Manager.vo.saveUserData();
    logIn();
    expect(held(Item.Energy)).toBe(13);
  });

  it('counts each second once, whoever counts it', () => {
    setEnergy(10);
    for (let second = 0; second < 2 * POINT; second++) {
      stage.now += 1000;
      passTime(POINT, 30);
      if (second % 7 === 0) comeBack();
    }
    expect(held(Item.Energy)).toBe(12);
  });
});

describe('a new day', () => {
  it('brings the offers of the day again; a second start on the same one doesn’t', async () => {
    const left = () => ['energycoin', 'energyad'].map((offer) => progress.dailyAdpack.has(offer));
    expect(left()).toEqual([3, 5]);
    void progress.dailyAdpack.useUp('energycoin', 3);
    progress.shopGoodspck.addGoods(1500);
    await startAgain();
    expect([left(), progress.shopGoodspck.size]).toEqual([[0, 5], 1]);
    stage.now += 24 * HOUR;
    logIn();
    expect([left(), progress.shopGoodspck.size]).toEqual([[3, 5], 0]);
  });

  it('isn’t over for a player who closed the page before its first login had ended', async () => {
    void progress.dailyAdpack.useUp('energycoin', 3);
    await stage.seconds(4);
    stage.now += 24 * HOUR;
    const { userVo } = Manager.vo;
    userVo.updatetUserVo(Manager.storage.getObject(StorageID.UserData));
    Manager.vo.saveUserData();
    logIn();
    expect(progress.dailyAdpack.has('energycoin')).toBe(3);
  });

  it('begins also where the device deletes nothing', () => {
    const denied: string[] = [];
    const allow = stage.deny('remove', (key) => denied.push(key) > 0);
    stage.expectError('"saveShopList" could not be stored');
    Manager.vo.userVo.dailyData.isnewday = true;
    Notifier.send(ListenID.M20_CheckPackData);
    allow();
    expect([denied.length, Manager.vo.userVo.dailyData.isnewday]).toEqual([1, false]);
  });

  it('tells the tasks, and on Mondays those of the week', () => {
    const heard: number[] = [];
    Notifier.addListener(ListenID.Task_ClearData, (period) => void heard.push(period));
    Manager.vo.userVo.dailyData.isnewday = true;
    Notifier.send(ListenID.M20_CheckPackData);
    Time.setServerTime(MONDAY + 24 * HOUR);
    Manager.vo.userVo.dailyData.isnewday = true;
    Notifier.send(ListenID.M20_CheckPackData);
    expect(heard).toEqual([1, 2, 1]);
  });

  it('adds the sweeps of a card that is bought during the day, for chapters too', () => {
    const sweeps = () => [progress.rVo, Manager.leveMgr.vo].map(({ dailyData }) => dailyData.sweep_count);
    const before = sweeps();
    Notifier.send(ListenID.Shop_BuyCharge, Cfg.PayShop.get(201)!);
    expect(sweeps()).toEqual(before.map((count) => count + 3));
  });
});

describe('signing in', () => {
  beforeEach(() => Manager.leveMgr.setLvMaxRound(1, 100, true));

  it('gives one day a day, in their order, and each for a video once it was signed', async () => {
    expect([isSignOpen(), canSign(), claimDay(2, false), claimDay(1, true)]).toEqual([
      true,
      true,
      false,
      false,
    ]);
    expect([claimDay(1, false), claimDay(1, false), claimDay(2, false), canSign()]).toEqual([
      true,
      false,
      false,
      false,
    ]);
    const coins = held(Item.Coin);
    expect([claimDay(1, true), claimDay(1, true), held(Item.Coin) - coins]).toEqual([
      true,
      false,
      Cfg.sign.get(1)!.signAdReward.find(([id]) => id === Item.Coin)![1],
    ]);
    await startAgain();
    expect(claimDay(2, false)).toBe(false);
    stage.now += 24 * HOUR;
    logIn();
    expect([claimDay(2, false), isSignOpen(true)]).toEqual([true, false]);
  });

  it('is over when both rewards of all days were claimed', () => {
    for (let day = 1; day <= 7; day++) {
      progress.rVo.dailyData.isSign = false;
      expect(claimDay(day, false)).toBe(true);
    }
    expect(isSignOpen()).toBe(true);
    for (let day = 7; day >= 1; day--) claimDay(day, true);
    expect(isSignOpen()).toBe(false);
  });
});
