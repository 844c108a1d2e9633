import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { Label, type Node } from '#engine';
import { CallID } from '#game/CallID';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { RoleType, UnlockMethod } from '#game/config/RoleUnlockCfg';
import { isFightPausedByView } from '#game/framework/fightPause';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import type { M20_Pop_GetEnergy } from '#game/module/lobby/energy/M20_Pop_GetEnergy';
import type { M20_PrePare_Activity } from '#game/module/lobby/M20_PrePare_Activity';
import type { M20_PrePare_Fight } from '#game/module/lobby/M20_PrePare_Fight';
import type { M20_Pop_GameRewardView } from '#game/module/lobby/notices/M20_Pop_GameRewardView';
import { createSignInViewArgs } from '#game/module/lobby/signIn/signInRewards';
import { Tab } from '#game/module/lobby/tabs';
import { startLevel } from '#game/module/moreGames/startLevel';
import { NotifyID } from '#game/NotifyID';
import { type AdResultCallback, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { createGameWithLobby, getItemCount, openLobbyAsNewPlayer, progress } from './createGameWithLobby';

const game = await createGameWithLobby();
const LOBBY_PAGE_PATH_PREFIX = 'ui/ModeBackpackHero/M20_PrePare_';
const ENERGY_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_GetEnergy';
const RESULT_VIEW_PATH = 'ui/ModeChains/M33_Pop_GameEnd';
const REWARD_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_GameRewardView';
const SIGN_IN_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_SignIn';
const SUBSCRIPTION_VIEW_PATH = 'ui/shop/Shop_SubscribeView';
const NEW_EQUIPMENT_VIEW_PATH = 'ui/ModeBackpackHero/M20_Pop_NewEquipUnlock';
const createArgsForNewEquipmentView = () => MVC.openArgs().setParam({ id: 1000 });
const MINI_GAMES_VIEW_PATH = 'ui/setting/MiniGameView';

/** Ids of the levels for which a fight was requested. The tests don't open these fights. */
const startedLevelIds: number[] = [];
const getLobbyMenu = () => Notifier.call(CallID.M20_GetMenuView)!;
const getFightPage = () => UIManager.getView<M20_PrePare_Fight>(`${LOBBY_PAGE_PATH_PREFIX}Fight`)!;
const winChaptersUpTo = (last: number) => {
  for (let chapter = 1; chapter <= last; chapter++) Manager.leveMgr.setLvMaxRound(chapter, 100, true);
};
const setEnergy = (energy: number) => Manager.vo.knapsackVo.setVal(Item.Energy, energy);
const getVisibleTipTexts = () =>
  UIManager.layerRoots(MVC.eUILayer.Guide)
    .getComponentsInChildren(Label)
    .filter(({ node }) => node.activeInHierarchy)
    .map(({ string }) => string);

/** Clicks a button twice without a pause, as impatient players do. */
async function doubleTap(node: Node): Promise<void> {
  for (let i = 0; i < 2; i++) node.emit('click');
  await game.runSeconds(0.5);
}

/**
 * Hides the lobby and shows it again, as a fight does. If `isFightOver` is false, another fight follows immediately.
 */
async function returnToLobby(isFightOver = true): Promise<void> {
  const lobbyContainer = getLobbyMenu().node.parent!;
  lobbyContainer.active = false;
  if (isFightOver) Notifier.send(ListenID.Fight_BackToMain);
  await game.runFrame();
  lobbyContainer.active = true;
  await game.runSeconds(1);
}

beforeAll(() => {
  // Record requested fights instead of opening them, because only the requests and their costs matter here.
  const { Open } = UIManager;
  UIManager.Open = (path, args) => {
    if (path.endsWith('FightScene')) startedLevelIds.push((args!.param as { id: number }).id);
    else Open.call(UIManager, path, args);
  };
});
beforeEach(async () => {
  await openLobbyAsNewPlayer(game);
  startedLevelIds.length = 0;
  setEnergy(30);
});
afterAll(() => game.end());

it('the hero appears beside the start button as soon as the network is back and his skeleton is loaded', async () => {
  const { hero } = getFightPage();
  const { roleId } = progress.cutUseRole;
  const [first, second] = Cfg.RoleUnlock.filter({ type: RoleType.Hero });
  const load = game.loadInterceptor.hold(second.uiSpine!);
  load.fail('offline');
  progress.useRole(second.id);
  getFightPage().resetview();
  await game.runSeconds(5);
  expect([roleId, hero.skeletonData?.path]).toEqual([first.id, first.uiSpine]);
  load.release();
  await game.runSeconds(5);
  expect(hero.skeletonData?.path).toBe(second.uiSpine);
  progress.useRole(first.id);
  getFightPage().resetview();
});

it("the chapter card is empty while its picture is loading, instead of showing another chapter's", async () => {
  const { passImg } = getFightPage();
  const load = game.loadInterceptor.hold('img/lv/2');
  getFightPage().pageChange(null, '1');
  expect(passImg.spriteFrame).toBeNull();
  load.release();
  await game.runUntilIdle();
  expect(passImg.spriteFrame?.path).toBe('img/lv/2');
  getFightPage().pageChange(null, '-1');
  expect(passImg.spriteFrame?.path).toBe('img/lv/1');
});

it("a fight doesn't wait for views that were loading in the lobby, and rewards are announced when the player is back", async () => {
  const views = [
    `${LOBBY_PAGE_PATH_PREFIX}Activity`,
    RESULT_VIEW_PATH,
    REWARD_VIEW_PATH,
    'ui/setting/SettingView',
  ];
  const loads = views.map((path) => game.loadInterceptor.hold(path));
  const requestedViews = () => views.filter((path) => UIManager.isOpenOrLoading(path));
  getFightPage().onBtn(null, 'sweeping');
  Notifier.send(ListenID.Item_GetReward, [{ id: Item.Coin, num: 1 }]);
  getLobbyMenu().showTab(Tab.Activity);
  getFightPage().onBtn(null, 'openSetting');
  await game.runSeconds(0.2);
  expect(requestedViews()).toEqual(views);
  getFightPage().onBtn(null, 'mode_33');
  await game.runSeconds(0.5);
  for (const load of loads) load.release();
  expect([startedLevelIds, UIManager.isBlockedByLoading, requestedViews(), getLobbyMenu().curmenu]).toEqual([
    [1],
    false,
    [],
    'Fight',
  ]);
  await returnToLobby();
  for (const path of [REWARD_VIEW_PATH, RESULT_VIEW_PATH]) {
    expect(requestedViews()).toEqual([path]);
    UIManager.Close(path);
    await game.runSeconds(1);
  }
});

it.each([
  ["a sweep's result", RESULT_VIEW_PATH, () => getFightPage().onBtn(null, 'sweeping')],
  ['the sign-in', SIGN_IN_VIEW_PATH, () => UIManager.OpenInQueue(SIGN_IN_VIEW_PATH, createSignInViewArgs())],
  [
    'a sign-in requested by the player',
    SIGN_IN_VIEW_PATH,
    () => UIManager.Open(SIGN_IN_VIEW_PATH, createSignInViewArgs()),
  ],
  ['the subscription offer', SUBSCRIPTION_VIEW_PATH, () => UIManager.OpenInQueue(SUBSCRIPTION_VIEW_PATH)],
  [
    'a new piece of equipment',
    NEW_EQUIPMENT_VIEW_PATH,
    () => UIManager.OpenInQueue(NEW_EQUIPMENT_VIEW_PATH, createArgsForNewEquipmentView()),
  ],
] as const)(
  '%s that opens just before a fight is closed for the fight, and opens again when the player is back',
  async (_what, path, open) => {
    open();
    await game.runSeconds(0.2);
    const { param } = UIManager.getView(path)!;
    getFightPage().onBtn(null, 'mode_33');
    await game.runSeconds(1);
    expect([startedLevelIds, UIManager.isOpenOrLoading(path)]).toEqual([[1], false]);
    await returnToLobby();
    expect(UIManager.getView(path)!.param).toBe(param);
    UIManager.Close(path);
  },
);

it("a view that loads late doesn't open over a fight, but opens when the player is back", async () => {
  const load = game.loadInterceptor.hold(SIGN_IN_VIEW_PATH);
  UIManager.OpenInQueue(SIGN_IN_VIEW_PATH, createSignInViewArgs());
  // This view belongs to a fight that is over when the player is back in the lobby, so it must not open there.
  UIManager.OpenInQueue('ui/ModeBackpackHero/M20_Pop_CoutinueFight');
  UIManager.OpenInQueue(ENERGY_VIEW_PATH);
  await game.runSeconds(0.2);
  getFightPage().onBtn(null, 'mode_33');
  await game.runSeconds(0.5);
  load.release();
  await game.runSeconds(1);
  expect([
    startedLevelIds,
    UIManager.getView(SIGN_IN_VIEW_PATH),
    UIManager.getView(ENERGY_VIEW_PATH),
  ]).toEqual([[1], null, null]);
  await returnToLobby(false);
  expect(UIManager.getView(SIGN_IN_VIEW_PATH)).toBeNull();
  await returnToLobby();
  expect(UIManager.getView(SIGN_IN_VIEW_PATH)).not.toBeNull();
  UIManager.Close(SIGN_IN_VIEW_PATH);
  await game.runSeconds(1);
  expect(UIManager.getView(ENERGY_VIEW_PATH)).not.toBeNull();
});

it('a purchase that the store only confirms during a fight pauses the fight until the player has seen the goods', async () => {
  getFightPage().onBtn(null, 'mode_33');
  await game.runSeconds(1);
  Notifier.send(ListenID.Item_GetReward, [{ id: Item.Coin, num: 1 }]);
  await game.runSeconds(0.5);
  expect([startedLevelIds, isFightPausedByView()]).toEqual([[1], true]);
  UIManager.Close(REWARD_VIEW_PATH);
  await game.runSeconds(0.5);
  expect(isFightPausedByView()).toBe(false);
});

it('a pop-up that the player has opened just before a fight pauses the fight until it is closed', async () => {
  const onPauseChanged = vi.fn();
  UIManager.Open(ENERGY_VIEW_PATH);
  await game.runSeconds(0.5);
  getFightPage().onBtn(null, 'mode_33');
  await game.runSeconds(1);
  expect([startedLevelIds, isFightPausedByView()]).toEqual([[1], true]);
  Notifier.addListener(ListenID.Fight_SetPause, onPauseChanged);
  UIManager.Close(ENERGY_VIEW_PATH);
  await game.runSeconds(1);
  Notifier.removeListener(ListenID.Fight_SetPause, onPauseChanged);
  expect([onPauseChanged.mock.calls, isFightPausedByView()]).toEqual([[[false]], false]);
});

it('a list from which the player starts a level is not shown again after the level', async () => {
  UIManager.OpenInQueue(MINI_GAMES_VIEW_PATH);
  await game.runSeconds(0.5);
  void startLevel(Cfg.MiniGameLv.find({ type: Game.Mode.CHAINS })!);
  await game.runSeconds(1);
  expect([startedLevelIds.length, UIManager.isOpenOrLoading(MINI_GAMES_VIEW_PATH)]).toEqual([1, false]);
  await returnToLobby();
  expect(UIManager.isOpenOrLoading(MINI_GAMES_VIEW_PATH)).toBe(false);
});

it('the result of a fight is not shown in the lobby after the next fight', async () => {
  getLobbyMenu().node.parent!.active = false;
  UIManager.StoreInQueue(RESULT_VIEW_PATH);
  void startLevel(Cfg.MiniGameLv.find({ type: Game.Mode.CHAINS })!);
  await game.runSeconds(1);
  UIManager.queue.length = 0;
  await returnToLobby();
  expect(UIManager.isOpenOrLoading(RESULT_VIEW_PATH)).toBe(false);
});

describe('the start button', () => {
  const tapStartTwice = async () => {
    for (let i = 0; i < 2; i++) getFightPage().onBtn(null, 'mode_33');
    await game.runSeconds(0.5);
  };

  it('costs the energy for the level on the card only once, no matter how often it is tapped', async () => {
    setEnergy(2);
    await tapStartTwice();
    expect([startedLevelIds, getItemCount(Item.Energy)]).toEqual([[1], 0]);
  });

  it('starts the level for which it was tapped, even if the card then shows a locked one', async () => {
    getFightPage().onBtn(null, 'mode_33');
    getFightPage().pageChange(null, '1');
    await game.runSeconds(0.5);
    getFightPage().pageChange(null, '-1');
    expect(startedLevelIds).toEqual([1]);
  });

  it("costs nothing if there isn't enough energy, and offers more", async () => {
    setEnergy(1);
    await tapStartTwice();
    expect([startedLevelIds, getItemCount(Item.Energy), getVisibleTipTexts()]).toEqual([
      [],
      1,
      expect.arrayContaining(['体力不足']),
    ]);
    expect(UIManager.isOpenOrLoading(ENERGY_VIEW_PATH)).toBe(true);
  });

  it('opens the equipment page if an equipment slot is empty', async () => {
    progress.UnAssembleEquip(1000);
    await tapStartTwice();
    progress.AssembleEquip(1000);
    expect([startedLevelIds, getItemCount(Item.Energy), getLobbyMenu().curmenu]).toEqual([[], 30, 'Equip']);
  });

  it("costs nothing for a mode that doesn't exist yet", async () => {
    getFightPage().onBtn(null, 'mode_3');
    await game.runSeconds(0.2);
    expect([Game.getCutMode(), getItemCount(Item.Energy), getVisibleTipTexts()]).toEqual([
      Game.Mode.NONE,
      30,
      expect.arrayContaining(['敬请期待']),
    ]);
  });
});

it('the button for the tasks is only visible if tapping it has an effect', async () => {
  const button = getFightPage().node.getChildByPath('content/RightBox/btn_task')!;
  expect(button.active).toBe(Notifier.isExist(ListenID.Task_OpenMainView));
  const openTasks = vi.fn();
  Notifier.addListener(ListenID.Task_OpenMainView, openTasks);
  Notifier.send(ListenID.Main_ResetView);
  await game.runFrame();
  await game.tap(button);
  Notifier.removeListener(ListenID.Task_OpenMainView, openTasks);
  expect(openTasks).toHaveBeenCalledTimes(1);
});

describe('the tabs', () => {
  it("don't change if a page is still locked", async () => {
    const [role, fight] = [Tab.Role, Tab.Fight].map((tab) => getLobbyMenu().toggleContainer.toggleItems[tab]);
    await game.tap(role.node);
    expect([getLobbyMenu().curmenu, fight.isChecked, role.isChecked]).toEqual(['Fight', true, false]);
    expect(getVisibleTipTexts()).toContain('背包战斗：通关第3章解锁');
  });

  it('cover the old page only when the new one is loaded', async () => {
    const { menulist, toggleContainer, tweenbg } = getLobbyMenu();
    const load = game.loadInterceptor.hold(`${LOBBY_PAGE_PATH_PREFIX}Shop`);
    await game.tap(toggleContainer.toggleItems[Tab.Shop].node);
    await game.runSeconds(0.1);
    expect(tweenbg.active).toBe(false);
    load.release();
    while (!menulist.some(({ name }) => name === 'Shop')) await game.runFrame();
    await game.runFrame();
    expect(tweenbg.active).toBe(true);
  });

  it('show one page at a time', async () => {
    await game.tap(getLobbyMenu().toggleContainer.toggleItems[Tab.Activity].node);
    await game.runSeconds(1);
    const shown = getLobbyMenu().menulist.filter(({ view }) => view.active);
    expect(shown.map(({ name }) => name)).toEqual(['Activity']);
  });

  it.each([6, 15])(
    'make the screen flash at most three times per second if one is tapped every %i frames',
    async (tapInterval) => {
      const { toggleContainer, tweenbg } = getLobbyMenu();
      getLobbyMenu().showTab(Tab.Equip);
      await game.runSeconds(1);
      let flashCount = 0;
      for (let i = 0; i < 120 / tapInterval; i++) {
        await game.tap(toggleContainer.toggleItems[i % 2 ? Tab.Equip : Tab.Fight].node);
        expect(tweenbg.active).toBe(true);
        for (let frame = 2; frame < tapInterval; frame++) {
          const wasCovered = tweenbg.opacity === 255;
          await game.runFrame();
          if (wasCovered && tweenbg.opacity < 255) flashCount++;
        }
      }
      expect(flashCount).toBeLessThanOrEqual(6);
    },
  );
});

describe('the chapter card', () => {
  it('opens each progress box only once', async () => {
    Manager.leveMgr.setLvMaxRound(1, 60, false);
    getFightPage().loadItem(1);
    const coins = getItemCount(Item.Coin);
    const boxes = getFightPage().boxnode.children;
    for (const box of boxes) await doubleTap(box);
    expect(boxes.map((box) => box.getComByChild(Label, 'wave')!.string)).toEqual(['25%', '50%', '100%']);
    expect(getItemCount(Item.Coin) - coins).toBe(300);
    expect(getFightPage().talk.active).toBe(true);
  });

  it('shows what is in a box until the player taps elsewhere', async () => {
    getFightPage().loadItem(36);
    const [box] = getFightPage().boxnode.children;
    await game.tap(box);
    expect(getFightPage().talk.active).toBe(true);
    const { x, y } = getFightPage().btn_start.getWorldBounds();
    await game.tap({ x, y: y - 60 });
    expect(getFightPage().talk.active).toBe(false);
    getFightPage().setInfo();
  });

  it('shows the next chapter after a win', async () => {
    getFightPage().loadItem(1);
    Manager.leveMgr.setLvMaxRound(1, 100, true);
    getLobbyMenu().node.active = false;
    getLobbyMenu().node.active = true;
    expect(getFightPage().curSelectPass.lvid).toBe(2);
  });

  it('locks the harder versions until their chapter is won', () => {
    const lockText = () => (getFightPage().btn_start.active ? '' : getFightPage().unlockinfo.string);
    getFightPage().loadItem(1);
    getFightPage().selectDiff(2);
    expect([getFightPage().curSelectPass.lvid, lockText()]).toEqual([1001, '通关第6章后解锁']);
    winChaptersUpTo(6);
    getFightPage().loadItem(1001);
    expect(lockText()).toBe('');
    getFightPage().loadItem(1007);
    expect(lockText()).toBe('通关普通关卡后解锁');
  });

  it('gives the reward of a sweep before it shows the result, and offers sweeps for energy and then for ads until none is left', async () => {
    winChaptersUpTo(1);
    const sweeps = Manager.leveMgr.vo.dailyData;
    Object.assign(sweeps, { sweep_count: 1, sweep_count_ad: 1 });
    const sweep = async () => {
      const { btnSweeping, btnSweepingAd } = getFightPage();
      const offered = [btnSweeping, btnSweepingAd].flatMap(({ active, name }) => (active ? name : []));
      const coins = getItemCount(Item.Coin);
      for (let i = 0; i < 2; i++) getFightPage().onBtn(null, 'sweeping');
      const grantedCoins = getItemCount(Item.Coin) - coins;
      await game.runSeconds(2);
      if (UIManager.getView(RESULT_VIEW_PATH)) UIManager.Close(RESULT_VIEW_PATH);
      await game.runSeconds(1);
      return [offered, grantedCoins, getItemCount(Item.Coin) - coins, getItemCount(Item.Energy)];
    };
    getFightPage().loadItem(1);
    expect(await sweep()).toEqual([['btnSweeping'], 100, 100, 28]);
    expect(await sweep()).toEqual([['btnSweepingAd'], 100, 100, 28]);
    expect(await sweep()).toEqual([[], 0, 0, 28]);
  });

  it('offers the additional sweeps of a card as soon as the player has bought it', () => {
    winChaptersUpTo(1);
    Object.assign(Manager.leveMgr.vo.dailyData, { sweep_count: 0, sweep_count_ad: 0 });
    getFightPage().loadItem(1);
    Notifier.send(ListenID.Shop_BuyCharge, Cfg.PayShop.get(201)!);
    expect(getFightPage().btnSweeping.active).toBe(true);
  });

  it('gives the reward for the chapter whose sweep was tapped, and takes no energy, even if the card shows another chapter and a new day begins before the ad ends', async () => {
    let reportAdResult: AdResultCallback | undefined;
    const video = vi.spyOn(quorinSdk, 'showVideoAD').mockImplementation((done) => {
      reportAdResult = done;
    });
    winChaptersUpTo(1);
    Object.assign(Manager.leveMgr.vo.dailyData, { sweep_count: 0, sweep_count_ad: 1 });
    getFightPage().loadItem(1);
    await game.runFrame();
    const coins = getItemCount(Item.Coin);
    await game.tap(getFightPage().btnSweepingAd);
    getFightPage().loadItem(5);
    game.currentTimeMs += 86_400_000;
    Notifier.send(NotifyID.Time_NewDay);
    reportAdResult!(VideoAdCode.COMPLETE);
    expect([getItemCount(Item.Coin) - coins, getItemCount(Item.Energy)]).toEqual([100, 30]);
    expect(Manager.leveMgr.vo.dailyData).toMatchObject({ sweep_count: 3, sweep_count_ad: 1 });
    video.mockRestore();
  });

  it('takes only one coupon for a sweep, no matter how often it is tapped while the result is loading', async () => {
    winChaptersUpTo(1);
    Object.assign(Manager.leveMgr.vo.dailyData, { sweep_count: 0, sweep_count_ad: 2 });
    Manager.vo.userVo.dailyData.ignoreSelectAlert[GameSeting.PopViewType.ADCouponsConfig] = 1;
    Manager.vo.knapsackVo.setVal(Item.adcoupons_out, 3);
    getFightPage().loadItem(1);
    await game.runFrame();
    const resultLoad = game.loadInterceptor.hold(RESULT_VIEW_PATH);
    for (let i = 0; i < 3; i++) {
      await game.tap(getFightPage().btnSweepingAd);
      await game.runSeconds(1);
    }
    resultLoad.release();
    expect(getItemCount(Item.adcoupons_out)).toBe(2);
  });
});

describe('more energy', () => {
  const open = async () => {
    UIManager.Open(ENERGY_VIEW_PATH);
    await game.runSeconds(1);
    return UIManager.getView<M20_Pop_GetEnergy>(ENERGY_VIEW_PATH)!;
  };

  it('can be bought beyond the energy limit, once per tap and a limited number of times per day', async () => {
    Manager.vo.knapsackVo.setVal(Item.Diamond, 1000);
    for (let i = 0; i < 4; i++) {
      const { costgray } = await open();
      await game.tap(costgray);
      await game.tap(costgray);
      await game.runSeconds(1);
    }
    expect([getItemCount(Item.Energy), getItemCount(Item.Diamond)]).toEqual([75, 550]);
  });

  it("can't be bought without enough diamonds", async () => {
    progress.dailyAdpack.setVal('energycoin', 3);
    Manager.vo.knapsackVo.setVal(Item.Diamond, 149);
    await game.tap((await open()).costgray);
    expect([
      getItemCount(Item.Energy),
      getItemCount(Item.Diamond),
      progress.dailyAdpack.has('energycoin'),
    ]).toEqual([30, 149, 3]);
  });
});

describe('a challenge', () => {
  const startChallenge = async (name: string) => {
    getLobbyMenu().showTab(Tab.Activity);
    await game.runSeconds(1);
    const view = UIManager.getView<M20_PrePare_Activity>(`${LOBBY_PAGE_PATH_PREFIX}Activity`)!;
    const item = view.list.children.find((each) => each.getComByChild(Label, 'name')?.string === name)!;
    await doubleTap(item.getChildByName('btn')!);
  };

  it('costs energy only once, and only while it is unlocked and has attempts left', async () => {
    winChaptersUpTo(6);
    await startChallenge('神龙之战');
    expect([startedLevelIds, getItemCount(Item.Energy)]).toEqual([[10000], 28]);
    Notifier.send(ListenID.Fight_BackToMain);
    await game.runSeconds(1);
    await startChallenge('熔岩蛇龙');
    Manager.challenges!.getChallengeState(2)!.cgNum = 0;
    await startChallenge('神龙之战');
    expect([startedLevelIds, getItemCount(Item.Energy)]).toEqual([[10000], 28]);
  });
});

it('announces a weapon that a chapter has unlocked', async () => {
  const noticeView = 'ui/ModeBackpackHero/M20_Pop_NewEquipUnlock';
  winChaptersUpTo(7);
  await game.runSeconds(1);
  UIManager.cleanQueue();
  if (UIManager.getView(noticeView)) UIManager.Close(noticeView);
  await game.runSeconds(1);
  Manager.leveMgr.setLvMaxRound(8, 100, true);
  await game.runSeconds(1);
  expect([progress.checkIsUnlock({ id: 1010 }), !!UIManager.getView(noticeView)]).toEqual([1, true]);
  UIManager.Close(noticeView);
  await game.runSeconds(1);
  // A weapon that comes from a reward is only announced after the reward view is closed.
  const { id, Count } = Cfg.RoleUnlock.find({
    type: RoleType.Equipment,
    isShow: 1,
    unlock: UnlockMethod.Fragments,
  })!;
  Notifier.send(ListenID.Item_GetReward, [{ id, num: Count }]);
  await game.runSeconds(1);
  expect(!!UIManager.getView(noticeView)).toBe(false);
  UIManager.Close(REWARD_VIEW_PATH);
  await game.runSeconds(1);
  expect(!!UIManager.getView(noticeView)).toBe(true);
  UIManager.Close(noticeView);
});

it('shows all rewards, even if one arrives while an announcement is open between two others', async () => {
  const grant = (num: number) => Notifier.send(ListenID.Item_GetReward, [{ id: Item.Coin, num }]);
  const shownAmounts: number[] = [];
  const closePopUp = async (path: string) => {
    await game.runSeconds(0.5);
    const view = UIManager.getView<M20_Pop_GameRewardView>(path)!;
    if (path === REWARD_VIEW_PATH) shownAmounts.push(view.param.data[0].num);
    UIManager.Close(path);
    await game.runSeconds(0.5);
  };
  grant(1);
  UIManager.OpenInQueue(NEW_EQUIPMENT_VIEW_PATH, createArgsForNewEquipmentView());
  grant(2);
  await closePopUp(REWARD_VIEW_PATH);
  grant(3);
  await closePopUp(NEW_EQUIPMENT_VIEW_PATH);
  await closePopUp(REWARD_VIEW_PATH);
  await closePopUp(REWARD_VIEW_PATH);
  expect(shownAmounts).toEqual([1, 2, 3]);
});

it('fades in one reward every 0.2 seconds, and each reward is fully visible within that time', async () => {
  Notifier.send(
    ListenID.Item_GetReward,
    [Item.Coin, Item.Diamond, Item.Energy].map((id) => ({ id, num: 1 })),
  );
  const firstVisibleFrames: number[] = [];
  const fullyVisibleFrames: number[] = [];
  for (let frame = 0; frame < 120 && !fullyVisibleFrames[2]; frame++) {
    await game.runFrame();
    const view = UIManager.getView<M20_Pop_GameRewardView>(REWARD_VIEW_PATH);
    view?.rewards.children.forEach(({ children: [cell] }, i) => {
      if (cell?.opacity > 0) firstVisibleFrames[i] ??= frame;
      if (cell?.opacity === 255) fullyVisibleFrames[i] ??= frame;
    });
  }
  UIManager.Close(REWARD_VIEW_PATH);
  expect(Math.abs(firstVisibleFrames[2] - firstVisibleFrames[0] - 24)).toBeLessThanOrEqual(2);
  for (const i of [0, 1, 2]) expect(fullyVisibleFrames[i] - firstVisibleFrames[i]).toBeLessThanOrEqual(12);
});

it('the chapter card stays on a harder chapter after a win, and marks neighbouring chapters with unopened boxes', () => {
  const getSelectedChapter = () => getFightPage().curSelectPass.lvid;
  const getBadgeStates = () =>
    [getFightPage().leftnode, getFightPage().rightnode].map(({ active }) => active);
  winChaptersUpTo(8);
  for (const chapter of [1, 2, 3]) {
    for (let i = 0; i < 3; i++) Manager.leveMgr.setLvRewardData(chapter, i);
  }
  getFightPage().loadItem(1002);
  Manager.leveMgr.setLvMaxRound(1002, 100, true);
  getLobbyMenu().node.active = false;
  getLobbyMenu().node.active = true;
  expect([getSelectedChapter(), getBadgeStates()]).toEqual([1002, [false, false]]);
  getFightPage().selectDiff(1);
  expect(getSelectedChapter()).toBe(2);
  getFightPage().pageChange(null, '1');
  expect(getBadgeStates()).toEqual([false, true]);
  getFightPage().loadItem(9);
  expect(getBadgeStates()).toEqual([true, false]);
});
