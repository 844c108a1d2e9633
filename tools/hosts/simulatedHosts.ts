/*
 * Describes simulated platforms: which functions the global objects or the app shell of each one
 * offer, and how they respond. Each function receives the shared `HostState`, where it records
 * what the game did, registers listeners or answers the handlers that came with the call. A test
 * steers the ads through `adOutcome`, lets a late one appear with `showPendingAd` and ends a
 * visible one with `closeAd`. Rewarded ads on global objects are built by `createAd`, while
 * `googleApp` and `iosApp` report theirs through callbacks in the page.
 */
import {
  type HostFunction,
  type HostState,
  type ResultHandlers,
  recordUnknownNames,
  type SimulatedHost,
} from './HostState';

/**
 * For functions whose answer doesn't depend on the state. `value` is made once, when the table is
 * built, and the same object is passed on at each call.
 */
const answersWith =
  (value?: unknown): HostFunction =>
  (hostState, handlers: ResultHandlers) =>
    hostState.callHandlers(handlers, value);

/**
 * Maps a platform's own function name to an event name that the platforms share:
 * `onAudioInterruptionBegin` listens for `silence`, and a test emits `silence` without knowing
 * that name.
 */
const addsListener =
  (event: string): HostFunction =>
  (hostState, handler) =>
    hostState.addListener(event, handler);

/**
 * Records the kind before it answers, so a handler that runs during the answer already finds the
 * vibration in the state.
 */
const vibrates = (kind: 'short' | 'long'): HostFunction => {
  return (hostState, handlers: ResultHandlers) => {
    hostState.vibrations.push(kind);
    hostState.callHandlers(handlers);
  };
};

/**
 * The message carries its own handlers, so the same object is first stored and then answered.
 */
const sharesMessage: HostFunction = (hostState, message: ResultHandlers) => {
  hostState.sharedMessages.push(message);
  hostState.callHandlers(message);
};

/** Sends a request to the backend server through the platform. */
const request: HostFunction = (
  hostState,
  options: ResultHandlers & { url: string; method: string; data: object },
) => {
  // The failure function is the second argument of `then`, so it handles only a backend that
  // rejects, not an error thrown while the successful answer is delivered. It calls `fail`
  // directly instead of going through `callHandlers`.
  hostState.backend(options).then(
    (data) => hostState.callHandlers(options, { data }),
    () => options.fail?.({ errMsg: 'offline' }),
  );
};

/** Shows the ad immediately. A `late` ad is only shown when the test calls `showPendingAd`. */
function showAd(hostState: HostState, show: () => void): void {
  // A late ad keeps the promise of `show()` pending, because that promise is resolved inside the
  // stored function.
  if (hostState.adOutcome === 'late') hostState.showPendingAd = show;
  else show();
}

/**
 * Models a platform that doesn't respond: code that awaits this promise goes on only if it has a
 * time limit of its own.
 */
const neverResolves = () => new Promise<never>(() => {});

/**
 * Creates a rewarded ad with all functions that any of the platforms offers. Platforms return the same ad again for the
 * same ad unit, so its event handlers are stored in `platformState`.
 */
function createAd(hostState: HostState, reportsOnlySomeEnds: boolean) {
  const onEvent = (event: string) => (handler: () => void) => hostState.addListener(event, handler);
  // Reports the failure in two ways, first as an `ad-error` event and then as a rejected promise,
  // so a game that uses either one learns of it.
  const fail = () => {
    hostState.emit('ad-error', { errCode: 1004, errMsg: 'no ad' });
    return Promise.reject({ errCode: 1004, errMsg: 'no ad' });
  };
  return {
    // An ad that is `unshown` loads normally here and fails only in `show`. With `unloaded` both
    // calls fail, and with `unanswered` both stay pending.
    async load() {
      if (hostState.adOutcome === 'unanswered') return neverResolves();
      if (hostState.adOutcome === 'unloaded') return fail();
      hostState.emit('ad-load');
    },
    show(): Promise<unknown> {
      if (hostState.adOutcome === 'unanswered') return neverResolves();
      if (hostState.adOutcome === 'unloaded' || hostState.adOutcome === 'unshown') return fail();
      return new Promise((resolve) =>
        showAd(hostState, () => {
          // The promise resolves when the ad appears, not when it ends. Code that awaits it
          // continues in a microtask, by which time `closeAd` has been set.
          resolve(undefined);
          hostState.closeAd = () => {
            // Cleared before the events are emitted. A handler may show the next ad at once, which
            // sets a new `closeAd`, and clearing it afterwards would remove that one.
            hostState.closeAd = undefined;
            // Read when the ad closes, not when it opens. Each outcome but `closed` counts as
            // watched to the end, so a late ad earns its reward too.
            const isEnded = hostState.adOutcome !== 'closed';
            if (isEnded) hostState.emit('ad-reward');
            // `watchedAds` goes up only for ads watched to the end on a platform with this flag,
            // because `&&` stops earlier otherwise. From a count of 0, the first ad closes with `{
            // isEnded: true }` and the second, as 1 % 2 is 1, with undefined. The reward event is
            // emitted for both, and an ad closed early is reported as `{ isEnded: false }`.
            const isSilent = reportsOnlySomeEnds && isEnded && hostState.watchedAds++ % 2 === 1;
            hostState.emit('ad-close', isSilent ? undefined : { isEnded });
          };
        }),
      );
    },
    onReward: onEvent('ad-reward'),
    onClose: onEvent('ad-close'),
    onError: onEvent('ad-error'),
    onLoad: onEvent('ad-load'),
    offClose: (handler: () => void) => hostState.removeListener('ad-close', handler),
    destroy() {},
  };
}

/**
 * Taken from what `createAd` returns, so a misspelt name in a platform's list is a type error.
 */
type AdFunction = keyof ReturnType<typeof createAd>;

const REWARDED_AD_FUNCTIONS: AdFunction[] = ['load', 'show', 'onClose', 'offClose', 'onError'];

/**
 * Returns a function that creates an ad with only these functions. If `reportsOnlySomeEnds` is true, every second ad
 * that was watched to its end closes without reporting this.
 */
const createsAd =
  (operations: AdFunction[], reportsOnlySomeEnds = false): HostFunction =>
  (hostState) => {
    // The ad is made with everything and then cut down to the listed names, so the game finds no
    // function that the platform lacks. The functions work when taken off the object, since they
    // use `hostState` from their closure and not `this`.
    const ad = createAd(hostState, reportsOnlySomeEnds);
    return recordUnknownNames(
      hostState,
      'ad',
      Object.fromEntries(operations.map((name) => [name, ad[name]])),
    );
  };

/**
 * Listeners are kept in the state, so a test can emit `update-ready` whichever manager object the
 * game holds. Applying an update restarts nothing and only emits `updated`.
 */
const getUpdateManager: HostFunction = (hostState) => ({
  onCheckForUpdate: (handler: () => void) => hostState.addListener('update-check', handler),
  onUpdateReady: (handler: () => void) => hostState.addListener('update-ready', handler),
  onUpdateFailed: (handler: () => void) => hostState.addListener('update-failed', handler),
  applyUpdate: () => hostState.emit('updated'),
});

/** Functions that the game needs in order to report how players open it. */
const reportingFunctions = {
  request,
  getLaunchOptionsSync: ((hostState) => hostState.launch) as HostFunction,
  onShow: addsListener('show'),
  onHide: addsListener('hide'),
};

/**
 * Offers two global objects, `wx` and `canvas`. The second returns a fixed path for the picture of
 * a shared message.
 */
const wechat: SimulatedHost = {
  platform: 'WECHAT_GAME',
  globalObjects: {
    wx: {
      ...reportingFunctions,
      /**
       * The login passes no handlers, and receives a promise with a token. The code that reports how players open the
       * game passes handlers, and receives a login code.
       */
      login: (hostState, handlers?: ResultHandlers) =>
        handlers
          ? hostState.callHandlers(handlers, { code: 'code-1' })
          : hostState.createPromise({ data: { uname: 'u', access_token: 'token-1', p_uid: 'p-1' } }),
      offShow: (hostState, handler) => hostState.removeListener('show', handler),
      exitMiniProgram: (hostState) => hostState.emit('exit'),
      setKeepScreenOn: answersWith(),
      showShareMenu: answersWith(),
      onAudioInterruptionBegin: addsListener('silence'),
      onAudioInterruptionEnd: addsListener('sound'),
      getUpdateManager,
      showModal: answersWith({ confirm: true }),
      onShareAppMessage: addsListener('share'),
      // Only stores the message; its handlers aren't called, unlike with `sharesMessage`.
      shareAppMessage: (hostState, message) => void hostState.sharedMessages.push(message),
      createRewardedVideoAd: createsAd(REWARDED_AD_FUNCTIONS, true),
      createInterstitialAd: createsAd(['show', 'onClose', 'onLoad']),
      getSystemInfoSync: () => ({ screenWidth: 375, screenHeight: 667, pixelRatio: 2 }),
      vibrateShort: vibrates('short'),
      vibrateLong: vibrates('long'),
      openCustomerServiceConversation: answersWith(),
      getGameClubData: answersWith(),
      requestSubscribeSystemMessage: answersWith(),
      setClipboardData: answersWith(),
      createGameClubButton: () => ({ destroy() {} }),
    },
    canvas: { toTempFilePathSync: () => 'tmp/share.png' },
  },
};

/**
 * The dialog of this platform answers `confirm: false`, so the game takes the path of a player who
 * declines, while on `wx` it takes the other one.
 */
const byteDance: SimulatedHost = {
  platform: 'BYTE_DANCE',
  globalObjects: {
    tt: {
      ...reportingFunctions,
      login: answersWith({ code: 'code-1' }),
      setKeepScreenOn: answersWith(),
      showShareMenu: answersWith(),
      onShareAppMessage: addsListener('share'),
      getUpdateManager,
      showToast: answersWith(),
      showModal: answersWith({ confirm: false }),
      authenticateRealName: answersWith(),
      createRewardedVideoAd: createsAd([...REWARDED_AD_FUNCTIONS, 'onLoad'], true),
      createInterstitialAd: createsAd(['load', 'show', 'onLoad', 'onError', 'destroy']),
      // The function exists but gives no banner, so the caller has to cope with undefined.
      createBannerAd: () => undefined,
      getSystemInfoSync: () => ({ platform: 'android', windowWidth: 375, windowHeight: 667 }),
      shareAppMessage: sharesMessage,
      vibrateShort: vibrates('short'),
      vibrateLong: vibrates('long'),
      // Read from the state at each call, so a test can change `isInSidebar` between two checks.
      checkScene: (hostState, handlers) =>
        hostState.callHandlers(handlers, { isExist: hostState.isInSidebar }),
      navigateToScene: answersWith(),
      checkShortcut: (hostState, handlers) =>
        hostState.callHandlers(handlers, { status: { exist: hostState.isOnDesktop } }),
      addShortcut: answersWith(),
      checkFeedSubscribeStatus: answersWith({ status: false }),
      requestFeedSubscribe: answersWith({ success: true }),
      requestSubscribeMessage: answersWith(),
      reportScene: answersWith(),
      setClipboardData: answersWith(),
      // A missing key reads as an empty string and not as undefined.
      getStorageSync: (hostState, key) => hostState.storage.get(key) ?? '',
      setStorageSync: (hostState, key, value) => void hostState.storage.set(key, value),
      getStorageInfoSync: (hostState) => ({ keys: [...hostState.storage.keys()] }),
      // `options` holds both the key and the handlers. The entry is gone before the handlers are
      // called.
      removeStorage: (hostState, options) => {
        hostState.storage.delete(options.key);
        hostState.callHandlers(options);
      },
      clearStorage: (hostState, handlers) => {
        hostState.storage.clear();
        hostState.callHandlers(handlers);
      },
    },
  },
};

/** The ads of this platform respond through handlers, and report the reward before they close. */
const kuaishouVideo: HostFunction = (hostState) => {
  const { show, onReward, onClose } = createAd(hostState, true);
  // `success` means that the ad has appeared, since `show` resolves at that point. Whether it was
  // watched is told later, by the reward and close events.
  const showWithHandlers = ({ success, fail }: ResultHandlers) =>
    void show().then(success, fail as () => void);
  return recordUnknownNames(hostState, 'ad', { show: showWithHandlers, onReward, onClose });
};

const kuaishou: SimulatedHost = {
  platform: 'KWAI_MICRO',
  globalObjects: {
    ks: {
      ...reportingFunctions,
      login: answersWith({ code: 'code-1' }),
      // Depends on how the game was launched, while `checkShortcut` depends on `isOnDesktop`. A
      // test that wants both has to set both.
      isLaunchFromShortcut: (hostState) => hostState.launch.scene === 'desktop',
      checkShortcut: (hostState, handlers) =>
        hostState.callHandlers(handlers, { installed: hostState.isOnDesktop }),
      addShortcut: answersWith(),
      checkCommonUse: answersWith({ isCommonUse: false }),
      addCommonUse: answersWith(),
      createRewardedVideoAd: kuaishouVideo,
      shareAppMessage: sharesMessage,
    },
  },
};

/**
 * Doesn't take `reportingFunctions`: it has launch options and `onShow`, but neither `request` nor
 * `onHide`.
 */
const bilibili: SimulatedHost = {
  platform: 'BL_MICRO',
  globalObjects: {
    bl: {
      getSystemInfoSync: (hostState) => ({ SDKVersion: hostState.version }),
      getLaunchOptionsSync: (hostState) => hostState.launch,
      setKeepScreenOn: answersWith(),
      showShareMenu: answersWith(),
      onAudioInterruptionBegin: addsListener('silence'),
      onAudioInterruptionEnd: addsListener('sound'),
      getUpdateManager,
      showModal: answersWith({ confirm: true }),
      onShow: addsListener('show'),
      checkScene: (hostState, handlers) =>
        hostState.callHandlers(handlers, { isExist: hostState.isInSidebar }),
      navigateToScene: answersWith(),
      checkShortcut: (hostState, handlers) =>
        hostState.callHandlers(handlers, { status: { exist: hostState.isOnDesktop } }),
      addShortcut: answersWith(),
      reportScene: answersWith(),
      createRewardedVideoAd: createsAd(REWARDED_AD_FUNCTIONS, true),
    },
  },
};

/**
 * For platforms that share the object `qg` and differ only in the name by which the adapter is
 * chosen.
 */
const quickGame = (platform: string): SimulatedHost => ({
  platform,
  globalObjects: {
    qg: {
      setKeepScreenOn: answersWith(),
      createRewardedVideoAd: createsAd(['load', 'show', 'onLoad', 'onClose', 'onError']),
    },
  },
});

/**
 * There is no `onError` here, so a failed ad reaches the game only through the rejected promise.
 */
const alipay: SimulatedHost = {
  platform: 'ALIPAY_MICRO',
  globalObjects: { my: { createRewardedAd: createsAd(['load', 'show', 'onClose']) } },
};

/** The global scope of the page, where an app shell calls functions. */
// biome-ignore lint/suspicious/noExplicitAny: the functions are looked up by their names.
const globalScope = globalThis as any;
/**
 * Kept as JSON text, the form in which the shell functions return it.
 */
const PRODUCT_LIST = JSON.stringify([{ product: 'adcardsx10', formattedPrice: '$0.99' }]);

/**
 * Logs the player in by reporting his account to the game. If `behavior` is `refusing`, nothing is reported, because
 * there is no account.
 */
const logsIn: HostFunction = (hostState) => {
  // The callback into the page is passed as a `success` handler, which leaves it to `callHandlers`
  // whether it runs. `nativeAndroid` is looked up only at that moment.
  hostState.callHandlers({
    success: () => globalScope.nativeAndroid.getUuidCallback('open-1', 'token-1', 'u', 'oaid-1'),
  });
};

/**
 * The shell gets a duration instead of a kind: 201 ms counts as long, while exactly 200 ms is
 * still short.
 */
const vibratesFor: HostFunction = (hostState, ms: number) =>
  void hostState.vibrations.push(ms > 200 ? 'long' : 'short');
const doesNothing: HostFunction = () => undefined;

/**
 * Only `login` and `vibrate` have an effect. The other methods are there so that the game can call
 * them.
 */
const channelApp: SimulatedHost = {
  platform: 'NA_ANDROID',
  shellMethods: {
    login: logsIn,
    logout: doesNothing,
    addBanner: doesNothing,
    hideBanner: doesNothing,
    showFullVideo: doesNothing,
    showSplashAd: doesNothing,
    sendMsg: doesNothing,
    vibrate: vibratesFor,
    createRole: doesNothing,
    enterGame: doesNothing,
    roleLevelUp: doesNothing,
  },
};

const googleApp: SimulatedHost = {
  platform: 'GOOGLE_ANDROID',
  shellMethods: {
    login: logsIn,
    sendMsg: doesNothing,
    vibrate: vibratesFor,
    requestReview: (hostState) => hostState.emit('review'),
    purchase: doesNothing,
    subscribe: doesNothing,
    getProductList: () => PRODUCT_LIST,
    // `unionSdkCallback` has to be in the global scope by the time this is called. An unanswered
    // ad calls none of its functions.
    showRewardVideo(hostState) {
      const { unionSdkCallback } = globalScope;
      if (hostState.adOutcome === 'unanswered') return;
      if (hostState.adOutcome === 'unloaded' || hostState.adOutcome === 'unshown') {
        // Put off to a microtask, so the game's callback runs after this function has returned and
        // not in the middle of the game's own call.
        queueMicrotask(() => unionSdkCallback.onRewardVideoFail());
        return;
      }
      showAd(hostState, () => {
        queueMicrotask(() => unionSdkCallback.onRewardVideoShow());
        // An ad that was watched calls `onRewardVideoComplete` and then `onRewardVideoClose`; one
        // with the outcome `closed` calls only the latter. Both run directly within `closeAd`, so
        // their effects are there when it returns.
        hostState.closeAd = () => {
          hostState.closeAd = undefined;
          if (hostState.adOutcome !== 'closed') unionSdkCallback.onRewardVideoComplete();
          unionSdkCallback.onRewardVideoClose();
        };
      });
    },
  },
  // Delivers a purchase on the test's demand: `purchase` itself does nothing, so nothing arrives
  // until this is called.
  deliverProduct: (product) => globalScope.nativeAndroid.purchaseCallback(200, product),
};

const iosApp: SimulatedHost = {
  platform: 'NA_IOS',
  shellMethods: {
    showAds(hostState) {
      // With the other outcomes the page hears nothing at all. This shell has no message for a
      // failed ad, so `unloaded` and `unshown` look the same to the game as `unanswered`.
      if (!['watched', 'closed', 'late'].includes(hostState.adOutcome)) return;
      showAd(hostState, () => {
        queueMicrotask(() => globalScope.iOSSendMsg('playAds'));
        hostState.closeAd = () => {
          hostState.closeAd = undefined;
          // A single message tells both that the ad is over and whether it was watched to the end.
          globalScope.iOSSendMsg(hostState.adOutcome === 'closed' ? 'rewardPlayNotEnd' : 'rewardPlayEnd');
        };
      });
    },
    showBannerAds1: doesNothing,
    hiddenBanner: doesNothing,
    fullscreenAds: doesNothing,
    showTestAD: doesNothing,
    // This shell has a method for each kind instead of a duration: `ddd2` records a short
    // vibration and `ddd3` a long one.
    ddd2: (hostState) => void hostState.vibrations.push('short'),
    ddd3: (hostState) => void hostState.vibrations.push('long'),
    'iOSBuy:': (hostState, product) =>
      hostState.callHandlers({ success: () => globalScope.iOSBuySendMsg(product) }),
    toBuyRestore: doesNothing,
    gaiIOSProductList: () => PRODUCT_LIST,
  },
  // Calls the same function of the page as `iOSBuy:`, but directly, so `callHandlers` has no say
  // in it.
  deliverProduct: (product) => globalScope.iOSBuySendMsg(product),
};

/** A simulated platform for each adapter. */
export const simulatedHosts: SimulatedHost[] = [
  wechat,
  byteDance,
  kuaishou,
  bilibili,
  quickGame('VIVO_MICRO'),
  quickGame('OPPP_MICRO'),
  alipay,
  channelApp,
  googleApp,
  iosApp,
];
