import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { director, Node, type TouchEvent } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import '#game/module/loading/BanClickView';
import { LoadingController } from '#game/module/loading/LoadingController';
import '#game/module/loading/LoadingMapView';
import '#game/module/loading/LoadingView';
import { NotifyID } from '#game/NotifyID';
import '#game/util/ExSprite';
import { viewStage } from './viewStage';

const stage = viewStage('built');
const controller = new LoadingController();
const lowestLayer = new Node('floor');
let tapCount = 0;

beforeAll(async () => {
  lowestLayer.setContentSize(750, 1334);
  lowestLayer.parent = UIManager.layerRoots(MVC.eUILayer.Main);
  lowestLayer.on('touchend', () => tapCount++);
  // The first requests open the views that block taps. Both views stay open afterwards.
  Notifier.send(NotifyID.Game_LoadingView, false);
  Notifier.send(NotifyID.Game_BanClick, false);
  await stage.idle();
});

afterEach(() => stage.seconds(3));

afterAll(() => {
  controller.changeListener(false);
  stage.end();
});

/** Returns whether a tap on the centre of the screen reaches the lowest UI layer. */
async function isTapReceived(): Promise<boolean> {
  const before = tapCount;
  await stage.tap(director.center);
  return tapCount > before;
}

it('the loading indicator blocks taps as long as a request is pending, but for two seconds at most', async () => {
  expect(await isTapReceived()).toBe(true);
  for (const visible of [true, true, false]) Notifier.send(NotifyID.Game_LoadingView, visible);
  await stage.seconds(0.1);
  expect(await isTapReceived()).toBe(false);
  await stage.seconds(1.7);
  expect(await isTapReceived()).toBe(false);
  await stage.seconds(0.3);
  expect(await isTapReceived()).toBe(true);
});

it('the loading indicator stays visible longer if a request asks for it, regardless of other requests', async () => {
  Notifier.send(NotifyID.Game_LoadingView, true, 12);
  for (const visible of [true, false]) Notifier.send(NotifyID.Game_LoadingView, visible);
  await stage.seconds(11);
  expect(await isTapReceived()).toBe(false);
  Notifier.send(NotifyID.Game_LoadingView, false);
  await stage.seconds(0.1);
  expect(await isTapReceived()).toBe(true);
});

it('the loading indicator stays visible while a required view is missing, but only blocks taps for a while', async () => {
  const path = 'ui/setting/SettingView';
  const loads = stage.loads.hold(path);
  loads.fail('offline');
  UIManager.Open(path, MVC.openArgs().setRequired());
  const sign = UIManager.getView('ui/loading/LoadingView')!.node.children[0];
  await stage.seconds(1);
  expect([sign.active, await isTapReceived()]).toEqual([true, false]);
  await stage.seconds(9);
  expect([sign.active, await isTapReceived()]).toEqual([true, true]);
  UIManager.Close(path);
  await stage.seconds(3);
  expect([sign.active, UIManager.isBlockedByLoading]).toEqual([false, false]);
  loads.release();
});

it("a required view that fails although the network works doesn't block the game forever", async () => {
  const path = 'ui/setting/SettingView';
  const loads = stage.loads.hold(path);
  loads.fail('broken');
  UIManager.Open(path, MVC.openArgs().setRequired());
  const isBlockedAfter = async (seconds: number) => {
    await stage.seconds(seconds);
    return UIManager.isBlockedByLoading;
  };
  stage.goOffline(40);
  expect([await isBlockedAfter(45), await isBlockedAfter(30)]).toEqual([true, false]);
  UIManager.Close(path);
  loads.release();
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
  await stage.seconds(after);
  expect(await isTapReceived()).toBe(free);
});

it('the loading screen closes when the map is loaded and the player had time to read its text', async () => {
  const calls: string[] = [];
  const call = (name: string) => () => void calls.push(name);
  for (const map of ['first', 'second']) {
    Notifier.send(ListenID.Game_StartLoadMap, map, call(`${map} closed`), call(`${map} open`));
    await stage.seconds(0.2);
    const curtain = UIManager.getView('ui/loading/LoadingMapView')!;
    expect([curtain.desc.string, curtain.node.active]).toEqual([map, true]);
    Notifier.send(ListenID.Game_EndLoadMap);
    expect(curtain.isShowed).toBe(true);
    await stage.seconds(1);
    expect(curtain.node.active).toBe(false);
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
  await stage.seconds(after);
  expect(await isTapReceived()).toBe(true);
});

it('a thumb that already touches the loading screen steers as soon as the screen closes, and clicks nothing', async () => {
  let moved = 0;
  const field = new Node('field');
  field.setContentSize(750, 1334);
  field.parent = UIManager.layerRoots(MVC.eUILayer.Main);
  field.swallowTouches = false;
  field.on('touchmove', ({ delta }: TouchEvent) => {
    moved += delta.x;
  });
  const { x, y } = director.center;
  Notifier.send(ListenID.Game_StartLoadMap, 'map');
  await stage.seconds(0.2);
  const before = tapCount;
  stage.touchStart(x, y);
  stage.touchMove(x - 30, y);
  await stage.seconds(0.2);
  expect(moved).toBe(0);
  Notifier.send(ListenID.Game_EndLoadMap);
  await stage.seconds(1);
  stage.touchMove(x + 20, y);
  await stage.frame();
  stage.touchEnd();
  expect([moved, tapCount]).toEqual([50, before]);
  field.destroy();
});
