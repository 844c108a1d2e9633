import { afterEach, beforeAll, expect, test } from 'vitest';
import type { HeadlessGame } from '#engine/headless/HeadlessGame';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/definitions';
import type { M20Prop_Gemstone } from '#game/module/ModeBackpackHero/game/items/M20Prop_Gemstone';
import {
  addSpareItems,
  createGameForBackpackBattles,
  getPackView,
  getWorld,
  leaveBattle,
  placeItem,
  startBattleWithoutItems,
} from './backpackFixtures';

let game: HeadlessGame;
let network = { release() {} };
beforeAll(async () => {
  game = await createGameForBackpackBattles();
});
afterEach(async () => {
  network.release();
  await leaveBattle(game);
});

/** Simulates that assets with a matching path can't be loaded until `network.release` is called. */
function blockAssetLoading(path: RegExp): void {
  const blockedLoads = game.loadInterceptor.hold(path);
  blockedLoads.fail('offline');
  network = blockedLoads;
}

test("the game returns to the lobby if the home, which the player defends, can't be loaded", async () => {
  blockAssetLoading(/BackpackHeroHome/);
  Notifier.send(ListenID.Game_Load, Game.Mode.BACKPACKHERO, MVC.openArgs().setParam({ Lv: 1 }));
  await game.runSeconds(3);
  expect(Game.mgr).toBeNull();
});

test("a wave doesn't end while its monsters are still loading", async () => {
  blockAssetLoading(/fight\/Monster/);
  await startBattleWithoutItems(game);
  const [dagger] = await addSpareItems(game, 1);
  await placeItem(game, dagger, 0, 0);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(20);
  const getWaveState = () => [
    getWorld().bronMonsterMgr!.cutStatus,
    getWorld().batchNum,
    getWorld().monsterMap.size > 0,
  ];
  expect([...getWaveState(), UIManager.isBlockedByLoading]).toEqual([RoundStatus.BATTLE, 1, false, true]);
  network.release();
  await game.runSeconds(2.5);
  expect(getWaveState()).toEqual([RoundStatus.BATTLE, 1, true]);
});

test('after a wave, the backpack opens as soon as the picture of the silver is loaded', async () => {
  await startBattleWithoutItems(game);
  const { bronMonsterMgr } = getWorld();
  bronMonsterMgr!.changeGameStatus(RoundStatus.BATTLE);
  blockAssetLoading(/boxicon_01/);
  bronMonsterMgr!.changeGameStatus(RoundStatus.ONTICK);
  await game.runSeconds(15);
  expect(bronMonsterMgr!.cutStatus).toBe(RoundStatus.ONTICK);
  network.release();
  await game.runSeconds(15);
  expect(bronMonsterMgr!.cutStatus).toBe(RoundStatus.SELECTEQUIP);
});

test("a wave doesn't start while the eggs of the hen are still loading, because their items would be lost", async () => {
  await startBattleWithoutItems(game);
  const [dagger, hen] = await addSpareItems(game, 1, 4012);
  await placeItem(game, dagger, 0, 0);
  await placeItem(game, hen, -1, 0);
  (hen as M20Prop_Gemstone).excute();
  blockAssetLoading(/M20_Fight_GeGeJi/);
  await game.tap(hen.node);
  await game.runSeconds(3);
  getPackView().onBtn(null, 'StartGame');
  await game.runSeconds(1);
  expect(getWorld().bronMonsterMgr!.cutStatus).toBe(RoundStatus.NONE);
});
