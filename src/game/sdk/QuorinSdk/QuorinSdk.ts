import { log, platform } from '#engine';
import { CallID } from '#game/CallID';
import { gameManager } from '#game/framework/mvc/gameManager';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import { getAdapterClasses } from './adapter/adapters';
import { FallbackSdk } from './adapter/FallbackSdk';
import { Backend } from './Backend';
import { type AdResultCallback, type BaseSdk, type ShareOptions, ShareType, VideoAdCode } from './BaseSdk';
import { createOneTimeCallbacks, withoutRepeatedResults } from './callbackFilters';
import { AppIdList, BoxIdList, FullVideoIdList, SdkClass, VideoIdList } from './config/SdkConfig';
import { EPlatform } from './EPlatform';
import { type AlertService, type AudioService, SdkAlertAdapter, SdkAudioAdapter } from './relays';

/** If the login takes longer than this, the game starts without it. */
const LOGIN_TIMEOUT_SECONDS = 10;

/** Methods that `QuorinSdk` forwards to the platform's adapter unchanged. */
const FORWARDED_METHOD_NAMES = [
  'logout',
  'showPrivacy',
  'preLoadRewardVideo',
  'toPay',
  'toSubscribe',
  'toRestorePay',
  'getStorageItem',
  'setStorageItem',
  'removeStorageItem',
  'clearStorage',
  'forEachStorage',
  'hideBanner',
  'destroyBanner',
  'hideFeedAd',
  'sendEvent',
  'setSuperProperties',
  'setUserProperties',
  'goRate',
  'setLoginFinish',
  'getNativeAdInfo',
  'nativeAdRefresh',
  'toShareFaceBook',
  'notifyCreateRole',
  'notifyRoleEnterGame',
  'notifyRoleLevelUp',
  'checkContent',
] as const;

export interface QuorinSdk extends Pick<BaseSdk, (typeof FORWARDED_METHOD_NAMES)[number]> {}

/**
 * The game's interface to its platform. It applies the rules that are the same on all platforms, then calls the
 * platform's adapter.
 */
export class QuorinSdk extends Backend {
  static _instance: QuorinSdk;
  /** Whether this build contains an adapter for its platform. */
  static isInit = false;

  readonly VideoAdCode = VideoAdCode;
  readonly ShareType = ShareType;
  readonly sdkVersion = '1.1.0';
  private _sdk: BaseSdk = new FallbackSdk();

  /** Called once by the launcher, before any other code uses the platform. */
  static init(platform: EPlatform, testMode: boolean): void {
    quorinSdk = QuorinSdk._instance = new QuorinSdk(platform);
    quorinSdk.isTest = testMode;
    Object.assign(globalThis, { quorinSdk });
    quorinSdk.createAdapter();
  }

  static random(min: number, max: number): number {
    return min + Math.floor(platform.random() * (max - min));
  }

  get sdk(): BaseSdk {
    return this._sdk;
  }

  get canShare(): boolean {
    return this._sdk.canShare;
  }

  setAudioAdapter(audio: AudioService): void {
    SdkAudioAdapter.setAdapter(audio);
  }

  setAlertAdpater(alerts: AlertService): void {
    SdkAlertAdapter.setAdapter(alerts);
  }

  /** Logs the player in. The login fails if the platform doesn't respond in time. */
  login(onOk?: () => void, onFail?: (reason?: unknown) => void): Promise<unknown> {
    const [ok, fail] = createOneTimeCallbacks(onOk, onFail);
    return new Promise((resolve, reject) => {
      const timeout = Time.delay(LOGIN_TIMEOUT_SECONDS, () => {
        this._sdk.onLoginTimeout();
        fail();
        reject(new Error('The platform did not respond to the login'));
      });
      this._sdk
        .login(ok, fail)
        .then(resolve, reject)
        .finally(() => timeout?.cancel());
    });
  }

  share(
    position: ShareType,
    info: ShareOptions,
    onSuccess?: () => void,
    onFail?: (reason?: string) => void,
  ): void {
    this._sdk.share(position, info, ...createOneTimeCallbacks(onSuccess, onFail));
  }

  /** Whether the player gets the rewards for ads without watching any. Testers always do. */
  get areAdsSkipped(): boolean {
    const { switchVo, userVo } = this.player;
    return switchVo.isNotAd || !!userVo.uuid_white;
  }

  /**
   * Shows a rewarded ad. If ads are skipped, the player gets the reward immediately. The callback may receive
   * SHOW_SUCCESS before the final result.
   */
  showVideoAD(callback: AdResultCallback): void {
    const { switchVo, userVo } = this.player;
    const reportResult = withoutRepeatedResults((code, message) => {
      if (code === VideoAdCode.COMPLETE) gameManager.progress?.addAdCount();
      if (message === undefined) callback(code);
      else callback(code, message);
    });
    log.info('isNotAd', switchVo.isNotAd, 'uuid_white', userVo.uuid_white);
    const adUnits = VideoIdList[this.platformId];
    if (this.areAdsSkipped) reportResult(VideoAdCode.COMPLETE);
    else if (adUnits)
      this._sdk.showVideoAD(adUnits[QuorinSdk.random(0, adUnits.length)] || adUnits[0], reportResult);
    else reportResult(VideoAdCode.NOT_SUPPORT, '视频拉取失败，请稍后重试');
  }

  showFullVideoAD(_ignored: unknown, callback: AdResultCallback, extra?: unknown): void {
    const adUnit = FullVideoIdList[this.platformId];
    if (!adUnit) callback(VideoAdCode.NOT_SUPPORT, '没有对应广告id');
    else if (this.isTest) callback(VideoAdCode.COMPLETE, '');
    else this._sdk.showFullVideoAD(adUnit, withoutRepeatedResults(callback), extra);
  }

  /**
   * Vibrates the device unless the player has disabled vibration. Type 0 is a short vibration, all other types are
   * long.
   */
  vibrate(type = 0): void {
    if (Notifier.call(CallID.Setting_IsEnableShake) === true) this._sdk.vibrate(type);
  }

  createAppBox(callback?: () => void): boolean {
    const adUnit = BoxIdList[this.platformId];
    if (adUnit) this._sdk.createAppBox(adUnit, callback);
    return !!adUnit;
  }

  showAppBox(): boolean {
    const adUnit = BoxIdList[this.platformId];
    if (adUnit) this._sdk.showAppBox(adUnit);
    return !!adUnit;
  }

  /**
   * Asks the player to add the game to the favourites. Returns false on all platforms except Baidu, because only Baidu
   * supports this.
   */
  showFavoriteGuide(): boolean {
    if (this.isBaiDuGame) this._sdk.showFavoriteGuide();
    return this.isBaiDuGame;
  }

  reportAdShowByType(type: unknown, arg?: unknown): void {
    log.info('原生 reportAdShowBYType', type, arg);
    this._sdk.reportAdShow(type, arg);
  }

  private createAdapter(): void {
    const name = SdkClass[this.platformId];
    const Adapter = name && getAdapterClasses()[name];
    QuorinSdk.isInit = !!Adapter;
    if (Adapter) {
      this._sdk = new Adapter();
      this._sdk.init(AppIdList[this.platformId]);
    } else {
      const missing = `${this.platformId}${name ? ` (${name})` : ''}`;
      log.error(`Can't find the SdkClass = ${missing}. Sdk init fail please confirm!`);
    }
  }
}

for (const name of FORWARDED_METHOD_NAMES) {
  Object.defineProperty(QuorinSdk.prototype, name, {
    value(this: QuorinSdk, ...args: unknown[]) {
      return (this.sdk[name] as (...all: unknown[]) => unknown)(...args);
    },
  });
}

/**
 * The current `QuorinSdk` instance. Until the launcher calls `init`, this default instance for the web provides the
 * storage.
 */
export let quorinSdk = new QuorinSdk(EPlatform.WEB_DEV);
