/*
 * Describes the part of the platform's API that the adapter's classes call, as types without any
 * runtime code. The functions declared on the host are optional, so callers have to check that one
 * exists before they use it, as `ByteDanceBanner` does with `has`. The two ad interfaces describe
 * the objects that the create functions return.
 */
import type { StoredValue } from '../../BaseSdk';
import type { LaunchOptions } from '../../platform/bytedance/rlvtTT/wxapi/ReportHost';
import type { AddListener, AsyncOperation } from '../common/HostObject';
import type { ScreenHost, UpdatingHost, VibratingHost } from '../common/hostServices';
import type { VideoAd } from '../common/RewardedVideo';

/**
 * Both `load` and `show` return promises, so their failures can be awaited, while `onError`
 * reports through a handler whose error may lack the code, the message or both.
 */
export interface InterstitialAd {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  destroy(): void;
  onLoad(handler: () => void): void;
  onError(handler: (error: { errCode?: number; errMsg?: string }) => void): void;
}

export interface BannerAd {
  /**
   * Can be changed after creation: `ByteDanceBanner` assigns `left` and `top` again when the size
   * changes.
   */
  style: { left?: number; top?: number; width?: number };
  show(): Promise<unknown>;
  hide(): void;
  destroy(): void;
  onResize(handler: (size: { width: number; height: number }) => void): void;
  onLoad(handler: () => void): void;
}

/** The functions of Douyin's global object `tt` that the game uses. */
export interface ByteDanceHost extends ScreenHost, UpdatingHost, VibratingHost {
  /**
   * `code` is optional, so even a successful login has to be checked for it.
   */
  login?: AsyncOperation<{ force: boolean }, { code?: string }>;
  getLaunchOptionsSync?: () => LaunchOptions | null | undefined;
  onShow?: AddListener<LaunchOptions | null | undefined>;
  showShareMenu?: AsyncOperation;
  /** Sets the function that returns what Douyin's own share button shares. */
  onShareAppMessage?: (provider: (asked?: { channel?: string }) => object) => void;
  shareAppMessage?: AsyncOperation<object>;
  showToast?: AsyncOperation<{ title: string; icon?: 'none' }>;
  authenticateRealName?: AsyncOperation;
  /**
   * May return nothing although the function exists, so callers check the result too.
   */
  createRewardedVideoAd?: (options: { adUnitId: string }) => VideoAd | undefined;
  createInterstitialAd?: (options: { adUnitId: string }) => InterstitialAd | undefined;
  createBannerAd?: (options: {
    adUnitId: string;
    adIntervals: number;
    style: BannerAd['style'];
  }) => BannerAd | undefined;
  /**
   * `ByteDanceBanner` calculates its position from the window's size, which is therefore required,
   * unlike `platform`.
   */
  getSystemInfoSync?: () => { platform?: string; windowWidth: number; windowHeight: number };
  checkScene?: AsyncOperation<{ scene: string }, { isExist?: boolean }>;
  navigateToScene?: AsyncOperation<{ scene: string }>;
  checkShortcut?: AsyncOperation<object, { status?: { exist?: boolean } }>;
  addShortcut?: AsyncOperation;
  checkFeedSubscribeStatus?: AsyncOperation<{ type: string; scene: number }, { status?: boolean }>;
  requestFeedSubscribe?: AsyncOperation<
    { type: string; scene: number; contentIDs: string[] },
    { success?: boolean }
  >;
  requestSubscribeMessage?: AsyncOperation<{ tmplIds: string[] }>;
  reportScene?: AsyncOperation<{ sceneId: number; costTime: number }>;
  setClipboardData?: AsyncOperation<{ data: string }>;
  getStorageSync?: (key: string) => StoredValue | undefined;
  setStorageSync?: (key: string, value: StoredValue) => void;
  getStorageInfoSync?: () => { keys: string[] };
  removeStorage?: AsyncOperation<{ key: string }>;
  clearStorage?: AsyncOperation;
}
