import { afterEach, describe, expect, it, vi } from 'vitest';
import { type StartedGame, startGame } from './startGame';

const NOON_MS = new Date(2026, 0, 15, 12).getTime();

let game: StartedGame;
afterEach(() => {
  game.headlessGame.end();
});

describe('a start', () => {
  it('gets from the start scene to the lobby without a server', async () => {
    game = await startGame({ environment: { language: 'en', locale: 'en-in' } });
    const { launcher, Manager, engine } = game;
    const display = launcher.quorinlogo.parent!;
    const destroy = display.destroy.bind(display);
    display.destroy = () => {
      game.recordedEvents.push(['title gone']);
      return destroy();
    };
    await game.waitForLobby();
    expect(game.recordedEvents).toEqual([
      ['Game_SecondDay'],
      ['Login_Finish'],
      ['title gone'],
      ['BottomBar_OpenView', 1],
    ]);
    expect(launcher.progress.progress).toBeCloseTo(0.8);
    expect([display.isValid, launcher.scenebg.active]).toEqual([false, true]);
    expect([engine.director.languageCode, launcher.gamelogo.spriteFrame!.path]).toEqual([
      'en',
      'img/start/logo_en',
    ]);
    const { userVo, isNewUser } = Manager.vo;
    expect([userVo.loginDay, userVo.dailyData.freeCoin, isNewUser]).toEqual([1, true, true]);
  });

  it('has already loaded the root of the lobby when the title screen disappears', async () => {
    game = await startGame({}, undefined, 'all');
    await game.waitForLobby();
    game.headlessGame.loadInterceptor.holdUnlessLoaded('ui/bottombar/BottomBarView');
    await game.headlessGame.runSeconds(1);
    const { UIManager } = await import('#game/manager/UIManager');
    expect(UIManager.getView('ui/bottombar/BottomBarView')).not.toBeNull();
  });

  it('is recorded before the game has loaded, because players may leave in the meantime', async () => {
    game = await startGame();
    const logInfo = vi.spyOn(game.engine.log, 'info');
    await game.headlessGame.runFrame();
    expect(logInfo).toHaveBeenCalledWith('[SendEvent] View  {"Type":"show","Scene":"loading"}');
  });

  it('soon reports that loading has failed, and continues by itself when the network is back', async () => {
    game = await startGame();
    const { headlessGame, launcher } = game;
    headlessGame.expectError('Cfg.initByMergeJson error');
    const startTime = headlessGame.currentTimeMs;
    headlessGame.goOffline(25);
    while (!launcher.retry.active) await headlessGame.runFrame();
    expect(headlessGame.currentTimeMs - startTime).toBeLessThan(11_000);
    await headlessGame.tap(launcher.retry);
    expect(launcher.retry.active).toBe(false);
    await game.waitForLobby();
    expect(headlessGame.currentTimeMs - startTime).toBeLessThan(30_000);
  });

  it('offers to restart while nothing has been loaded for a long time', async () => {
    game = await startGame();
    const { headlessGame, launcher, engine } = game;
    const reload = vi.spyOn(headlessGame.platform, 'reload');
    const load = headlessGame.loadInterceptor.hold('config/Sound');
    const isOfferedAfter = async (seconds: number) => {
      await headlessGame.runSeconds(seconds);
      return launcher.retry.active;
    };
    expect([await isOfferedAfter(15), await isOfferedAfter(8)]).toEqual([false, true]);
    engine.system.emit('package', 50);
    expect([await isOfferedAfter(2), await isOfferedAfter(21)]).toEqual([false, true]);
    await headlessGame.tap(launcher.retry);
    expect(reload).toHaveBeenCalledTimes(1);
    load.release();
    await game.waitForLobby();
  });

  it("doesn't offer to restart while a package is being downloaded during the login", async () => {
    game = await startGame();
    const { headlessGame, launcher, engine } = game;
    const load = headlessGame.loadInterceptor.hold('ui/ModeChains/M33_FightScene');
    for (let percent = 10; percent <= 60; percent += 10) {
      await headlessGame.runSeconds(8);
      engine.system.emit('package', percent);
    }
    expect(launcher.retry.active).toBe(false);
    load.release();
    await game.waitForLobby();
  });

  it('loads a table again if only a part of it was received', async () => {
    game = await startGame();
    const { platform } = game.headlessGame;
    const read = platform.loadFile;
    let textFileCount = 0;
    platform.loadFile = async (bundle, file, kind) => {
      const content = await read(bundle, file, kind);
      return kind === 'text' && ++textFileCount === 1 ? String(content).slice(0, 1000) : content;
    };
    game.headlessGame.expectError('Cfg.initByMergeJson error');
    await game.waitForLobby();
  });

  it('continues without a feature whose controller throws an error', async () => {
    let createdCount = 0;
    class Broken {
      constructor() {
        throw new Error('broken feature');
      }
    }
    class Fine {
      constructor() {
        createdCount++;
      }
    }
    game = await startGame({}, undefined, [Broken, Fine]);
    game.headlessGame.expectError('broken feature');
    await game.waitForLobby();
    expect(createdCount).toBe(1);
  });

  it('shows traditional characters to Chinese readers', async () => {
    game = await startGame();
    const { headlessGame, launcher, engine } = game;
    while (!launcher.notices.active) await headlessGame.runFrame();
    const texts = launcher.notices.getComponentsInChildren(engine.Label).map((label) => label.string);
    expect(texts[0]).toBe('健康遊戲忠告');
    await game.waitForLobby();
  });

  it("opens the level from the platform's launch options", async () => {
    game = await startGame();
    const { Notifier } = await import('#game/framework/notify/Notifier');
    const { CallID } = await import('#game/CallID');
    const { Cfg } = await import('#game/config/Cfg');
    const dragons = () => Cfg.MiniGameLv.find({ type: 33 })!;
    Notifier.addCall(CallID.Platform_Query, () => ({ mode: dragons().id }));
    while (!game.recordedEvents.some(([name]) => name === 'Game_Load')) await game.headlessGame.runFrame();
    const [, mode, args] = game.recordedEvents.at(-1) as [string, number, { param: unknown }];
    expect([mode, args.param]).toEqual([33, { id: dragons().lvid, isTryPaly: true }]);
    expect(game.recordedEvents.some(([name]) => name === 'BottomBar_OpenView')).toBe(false);

    const { scenebg } = game.launcher;
    const { ListenID } = await import('#game/ListenID');
    const isCovered = [scenebg.active];
    Notifier.send(ListenID.Game_EndLoadMap);
    isCovered.push(scenebg.active);
    expect(isCovered).toEqual([true, false]);
  });

  it('reports when the application goes to the background and returns', async () => {
    game = await startGame();
    await game.waitForLobby();
    game.recordedEvents.length = 0;
    game.engine.system.emit('hide');
    game.engine.system.emit('show');
    expect(game.recordedEvents).toEqual([['Game_Pause', true], ['Game_Pause', false], ['M20_CheckEnergy']]);
  });
});

describe('a day', () => {
  it.each([
    { title: 'counts only once', later: 1, days: 1 },
    { title: 'ends at midnight', later: 12.5, days: 2 },
    { title: 'has also ended exactly a month later', later: 31 * 24, days: 2 },
  ])('$title', async ({ later, days }) => {
    game = await startGame({ startTime: NOON_MS });
    await game.waitForLobby();
    await game.headlessGame.runSeconds(4);
    const { storedEntries } = game.headlessGame;
    game.headlessGame.end();
    game = await startGame({ startTime: NOON_MS + later * 3600 * 1000 }, storedEntries);
    await game.waitForLobby();
    expect(game.Manager.vo.userVo.loginDay).toBe(days);
  });

  it('is announced once when the game is open at midnight, even before a day with 25 hours', async () => {
    game = await startGame({ startTime: new Date(2026, 9, 24, 23, 59, 50).getTime() });
    await game.waitForLobby();
    await game.headlessGame.runSeconds(20);
    expect(game.recordedEvents.filter(([name]) => name === 'Time_NewDay')).toHaveLength(1);
  });

  it('is still announced at the next midnight after the clock was a year ahead for a moment', async () => {
    game = await startGame({ startTime: NOON_MS });
    await game.waitForLobby();
    const getAnnouncedDayCount = () => game.recordedEvents.filter(([name]) => name === 'Time_NewDay').length;
    for (const [hours, count] of [
      [365 * 24, 1],
      [-365 * 24, 1],
      [12, 2],
      // The device sets its clock back by a second.
      [-1 / 3600, 2],
      [1 / 60, 2],
    ] as const) {
      game.headlessGame.currentTimeMs += hours * 3600 * 1000;
      await game.headlessGame.runFrame();
      expect(getAnnouncedDayCount()).toBe(count);
    }
  });

  it('also renews gifts and offers if the game is open at midnight', async () => {
    game = await startGame({ startTime: NOON_MS + 11.999 * 3600 * 1000 });
    await game.waitForLobby();
    const { userVo } = game.Manager.vo;
    Object.assign(userVo.dailyData, { freeDiamond: false, fightcount: 7 });
    await game.headlessGame.runSeconds(10);
    expect([userVo.loginDay, userVo.dailyData.freeDiamond, userVo.dailyData.fightcount]).toEqual([
      2,
      true,
      0,
    ]);
  });
});
