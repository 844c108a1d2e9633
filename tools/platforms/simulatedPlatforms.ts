import {
  createRecordingProxy,
  type PlatformFunction,
  type ResultHandlers,
  type SimulatedPlatform,
  type SimulatedPlatformState,
} from './SimulatedPlatformState';

const createResponseFunction =
  (value?: unknown): PlatformFunction =>
  (platformState, handlers: ResultHandlers) =>
    platformState.callHandlers(handlers, value);

/** Creates a platform function that adds a listener for this event. */
export const createSubscribeFunction =
  (event: string): PlatformFunction =>
  (platformState, handler) =>
    platformState.addListener(event, handler);

const createVibrateFunction = (kind: 'short' | 'long'): PlatformFunction => {
  return (platformState, handlers: ResultHandlers) => {
    platformState.vibrations.push(kind);
    platformState.callHandlers(handlers);
  };
};

const shareMessage: PlatformFunction = (platformState, message: ResultHandlers) => {
  platformState.messagesSharedByPlayer.push(message);
  platformState.callHandlers(message);
};

/** Sends a request to the backend server through the platform. */
const request: PlatformFunction = (
  platformState,
  options: ResultHandlers & { url: string; method: string; data: object },
) => {
  platformState.backend(options).then(
    (data) => platformState.callHandlers(options, { data }),
    () => options.fail?.({ errMsg: 'offline' }),
  );
};

/** Shows the ad immediately. A `late` ad is only shown when the test calls `showPendingAd`. */
function showOrPostponeAd(platformState: SimulatedPlatformState, show: () => void): void {
  if (platformState.adOutcome === 'late') platformState.showPendingAd = show;
  else show();
}

const createNeverSettlingPromise = () => new Promise<never>(() => {});

/**
 * Creates a rewarded ad with all functions that any of the platforms offers. Platforms return the same ad again for the
 * same ad unit, so its event handlers are stored in `platformState`.
 */
function createAd(platformState: SimulatedPlatformState, reportsOnlySomeEnds: boolean) {
  const onEvent = (event: string) => (handler: () => void) => platformState.addListener(event, handler);
  const fail = () => {
    platformState.emit('ad-error', { errCode: 1004, errMsg: 'no ad' });
    return Promise.reject({ errCode: 1004, errMsg: 'no ad' });
  };
  return {
    async load() {
      if (platformState.adOutcome === 'unanswered') return createNeverSettlingPromise();
      if (platformState.adOutcome === 'unloaded') return fail();
      platformState.emit('ad-load');
    },
    show(): Promise<unknown> {
      if (platformState.adOutcome === 'unanswered') return createNeverSettlingPromise();
      if (platformState.adOutcome === 'unloaded' || platformState.adOutcome === 'unshown') return fail();
      return new Promise((resolve) =>
        showOrPostponeAd(platformState, () => {
          resolve(undefined);
          platformState.closeAd = () => {
            platformState.closeAd = undefined;
            const isEnded = platformState.adOutcome !== 'closed';
            if (isEnded) platformState.emit('ad-reward');
            const isSilent = reportsOnlySomeEnds && isEnded && platformState.watchedAdCount++ % 2 === 1;
            platformState.emit('ad-close', isSilent ? undefined : { isEnded });
          };
        }),
      );
    },
    onReward: onEvent('ad-reward'),
    onClose: onEvent('ad-close'),
    onError: onEvent('ad-error'),
    onLoad: onEvent('ad-load'),
    offClose: (handler: () => void) => platformState.removeListener('ad-close', handler),
    destroy() {},
  };
}

type AdFunction = keyof ReturnType<typeof createAd>;

const REWARDED_AD_FUNCTION_NAMES: AdFunction[] = ['load', 'show', 'onClose', 'offClose', 'onError'];

/**
 * Returns a function that creates an ad with only these functions. If `reportsOnlySomeEnds` is true, only every other
 * ad reports that it was watched to the end.
 */
const createAdFactory =
  (operations: AdFunction[], reportsOnlySomeEnds = false): PlatformFunction =>
  (platformState) => {
    const ad = createAd(platformState, reportsOnlySomeEnds);
    return createRecordingProxy(
      platformState,
      'ad',
      Object.fromEntries(operations.map((name) => [name, ad[name]])),
    );
  };

const getUpdateManager: PlatformFunction = (platformState) => ({
  onCheckForUpdate: (handler: () => void) => platformState.addListener('update-check', handler),
  onUpdateReady: (handler: () => void) => platformState.addListener('update-ready', handler),
  onUpdateFailed: (handler: () => void) => platformState.addListener('update-failed', handler),
  applyUpdate: () => platformState.emit('updated'),
});

/** Platform functions that the game uses to report how players have opened it. */
const launchReportFunctions = {
  request,
  getLaunchOptionsSync: ((platformState) => platformState.launch) as PlatformFunction,
  onShow: createSubscribeFunction('show'),
  onHide: createSubscribeFunction('hide'),
};

const wechatPlatform: SimulatedPlatform = {
  platform: 'WECHAT_GAME',
  globalObjects: {
    wx: {
      ...launchReportFunctions,
      /**
       * The login calls this function without handlers, and expects a promise with a token. The reports on how players
       * open the game pass handlers, and expect a login code.
       */
      login: (platformState, handlers?: ResultHandlers) =>
        handlers
          ? platformState.callHandlers(handlers, { code: 'code-1' })
          : platformState.createPromise({ data: { uname: 'u', access_token: 'token-1', p_uid: 'p-1' } }),
      offShow: (platformState, handler) => platformState.removeListener('show', handler),
      exitMiniProgram: (platformState) => platformState.emit('exit'),
      setKeepScreenOn: createResponseFunction(),
      showShareMenu: createResponseFunction(),
      onAudioInterruptionBegin: createSubscribeFunction('silence'),
      onAudioInterruptionEnd: createSubscribeFunction('sound'),
      getUpdateManager,
      showModal: createResponseFunction({ confirm: true }),
      onShareAppMessage: createSubscribeFunction('share'),
      shareAppMessage: (platformState, message) => void platformState.messagesSharedByPlayer.push(message),
      createRewardedVideoAd: createAdFactory(REWARDED_AD_FUNCTION_NAMES, true),
      createInterstitialAd: createAdFactory(['show', 'onClose', 'onLoad']),
      getSystemInfoSync: () => ({ screenWidth: 375, screenHeight: 667, pixelRatio: 2 }),
      vibrateShort: createVibrateFunction('short'),
      vibrateLong: createVibrateFunction('long'),
      openCustomerServiceConversation: createResponseFunction(),
      getGameClubData: createResponseFunction(),
      requestSubscribeSystemMessage: createResponseFunction(),
      setClipboardData: createResponseFunction(),
      createGameClubButton: () => ({ destroy() {} }),
    },
    canvas: { toTempFilePathSync: () => 'tmp/share.png' },
  },
};

const byteDancePlatform: SimulatedPlatform = {
  platform: 'BYTE_DANCE',
  globalObjects: {
    tt: {
      ...launchReportFunctions,
      login: createResponseFunction({ code: 'code-1' }),
      setKeepScreenOn: createResponseFunction(),
      showShareMenu: createResponseFunction(),
      onShareAppMessage: createSubscribeFunction('share'),
      getUpdateManager,
      showToast: createResponseFunction(),
      showModal: createResponseFunction({ confirm: false }),
      authenticateRealName: createResponseFunction(),
      createRewardedVideoAd: createAdFactory([...REWARDED_AD_FUNCTION_NAMES, 'onLoad'], true),
      createInterstitialAd: createAdFactory(['load', 'show', 'onLoad', 'onError', 'destroy']),
      createBannerAd: () => undefined,
      getSystemInfoSync: () => ({ platform: 'android', windowWidth: 375, windowHeight: 667 }),
      shareAppMessage: shareMessage,
      vibrateShort: createVibrateFunction('short'),
      vibrateLong: createVibrateFunction('long'),
      checkScene: (platformState, handlers) =>
        platformState.callHandlers(handlers, { isExist: platformState.isGameInSidebar }),
      navigateToScene: createResponseFunction(),
      checkShortcut: (platformState, handlers) =>
        platformState.callHandlers(handlers, { status: { exist: platformState.hasHomeScreenIcon } }),
      addShortcut: createResponseFunction(),
      checkFeedSubscribeStatus: createResponseFunction({ status: false }),
      requestFeedSubscribe: createResponseFunction({ success: true }),
      requestSubscribeMessage: createResponseFunction(),
      reportScene: createResponseFunction(),
      setClipboardData: createResponseFunction(),
      getStorageSync: (platformState, key) => platformState.storage.get(key) ?? '',
      setStorageSync: (platformState, key, value) => void platformState.storage.set(key, value),
      getStorageInfoSync: (platformState) => ({ keys: [...platformState.storage.keys()] }),
      removeStorage: (platformState, options) => {
        platformState.storage.delete(options.key);
        platformState.callHandlers(options);
      },
      clearStorage: (platformState, handlers) => {
        platformState.storage.clear();
        platformState.callHandlers(handlers);
      },
    },
  },
};

/** The ads of this platform respond through handlers, and report the reward before they close. */
const createKuaishouAd: PlatformFunction = (platformState) => {
  const { show, onReward, onClose } = createAd(platformState, true);
  const showWithHandlers = ({ success, fail }: ResultHandlers) =>
    void show().then(success, fail as () => void);
  return createRecordingProxy(platformState, 'ad', { show: showWithHandlers, onReward, onClose });
};

const kuaishouPlatform: SimulatedPlatform = {
  platform: 'KWAI_MICRO',
  globalObjects: {
    ks: {
      ...launchReportFunctions,
      login: createResponseFunction({ code: 'code-1' }),
      isLaunchFromShortcut: (platformState) => platformState.launch.scene === 'desktop',
      checkShortcut: (platformState, handlers) =>
        platformState.callHandlers(handlers, { installed: platformState.hasHomeScreenIcon }),
      addShortcut: createResponseFunction(),
      checkCommonUse: createResponseFunction({ isCommonUse: false }),
      addCommonUse: createResponseFunction(),
      createRewardedVideoAd: createKuaishouAd,
      shareAppMessage: shareMessage,
    },
  },
};

const bilibiliPlatform: SimulatedPlatform = {
  platform: 'BL_MICRO',
  globalObjects: {
    bl: {
      getSystemInfoSync: (platformState) => ({ SDKVersion: platformState.version }),
      getLaunchOptionsSync: (platformState) => platformState.launch,
      setKeepScreenOn: createResponseFunction(),
      showShareMenu: createResponseFunction(),
      onAudioInterruptionBegin: createSubscribeFunction('silence'),
      onAudioInterruptionEnd: createSubscribeFunction('sound'),
      getUpdateManager,
      showModal: createResponseFunction({ confirm: true }),
      onShow: createSubscribeFunction('show'),
      checkScene: (platformState, handlers) =>
        platformState.callHandlers(handlers, { isExist: platformState.isGameInSidebar }),
      navigateToScene: createResponseFunction(),
      checkShortcut: (platformState, handlers) =>
        platformState.callHandlers(handlers, { status: { exist: platformState.hasHomeScreenIcon } }),
      addShortcut: createResponseFunction(),
      reportScene: createResponseFunction(),
      createRewardedVideoAd: createAdFactory(REWARDED_AD_FUNCTION_NAMES, true),
    },
  },
};

const createQuickGamePlatform = (platform: string): SimulatedPlatform => ({
  platform,
  globalObjects: {
    qg: {
      setKeepScreenOn: createResponseFunction(),
      createRewardedVideoAd: createAdFactory(['load', 'show', 'onLoad', 'onClose', 'onError']),
    },
  },
});

const alipayPlatform: SimulatedPlatform = {
  platform: 'ALIPAY_MICRO',
  globalObjects: { my: { createRewardedAd: createAdFactory(['load', 'show', 'onClose']) } },
};

/** The global scope of the page, where an app shell calls functions. */
// biome-ignore lint/suspicious/noExplicitAny: the functions are looked up by their names.
const globalScope = globalThis as any;
const PRODUCT_LIST_JSON = JSON.stringify([{ product: 'adcardsx10', formattedPrice: '$0.99' }]);

/**
 * Logs the player in by reporting an account to the game. If `responseBehavior` is `refusing`, nothing is reported,
 * because there is no account.
 */
const logIn: PlatformFunction = (platformState) => {
  platformState.callHandlers({
    success: () => globalScope.nativeAndroid.getUuidCallback('open-1', 'token-1', 'u', 'oaid-1'),
  });
};

const vibrateFor: PlatformFunction = (platformState, ms: number) =>
  void platformState.vibrations.push(ms > 200 ? 'long' : 'short');
const doNothing: PlatformFunction = () => undefined;

const androidPlatform: SimulatedPlatform = {
  platform: 'NA_ANDROID',
  shellMethods: {
    login: logIn,
    logout: doNothing,
    addBanner: doNothing,
    hideBanner: doNothing,
    showFullVideo: doNothing,
    showSplashAd: doNothing,
    sendMsg: doNothing,
    vibrate: vibrateFor,
    createRole: doNothing,
    enterGame: doNothing,
    roleLevelUp: doNothing,
  },
};

const googleAndroidPlatform: SimulatedPlatform = {
  platform: 'GOOGLE_ANDROID',
  shellMethods: {
    login: logIn,
    sendMsg: doNothing,
    vibrate: vibrateFor,
    requestReview: (platformState) => platformState.emit('review'),
    purchase: doNothing,
    subscribe: doNothing,
    getProductList: () => PRODUCT_LIST_JSON,
    showRewardVideo(platformState) {
      const { unionSdkCallback } = globalScope;
      if (platformState.adOutcome === 'unanswered') return;
      if (platformState.adOutcome === 'unloaded' || platformState.adOutcome === 'unshown') {
        queueMicrotask(() => unionSdkCallback.onRewardVideoFail());
        return;
      }
      showOrPostponeAd(platformState, () => {
        queueMicrotask(() => unionSdkCallback.onRewardVideoShow());
        platformState.closeAd = () => {
          platformState.closeAd = undefined;
          if (platformState.adOutcome !== 'closed') unionSdkCallback.onRewardVideoComplete();
          unionSdkCallback.onRewardVideoClose();
        };
      });
    },
  },
  deliverProduct: (product) => globalScope.nativeAndroid.purchaseCallback(200, product),
};

const iosPlatform: SimulatedPlatform = {
  platform: 'NA_IOS',
  shellMethods: {
    showAds(platformState) {
      if (!['watched', 'closed', 'late'].includes(platformState.adOutcome)) return;
      showOrPostponeAd(platformState, () => {
        queueMicrotask(() => globalScope.iOSSendMsg('playAds'));
        platformState.closeAd = () => {
          platformState.closeAd = undefined;
          globalScope.iOSSendMsg(platformState.adOutcome === 'closed' ? 'rewardPlayNotEnd' : 'rewardPlayEnd');
        };
      });
    },
    showBannerAds1: doNothing,
    hiddenBanner: doNothing,
    fullscreenAds: doNothing,
    showTestAD: doNothing,
    ddd2: (platformState) => void platformState.vibrations.push('short'),
    ddd3: (platformState) => void platformState.vibrations.push('long'),
    'iOSBuy:': (platformState, product) =>
      platformState.callHandlers({ success: () => globalScope.iOSBuySendMsg(product) }),
    toBuyRestore: doNothing,
    gaiIOSProductList: () => PRODUCT_LIST_JSON,
  },
  deliverProduct: (product) => globalScope.iOSBuySendMsg(product),
};

/** A simulated platform for each adapter. */
export const simulatedPlatforms: SimulatedPlatform[] = [
  wechatPlatform,
  byteDancePlatform,
  kuaishouPlatform,
  bilibiliPlatform,
  createQuickGamePlatform('VIVO_MICRO'),
  createQuickGamePlatform('OPPP_MICRO'),
  alipayPlatform,
  androidPlatform,
  googleAndroidPlatform,
  iosPlatform,
];
