import type { StoredValue } from '../../BaseSdk';
import type { LaunchOptions } from '../../platform/bytedance/rlvtTT/wxapi/ReportHost';
import type { Asked, Hears } from '../common/HostObject';
import type { ScreenHost, UpdatingHost, VibratingHost } from '../common/hostServices';
import type { VideoAd } from '../common/RewardedVideo';

export interface InterstitialAd {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  destroy(): void;
  onLoad(handler: () => void): void;
  onError(handler: (error: { errCode?: number; errMsg?: string }) => void): void;
}

export interface BannerAd {
  style: { left?: number; top?: number; width?: number };
  show(): Promise<unknown>;
  hide(): void;
  destroy(): void;
  onResize(handler: (size: { width: number; height: number }) => void): void;
  onLoad(handler: () => void): void;
}

/** The operations of the global `tt`. */
export interface ByteDanceHost extends ScreenHost, UpdatingHost, VibratingHost {
  login?: Asked<{ force: boolean }, { code?: string }>;
  getLaunchOptionsSync?: () => LaunchOptions | null | undefined;
  onShow?: Hears<LaunchOptions | null | undefined>;
  showShareMenu?: Asked;
  /** What the host's own share button sends. */
  onShareAppMessage?: (provider: (asked?: { channel?: string }) => object) => void;
  shareAppMessage?: Asked<object>;
  showToast?: Asked<{ title: string; icon?: 'none' }>;
  authenticateRealName?: Asked;
  createRewardedVideoAd?: (options: { adUnitId: string }) => VideoAd | undefined;
  createInterstitialAd?: (options: { adUnitId: string }) => InterstitialAd | undefined;
  createBannerAd?: (options: {
    adUnitId: string;
    adIntervals: number;
    style: BannerAd['style'];
  }) => BannerAd | undefined;
  getSystemInfoSync?: () => { platform?: string; windowWidth: number; windowHeight: number };
  checkScene?: Asked<{ scene: string }, { isExist?: boolean }>;
  navigateToScene?: Asked<{ scene: string }>;
  checkShortcut?: Asked<object, { status?: { exist?: boolean } }>;
  addShortcut?: Asked;
  checkFeedSubscribeStatus?: Asked<{ type: string; scene: number }, { status?: boolean }>;
  requestFeedSubscribe?: Asked<{ type: string; scene: number; contentIDs: string[] }, { success?: boolean }>;
  requestSubscribeMessage?: Asked<{ tmplIds: string[] }>;
  reportScene?: Asked<{ sceneId: number; costTime: number }>;
  setClipboardData?: Asked<{ data: string }>;
  getStorageSync?: (key: string) => StoredValue | undefined;
  setStorageSync?: (key: string, value: StoredValue) => void;
  getStorageInfoSync?: () => { keys: string[] };
  removeStorage?: Asked<{ key: string }>;
  clearStorage?: Asked;
}
