import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { director, MissingFileError } from '#engine';
import { CallID } from '#game/CallID';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { Tab } from '#game/module/lobby/tabs';
import { createGameWithLobby, getItemCount, simulateLogin } from '../progression/createGameWithLobby';

const game = await createGameWithLobby();
afterAll(() => game.end());

simulateLogin();
const { userVo, switchVo } = Manager.vo;
const LOBBY_VIEW_PATH = 'ui/bottombar/BottomBarView';

/** Parameters of the requested fights. The tests don't open these fights. */
const requestedFightParams: unknown[] = [];
const { Open } = UIManager;
UIManager.Open = (path, args) => {
  if (path.endsWith('FightScene')) requestedFightParams.push(args!.param);
  else Open.call(UIManager, path, args);
};

const enterLobby = async () => {
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await game.runUntilIdle();
};
const getLobbyMenu = () => Notifier.call(CallID.M20_GetMenuView);

beforeEach(async () => {
  userVo.guideIndex = 17;
  Notifier.send(ListenID.M20_GuideHandle, false);
  Notifier.send(ListenID.Fight_BackToMain);
  await game.runUntilIdle();
  UIManager.Close(LOBBY_VIEW_PATH);
  await game.runUntilIdle();
  game.storedEntries.clear();
  switchVo.m20guideToggle = [1, 1];
  director.languageCode = 'tc';
  requestedFightParams.length = 0;
  simulateLogin();
});

it("a new player gets to the lobby if the first fight can't be loaded", async () => {
  const heroLoads = game.loadInterceptor.hold('entity/fight/ModeChains/role');
  heroLoads.fail('offline');
  game.expectError('CHAINS could not be loaded');
  const onLeave = vi.fn();
  Notifier.addListener(ListenID.Fight_BackToMain, onLeave);
  await enterLobby();
  await game.runSeconds(5);
  heroLoads.release();
  expect([requestedFightParams, Game.getCutMode(), !!getLobbyMenu(), onLeave.mock.calls]).toEqual([
    [],
    Game.Mode.NONE,
    true,
    [],
  ]);
});

it('a new player is offered a reload only once if the code of the first fight no longer exists', async () => {
  const CONFIRM_VIEW_PATH = 'ui/common/alert/SelectAlert';
  game.expectError('CHAINS could not be loaded');
  Manager.code = { has: () => true, load: () => Promise.reject(new Error('gone')) };
  await enterLobby();
  await game.runSeconds(3);
  expect(UIManager.getView(CONFIRM_VIEW_PATH)).not.toBeNull();
  UIManager.Close(CONFIRM_VIEW_PATH);
  await game.runSeconds(1);
  expect([UIManager.isOpenOrLoading(CONFIRM_VIEW_PATH), !!getLobbyMenu()]).toEqual([false, true]);
  Manager.code = null;
});

it('the player is offered a reload if the menu no longer exists, and again when he taps the title screen', async () => {
  const CONFIRM_VIEW_PATH = 'ui/common/alert/SelectAlert';
  userVo.guideIndex = 17;
  const { loadAssetHandler } = MVC.ViewHandler;
  MVC.ViewHandler.loadAssetHandler = (path, type, done) => {
    if (path.endsWith('MenuView')) done(new MissingFileError(path), null!);
    else loadAssetHandler!(path, type, done);
  };
  await enterLobby();
  for (let i = 0; i < 2; i++) {
    await game.runSeconds(5);
    expect(UIManager.getView(CONFIRM_VIEW_PATH)).not.toBeNull();
    UIManager.Close(CONFIRM_VIEW_PATH);
    await game.runSeconds(5);
    expect(UIManager.isOpenOrLoading(CONFIRM_VIEW_PATH)).toBe(false);
    await game.tap(director.screenCenter);
  }
  MVC.ViewHandler.loadAssetHandler = loadAssetHandler;
  const instantiate = vi.spyOn(Manager.loader, 'instantiate');
  await game.runSeconds(3);
  expect(getLobbyMenu()).toBeTruthy();
  // The menu is created only once, no matter how often it was requested.
  expect(instantiate.mock.calls.filter(([{ path }]) => path.endsWith('MenuView'))).toHaveLength(1);
});

it('the first fight opens if the network returns just after the game has stopped waiting for it', async () => {
  game.expectError('CHAINS could not be loaded');
  const heroLoads = game.loadInterceptor.hold('entity/fight/ModeChains/role');
  heroLoads.fail('offline');
  const { platform } = game;
  const { checkIfOnline } = platform;
  platform.checkIfOnline = async () => {
    heroLoads.release();
    return true;
  };
  await enterLobby();
  platform.checkIfOnline = checkIfOnline;
  expect([requestedFightParams, Game.getCutMode()]).toEqual([[{ id: 1 }], Game.Mode.CHAINS]);
});

it('a new player starts in the first chapter without visiting the lobby, and pays no energy', async () => {
  const energy = getItemCount(Item.Energy);
  await enterLobby();
  expect([requestedFightParams, Game.getCutMode(), getLobbyMenu()]).toEqual([
    [{ id: 1 }],
    Game.Mode.CHAINS,
    undefined,
  ]);
  expect(getItemCount(Item.Energy)).toBe(energy);
});

it("lobby pages that failed to load are requested again, because the player can't continue without them", async () => {
  userVo.guideIndex = 17;
  const views = ['BottomBarView', 'M20_PrePare_MenuView', 'M20_PrePare_Fight'];
  const [lobbyLoads, ...pageLoads] = views.map((name) => game.loadInterceptor.hold(new RegExp(name)));
  for (const view of [lobbyLoads, ...pageLoads]) view.fail('offline');
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await game.runSeconds(5);
  expect(UIManager.getView(LOBBY_VIEW_PATH)).toBeNull();
  lobbyLoads.release();
  await game.runSeconds(5);
  expect(UIManager.getView(LOBBY_VIEW_PATH)).not.toBeNull();
  expect(getLobbyMenu()).toBeUndefined();
  pageLoads[0].release();
  await game.runSeconds(5);
  expect(getLobbyMenu()!.menulist).toEqual([]);
  pageLoads[1].release();
  await game.runSeconds(5);
  expect(getLobbyMenu()!.menulist).toHaveLength(1);
});

it('the previous page stays visible until the chosen one is loaded', async () => {
  userVo.guideIndex = 17;
  await enterLobby();
  const getVisibleTabs = () =>
    getLobbyMenu()!.menulist.flatMap(({ name, view }) => (view.active && view.opacity ? [name] : []));
  const equipment = game.loadInterceptor.hold(/M20_PrePare_Equip/);
  getLobbyMenu()!.showTab(Tab.Equip);
  await game.runSeconds(1);
  expect(getVisibleTabs()).toEqual(['Fight']);
  equipment.release();
  await game.runSeconds(1);
  expect(getVisibleTabs()).toEqual(['Equip']);
});

it.each([
  ['in Vietnam', () => (director.languageCode = 'vn')],
  ['if the guide is switched off', () => (switchVo.m20guideToggle = [0, 1])],
  ['if the player has completed the first step of the guide', () => (userVo.guideIndex = 2)],
])('the lobby opens instead of the first fight %s', async (_who, prepare) => {
  prepare();
  await enterLobby();
  const first = getLobbyMenu();
  await enterLobby();
  expect([requestedFightParams, !!first, getLobbyMenu() === first]).toEqual([[], true, true]);
});

it('the lobby is centred after the window was resized during a fight', async () => {
  userVo.guideIndex = 17;
  await enterLobby();
  await game.runSeconds(1);
  const { node } = getLobbyMenu()!;
  const { width, height } = director.windowSize;
  UIManager.getView(LOBBY_VIEW_PATH)!.hide();
  director.resize(2 * width, height);
  await enterLobby();
  await game.runSeconds(1);
  expect(node.x + node.parent!.x).toBe(0);
  director.resize(width, height);
});

it('the start button stays just above the tabs when the height of the window changes', async () => {
  userVo.guideIndex = 17;
  await enterLobby();
  await game.runSeconds(1);
  const { btn_start } = UIManager.getView('ui/ModeBackpackHero/M20_PrePare_Fight')!;
  const { y } = btn_start.worldPosition;
  const { width, height } = director.windowSize;
  director.resize(width, 1.3 * height);
  await game.runSeconds(0.5);
  expect(btn_start.worldPosition.y).toBeCloseTo(y, 0);
  director.resize(width, height);
});
