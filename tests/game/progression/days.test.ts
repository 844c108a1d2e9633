import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { updateShopAndEnergyCountdowns } from '#game/module/lobby/energy/countdowns';
import {
  canClaimFreeSignInReward,
  claimDailySignInReward,
  hasDailySignInRewards,
} from '#game/module/lobby/signIn/signInRewards';
import { StorageID } from '#game/StorageID';
import { createGameWithLobby, getItemCount, progress, simulateLogin } from './createGameWithLobby';

const MONDAY_NOON_MS = new Date(2026, 0, 5, 12).getTime();
const HOUR_MS = 3_600_000;
const SECONDS_PER_ENERGY_POINT = 1200;

const game = await createGameWithLobby({ startTime: MONDAY_NOON_MS });
beforeAll(() => {
  UIManager.OpenInQueue = () => {};
  UIManager.Open = () => {};
});
beforeEach(() => {
  game.storedEntries.clear();
  game.currentTimeMs = MONDAY_NOON_MS;
  Time.setServerTime(MONDAY_NOON_MS);
  simulateLogin();
});
afterAll(() => game.end());

/** Waits until everything is stored, and restarts the game. */
async function simulateRestart(): Promise<void> {
  await game.runSeconds(4);
  simulateLogin();
}

const setEnergy = (energy: number) => Manager.vo.knapsackVo.setVal(Item.Energy, energy);
const simulateReturnToGame = () => Notifier.send(ListenID.M20_CheckEnergy);

describe('energy', () => {
  it.each([
    ['is restored in whole points', 20, 300, 3600, 23, 300],
    ['needs the full time after it was at its limit', 28, 0, 5, 28, SECONDS_PER_ENERGY_POINT - 5],
    ['is only restored up to its limit', 25, 300, 36_000, 30, 0],
    ["isn't reduced if it is above its limit", 35, 0, 36_000, 35, 0],
  ])('%s', (_, energy, left, secondsAway, expected, expectedRemaining) => {
    const { userVo } = Manager.vo;
    setEnergy(energy);
    userVo.energy_refreshCd = left;
    game.currentTimeMs += 1000 * secondsAway;
    simulateReturnToGame();
    expect([getItemCount(Item.Energy), userVo.energy_refreshCd]).toEqual([expected, expectedRemaining]);
    simulateReturnToGame();
    expect(getItemCount(Item.Energy)).toBe(expected);
  });

  it("isn't lost when the clock is set back, and is restored when time moves on", () => {
    setEnergy(20);
    Manager.vo.userVo.energy_refreshCd = 300;
    for (const hours of [-5, 5]) {
      game.currentTimeMs += hours * HOUR_MS;
      simulateReturnToGame();
      if (hours < 0)
        expect([getItemCount(Item.Energy), Manager.vo.userVo.energy_refreshCd]).toEqual([20, 300]);
    }
    expect(getItemCount(Item.Energy)).toBe(30);
  });

  it("for the time away isn't lost if the player leaves the game during the login", async () => {
    setEnergy(10);
    await game.runSeconds(4);
    // Simulate the moment during the login when the player record has been read, but the bags haven't.
    Object.assign(progress, { ischeckdone: false });
    Object.assign(Manager.vo, { knapsackVo: undefined });
    game.currentTimeMs += HOUR_MS;
    simulateReturnToGame();
    Manager.vo.saveUserData();
    simulateLogin();
    expect(getItemCount(Item.Energy)).toBe(13);
  });

  it.each([
    ['can be spent on the next fight', 0, 1, 1],
    ["doesn't exceed the limit, even if the player spends some before returning to the lobby", 30, 8, 28],
  ])('that was restored during a fight %s', (_, energy, hours, expected) => {
    setEnergy(energy);
    game.currentTimeMs += hours * HOUR_MS;
    Game.payEnergyAndStart(() => {});
    progress.restoreEnergy();
    expect(getItemCount(Item.Energy)).toBe(expected);
  });

  it('is restored only once for each second, whichever function counts it', () => {
    setEnergy(10);
    for (let second = 0; second < 2 * SECONDS_PER_ENERGY_POINT; second++) {
      game.currentTimeMs += 1000;
      updateShopAndEnergyCountdowns(SECONDS_PER_ENERGY_POINT, 30);
      if (second % 7 === 0) simulateReturnToGame();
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
    await simulateRestart();
    expect([left(), progress.shopGoodspck.size]).toEqual([[0, 5], 1]);
    game.currentTimeMs += 24 * HOUR_MS;
    simulateLogin();
    expect([left(), progress.shopGoodspck.size]).toEqual([[3, 5], 0]);
  });

  it('still renews the offers if the page was closed during its first login', async () => {
    void progress.dailyAdpack.useUp('energycoin', 3);
    await game.runSeconds(4);
    game.currentTimeMs += 24 * HOUR_MS;
    const { userVo } = Manager.vo;
    userVo.updatetUserVo(Manager.storage.getObject(StorageID.UserData));
    Manager.vo.saveUserData();
    simulateLogin();
    expect(progress.dailyAdpack.has('energycoin')).toBe(3);
  });

  it("starts even if the device can't delete anything", () => {
    const deniedKeys: string[] = [];
    const allowStorage = game.makeStorageFail('remove', (key) => deniedKeys.push(key) > 0);
    game.expectError('"saveShopList" could not be stored');
    Manager.vo.userVo.dailyData.isnewday = true;
    Notifier.send(ListenID.M20_CheckPackData);
    allowStorage();
    expect([deniedKeys.length, Manager.vo.userVo.dailyData.isnewday]).toEqual([1, false]);
  });

  it('resets the daily tasks, and on Mondays the weekly ones', () => {
    const periods: number[] = [];
    Notifier.addListener(ListenID.Task_ClearData, (period) => void periods.push(period));
    Manager.vo.userVo.dailyData.isnewday = true;
    Notifier.send(ListenID.M20_CheckPackData);
    Time.setServerTime(MONDAY_NOON_MS + 24 * HOUR_MS);
    Manager.vo.userVo.dailyData.isnewday = true;
    Notifier.send(ListenID.M20_CheckPackData);
    expect(periods).toEqual([1, 2, 1]);
  });

  it('includes the extra sweeps of a card that is bought during the day, also for chapters', () => {
    const getSweepCounts = () =>
      [progress.rVo, Manager.leveMgr.vo].map(({ dailyData }) => dailyData.sweep_count);
    const before = getSweepCounts();
    Notifier.send(ListenID.Shop_BuyCharge, Cfg.PayShop.get(201)!);
    expect(getSweepCounts()).toEqual(before.map((count) => count + 3));
  });
});

describe('signing in', () => {
  beforeEach(() => Manager.leveMgr.setLvMaxRound(1, 100, true));

  it('gives one reward per day, in order, and a second reward for an ad', async () => {
    expect([
      hasDailySignInRewards(),
      canClaimFreeSignInReward(),
      claimDailySignInReward(2, false),
      claimDailySignInReward(1, true),
    ]).toEqual([true, true, false, false]);
    expect([
      claimDailySignInReward(1, false),
      claimDailySignInReward(1, false),
      claimDailySignInReward(2, false),
      canClaimFreeSignInReward(),
    ]).toEqual([true, false, false, false]);
    const coins = getItemCount(Item.Coin);
    expect([
      claimDailySignInReward(1, true),
      claimDailySignInReward(1, true),
      getItemCount(Item.Coin) - coins,
    ]).toEqual([true, false, Cfg.sign.get(1)!.signAdReward.find(([id]) => id === Item.Coin)![1]]);
    await simulateRestart();
    expect(claimDailySignInReward(2, false)).toBe(false);
    game.currentTimeMs += 24 * HOUR_MS;
    simulateLogin();
    expect([claimDailySignInReward(2, false), hasDailySignInRewards(true)]).toEqual([true, false]);
  });

  it('ends when both rewards of all days were claimed', () => {
    for (let day = 1; day <= 7; day++) {
      progress.rVo.dailyData.isSign = false;
      expect(claimDailySignInReward(day, false)).toBe(true);
    }
    expect(hasDailySignInRewards()).toBe(true);
    for (let day = 7; day >= 1; day--) claimDailySignInReward(day, true);
    expect(hasDailySignInRewards()).toBe(false);
  });
});
