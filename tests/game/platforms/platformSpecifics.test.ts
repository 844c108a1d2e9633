/*
 * Runs the real game on one simulated platform after another and checks behaviour that differs
 * between platforms: login, storage, launch options, ads, purchases and reports. A test usually
 * prepares `platformState`, starts a game that reads it, and then plays the platform's part by
 * emitting events or calling the callbacks that the app shells use. Results are read from the
 * game's managers, the event bus, the stored entries and the test server's records. Simulated time
 * advances only when a test runs frames, so anything set between starting the game and the first
 * awaited frame is in place before that frame. All tests share one headless game, while the
 * platform state and the stored entries are renewed before each test.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { director, ENGINE_STORAGE_KEY_PREFIX, storage, system } from '#engine';
import { CallID } from '#game/CallID';
import { isFightPausedByView } from '#game/framework/fightPause';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import type { RecommendCodeView } from '#game/module/activity/RecommendCodeView';
import type { SettingView } from '#game/module/setting/SettingView';
import type { AdCallbacks, AndroidAppShellCallbacks } from '#game/sdk/QuorinSdk/adapter/common/appShell';
import { isDialogOpen } from '#game/sdk/QuorinSdk/adapter/common/pauseFightsDuringDialog';
import { VideoAdCode } from '#game/sdk/QuorinSdk/BaseSdk';
import { Api } from '#game/sdk/QuorinSdk/platform/bytedance/rlvtTT/wxapi/network/Api';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { usedLiveStreamGiftCodes } from '#game/vo/StoredList';
import {
  type AdOutcome,
  type ResultHandlers,
  type SimulatedPlatform,
  SimulatedPlatformState,
} from '../../../tools/platforms/SimulatedPlatformState';
import { simulatedPlatforms } from '../../../tools/platforms/simulatedPlatforms';
import { createGameWithLobby } from '../progression/createGameWithLobby';
import { GameOnSimulatedPlatform } from './GameOnSimulatedPlatform';

// Hoisted code runs before the static imports are evaluated, so modules that read environment
// variables while loading already find the stubbed values. For the same reason TestServer has to
// be imported dynamically here.
await vi.hoisted(async () => {
  const { ENVIRONMENT_VARIABLES } = await import('../sdk/TestServer');
  for (const [name, value] of Object.entries(ENVIRONMENT_VARIABLES)) vi.stubEnv(name, value);
});

/**
 * Created once for all tests. Whatever a test changes on it, such as the clock, the audio or a
 * mocked method, stays changed for the next test unless something resets it.
 */
const headlessGame = await createGameWithLobby();
const ALERT_VIEW_PATH = 'ui/common/alert/CommonAlert';
const GIFT_CODE_VIEW_PATH = 'ui/setting/ExchangeCodeView';
const REFERRAL_CODE_VIEW_PATH = 'ui/setting/RecommendCodeView';

let game: GameOnSimulatedPlatform;
let platformState: SimulatedPlatformState;
// Gives each test an empty device. Tests that need other launch options, stored values or
// responses have to set them after this hook and before they start the game.
beforeEach(() => {
  platformState = new SimulatedPlatformState();
  headlessGame.storedEntries.clear();
});
// Ends only the game that `game` refers to at this moment. A test that starts a second game has to
// end the first one itself, or the listeners of the first adapter remain on the event bus.
afterEach(() => game.end());
afterAll(() => headlessGame.end());

const findSimulatedPlatform = (platform: string): SimulatedPlatform =>
  simulatedPlatforms.find((table) => table.platform === platform)!;

/** Starts the game on a platform. The login may still be running afterwards. */
function openGame(platform: string, storedRecord?: object): void {
  // The constructor already launches the game, but no frame has run when it returns. Tests use
  // this gap to replace the backend or its data before the login continues.
  game = new GameOnSimulatedPlatform(
    headlessGame,
    findSimulatedPlatform(platform),
    platformState,
    [],
    false,
    storedRecord,
  );
}

/**
 * `waitForLogin` gives up after 30 simulated seconds and returns false instead of throwing. The
 * result is ignored here, so a login that hangs shows up only in the expectations of the test. The
 * extra half second is five more frames for work that follows the login.
 */
async function startGame(platform: string, storedRecord?: object): Promise<void> {
  openGame(platform, storedRecord);
  await game.waitForLogin();
  await game.seconds(0.5);
}

it.each(['WECHAT_GAME', 'BL_MICRO'])(
  "on %s, the music continues when the player returns from a phone call whose end isn't reported, unless it is off",
  async (platform) => {
    await startGame(platform);
    // Reads the state directly after the event, without running a frame, so the adapter has to
    // react synchronously. The calls build on each other: `show` is checked in the state that
    // `silence` has left behind.
    const isMusicPausedAfter = (event: string) => {
      platformState.emit(event);
      return headlessGame.audio.isMusicPaused;
    };
    expect(['silence', 'show'].map(isMusicPausedAfter)).toEqual([true, false]);
    // An ad also pauses the music, and may still be on the screen when the player returns.
    Manager.audio.pauseMusic();
    // Here the pause comes from `pauseMusic` and not from `silence`, so `show` must not lift it.
    // Resuming on every `show` would play music behind an open ad.
    expect(isMusicPausedAfter('show')).toBe(true);
    Manager.audio.setMusicEnable(false);
    expect(['silence', 'show'].map(isMusicPausedAfter)).toEqual([true, true]);
    // The headless game and its audio are shared, so the music is switched on again for the tests
    // that follow.
    Manager.audio.setMusicEnable(true);
  },
);

it('a fight waits while the platform asks the player whether to install an update', async () => {
  await startGame('WECHAT_GAME');
  // Set only after the start, because a late response would otherwise hold up the login too. From
  // here on the platform's question stays unanswered until `release`, which keeps the dialog open
  // long enough to be observed.
  platformState.responseBehavior = 'late';
  platformState.emit('update-ready');
  expect(isDialogOpen()).toBe(true);
  platformState.release();
  await game.seconds(0.1);
  expect(isDialogOpen()).toBe(false);
});

it.each([
  ['a live stream', 'BYTE_DANCE', { query: { game_cdkey: 'LIVE-1' } }],
  ['a recommendation', 'BYTE_DANCE', { query: { feed_game_extra: 'friend' } }],
  ['the sidebar', 'BL_MICRO', { scene: '021036' }],
])(
  'a fight waits while a player who has returned through %s sees the gift',
  async (_way, platform, launch) => {
    await startGame(platform);
    await game.openLobby();
    // The options arrive with the `show` event and not at the launch, which is the path for a
    // player who returns to a game that is already running.
    platformState.emit('show', launch);
    await game.seconds(1);
    expect(isFightPausedByView()).toBe(true);
  },
);

describe.each(['WECHAT_GAME', 'BYTE_DANCE'])('a late login on %s', (platform) => {
  it("restores the player's cloud save, and doesn't overwrite it", async () => {
    headlessGame.expectError('The platform did not respond to the login');
    // The save is JSON inside JSON: the outer object maps storage keys to texts, and the text
    // under `userdata` is itself a serialized record. The whole text is compared again at the end,
    // so even a changed order of keys would count as overwriting.
    const saved = JSON.stringify({ userdata: JSON.stringify({ knifePassLv: 7, saveDataTime: 200 }) });
    // Restoring the save ends in a reload of the game, which would interrupt the test. The mock
    // does nothing and lets the test count the calls.
    const reload = vi.spyOn(headlessGame.platform, 'reload').mockImplementation(() => {});
    platformState.responseBehavior = 'late';
    openGame(platform);
    // Has to follow `openGame`, because the test server is created together with the game. No
    // frame has run yet, so the save is there before the login goes on.
    game.backend.cloudSaves = { 'player-1': { MOKW: saved } };
    await game.waitForLogin();
    // The login has ended without an answer from the platform, so the player is playing with a
    // fresh record at level 0 although level 7 is in the cloud. This is the state in which an
    // upload would destroy the save.
    expect(game.vo.userVo.knifePassLv).toBe(0);
    platformState.release();
    await game.seconds(1);
    // Changes the local record after the late answer has arrived, so that there is something new
    // that could be uploaded. The following twelve seconds give such an upload time to happen.
    game.vo.knapsackVo.addGoods('star');
    await game.seconds(12);
    expect([reload.mock.calls.length, game.backend.cloudSaves['player-1']?.MOKW]).toEqual([1, saved]);
    expect(Manager.storage.getObject('userdata')).toMatchObject({ knifePassLv: 7 });
    reload.mockRestore();
  });
});

it.each(
  ['WECHAT_GAME', 'BYTE_DANCE', 'KWAI_MICRO'].flatMap((platform) => [
    { platform, launch: null },
    { platform, launch: { query: null } },
  ]),
)(
  'the game starts on $platform even if the platform returns $launch instead of launch options',
  async ({ platform, launch }) => {
    // The type doesn't allow null, hence the assertion. Both shapes are covered: no options at
    // all, and options whose `query` is null, which would break code that reads a parameter
    // without checking.
    platformState.launch = launch!;
    await startGame(platform);
    await game.seconds(1);
    const acts = game.backend.reportedEvents.map(({ act }) => act);
    expect(acts).toContain('active');
    platformState.emit('show', null);
    expect(Notifier.call(CallID.Platform_CdKey)).toBeUndefined();
  },
);

describe('WeChat', () => {
  it.each<[string, (platformState: SimulatedPlatformState, handlers?: ResultHandlers) => unknown]>([
    ['a promise', (platformState) => platformState.createPromise({ code: 'code-1' })],
    [
      'handlers only',
      (platformState, handlers) => handlers && platformState.callHandlers(handlers, { code: 'code-1' }),
    ],
  ])(
    "also identifies the player by the platform's own login code, received through %s",
    async (_how, login) => {
      // Copies the table on each level that changes and replaces only `wx.login`. The tables are
      // shared by all tests, so changing the original would alter the later WeChat tests.
      const { globalObjects, ...table } = findSimulatedPlatform('WECHAT_GAME');
      game = new GameOnSimulatedPlatform(
        headlessGame,
        { ...table, globalObjects: { ...globalObjects, wx: { ...globalObjects!.wx, login } } },
        platformState,
      );
      await game.waitForLogin();
      expect([game.vo.openId, UIManager.isOpenOrLoading(ALERT_VIEW_PATH)]).toEqual(['player-1', false]);
    },
  );

  it('offers to repeat a rejected login, but never while the game is running', async () => {
    platformState.responseBehavior = 'refusing';
    openGame('WECHAT_GAME');
    await game.seconds(2);
    // Closing the alert leads to another login attempt. The platform still refuses, so the alert
    // has to be back two seconds later.
    UIManager.getView(ALERT_VIEW_PATH)!.close();
    await game.seconds(2);
    expect(UIManager.getView(ALERT_VIEW_PATH)).not.toBeNull();
    await game.waitForLogin();
    await game.seconds(2);
    // The login ends even though every attempt was refused. The player then has no ID, and no
    // alert may remain, because it would cover a running game.
    expect([game.vo.openId, UIManager.isOpenOrLoading(ALERT_VIEW_PATH)]).toEqual(['', false]);
  });

  it("continues with the player's account if a repeated login succeeds", async () => {
    platformState.responseBehavior = 'refusing';
    openGame('WECHAT_GAME');
    await game.seconds(2);
    // Has to change before the alert is closed, since closing it starts the next attempt.
    platformState.responseBehavior = 'willing';
    UIManager.getView(ALERT_VIEW_PATH)!.close();
    await game.waitForLogin();
    // Two different IDs are expected: `player-1` is the one that the game uses for the player, and
    // `p-1` is the one that the SDK returns.
    expect([game.vo.openId, quorinSdk.sdk.getOpenId()]).toEqual(['player-1', 'p-1']);
  });
});

describe('ByteDance', () => {
  it("leaves the engine's own entries out of the player's save", async () => {
    platformState.storage.set(`${ENGINE_STORAGE_KEY_PREFIX}best`, 7);
    await startGame('BYTE_DANCE');
    Manager.storage.setNumber('n', 7);
    const keys = Object.keys(Manager.storage.getAll());
    // Compares the end of each key, so the engine's entry is found whether or not its prefix has
    // been removed.
    expect([keys.includes('n'), keys.some((key) => key.endsWith('best'))]).toEqual([true, false]);
  });

  it("accepts an empty value only if the platform doesn't list its key", async () => {
    await startGame('BYTE_DANCE');
    Manager.storage.setNumber('n', 7);
    // Simulates a platform that returns an empty text for every key. For `never`, which isn't in
    // the list of keys, this means that there is no entry. For `n`, which is listed, it means that
    // the read failed, and treating that as a missing entry could replace the player's data with
    // defaults.
    const read = vi.spyOn(platformState.storage, 'get').mockReturnValue('');
    expect(quorinSdk.getStorageItem('never')).toBeNull();
    expect(() => quorinSdk.getStorageItem('n')).toThrow('returned nothing');
    read.mockRestore();
    expect(quorinSdk.getStorageItem('n')).toBe(7);
  });

  it('stores an empty text, and can replace it', async () => {
    await startGame('BYTE_DANCE');
    Manager.storage.setString('n', '');
    // An empty text that was stored on purpose must not be confused with a failed read, which also
    // yields an empty text and throws for a listed key.
    expect(Manager.storage.getString('n')).toBe('');
    Manager.storage.setString('n', 'x');
    expect(platformState.storage.get('n')).toBe('x');
    expect(Object.keys(Manager.storage.getAll())).toContain('n');
  });

  it.each([
    ['game_cdkey', GIFT_CODE_VIEW_PATH, CallID.Platform_CdKey, true],
    ['feed_game_extra', REFERRAL_CODE_VIEW_PATH, CallID.Platform_RecommendKey, false],
  ])(
    'opens the view for a code in the launch options (%s) once, and only in the lobby',
    async (parameter, view, id, isRepeatedByEvent) => {
      platformState.launch = { query: { [parameter]: 'CODE-1' } };
      await startGame('BYTE_DANCE');
      game.sendLaunchOptions();
      // The platform can deliver the same launch options twice, once at the launch and again with
      // `show`. The code must still open its view only once.
      if (isRepeatedByEvent) platformState.emit('show', platformState.launch);
      await game.seconds(2);
      expect(UIManager.isOpenOrLoading(view)).toBe(false);
      // Counts the calls of `Open` instead of checking whether the view is open, because a second
      // call for the same view would not be visible in that state. The spy starts after the check
      // that nothing opens outside the lobby.
      const opened = vi.spyOn(UIManager, 'Open');
      await game.openLobby();
      const codeViewCalls = opened.mock.calls.filter(([path]) => path === view);
      opened.mockRestore();
      expect([codeViewCalls.length, Notifier.call(id)]).toEqual([1, 'CODE-1']);
    },
  );

  it.each([
    ['a new code', 'LIVE-2', true],
    ['a code that was already used', 'LIVE-3', false],
    ['no code', undefined, false],
  ])(
    'when the player returns with %s (%s), the view for gift codes opens: %s',
    async (_what, game_cdkey, isOpen) => {
      await startGame('BYTE_DANCE');
      usedLiveStreamGiftCodes.add('LIVE-3');
      await game.openLobby();
      platformState.emit('show', { query: { game_cdkey } });
      await game.seconds(1);
      expect(UIManager.isOpenOrLoading(GIFT_CODE_VIEW_PATH)).toBe(isOpen);
    },
  );

  it.each([
    ['never claimed', [], true],
    ['claimed yesterday', [-86_400_000], true],
    ['claimed today', [0], false],
  ])('offers the recommendation gift once per day, here if it was %s', async (_when, claims, isOpen) => {
    await startGame('BYTE_DANCE');
    await game.openLobby();
    // The claims are placed relative to the server's time: an age of 0 is a claim made right now,
    // and -86,400,000 ms is exactly one day earlier. The expected results therefore don't depend
    // on the date of the run.
    game.vo.userVo.recommendCode = claims.map((age) => ({
      code: 'friend',
      time: Time.serverTimeMs + age,
      receive: 1,
    }));
    platformState.emit('show', { query: { feed_game_extra: 'friend' } });
    await game.seconds(1);
    // The code stays available even if today's gift was already claimed. Only the view is held
    // back.
    expect([
      UIManager.isOpenOrLoading(REFERRAL_CODE_VIEW_PATH),
      Notifier.call(CallID.Platform_RecommendKey),
    ]).toEqual([isOpen, 'friend']);
  });

  it.each([
    ['returned to the game without a code', {}, 'friend'],
    ['returned through another recommendation', { query: { feed_game_extra: 'sister' } }, 'sister'],
  ])('gives the recommendation gift even if the player has %s', async (_how, launch, claimedCode) => {
    platformState.launch = { query: { feed_game_extra: 'friend' } };
    await startGame('BYTE_DANCE');
    const validity = { type: 1, startTime: 0, endTime: Number.MAX_SAFE_INTEGER };
    const gift = { name: 'daily', reward: [[17, 3, 1]], rewardCount: [[1, 1]], ...validity };
    // Both codes are valid and have the same reward, so the code recorded with the claim is what
    // shows which recommendation was used.
    game.vo.switchVo.redeemCode = ['friend', 'sister'].map((code) => ({ ...gift, code }));
    // A return without a code before the lobby opens must not erase `friend`, which came with the
    // launch. The second `show` then either keeps it, if it has no code either, or replaces it
    // with `sister`.
    platformState.emit('show', {});
    await game.openLobby();
    platformState.emit('show', launch);
    await game.seconds(0.1);
    UIManager.getView<RecommendCodeView>(REFERRAL_CODE_VIEW_PATH)!.onClaim();
    expect(game.vo.userVo.recommendCode).toMatchObject([{ code: claimedCode }]);
  });

  it('a fight waits while the platform asks the player whether to subscribe to the game', async () => {
    await startGame('BYTE_DANCE');
    Notifier.send(ListenID.Platform_checkFeedSubscribeStatus);
    platformState.responseBehavior = 'late';
    await game.seconds(0.1);
    expect(isDialogOpen()).toBe(true);
    platformState.release();
    await game.seconds(0.1);
    expect(isDialogOpen()).toBe(false);
  });

  it('knows how the player opened the game, and whether the platform can show it in the sidebar and on the desktop', async () => {
    platformState.launch = { scene: '021036' };
    platformState.hasHomeScreenIcon = true;
    await startGame('BYTE_DANCE');
    expect([CallID.Platform_GetScene, CallID.Platform_CanNavigateTo].map((id) => Notifier.call(id))).toEqual([
      '021036',
      true,
    ]);
    expect(game.vo.knapsackVo.has('TTScenc_destop')).toBe(1);
    // A later `show` replaces the scene of the launch, so the game reports how the player came
    // back most recently.
    platformState.emit('show', { scene: '10002' });
    expect(Notifier.call(CallID.Platform_GetScene)).toBe('10002');
  });
});

it("a new day restores the player's shares, even if the game is open at midnight", async () => {
  await startGame('WECHAT_GAME');
  const { dailyData } = game.vo.userVo;
  // Copied, because the loop below sets the counts to zero in the same object. Without the copy,
  // the final comparison would expect zeros.
  const availableShares = { ...dailyData.videoToShare };
  for (const id of Object.keys(availableShares)) dailyData.videoToShare[id] = 0;
  headlessGame.currentTimeMs += 86_400_000;
  await game.seconds(1);
  // Reads the daily data again through `game.vo`, so the check also holds if the new day replaces
  // the whole object instead of updating it.
  expect(game.vo.userVo.dailyData.videoToShare).toEqual(availableShares);
});

it('Douyin keeps the data of different accounts apart in both of its storages', async () => {
  // Covers both storages: the engine's own, and the player's record with its items.
  const getOwnData = () => [storage.getItem('deviceEntry'), game.vo.knapsackVo.has('star')];
  await startGame('BYTE_DANCE');
  storage.setItem('deviceEntry', '[[6,1]]');
  game.vo.knapsackVo.addGoods('star');
  await game.seconds(4);
  // The order matters. `player-2` must find nothing, and `player-1` must then find everything
  // again, which shows that the session in between has neither read nor erased the other account's
  // data.
  for (const [openid, ...ownData] of [
    ['player-2', null, 0],
    ['player-1', '[[6,1]]', 1],
  ] as const) {
    // The platform state and the stored entries survive this, as on a real device. Only the
    // listeners, the open views and the clock are cleaned up before the next start.
    game.end();
    const getOpenid = vi.spyOn(Api, 'getOpenid').mockResolvedValue({ code: 0, msg: '', data: { openid } });
    await startGame('BYTE_DANCE');
    expect([openid, ...getOwnData()]).toEqual([openid, ...ownData]);
    getOpenid.mockRestore();
  }
});

describe('Kuaishou', () => {
  it('adds the game to the desktop and the favourites, and knows if the player comes from there', async () => {
    await startGame('KWAI_MICRO');
    const sdkFlags = quorinSdk.sdk as unknown as Record<string, boolean>;
    expect([sdkFlags._isaddtodestop, sdkFlags._isaddtocommonuse]).toEqual([false, false]);
    for (const choice of [1, 2]) Notifier.send(ListenID.Ks_SetGame, choice);
    await game.seconds(0.1);
    expect([sdkFlags._isaddtodestop, sdkFlags._isaddtocommonuse]).toEqual([true, true]);
    expect(Notifier.call(CallID.Ks_IsFromDestop)).toBe(false);
    platformState.launch = { scene: 'desktop' };
    // The event carries no options here, so the new scene can only come from the platform's launch
    // options.
    platformState.emit('show');
    expect(Notifier.call(CallID.Ks_IsFromDestop)).toBe(true);
  });
});

describe('Bilibili', () => {
  it.each([
    ['021036', 1],
    ['10002', 2],
  ])('offers the reward for a launch from scene %s only once', async (scene, curCheck) => {
    platformState.launch = { scene };
    await startGame('BL_MICRO');
    game.sendLaunchOptions();
    platformState.emit('show', { scene });
    await game.openLobby();
    // The scene was delivered twice, at the launch and with `show`. Matching against an array also
    // checks its length, so a second entry in the queue would fail.
    expect(UIManager.queue.filter(({ type }) => type.includes('BLSidebar'))).toMatchObject([
      { args: { param: { curCheck } } },
    ]);
  });

  // Each row adds one feature to the row before: none in 3.99.3, the desktop icon in 3.99.4, the
  // sidebar in 3.99.9 and rewarded ads in 4.0.0. The last step also catches a comparison that
  // looks at the last number only, because 0 is less than 9.
  it.each([
    ['3.99.3', false, [], VideoAdCode.NOT_SUPPORT],
    ['3.99.4', false, [true], VideoAdCode.NOT_SUPPORT],
    ['3.99.9', true, [true], VideoAdCode.NOT_SUPPORT],
    ['4.0.0', true, [true], VideoAdCode.COMPLETE],
  ])(
    'in version %s only offers what this version supports',
    async (version, hasSidebar, desktopAdditions, code) => {
      platformState.version = version;
      await startGame('BL_MICRO');
      expect(Notifier.call(CallID.Platform_CanNavigateTo)).toBe(hasSidebar);
      Notifier.send(ListenID.Platform_AddtoDestop);
      await game.seconds(0.1);
      expect(Notifier.call(CallID.Platform_CanAddDestop)).toBe(desktopAdditions.length > 0);
      const codes = game.requestAdAndRecordResults();
      await game.seconds(0.1);
      // Optional, because versions without rewarded ads don't open one that could be closed.
      platformState.closeAd?.();
      expect(codes.at(-1)).toBe(code);
    },
  );
});

describe('iOS', () => {
  const shellCallbacks = globalThis as unknown as Record<string, (message: string) => string>;

  it('pauses the game while an ad is shown', async () => {
    await startGame('NA_IOS');
    const codes = game.requestAdAndRecordResults();
    await game.seconds(0.1);
    // Remembered while the ad is open. Five frames of the headless game must leave this number
    // unchanged, and after the ad has closed, the next five must raise it by exactly five.
    const { frame } = director;
    await headlessGame.runFrames(5);
    expect([director.frame, headlessGame.audio.isMusicPaused, codes]).toEqual([frame, true, []]);
    platformState.closeAd!();
    await headlessGame.runFrames(5);
    expect([director.frame, headlessGame.audio.isMusicPaused]).toEqual([frame + 5, false]);
    expect(shellCallbacks.iOSSendMsg!('anything')).toBe('abcd');
  });

  it.each([
    ['was closed', 'closed', 0.1, VideoAdCode.NOT_COMPLITE],
    ["wasn't available", 'unshown', 0.1, VideoAdCode.NOT_COMPLITE],
    ["wasn't available for a long time", 'unshown', 11, VideoAdCode.AD_ERROR],
  ] as const)(
    "doesn't pause a fight for a rewarded ad that %s when another ad appears",
    async (_what, adOutcome, seconds, code) => {
      await startGame('NA_IOS');
      platformState.adOutcome = adOutcome;
      const codes = game.requestAdAndRecordResults();
      await game.seconds(seconds);
      // The first message ends the rewarded ad, and the other two belong to a different ad. After
      // eleven seconds the request has already ended with an error, so even the first message
      // comes too late. In each case the list must hold exactly one code.
      for (const message of ['rewardPlayNotEnd', 'playAds', 'playAdsEnd'])
        shellCallbacks.iOSSendMsg!(message);
      expect(codes).toEqual([code]);
    },
  );

  it("gives the reward for an ad even if an earlier ad wasn't available, which is only reported now", async () => {
    await startGame('NA_IOS');
    platformState.adOutcome = 'unshown';
    game.requestAdAndRecordResults();
    await game.seconds(11);
    const codes = game.requestAdAndRecordResults();
    for (const message of ['rewardPlayNotEnd', 'playAds', 'rewardPlayEnd'])
      shellCallbacks.iOSSendMsg!(message);
    // The message about the earlier ad doesn't say which request it belongs to, so the new request
    // receives it as its own failure. It therefore has to stay open for a reward after
    // `NOT_COMPLITE`, or the player would lose the reward for the second ad.
    expect(codes).toEqual([VideoAdCode.NOT_COMPLITE, VideoAdCode.COMPLETE]);
  });

  it('parses prices that contain commas and dashes', async () => {
    await startGame('NA_IOS');
    // The comma separates the products but also occurs inside the first price, so splitting at
    // each comma would cut `1,59 €` to `1`. The second price begins and ends with a dash, and the
    // list ends with a comma.
    shellCallbacks.iOSBuySendMsg!('gaiIOSProductList-adcardsx10:1,59 €,adcardsx30:-3.99-,');
    const prices = [1, 2, 3].map((row) =>
      Manager.Shop!.getFromPrice({ productId: `adcardsx${row}0` } as never),
    );
    expect(prices.slice(0, 1)).toEqual(['1,59 €']);
    expect(Manager.Shop!.getFromPrice({ productId: 'adcardsx30' } as never)).toBe('-3.99-');
  });

  it('offers to restore purchases until one was restored', async () => {
    const openSettings = async () => {
      Notifier.send(ListenID.Setting_OpenView);
      await game.seconds(1);
      return UIManager.getView<SettingView>('ui/setting/SettingView')!;
    };
    await startGame('NA_IOS');
    (await openSettings()).onClickRestore();
    await game.seconds(0.5);
    const settings = await openSettings();
    // The click alone has restored nothing, so the button must still be offered. It disappears
    // only after the shell has reported a purchase.
    expect(settings.IOSRecoveryBuy.active).toBe(true);
    settings.close();
    shellCallbacks.iOSBuySendMsg!('monthly_adcard');
    await game.seconds(0.5);
    expect([
      (await openSettings()).IOSRecoveryBuy.active,
      Manager.Shop!.hasActiveSubscription('month'),
    ]).toEqual([false, true]);
  });
});

describe('a rewarded ad', () => {
  const shell = globalThis as unknown as {
    unionSdkCallback: AdCallbacks;
    iOSSendMsg(message: string): string;
  };
  const confirmReward: Record<string, () => void> = {
    KWAI_MICRO: () => platformState.emit('ad-reward'),
    GOOGLE_ANDROID: () => shell.unionSdkCallback.onRewardVideoComplete(),
    NA_IOS: () => shell.iOSSendMsg('rewardPlayEnd'),
  };

  it.each(Object.keys(confirmReward))('on %s can be rewarded after it was closed', async (platform) => {
    await startGame(platform);
    platformState.adOutcome = 'closed';
    const codes = game.requestAdAndRecordResults();
    await game.seconds(0.5);
    platformState.closeAd!();
    confirmReward[platform]!();
    // Closing comes first and reports an ad that wasn't completed. The confirmation that follows
    // must still reach the same request. Only the last two codes are compared, since others may
    // precede them.
    expect(codes.slice(-2)).toEqual([VideoAdCode.NOT_COMPLITE, VideoAdCode.COMPLETE]);
  });

  it.each(['KWAI_MICRO', 'GOOGLE_ANDROID'])(
    "on %s is rewarded when the player touches the game, even if its end isn't reported",
    async (platform) => {
      await startGame(platform);
      const codes = game.requestAdAndRecordResults();
      await game.seconds(1.5);
      confirmReward[platform]!();
      // The confirmation alone must not pay out, because the ad may still cover the game. A touch
      // that reaches the game proves that the ad is gone, so the tap below completes the request.
      expect(codes).not.toContain(VideoAdCode.COMPLETE);
      await headlessGame.tap({ x: 1, y: 1 });
      expect(codes.at(-1)).toBe(VideoAdCode.COMPLETE);
    },
  );

  it.each<[string, () => void]>([
    ['BYTE_DANCE', () => platformState.emit('ad-error', {})],
    ['GOOGLE_ANDROID', () => shell.unionSdkCallback.onRewardVideoFail()],
  ])(
    "on %s doesn't end when the platform reports an error, but when it is closed",
    async (platform, fail) => {
      await startGame(platform);
      const codes = game.requestAdAndRecordResults();
      await game.seconds(0.5);
      fail();
      // The ad is still on the screen after the error. Ending the request here would let the game
      // go on behind it and lose the reward that closing it brings.
      expect(codes).not.toContain(VideoAdCode.AD_ERROR);
      platformState.closeAd!();
      expect(codes.at(-1)).toBe(VideoAdCode.COMPLETE);
    },
  );
});

it("an Android shell can report the player's privacy choice, and that the player is unknown", async () => {
  await startGame('GOOGLE_ANDROID');
  const shell = (globalThis as unknown as { nativeAndroid: AndroidAppShellCallbacks }).nativeAndroid;
  shell.onPrivacyReject();
  expect(game.vo.userVo.isAcceptPrivacy).toBe(false);
  shell.onPrivacyAccept();
  expect(game.vo.userVo.isAcceptPrivacy).toBe(true);
  // The shell passes the text `null` for an unknown player. Taken literally, it would become an ID
  // shared by all such players.
  shell.getUuidCallback('null', 'token', 'name', '');
  expect([game.vo.openId, quorinSdk.sdk.getOpenId()]).toEqual(['', '']);
});

it('requests a review if the store supports it', async () => {
  await startGame('GOOGLE_ANDROID');
  const onReviewRequest = vi.fn();
  platformState.addListener('review', onReviewRequest);
  quorinSdk.goRate();
  expect([onReviewRequest.mock.calls.length, game.vo.openId]).toEqual([1, 'open-1']);
});

it("a player's ID may be a number", async () => {
  openGame('WECHAT_GAME');
  const { backend } = platformState;
  // Replaces only the answer to the login check and passes every other request on. It has to
  // follow `openGame`, whose constructor sets `platformState.backend` and would overwrite it.
  platformState.backend = async (request) =>
    request.url.includes('check_code') ? { code: 0, data: { openid: 4711 } } : backend(request);
  await game.waitForLogin();
  expect(game.vo.openId).toBe('4711');
});

describe('reports', () => {
  // Some reports have no `act` and are identified by their `d_type` instead, such as `u` in the
  // test below.
  const acts = () => game.backend.reportedEvents.map(({ act, d_type }) => act ?? d_type);

  it("contain the advertisement that brought the player to the game, and the player's id is sent to the analytics", async () => {
    const onAnalyticsLogin = vi.fn();
    Notifier.addListener(ListenID.Event_LoginTA, onAnalyticsLogin);
    // The query names another player in `rl_opi`, but the report must contain the ID of the
    // current one. The `promotionid` has 19 digits, more than a JavaScript number can hold
    // exactly, so it is given as text.
    platformState.launch = {
      query: { clickid: 'c-1', rl_opi: 'somebody', promotionid: '1234567890123456789' },
    };
    await startGame('BYTE_DANCE');
    await game.seconds(1);
    Notifier.removeListener(ListenID.Event_LoginTA, onAnalyticsLogin);
    expect(game.backend.adClicks).toMatchObject([
      { clickid: 'c-1', rl_opi: 'player-1', rl_channel: 'tt_minigame' },
    ]);
    expect(acts().sort()).toEqual(['active', 'u']);
    expect(onAnalyticsLogin.mock.calls).toEqual([['player-1']]);
  });

  it('are assigned to the player from the first event after the login', async () => {
    const reports: string[] = [];
    // Both events share one listener, so the list keeps their order. The player's ID has to come
    // before `Share`, or the first event would be reported without a player.
    const record = (playerIdOrEvent: string) => void reports.push(playerIdOrEvent);
    Notifier.addListener(ListenID.Event_LoginTA, record);
    Notifier.addListener(ListenID.Event_SendEvent, record);
    platformState.launch = { query: { shareId: '17' } };
    await startGame('BYTE_DANCE');
    Notifier.removeListener(ListenID.Event_LoginTA, record);
    Notifier.removeListener(ListenID.Event_SendEvent, record);
    expect(reports.slice(0, 2)).toEqual(['player-1', 'Share']);
  });

  it('contain the current player instead of the previous player on the device', async () => {
    headlessGame.storedEntries.set('sdk_openid', 'player-0');
    const onAnalyticsLogin = vi.fn();
    Notifier.addListener(ListenID.Event_LoginTA, onAnalyticsLogin);
    await startGame('BYTE_DANCE');
    Notifier.removeListener(ListenID.Event_LoginTA, onAnalyticsLogin);
    expect([onAnalyticsLogin.mock.calls, headlessGame.storedEntries.get('sdk_openid')]).toEqual([
      [['player-1']],
      'player-1',
    ]);
  });

  it('wait for the network, and are then sent in one batch', async () => {
    await startGame('BYTE_DANCE');
    const { backend } = platformState;
    platformState.backend = () => Promise.reject(new Error('offline'));
    for (let video = 0; video < 4; video++) {
      game.requestAdAndRecordResults();
      await game.seconds(0.2);
      platformState.closeAd!();
    }
    await game.seconds(15);
    expect(acts()).not.toContain('ad_click');
    platformState.backend = backend;
    // Forgets the requests made before the network failed, so that the count below covers only
    // what is sent after it has returned.
    game.backend.receivedRequests.length = 0;
    await game.seconds(25);
    expect(acts().filter((act) => act === 'ad_click')).toHaveLength(4);
    expect(game.backend.receivedRequests.filter((request) => request.includes('report'))).toHaveLength(1);
    expect(headlessGame.storedEntries.get('sdk_report_list')).toBe('[]');
    // These entries belong to the device and not to the player, so they aren't part of the player's save.
    expect(Object.keys(Manager.storage.getAll()).filter((key) => key.startsWith('sdk_'))).toEqual([]);
  });

  it.each([200, 204])(
    'count as delivered if the status is %i, whatever the response contains',
    async (statusCode) => {
      await startGame('BYTE_DANCE');
      const { tt } = globalThis as unknown as {
        tt: { request(options: ResultHandlers & { url: string }): void };
      };
      const { request } = tt;
      let reportCount = 0;
      // Answers only the reports, with a body that isn't JSON, and passes everything else to the
      // original function. The following 60 seconds leave time for a repetition, so a count of 1
      // shows that the status alone was enough.
      tt.request = (options) => {
        if (!options.url.includes('op-merge-report')) return request(options);
        reportCount++;
        options.success?.({ statusCode, data: 'ok' });
      };
      game.requestAdAndRecordResults();
      await game.seconds(0.2);
      platformState.closeAd!();
      await game.seconds(60);
      expect([reportCount, headlessGame.storedEntries.get('sdk_report_list')]).toEqual([1, '[]']);
    },
  );

  it("don't contain a negative duration if an earlier run ended without a report", async () => {
    headlessGame.storedEntries.clear();
    headlessGame.storedEntries.set('sdk_e_c_t', '1000');
    await startGame('BYTE_DANCE');
    platformState.emit('hide');
    await game.seconds(0.2);
    expect(game.backend.reportedEvents.find(({ act }) => act === 'time')).toMatchObject({ t: 0, tab1: 0 });
  });

  it('contain how long the player has played', async () => {
    headlessGame.storedEntries.clear();
    await startGame('BYTE_DANCE');
    await game.seconds(25);
    platformState.emit('hide');
    await game.seconds(0.2);
    // If the report is missing, this becomes NaN, and the comparison below fails as it should.
    const seconds = Number(game.backend.reportedEvents.find(({ act }) => act === 'time')?.tab1);
    // The duration is measured by heartbeats, which are sent every ten seconds. The last one was sent after twenty
    // seconds.
    expect(Math.abs(seconds - 20)).toBeLessThanOrEqual(1);
  });
});

it('VIVO_MICRO rewards an ad that was requested while it was still loading', async () => {
  await startGame('VIVO_MICRO');
  let finishLoading = () => {};
  const ad = (quorinSdk.sdk as unknown as { _rewardAd: { show(): Promise<unknown> } })._rewardAd;
  const showAd = ad.show;
  const rejectRequest = () => Promise.reject({ errMsg: 'one is coming already' });
  // The first call stays pending until `finishLoading`, and further calls are rejected. The
  // `ad-load` event arrives in between, so if the game reacts by showing the ad again, that
  // rejection must not end the request.
  ad.show = () => {
    ad.show = rejectRequest;
    return new Promise((resolve) => {
      finishLoading = () => resolve(showAd());
    });
  };
  const codes = game.requestAdAndRecordResults();
  platformState.emit('ad-load');
  await game.seconds(0.1);
  finishLoading();
  await game.seconds(0.1);
  platformState.closeAd!();
  expect(codes).toEqual([VideoAdCode.COMPLETE]);
});

it.each<[string, AdOutcome, number]>([
  ['VIVO_MICRO', 'unloaded', 4],
  ['ALIPAY_MICRO', 'unloaded', 2],
])('%s stops requesting an ad that never loads', async (platform, adOutcome, maxLoadCount) => {
  await startGame(platform);
  platformState.adOutcome = adOutcome;
  let loadCount = 0;
  // Each failed attempt to load is counted by its error event. Within 30 seconds, at most 5 are
  // accepted on VIVO_MICRO and 3 on ALIPAY_MICRO, so a game that keeps retrying fails.
  platformState.addListener('ad-error', () => loadCount++);
  game.requestAdAndRecordResults();
  await game.seconds(30);
  expect(loadCount).toBeLessThanOrEqual(maxLoadCount + 1);
  system.emit('show');
});
