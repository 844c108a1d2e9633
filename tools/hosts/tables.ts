/*
 * Holds the table of each host: the operations on its global objects or in its app's shell, and
 * what they answer. An operation gets the `World` first and then the game's own arguments; it
 * notes what happened there, registers handlers or answers them. The field `video` decides how a
 * rewarded video goes, `showVideo` brings on a late one and `endVideo` ends the one that is
 * showing. The script worker picks a table by `platform` and lays its own operations over the
 * first of its objects.
 */
import { type Handlers, type HostTable, type Operation, type World, watch } from './World';

/**
 * The answer is fixed when the table is made, and each call passes on the same object. Without a
 * value, the handlers are answered with undefined.
 */
const answers =
  (value?: unknown): Operation =>
  (world, handlers: Handlers) =>
    world.answer(handlers, value);

/**
 * Different hosts' names lead to the same event: a `tell` of `show` reaches what the game gave to
 * `onShow`, whichever object that was called on.
 */
const hears =
  (event: string): Operation =>
  (world, handler) =>
    world.hear(event, handler);

/**
 * The shake is noted first, so it can be seen in the world from within the handler.
 */
const shakes = (kind: 'short' | 'long'): Operation => {
  return (world, handlers: Handlers) => {
    world.shakes.push(kind);
    world.answer(handlers);
  };
};

/**
 * What is shared and the handlers are one object, so the noted share still contains its handlers.
 */
const shares: Operation = (world, message: Handlers) => {
  world.shares.push(message);
  world.answer(message);
};

/** The back office, asked through the host. */
const request: Operation = (world, options: Handlers & { url: string; method: string; data: object }) => {
  // Only a refusal by the office leads to `fail`. As the second argument of `then`, it doesn't run
  // for an error thrown while the first one answers.
  world.office(options).then(
    (data) => world.answer(options, { data }),
    () => options.fail?.({ errMsg: 'offline' }),
  );
};

/** Shows the video now, or when the case says so. */
function appear(world: World, show: () => void): void {
  // With `late` nothing happens yet: the function is kept in the world, and the game's promise
  // from `show` waits until it is called.
  if (world.video === 'late') world.showVideo = show;
  else show();
}

/**
 * Its type is `never`, so it can be returned wherever a promise of some result is expected.
 */
const never = () => new Promise<never>(() => {});

/** All that an ad's object can do. Hosts give the same one again for the same unit: what it hears, the world keeps. */
function adOf(world: World, isTerse: boolean) {
  const told = (event: string) => (handler: () => void) => world.hear(event, handler);
  // Games may listen for `ad-error` or catch the promise, so both are served, and the event goes
  // first.
  const fail = () => {
    world.tell('ad-error', { errCode: 1004, errMsg: 'no ad' });
    return Promise.reject({ errCode: 1004, errMsg: 'no ad' });
  };
  return {
    // `unshown` isn't checked here: such a video loads, tells `ad-load` and is refused only by
    // `show`.
    async load() {
      if (world.video === 'unanswered') return never();
      if (world.video === 'unloaded') return fail();
      world.tell('ad-load');
    },
    show(): Promise<unknown> {
      if (world.video === 'unanswered') return never();
      if (world.video === 'unloaded' || world.video === 'unshown') return fail();
      return new Promise((resolve) =>
        appear(world, () => {
          // Resolves as soon as the video appears. What the game does next runs in a microtask,
          // after `endVideo` has been set below.
          resolve(undefined);
          world.endVideo = () => {
            // Has to come before the events: if a handler of `ad-close` shows another video, that
            // one sets its own `endVideo`, which must not be wiped out.
            world.endVideo = undefined;
            // Looks at the case at the moment of ending, so it may still be changed while the
            // video runs. `late` counts as watched, since only `closed` is excluded.
            const isEnded = world.video !== 'closed';
            if (isEnded) world.tell('ad-reward');
            // Counts only videos watched to the end on a terse host. With `watched` at 2 the close
            // says `{ isEnded: true }`; with 3, as 3 % 2 is 1, it says nothing. The game still
            // hears `ad-reward` before a silent close if its host offers `onReward`.
            const isSilent = isTerse && isEnded && world.watched++ % 2 === 1;
            world.tell('ad-close', isSilent ? undefined : { isEnded });
          };
        }),
      );
    },
    onReward: told('ad-reward'),
    onClose: told('ad-close'),
    onError: told('ad-error'),
    onLoad: told('ad-load'),
    offClose: (handler: () => void) => world.forget('ad-close', handler),
    destroy() {},
  };
}

/**
 * Follows the object that `adOf` returns, so a list can't name an operation that doesn't exist
 * there.
 */
type AdOperation = keyof ReturnType<typeof adOf>;

/**
 * Has neither `onReward` nor `onLoad`. A host that offers more spreads this list into one of its
 * own and leaves it unchanged.
 */
const REWARDED: AdOperation[] = ['load', 'show', 'onClose', 'offClose', 'onError'];

/** Makes an ad's object with these operations. A terse one says nothing of every other video that was watched. */
const makesAd =
  (operations: AdOperation[], isTerse = false): Operation =>
  (world) => {
    const ad = adOf(world, isTerse);
    // Only the listed operations are handed out. They can be taken off the full object because
    // they use no `this`.
    return watch(world, 'ad', Object.fromEntries(operations.map((name) => [name, ad[name]])));
  };

/**
 * Every call makes a new object, but what it hears is kept in the world, so an event reaches
 * handlers that were added through an earlier one.
 */
const updates: Operation = (world) => ({
  onCheckForUpdate: (handler: () => void) => world.hear('update-check', handler),
  onUpdateReady: (handler: () => void) => world.hear('update-ready', handler),
  onUpdateFailed: (handler: () => void) => world.hear('update-failed', handler),
  applyUpdate: () => world.tell('updated'),
});

/** What the reports of how players come need. */
const reporting = {
  request,
  getLaunchOptionsSync: ((world) => world.launch) as Operation,
  onShow: hears('show'),
  onHide: hears('hide'),
};

const wechat: HostTable = {
  platform: 'WECHAT_GAME',
  objects: {
    wx: {
      ...reporting,
      /** The game asks for a promise and gets a token, the reports ask with handlers and get a code. */
      login: (world, handlers?: Handlers) =>
        handlers
          ? world.answer(handlers, { code: 'code-1' })
          : world.promise({ data: { uname: 'u', access_token: 'token-1', p_uid: 'p-1' } }),
      offShow: (world, handler) => world.forget('show', handler),
      exitMiniProgram: (world) => world.tell('exit'),
      setKeepScreenOn: answers(),
      showShareMenu: answers(),
      onAudioInterruptionBegin: hears('silence'),
      onAudioInterruptionEnd: hears('sound'),
      getUpdateManager: updates,
      showModal: answers({ confirm: true }),
      onShareAppMessage: hears('share'),
      // Notes the share without answering it, while `shares` does both.
      shareAppMessage: (world, message) => void world.shares.push(message),
      createRewardedVideoAd: makesAd(REWARDED, true),
      createInterstitialAd: makesAd(['show', 'onClose', 'onLoad']),
      getSystemInfoSync: () => ({ screenWidth: 375, screenHeight: 667, pixelRatio: 2 }),
      vibrateShort: shakes('short'),
      vibrateLong: shakes('long'),
      openCustomerServiceConversation: answers(),
      getGameClubData: answers(),
      requestSubscribeSystemMessage: answers(),
      setClipboardData: answers(),
      createGameClubButton: () => ({ destroy() {} }),
    },
    canvas: { toTempFilePathSync: () => 'tmp/share.png' },
  },
};

/**
 * Answers its dialog with a refusal, and its storage takes the key and value as separate words,
 * except for `removeStorage`, which takes an object with handlers.
 */
const byteDance: HostTable = {
  platform: 'BYTE_DANCE',
  objects: {
    tt: {
      ...reporting,
      login: answers({ code: 'code-1' }),
      setKeepScreenOn: answers(),
      showShareMenu: answers(),
      onShareAppMessage: hears('share'),
      getUpdateManager: updates,
      showToast: answers(),
      showModal: answers({ confirm: false }),
      authenticateRealName: answers(),
      createRewardedVideoAd: makesAd([...REWARDED, 'onLoad'], true),
      createInterstitialAd: makesAd(['load', 'show', 'onLoad', 'onError', 'destroy']),
      // Gives undefined in place of a banner, which the game has to bear.
      createBannerAd: () => undefined,
      getSystemInfoSync: () => ({ platform: 'android', windowWidth: 375, windowHeight: 667 }),
      shareAppMessage: shares,
      vibrateShort: shakes('short'),
      vibrateLong: shakes('long'),
      // Looks at the world at each call, so the answer changes as soon as `isInSidebar` does.
      checkScene: (world, handlers) => world.answer(handlers, { isExist: world.isInSidebar }),
      navigateToScene: answers(),
      checkShortcut: (world, handlers) => world.answer(handlers, { status: { exist: world.isOnDesktop } }),
      addShortcut: answers(),
      checkFeedSubscribeStatus: answers({ status: false }),
      requestFeedSubscribe: answers({ success: true }),
      requestSubscribeMessage: answers(),
      reportScene: answers(),
      setClipboardData: answers(),
      // What isn't in the store reads as an empty string.
      getStorageSync: (world, key) => world.store.get(key) ?? '',
      setStorageSync: (world, key, value) => void world.store.set(key, value),
      getStorageInfoSync: (world) => ({ keys: [...world.store.keys()] }),
      removeStorage: (world, options) => {
        world.store.delete(options.key);
        world.answer(options);
      },
      clearStorage: (world, handlers) => {
        world.store.clear();
        world.answer(handlers);
      },
    },
  },
};

/** Its videos answer by handlers, and tell of the reward before they close. */
const kuaishouVideo: Operation = (world) => {
  const { show, onReward, onClose } = adOf(world, true);
  // The promise of `show` is turned into handlers here: `success` is called when the video appears
  // and `fail` when it can't be loaded or shown. Its end is told only through `onReward` and
  // `onClose`.
  const answered = ({ success, fail }: Handlers) => void show().then(success, fail as () => void);
  return watch(world, 'ad', { show: answered, onReward, onClose });
};

const kuaishou: HostTable = {
  platform: 'KWAI_MICRO',
  objects: {
    ks: {
      ...reporting,
      login: answers({ code: 'code-1' }),
      isLaunchFromShortcut: (world) => world.launch.scene === 'desktop',
      // The same fact has another shape on this host: `installed` at the top, where `tt` and `bl`
      // have `exist` within `status`.
      checkShortcut: (world, handlers) => world.answer(handlers, { installed: world.isOnDesktop }),
      addShortcut: answers(),
      checkCommonUse: answers({ isCommonUse: false }),
      addCommonUse: answers(),
      createRewardedVideoAd: kuaishouVideo,
      shareAppMessage: shares,
    },
  },
};

/**
 * Lists its launch options and `onShow` itself instead of taking `reporting`, and so offers no
 * `request` and no `onHide`.
 */
const bilibili: HostTable = {
  platform: 'BL_MICRO',
  objects: {
    bl: {
      getSystemInfoSync: (world) => ({ SDKVersion: world.version }),
      getLaunchOptionsSync: (world) => world.launch,
      setKeepScreenOn: answers(),
      showShareMenu: answers(),
      onAudioInterruptionBegin: hears('silence'),
      onAudioInterruptionEnd: hears('sound'),
      getUpdateManager: updates,
      showModal: answers({ confirm: true }),
      onShow: hears('show'),
      checkScene: (world, handlers) => world.answer(handlers, { isExist: world.isInSidebar }),
      navigateToScene: answers(),
      checkShortcut: (world, handlers) => world.answer(handlers, { status: { exist: world.isOnDesktop } }),
      addShortcut: answers(),
      reportScene: answers(),
      createRewardedVideoAd: makesAd(REWARDED, true),
    },
  },
};

/**
 * Two hosts use the object `qg` with the same operations, so only the platform's name is a
 * parameter.
 */
const quickGame = (platform: string): HostTable => ({
  platform,
  objects: {
    qg: {
      setKeepScreenOn: answers(),
      createRewardedVideoAd: makesAd(['load', 'show', 'onLoad', 'onClose', 'onError']),
    },
  },
});

/**
 * The video is made by `createRewardedAd`, and without `onError` its failures show only in the
 * rejected promise.
 */
const alipay: HostTable = {
  platform: 'ALIPAY_MICRO',
  objects: { my: { createRewardedAd: makesAd(['load', 'show', 'onClose']) } },
};

/** What a shell calls in the page. */
// biome-ignore lint/suspicious/noExplicitAny: the page's functions, by their names.
const page = globalThis as any;
/**
 * A string and not a list, because the shell's functions return it as text.
 */
const products = JSON.stringify([{ product: 'adcardsx10', formattedPrice: '$0.99' }]);

/** Only a willing shell answers; a refusing one has nobody to name. */
const names: Operation = (world) => {
  // `answer` gets the callback as a `success` handler and so decides whether the player is named.
  // The page's `nativeAndroid` has to exist only when that handler runs.
  world.answer({ success: () => page.nativeAndroid.getUuidCallback('open-1', 'token-1', 'u', 'oaid-1') });
};

/**
 * The limit itself belongs to the short shakes: 200 gives `short` and 201 gives `long`.
 */
const shakesFor: Operation = (world, ms: number) => void world.shakes.push(ms > 200 ? 'long' : 'short');
const nothing: Operation = () => undefined;

const channels: HostTable = {
  platform: 'NA_ANDROID',
  shell: {
    login: names,
    logout: nothing,
    addBanner: nothing,
    hideBanner: nothing,
    showFullVideo: nothing,
    showSplashAd: nothing,
    sendMsg: nothing,
    vibrate: shakesFor,
    createRole: nothing,
    enterGame: nothing,
    roleLevelUp: nothing,
  },
};

const store: HostTable = {
  platform: 'GOOGLE_ANDROID',
  shell: {
    login: names,
    sendMsg: nothing,
    vibrate: shakesFor,
    requestReview: (world) => world.tell('review'),
    purchase: nothing,
    subscribe: nothing,
    getProductList: () => products,
    // Reports by functions of the page and not by a promise. `unionSdkCallback` is read anew at
    // each call, so it must be in place before the game asks for a video.
    showRewardVideo(world) {
      const { unionSdkCallback } = page;
      if (world.video === 'unanswered') return;
      if (world.video === 'unloaded' || world.video === 'unshown') {
        // Waits for a microtask, so that the game's call has returned before it hears of the
        // failure.
        queueMicrotask(() => unionSdkCallback.onRewardVideoFail());
        return;
      }
      appear(world, () => {
        queueMicrotask(() => unionSdkCallback.onRewardVideoShow());
        // The reward has to be told before the close, so `onRewardVideoComplete` goes first; it is
        // left out if the video was `closed`.
        world.endVideo = () => {
          world.endVideo = undefined;
          if (world.video !== 'closed') unionSdkCallback.onRewardVideoComplete();
          unionSdkCallback.onRewardVideoClose();
        };
      });
    },
  },
  // Since `purchase` does nothing, this is the way for a product to reach the page.
  deliver: (product) => page.nativeAndroid.purchaseCallback(200, product),
};

const ios: HostTable = {
  platform: 'NA_IOS',
  shell: {
    showAds(world) {
      // The remaining cases end in silence: the page gets no message of a failure, whether the
      // video was `unloaded`, `unshown` or `unanswered`.
      if (!['watched', 'closed', 'late'].includes(world.video)) return;
      appear(world, () => {
        queueMicrotask(() => page.iOSSendMsg('playAds'));
        world.endVideo = () => {
          world.endVideo = undefined;
          // The end and its kind are one message, so there is no separate one for the reward.
          page.iOSSendMsg(world.video === 'closed' ? 'rewardPlayNotEnd' : 'rewardPlayEnd');
        };
      });
    },
    showBannerAds1: nothing,
    hiddenBanner: nothing,
    fullscreenAds: nothing,
    showTestAD: nothing,
    // The kind of shake lies in the method's name, here a short one and in `ddd3` a long one; no
    // duration is passed.
    ddd2: (world) => void world.shakes.push('short'),
    ddd3: (world) => void world.shakes.push('long'),
    'iOSBuy:': (world, product) => world.answer({ success: () => page.iOSBuySendMsg(product) }),
    toBuyRestore: nothing,
    gaiIOSProductList: () => products,
  },
  // Calls the page directly, while `iOSBuy:` leaves it to `answer` whether the same function is
  // called.
  deliver: (product) => page.iOSBuySendMsg(product),
};

/** One for each adapter. */
export const tables: HostTable[] = [
  wechat,
  byteDance,
  kuaishou,
  bilibili,
  quickGame('VIVO_MICRO'),
  quickGame('OPPP_MICRO'),
  alipay,
  channels,
  store,
  ios,
];
