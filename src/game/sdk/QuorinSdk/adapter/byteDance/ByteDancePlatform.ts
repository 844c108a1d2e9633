/*
 * Types the platform functions that the banner, the rewarded ads and the storage reach through
 * `PlatformApi`; nothing here exists at runtime. The functions declared on the platform interface
 * are optional, which makes callers test for them first. Some return their result at once, and
 * others are typed as `AsyncFunction` and report it later.
 */
import type { StoredValue } from '../../BaseSdk';
import type { LaunchOptions } from '../../platform/bytedance/rlvtTT/wxapi/ReportPlatform';
import type { AddListener, AsyncFunction } from '../common/PlatformApi';
import type { PlatformScreenApi, PlatformUpdateApi, PlatformVibrationApi } from '../common/platformServices';
import type { RewardedAd } from '../common/RewardedAds';

export interface InterstitialAd {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  destroy(): void;
  onLoad(handler: () => void): void;
  onError(handler: (error: { errCode?: number; errMsg?: string }) => void): void;
}

export interface BannerAd {
  /**
   * `left` can be omitted at creation, because `ByteDanceBannerAd` sets it on the finished object.
   */
  style: { left?: number; top?: number; width?: number };
  show(): Promise<unknown>;
  hide(): void;
  /**
   * Passes the size that the banner really has, which can differ from the requested one.
   */
  destroy(): void;
  onResize(handler: (size: { width: number; height: number }) => void): void;
  onLoad(handler: () => void): void;
}

/** The functions of Douyin's global object `tt` that the game uses. */
export interface ByteDancePlatform extends PlatformScreenApi, PlatformUpdateApi, PlatformVibrationApi {
  login?: AsyncFunction<{ force: boolean }, { code?: string }>;
  getLaunchOptionsSync?: () => LaunchOptions | null | undefined;
  onShow?: AddListener<LaunchOptions | null | undefined>;
  showShareMenu?: AsyncFunction;
  /** Sets the function that returns what Douyin's own share button shares. */
  onShareAppMessage?: (provider: (asked?: { channel?: string }) => object) => void;
  shareAppMessage?: AsyncFunction<object>;
  showToast?: AsyncFunction<{ title: string; icon?: 'none' }>;
  authenticateRealName?: AsyncFunction;
  createRewardedVideoAd?: (options: { adUnitId: string }) => RewardedAd | undefined;
  createInterstitialAd?: (options: { adUnitId: string }) => InterstitialAd | undefined;
  createBannerAd?: (options: {
    /**
     * Counted in seconds; `ByteDanceBannerAd` passes 30.
     */
    adUnitId: string;
    adIntervals: number;
    style: BannerAd['style'];
  }) => BannerAd | undefined;
  getSystemInfoSync?: () => { platform?: string; windowWidth: number; windowHeight: number };
  /**
   * The flags in such results are optional. A missing one reads as undefined, which counts as
   * false in a condition.
   */
  checkScene?: AsyncFunction<{ scene: string }, { isExist?: boolean }>;
  navigateToScene?: AsyncFunction<{ scene: string }>;
  checkShortcut?: AsyncFunction<object, { status?: { exist?: boolean } }>;
  addShortcut?: AsyncFunction;
  checkFeedSubscribeStatus?: AsyncFunction<{ type: string; scene: number }, { status?: boolean }>;
  requestFeedSubscribe?: AsyncFunction<
    { type: string; scene: number; contentIDs: string[] },
    { success?: boolean }
  >;
  requestSubscribeMessage?: AsyncFunction<{ tmplIds: string[] }>;
  reportScene?: AsyncFunction<{ sceneId: number; costTime: number }>;
  setClipboardData?: AsyncFunction<{ data: string }>;
  /**
   * `ByteDanceStorage` treats undefined like an empty string, then looks the key up in
   * `getStorageInfoSync` to tell a missing entry from a failed read.
   */
  getStorageSync?: (key: string) => StoredValue | undefined;
  setStorageSync?: (key: string, value: StoredValue) => void;
  getStorageInfoSync?: () => { keys: string[] };
  /**
   * Reports its outcome later, unlike the functions for reading and writing. `ByteDanceStorage`
   * only logs it.
   */
  removeStorage?: AsyncFunction<{ key: string }>;
  clearStorage?: AsyncFunction;
}
