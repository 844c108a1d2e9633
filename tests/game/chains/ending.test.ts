import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Button, director, type Node, Sprite } from '#engine';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import type { Pop } from '#game/framework/Pop';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ADController } from '#game/module/ad/ADController';
import { Game } from '#game/module/fight/Game';
import { offerCards } from '#game/module/fight/util/drops';
import { ItemController } from '#game/module/item/ItemController';
import type { ChainsWorld } from '#game/module/ModeChains/game/ChainsWorld';
import { poolType } from '#game/module/ModeChains/game/kinds';
import { ModeChainsModel } from '#game/module/ModeChains/ModeChainsModel';
import type { M33_Pop_GameEnd } from '#game/module/ModeChains/view/M33_Pop_GameEnd';
import { type AdResult, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { RecordVo } from '#game/vo/RecordVo';
import type { Reward } from '#game/vo/Reward';
import { disarm, leaveChapter, openChapter, playStage, runningChapter } from './chapterStage';

const stage = await playStage(ItemController, ADController);
const END = 'ui/ModeChains/M33_Pop_GameEnd';
const REVIVE = 'ui/ModeChains/M33_Pop_Revive';
const WEAPON = 'ui/ModeBackpackHero/M20_Pop_NewEquipUnlock';
const bag = Manager.vo.knapsackVo;
const progress = () => Manager.leveMgr.vo;

/** What was granted, by the list. */
const granted: Reward[][] = [];
Notifier.addListener(ListenID.Item_GetReward, (rewards) => void granted.push(rewards));

beforeEach(() => {
  granted.length = 0;
  Object.assign(progress(), { curPassLv: 0, lvRound: {}, lvIdUnlock: [1] });
  bag.list = {};
  bag.addGoods(Item.Energy, 30);
});
afterEach(async () => {
  for (const path of [END, REVIVE, WEAPON]) if (UIManager.isAsked(path)) UIManager.Close(path);
  await stage.seconds(0.5);
  await leaveChapter(stage);
  vi.restoreAllMocks();
});
afterAll(() => stage.end());

function find(root: Node, name: string): Node | undefined {
  if (root.name === name) return root;
  for (const child of root.children) {
    const found = child.active && find(child, name);
    if (found) return found;
  }
  return undefined;
}

async function fightUntil(share: number, isWin: boolean, id = 1): Promise<ChainsWorld> {
  const world = await openChapter(stage, { id });
  disarm(world);
  world.killMonsterNum = Math.round(share * world.totalLen);
  Notifier.send(ListenID.Fight_End, isWin);
  return world;
}

async function result(): Promise<{ view: M33_Pop_GameEnd; shown: (name: string) => boolean }> {
  await stage.seconds(2);
  const view = UIManager.getView(END)!;
  return { view, shown: (name) => find(view.node, name) !== undefined };
}

const coins = (rewards: Reward[]): number => rewards.find(({ id }) => id === Item.Coin)!.num;

describe('the result of a chapter', () => {
  it('keeps a loss by its share, and pays for it at once', async () => {
    const { totalLen } = await fightUntil(0.5, false);
    const percent = Math.floor((100 * Math.round(0.5 * totalLen)) / totalLen);
    await stage.seconds(0.3);
    expect([progress().lvRound, bag.getVal(Item.Coin)]).toEqual([{ 1: percent }, percent]);
    const { view, shown } = await result();
    expect([view.num.string, shown('btn_playagain'), shown('btn_next')]).toEqual([
      `${percent}%`,
      true,
      false,
    ]);
    UIManager.Close(END);
    await stage.seconds(0.5);
    expect(granted).toHaveLength(1);
  });

  it('is stored at once: the page may be gone in the next moment', async () => {
    Manager.vo.isGetData = true;
    await fightUntil(1, true);
    await stage.frame(0);
    expect(RecordVo.ReadData('ModeChainsLevel')).toMatchObject({ curPassLv: 1 });
    Manager.vo.isGetData = false;
  });

  it('pays a loss never as much as a win, however many sections fell', async () => {
    await fightUntil(2, false);
    await result();
    expect([progress().lvRound[1], coins(granted[0])]).toEqual([99, 99]);
  });

  it('tells what was won although choices of cards were still on their way', async () => {
    const world = await openChapter(stage, { id: 1 });
    disarm(world);
    for (let chest = 0; chest < 2; chest++) offerCards({ type: poolType.NormalBuff });
    world.killMonsterNum = world.totalLen;
    Notifier.send(ListenID.Fight_End, true);
    const { view, shown } = await result();
    expect([view.num.string, shown('btn_next')]).toEqual(['100%', true]);
  });

  it('pays nothing where there was nothing to kill', async () => {
    const world = await openChapter(stage, { id: 1 });
    disarm(world);
    world.totalLen = 0;
    Notifier.send(ListenID.Fight_End, false);
    await result();
    expect(granted[0].every(({ num }) => num === 0)).toBe(true);
  });

  it('leads a winner into the next chapter for the energy that it costs', async () => {
    await fightUntil(1, true);
    const { view, shown } = await result();
    expect([progress().curPassLv, view.num.string, shown('btn_next')]).toEqual([1, '100%', true]);
    await stage.tap(find(view.node, 'btn_next')!);
    await stage.seconds(2);
    const next = await runningChapter(stage);
    expect([next.miniGameCfg.lvid, bag.getVal(Item.Energy), UIManager.getView(END)]).toEqual([2, 28, null]);
  });

  it('shows its rewards before it tells of a new weapon', async () => {
    Object.assign(progress(), { curPassLv: 7, lvIdUnlock: [8] });
    await fightUntil(1, true, 8);
    await stage.seconds(0.8);
    expect([progress().curPassLv, UIManager.getView(END), UIManager.getView(WEAPON)]).toEqual([
      8,
      expect.anything(),
      null,
    ]);
    await stage.seconds(2);
    expect(UIManager.getView(WEAPON)).not.toBeNull();
  });

  it('tells of a new weapon in the lobby when the player is quick to go there', async () => {
    Object.assign(progress(), { curPassLv: 9, lvIdUnlock: [10] });
    await fightUntil(1, true, 10);
    await stage.seconds(0.8);
    UIManager.getView(END)!.onBtn(null, 'BackToMain');
    await stage.seconds(1);
    expect([Game.mgr, UIManager.getView(END), !!UIManager.getView(WEAPON)]).toEqual([null, null, true]);
  });

  it('is the last word: who falls after it is offered no revive', async () => {
    const world = await fightUntil(1, true);
    world.mainRole!.toDead();
    await stage.seconds(1);
    expect([UIManager.getView(REVIVE), progress().curPassLv]).toEqual([null, 1]);
  });

  it('stays when there is no energy for another try', async () => {
    await fightUntil(0.2, false);
    bag.list = {};
    const { view } = await result();
    await stage.tap(find(view.node, 'btn_playagain')!);
    await stage.seconds(2);
    expect([UIManager.getView(END), Game.mgr?.isOver]).toEqual([view, true]);
  });

  it('of a challenge adds its own reward to a win, more for who has come far', async () => {
    progress().curPassLv = 10;
    const { activityList } = ModeChainsModel.instance.rVo;
    const tries = activityList[2].cgNum;
    await fightUntil(1, true, 10000);
    const { shown } = await result();
    expect(granted[0].map(({ id, num }) => [id, num])).toEqual([
      [Item.Diamond, 260],
      [Item.Diamond, 44],
    ]);
    expect([shown('btn_next'), shown('btn_playagain'), activityList[2].cgNum]).toEqual([
      false,
      false,
      tries - 1,
    ]);
  });

  it('of a sweep needs no fight', async () => {
    const cfg = Cfg.BagModeLv.get(1)!;
    UIManager.Open(END, MVC.openArgs().setParam({ isWin: true, cfg, paid: [] }));
    const { shown } = await result();
    expect(['buttons', 'progress', 'damage'].filter(shown)).toEqual([]);
  });
});

describe('a fallen hero', () => {
  /** What the platform says of each video. */
  const showVideos = (code: VideoAdCode) =>
    vi.spyOn(quorinSdk, 'showVideoAD').mockImplementation((answer: AdResult) => answer(code));

  /** `press` comes when he has had time to read, or so many seconds after the fall. */
  async function fall(seconds = 2): Promise<{ world: ChainsWorld; press: (name: string) => Promise<void> }> {
    const world = Game.mgr ? (Game.mgr as ChainsWorld) : await openChapter(stage, { id: 1 });
    disarm(world);
    world.mainRole!.toDead();
    await stage.seconds(seconds);
    const press = async (name: string): Promise<void> => {
      await stage.tap(find(UIManager.getView(REVIVE)!.node, name)!);
      await stage.seconds(1);
    };
    return { world, press };
  }
  const left = () => UIManager.getView<Pop>(REVIVE)!.labelArr[0].string;

  it('comes back for a watched video, as often as the fight allows', async () => {
    showVideos(VideoAdCode.COMPLETE);
    for (const count of ['(3/3)', '(2/3)', '(1/3)']) {
      const { world, press } = await fall();
      expect(left()).toBe(count);
      await press('revive');
      expect([world.mainRole!.isDead, world.gameState]).toEqual([false, Game.State.START]);
    }
    await fall();
    expect([UIManager.getView(REVIVE), UIManager.getView(END)]).toEqual([null, expect.anything()]);
  });

  it('hears no answer from the thumb that steered a moment ago', async () => {
    const videos = showVideos(VideoAdCode.COMPLETE);
    const { world, press } = await fall(1);
    const isGrey = () => find(UIManager.getView(REVIVE)!.node, 'revive')!.getComponent(Sprite)!.grey === 1;
    expect(isGrey()).toBe(true);
    await press('revive');
    expect(isGrey()).toBe(false);
    expect([videos.mock.calls.length, world.mainRole!.isDead]).toEqual([0, true]);
    await press('revive');
    expect([videos.mock.calls.length, world.mainRole!.isDead]).toEqual([1, false]);

    const { press: pressAgain } = await fall(1);
    await pressAgain('giveUp');
    expect([!!UIManager.getView(REVIVE), granted.length]).toEqual([true, 0]);
    await pressAgain('giveUp');
    expect([!!UIManager.getView(REVIVE), granted.length]).toEqual([false, 1]);
  });

  it('may still give up after a video that was closed early', async () => {
    showVideos(VideoAdCode.NOT_COMPLITE);
    const { world, press } = await fall();
    await press('revive');
    expect(world.mainRole!.isDead).toBe(true);
    await press('giveUp');
    expect([UIManager.getView(REVIVE), granted.length]).toEqual([null, 1]);
  });
});

it('the damage panel lies on the screen in a fight, and in its middle at the end', async () => {
  const open = async (view: Node): Promise<{ left: number; right: number; top: number; bottom: number }> => {
    const { node } = view
      .getComponentsInChildren(Button)
      .find(({ clickEvents }) => clickEvents[0]?.handler === 'onClickDamagePanel')!;
    await stage.tap(node);
    await stage.seconds(0.5);
    const { x, y, width, height } = find(node, 'panel')!.worldBox();
    return { left: x, right: x + width, top: y + height, bottom: y };
  };
  const { width, height } = director.designSize;
  const world = await openChapter(stage, { id: 1 });
  await stage.seconds(0.5);
  const during = await open(world.uiView!.node);
  expect([during.left > 0, during.right <= width, during.bottom > 0, during.top < height]).toEqual(
    Array(4).fill(true),
  );
  Notifier.send(ListenID.Fight_End, false);
  const { view } = await result();
  const after = await open(view.node);
  expect([(after.left + after.right) / 2, (after.top + after.bottom) / 2]).toEqual([width / 2, height / 2]);
});

it('a win offers the same fight again where the next chapter is won already', async () => {
  const last = Cfg.BagModeLv.filter({ type: 1 }).length;
  Object.assign(progress(), { curPassLv: last, lvRound: { [last]: 100 }, lvIdUnlock: [2001] });
  await fightUntil(1, true, 2001);
  const { shown } = await result();
  expect(['btn_next', 'btn_playagain'].map(shown)).toEqual([false, true]);
});
