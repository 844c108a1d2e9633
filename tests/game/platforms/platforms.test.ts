/*
 * Runs the same scenarios once per simulated platform: starting, rewarded ads, storage, sharing,
 * vibration and purchases. One headless game is created for the whole run, and the tests put a
 * `GameOnSimulatedPlatform` on top of it, usually through `startGame`, which also waits for the
 * login. A test then steers the outside world through `platformState`, lets seconds pass, and
 * compares the recorded results with what this platform should produce. Differences between
 * platforms are kept in the small tables before the suite.
 */
import { afterAll, afterEach, describe, expect, it, vi } from 'vitest';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { ShareType, VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import {
  type AdOutcome,
  type PlatformBehavior,
  type SimulatedPlatform,
  SimulatedPlatformState,
} from '../../../tools/platforms/SimulatedPlatformState';
import { simulatedPlatforms as own } from '../../../tools/platforms/simulatedPlatforms';
import { createGameWithLobby } from '../progression/createGameWithLobby';
import { GameOnSimulatedPlatform } from './GameOnSimulatedPlatform';

// Vitest runs a hoisted block before the static imports, so modules that read environment
// variables while loading already see the stubbed values. The helper is imported dynamically
// because static imports aren't available yet at this point.
await vi.hoisted(async () => {
  const { ENVIRONMENT_VARIABLES } = await import('../sdk/TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT_VARIABLES)) vi.stubEnv(name, value);
});

/** If this variable is set, it is the path of a file with other simulated platforms, which are tested instead. */
const { SIMULATED_PLATFORMS } = process.env;
const testedPlatforms: SimulatedPlatform[] = SIMULATED_PLATFORMS
  ? (await import(SIMULATED_PLATFORMS)).simulatedPlatforms
  : own;

/**
 * Shared by all platforms and tests, so whatever belongs to one test must live in `game`, which is
 * ended after each test.
 */
const headlessGame = await createGameWithLobby();
const { COMPLETE, NOT_COMPLITE, AD_ERROR, NOT_SUPPORT, SHOW_SUCCESS } = VideoAdCode;
headlessGame.allowError('The platform did not respond to the login');
// Douyin also provides the storage, which can't be read while the platform throws errors.
headlessGame.allowError('broken platform');

/**
 * The test that removes functions ends its last game itself, and `afterEach` then ends it again,
 * so `end` must tolerate a second call.
 */
let game: GameOnSimulatedPlatform;
afterEach(() => game?.end());
afterAll(() => headlessGame.end());

/**
 * How the game detects that the player has shared it: by how long the player was away (`away`), or by the platform's
 * response (`told`). Platforms that aren't listed can't share.
 */
const SHARE_SUCCESS_SIGNAL_BY_PLATFORM: Record<string, 'away' | 'told' | undefined> = {
  WECHAT_GAME: 'away',
  BYTE_DANCE: 'told',
  KWAI_MICRO: 'told',
};
/**
 * On a platform that isn't listed here, `vibrate` must leave no trace in the platform state.
 */
const PLATFORMS_WITH_VIBRATION = ['WECHAT_GAME', 'BYTE_DANCE', 'NA_ANDROID', 'GOOGLE_ANDROID', 'NA_IOS'];
/** This platform never displays an ad, but every request for one is rewarded. */
const PLATFORM_WITHOUT_ADS = 'NA_ANDROID';

/** Returns the names of all functions that a platform offers. The tests remove these functions one by one. */
const getFunctionNames = ({ globalObjects = {}, shellMethods = {} }: SimulatedPlatform): string[] => [
  ...Object.entries(globalObjects).flatMap(([name, functions]) =>
    Object.keys(functions).map((key) => `${name}.${key}`),
  ),
  ...Object.keys(shellMethods),
];

/** Returns the paths of all open alerts. */
const getOpenAlertPaths = (): string[] =>
  [...UIManager.views.keys()].filter((path) => /(Common|Select)Alert$/.test(path));

// The title uses just the name from each pair; the second element hands the whole platform object
// to the suite.
describe.each(
  testedPlatforms.map((simulatedPlatform) => [simulatedPlatform.platform, simulatedPlatform] as const),
)('%s', (platform, simulatedPlatform) => {
  const startGame = async (
    platformState = new SimulatedPlatformState(),
    missingFunctions: string[] = [],
    isPlatformMissing = false,
  ): Promise<void> => {
    // Assigned before the login is awaited, so that `afterEach` can end this game even if the
    // login fails.
    game = new GameOnSimulatedPlatform(
      headlessGame,
      simulatedPlatform,
      platformState,
      missingFunctions,
      isPlatformMissing,
    );
    // The missing functions stand on both sides and can't cause a mismatch; they are there so that
    // a failed login shows which function had been removed.
    expect([await game.waitForLogin(), missingFunctions]).toEqual([true, missingFunctions]);
    await game.seconds(0.5);
  };
  /** Returns only the final result codes, because some platforms first report that an ad is being shown. */
  const getFinalCodes = (codes: VideoAdCode[]) => codes.filter((code) => code !== SHOW_SUCCESS);

  describe('the game starts', () => {
    it.each<PlatformBehavior | 'absent'>(['willing', 'silent', 'refusing', 'throwing', 'absent'])(
      'while the platform is %s',
      async (behavior) => {
        const platformState = new SimulatedPlatformState();
        // 'absent' isn't a behavior of the platform state. It leaves the default behavior and
        // instead removes the platform through the third argument of `startGame`.
        if (behavior !== 'absent') platformState.responseBehavior = behavior;
        await startGame(platformState, [], behavior === 'absent');
        expect([getOpenAlertPaths(), platformState.unknownFunctionNames]).toEqual([[], []]);
      },
    );

    it("when any one of the platform's operations is missing", async () => {
      // One full start per function, so a failure points to a single missing operation. The name
      // is part of the comparison for the same reason.
      for (const functionName of getFunctionNames(simulatedPlatform)) {
        await startGame(new SimulatedPlatformState(), [functionName]);
        expect([functionName, getOpenAlertPaths()]).toEqual([functionName, []]);
        // The next start reuses the same headless game, so this one must end first; `afterEach`
        // would end just the last.
        game.end();
      }
    });
  });

  describe('a rewarded ad', () => {
    // Where this is undefined, `??` falls through to the code of the table. For example, 'closed'
    // expects NOT_COMPLITE in general, but COMPLETE on the platform without ads.
    const codeWithoutAds = platform === PLATFORM_WITHOUT_ADS ? COMPLETE : undefined;

    it.each<[AdOutcome, VideoAdCode]>([
      ['watched', COMPLETE],
      ['closed', NOT_COMPLITE],
      ['unloaded', AD_ERROR],
      ['unshown', AD_ERROR],
      ['unanswered', AD_ERROR],
    ])('that is %s has only one result, and the music continues', async (adOutcome, code) => {
      await startGame();
      game.platformState.adOutcome = adOutcome;
      const codes = game.requestAdAndRecordResults();
      // An unanswered request fails only after a timeout, which must have passed within 10.5
      // seconds. For the other outcomes, one second is enough.
      await game.seconds(adOutcome === 'unanswered' ? 10.5 : 1);
      game.platformState.closeAd?.();
      // Longer than the timeout of a request, so a timer left over from this one would add a
      // second code and break the exact comparison.
      await game.seconds(12);
      expect([getFinalCodes(codes), headlessGame.audio.isMusicPaused]).toEqual([
        [codeWithoutAds ?? code],
        false,
      ]);
      // The next ad works normally.
      game.platformState.adOutcome = 'watched';
      const later = game.requestAdAndRecordResults();
      // The ad stays open far beyond the request timeout. A timer that kept running while the ad
      // is shown would report AD_ERROR here.
      await game.seconds(30);
      game.platformState.closeAd?.();
      await game.seconds(0.5);
      expect([getFinalCodes(later), getFinalCodes(codes).length, headlessGame.audio.isMusicPaused]).toEqual([
        [COMPLETE],
        1,
        false,
      ]);
    });

    it.runIf(!codeWithoutAds)(
      'that appears late still rewards the player for its request, but only once',
      async () => {
        await startGame();
        game.platformState.adOutcome = 'late';
        const codes = game.requestAdAndRecordResults();
        await game.seconds(10.5);
        // Compared unfiltered, unlike elsewhere, to prove that SHOW_SUCCESS isn't reported before
        // the ad really appears.
        expect(codes).toEqual([AD_ERROR]);
        game.platformState.showPendingAd!();
        await game.seconds(0.5);
        expect(codes).toEqual([AD_ERROR, SHOW_SUCCESS]);
        // Closes the ad twice, as a platform might report the end twice; COMPLETE must still
        // appear once. The caller thus gets two final codes, first AD_ERROR and then COMPLETE, and
        // has to accept a reward after an error.
        for (let i = 0; i < 2; i++) game.platformState.closeAd?.();
        await game.seconds(0.5);
        expect([getFinalCodes(codes), headlessGame.audio.isMusicPaused]).toEqual([
          [AD_ERROR, COMPLETE],
          false,
        ]);
      },
    );

    it.runIf(!codeWithoutAds)(
      'that appears late rewards the player for a newer request instead',
      async () => {
        await startGame();
        game.platformState.adOutcome = 'late';
        const first = game.requestAdAndRecordResults();
        await game.seconds(10.5);
        // Taken before the second request, so that the first ad is the one shown later, even if
        // the new request stores its own function in the state.
        const { showPendingAd } = game.platformState;
        const second = game.requestAdAndRecordResults();
        await game.seconds(0.5);
        showPendingAd!();
        await game.seconds(0.5);
        game.platformState.closeAd!();
        // Outlasts the timeout of the second request, which must not fail any more once the first
        // ad has served it.
        await game.seconds(12);
        expect([getFinalCodes(first), getFinalCodes(second)]).toEqual([[AD_ERROR], [COMPLETE]]);
      },
    );

    it.runIf(!codeWithoutAds)(
      'that never reports its end counts as closed when the player touches the game',
      async () => {
        await startGame();
        const codes = game.requestAdAndRecordResults();
        await game.seconds(0.5);
        // Early taps are ignored, because the player may have aimed at a button before the ad covered it.
        await headlessGame.tap({ x: 1, y: 1 });
        // The tap before this wait comes half a second after the request and must have no effect.
        // The one after it comes at about 5.5 seconds and counts.
        await game.seconds(5);
        expect(getFinalCodes(codes)).toEqual([]);
        await headlessGame.tap({ x: 1, y: 1 });
        await game.seconds(3.5);
        expect([getFinalCodes(codes), headlessGame.audio.isMusicPaused]).toEqual([[NOT_COMPLITE], false]);
        // If the platform reports the end after all, the reward is still given, although
        // NOT_COMPLITE was already reported.
        game.platformState.closeAd!();
        await game.seconds(0.1);
        expect(getFinalCodes(codes)).toEqual([NOT_COMPLITE, COMPLETE]);
      },
    );

    it('that was requested twice rewards the player for the latest request', async () => {
      await startGame();
      // No time passes between the two requests, so the first is replaced before its ad can finish
      // and ends as NOT_COMPLITE.
      const both = [game.requestAdAndRecordResults(), game.requestAdAndRecordResults()];
      await game.seconds(1);
      game.platformState.closeAd?.();
      await game.seconds(12);
      expect(both.map(getFinalCodes)).toEqual([[codeWithoutAds ?? NOT_COMPLITE], [COMPLETE]]);
      expect([headlessGame.audio.isMusicPaused, game.platformState.unknownFunctionNames]).toEqual([
        false,
        [],
      ]);
    });

    it("that the platform can't show is rejected immediately", async () => {
      await startGame(new SimulatedPlatformState(), [], true);
      const codes = game.requestAdAndRecordResults();
      expect([NOT_SUPPORT, AD_ERROR, codeWithoutAds]).toContain(codes[0]);
      // Also rules out an empty list: on platforms with ads, `codeWithoutAds` is undefined, which
      // would match a missing first code. Since no time passes after the request, the code must
      // arrive during the call itself.
      expect(codes.length).toBe(1);
    });
  });

  it('restores stored data after a restart', async () => {
    await startGame();
    game.vo.knapsackVo.addGoods('star', 3);
    Manager.storage.setNumber('n', 7);
    await game.seconds(2);
    const restartedPlatform = new SimulatedPlatformState();
    // Storage is all that survives the restart; the rest of the platform state is new.
    restartedPlatform.storage = game.platformState.storage;
    game.end();
    await startGame(restartedPlatform);
    expect([game.vo.knapsackVo.has('star'), Manager.storage.getNumber('n')]).toEqual([3, 7]);
    Manager.storage.clear();
    await game.seconds(0.1);
    expect(Manager.storage.getNumber('n')).toBe(0);
  });

  it("shares the game, or reports that it can't", async () => {
    await startGame();
    const results: string[] = [];
    // The 'show' event stands for the player's return. With 'away', 3 seconds count as shared and
    // 1 second doesn't; with 'told', the duration makes no difference.
    const share = async (secondsAway: number): Promise<void> => {
      quorinSdk.share(
        ShareType.SHARE_REWARD,
        {},
        () => results.push('ok'),
        () => results.push('no'),
      );
      await game.seconds(secondsAway);
      game.platformState.emit('show', {});
      await game.seconds(0.2);
    };
    await share(3);
    await share(1);
    const shareDetection = SHARE_SUCCESS_SIGNAL_BY_PLATFORM[platform];
    expect(quorinSdk.canShare).toBe(!!shareDetection);
    // Both attempts send a message, even the one judged as failed. Where sharing is impossible,
    // neither callback is called.
    expect([results, game.platformState.messagesSharedByPlayer.length]).toEqual(
      shareDetection ? [shareDetection === 'away' ? ['ok', 'no'] : ['ok', 'ok'], 2] : [[], 0],
    );
  });

  it('vibrates if the platform can', async () => {
    await startGame();
    quorinSdk.vibrate();
    quorinSdk.vibrate(1);
    expect(game.platformState.vibrations).toEqual(
      PLATFORMS_WITH_VIBRATION.includes(platform) ? ['short', 'long'] : [],
    );
  });

  it.runIf(simulatedPlatform.deliverProduct)(
    'delivers earlier purchases, even before the login',
    async () => {
      // `startGame` isn't used because it waits for the login, and the product must be delivered
      // before that.
      game = new GameOnSimulatedPlatform(headlessGame, simulatedPlatform);
      simulatedPlatform.deliverProduct!('adcardsx10');
      await game.waitForLogin();
      await game.seconds(1);
      expect(game.vo.knapsackVo.has(Item.adcoupons_out)).toBe(10);
      // An unknown product must change nothing, and the earlier purchase must not be credited
      // again: the count stays at 10.
      simulatedPlatform.deliverProduct!('an unknown product');
      await game.seconds(1);
      expect(game.vo.knapsackVo.has(Item.adcoupons_out)).toBe(10);
    },
  );
});
