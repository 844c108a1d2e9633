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
const floor = new Node('floor');
let taps = 0;

beforeAll(async () => {
  floor.setContentSize(750, 1334);
  floor.parent = UIManager.layerRoots(MVC.eUILayer.Main);
  floor.on('touchend', () => taps++);
  // Both views stay open once they were asked for.
  Notifier.send(NotifyID.Game_LoadingView, false);
  Notifier.send(NotifyID.Game_BanClick, false);
  await stage.idle();
});

afterEach(() => stage.seconds(3));

afterAll(() => {
  controller.changeListener(false);
  stage.end();
});

/** Whether a tap on the middle of the screen gets through. */
async function tapWorks(): Promise<boolean> {
  const before = taps;
  await stage.tap(director.center);
  return taps > before;
}

it('the spinner stays while anybody waits, and for two seconds at most', async () => {
  expect(await tapWorks()).toBe(true);
  for (const visible of [true, true, false]) Notifier.send(NotifyID.Game_LoadingView, visible);
  await stage.seconds(0.1);
  expect(await tapWorks()).toBe(false);
  await stage.seconds(1.7);
  expect(await tapWorks()).toBe(false);
  await stage.seconds(0.3);
  expect(await tapWorks()).toBe(true);
});

it('the spinner stays longer for who says so, whatever others wait for meanwhile', async () => {
  Notifier.send(NotifyID.Game_LoadingView, true, 12);
  for (const visible of [true, false]) Notifier.send(NotifyID.Game_LoadingView, visible);
  await stage.seconds(11);
  expect(await tapWorks()).toBe(false);
  Notifier.send(NotifyID.Game_LoadingView, false);
  await stage.seconds(0.1);
  expect(await tapWorks()).toBe(true);
});

it('says so for as long as a view that must come is missing, but keeps nobody from leaving', async () => {
  const path = 'ui/setting/SettingView';
  const loads = stage.loads.hold(path);
  loads.fail('offline');
  UIManager.Open(path, MVC.openArgs().setMustCome());
  const sign = UIManager.getView('ui/loading/LoadingView')!.node.children[0];
  await stage.seconds(1);
  expect([sign.active, await tapWorks()]).toEqual([true, false]);
  await stage.seconds(9);
  expect([sign.active, await tapWorks()]).toEqual([true, true]);
  UIManager.Close(path);
  await stage.seconds(3);
  expect([sign.active, UIManager.isHeldUp]).toEqual([false, false]);
  loads.release();
});

it('nobody is held up for ever by what fails although the network answers', async () => {
  const path = 'ui/setting/SettingView';
  const loads = stage.loads.hold(path);
  loads.fail('broken');
  UIManager.Open(path, MVC.openArgs().setMustCome());
  const isHeldUpAfter = async (seconds: number) => {
    await stage.seconds(seconds);
    return UIManager.isHeldUp;
  };
  stage.goOffline(40);
  expect([await isHeldUpAfter(45), await isHeldUpAfter(30)]).toEqual([true, false]);
  UIManager.Close(path);
  loads.release();
});

it.each([
  { title: 'for the seconds asked for', sends: [5], after: 4.5, free: false },
  { title: 'and no longer', sends: [0.5], after: 0.6, free: true },
  { title: 'for a second without a number', sends: [undefined], after: 0.8, free: false },
  { title: 'until one request of several is taken back', sends: [true, true, false], after: 0.1, free: true },
])('taps are kept away $title', async ({ sends, after, free }) => {
  for (const seconds of sends) Notifier.send(NotifyID.Game_BanClick, seconds);
  await stage.seconds(after);
  expect(await tapWorks()).toBe(free);
});

it('the curtain opens again when the map stands and its text could be read', async () => {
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
    title: 'the player leaves before it stood',
    leave: () => Notifier.send(ListenID.Fight_BackToMain),
    after: 1,
  },
  { title: 'no map ever comes', leave: () => {}, after: 21 },
])("the curtain stands in nobody's way when $title", async ({ leave, after }) => {
  Notifier.send(ListenID.Game_StartLoadMap, 'lost');
  leave();
  await stage.seconds(after);
  expect(await tapWorks()).toBe(true);
});

it('a thumb that has waited on the curtain steers as soon as it is open, and taps nobody', async () => {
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
  const before = taps;
  stage.touchStart(x, y);
  stage.touchMove(x - 30, y);
  await stage.seconds(0.2);
  expect(moved).toBe(0);
  Notifier.send(ListenID.Game_EndLoadMap);
  await stage.seconds(1);
  stage.touchMove(x + 20, y);
  await stage.frame();
  stage.touchEnd();
  expect([moved, taps]).toEqual([50, before]);
  field.destroy();
});
