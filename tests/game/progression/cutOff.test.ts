/*
 * Checks that a lobby transaction is stored as a whole, so that a page that dies at any moment
 * never leaves a payment without its goods. Each case performs one action, copies the store every
 * tenth of a second, and then logs in from each copy. `owned` turns the player's possessions into
 * a comparable value, which must equal the state before or after the action, never a mixture.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { buyBox } from '#game/module/ModeBackpackHero/boxes/orderBox';
import { buyEnergy, EnergyOffer } from '#game/module/ModeBackpackHero/energy/buyEnergy';
import { raisePiece } from '#game/module/ModeBackpackHero/equipment/raisePiece';
import { claimProgress } from '#game/module/ModeBackpackHero/lobby/progressRewards';
import { grantSweep, paySweep } from '#game/module/ModeBackpackHero/lobby/sweep';
import { order } from '#game/module/ModeBackpackHero/shop/order';
import { claimDay } from '#game/module/ModeBackpackHero/signIn/days';
import { held, lobbyStage, logIn, progress } from './lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());
beforeAll(() => {
  vi.spyOn(UIManager, 'Open').mockImplementation(() => {});
});

beforeEach(async () => {
  // The store must be empty before `logIn`, which loads the player from it; the riches that the
  // actions need are added afterwards.
  stage.store.clear();
  UIManager.cleanQueue();
  Object.assign(Manager.vo.userVo.dailyData, { isnewday: true, freeDiamond: true });
  logIn();
  for (const item of [Item.Coin, Item.Diamond]) Manager.vo.knapsackVo.setVal(item, 10_000);
  Manager.leveMgr.setLvMaxRound(1, 100, true);
  progress.addFragment(1004, 100);
  progress.fightinfopack.setVal(Cfg.CurrencyConfig.get(Item.Vedio)!.define, 10);
  progress.fightinfopack.setVal(`${Cfg.CurrencyConfig.get(Item.Vedio)!.define}_sum`, 10);
  // Lets the prepared state reach the store. Otherwise the first copies would lack part of it and
  // match neither expected state.
  await stage.seconds(4);
});

/** Everything that the player pays and gets in the lobby. */
const owned = () => ({
  goods: [Item.Energy, Item.Coin, Item.Diamond].map(held),
  fragments: progress.fragmentsPack.getList().reduce((sum, { num }) => sum + num, 0),
  levels: progress.ownedEquipment.map(({ lv }) => lv),
  today: progress.dailyAdpack.getList().map(({ id, num }) => `${id} ${num}`),
  counted: progress.fightinfopack.getList().map(({ id, num }) => `${id} ${num}`),
  isFree: Manager.vo.userVo.dailyData.freeDiamond,
  signed: progress.rVo.signIndex,
  boxes: { ...Manager.leveMgr.vo.lvRoundReward },
  sweeps: Manager.leveMgr.vo.dailyData.sweep_count,
});

it.each<[string, () => unknown]>([
  ['a box of the progress', () => claimProgress(Cfg.BagModeLv.get(1)!, 0)],
  ['a day of the sign-in', () => claimDay(1, false)],
  ['free diamonds', () => order(Cfg.BagShopItem.get(300)!, 1)],
  ['energy for diamonds', () => buyEnergy(EnergyOffer.ForDiamonds)],
  ['a box of the shop', () => buyBox(Cfg.BagShopItem.get(10101)!, Item.Diamond)],
  ['an upgrade', () => raisePiece(1004)],
  ['a sweep', () => paySweep(() => grantSweep(1))],
  ['a step of the ladder', () => progress.ladder.claim(0)],
])('%s is there with all that belongs to it, or not at all, whenever the page dies', async (_what, act) => {
  const before = JSON.stringify(owned());
  act();
  // Taken before any time passes, so an action must change everything in memory at once; only
  // storing may be delayed.
  const after = JSON.stringify(owned());
  expect(after).not.toBe(before);
  const deaths: Map<string, string>[] = [];
  for (let tenths = 0; tenths < 40; tenths++) {
    // A copy is needed because the store keeps changing. The 40 copies cover 0 to 3.9 seconds
    // after the action.
    deaths.push(new Map(stage.store));
    await stage.seconds(0.1);
  }
  const found = new Set<string>();
  for (const stored of deaths) {
    // Refilled in place, because the game reads this very map.
    stage.store.clear();
    for (const [key, value] of stored) stage.store.set(key, value);
    logIn();
    found.add(JSON.stringify(owned()));
  }
  // A set keeps insertion order, so this also demands that the first copy still holds the old
  // state and that the new one is stored within 3.9 seconds. Any half-stored state would appear as
  // an additional entry.
  expect([...found]).toEqual([before, after]);
});
