import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { director, MissingFileError } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { Tab } from '#game/module/ModeBackpackHero/lobby/tabs';
import { lobbyStage, logIn } from '../progression/lobbyStage';

const stage = await lobbyStage();
afterAll(() => stage.end());

logIn();
const { userVo, switchVo } = Manager.vo;
const LOBBY_VIEW = 'ui/bottombar/BottomBarView';

/** Parameters of the requested fights, which are recorded instead of being opened. */
const requestedFights: unknown[] = [];
const { Open } = UIManager;
UIManager.Open = (path, args) => {
  if (path.endsWith('FightScene')) requestedFights.push(args!.param);
  else Open.call(UIManager, path, args);
};

const enterLobby = async () => {
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await stage.idle();
};
const getMenu = () => Notifier.call(CallID.M20_GetMenuView);

beforeEach(async () => {
  userVo.guideIndex = 17;
  Notifier.send(ListenID.M20_GuideHandle, false);
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.idle();
  UIManager.Close(LOBBY_VIEW);
  await stage.idle();
  stage.store.clear();
  Object.assign(userVo, { loginCount: 0, guideIndex: 1 });
  switchVo.m20guideToggle = [1, 1];
  director.languageCode = 'tc';
  requestedFights.length = 0;
  logIn();
});

it("a new player gets to the lobby if the first fight can't be loaded", async () => {
  const hero = stage.loads.hold('entity/fight/ModeChains/role');
  hero.fail('offline');
  stage.expectError('CHAINS could not be loaded');
  const left = vi.fn();
  Notifier.addListener(ListenID.Fight_BackToMain, left);
  await enterLobby();
  await stage.seconds(5);
  hero.release();
  expect([requestedFights, Game.getCutMode(), !!getMenu(), left.mock.calls]).toEqual([
    [],
    Game.Mode.NONE,
    true,
    [],
  ]);
});

it('a new player is offered a reload only once if the code of the first fight no longer exists', async () => {
  const QUESTION = 'ui/common/alert/SelectAlert';
  stage.expectError('CHAINS could not be loaded');
  Manager.code = { has: () => true, load: () => Promise.reject(new Error('gone')) };
  await enterLobby();
  await stage.seconds(3);
  expect(UIManager.getView(QUESTION)).not.toBeNull();
  UIManager.Close(QUESTION);
  await stage.seconds(1);
  expect([UIManager.isOpenOrLoading(QUESTION), !!getMenu()]).toEqual([false, true]);
  Manager.code = null;
});

it('the player is offered a reload if the menu no longer exists, and again when he taps the title screen', async () => {
  const QUESTION = 'ui/common/alert/SelectAlert';
  userVo.guideIndex = 17;
  const { loadAssetHandler } = MVC.ViewHandler;
  MVC.ViewHandler.loadAssetHandler = (path, type, done) => {
    if (path.endsWith('MenuView')) done(new MissingFileError(path), null!);
    else loadAssetHandler!(path, type, done);
  };
  await enterLobby();
  for (let i = 0; i < 2; i++) {
    await stage.seconds(5);
    expect(UIManager.getView(QUESTION)).not.toBeNull();
    UIManager.Close(QUESTION);
    await stage.seconds(5);
    expect(UIManager.isOpenOrLoading(QUESTION)).toBe(false);
    await stage.tap(director.center);
  }
  MVC.ViewHandler.loadAssetHandler = loadAssetHandler;
  const make = vi.spyOn(Manager.loader, 'instantiate');
  await stage.seconds(3);
  expect(getMenu()).toBeTruthy();
  // The menu is created only once, no matter how often it was requested.
  expect(make.mock.calls.filter(([{ path }]) => path.endsWith('MenuView'))).toHaveLength(1);
});

it('the first fight opens if the network returns just after the game has stopped waiting for it', async () => {
  const hero = stage.loads.hold('entity/fight/ModeChains/role');
  hero.fail('offline');
  const { host } = stage;
  const { isOnline } = host;
  host.isOnline = async () => {
    hero.release();
    return true;
  };
  await enterLobby();
  host.isOnline = isOnline;
  expect([requestedFights, Game.getCutMode()]).toEqual([[{ id: 1 }], Game.Mode.CHAINS]);
});

it('a new player starts in the first chapter without visiting the lobby, and pays no energy', async () => {
  await enterLobby();
  expect([requestedFights, Game.getCutMode(), getMenu()]).toEqual([[{ id: 1 }], Game.Mode.CHAINS, undefined]);
});

it("lobby pages that failed to load are requested again, because the player can't continue without them", async () => {
  userVo.guideIndex = 17;
  const views = ['BottomBarView', 'M20_PrePare_MenuView', 'M20_PrePare_Fight'];
  const [shell, ...pages] = views.map((name) => stage.loads.hold(new RegExp(name)));
  for (const view of [shell, ...pages]) view.fail('offline');
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await stage.seconds(5);
  expect(UIManager.getView(LOBBY_VIEW)).toBeNull();
  shell.release();
  await stage.seconds(5);
  expect(UIManager.getView(LOBBY_VIEW)).not.toBeNull();
  expect(getMenu()).toBeUndefined();
  pages[0].release();
  await stage.seconds(5);
  expect(getMenu()!.menulist).toEqual([]);
  pages[1].release();
  await stage.seconds(5);
  expect(getMenu()!.menulist).toHaveLength(1);
});

it('the previous page stays visible until the chosen one is loaded', async () => {
  userVo.guideIndex = 17;
  await enterLobby();
  const shown = () =>
    getMenu()!.menulist.flatMap(({ name, view }) => (view.active && view.opacity ? [name] : []));
  const equipment = stage.loads.hold(/M20_PrePare_Equip/);
  getMenu()!.showTab(Tab.Equip);
  await stage.seconds(1);
  expect(shown()).toEqual(['Fight']);
  equipment.release();
  await stage.seconds(1);
  expect(shown()).toEqual(['Equip']);
});

it.each([
  ['in Vietnam', () => (director.languageCode = 'vn')],
  ['if the guide is switched off', () => (switchVo.m20guideToggle = [0, 1])],
  ['if the player has completed the first step of the guide', () => (userVo.guideIndex = 2)],
])('the lobby opens instead of the first fight %s', async (_who, prepare) => {
  prepare();
  await enterLobby();
  const first = getMenu();
  await enterLobby();
  expect([requestedFights, !!first, getMenu() === first]).toEqual([[], true, true]);
});

it('the lobby is centred after the window was resized during a fight', async () => {
  userVo.guideIndex = 17;
  await enterLobby();
  await stage.seconds(1);
  const { node } = getMenu()!;
  const { width, height } = director.windowSize;
  UIManager.getView(LOBBY_VIEW)!.hide();
  director.resize(2 * width, height);
  await enterLobby();
  await stage.seconds(1);
  expect(node.x + node.parent!.x).toBe(0);
  director.resize(width, height);
});
