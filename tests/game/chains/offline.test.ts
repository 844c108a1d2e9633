import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { assets, system } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightUIView } from '#game/module/fight/FightUIView';
import { Game } from '#game/module/fight/Game';
import { loadMode } from '#game/module/fight/loadMode';
import { ItemController } from '#game/module/item/ItemController';
import { ModeBackpackHeroModel } from '#game/module/lobby/ModeBackpackHeroModel';
import type { ChapterWorld } from '#game/module/ModeChains/game/ChapterWorld';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import type { M33_Pop_Revive } from '#game/module/ModeChains/view/M33_Pop_Revive';
import { leaveFight } from '#game/module/setting/leaveFight';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import type { Level } from '#game/vo/Level';
import { RecordVo } from '#game/vo/RecordVo';
import { createGameForChapters, disarmHero, leaveChapter, startChapter } from './chapterFixtures';

const game = await createGameForChapters(ItemController);
const RESULT_VIEW_PATH = 'ui/ModeChains/M33_Pop_GameEnd';
const REVIVE_VIEW_PATH = 'ui/ModeChains/M33_Pop_Revive';
const SETTINGS_VIEW_PATH = 'ui/setting/SettingView';
const CHALLENGE_LEVEL_ID = 10000;
const { vo } = Manager;
vo.isGetData = true;
vo.knapsackVo = new KnapsackVo.Mgr(true, StorageID.VIruRiza);

// Load the code and assets of the fight in advance. The lobby does the same before the player pays for a fight.
const fightLoadPromise = loadMode(Game.Mode.CHAINS);
await game.runSeconds(0.5);
await fightLoadPromise;

/** Simulates that the network is down until `release` is called. */
function goOffline(): { release(): void } {
  const loads = game.loadInterceptor.holdUnlessLoaded(/./);
  loads.fail('offline');
  return loads;
}

let network = { release() {} };

// Mark the gift for a player's first return to the lobby as received, so that it isn't offered.
ModeBackpackHeroModel.instance.fightinfopack.addGoods('fstcheck');

beforeEach(() => {
  // Earlier fights may have loaded these views.
  for (const path of [RESULT_VIEW_PATH, SETTINGS_VIEW_PATH]) assets.resources.release(path);
  Object.assign(Manager.leveMgr.vo, { curPassLv: 4, lvRound: {}, lvIdUnlock: [1] });
  ModeChainsModel.instance.getChallengeState(2)!.cgNum = 3;
  vo.knapsackVo.list = {};
  vo.knapsackVo.SaveData();
});
afterEach(async () => {
  network.release();
  await leaveChapter(game);
  for (const path of [RESULT_VIEW_PATH, REVIVE_VIEW_PATH])
    if (UIManager.isOpenOrLoading(path)) UIManager.Close(path);
  await game.runSeconds(3);
});
afterAll(() => game.end());

async function startFightAndGoOfflineHalfway(id: number): Promise<ChapterWorld> {
  const world = await startChapter(game, { id });
  network = goOffline();
  disarmHero(world);
  world.killMonsterNum = world.totalLen / 2;
  return world;
}

/** Returns the data that the player would find after closing the page now and reopening it. */
function saveAndReadProgress(): { best?: number; coins: number; diamonds: number; tries?: number } {
  system.emit('hide');
  system.emit('show');
  const level = RecordVo.ReadData<Level.Data>('ModeChainsLevel');
  const { activityList } = RecordVo.ReadData<ModeChainsModel['rVo']>('ModeChainsModel')!;
  const bag = new KnapsackVo.Mgr(true, StorageID.VIruRiza);
  return {
    best: level?.lvRound[1] ?? level?.lvRound[CHALLENGE_LEVEL_ID],
    coins: bag.has(Item.Coin),
    diamonds: bag.has(Item.Diamond),
    tries: activityList[2].cgNum,
  };
}

/**
 * Defeats the hero while the network is down. The revive is offered when the network is back, and the player declines
 * it after the network has failed again.
 */
async function loseAndDeclineRevive(world: ChapterWorld): Promise<void> {
  world.mainRole!.toDead();
  await game.runSeconds(3);
  expect([UIManager.getView(REVIVE_VIEW_PATH), world.gameState]).toEqual([null, Game.State.PAUSE]);
  network.release();
  await game.runSeconds(7);
  network = goOffline();
  UIManager.getView<M33_Pop_Revive>(REVIVE_VIEW_PATH)!.onClickGiveUp();
}

it("if the settings can't be loaded, the next tap on the pause button resumes the fight", async () => {
  const world = await startChapter(game, { id: 1 });
  disarmHero(world);
  await game.runSeconds(1);
  network = goOffline();
  const tapPauseButton = () =>
    Notifier.call(CallID.View_GetFightUIView)!.getComponent(FightUIView)!.pauseGame();
  const getStateAfter = async (seconds: number) => {
    await game.runSeconds(seconds);
    return world.gameState;
  };
  for (let i = 0; i < 2; i++) tapPauseButton();
  expect(await getStateAfter(1.2)).toBe(Game.State.PAUSE);
  tapPauseButton();
  expect([await getStateAfter(0.2), UIManager.isOpenOrLoading(SETTINGS_VIEW_PATH)]).toEqual([
    Game.State.START,
    false,
  ]);
  tapPauseButton();
  network.release();
  expect([await getStateAfter(1), !!UIManager.getView(SETTINGS_VIEW_PATH)]).toEqual([Game.State.PAUSE, true]);
  UIManager.Close(SETTINGS_VIEW_PATH);
  expect(await getStateAfter(1)).toBe(Game.State.START);
});

describe('while the network is down', () => {
  const endWith = (isWin: boolean) => () => Notifier.send(ListenID.Fight_End, isWin);
  it.each([
    ['a won chapter', 1, endWith(true), { best: 100, coins: 100, diamonds: 0, tries: 3 }],
    ['a lost chapter', 1, endWith(false), { best: 50, coins: 50, diamonds: 0, tries: 3 }],
    ['a challenge', CHALLENGE_LEVEL_ID, endWith(true), { best: 100, coins: 0, diamonds: 220, tries: 2 }],
    ['a fight that was given up', 1, loseAndDeclineRevive, { best: 50, coins: 50, diamonds: 0, tries: 3 }],
  ])(
    '%s is saved and rewarded immediately, and the result appears when the network is back',
    async (_what, id, endFight, expectedData) => {
      // The result view is loaded in advance while a revive is offered. Only this fight has offered one.
      const isResultLoaded = endFight === loseAndDeclineRevive;
      const world = await startFightAndGoOfflineHalfway(id);
      await endFight(world);
      expect(saveAndReadProgress()).toEqual(expectedData);
      // Report the end again, as happens when the last dragon and the hero die at the same time.
      Notifier.send(ListenID.Fight_End, false);
      await game.runSeconds(10);
      expect(UIManager.getView(RESULT_VIEW_PATH) !== null).toBe(isResultLoaded);
      expect(UIManager.isBlockedByLoading).toBe(!isResultLoaded);
      network.release();
      await game.runSeconds(5);
      UIManager.getView(RESULT_VIEW_PATH)!.onBtn(null, 'BackToMain');
      await game.runSeconds(1);
      expect([Game.mgr, UIManager.isBlockedByLoading, saveAndReadProgress()]).toEqual([
        null,
        false,
        expectedData,
      ]);
    },
  );

  it('a fight that the player leaves through the settings has no result', async () => {
    await startFightAndGoOfflineHalfway(CHALLENGE_LEVEL_ID);
    leaveFight();
    await game.runSeconds(3);
    network.release();
    await game.runSeconds(3);
    const unchangedData = { best: undefined, coins: 0, diamonds: 0, tries: 3 };
    expect([Game.mgr, UIManager.isOpenOrLoading(RESULT_VIEW_PATH), saveAndReadProgress()]).toEqual([
      null,
      false,
      unchangedData,
    ]);
  });
});
