import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { buyBox } from '#game/module/lobby/boxes/buyBox';
import { buyEnergy, EnergyOffer } from '#game/module/lobby/energy/buyEnergy';
import { upgradeEquipment } from '#game/module/lobby/equipment/upgradeEquipment';
import { claimWaveReward } from '#game/module/lobby/progressRewards';
import { startPurchase } from '#game/module/lobby/shop/startPurchase';
import { claimDailySignInReward } from '#game/module/lobby/signIn/signInRewards';
import { giveSweepRewards, payForSweep } from '#game/module/lobby/sweep';
import { createGameWithLobby, getItemCount, progress, simulateLogin } from './createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

beforeEach(async () => {
  vi.spyOn(UIManager, 'Open').mockImplementation(() => {});
  game.storedEntries.clear();
  UIManager.cleanQueue();
  simulateLogin();
  Manager.vo.userVo.dailyData.freeDiamond = true;
  for (const item of [Item.Coin, Item.Diamond]) Manager.vo.knapsackVo.setVal(item, 10_000);
  Manager.leveMgr.setLvMaxRound(1, 100, true);
  progress.addFragment(1004, 100);
  progress.fightinfopack.setVal(Cfg.CurrencyConfig.get(Item.Vedio)!.define, 10);
  progress.fightinfopack.setVal(`${Cfg.CurrencyConfig.get(Item.Vedio)!.define}_sum`, 10);
  await game.runSeconds(4);
});

/** Returns everything that the player can pay or receive in the lobby. */
const getInventorySnapshot = () => ({
  goods: [Item.Energy, Item.Coin, Item.Diamond].map(getItemCount),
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
  ['a progress box', () => claimWaveReward(Cfg.BagModeLv.get(1)!, 0)],
  ['a daily sign-in reward', () => claimDailySignInReward(1, false)],
  ['an offer of free diamonds', () => startPurchase(Cfg.BagShopItem.get(300)!, 1)],
  ['energy for diamonds', () => buyEnergy(EnergyOffer.ForDiamonds)],
  ['a shop box', () => buyBox(Cfg.BagShopItem.get(10101)!, Item.Diamond)],
  ['an upgrade', () => upgradeEquipment(1004)],
  ['a sweep', () => payForSweep(() => giveSweepRewards(1))],
  ['a reward for watched ads', () => progress.adRewards.claim(0)],
])('%s is saved completely or not at all, whenever the page is closed', async (_what, runAction) => {
  const before = JSON.stringify(getInventorySnapshot());
  runAction();
  const after = JSON.stringify(getInventorySnapshot());
  expect(after).not.toBe(before);
  const storageSnapshots: Map<string, string>[] = [];
  for (let step = 0; step < 40; step++) {
    storageSnapshots.push(new Map(game.storedEntries));
    await game.runSeconds(0.1);
  }
  const restoredInventories = new Set<string>();
  for (const stored of storageSnapshots) {
    game.storedEntries.clear();
    for (const [key, value] of stored) game.storedEntries.set(key, value);
    simulateLogin();
    restoredInventories.add(JSON.stringify(getInventorySnapshot()));
  }
  expect([...restoredInventories]).toEqual([before, after]);
});
