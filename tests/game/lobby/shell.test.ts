import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { director, MissingFile } from '#engine';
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
const SHELL = 'ui/bottombar/BottomBarView';

/** Fights are not opened: only asked for. */
const fights: unknown[] = [];
const { Open } = UIManager;
UIManager.Open = (path, args) => {
  if (path.endsWith('FightScene')) fights.push(args!.param);
  else Open.call(UIManager, path, args);
};

const enter = async () => {
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await stage.idle();
};
const menu = () => Notifier.call(CallID.M20_GetMenuView);

beforeEach(async () => {
  userVo.guideIndex = 17;
  Notifier.send(ListenID.M20_GuideHandle, false);
  Notifier.send(ListenID.Fight_BackToMain);
  await stage.idle();
  UIManager.Close(SHELL);
  await stage.idle();
  stage.store.clear();
  Object.assign(userVo, { loginCount: 0, guideIndex: 1 });
  switchVo.m20guideToggle = [1, 1];
  director.languageCode = 'tc';
  fights.length = 0;
  logIn();
});

it('has the lobby when the first fight cannot come', async () => {
  const hero = stage.loads.hold('entity/fight/ModeChains/role');
  hero.fail('offline');
  stage.expectError('CHAINS could not be loaded');
  const left = vi.fn();
  Notifier.addListener(ListenID.Fight_BackToMain, left);
  await enter();
  await stage.seconds(5);
  hero.release();
  expect([fights, Game.getCutMode(), !!menu(), left.mock.calls]).toEqual([[], Game.Mode.NONE, true, []]);
});

it('asks only once for a new page when the first fight’s code has gone', async () => {
  const QUESTION = 'ui/common/alert/SelectAlert';
  stage.expectError('CHAINS could not be loaded');
  Manager.code = { has: () => true, load: () => Promise.reject(new Error('gone')) };
  await enter();
  await stage.seconds(3);
  expect(UIManager.getView(QUESTION)).not.toBeNull();
  UIManager.Close(QUESTION);
  await stage.seconds(1);
  expect([UIManager.isAsked(QUESTION), !!menu()]).toEqual([false, true]);
  Manager.code = null;
});

it('offers a new page for a menu that has gone, and again to whoever taps the title', async () => {
  const QUESTION = 'ui/common/alert/SelectAlert';
  userVo.guideIndex = 17;
  const { loadAssetHandler } = MVC.ViewHandler;
  MVC.ViewHandler.loadAssetHandler = (path, type, done) => {
    if (path.endsWith('MenuView')) done(new MissingFile(path), null!);
    else loadAssetHandler!(path, type, done);
  };
  await enter();
  for (let i = 0; i < 2; i++) {
    await stage.seconds(5);
    expect(UIManager.getView(QUESTION)).not.toBeNull();
    UIManager.Close(QUESTION);
    await stage.seconds(5);
    expect(UIManager.isAsked(QUESTION)).toBe(false);
    await stage.tap(director.center);
  }
  MVC.ViewHandler.loadAssetHandler = loadAssetHandler;
  const make = vi.spyOn(Manager.loader, 'instantiate');
  await stage.seconds(3);
  expect(menu()).toBeTruthy();
  // However often it was asked for.
  expect(make.mock.calls.filter(([{ path }]) => path.endsWith('MenuView'))).toHaveLength(1);
});

it('leads into the first fight when the network is back only just after it was given up', async () => {
  const hero = stage.loads.hold('entity/fight/ModeChains/role');
  hero.fail('offline');
  const { host } = stage;
  const { isOnline } = host;
  host.isOnline = async () => {
    hero.release();
    return true;
  };
  await enter();
  host.isOnline = isOnline;
  expect([fights, Game.getCutMode()]).toEqual([[{ id: 1 }], Game.Mode.CHAINS]);
});

it('leads a new player into the first chapter, without its page and its price', async () => {
  await enter();
  expect([fights, Game.getCutMode(), menu()]).toEqual([[{ id: 1 }], Game.Mode.CHAINS, undefined]);
});

it('asks again for pages that did not come: nothing else leads on', async () => {
  userVo.guideIndex = 17;
  const views = ['BottomBarView', 'M20_PrePare_MenuView', 'M20_PrePare_Fight'];
  const [shell, ...pages] = views.map((name) => stage.loads.hold(new RegExp(name)));
  for (const view of [shell, ...pages]) view.fail('offline');
  Notifier.send(ListenID.BottomBar_OpenView, 1);
  await stage.seconds(5);
  expect(UIManager.getView(SHELL)).toBeNull();
  shell.release();
  await stage.seconds(5);
  expect(UIManager.getView(SHELL)).not.toBeNull();
  expect(menu()).toBeUndefined();
  pages[0].release();
  await stage.seconds(5);
  expect(menu()!.menulist).toEqual([]);
  pages[1].release();
  await stage.seconds(5);
  expect(menu()!.menulist).toHaveLength(1);
});

it('shows the last page until the chosen one has come', async () => {
  userVo.guideIndex = 17;
  await enter();
  const shown = () =>
    menu()!.menulist.flatMap(({ name, view }) => (view.active && view.opacity ? [name] : []));
  const equipment = stage.loads.hold(/M20_PrePare_Equip/);
  menu()!.showTab(Tab.Equip);
  await stage.seconds(1);
  expect(shown()).toEqual(['Fight']);
  equipment.release();
  await stage.seconds(1);
  expect(shown()).toEqual(['Equip']);
});

it.each([
  ['in Vietnam', () => (director.languageCode = 'vn')],
  ['without the guide', () => (switchVo.m20guideToggle = [0, 1])],
  ['when he was there before', () => (userVo.guideIndex = 2)],
])('shows the lobby to a player %s', async (_who, prepare) => {
  prepare();
  await enter();
  const first = menu();
  await enter();
  expect([fights, !!first, menu() === first]).toEqual([[], true, true]);
});

it('stands in the middle of a screen that changed its shape during a fight', async () => {
  userVo.guideIndex = 17;
  await enter();
  await stage.seconds(1);
  const { node } = menu()!;
  const { width, height } = director.windowSize;
  UIManager.getView(SHELL)!.hide();
  director.resize(2 * width, height);
  await enter();
  await stage.seconds(1);
  expect(node.x + node.parent!.x).toBe(0);
  director.resize(width, height);
});
