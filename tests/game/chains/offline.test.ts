import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { system } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightUIView } from '#game/module/fight/FightUIView';
import { Game } from '#game/module/fight/Game';
import { ItemController } from '#game/module/item/ItemController';
import { ModeBackpackHeroModel } from '#game/module/ModeBackpackHero/ModeBackpackHeroModel';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import type { M33_Pop_Revive } from '#game/module/ModeChains/view/M33_Pop_Revive';
import { leaveFight } from '#game/module/setting/leaveFight';
import { StorageID } from '#game/StorageID';
import { KnapsackVo } from '#game/vo/KnapsackVo';
import type { Level } from '#game/vo/Level';
import { RecordVo } from '#game/vo/RecordVo';
import { disarm, leaveChapter, openChapter, playStage } from './chapterStage';

const stage = await playStage(ItemController);
const END = 'ui/ModeChains/M33_Pop_GameEnd';
const REVIVE = 'ui/ModeChains/M33_Pop_Revive';
const CHALLENGE = 10000;
const { vo } = Manager;
vo.isGetData = true;
vo.knapsackVo = new KnapsackVo.Mgr(true, StorageID.VIruRiza);

// As before every fight that is paid for.
const isReady = Game.prepare(Game.Mode.CHAINS);
await stage.seconds(0.5);
await isReady;

/** The network is away until it is released. */
function goOffline(): { release(): void } {
  const loads = stage.loads.hold(/./);
  loads.fail('offline');
  return loads;
}

let network = { release() {} };

// The first way home brings a present, and this is not the first.
ModeBackpackHeroModel.instance.fightinfopack.addGoods('fstcheck');

beforeEach(() => {
  Object.assign(Manager.leveMgr.vo, { curPassLv: 4, lvRound: {}, lvIdUnlock: [1] });
  ModeChainsModel.instance.dayOf(2)!.cgNum = 3;
  vo.knapsackVo.list = {};
  vo.knapsackVo.SaveData();
});
afterEach(async () => {
  network.release();
  await leaveChapter(stage);
  for (const path of [END, REVIVE]) if (UIManager.isAsked(path)) UIManager.Close(path);
  await stage.seconds(3);
});
afterAll(() => stage.end());

async function fight(id: number): Promise<ChainsWorld> {
  const world = await openChapter(stage, { id });
  network = goOffline();
  disarm(world);
  world.killMonsterNum = world.totalLen / 2;
  return world;
}

/** What the player finds when he closes the page now and comes back. */
function stored(): { best?: number; coins: number; diamonds: number; tries?: number } {
  system.emit('hide');
  system.emit('show');
  const level = RecordVo.ReadData<Level.Data>('ModeChainsLevel');
  const { activityList } = RecordVo.ReadData<ModeChainsModel['rVo']>('ModeChainsModel')!;
  const bag = new KnapsackVo.Mgr(true, StorageID.VIruRiza);
  return {
    best: level?.lvRound[1] ?? level?.lvRound[CHALLENGE],
    coins: bag.has(Item.Coin),
    diamonds: bag.has(Item.Diamond),
    tries: activityList[2].cgNum,
  };
}

/** Offered a revive as soon as the network is there, he declines when it has gone again. */
async function giveUp(world: ChainsWorld): Promise<void> {
  world.mainRole!.toDead();
  await stage.seconds(3);
  expect([UIManager.getView(REVIVE), world.gameState]).toEqual([null, Game.State.PAUSE]);
  network.release();
  await stage.seconds(7);
  network = goOffline();
  UIManager.getView<M33_Pop_Revive>(REVIVE)!.onClickGiveUp();
}

it('a fight that was paused goes on at the next tap, when the settings don’t come', async () => {
  const SETTINGS = 'ui/setting/SettingView';
  const world = await openChapter(stage, { id: 1 });
  disarm(world);
  await stage.seconds(1);
  network = goOffline();
  const tap = () => Notifier.call(CallID.View_GetFightUIView)!.getComponent(FightUIView)!.pauseGame();
  const stateIn = async (seconds: number) => {
    await stage.seconds(seconds);
    return world.gameState;
  };
  for (let i = 0; i < 2; i++) tap();
  expect(await stateIn(1.2)).toBe(Game.State.PAUSE);
  tap();
  expect([await stateIn(0.2), UIManager.isAsked(SETTINGS)]).toEqual([Game.State.START, false]);
  tap();
  network.release();
  expect([await stateIn(1), !!UIManager.getView(SETTINGS)]).toEqual([Game.State.PAUSE, true]);
  UIManager.Close(SETTINGS);
  expect(await stateIn(1)).toBe(Game.State.START);
});

describe('without a network', () => {
  const end = (isWin: boolean) => () => Notifier.send(ListenID.Fight_End, isWin);
  it.each([
    ['a won chapter', 1, end(true), { best: 100, coins: 100, diamonds: 0, tries: 3 }],
    ['a lost one', 1, end(false), { best: 50, coins: 50, diamonds: 0, tries: 3 }],
    ['a challenge', CHALLENGE, end(true), { best: 100, coins: 0, diamonds: 220, tries: 2 }],
    ['one that was given up', 1, giveUp, { best: 50, coins: 50, diamonds: 0, tries: 3 }],
  ])('%s is kept and paid at once, and shown when the network is back', async (_what, id, finish, kept) => {
    // While he was offered a revive, the result has come, too.
    const isFetched = finish === giveUp;
    const world = await fight(id);
    await finish(world);
    expect(stored()).toEqual(kept);
    // It is told again, as when the last dragon and the hero fall together.
    Notifier.send(ListenID.Fight_End, false);
    await stage.seconds(10);
    expect(UIManager.getView(END) !== null).toBe(isFetched);
    expect(UIManager.isHeldUp).toBe(!isFetched);
    network.release();
    await stage.seconds(5);
    UIManager.getView(END)!.onBtn(null, 'BackToMain');
    await stage.seconds(1);
    expect([Game.mgr, UIManager.isHeldUp, stored()]).toEqual([null, false, kept]);
  });

  it('who leaves through the settings goes without a result', async () => {
    await fight(CHALLENGE);
    leaveFight();
    await stage.seconds(3);
    network.release();
    await stage.seconds(3);
    const nothing = { best: undefined, coins: 0, diamonds: 0, tries: 3 };
    expect([Game.mgr, UIManager.isAsked(END), stored()]).toEqual([null, false, nothing]);
  });
});
