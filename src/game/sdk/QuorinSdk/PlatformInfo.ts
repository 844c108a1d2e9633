import {
  HWNative,
  type KDSInfo,
  KDSInfoList,
  NativePlatform,
  PayPlatform,
  ShieldPlatform,
} from './config/SdkConfig';
import { EPlatform } from './EPlatform';

/** What kind of build this is, and who it is at the back office. */
export class PlatformInfo {
  /** A build for testers. */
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

  /** An app for a store abroad. */
  get isHWNative(): boolean {
    return this.platformId in HWNative;
  }

  get isShieldPlatform(): boolean {
    return this.platformId in ShieldPlatform;
  }

  /** Only then are goods for money shown. */
  get hasPay(): boolean {
    return !!PayPlatform[this.platformId];
  }

  get isIOS(): boolean {
    return this.is(EPlatform.NA_IOS) || this.is(EPlatform.CN_IOS);
  }

  get isWebDev(): boolean {
    return this.is(EPlatform.WEB_DEV);
  }

  /** The web build as players get it. */
  get isLive(): boolean {
    return this.isWebDev && !this.isTest;
  }

  get isByteDance(): boolean {
    return this.is(EPlatform.BYTE_DANCE);
  }

  get isWeChat(): boolean {
    return this.is(EPlatform.WECHAT_GAME);
  }

  get isKwai(): boolean {
    return this.is(EPlatform.KWAI_MICRO);
  }

  get isBLMicro(): boolean {
    return this.is(EPlatform.BL_MICRO);
  }

  get isAlipayMicro(): boolean {
    return this.is(EPlatform.ALIPAY_MICRO);
  }

  get isQQ(): boolean {
    return this.is(EPlatform.QQ);
  }

  get isBaiDuGame(): boolean {
    return this.is(EPlatform.BAIDU);
  }

  get isGoogleAndroid(): boolean {
    return this.is(EPlatform.GOOGLE_ANDROID);
  }

  private get info(): KDSInfo | undefined {
    return KDSInfoList[this.platformId];
  }

  private is(platform: EPlatform): boolean {
    return this.platformId === platform;
  }
}
