/*
 * Opens and closes small views through the real view manager in a headless game, and compares the
 * lifecycle steps they record with the expected order. The views differ in their layer, queue and
 * transition, and the prefabs for them are built in memory. Opening is asynchronous, so the tests
 * advance the game by frames or seconds, or until it is idle, before they check anything. All
 * tests share one game and one list of steps, which is why views are closed after each test and
 * the list is emptied before it.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type Component, component, director, MissingFileError, Prefab } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Pop } from '#game/framework/Pop';
import { Time } from '#game/framework/time/Time';
import { GameSeting } from '#game/GameSeting';
import { ListenID } from '#game/ListenID';
import { UIManager } from '#game/manager/UIManager';
import { NotifyID } from '#game/NotifyID';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { closeViews } from '../kit/closeViews';
import { createGameWithViews } from './createGameWithViews';

/** The lifecycle steps of all views in this file, in chronological order. */
const recordedSteps: string[] = [];

/**
 * Writes each hook to the shared list under the name of its node. Base hooks aren't called, so a
 * test sees exactly which hooks the framework itself triggers.
 */
class RecordingView extends MVC.BaseView {
  private recordStep(step: string): void {
    recordedSteps.push(`${this.node.name} ${step}`);
  }

  override onOpen(): void {
    this.recordStep('open');
  }

  override changeListener(on: boolean): void {
    this.recordStep(on ? 'listen' : 'deaf');
  }

  override onShow(): void {
    this.recordStep('show');
  }

  override setInfo(): void {
    // Without a parameter the text would end in a space, so it is trimmed to `info`.
    this.recordStep(`info ${this._openArgs.param ?? ''}`.trim());
  }

  override onShowFinish(): void {
    this.recordStep('shown');
  }

  override onHide(): void {
    this.recordStep('hide');
  }

  override onHideFinish(): void {
    this.recordStep('hidden');
  }

  override onClose(): void {
    this.recordStep('close');
  }
}

/**
 * The second argument of `uilayer` is another name by which the view is recognised, besides the
 * name of its class.
 */
@component('PlainView')
@MVC.uilayer(MVC.eUILayer.Main, 'PlainPage')
class PlainView extends RecordingView {}

/**
 * Has a queue but deliberately no layer, which the test of undeclared layers relies on. It shares
 * the Scene queue with two other views, so opening one of them hides the one before.
 */
@component('LobbyView')
@MVC.uiqueue(MVC.eUIQueue.Scene)
class LobbyView extends RecordingView {}

@component('FightView')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
class FightView extends RecordingView {}

/** A transition that takes 0.3 seconds to hide its view. */
class SlowClosingTransition extends MVC.DefaultTransition {
  /**
   * The view counts as being hidden until `hideFinish` is called. This gives tests a window of 0.3
   * seconds in which they can reopen it, close it again or open something above it.
   */
  override hide(): void {
    Time.delay(0.3, () => this._view.hideFinish());
  }
}

@component('SlowClosingSceneView')
@MVC.uiqueue(MVC.eUIQueue.Scene)
@MVC.transition(SlowClosingTransition)
class SlowClosingSceneView extends RecordingView {}

@component('SlowClosingView')
@MVC.transition(SlowClosingTransition)
class SlowClosingView extends RecordingView {}

/**
 * Only `onOpen` throws; the other hooks still record their steps.
 */
@component('FailingView')
class FailingView extends RecordingView {
  override onOpen(): void {
    throw new Error('no data');
  }
}

@component('FightPopup')
class FightPopup extends Pop {}

/**
 * The class name serves as the name of the prefab, of its root node and of its component, while
 * the path is just the key. That is why `ui/Far` can hold a PlainView, whose steps are recorded as
 * `PlainView` too.
 */
const createPrefabEntry = (path: string, type: new () => Component, fields = {}): [string, Prefab] => {
  const { name } = type;
  return [`ui/${path}`, new Prefab({ name, root: { name, components: [{ class: name, fields }] } })];
};

/**
 * The prefabs must exist before the first test runs. Two paths share the FightPopup class so that
 * two pop-ups can be open at once, and LobbyPopup differs from them only in its `UItype`.
 */
const game = createGameWithViews(
  Object.fromEntries([
    createPrefabEntry('PlainView', PlainView),
    createPrefabEntry('Far', PlainView),
    createPrefabEntry('LobbyView', LobbyView),
    createPrefabEntry('FightView', FightView),
    createPrefabEntry('SlowClosingSceneView', SlowClosingSceneView),
    createPrefabEntry('SlowClosingView', SlowClosingView),
    createPrefabEntry('FailingView', FailingView),
    createPrefabEntry('FightPopup', FightPopup),
    createPrefabEntry('OtherPopup', FightPopup),
    createPrefabEntry('LobbyPopup', FightPopup, { UItype: GameSeting.TweenType.Not }),
  ]),
);

/**
 * A view that doesn't exist counts as not open, just like one that exists but is hidden.
 */
const areViewsOpen = (...paths: string[]) => paths.map((path) => !!UIManager.getView(path)?.isShowed);

beforeEach(() => {
  // The views hold on to this array, so it is emptied in place instead of being replaced.
  recordedSteps.length = 0;
});

afterEach(() => closeViews(game));

afterAll(() => game.end());

it('the root node of a view can have the name of its class, or one that the class declares', () => {
  expect(['PlainView', 'PlainPage', 'Plane'].map(MVC.isViewName)).toEqual([true, true, false]);
});

it('a view without a layer is recognised, so that the build can reject it', () => {
  expect(['PlainPage', 'LobbyView'].map(MVC.isLayerDeclaredForView)).toEqual([true, false]);
});

describe('a view', () => {
  it('calls its hooks when it opens and closes, and notifies its opener', async () => {
    const results: number[] = [];
    UIManager.Open(
      'ui/PlainView',
      MVC.openArgs()
        .setParam('a')
        .setCallback((result) => results.push(result)),
    );
    // A request doesn't create the view at once, even though its prefab is in memory.
    expect(UIManager.getView('ui/PlainView')).toBeNull();
    await game.runUntilIdle();
    UIManager.Open(
      'ui/PlainView',
      MVC.openArgs()
        .setParam('b')
        .setCallback((result) => results.push(result)),
    );
    await game.runUntilIdle();
    // The second request finds the view open, so it only passes new arguments to `setInfo` and
    // doesn't repeat the opening hooks.
    expect(recordedSteps).toEqual(
      ['open', 'listen', 'show', 'info a', 'shown', 'info b'].map((step) => `PlainView ${step}`),
    );

    recordedSteps.length = 0;
    const view = UIManager.getView('ui/PlainView')!;
    expect([view.uiLayer, view.node.group, view.uiMask!.active]).toEqual([MVC.eUILayer.Main, 'UI', false]);
    UIManager.Close('ui/PlainView');
    // Directly after `Close` the view still exists and its mask is active, but the opener has
    // already been notified. There is one result although both requests had a callback.
    expect([view.isValid, view.uiMask!.active, results]).toEqual([true, true, [1]]);
    await game.runUntilIdle();
    expect(recordedSteps).toEqual(['deaf', 'hide', 'hidden', 'close'].map((step) => `PlainView ${step}`));
    expect([view.isValid, UIManager.views.size]).toEqual([false, 0]);
  });

  it('stays if it is shown again while it is being hidden, even if its animation reports an end afterwards', async () => {
    UIManager.Open('ui/PlainView');
    await game.runUntilIdle();
    const view = UIManager.getView('ui/PlainView')!;
    recordedSteps.length = 0;
    view.hide();
    view.show();
    // Imitates an animation that ends too late. If this call still counted, the log would contain
    // `hidden` and the visible view would be lost.
    view.hideFinish();
    await game.runUntilIdle();
    expect(recordedSteps).toEqual(
      ['deaf', 'hide', 'listen', 'show', 'shown'].map((step) => `PlainView ${step}`),
    );
    expect([view.node.active, view.uiMask!.active]).toEqual([true, false]);
  });

  it('tells the player that its prefab failed to load, and can be opened again afterwards', async () => {
    const showTip = vi.spyOn(SdkAlertAdapter, 'showNormalTipsOnce');
    // Keeps the load pending until the test decides its outcome, so the failure arrives while the
    // request is waiting.
    const load = game.loadInterceptor.hold('ui/Far');
    UIManager.Open('ui/Far');
    await game.runSeconds(0.2);
    game.expectError('Cannot load Prefab "ui/Far": nothing came');
    load.fail('nothing came');
    await game.runUntilIdle();
    expect(showTip).toHaveBeenCalledWith('加载失败，请检查网络');
    // Ends the interception, so that the next request for this path loads normally.
    load.release();
    UIManager.Open('ui/Far');
    await game.runUntilIdle();
    expect(areViewsOpen('ui/Far')).toEqual([true]);
  });

  it.each([
    { title: 'no longer exists', args: MVC.openArgs(), seconds: 0.5 },
    { title: 'is required but no longer exists', args: MVC.openArgs().setRetryUntilLoaded(), seconds: 2.5 },
  ])('that $title causes only one offer to reload', async ({ args, seconds }) => {
    const showAlert = vi.spyOn(SdkAlertAdapter, 'showAlert').mockImplementation(() => {});
    const { loadAssetHandler } = MVC.ViewHandler;
    // Reports a missing file at once for each request, without touching the loader.
    MVC.ViewHandler.loadAssetHandler = (path, _type, done) => done(new MissingFileError(path), null!);
    // Only the request without retries is expected to log an error.
    if (!args.shouldRetryUntilLoaded) game.expectError('ui/Far');
    UIManager.Open('ui/Far', args);
    const counts: number[] = [];
    // The first count is taken when the offer is due, the second 10 seconds later. Equal counts
    // show that further retries don't ask the player again.
    for (const wait of [seconds, 10]) {
      await game.runSeconds(wait);
      counts.push(showAlert.mock.calls.length);
    }
    // The request has to end before the handler is restored, or a retry could still open the view
    // during a later test.
    UIManager.cancelOpening('ui/Far');
    MVC.ViewHandler.loadAssetHandler = loadAssetHandler;
    showAlert.mockRestore();
    expect(counts).toEqual([1, 1]);
  });

  it("opens once for two requests, waits for its delay, and doesn't open if it is cancelled", async () => {
    UIManager.Open('ui/PlainView', MVC.openArgs().setParam('first'));
    UIManager.Open('ui/PlainView', MVC.openArgs().setParam('second'));
    UIManager.Open('ui/LobbyView', MVC.openArgs().setDailyTime(0.3));
    await game.runSeconds(0.2);
    // The second request comes while the first is still loading, so it is dropped together with
    // its parameter. For a view that is already open, the new parameter would be delivered.
    expect(recordedSteps.filter((step) => step.includes('info'))).toEqual(['PlainView info first']);
    expect(areViewsOpen('ui/LobbyView')).toEqual([false]);
    // 0.2 of the 0.3 seconds have passed. After another 0.3 the view would be open if its request
    // still existed.
    UIManager.instance.cleanDelayView();
    await game.runSeconds(0.3);
    expect(areViewsOpen('ui/LobbyView')).toEqual([false]);
  });

  it("doesn't open if it was closed while its prefab was loading", async () => {
    const load = game.loadInterceptor.hold('ui/PlainView');
    UIManager.Open('ui/PlainView');
    await game.runFrames(3);
    UIManager.Close('ui/PlainView');
    load.release();
    await game.runUntilIdle();
    // The view must not appear even briefly, so not one hook may run.
    expect(recordedSteps).toEqual([]);
    UIManager.Open('ui/PlainView');
    await game.runUntilIdle();
    expect(areViewsOpen('ui/PlainView')).toEqual([true]);
  });

  it('can be reopened while it is closing, and is in its queue only once', async () => {
    UIManager.Open('ui/LobbyView');
    await game.runUntilIdle();
    UIManager.Open('ui/FightView');
    await game.runUntilIdle();
    expect(areViewsOpen('ui/LobbyView', 'ui/FightView')).toEqual([false, true]);
    const fight = UIManager.getView('ui/FightView')!;
    fight.close();
    // Follows `close` without a frame in between, so the closing has begun but not finished.
    fight.open();
    await game.runUntilIdle();
    expect(areViewsOpen('ui/LobbyView', 'ui/FightView')).toEqual([false, true]);
    expect(UIManager.getViewCountByLayerIndex(MVC.eUILayer.Scene)).toBe(1);
    UIManager.Close('ui/FightView');
    await game.runUntilIdle();
    // LobbyView returns because it is the next one in the Scene queue. A leftover entry of
    // FightView would get in its way.
    expect([fight.isValid, ...areViewsOpen('ui/LobbyView', 'ui/FightView')]).toEqual([false, true, false]);
  });

  it('closes only once and with all hooks if it is closed while its queue is hiding it', async () => {
    UIManager.Open('ui/SlowClosingSceneView');
    await game.runUntilIdle();
    UIManager.Open('ui/LobbyView');
    await game.runSeconds(0.1);
    // By now the queue has started to hide the view, so `deaf` and `hide` are already recorded and
    // are discarded here.
    recordedSteps.length = 0;
    UIManager.Close('ui/SlowClosingSceneView');
    await game.runSeconds(0.4);
    // Closing joins the hiding that is in progress: no hook runs a second time, and the view still
    // ends with `close`.
    expect(recordedSteps).toEqual(['SlowClosingSceneView hidden', 'SlowClosingSceneView close']);
    expect(areViewsOpen('ui/LobbyView')).toEqual([true]);
  });

  it('is found by its path even if an older view with the same path is still closing', async () => {
    UIManager.Open('ui/SlowClosingView');
    await game.runUntilIdle();
    // The view declares no layer, yet closing the Main layer includes it. Its transition takes 0.3
    // seconds, so the next request arrives while the old view still exists.
    UIManager.CloseAllByLayer(MVC.eUILayer.Main);
    UIManager.Open('ui/SlowClosingView');
    await game.runSeconds(0.4);
    expect(areViewsOpen('ui/SlowClosingView')).toEqual([true]);
  });

  it('closes even if the view above it closes first', async () => {
    UIManager.Open('ui/LobbyView');
    UIManager.Open('ui/SlowClosingSceneView');
    await game.runUntilIdle();
    const slow = UIManager.getView('ui/SlowClosingSceneView')!;
    // The closing needs 0.3 seconds. FightView opens above and closes again in the meantime, and
    // this must neither stop the closing nor bring the view back instead of LobbyView.
    slow.close();
    UIManager.Open('ui/FightView');
    await game.runSeconds(0.1);
    UIManager.Close('ui/FightView');
    await game.runSeconds(0.4);
    expect([
      slow.isValid,
      ...areViewsOpen('ui/LobbyView', 'ui/SlowClosingSceneView', 'ui/FightView'),
    ]).toEqual([false, true, false, false]);
  });

  it('returns to the top of its queue when it is reopened', async () => {
    UIManager.Open('ui/SlowClosingSceneView');
    await game.runUntilIdle();
    const slow = UIManager.getView('ui/SlowClosingSceneView')!;
    slow.close();
    UIManager.Open('ui/LobbyView');
    await game.runSeconds(0.1);
    // At 0.1 of 0.3 seconds the closing is abandoned: the same instance stays valid, and
    // LobbyView, which was opened later, has to give way to it.
    UIManager.Open('ui/SlowClosingSceneView');
    await game.runSeconds(0.4);
    expect([slow.isValid, ...areViewsOpen('ui/LobbyView', 'ui/SlowClosingSceneView')]).toEqual([
      true,
      false,
      true,
    ]);
  });

  it('fills the screen after a resize, and so does a hidden page in it', async () => {
    UIManager.Open('ui/PlainView');
    UIManager.Open('ui/LobbyView');
    await game.runUntilIdle();
    const { node, uiMask } = UIManager.getView('ui/PlainView')!;
    const page = UIManager.getView('ui/LobbyView')!.node;
    // Moves the page into the other view and deactivates it, because a page that missed the resize
    // would have the wrong size when it is shown again.
    page.parent = node;
    page.active = false;
    director.resize(1080, 2340);
    await game.runFrame();
    // The expected size is read from the director, as it needn't equal the numbers passed to
    // `resize`.
    const { width, height } = director.windowSize;
    for (const part of [node, uiMask!, page]) expect([part.width, part.height]).toEqual([width, height]);
    expect([node.worldPosition.x, node.worldPosition.y]).toEqual([width / 2, height / 2]);
  });

  it('can be closed even if one of its hooks throws an error', async () => {
    game.expectError(/no data/);
    UIManager.Open('ui/FailingView');
    await game.runUntilIdle();
    // An active mask would mean that the opening got stuck at the error.
    expect(UIManager.getView('ui/FailingView')!.uiMask!.active).toBe(false);
    UIManager.Close('ui/FailingView');
    await game.runUntilIdle();
    expect(UIManager.getView('ui/FailingView')).toBeNull();
  });
});

describe('queued pop-ups', () => {
  it("open one after another, and skip a view that can't be loaded", async () => {
    game.expectError(/ui\/Missing/);
    UIManager.OpenInQueue('ui/PlainView');
    UIManager.OpenInQueue('ui/Missing');
    UIManager.OpenInQueue('ui/LobbyView');
    await game.runUntilIdle();
    expect(areViewsOpen('ui/PlainView', 'ui/LobbyView')).toEqual([true, false]);
    UIManager.Close('ui/PlainView');
    await game.runUntilIdle();
    expect(areViewsOpen('ui/PlainView', 'ui/LobbyView')).toEqual([false, true]);
    // A view keeps its entry while it is open, so the remaining one belongs to LobbyView. The
    // missing view has left no entry behind.
    expect(UIManager.queue).toHaveLength(1);
  });

  // In the second case LobbyView is at the front of the queue and stays open throughout. The
  // entries of PlainView must still get their turn, since they wait for PlainView itself.
  it.each([
    ['', []],
    [' above another pop-up', ['ui/LobbyView']],
  ])('wait for the same view to close, even if it was opened outside of the queue%s', async (_, queued) => {
    for (const path of queued) UIManager.OpenInQueue(path);
    UIManager.Open('ui/PlainView', MVC.openArgs().setParam('first'));
    UIManager.OpenInQueue('ui/PlainView', MVC.openArgs().setParam('second'));
    await game.runUntilIdle();
    UIManager.OpenInQueue('ui/PlainView', MVC.openArgs().setParam('third'));
    const infos: string[] = [];
    // Each `Close` lets the next entry for the same path open within 0.1 seconds. The loop ends
    // when no request is left, and the latest `info` step tells which request is being shown.
    while (UIManager.getView('ui/PlainView')) {
      infos.push(recordedSteps.findLast((step) => step.includes('info'))!);
      UIManager.Close('ui/PlainView');
      await game.runSeconds(0.1);
    }
    expect(infos).toEqual(['PlainView info first', 'PlainView info second', 'PlainView info third']);
    expect(UIManager.queue.map(({ type }) => type)).toEqual(queued);
  });

  it("don't change if they are already open when it is their turn", async () => {
    UIManager.OpenInQueue('ui/LobbyView');
    UIManager.Open('ui/PlainView', MVC.openArgs().setParam('first'));
    UIManager.OpenInQueue('ui/PlainView', MVC.openArgs().setParam('second'));
    await game.runUntilIdle();
    UIManager.Close('ui/LobbyView');
    await game.runUntilIdle();
    // When LobbyView closes it is PlainView's turn, but that view is already open, so the queued
    // parameter isn't applied to it.
    expect(recordedSteps.findLast((step) => step.includes('info'))).toBe('PlainView info first');
  });

  it('open only once if they have no new parameters', async () => {
    for (let tap = 0; tap < 2; tap++) UIManager.OpenInQueue('ui/PlainView');
    await game.runUntilIdle();
    // The view is open at this point. A request without parameters adds nothing new, so the view
    // must not come back after it closes.
    UIManager.OpenInQueue('ui/PlainView');
    UIManager.Close('ui/PlainView');
    await game.runSeconds(0.2);
    expect([areViewsOpen('ui/PlainView'), UIManager.queue]).toEqual([[false], []]);
  });

  it("don't block the queue if they are cancelled before they are loaded", async () => {
    UIManager.OpenInQueue('ui/PlainView');
    UIManager.OpenInQueue('ui/LobbyView');
    // Cancels PlainView while it is waiting for its prefab. LobbyView is behind it in the queue
    // and isn't affected, so it moves up.
    UIManager.cleanDelayView();
    await game.runUntilIdle();
    expect(areViewsOpen('ui/PlainView', 'ui/LobbyView')).toEqual([false, true]);
  });

  it('keep their turn when a view that was opened outside of the queue closes', async () => {
    UIManager.OpenInQueue('ui/PlainView');
    UIManager.OpenInQueue('ui/LobbyView');
    UIManager.Open('ui/LobbyView');
    await game.runUntilIdle();
    UIManager.Close('ui/LobbyView');
    await game.runUntilIdle();
    expect(areViewsOpen('ui/PlainView', 'ui/LobbyView')).toEqual([true, false]);
    // Closing LobbyView also removes its waiting entry, but the entry of the open PlainView stays
    // in front.
    expect(UIManager.queue.map((entry) => entry.type)).toEqual(['ui/PlainView']);
  });
});

it('the fight is paused until the last pop-up that pauses it is closed', async () => {
  const pauses: boolean[] = [];
  const record = (paused: boolean) => pauses.push(paused);
  Notifier.addListener(ListenID.Fight_SetPause, record);
  UIManager.Open('ui/FightPopup');
  UIManager.Open('ui/OtherPopup');
  await game.runUntilIdle();
  UIManager.Close('ui/OtherPopup');
  await game.runUntilIdle();
  // Compares sets because it doesn't matter how often the pause is announced, as long as no
  // `false` is sent while FightPopup is open.
  expect(new Set(pauses)).toEqual(new Set([true]));
  UIManager.Close('ui/FightPopup');
  await game.runUntilIdle();
  expect(pauses.at(-1)).toBe(false);

  // When a fight scene hides the lobby, the pages of the lobby receive no event.
  UIManager.Open('ui/OtherPopup');
  await game.runUntilIdle();
  // Deactivates the node directly, so the pop-up stays open for the manager without being hidden
  // by it. It must no longer keep the fight paused once FightPopup closes.
  UIManager.getView('ui/OtherPopup')!.node.active = false;
  UIManager.Open('ui/FightPopup');
  await game.runUntilIdle();
  UIManager.Close('ui/FightPopup');
  await game.runUntilIdle();
  expect(pauses.at(-1)).toBe(false);
  UIManager.Close('ui/OtherPopup');
  await game.runUntilIdle();

  pauses.length = 0;
  UIManager.Open('ui/LobbyPopup');
  await game.runUntilIdle();
  UIManager.Close('ui/LobbyPopup');
  await game.runUntilIdle();
  // Its `UItype` is `Not`, so this pop-up neither pauses the fight nor resumes it.
  expect(pauses).toEqual([]);
  // The notifier is shared, so the listener would otherwise outlive this test.
  Notifier.removeListener(ListenID.Fight_SetPause, record);
});

it('only shows the loading indicator if loading takes longer than a moment', async () => {
  const indicatorStates: boolean[] = [];
  const record = (visible: boolean) => indicatorStates.push(visible);
  Notifier.addListener(NotifyID.Game_LoadingView, record);
  UIManager.Open('ui/PlainView');
  await game.runUntilIdle();
  // A quick load reports its end but never turns the indicator on.
  expect(indicatorStates).toEqual([false]);

  // Holding the load for half a second is long enough for the indicator to appear, and releasing
  // it must turn the indicator off again.
  const load = game.loadInterceptor.hold('ui/LobbyView');
  UIManager.Open('ui/LobbyView');
  await game.runSeconds(0.5);
  expect(indicatorStates).toEqual([false, true]);
  load.release();
  await game.runUntilIdle();
  expect(indicatorStates).toEqual([false, true, false]);
  Notifier.removeListener(NotifyID.Game_LoadingView, record);
});
