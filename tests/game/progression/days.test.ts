import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { updateCountdowns } from '#game/module/ModeBackpackHero/energy/countdowns';
import {
  canClaimFreeReward,
  claimDayReward,
  isSignInAvailable,
} from '#game/module/ModeBackpackHero/signIn/signInRewards';
import { StorageID } from '#game/StorageID';
import { getItemCount, lobbyStage, logIn, progress } from './lobbyStage';

const MONDAY = new Date(2026, 0, 5, 12).getTime();
const HOUR_MS = 3_600_000;
const SECONDS_PER_ENERGY = 1200;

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

/** Waits until everything is stored, and restarts the game. */
async function restartGame(): Promise<void> {
  await stage.seconds(4);
  logIn();
}

const setEnergy = (energy: number) => Manager.vo.knapsackVo.setVal(Item.Energy, energy);
const returnToGame = () => Notifier.send(ListenID.M20_CheckEnergy);

describe('energy', () => {
  it.each([
    ['is restored in whole points', 20, 300, 3600, 23, 300],
    ['needs the full time after it was at its limit', 28, 0, 5, 28, SECONDS_PER_ENERGY - 5],
    ['is only restored up to its limit', 25, 300, 36_000, 30, 0],
    ["isn't reduced if it is above its limit", 35, 0, 36_000, 35, 0],
  ])('%s', (_, energy, left, away, expected, leftThen) => {
    const { userVo } = Manager.vo;
    setEnergy(energy);
    userVo.energy_refreshCd = left;
    stage.now += 1000 * away;
    returnToGame();
    expect([getItemCount(Item.Energy), userVo.energy_refreshCd]).toEqual([expected, leftThen]);
    returnToGame();
    expect(getItemCount(Item.Energy)).toBe(expected);
  });

  it("isn't lost when the clock is set back, and is restored when time moves on", () => {
    setEnergy(20);
    Manager.vo.userVo.energy_refreshCd = 300;
    for (const hours of [-5, 5]) {
      stage.now += hours * HOUR_MS;
      returnToGame();
      if (hours < 0)
        expect([getItemCount(Item.Energy), Manager.vo.userVo.energy_refreshCd]).toEqual([20, 300]);
    }
    expect(getItemCount(Item.Energy)).toBe(30);
  });

  it("for the time away isn't lost if the player leaves the game during the login", async () => {
    setEnergy(10);
    await stage.seconds(4);
    // Simulates the moment of the login at which the player's record has been read, but not yet the bags.
    Object.assign(progress, { ischeckdone: false });
    Object.assign(Manager.vo, { knapsackVo: undefined });
    stage.now += HOUR_MS;
    returnToGame();
    Manager.vo.saveUserData();
    logIn();
    expect(getItemCount(Item.Energy)).toBe(13);
  });

  it('is restored only once for each second, whichever function counts it', () => {
    setEnergy(10);
    for (let second = 0; second < 2 * SECONDS_PER_ENERGY; second++) {
      stage.now += 1000;
      updateCountdowns(SECONDS_PER_ENERGY, 30);
      if (second % 7 === 0) returnToGame();
    }
    expect(getItemCount(Item.Energy)).toBe(12);
  });
});

describe('a new day', () => {
  it("renews the daily offers, but a second start on the same day doesn't", async () => {
    const left = () => ['energycoin', 'energyad'].map((offer) => progress.dailyAdpack.has(offer));
    expect(left()).toEqual([3, 5]);
    void progress.dailyAdpack.useUp('energycoin', 3);
    progress.shopGoodspck.addGoods(1500);
    await restartGame();
    expect([left(), progress.shopGoodspck.size]).toEqual([[0, 5], 1]);
    stage.now += 24 * HOUR_MS;
    logIn();
    expect([left(), progress.shopGoodspck.size]).toEqual([[3, 5], 0]);
  });

  it('still renews the offers if the page was closed during its first login', async () => {
    void progress.dailyAdpack.useUp('energycoin', 3);
    await stage.seconds(4);
    stage.now += 24 * HOUR_MS;
    const { userVo } = Manager.vo;
    userVo.updatetUserVo(Manager.storage.getObject(StorageID.UserData));
    Manager.vo.saveUserData();
    logIn();
    expect(progress.dailyAdpack.has('energycoin')).toBe(3);
  });

  it("starts even if the device can't delete anything", () => {
    const denied: string[] = [];
    const allow = stage.denyStorage('remove', (key) => denied.push(key) > 0);
    stage.expectError('"saveShopList" could not be stored');
    Manager.vo.userVo.dailyData.isnewday = true;
    Notifier.send(ListenID.M20_CheckPackData);
    allow();
    expect([denied.length, Manager.vo.userVo.dailyData.isnewday]).toEqual([1, false]);
  });

  it('resets the daily tasks, and on Mondays the weekly ones', () => {
    const periods: number[] = [];
    Notifier.addListener(ListenID.Task_ClearData, (period) => void periods.push(period));
    Manager.vo.userVo.dailyData.isnewday = true;
    Notifier.send(ListenID.M20_CheckPackData);
    Time.setServerTime(MONDAY + 24 * HOUR_MS);
    Manager.vo.userVo.dailyData.isnewday = true;
    Notifier.send(ListenID.M20_CheckPackData);
    expect(periods).toEqual([1, 2, 1]);
  });

  it('includes the extra sweeps of a card that is bought during the day, also for chapters', () => {
    const sweeps = () => [progress.rVo, Manager.leveMgr.vo].map(({ dailyData }) => dailyData.sweep_count);
    const before = sweeps();
    Notifier.send(ListenID.Shop_BuyCharge, Cfg.PayShop.get(201)!);
    expect(sweeps()).toEqual(before.map((count) => count + 3));
  });
});

describe('signing in', () => {
  beforeEach(() => Manager.leveMgr.setLvMaxRound(1, 100, true));

  it('gives one reward per day, in order, and a second reward for an ad', async () => {
    expect([
      isSignInAvailable(),
      canClaimFreeReward(),
      claimDayReward(2, false),
      claimDayReward(1, true),
    ]).toEqual([true, true, false, false]);
    expect([
      claimDayReward(1, false),
      claimDayReward(1, false),
      claimDayReward(2, false),
      canClaimFreeReward(),
    ]).toEqual([true, false, false, false]);
    const coins = getItemCount(Item.Coin);
    expect([claimDayReward(1, true), claimDayReward(1, true), getItemCount(Item.Coin) - coins]).toEqual([
      true,
      false,
      Cfg.sign.get(1)!.signAdReward.find(([id]) => id === Item.Coin)![1],
    ]);
    await restartGame();
    expect(claimDayReward(2, false)).toBe(false);
    stage.now += 24 * HOUR_MS;
    logIn();
    expect([claimDayReward(2, false), isSignInAvailable(true)]).toEqual([true, false]);
  });

  it('ends when both rewards of all days were claimed', () => {
    for (let day = 1; day <= 7; day++) {
      progress.rVo.dailyData.isSign = false;
      expect(claimDayReward(day, false)).toBe(true);
    }
    expect(isSignInAvailable()).toBe(true);
    for (let day = 7; day >= 1; day--) claimDayReward(day, true);
    expect(isSignInAvailable()).toBe(false);
  });
});
