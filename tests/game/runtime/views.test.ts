import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type Component, component, director, MissingFile, Prefab } from '#engine';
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

/** What every view of this file did. */
const steps: string[] = [];

class Recording extends MVC.BaseView {
  private note(step: string): void {
    steps.push(`${this.node.name} ${step}`);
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
class Plain extends Recording {}

@component('Lobby')
@MVC.uiqueue(MVC.eUIQueue.Scene)
class Lobby extends Recording {}

@component('Fight')
@MVC.uilayer(MVC.eUILayer.Scene)
@MVC.uiqueue(MVC.eUIQueue.Scene)
class Fight extends Recording {}

/** Takes its time to go. */
class SlowEnd extends MVC.DefaultTransition {
  override hide(): void {
    Time.delay(0.3, () => this._view.hideFinish());
  }
}

@component('Slow')
@MVC.uiqueue(MVC.eUIQueue.Scene)
@MVC.transition(SlowEnd)
class Slow extends Recording {}

@component('Late')
@MVC.transition(SlowEnd)
class Late extends Recording {}

@component('Broken')
class Broken extends Recording {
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

const isOpen = (...paths: string[]) => paths.map((path) => !!UIManager.getView(path)?.isShowed);

beforeEach(() => {
  steps.length = 0;
});

afterEach(async () => {
  UIManager.cleanQueue();
  for (const path of [...UIManager.views.keys()]) UIManager.Close(path);
  await stage.idle();
});

afterAll(() => stage.end());

it('a root may bear the name of a view class, or one that a class declares', () => {
  expect(['Plain', 'PlainPage', 'Plane'].map(MVC.isViewName)).toEqual([true, true, false]);
});

it('a view that names no layer is known as such: the build refuses it', () => {
  expect(['PlainPage', 'Lobby'].map(MVC.hasLayer)).toEqual([true, false]);
});

describe('a view', () => {
  it('comes and goes through its hooks, and tells its opener', async () => {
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
    expect(steps).toEqual(
      ['open', 'listen', 'show', 'info a', 'shown', 'info b'].map((step) => `Plain ${step}`),
    );

    steps.length = 0;
    const view = UIManager.getView('ui/Plain')!;
    expect([view.uiLayer, view.node.group, view.uiMask!.active]).toEqual([MVC.eUILayer.Main, 'UI', false]);
    UIManager.Close('ui/Plain');
    expect([view.isValid, view.uiMask!.active, results]).toEqual([true, true, [1]]);
    await stage.idle();
    expect(steps).toEqual(['deaf', 'hide', 'hidden', 'close'].map((step) => `Plain ${step}`));
    expect([view.isValid, UIManager.views.size]).toEqual([false, 0]);
  });

  it('that is shown again while it hides stays, also when its animation tells of an end afterwards', async () => {
    UIManager.Open('ui/Plain');
    await stage.idle();
    const view = UIManager.getView('ui/Plain')!;
    steps.length = 0;
    view.hide();
    view.show();
    view.hideFinish();
    await stage.idle();
    expect(steps).toEqual(['deaf', 'hide', 'listen', 'show', 'shown'].map((step) => `Plain ${step}`));
    expect([view.node.active, view.uiMask!.active]).toEqual([true, false]);
  });

  it('can be opened again after its prefab did not come, which the player is told', async () => {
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
    expect(isOpen('ui/Far')).toEqual([true]);
  });

  it.each([
    { title: 'has gone', args: MVC.openArgs(), seconds: 0.5 },
    { title: 'has gone and must come', args: MVC.openArgs().setMustCome(), seconds: 2.5 },
  ])('that $title is offered with a new page, once', async ({ args, seconds }) => {
    const ask = vi.spyOn(SdkAlertAdapter, 'showAlert').mockImplementation(() => {});
    const { loadAssetHandler } = MVC.ViewHandler;
    MVC.ViewHandler.loadAssetHandler = (path, _type, done) => done(new MissingFile(path), null!);
    if (!args.mustCome) stage.expectError('ui/Far');
    UIManager.Open('ui/Far', args);
    const counts: number[] = [];
    for (const wait of [seconds, 10]) {
      await stage.seconds(wait);
      counts.push(ask.mock.calls.length);
    }
    UIManager.callOff('ui/Far');
    MVC.ViewHandler.loadAssetHandler = loadAssetHandler;
    ask.mockRestore();
    expect(counts).toEqual([1, 1]);
  });

  it('opens once when asked twice, after its delay, and not at all when called off', async () => {
    UIManager.Open('ui/Plain', MVC.openArgs().setParam('first'));
    UIManager.Open('ui/Plain', MVC.openArgs().setParam('second'));
    UIManager.Open('ui/Lobby', MVC.openArgs().setDailyTime(0.3));
    await stage.seconds(0.2);
    expect(steps.filter((step) => step.includes('info'))).toEqual(['Plain info first']);
    expect(isOpen('ui/Lobby')).toEqual([false]);
    UIManager.instance.cleanDelayView();
    await stage.seconds(0.3);
    expect(isOpen('ui/Lobby')).toEqual([false]);
  });

  it('does not come when it was closed while its prefab loaded', async () => {
    const load = stage.loads.hold('ui/Plain');
    UIManager.Open('ui/Plain');
    await stage.frames(3);
    UIManager.Close('ui/Plain');
    load.release();
    await stage.idle();
    expect(steps).toEqual([]);
    UIManager.Open('ui/Plain');
    await stage.idle();
    expect(isOpen('ui/Plain')).toEqual([true]);
  });

  it('is taken back while it closes, and still stands in its queue once', async () => {
    UIManager.Open('ui/Lobby');
    await stage.idle();
    UIManager.Open('ui/Fight');
    await stage.idle();
    expect(isOpen('ui/Lobby', 'ui/Fight')).toEqual([false, true]);
    const fight = UIManager.getView('ui/Fight')!;
    fight.close();
    fight.open();
    await stage.idle();
    expect(isOpen('ui/Lobby', 'ui/Fight')).toEqual([false, true]);
    expect(UIManager.getViewCountByLayerIndex(MVC.eUILayer.Scene)).toBe(1);
    UIManager.Close('ui/Fight');
    await stage.idle();
    expect([fight.isValid, ...isOpen('ui/Lobby', 'ui/Fight')]).toEqual([false, true, false]);
  });

  it('goes once, through all its hooks, when it is closed while its queue hides it', async () => {
    UIManager.Open('ui/Slow');
    await stage.idle();
    UIManager.Open('ui/Lobby');
    await stage.seconds(0.1);
    steps.length = 0;
    UIManager.Close('ui/Slow');
    await stage.seconds(0.4);
    expect(steps).toEqual(['Slow hidden', 'Slow close']);
    expect(isOpen('ui/Lobby')).toEqual([true]);
  });

  it('is known by its path although the last one of that path still goes', async () => {
    UIManager.Open('ui/Late');
    await stage.idle();
    UIManager.CloseAllByLayer(MVC.eUILayer.Main);
    UIManager.Open('ui/Late');
    await stage.seconds(0.4);
    expect(isOpen('ui/Late')).toEqual([true]);
  });

  it('goes although the one above it goes first', async () => {
    UIManager.Open('ui/Lobby');
    UIManager.Open('ui/Slow');
    await stage.idle();
    const slow = UIManager.getView('ui/Slow')!;
    slow.close();
    UIManager.Open('ui/Fight');
    await stage.seconds(0.1);
    UIManager.Close('ui/Fight');
    await stage.seconds(0.4);
    expect([slow.isValid, ...isOpen('ui/Lobby', 'ui/Slow', 'ui/Fight')]).toEqual([false, true, false, false]);
  });

  it('stands on top of its queue again when it is taken back', async () => {
    UIManager.Open('ui/Slow');
    await stage.idle();
    const slow = UIManager.getView('ui/Slow')!;
    slow.close();
    UIManager.Open('ui/Lobby');
    await stage.seconds(0.1);
    UIManager.Open('ui/Slow');
    await stage.seconds(0.4);
    expect([slow.isValid, ...isOpen('ui/Lobby', 'ui/Slow')]).toEqual([true, false, true]);
  });

  it('fills the screen, also when the screen changes, and so does a hidden page of it', async () => {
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

  it('can be closed when a hook of it fails', async () => {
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
  it('come one after another, also past one that cannot be loaded', async () => {
    stage.expectError(/ui\/Missing/);
    UIManager.OpenInQueue('ui/Plain');
    UIManager.OpenInQueue('ui/Missing');
    UIManager.OpenInQueue('ui/Lobby');
    await stage.idle();
    expect(isOpen('ui/Plain', 'ui/Lobby')).toEqual([true, false]);
    UIManager.Close('ui/Plain');
    await stage.idle();
    expect(isOpen('ui/Plain', 'ui/Lobby')).toEqual([false, true]);
    expect(UIManager.queue).toHaveLength(1);
  });

  it('wait for the same view, also when it was opened beside the queue', async () => {
    UIManager.Open('ui/Plain', MVC.openArgs().setParam('first'));
    UIManager.OpenInQueue('ui/Plain', MVC.openArgs().setParam('second'));
    await stage.idle();
    UIManager.OpenInQueue('ui/Plain', MVC.openArgs().setParam('third'));
    const told: string[] = [];
    while (UIManager.getView('ui/Plain')) {
      told.push(steps.findLast((step) => step.includes('info'))!);
      UIManager.Close('ui/Plain');
      await stage.seconds(0.1);
    }
    expect(told).toEqual(['Plain info first', 'Plain info second', 'Plain info third']);
    expect(UIManager.queue).toEqual([]);
  });

  it('come once when they have nothing new to tell', async () => {
    for (let tap = 0; tap < 2; tap++) UIManager.OpenInQueue('ui/Plain');
    await stage.idle();
    UIManager.OpenInQueue('ui/Plain');
    UIManager.Close('ui/Plain');
    await stage.seconds(0.2);
    expect([isOpen('ui/Plain'), UIManager.queue]).toEqual([[false], []]);
  });

  it('make way when they are called off before they came', async () => {
    UIManager.OpenInQueue('ui/Plain');
    UIManager.OpenInQueue('ui/Lobby');
    UIManager.cleanDelayView();
    await stage.idle();
    expect(isOpen('ui/Plain', 'ui/Lobby')).toEqual([false, true]);
  });

  it('wait while one opened beside the queue closes', async () => {
    UIManager.OpenInQueue('ui/Plain');
    UIManager.OpenInQueue('ui/Lobby');
    UIManager.Open('ui/Lobby');
    await stage.idle();
    UIManager.Close('ui/Lobby');
    await stage.idle();
    expect(isOpen('ui/Plain', 'ui/Lobby')).toEqual([true, false]);
    expect(UIManager.queue.map((entry) => entry.type)).toEqual(['ui/Plain']);
  });
});

it('the fight stands still until the last pop-up that holds it has gone', async () => {
  const pauses: boolean[] = [];
  const hear = (paused: boolean) => pauses.push(paused);
  Notifier.addListener(ListenID.Fight_SetPause, hear);
  UIManager.Open('ui/FightPop');
  UIManager.Open('ui/OtherPop');
  await stage.idle();
  UIManager.Close('ui/OtherPop');
  await stage.idle();
  expect(pauses).not.toContain(false);
  UIManager.Close('ui/FightPop');
  await stage.idle();
  expect(pauses.at(-1)).toBe(false);

  // The lobby's pages go without a word when the fight's scene hides the lobby.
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
  Notifier.removeListener(ListenID.Fight_SetPause, hear);
});

it('tells the player about loading only when it takes longer than a moment', async () => {
  const signs: boolean[] = [];
  const hear = (visible: boolean) => signs.push(visible);
  Notifier.addListener(NotifyID.Game_LoadingView, hear);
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
  Notifier.removeListener(NotifyID.Game_LoadingView, hear);
});
