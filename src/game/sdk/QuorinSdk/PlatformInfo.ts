import {
  type BackendAppInfo,
  HWNative,
  KDSInfoList,
  NativePlatform,
  PayPlatform,
  ShieldPlatform,
} from './config/SdkConfig';
import { EPlatform } from './EPlatform';

/** Describes this build: its platform, and the app name and version that it sends to the backend server. */
export class PlatformInfo {
  /** Whether this build is for testers. */
  isTest = false;

  constructor(readonly platformId: EPlatform) {}

  get KDS_APP_NAME(): string {
    return this.info?.KDS_APP_NAME ?? '';
  }

  get KDS_VERSION(): string {
    return this.info?.KDS_VERSION ?? '';
  }

  get KdsName(): string {
    return this.KDS_APP_NAME;
  }

  get KdsVersion(): string {
    return this.KDS_VERSION;
  }

  get CHANNEL_NAME(): string | undefined {
    return this.info?.CHANNEL_NAME;
  }

  get isNative(): boolean {
    return this.platformId in NativePlatform;
  }

  /** Whether this build is an app for an app store outside China. */
  get isHWNative(): boolean {
    return this.platformId in HWNative;
  }

  get isShieldPlatform(): boolean {
    return this.platformId in ShieldPlatform;
  }

  /** Whether the game sells products for real money on this platform. If not, these products are hidden. */
  get hasPay(): boolean {
    return !!PayPlatform[this.platformId];
  }

  get isIOS(): boolean {
    return this.isPlatform(EPlatform.NA_IOS) || this.isPlatform(EPlatform.CN_IOS);
  }

  get isWebDev(): boolean {
    return this.isPlatform(EPlatform.WEB_DEV);
  }

  /** Whether this is the web build for players, not the one for testers. */
  get isLive(): boolean {
    return this.isWebDev && !this.isTest;
  }

  get isByteDance(): boolean {
    return this.isPlatform(EPlatform.BYTE_DANCE);
  }

  get isWeChat(): boolean {
    return this.isPlatform(EPlatform.WECHAT_GAME);
  }

  get isKwai(): boolean {
    return this.isPlatform(EPlatform.KWAI_MICRO);
  }

  get isBLMicro(): boolean {
    return this.isPlatform(EPlatform.BL_MICRO);
  }

  get isAlipayMicro(): boolean {
    return this.isPlatform(EPlatform.ALIPAY_MICRO);
  }

  get isQQ(): boolean {
    return this.isPlatform(EPlatform.QQ);
  }

  get isBaiDuGame(): boolean {
    return this.isPlatform(EPlatform.BAIDU);
  }

  get isGoogleAndroid(): boolean {
    return this.isPlatform(EPlatform.GOOGLE_ANDROID);
  }

  private get info(): BackendAppInfo | undefined {
    return KDSInfoList[this.platformId];
  }

  private isPlatform(platform: EPlatform): boolean {
    return this.platformId === platform;
  }
}
