import { afterEach, describe, expect, it, vi } from 'vitest';
import { type StartedGame, startGame } from './startGame';

const NOON = new Date(2026, 0, 15, 12).getTime();

let game: StartedGame;
afterEach(() => {
  game.stage.end();
});

describe('a start', () => {
  it('gets from the start scene to the lobby without a server', async () => {
    game = await startGame({ environment: { language: 'en', locale: 'en-in' } });
    const { launcher, Manager, engine } = game;
    const display = launcher.quorinlogo.parent!;
    const destroy = display.destroy.bind(display);
    display.destroy = () => {
      game.broadcasts.push(['title gone']);
      return destroy();
    };
    await game.finish();
    expect(game.broadcasts).toEqual([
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

  it('soon says that nothing loads, and continues by itself when the network is back', async () => {
    game = await startGame();
    const { stage, launcher } = game;
    stage.expectError('Cfg.initByMergeJson error');
    const begun = stage.now;
    stage.goOffline(15);
    while (!launcher.retry.active) await stage.frame();
    expect(stage.now - begun).toBeLessThan(11_000);
    await stage.tap(launcher.retry);
    expect(launcher.retry.active).toBe(false);
    await game.finish();
    expect(stage.now - begun).toBeLessThan(20_000);
  });

  it('offers to restart if nothing was loaded for a long time, and only until something is', async () => {
    game = await startGame();
    const { stage, launcher, engine } = game;
    const reload = vi.spyOn(stage.host, 'reload');
    const load = stage.loads.hold('config/Sound');
    const isOfferedAfter = async (seconds: number) => {
      await stage.seconds(seconds);
      return launcher.retry.active;
    };
    expect([await isOfferedAfter(15), await isOfferedAfter(8)]).toEqual([false, true]);
    engine.system.emit('package', 50);
    expect([await isOfferedAfter(2), await isOfferedAfter(21)]).toEqual([false, true]);
    await stage.tap(launcher.retry);
    expect(reload).toHaveBeenCalledTimes(1);
    load.release();
    await game.finish();
  });

  it('loads a table again if only a part of it was received', async () => {
    game = await startGame();
    const { host } = game.stage;
    const read = host.loadFile;
    let halves = 0;
    host.loadFile = async (bundle, file, kind) => {
      const content = await read(bundle, file, kind);
      return kind === 'text' && ++halves === 1 ? String(content).slice(0, 1000) : content;
    };
    game.stage.expectError('Cfg.initByMergeJson error');
    await game.finish();
  });

  it('continues without a feature whose controller throws an error', async () => {
    let made = 0;
    class Broken {
      constructor() {
        throw new Error('broken feature');
      }
    }
    class Fine {
      constructor() {
        made++;
      }
    }
    game = await startGame({}, undefined, [Broken, Fine]);
    game.stage.expectError('broken feature');
    await game.finish();
    expect(made).toBe(1);
  });

  it('shows traditional characters to Chinese readers', async () => {
    game = await startGame();
    const { stage, launcher, engine } = game;
    while (!launcher.notices.active) await stage.frame();
    const texts = launcher.notices.getComponentsInChildren(engine.Label).map((label) => label.string);
    expect(texts[0]).toBe('健康遊戲忠告');
    await game.finish();
  });

  it("opens the level from the host's launch options", async () => {
    game = await startGame();
    const { Notifier } = await import('#game/framework/notify/Notifier');
    const { CallID } = await import('#game/CallID');
    const { Cfg } = await import('#game/config/Cfg');
    const dragons = () => Cfg.MiniGameLv.find({ type: 33 })!;
    Notifier.addCall(CallID.Platform_Query, () => ({ mode: dragons().id }));
    while (!game.broadcasts.some(([name]) => name === 'Game_Load')) await game.stage.frame();
    const [, mode, args] = game.broadcasts.at(-1) as [string, number, { param: unknown }];
    expect([mode, args.param]).toEqual([33, { id: dragons().lvid, isTryPaly: true }]);
    expect(game.broadcasts.some(([name]) => name === 'BottomBar_OpenView')).toBe(false);

    const { scenebg } = game.launcher;
    const { ListenID } = await import('#game/ListenID');
    const isCovered = [scenebg.active];
    Notifier.send(ListenID.Game_EndLoadMap);
    isCovered.push(scenebg.active);
    expect(isCovered).toEqual([true, false]);
  });

  it('reports when the application goes to the background and returns', async () => {
    game = await startGame();
    await game.finish();
    game.broadcasts.length = 0;
    game.engine.system.emit('hide');
    game.engine.system.emit('show');
    expect(game.broadcasts).toEqual([['Game_Pause', true], ['Game_Pause', false], ['M20_CheckEnergy']]);
  });
});

describe('a day', () => {
  it.each([
    { title: 'counts only once', later: 1, days: 1 },
    { title: 'ends at midnight', later: 12.5, days: 2 },
    { title: 'is also a new one exactly a month later', later: 31 * 24, days: 2 },
  ])('$title', async ({ later, days }) => {
    game = await startGame({ now: NOON });
    await game.finish();
    await game.stage.seconds(4);
    const { store } = game.stage;
    game.stage.end();
    game = await startGame({ now: NOON + later * 3600 * 1000 }, store);
    await game.finish();
    expect(game.Manager.vo.userVo.loginDay).toBe(days);
  });

  it('is announced once when the game is open at midnight, even before a day with 25 hours', async () => {
    game = await startGame({ now: new Date(2026, 9, 24, 23, 59, 50).getTime() });
    await game.finish();
    await game.stage.seconds(20);
    expect(game.broadcasts.filter(([name]) => name === 'Time_NewDay')).toHaveLength(1);
  });

  it('is still announced at the next midnight after the clock was a year ahead for a moment', async () => {
    game = await startGame({ now: NOON });
    await game.finish();
    const announced = () => game.broadcasts.filter(([name]) => name === 'Time_NewDay').length;
    for (const [hours, count] of [
      [365 * 24, 1],
      [-365 * 24, 1],
      [12, 2],
      // The device sets its clock back by a second.
      [-1 / 3600, 2],
      [1 / 60, 2],
    ] as const) {
      game.stage.now += hours * 3600 * 1000;
      await game.stage.frame();
      expect(announced()).toBe(count);
    }
  });

  it('also renews gifts and offers if the game is open at midnight', async () => {
    game = await startGame({ now: NOON + 11.999 * 3600 * 1000 });
    await game.finish();
    const { userVo } = game.Manager.vo;
    Object.assign(userVo.dailyData, { freeDiamond: false, fightcount: 7 });
    await game.stage.seconds(10);
    expect([userVo.loginDay, userVo.dailyData.freeDiamond, userVo.dailyData.fightcount]).toEqual([
      2,
      true,
      0,
    ]);
  });
});
