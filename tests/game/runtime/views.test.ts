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
import { viewStage } from './viewStage';

/** The lifecycle steps of all views in this file, in the order in which they happened. */
const recordedSteps: string[] = [];

class RecordingView extends MVC.BaseView {
  private note(step: string): void {
    recordedSteps.push(`${this.node.name} ${step}`);
  }

  override onOpen(): void {
    this.note('open');
  }

  override changeListener(on: boolean): void {
    this.note(on ? 'listen' : 'deaf');
  }

  override onShow(): void {
    this.note('show');
  }

  override setInfo(): void {
    this.note(`info ${this._openArgs.param ?? ''}`.trim());
  }

  override onShowFinish(): void {
    this.note('shown');
  }

  override onHide(): void {
    this.note('hide');
  }

  override onHideFinish(): void {
    this.note('hidden');
  }

  override onClose(): void {
    this.note('close');
  }
}

@component('Plain')
@MVC.uilayer(MVC.eUILayer.Main, 'PlainPage')
class Plain extends RecordingView {}

@component('Lobby')
@MVC.uiqueue(MVC.eUIQueue.Scene)
class Lobby extends RecordingView {}

@component('Fight')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
class Fight extends RecordingView {}

/** A transition that takes 0.3 seconds to hide its view. */
class SlowClosingTransition extends MVC.DefaultTransition {
  override hide(): void {
    Time.delay(0.3, () => this._view.hideFinish());
  }
}

@component('Slow')
@MVC.uiqueue(MVC.eUIQueue.Scene)
@MVC.transition(SlowClosingTransition)
class Slow extends RecordingView {}

@component('Late')
@MVC.transition(SlowClosingTransition)
class Late extends RecordingView {}

@component('Broken')
class Broken extends RecordingView {
  override onOpen(): void {
    throw new Error('no data');
  }
}

@component('FightPop')
class FightPop extends Pop {}

const prefab = (path: string, type: new () => Component, fields = {}): [string, Prefab] => {
  const { name } = type;
  return [`ui/${path}`, new Prefab({ name, root: { name, components: [{ class: name, fields }] } })];
};

const stage = viewStage(
  Object.fromEntries([
    prefab('Plain', Plain),
    prefab('Far', Plain),
    prefab('Lobby', Lobby),
    prefab('Fight', Fight),
    prefab('Slow', Slow),
    prefab('Late', Late),
    prefab('Broken', Broken),
    prefab('FightPop', FightPop),
    prefab('OtherPop', FightPop),
    prefab('LobbyPop', FightPop, { UItype: GameSeting.TweenType.Not }),
  ]),
);

const areOpen = (...paths: string[]) => paths.map((path) => !!UIManager.getView(path)?.isShowed);

beforeEach(() => {
  recordedSteps.length = 0;
});

afterEach(async () => {
  UIManager.cleanQueue();
  for (const path of [...UIManager.views.keys()]) UIManager.Close(path);
  await stage.idle();
});

afterAll(() => stage.end());

it('the root node of a view can have the name of its class, or one that the class declares', () => {
  expect(['Plain', 'PlainPage', 'Plane'].map(MVC.isViewName)).toEqual([true, true, false]);
});

it('a view without a layer is recognised, so that the build can reject it', () => {
  expect(['PlainPage', 'Lobby'].map(MVC.hasDeclaredLayer)).toEqual([true, false]);
});

describe('a view', () => {
  it('calls its hooks when it opens and closes, and notifies its opener', async () => {
    const results: number[] = [];
    UIManager.Open(
      'ui/Plain',
      MVC.openArgs()
        .setParam('a')
        .setCallback((result) => results.push(result)),
    );
    expect(UIManager.getView('ui/Plain')).toBeNull();
    await stage.idle();
    UIManager.Open(
      'ui/Plain',
      MVC.openArgs()
        .setParam('b')
        .setCallback((result) => results.push(result)),
    );
    await stage.idle();
    expect(recordedSteps).toEqual(
      ['open', 'listen', 'show', 'info a', 'shown', 'info b'].map((step) => `Plain ${step}`),
    );

    recordedSteps.length = 0;
    const view = UIManager.getView('ui/Plain')!;
    expect([view.uiLayer, view.node.group, view.uiMask!.active]).toEqual([MVC.eUILayer.Main, 'UI', false]);
    UIManager.Close('ui/Plain');
    expect([view.isValid, view.uiMask!.active, results]).toEqual([true, true, [1]]);
    await stage.idle();
    expect(recordedSteps).toEqual(['deaf', 'hide', 'hidden', 'close'].map((step) => `Plain ${step}`));
    expect([view.isValid, UIManager.views.size]).toEqual([false, 0]);
  });

  it('stays if it is shown again while it is being hidden, even if its animation reports an end afterwards', async () => {
    UIManager.Open('ui/Plain');
    await stage.idle();
    const view = UIManager.getView('ui/Plain')!;
    recordedSteps.length = 0;
    view.hide();
    view.show();
    view.hideFinish();
    await stage.idle();
    expect(recordedSteps).toEqual(['deaf', 'hide', 'listen', 'show', 'shown'].map((step) => `Plain ${step}`));
    expect([view.node.active, view.uiMask!.active]).toEqual([true, false]);
  });

  it('tells the player that its prefab failed to load, and can be opened again afterwards', async () => {
    const tell = vi.spyOn(SdkAlertAdapter, 'showNormalTipsOnce');
    const load = stage.loads.hold('ui/Far');
    UIManager.Open('ui/Far');
    await stage.seconds(0.2);
    stage.expectError('Cannot load Prefab "ui/Far": nothing came');
    load.fail('nothing came');
    await stage.idle();
    expect(tell).toHaveBeenCalledWith('加载失败，请检查网络');
    load.release();
    UIManager.Open('ui/Far');
    await stage.idle();
    expect(areOpen('ui/Far')).toEqual([true]);
  });

  it.each([
    { title: 'no longer exists', args: MVC.openArgs(), seconds: 0.5 },
    { title: 'is required but no longer exists', args: MVC.openArgs().setRequired(), seconds: 2.5 },
  ])('that $title causes only one offer to reload', async ({ args, seconds }) => {
    const ask = vi.spyOn(SdkAlertAdapter, 'showAlert').mockImplementation(() => {});
    const { loadAssetHandler } = MVC.ViewHandler;
    MVC.ViewHandler.loadAssetHandler = (path, _type, done) => done(new MissingFileError(path), null!);
    if (!args.isRequired) stage.expectError('ui/Far');
    UIManager.Open('ui/Far', args);
    const counts: number[] = [];
    for (const wait of [seconds, 10]) {
      await stage.seconds(wait);
      counts.push(ask.mock.calls.length);
    }
    UIManager.cancelOpening('ui/Far');
    MVC.ViewHandler.loadAssetHandler = loadAssetHandler;
    ask.mockRestore();
    expect(counts).toEqual([1, 1]);
  });

  it("opens once for two requests, waits for its delay, and doesn't open if it is cancelled", async () => {
    UIManager.Open('ui/Plain', MVC.openArgs().setParam('first'));
    UIManager.Open('ui/Plain', MVC.openArgs().setParam('second'));
    UIManager.Open('ui/Lobby', MVC.openArgs().setDailyTime(0.3));
    await stage.seconds(0.2);
    expect(recordedSteps.filter((step) => step.includes('info'))).toEqual(['Plain info first']);
    expect(areOpen('ui/Lobby')).toEqual([false]);
    UIManager.instance.cleanDelayView();
    await stage.seconds(0.3);
    expect(areOpen('ui/Lobby')).toEqual([false]);
  });

  it("doesn't open if it was closed while its prefab was loading", async () => {
    const load = stage.loads.hold('ui/Plain');
    UIManager.Open('ui/Plain');
    await stage.frames(3);
    UIManager.Close('ui/Plain');
    load.release();
    await stage.idle();
    expect(recordedSteps).toEqual([]);
    UIManager.Open('ui/Plain');
    await stage.idle();
    expect(areOpen('ui/Plain')).toEqual([true]);
  });

  it('can be reopened while it is closing, and is in its queue only once', async () => {
    UIManager.Open('ui/Lobby');
    await stage.idle();
    UIManager.Open('ui/Fight');
    await stage.idle();
    expect(areOpen('ui/Lobby', 'ui/Fight')).toEqual([false, true]);
    const fight = UIManager.getView('ui/Fight')!;
    fight.close();
    fight.open();
    await stage.idle();
    expect(areOpen('ui/Lobby', 'ui/Fight')).toEqual([false, true]);
    expect(UIManager.getViewCountByLayerIndex(MVC.eUILayer.Scene)).toBe(1);
    UIManager.Close('ui/Fight');
    await stage.idle();
    expect([fight.isValid, ...areOpen('ui/Lobby', 'ui/Fight')]).toEqual([false, true, false]);
  });

  it('closes only once and with all hooks if it is closed while its queue is hiding it', async () => {
    UIManager.Open('ui/Slow');
    await stage.idle();
    UIManager.Open('ui/Lobby');
    await stage.seconds(0.1);
    recordedSteps.length = 0;
    UIManager.Close('ui/Slow');
    await stage.seconds(0.4);
    expect(recordedSteps).toEqual(['Slow hidden', 'Slow close']);
    expect(areOpen('ui/Lobby')).toEqual([true]);
  });

  it('is found by its path even if an older view with the same path is still closing', async () => {
    UIManager.Open('ui/Late');
    await stage.idle();
    UIManager.CloseAllByLayer(MVC.eUILayer.Main);
    UIManager.Open('ui/Late');
    await stage.seconds(0.4);
    expect(areOpen('ui/Late')).toEqual([true]);
  });

  it('closes even if the view above it closes first', async () => {
    UIManager.Open('ui/Lobby');
    UIManager.Open('ui/Slow');
    await stage.idle();
    const slow = UIManager.getView('ui/Slow')!;
    slow.close();
    UIManager.Open('ui/Fight');
    await stage.seconds(0.1);
    UIManager.Close('ui/Fight');
    await stage.seconds(0.4);
    expect([slow.isValid, ...areOpen('ui/Lobby', 'ui/Slow', 'ui/Fight')]).toEqual([
      false,
      true,
      false,
      false,
    ]);
  });

  it('returns to the top of its queue when it is reopened', async () => {
    UIManager.Open('ui/Slow');
    await stage.idle();
    const slow = UIManager.getView('ui/Slow')!;
    slow.close();
    UIManager.Open('ui/Lobby');
    await stage.seconds(0.1);
    UIManager.Open('ui/Slow');
    await stage.seconds(0.4);
    expect([slow.isValid, ...areOpen('ui/Lobby', 'ui/Slow')]).toEqual([true, false, true]);
  });

  it('fills the screen after a resize, and so does a hidden page in it', async () => {
    UIManager.Open('ui/Plain');
    UIManager.Open('ui/Lobby');
    await stage.idle();
    const { node, uiMask } = UIManager.getView('ui/Plain')!;
    const page = UIManager.getView('ui/Lobby')!.node;
    page.parent = node;
    page.active = false;
    director.resize(1080, 2340);
    await stage.frame();
    const { width, height } = director.windowSize;
    for (const part of [node, uiMask!, page]) expect([part.width, part.height]).toEqual([width, height]);
    expect([node.worldPosition.x, node.worldPosition.y]).toEqual([width / 2, height / 2]);
  });

  it('can be closed even if one of its hooks throws an error', async () => {
    stage.expectError(/no data/);
    UIManager.Open('ui/Broken');
    await stage.idle();
    expect(UIManager.getView('ui/Broken')!.uiMask!.active).toBe(false);
    UIManager.Close('ui/Broken');
    await stage.idle();
    expect(UIManager.getView('ui/Broken')).toBeNull();
  });
});

describe('queued pop-ups', () => {
  it("open one after another, and skip a view that can't be loaded", async () => {
    stage.expectError(/ui\/Missing/);
    UIManager.OpenInQueue('ui/Plain');
    UIManager.OpenInQueue('ui/Missing');
    UIManager.OpenInQueue('ui/Lobby');
    await stage.idle();
    expect(areOpen('ui/Plain', 'ui/Lobby')).toEqual([true, false]);
    UIManager.Close('ui/Plain');
    await stage.idle();
    expect(areOpen('ui/Plain', 'ui/Lobby')).toEqual([false, true]);
    expect(UIManager.queue).toHaveLength(1);
  });

  it('wait for the same view to close, even if it was opened outside of the queue', async () => {
    UIManager.Open('ui/Plain', MVC.openArgs().setParam('first'));
    UIManager.OpenInQueue('ui/Plain', MVC.openArgs().setParam('second'));
    await stage.idle();
    UIManager.OpenInQueue('ui/Plain', MVC.openArgs().setParam('third'));
    const infos: string[] = [];
    while (UIManager.getView('ui/Plain')) {
      infos.push(recordedSteps.findLast((step) => step.includes('info'))!);
      UIManager.Close('ui/Plain');
      await stage.seconds(0.1);
    }
    expect(infos).toEqual(['Plain info first', 'Plain info second', 'Plain info third']);
    expect(UIManager.queue).toEqual([]);
  });

  it('open only once if they have no new parameters', async () => {
    for (let tap = 0; tap < 2; tap++) UIManager.OpenInQueue('ui/Plain');
    await stage.idle();
    UIManager.OpenInQueue('ui/Plain');
    UIManager.Close('ui/Plain');
    await stage.seconds(0.2);
    expect([areOpen('ui/Plain'), UIManager.queue]).toEqual([[false], []]);
  });

  it("don't block the queue if they are cancelled before they are loaded", async () => {
    UIManager.OpenInQueue('ui/Plain');
    UIManager.OpenInQueue('ui/Lobby');
    UIManager.cleanDelayView();
    await stage.idle();
    expect(areOpen('ui/Plain', 'ui/Lobby')).toEqual([false, true]);
  });

  it('keep their turn when a view that was opened outside of the queue closes', async () => {
    UIManager.OpenInQueue('ui/Plain');
    UIManager.OpenInQueue('ui/Lobby');
    UIManager.Open('ui/Lobby');
    await stage.idle();
    UIManager.Close('ui/Lobby');
    await stage.idle();
    expect(areOpen('ui/Plain', 'ui/Lobby')).toEqual([true, false]);
    expect(UIManager.queue.map((entry) => entry.type)).toEqual(['ui/Plain']);
  });
});

it('the fight is paused until the last pop-up that pauses it is closed', async () => {
  const pauses: boolean[] = [];
  const record = (paused: boolean) => pauses.push(paused);
  Notifier.addListener(ListenID.Fight_SetPause, record);
  UIManager.Open('ui/FightPop');
  UIManager.Open('ui/OtherPop');
  await stage.idle();
  UIManager.Close('ui/OtherPop');
  await stage.idle();
  expect(pauses).not.toContain(false);
  UIManager.Close('ui/FightPop');
  await stage.idle();
  expect(pauses.at(-1)).toBe(false);

  // When the scene of a fight hides the lobby, the lobby's pages are hidden without an event.
  UIManager.Open('ui/OtherPop');
  await stage.idle();
  UIManager.getView('ui/OtherPop')!.node.active = false;
  UIManager.Open('ui/FightPop');
  await stage.idle();
  UIManager.Close('ui/FightPop');
  await stage.idle();
  expect(pauses.at(-1)).toBe(false);
  UIManager.Close('ui/OtherPop');
  await stage.idle();

  pauses.length = 0;
  UIManager.Open('ui/LobbyPop');
  await stage.idle();
  UIManager.Close('ui/LobbyPop');
  await stage.idle();
  expect(pauses).toEqual([]);
  Notifier.removeListener(ListenID.Fight_SetPause, record);
});

it('only shows the loading indicator if loading takes longer than a moment', async () => {
  const signs: boolean[] = [];
  const record = (visible: boolean) => signs.push(visible);
  Notifier.addListener(NotifyID.Game_LoadingView, record);
  UIManager.Open('ui/Plain');
  await stage.idle();
  expect(signs).toEqual([false]);

  const load = stage.loads.hold('ui/Lobby');
  UIManager.Open('ui/Lobby');
  await stage.seconds(0.5);
  expect(signs).toEqual([false, true]);
  load.release();
  await stage.idle();
  expect(signs).toEqual([false, true, false]);
  Notifier.removeListener(NotifyID.Game_LoadingView, record);
});
