import { readdirSync } from 'node:fs';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { Label, Node } from '#engine';
import { MissingFileError } from '#engine/core/platform';
import { MVC } from '#game/framework/MVC';
import { Time } from '#game/framework/time/Time';
import { modeCodeLoader } from '#game/launch/modeCodeLoader';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { AlertManager } from '#game/module/alert/AlertManager';
import { Game } from '#game/module/fight/Game';
import { loadMode } from '#game/module/fight/loadMode';
import { requestFight } from '#game/module/fight/requestFight';
import { SdkAlertAdapter } from '#game/sdk/QuorinSdk/relays';
import { closeViews } from '../kit/closeViews';
import { createGameWithAllClasses } from '../kit/createGameWithAllClasses';

const game = await createGameWithAllClasses();
SdkAlertAdapter.setAdapter(AlertManager);
beforeAll(async () => {
  // The lobby also keeps this prefab in memory, so that messages appear even without a connection.
  void Manager.loader.loadAndKeepInMemory('ui/common/alert/tip');
  await game.runUntilIdle();
});
beforeEach(() => closeViews(game));
afterAll(() => game.end());

const getVisibleTipTexts = () =>
  [MVC.eUILayer.Guide, MVC.eUILayer.Tips]
    .flatMap((layer) => UIManager.layerRoots(layer).getComponentsInChildren(Label))
    .map(({ string }) => string);

/** Prepares a fight while frames run, because the scene of the fight only loads within frames. */
async function loadFightMode(mode: Game.Mode): Promise<boolean> {
  const isReady = loadMode(mode);
  await game.runSeconds(0.5);
  return isReady;
}

it("a fight can only be paid for once its code is loaded, and a tip appears if the mode doesn't exist yet", async () => {
  const steps: string[] = [];
  const load = (folder: string) => Time.wait(0.2).then(() => void steps.push(`${folder} loaded`));
  Manager.code = { has: () => true, load };
  void loadMode(Game.Mode.CHAINS).then((isReady) => steps.push(isReady ? 'ready' : 'failed'));
  await game.runSeconds(0.5);
  expect(steps).toEqual(['ModeChains loaded', 'ready']);

  Manager.code = { has: () => false, load: async () => {} };
  expect(await loadFightMode(Game.Mode.TOWER)).toBe(false);
  expect(getVisibleTipTexts()).toContain('敬请期待');
});

it('offers a reload if an update has removed the files of the fight', async () => {
  game.expectError('TIDEDEFEND could not be loaded');
  Manager.code = { has: () => true, load: async () => {} };
  const { loadFile } = game.platform;
  game.platform.loadFile = async (bundle, name, kind) => {
    if (name.includes('ModeTideDefend')) throw new MissingFileError(name);
    return loadFile(bundle, name, kind);
  };
  const isReady = loadFightMode(Game.Mode.TIDEDEFEND);
  await game.runSeconds(4);
  expect(await isReady).toBe(false);
  expect(UIManager.isOpenOrLoading('ui/common/alert/SelectAlert')).toBe(true);
  UIManager.Close('ui/common/alert/SelectAlert');
  game.platform.loadFile = loadFile;
  await game.runSeconds(1);
});

it('reports a view as missing if an update has removed its code', async () => {
  const load = vi.spyOn(modeCodeLoader, 'load').mockRejectedValue(new Error('Failed to fetch'));
  await expect(modeCodeLoader.loadForView('ui/ModeTideDefend/M34_Unmade')).rejects.toBeInstanceOf(
    MissingFileError,
  );
  load.mockRestore();
});

describe('while a fight is loading', () => {
  const RESTART_ALERT_VIEW_PATH = 'ui/common/alert/SelectAlert';
  let finishLoading = () => {};
  let fightRequests: boolean[] = [];
  /** Simulates a tap on "Play". */
  const tapPlay = () => void loadMode(Game.Mode.CHAINS).then((isReady) => fightRequests.push(isReady));
  beforeEach(() => {
    fightRequests = [];
    const load = () =>
      new Promise<void>((resolve) => {
        finishLoading = resolve;
      });
    Manager.code = { has: () => true, load };
  });

  it('the player can restart if the server never responds', async () => {
    game.expectError('CHAINS could not be loaded');
    const reload = vi.spyOn(game.platform, 'reload');
    tapPlay();
    await game.runSeconds(11);
    UIManager.getView(RESTART_ALERT_VIEW_PATH)!.onConfirm();
    await game.runSeconds(1);
    expect([fightRequests, reload.mock.calls.length]).toEqual([[false], 1]);
    // Now the code can be loaded.
    finishLoading();
    Manager.code = { has: () => true, load: async () => {} };
    await game.runFrame();
    expect(await loadFightMode(Game.Mode.CHAINS)).toBe(true);
  });

  it.each([
    { title: 'is unavailable for some seconds is still loaded', offline: 5, tip: false, question: false },
    {
      title: 'is unavailable for a long time is given up, and a tip says so',
      offline: 30,
      tip: true,
      question: false,
    },
    {
      title: 'fails to load although the network works requires a restart',
      offline: 5,
      tip: false,
      question: true,
    },
  ])('code that $title', async ({ offline, tip, question }) => {
    const isAvailable = !tip && !question;
    if (!isAvailable) game.expectError('CHAINS could not be loaded');
    game.goOffline(offline);
    // Some browsers never request a file again after it has failed once.
    const load = async () => {
      if (question || !(await game.platform.checkIfOnline())) throw new Error('offline');
    };
    Manager.code = { has: () => true, load };
    tapPlay();
    await game.runSeconds(11);
    const isTipVisible = getVisibleTipTexts().includes('加载失败，请检查网络');
    expect([fightRequests, isTipVisible, UIManager.isOpenOrLoading(RESTART_ALERT_VIEW_PATH)]).toEqual([
      [isAvailable],
      tip,
      question,
    ]);
    if (question) UIManager.Close(RESTART_ALERT_VIEW_PATH);
    await game.runSeconds(25);
    Manager.code = { has: () => true, load: async () => {} };
    expect(await loadFightMode(Game.Mode.CHAINS)).toBe(true);
  });

  it.each([
    ['the player can open something else, which cancels the fight', true, false],
    ["the game can open something by itself, which doesn't cancel the fight", false, true],
  ])('%s', async (_what, isPlayer, isFightStarted) => {
    const button = new Node('button');
    button.setContentSize(100, 100);
    button.parent = UIManager.layerRoots(MVC.eUILayer.Main);
    const open = () => UIManager.Open('ui/common/alert/CommonAlert');
    button.on('touchend', open);
    tapPlay();
    if (isPlayer) await game.tap(button);
    else open();
    finishLoading();
    await game.runSeconds(1);
    expect(fightRequests).toEqual([isFightStarted]);
    UIManager.Close('ui/common/alert/CommonAlert');
    button.destroy();
    await game.runSeconds(1);
  });

  it('a tap on another fight replaces the first fight', async () => {
    const started: number[] = [];
    const tapFight = (mode: Game.Mode, level: number) => void requestFight(mode, () => started.push(level));
    tapFight(Game.Mode.BACKPACKHERO, 1);
    const finishFirstLoad = finishLoading;
    for (const level of [2, 3]) tapFight(Game.Mode.CHAINS, level);
    finishFirstLoad();
    await game.runSeconds(0.5);
    expect(started).toEqual([]);
    finishLoading();
    await game.runSeconds(0.5);
    expect(started).toEqual([3]);
  });
});

it("the code of every mode can be loaded by its folder name, and the lobby doesn't need such code", () => {
  const hasCode = (folder: string) =>
    readdirSync(`src/game/module/${folder}`).some((file) => file !== 'events.ts');
  const modes = readdirSync('src/game/module').filter((name) => name.startsWith('Mode') && hasCode(name));
  expect(modes.filter((folder) => !modeCodeLoader.has(folder))).toEqual([]);
  expect(modeCodeLoader.loadForView('ui/ModeBackpackHero/M20_PrePare_Fight')).toBeNull();
});
