import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { Label, type Node } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleKind, UnlockBy } from '#game/config/RoleUnlockCfg';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { M20_Pop_GetEnergy } from '#game/module/ModeBackpackHero/energy/M20_Pop_GetEnergy';
import type { M20_PrePare_Activity } from '#game/module/ModeBackpackHero/lobby/M20_PrePare_Activity';
import type { M20_PrePare_Fight } from '#game/module/ModeBackpackHero/lobby/M20_PrePare_Fight';
import { Tab } from '#game/module/ModeBackpackHero/lobby/tabs';
import type { M20_Pop_GameRewardView } from '#game/module/ModeBackpackHero/notices/M20_Pop_GameRewardView';
import { signInArgs } from '#game/module/ModeBackpackHero/signIn/days';
import { type AdResult, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { held, lobbyStage, logIn, progress } from './lobbyStage';

const stage = await lobbyStage();
const PAGES = 'ui/ModeBackpackHero/M20_PrePare_';
const GET_ENERGY = 'ui/ModeBackpackHero/M20_Pop_GetEnergy';
const RESULT = 'ui/ModeChains/M33_Pop_GameEnd';
const REWARDS = 'ui/ModeBackpackHero/M20_Pop_GameRewardView';
const SIGN_IN = 'ui/ModeBackpackHero/M20_Pop_SignIn';
const CARDS = 'ui/shop/Shop_SubscribeView';
const POPUPS = [GET_ENERGY, RESULT, REWARDS, 'ui/ModeBackpackHero/M20_Pop_NewEquipUnlock'];

/** Levels whose fight was opened; none is. */
const started: number[] = [];
const menu = () => Notifier.call(CallID.M20_GetMenuView)!;
const page = () => UIManager.getView<M20_PrePare_Fight>(`${PAGES}Fight`)!;
const setEnergy = (energy: number) => Manager.vo.knapsackVo.setVal(Item.Energy, energy);
const tips = () =>
  UIManager.layerRoots(MVC.eUILayer.Guide)
    .getComponentsInChildren(Label)
    .filter(({ node }) => node.activeInHierarchy)
    .map(({ string }) => string);

/** Taps twice at once, as impatient players do. */
async function press(node: Node): Promise<void> {
  for (let i = 0; i < 2; i++) node.emit('click');
  await stage.seconds(0.5);
}

/** As a fight's scene does to what holds the lobby, when it comes and goes; another fight may follow at once. */
async function comeBack(isOver = true): Promise<void> {
  const holder = menu().node.parent!;
  holder.active = false;
  if (isOver) Notifier.send(ListenID.Fight_BackToMain);
  await stage.frame();
  holder.active = true;
  await stage.seconds(1);
}

beforeAll(async () => {
  logIn();
  Manager.vo.userVo.guideIndex = 17;
  // Fights are not opened: only who asks for them, and what it costs.
  const { Open } = UIManager;
  UIManager.Open = (path, args) => {
    if (path.endsWith('FightScene')) started.push((args!.param as { id: number }).id);
    else Open.call(UIManager, path, args);
  };
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await stage.idle();
  await stage.seconds(1);
});
beforeEach(async () => {
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.seconds(3);
  UIManager.cleanQueue();
  for (const view of POPUPS) if (UIManager.getView(view)) UIManager.Close(view);
  await stage.seconds(1);
  started.length = 0;
  menu().showTab(Tab.Fight);
  await stage.frame();
  setEnergy(30);
});
afterAll(() => stage.end());

it('a hero whose figure the network kept back stands beside the start as soon as it answers', async () => {
  const { hero } = page();
  const { roleId } = progress.cutUseRole;
  const [first, second] = Cfg.RoleUnlock.filter({ type: RoleKind.Hero });
  const load = stage.loads.hold(second.uiSpine!);
  load.fail('offline');
  progress.useRole(second.id);
  page().resetview();
  await stage.seconds(5);
  expect([roleId, hero.skeletonData?.path]).toEqual([first.id, first.uiSpine]);
  load.release();
  await stage.seconds(5);
  expect(hero.skeletonData?.path).toBe(second.uiSpine);
  progress.useRole(first.id);
  page().resetview();
});

it('a fight waits for nothing that was to come in the lobby; what rewards it is told when the player is back', async () => {
  const views = [`${PAGES}Activity`, RESULT, REWARDS, 'ui/setting/SettingView'];
  const loads = views.map((path) => stage.loads.hold(path));
  const asked = () => views.filter((path) => UIManager.isAsked(path));
  page().onBtn(null, 'sweeping');
  Notifier.send(ListenID.Item_GetReward, [{ id: Item.Coin, num: 1 }]);
  menu().showTab(Tab.Activity);
  page().onBtn(null, 'openSetting');
  await stage.seconds(0.2);
  expect(asked()).toEqual(views);
  page().onBtn(null, 'mode_33');
  await stage.seconds(0.5);
  for (const load of loads) load.release();
  expect([started, UIManager.isHeldUp, asked(), menu().curmenu]).toEqual([[1], false, [], 'Fight']);
  await comeBack();
  for (const path of [REWARDS, RESULT]) {
    expect(asked()).toEqual([path]);
    UIManager.Close(path);
    await stage.seconds(1);
  }
});

it.each([
  ['a sweep’s result', RESULT, () => page().onBtn(null, 'sweeping')],
  ['the sign-in', SIGN_IN, () => UIManager.OpenInQueue(SIGN_IN, signInArgs())],
  ['the offer of cards', CARDS, () => UIManager.OpenInQueue(CARDS)],
] as const)(
  '%s that comes just before a fight makes way for it, and is there again when the player is back',
  async (_what, path, open) => {
    open();
    await stage.seconds(0.2);
    const { param } = UIManager.getView(path)!;
    page().onBtn(null, 'mode_33');
    await stage.seconds(1);
    expect([started, UIManager.isAsked(path)]).toEqual([[1], false]);
    await comeBack();
    expect(UIManager.getView(path)!.param).toBe(param);
    UIManager.Close(path);
  },
);

it('what comes late doesn’t open over a fight, but when the player is back', async () => {
  const load = stage.loads.hold(SIGN_IN);
  UIManager.OpenInQueue(SIGN_IN, signInArgs());
  // Of a run that is over by then.
  UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_CoutinueFight');
  UIManager.OpenInQueue(GET_ENERGY);
  await stage.seconds(0.2);
  page().onBtn(null, 'mode_33');
  await stage.seconds(0.5);
  load.release();
  await stage.seconds(1);
  expect([started, UIManager.getView(SIGN_IN), UIManager.getView(GET_ENERGY)]).toEqual([[1], null, null]);
  await comeBack(false);
  expect(UIManager.getView(SIGN_IN)).toBeNull();
  await comeBack();
  expect(UIManager.getView(SIGN_IN)).not.toBeNull();
  UIManager.Close(SIGN_IN);
  await stage.seconds(1);
  expect(UIManager.getView(GET_ENERGY)).not.toBeNull();
});

describe('the start button', () => {
  const start = async () => {
    for (let i = 0; i < 2; i++) page().onBtn(null, 'mode_33');
    await stage.seconds(0.5);
  };

  it('pays for the level on the card, once, however often it is tapped', async () => {
    setEnergy(2);
    await start();
    expect([started, held(Item.Energy)]).toEqual([[1], 0]);
  });

  it('costs nothing when energy is short, and offers more', async () => {
    setEnergy(1);
    await start();
    expect([started, held(Item.Energy), tips()]).toEqual([[], 1, expect.arrayContaining(['体力不足'])]);
    expect(UIManager.isAsked(GET_ENERGY)).toBe(true);
  });

  it('leads to the equipment when a piece is missing', async () => {
    progress.UnAssembleEquip(1000);
    await start();
    progress.AssembleEquip(1000);
    expect([started, held(Item.Energy), menu().curmenu]).toEqual([[], 30, 'Equip']);
  });

  it('costs nothing for a mode that is still to come', async () => {
    page().onBtn(null, 'mode_3');
    await stage.seconds(0.2);
    expect([Game.getCutMode(), held(Item.Energy), tips()]).toEqual([
      Game.Mode.NONE,
      30,
      expect.arrayContaining(['敬请期待']),
    ]);
  });
});

describe('the tabs', () => {
  it('stay where they are when a page is still locked', async () => {
    const [role, fight] = [Tab.Role, Tab.Fight].map((tab) => menu().toggleContainer.toggleItems[tab]);
    await stage.tap(role.node);
    expect([menu().curmenu, fight.isChecked, role.isChecked]).toEqual(['Fight', true, false]);
    expect(tips()).toContain('背包战斗：通关第3章解锁');
  });

  it('show one page at a time', async () => {
    await stage.tap(menu().toggleContainer.toggleItems[Tab.Activity].node);
    await stage.seconds(1);
    const shown = menu().menulist.filter(({ view }) => view.active);
    expect(shown.map(({ name }) => name)).toEqual(['Activity']);
  });
});

describe('the chapter card', () => {
  it('opens each box of the progress once', async () => {
    Manager.leveMgr.setLvMaxRound(1, 60, false);
    page().loadItem(1);
    const coins = held(Item.Coin);
    const boxes = page().boxnode.children;
    for (const box of boxes) await press(box);
    expect(boxes.map((box) => box.getComByChild(Label, 'wave')!.string)).toEqual(['25%', '50%', '100%']);
    expect(held(Item.Coin) - coins).toBe(300);
    expect(page().talk.active).toBe(true);
  });

  it('tells what a box holds until the player taps elsewhere', async () => {
    page().loadItem(36);
    const [box] = page().boxnode.children;
    await stage.tap(box);
    expect(page().talk.active).toBe(true);
    const { x, y } = page().btn_start.worldBox();
    await stage.tap({ x, y: y - 60 });
    expect(page().talk.active).toBe(false);
    page().setInfo();
  });

  it('shows the next chapter to who has won this one', async () => {
    page().loadItem(1);
    Manager.leveMgr.setLvMaxRound(1, 100, true);
    menu().node.active = false;
    menu().node.active = true;
    expect(page().curSelectPass.lvid).toBe(2);
  });

  it('keeps the harder ones until their chapter was won', () => {
    const lockText = () => (page().btn_start.active ? '' : page().unlockinfo.string);
    page().loadItem(1);
    page().selectDiff(2);
    expect([page().curSelectPass.lvid, lockText()]).toEqual([1001, '通关第6章后解锁']);
    for (let chapter = 2; chapter <= 6; chapter++) Manager.leveMgr.setLvMaxRound(chapter, 100, true);
    page().loadItem(1001);
    expect(lockText()).toBe('');
    page().loadItem(1007);
    expect(lockText()).toBe('通关普通关卡后解锁');
  });

  it('pays a sweep before it shows it: for energy first, then for videos, until none is left', async () => {
    const sweeps = Manager.leveMgr.vo.dailyData;
    Object.assign(sweeps, { sweep_count: 1, sweep_count_ad: 1 });
    const sweep = async () => {
      const coins = held(Item.Coin);
      for (let i = 0; i < 2; i++) page().onBtn(null, 'sweeping');
      const won = held(Item.Coin) - coins;
      await stage.seconds(2);
      if (UIManager.getView(RESULT)) UIManager.Close(RESULT);
      await stage.seconds(1);
      return [won, held(Item.Coin) - coins, held(Item.Energy)];
    };
    page().loadItem(1);
    expect(await sweep()).toEqual([100, 100, 28]);
    expect(await sweep()).toEqual([100, 100, 28]);
    expect(await sweep()).toEqual([0, 0, 28]);
  });

  it('pays a sweep of the chapter that was tapped, whatever the card shows when its video ends', async () => {
    let answer: AdResult | undefined;
    const video = vi.spyOn(quorinSdk, 'showVideoAD').mockImplementation((done) => {
      answer = done;
    });
    Object.assign(Manager.leveMgr.vo.dailyData, { sweep_count: 0, sweep_count_ad: 1 });
    page().loadItem(1);
    await stage.frame();
    const coins = held(Item.Coin);
    await stage.tap(page().btnSweepingAd);
    page().loadItem(5);
    answer!(VideoAdCode.COMPLETE);
    expect(held(Item.Coin) - coins).toBe(100);
    video.mockRestore();
  });

  it('takes one coupon for a sweep, however often it is tapped while the result comes', async () => {
    Object.assign(Manager.leveMgr.vo.dailyData, { sweep_count: 0, sweep_count_ad: 2 });
    Manager.vo.userVo.dailyData.ignoreSelectAlert[GameSeting.PopViewType.ADCouponsConfig] = 1;
    Manager.vo.knapsackVo.setVal(Item.adcoupons_out, 3);
    page().loadItem(1);
    await stage.frame();
    for (let i = 0; i < 3; i++) await stage.tap(page().btnSweepingAd);
    expect(held(Item.adcoupons_out)).toBe(2);
  });
});

describe('more energy', () => {
  const open = async () => {
    UIManager.Open(GET_ENERGY);
    await stage.seconds(1);
    return UIManager.getView<M20_Pop_GetEnergy>(GET_ENERGY)!;
  };

  it('is sold above every limit, once a tap, and so many times a day', async () => {
    Manager.vo.knapsackVo.setVal(Item.Diamond, 1000);
    for (let i = 0; i < 4; i++) {
      const { costgray } = await open();
      await stage.tap(costgray);
      await stage.tap(costgray);
      await stage.seconds(1);
    }
    expect([held(Item.Energy), held(Item.Diamond)]).toEqual([75, 550]);
  });

  it('costs what the player has', async () => {
    progress.dailyAdpack.setVal('energycoin', 3);
    Manager.vo.knapsackVo.setVal(Item.Diamond, 149);
    await stage.tap((await open()).costgray);
    expect([held(Item.Energy), held(Item.Diamond), progress.dailyAdpack.has('energycoin')]).toEqual([
      30, 149, 3,
    ]);
  });
});

describe('a challenge', () => {
  const enter = async (name: string) => {
    menu().showTab(Tab.Activity);
    await stage.seconds(1);
    const view = UIManager.getView<M20_PrePare_Activity>(`${PAGES}Activity`)!;
    const item = view.list.children.find((each) => each.getComByChild(Label, 'name')?.string === name)!;
    await press(item.getChildByName('btn')!);
  };

  it('is paid for once, while it has tries left and is open', async () => {
    await enter('神龙之战');
    expect([started, held(Item.Energy)]).toEqual([[10000], 28]);
    Notifier.send(ListenID.Fight_BackToMain);
    await stage.seconds(1);
    await enter('熔岩蛇龙');
    Manager.challenges!.dayOf(2)!.cgNum = 0;
    await enter('神龙之战');
    expect([started, held(Item.Energy)]).toEqual([[10000], 28]);
  });
});

it('tells of a weapon that a chapter has won', async () => {
  const notice = 'ui/ModeBackpackHero/M20_Pop_NewEquipUnlock';
  for (let chapter = 1; chapter <= 7; chapter++) Manager.leveMgr.setLvMaxRound(chapter, 100, true);
  await stage.seconds(1);
  UIManager.cleanQueue();
  if (UIManager.getView(notice)) UIManager.Close(notice);
  await stage.seconds(1);
  Manager.leveMgr.setLvMaxRound(8, 100, true);
  await stage.seconds(1);
  expect([progress.checkIsUnlock({ id: 1010 }), !!UIManager.getView(notice)]).toEqual([1, true]);
  UIManager.Close(notice);
  await stage.seconds(1);
  // One that rewards bring waits until they have been seen.
  const { id, Count } = Cfg.RoleUnlock.find({
    type: RoleKind.Equipment,
    isShow: 1,
    unlock: UnlockBy.Fragments,
  })!;
  Notifier.send(ListenID.Item_GetReward, [{ id, num: Count }]);
  await stage.seconds(1);
  expect(!!UIManager.getView(notice)).toBe(false);
  UIManager.Close(REWARDS);
  await stage.seconds(1);
  expect(!!UIManager.getView(notice)).toBe(true);
  UIManager.Close(notice);
});

it('shows rewards one every 0.2 s, and each is there as soon', async () => {
  Notifier.send(
    ListenID.Item_GetReward,
    [Item.Coin, Item.Diamond, Item.Energy].map((id) => ({ id, num: 1 })),
  );
  const begun: number[] = [];
  const there: number[] = [];
  for (let frame = 0; frame < 120 && !there[2]; frame++) {
    await stage.frame();
    const view = UIManager.getView<M20_Pop_GameRewardView>(REWARDS);
    view?.rewards.children.forEach(({ children: [cell] }, i) => {
      if (cell?.opacity > 0) begun[i] ??= frame;
      if (cell?.opacity === 255) there[i] ??= frame;
    });
  }
  UIManager.Close(REWARDS);
  expect(Math.abs(begun[2] - begun[0] - 24)).toBeLessThanOrEqual(2);
  for (const i of [0, 1, 2]) expect(there[i] - begun[i]).toBeLessThanOrEqual(12);
});

it('stays on a harder chapter that was won, and leads to the boxes of all others', () => {
  const card = () => page().curSelectPass.lvid;
  const marks = () => [page().leftnode, page().diffRedpoint, page().rightnode].map(({ active }) => active);
  for (let chapter = 1; chapter <= 8; chapter++) {
    Manager.leveMgr.setLvMaxRound(chapter, 100, true);
    for (let i = 0; i < 3; i++) Manager.leveMgr.setLvRewardData(chapter, i);
  }
  page().loadItem(1002);
  Manager.leveMgr.setLvMaxRound(1002, 100, true);
  menu().node.active = false;
  menu().node.active = true;
  expect([card(), marks()]).toEqual([1002, [false, false, false]]);
  page().loadItem(9);
  expect(marks()).toEqual([true, false, false]);
  page().toBox(null, '-1');
  expect(card()).toBe(1002);
  page().selectDiff(1);
  expect(marks()).toEqual([false, true, false]);
});
