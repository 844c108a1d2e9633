import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { director, type GameTouchEvent, Node } from '#engine';
import '#game/component/UI/CoverScreen';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import '#game/module/loading/BanClickView';
import { LoadingController } from '#game/module/loading/LoadingController';
import '#game/module/loading/LoadingMapView';
import '#game/module/loading/LoadingView';
import { LOADING_SCREEN_PATH } from '#game/module/loading/waitForLoadingScreen';
import { NotifyID } from '#game/NotifyID';
import '#game/util/ExSprite';
import { createGameWithViews } from './createGameWithViews';

const game = createGameWithViews('built');
const loadingController = new LoadingController();
const nodeInLowestLayer = new Node('floor');
let tapCount = 0;

beforeAll(async () => {
  nodeInLowestLayer.setContentSize(750, 1334);
  nodeInLowestLayer.parent = UIManager.layerRoots(MVC.eUILayer.Main);
  nodeInLowestLayer.on('touchend', () => tapCount++);
  // The first requests open the views that block taps. Both views stay open afterwards.
  Notifier.send(NotifyID.Game_LoadingView, false);
  Notifier.send(NotifyID.Game_BanClick, false);
  await game.runUntilIdle();
});

afterEach(async () => {
  await game.runSeconds(3);
  if (UIManager.getView(LOADING_SCREEN_PATH)) UIManager.Close(LOADING_SCREEN_PATH);
});

afterAll(() => {
  loadingController.changeListener(false);
  game.end();
});

/** Returns whether a tap on the centre of the screen reaches the lowest UI layer. */
async function tapReachesLowestLayer(): Promise<boolean> {
  const before = tapCount;
  await game.tap(director.screenCenter);
  return tapCount > before;
}

it('the loading indicator blocks taps as long as a request is pending, but for two seconds at most', async () => {
  expect(await tapReachesLowestLayer()).toBe(true);
  for (const visible of [true, true, false]) Notifier.send(NotifyID.Game_LoadingView, visible);
  await game.runSeconds(0.1);
  expect(await tapReachesLowestLayer()).toBe(false);
  await game.runSeconds(1.7);
  expect(await tapReachesLowestLayer()).toBe(false);
  await game.runSeconds(0.3);
  expect(await tapReachesLowestLayer()).toBe(true);
});

it('the loading indicator stays visible longer if a request asks for it, regardless of other requests', async () => {
  Notifier.send(NotifyID.Game_LoadingView, true, 12);
  for (const visible of [true, false]) Notifier.send(NotifyID.Game_LoadingView, visible);
  await game.runSeconds(11);
  expect(await tapReachesLowestLayer()).toBe(false);
  Notifier.send(NotifyID.Game_LoadingView, false);
  await game.runSeconds(0.1);
  expect(await tapReachesLowestLayer()).toBe(true);
});

it('the loading indicator stays visible while a required view is missing, but only blocks taps for a while', async () => {
  const path = 'ui/setting/SettingView';
  const heldLoad = game.loadInterceptor.hold(path);
  heldLoad.fail('offline');
  UIManager.Open(path, MVC.openArgs().setRetryUntilLoaded());
  const indicator = UIManager.getView('ui/loading/LoadingView')!.node.children[0];
  await game.runSeconds(1);
  expect([indicator.active, await tapReachesLowestLayer()]).toEqual([true, false]);
  await game.runSeconds(9);
  expect([indicator.active, await tapReachesLowestLayer()]).toEqual([true, true]);
  UIManager.Close(path);
  await game.runSeconds(3);
  expect([indicator.active, UIManager.isBlockedByLoading]).toEqual([false, false]);
  heldLoad.release();
});

it("a required view that fails although the network works doesn't block the game forever", async () => {
  const path = 'ui/setting/SettingView';
  const heldLoad = game.loadInterceptor.hold(path);
  heldLoad.fail('broken');
  UIManager.Open(path, MVC.openArgs().setRetryUntilLoaded());
  const isBlockedAfter = async (seconds: number) => {
    await game.runSeconds(seconds);
    return UIManager.isBlockedByLoading;
  };
  game.goOffline(40);
  expect([await isBlockedAfter(45), await isBlockedAfter(30)]).toEqual([true, false]);
  UIManager.Close(path);
  heldLoad.release();
});

it.each([
  { title: 'for the requested number of seconds', sends: [5], after: 4.5, free: false },
  { title: 'for no longer than requested', sends: [0.5], after: 0.6, free: true },
  { title: 'for a second if no number is given', sends: [undefined], after: 0.8, free: false },
  {
    title: 'until one of several requests is withdrawn',
    sends: [true, true, false],
    after: 0.1,
    free: true,
  },
])('taps are blocked $title', async ({ sends, after, free }) => {
  for (const seconds of sends) Notifier.send(NotifyID.Game_BanClick, seconds);
  await game.runSeconds(after);
  expect(await tapReachesLowestLayer()).toBe(free);
});

it('the loading screen covers the old map completely before the map changes', async () => {
  let opacity = 0;
  Notifier.send(ListenID.Game_StartLoadMap, 'map', () => {
    const curtain = UIManager.getView(LOADING_SCREEN_PATH)!.node.getChildByPath('bg/curtain')!;
    opacity = Math.min(curtain.opacity, curtain.parent!.opacity);
  });
  await game.runSeconds(0.5);
  Notifier.send(ListenID.Game_EndLoadMap);
  expect(opacity).toBe(255);
});

it('the loading screen closes when the map is loaded and the player had time to read its text', async () => {
  const calls: string[] = [];
  const recordCall = (name: string) => () => void calls.push(name);
  for (const map of ['first', 'second']) {
    Notifier.send(ListenID.Game_StartLoadMap, map, recordCall(`${map} closed`), recordCall(`${map} open`));
    await game.runSeconds(0.2);
    const loadingScreen = UIManager.getView(LOADING_SCREEN_PATH)!;
    expect([loadingScreen.desc.string, loadingScreen.node.active]).toEqual([map, true]);
    Notifier.send(ListenID.Game_EndLoadMap);
    expect(loadingScreen.isShowed).toBe(true);
    await game.runSeconds(1);
    expect(loadingScreen.node.active).toBe(false);
  }
  expect(calls).toEqual(['first closed', 'first open', 'second closed', 'second open']);
});

it.each([
  {
    title: 'the player leaves before the map is loaded',
    leave: () => Notifier.send(ListenID.Fight_BackToMain),
    after: 1,
  },
  { title: 'the map never loads', leave: () => {}, after: 21 },
])("the loading screen doesn't block taps forever when $title", async ({ leave, after }) => {
  Notifier.send(ListenID.Game_StartLoadMap, 'lost');
  leave();
  await game.runSeconds(after);
  expect(await tapReachesLowestLayer()).toBe(true);
});

it('the loading screen covers the lobby until the fight is loaded, even on a slow network', async () => {
  const scene = 'ui/ModeChains/M33_FightScene';
  const loading = game.loadInterceptor.hold(scene);
  Notifier.send(ListenID.Game_StartLoadMap, 'slow');
  UIManager.Open(scene);
  await game.runSeconds(30);
  expect(await tapReachesLowestLayer()).toBe(false);
  UIManager.Close(scene);
  loading.release();
  await game.runSeconds(2);
  expect(await tapReachesLowestLayer()).toBe(true);
});

it('a thumb that already touches the loading screen steers as soon as the screen closes, and clicks nothing', async () => {
  let movedDistance = 0;
  const touchArea = new Node('field');
  touchArea.setContentSize(750, 1334);
  touchArea.parent = UIManager.layerRoots(MVC.eUILayer.Main);
  touchArea.blocksTouchesBeneath = false;
  touchArea.on('touchmove', ({ delta }: GameTouchEvent) => {
    movedDistance += delta.x;
  });
  const { x, y } = director.screenCenter;
  Notifier.send(ListenID.Game_StartLoadMap, 'map');
  await game.runSeconds(0.2);
  const before = tapCount;
  game.startTouch(x, y);
  game.moveTouch(x - 30, y);
  await game.runSeconds(0.2);
  expect(movedDistance).toBe(0);
  Notifier.send(ListenID.Game_EndLoadMap);
  await game.runSeconds(1);
  game.moveTouch(x + 20, y);
  await game.runFrame();
  game.endTouch();
  expect([movedDistance, tapCount]).toEqual([50, before]);
  touchArea.destroy();
});
