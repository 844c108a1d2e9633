/*
 * Runs the whole game on each simulated platform and checks that it starts, shows ads, stores
 * data, shares, vibrates and delivers purchases. A HostState describes how the platform behaves
 * and records what the game asked of it, and a HostGame connects that state with the shared stage.
 * Tests normally begin with play(), which waits for the login, then change the state through
 * game.world and let time pass. Differences between platforms are kept in small tables, so the
 * same tests apply to them all.
 */
import { afterAll, afterEach, describe, expect, it, vi } from 'vitest';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ShareType, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import {
  type AdOutcome,
  type HostBehavior,
  HostState,
  type SimulatedHost,
} from '../../../tools/hosts/HostState';
import { simulatedHosts as own } from '../../../tools/hosts/simulatedHosts';
import { lobbyStage } from '../progression/lobbyStage';
import { HostGame } from './HostGame';

// Hoisted code runs before the static imports above, so the environment is in place when the
// game's modules are loaded.
await vi.hoisted(async () => {
  const { ENVIRONMENT } = await import('../sdk/TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT)) vi.stubEnv(name, value);
});

/** Path of a file with other simulated platforms. They are tested instead of the project's own ones. */
const { HOST_TABLES } = process.env;
const tables: SimulatedHost[] = HOST_TABLES ? (await import(HOST_TABLES)).simulatedHosts : own;

const stage = await lobbyStage();
const { COMPLETE, NOT_COMPLITE, AD_ERROR, NOT_SUPPORT, SHOW_SUCCESS } = VideoAdCode;
stage.expectError('The platform did not respond to the login');
// This platform also provides the storage, which can't be read while the platform throws errors.
if (tables.some(({ platform }) => platform === 'BYTE_DANCE')) stage.expectError('broken platform');

let game: HostGame;
// Some tests end their game themselves, so end() has to tolerate a second call.
afterEach(() => game?.end());
afterAll(() => stage.end());

/**
 * How the game detects that the player has shared it: by how long the player was away (`away`), or by the platform's
 * response (`told`). Platforms that aren't listed can't share.
 */
const SHARE_DETECTION: Record<string, 'away' | 'told' | undefined> = {
  WECHAT_GAME: 'away',
  BYTE_DANCE: 'told',
  KWAI_MICRO: 'told',
};
const HOSTS_WITH_VIBRATION = ['WECHAT_GAME', 'BYTE_DANCE', 'NA_ANDROID', 'GOOGLE_ANDROID', 'NA_IOS'];
/** This platform never displays an ad, but every request for one is rewarded. */
const HOST_WITHOUT_ADS = 'NA_ANDROID';

/** Returns the names of all functions that a platform offers, so that a test can remove them one by one. */
const getOperations = ({ globalObjects = {}, shellMethods = {} }: SimulatedHost): string[] => [
  ...Object.entries(globalObjects).flatMap(([name, all]) => Object.keys(all).map((key) => `${name}.${key}`)),
  ...Object.keys(shellMethods),
];

/** Returns the paths of all open alerts. */
const getOpenAlerts = (): string[] =>
  [...UIManager.views.keys()].filter((path) => /(Common|Select)Alert$/.test(path));

describe.each(tables.map((table) => [table.platform, table] as const))('%s', (platform, table) => {
  // Starts a game on this platform and waits until it is logged in. `missing` removes single
  // operations, and `isAbsent` removes the platform as a whole.
  const play = async (
    platformState = new HostState(),
    missing: string[] = [],
    isAbsent = false,
  ): Promise<void> => {
    game = new HostGame(stage, table, platformState, missing, isAbsent);
    // The missing operations are compared with themselves only so that a failure message names
    // them.
    expect([await game.waitForLogin(), missing]).toEqual([true, missing]);
    await game.seconds(0.5);
  };
  /** Returns only the final result codes, because some platforms first report that an ad is being shown. */
  const ends = (codes: VideoAdCode[]) => codes.filter((code) => code !== SHOW_SUCCESS);

  describe('the game starts', () => {
    it.each<HostBehavior | 'absent'>(['willing', 'silent', 'refusing', 'throwing', 'absent'])(
      'while the platform is %s',
      async (behavior) => {
        const platformState = new HostState();
        // 'absent' isn't a behaviour of the state, so it is passed to play() instead.
        if (behavior !== 'absent') platformState.behavior = behavior;
        await play(platformState, [], behavior === 'absent');
        // unknownNames must stay empty too: the game may not ask for anything that the simulation
        // doesn't know.
        expect([getOpenAlerts(), platformState.unknownNames]).toEqual([[], []]);
      },
    );

    it("when any one of the platform's operations is missing", async () => {
      for (const operation of getOperations(table)) {
        await play(new HostState(), [operation]);
        expect([operation, getOpenAlerts()]).toEqual([operation, []]);
        // Each operation gets a game of its own, which has to end before the next one starts on
        // the same stage.
        game.end();
      }
    });
  });

  describe('a rewarded ad', () => {
    // Where this is set, it replaces the expected code of every outcome. Elsewhere it is
    // undefined, so `paid ?? code` falls back to the code in the table.
    const paid = platform === HOST_WITHOUT_ADS ? COMPLETE : undefined;

    it.each<[AdOutcome, VideoAdCode]>([
      ['watched', COMPLETE],
      ['closed', NOT_COMPLITE],
      ['unloaded', AD_ERROR],
      ['unshown', AD_ERROR],
      ['unanswered', AD_ERROR],
    ])('that is %s has only one result, and the music continues', async (course, code) => {
      await play();
      game.world.adOutcome = course;
      const codes = game.requestVideo();
      // An unanswered request is given up by 10.5 seconds, while the other outcomes are settled
      // within a second or by closing the ad.
      await game.seconds(course === 'unanswered' ? 10.5 : 1);
      game.world.closeAd?.();
      // This is longer than the game waits for an answer, so a second result from that time limit
      // would be noticed.
      await game.seconds(12);
      expect([ends(codes), stage.audio.isMusicPaused]).toEqual([[paid ?? code], false]);
      // The next ad works normally.
      game.world.adOutcome = 'watched';
      const later = game.requestVideo();
      await game.seconds(30);
      game.world.closeAd?.();
      await game.seconds(0.5);
      // The first request is counted again, because the second ad must not add a result to it.
      expect([ends(later), ends(codes).length, stage.audio.isMusicPaused]).toEqual([[COMPLETE], 1, false]);
    });

    it.runIf(!paid)('that appears late still rewards the player for its request, but only once', async () => {
      await play();
      game.world.adOutcome = 'late';
      const codes = game.requestVideo();
      await game.seconds(10.5);
      // The request has already failed by now. The ad that appears afterwards adds further codes
      // to the same list.
      expect(codes).toEqual([AD_ERROR]);
      game.world.showPendingAd!();
      await game.seconds(0.5);
      expect(codes).toEqual([AD_ERROR, SHOW_SUCCESS]);
      // The platform reports the end twice, but only one reward may follow.
      for (let i = 0; i < 2; i++) game.world.closeAd?.();
      await game.seconds(0.5);
      expect([ends(codes), stage.audio.isMusicPaused]).toEqual([[AD_ERROR, COMPLETE], false]);
    });

    it.runIf(!paid)('that appears late rewards the player for a newer request instead', async () => {
      await play();
      game.world.adOutcome = 'late';
      const first = game.requestVideo();
      await game.seconds(10.5);
      // The function is taken before the second request, which could put another one in its place.
      const { showPendingAd } = game.world;
      const second = game.requestVideo();
      await game.seconds(0.5);
      showPendingAd!();
      await game.seconds(0.5);
      game.world.closeAd!();
      await game.seconds(12);
      // The ad belongs to the first request, which had already failed, so the reward goes to the
      // one that is still open.
      expect([ends(first), ends(second)]).toEqual([[AD_ERROR], [COMPLETE]]);
    });

    it.runIf(!paid)(
      'that never reports its end counts as closed when the player touches the game',
      async () => {
        await play();
        const codes = game.requestVideo();
        await game.seconds(0.5);
        // Early taps are ignored, because the player may have aimed at a button before the ad covered it.
        await stage.tap({ x: 1, y: 1 });
        await game.seconds(5);
        expect(ends(codes)).toEqual([]);
        // About 5.5 seconds after the request, a tap is taken as a sign that the ad is gone. The
        // result follows within the next 3.5 seconds.
        await stage.tap({ x: 1, y: 1 });
        await game.seconds(3.5);
        expect([ends(codes), stage.audio.isMusicPaused]).toEqual([[NOT_COMPLITE], false]);
        game.world.closeAd!();
        // If the platform does report the end later, the player is still rewarded, so a second
        // code follows the first.
        expect(ends(codes)).toEqual([NOT_COMPLITE, COMPLETE]);
      },
    );

    it('that was requested twice rewards the player for the latest request', async () => {
      await play();
      // No time passes between the two requests. The older one ends as not completed, and only the
      // newer one gets the result of the ad.
      const both = [game.requestVideo(), game.requestVideo()];
      await game.seconds(1);
      game.world.closeAd?.();
      await game.seconds(12);
      expect(both.map(ends)).toEqual([[paid ?? NOT_COMPLITE], [COMPLETE]]);
      expect([stage.audio.isMusicPaused, game.world.unknownNames]).toEqual([false, []]);
    });

    it("that the platform can't show is rejected immediately", async () => {
      await play(new HostState(), [], true);
      // The codes are read without letting any time pass, so the answer has to come during the
      // request itself.
      const codes = game.requestVideo();
      expect([NOT_SUPPORT, AD_ERROR, paid]).toContain(codes[0]);
      // This also catches a missing answer: where `paid` is undefined, an empty list would pass
      // the check above.
      expect(codes.length).toBe(1);
    });
  });

  it('restores stored data after a restart', async () => {
    await play();
    game.vo.knapsackVo.addGoods('star', 3);
    Manager.storage.setNumber('n', 7);
    await game.seconds(2);
    const again = new HostState();
    // Only the storage is handed to the new platform state, so the values found after the restart
    // must have been written there. The two seconds above give the game time to save.
    again.storage = game.world.storage;
    game.end();
    await play(again);
    expect([game.vo.knapsackVo.has('star'), Manager.storage.getNumber('n')]).toEqual([3, 7]);
    Manager.storage.clear();
    await game.seconds(0.1);
    expect(Manager.storage.getNumber('n')).toBe(0);
  });

  it("shares the game, or reports that it can't", async () => {
    await play();
    const results: string[] = [];
    const share = async (away: number): Promise<void> => {
      quorinSdk.share(
        ShareType.SHARE_REWARD,
        {},
        () => results.push('ok'),
        () => results.push('no'),
      );
      await game.seconds(away);
      // Tells the game that the player is back, after being away for the given number of seconds.
      game.world.emit('show', {});
      await game.seconds(0.2);
    };
    await share(3);
    await share(1);
    const shareCheck = SHARE_DETECTION[platform];
    expect(quorinSdk.canShare).toBe(!!shareCheck);
    // Where the absence is measured, 3 seconds count as shared and 1 second doesn't. Where the
    // platform answers, both attempts succeed. Without sharing, neither callback is called and no
    // message is sent.
    expect([results, game.world.sharedMessages.length]).toEqual(
      shareCheck ? [shareCheck === 'away' ? ['ok', 'no'] : ['ok', 'ok'], 2] : [[], 0],
    );
  });

  it('vibrates if the platform can', async () => {
    await play();
    quorinSdk.vibrate();
    quorinSdk.vibrate(1);
    expect(game.world.vibrations).toEqual(HOSTS_WITH_VIBRATION.includes(platform) ? ['short', 'long'] : []);
  });

  it.runIf(table.deliverProduct)('delivers earlier purchases, even before the login', async () => {
    // play() isn't used here because it waits for the login, and the purchase has to arrive before
    // that.
    game = new HostGame(stage, table);
    table.deliverProduct!('adcardsx10');
    await game.waitForLogin();
    await game.seconds(1);
    expect(game.vo.knapsackVo.has(Item.adcoupons_out)).toBe(10);
    table.deliverProduct!('an unknown product');
    await game.seconds(1);
    // An unknown product leaves the number of coupons unchanged.
    expect(game.vo.knapsackVo.has(Item.adcoupons_out)).toBe(10);
  });
});
