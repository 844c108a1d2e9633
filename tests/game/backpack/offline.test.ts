import { afterEach, beforeAll, expect, test } from 'vitest';
import type { Stage } from '#engine/headless/stage';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { RoundStatus } from '#game/module/ModeBackpackHero/game/kinds';
import { endRun, give, openPack, packStage, put } from './packStage';
import { pack, run } from './runStage';

let stage: Stage;
let network = { release() {} };
beforeAll(async () => {
  stage = await packStage();
});
afterEach(async () => {
  network.release();
  await endRun(stage);
});

/** What matches doesn't load until it is released. */
function lose(path: RegExp): void {
  const loads = stage.loads.hold(path);
  loads.fail('offline');
  network = loads;
}

test('a home that never comes leads back to the lobby', async () => {
  lose(/BackpackHeroHome/);
  Notifier.send(ListenID.Game_Load, Game.Mode.BACKPACKHERO, MVC.openArgs().setParam({ Lv: 1 }));
  await stage.seconds(3);
  expect(Game.mgr).toBeNull();
});

test('a wave waits for monsters that are still on their way', async () => {
  lose(/fight\/Monster/);
  await openPack(stage);
  const [dagger] = await give(stage, 1);
  await put(stage, dagger, 0, 0);
  pack().onBtn(null, 'StartGame');
  await stage.seconds(20);
  const state = () => [run().bronMonsterMgr!.cutStatus, run().batchNum, run().monsterMap.size > 0];
  expect([...state(), UIManager.isHeldUp]).toEqual([RoundStatus.BATTLE, 1, false, true]);
  network.release();
  await stage.seconds(2.5);
  expect(state()).toEqual([RoundStatus.BATTLE, 1, true]);
});

test('the pack opens after a wave as soon as its silver can fall', async () => {
  await openPack(stage);
  const { bronMonsterMgr } = run();
  bronMonsterMgr!.changeGameStatus(RoundStatus.BATTLE);
  lose(/boxicon_01/);
  bronMonsterMgr!.changeGameStatus(RoundStatus.ONTICK);
  await stage.seconds(15);
  expect(bronMonsterMgr!.cutStatus).toBe(RoundStatus.ONTICK);
  network.release();
  await stage.seconds(15);
  expect(bronMonsterMgr!.cutStatus).toBe(RoundStatus.SELECTEQUIP);
});
