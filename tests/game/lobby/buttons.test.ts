/*
 * Opens lobby screens and pop-ups, taps their buttons as a player would, and compares the
 * resulting stock, progress or requested fight with a table. A wrapper around `UIManager.Open`,
 * installed once, notes which pop-ups have been opened and records fights instead of starting
 * them. `tapButton` relies on that record to find the screen in front. Before each test, pop-ups
 * are closed and the main currencies are set back, as all rows share one game and one player.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { Button, type Node, ScrollView } from '#engine';
import { CallID } from '#game/CallID';
import { ButtonBase } from '#game/component/UI/ButtonBase';
import { Cfg } from '#game/config/Cfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Mode } from '#game/config/modes';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import '#game/launch/modes/ModeBackpackHero';
import '#game/launch/modes/ModeMaterial';
import '#game/launch/modes/ModeThrowingKnife';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { PassType } from '#game/module/lobby/PassType';
import { type Challenge, getChallenge } from '#game/module/lobby/runs/challenges';
import { AD_COUPON_OFFER_ID } from '#game/module/lobby/shop/offers';
import { startPurchase } from '#game/module/lobby/shop/startPurchase';
import { Tab } from '#game/module/lobby/tabs';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import {
  createGameWithLobby,
  getItemCount,
  progress,
  simulateLogin,
} from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

const VIEW_FOLDER = 'ui/ModeBackpackHero/';
const BOX_VIEW_PATH = `${VIEW_FOLDER}M20_Pop_GetBox`;
const [HERO_ID, OTHER_HERO_ID] = [3000, 3001];
const ENERGY = 30;
const DIAMONDS = 1000;

/** Paths of the pop-ups that a test has opened. */
const openedPopupPaths = new Set<string>();
/** Parameters of the requested fights. The tests don't open these fights. */
const requestedFightParams: unknown[] = [];
/**
 * Filled in `beforeAll`, since the progress of the challenges is looked up after the login.
 */
let scoreRun: Challenge['progress'];
let coinRun: Challenge['progress'];
const getDisplayedLevelId = () => UIManager.getView(`${VIEW_FOLDER}M20_PrePare_Fight`)!.curSelectPass.lvid;
const getFragmentCount = () => progress.fragmentsPack.getList().reduce((sum, { num }) => sum + num, 0);

beforeAll(async () => {
  simulateLogin();
  Manager.vo.userVo.guideIndex = 17;
  [scoreRun, coinRun] = [PassType.Challenge, PassType.ChallengeCoin].map(
    (type) => getChallenge(type).progress,
  );
  // The Score Run starts without attempts, so its row in the table has to get one first.
  scoreRun.cgNum = 0;
  scoreRun.cgBuffList = [3102, 3120];
  // Kills and coins of the best Coin Run.
  coinRun.data = [5, 70];
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await game.runUntilIdle();
  // The original function is kept for the wrapper, which has to call it with `UIManager` as
  // `this`.
  const { Open } = UIManager;
  UIManager.Open = (path, args) => {
    if (path.endsWith('FightScene')) requestedFightParams.push(args!.param);
    else Open.call(UIManager, path, args);
    // The lobby's own screens aren't pop-ups and are left out. A fight's path is noted although no
    // view opens for it, which is why users of this set first ask whether a view exists.
    if (!/bottombar|loading|PrePare/.test(path)) openedPopupPaths.add(path);
  };
});
beforeEach(async () => {
  // The ad reports both results within the call, so its reward doesn't depend on waiting.
  vi.spyOn(quorinSdk, 'showVideoAD').mockImplementation((onResult) => {
    onResult(VideoAdCode.SHOW_SUCCESS);
    onResult(VideoAdCode.COMPLETE);
  });
  Notifier.send(ListenID.Fight_BackToMain);
  // When a view closes, the next one in the queue opens, such as the announcement of a new piece of equipment.
  do {
    UIManager.cleanQueue();
    for (const path of openedPopupPaths) if (UIManager.getView(path)) UIManager.Close(path);
    // Cleared before time runs on, so whatever is in the set afterwards was opened by the closing
    // itself and needs another round.
    openedPopupPaths.clear();
    await game.runSeconds(1);
  } while (openedPopupPaths.size > 0);
  requestedFightParams.length = 0;
  Manager.leveMgr.vo.curPassLv = 9;
  const { knapsackVo } = Manager.vo;
  // Fixed stocks let the table state exact results, such as 30 + 10 energy or 1000 - 30 diamonds.
  knapsackVo.setVal(Item.Energy, ENERGY);
  knapsackVo.setVal(Item.Diamond, DIAMONDS);
  for (const item of [Item.Coin, Item.adcoupons_out]) knapsackVo.setVal(item, 0);
  for (const { id } of progress.fragmentsPack.getList()) progress.fragmentsPack.del(id);
});

/**
 * Returns a function, because the table is built before the game has been prepared by `beforeAll`;
 * the screen opens when the test calls it.
 */
const openTab = (tab: Tab) => () => Notifier.call(CallID.M20_GetMenuView)!.showTab(tab);
const openView = (path: string, param?: unknown) => () =>
  UIManager.Open(path, MVC.openArgs().setParam(param as never));

/**
 * Taps the first visible button with this name, click handler or click data. It belongs to the latest pop-up, or to the
 * lobby if there is none.
 */
async function tapButton(key: string): Promise<void> {
  // A set keeps the order of insertion, so the last path that still has a view is the latest
  // pop-up. Closed ones drop out through the empty array.
  const popups = [...openedPopupPaths].flatMap((path) => UIManager.getView(path) ?? []);
  const screen = (popups.at(-1) ?? Notifier.call(CallID.M20_GetMenuView)!).node;
  const buttons = [...screen.getComponentsInChildren(Button), ...screen.getComponentsInChildren(ButtonBase)];
  // A button in a hidden part of the screen is skipped. If nothing matches, taking `node` from
  // undefined throws, and the test fails here instead of tapping something else.
  const { node: button } = buttons.find(({ node, clickEvents }) => {
    const keys = clickEvents.flatMap(({ handler, customEventData }) => [handler, customEventData]);
    return node.activeInHierarchy && [node.name, ...keys].includes(key);
  })!;
  // Scrolls every list around the button without animation, so that the button is in sight when it
  // is tapped.
  for (let node: Node | null = button; node; node = node.parent)
    node.getComponent(ScrollView)?.scrollToNode(button, 0);
  await game.runFrame();
  await game.tap(button);
  // Leaves time for a pop-up to open or close, since the next key is searched for in whatever is
  // in front by then.
  await game.runSeconds(2);
}

// A row holds its title, the way to open the screen, the keys to tap in order, a function that
// reads the result, and the expected value. Results are read by a function because they exist only
// after the taps.
it.each<[what: string, open: () => void, buttons: string[], getResult: () => unknown, expected: unknown]>([
  ['gives the reward of the day', openView(`${VIEW_FOLDER}M20_Pop_SignIn`), ['Sign'], getFragmentCount, 40],
  [
    'gives energy for an ad',
    openView(`${VIEW_FOLDER}M20_Pop_GetEnergy`),
    ['adGet'],
    () => getItemCount(Item.Energy),
    ENERGY + 10,
  ],
  [
    "gives a hero's fragments for an ad",
    openView(`${VIEW_FOLDER}M20_Pop_RoleInfo`, MVC.openArgs().setParam({ roleid: HERO_ID })),
    ['getRoleFrag'],
    () => progress.fragmentsPack.has(HERO_ID) > 0,
    true,
  ],
  [
    'confirms the purchase of coupons for an ad',
    () => startPurchase(Cfg.BagShopItem.get(AD_COUPON_OFFER_ID)!, 1),
    ['buyIt'],
    () => getItemCount(Item.adcoupons_out) > 0,
    true,
  ],
  [
    'sells a box, which is opened and closed by two more taps',
    openTab(Tab.Shop),
    ['btnzsj', 'getReward', 'getReward'],
    () => [getItemCount(Item.Diamond), getFragmentCount() > 0, UIManager.isOpenOrLoading(BOX_VIEW_PATH)],
    [DIAMONDS - 30, true, false],
  ],
  [
    'sells the starter pack',
    openView('ui/shop/Shop_NewUserGift'),
    ['buy'],
    () => [getItemCount(Item.Coin), getItemCount(Item.Diamond)],
    [3000, DIAMONDS + 200],
  ],
  [
    'gives the coins of the best Coin Run again for an ad and an attempt',
    openView(`${VIEW_FOLDER}M20_ChallengeCoinView`),
    ['onSweepByVideo'],
    () => [getItemCount(Item.Coin), coinRun.cgNum],
    [70, 9],
  ],
  [
    "opens a box for the day's score",
    () => {
      // The score is set before the view opens, so the view already finds it when it is built.
      scoreRun.cgIntegral = 50;
      openView(`${VIEW_FOLDER}M20_ChallengeView`)();
    },
    ['box'],
    () => [scoreRun.cgReward, getItemCount(Item.Coin)],
    [[0], 300],
  ],
  [
    'starts a Score Run with one buff that the player has kept and one that was rerolled for an ad',
    () => {
      // The first tap adds an attempt and the run uses it, so `cgNum` ends at 0 again, with 30 - 5
      // energy left. The buff 3102 is locked and must reach the fight, while 3120 must be gone
      // from the second place. Its replacement is random, so any number is accepted.
      progress.rVo.curPassLv = 9;
      openView(`${VIEW_FOLDER}M20_ChallengeView`)();
    },
    ['onClickAddChallengeNum', 'onClickOpenGame', 'onClickLock', 'onAdReset', 'onClickOpenGame'],
    () => [requestedFightParams, getItemCount(Item.Energy), scoreRun.cgNum, scoreRun.cgBuffList[1] === 3120],
    [[{ Lv: 9999, Buff: [3102, expect.any(Number)], PassType: PassType.Challenge }], ENERGY - 5, 0, false],
  ],
  ['shows the next chapter', openTab(Tab.Fight), ['pagerbtn'], getDisplayedLevelId, 11],
  [
    'shows a harder version of the chapter',
    () => {
      // The result is read from the view of the fight tab, so this tab has to be shown beneath the
      // pop-up.
      openTab(Tab.Fight)();
      openView('ui/ModeChains/M33_Pop_DiffSelectGeneral')();
    },
    ['2'],
    getDisplayedLevelId,
    1010,
  ],
  [
    'selects another hero',
    () => {
      // The second hero has to be owned before the tab opens, so that it can be chosen there.
      progress.unlockRole(OTHER_HERO_ID);
      openTab(Tab.Role)();
    },
    ['showDropList', 'select'],
    () => progress.cutUseRole.roleId,
    OTHER_HERO_ID,
  ],
  [
    'starts a mini-game without a tab of its own',
    openView('ui/setting/MiniGameView'),
    ['entry', 'openGame'],
    () => requestedFightParams,
    [{ id: 300 }],
  ],
  [
    'starts a knife duel',
    openView('ui/setting/MoreGamesView', { pageIndex: Mode.THROWINGKNIFE }),
    ['btn_start'],
    () => requestedFightParams,
    [{ id: 1 }],
  ],
])('a tap on a button %s', async (_what, open, buttons, getResult, expected) => {
  // After loading has finished, the extra second lets the opening animation end before the first
  // tap.
  open();
  await game.runUntilIdle();
  await game.runSeconds(1);
  // The taps must run one after another: buying a box, for example, opens the view in which the
  // next two keys are found.
  for (const button of buttons) await tapButton(button);
  expect(getResult()).toEqual(expected);
});
