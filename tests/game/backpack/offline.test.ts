import { afterEach, beforeAll, expect, test } from 'vitest';
import type { Stage } from '#engine/headless/stage';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/definitions';
import { endRun, getPackView, giveItems, openPack, packStage, placeItem, run } from './packStage';

let stage: Stage;
let network = { release() {} };
beforeAll(async () => {
  stage = await packStage();
});
afterEach(async () => {
  network.release();
  await endRun(stage);
});

/** Simulates that assets with a matching path can't be loaded until `network.release` is called. */
function blockAssets(path: RegExp): void {
  const loads = stage.loads.hold(path);
  loads.fail('offline');
  network = loads;
}

test("the game returns to the lobby if the home, which the player defends, can't be loaded", async () => {
  blockAssets(/BackpackHeroHome/);
  Notifier.send(ListenID.Game_Load, Game.Mode.BACKPACKHERO, MVC.openArgs().setParam({ Lv: 1 }));
  await stage.seconds(3);
  expect(Game.mgr).toBeNull();
});

test("a wave doesn't end while its monsters are still loading", async () => {
  blockAssets(/fight\/Monster/);
  await openPack(stage);
  const [dagger] = await giveItems(stage, 1);
  await placeItem(stage, dagger, 0, 0);
  getPackView().onBtn(null, 'StartGame');
  await stage.seconds(20);
  const state = () => [run().bronMonsterMgr!.cutStatus, run().batchNum, run().monsterMap.size > 0];
  expect([...state(), UIManager.isBlockedByLoading]).toEqual([RoundStatus.BATTLE, 1, false, true]);
  network.release();
  await stage.seconds(2.5);
  expect(state()).toEqual([RoundStatus.BATTLE, 1, true]);
});

test('after a wave, the backpack opens as soon as the picture of the silver is loaded', async () => {
  await openPack(stage);
  const { bronMonsterMgr } = run();
  bronMonsterMgr!.changeGameStatus(RoundStatus.BATTLE);
  blockAssets(/boxicon_01/);
  bronMonsterMgr!.changeGameStatus(RoundStatus.ONTICK);
  await stage.seconds(15);
  expect(bronMonsterMgr!.cutStatus).toBe(RoundStatus.ONTICK);
  network.release();
  await stage.seconds(15);
  expect(bronMonsterMgr!.cutStatus).toBe(RoundStatus.SELECTEQUIP);
});
