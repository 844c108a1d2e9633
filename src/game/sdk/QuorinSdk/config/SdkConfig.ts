import { EPlatform } from '../EPlatform';
import { createPlatformMap, type PlatformMap } from './PlatformMap';
import { buildSettings } from './settings';

export * from './platformIds';

/**
 * The name of each platform's adapter class, which is also the name of its file in the folder `adapter`. The game can't
 * be built for platforms without such a file.
 */
export const SdkClass: PlatformMap<string> = {
  [EPlatform.WEB_DEV]: 'WebDev',
  [EPlatform.NA_ANDROID]: 'JUHEAndroid',
  [EPlatform.NA_IOS]: 'IOSSdk',
  [EPlatform.WECHAT_GAME]: 'WeChatSdk',
  [EPlatform.BYTE_DANCE]: 'ByteDance',
  [EPlatform.QQ]: 'QQSdk',
  [EPlatform.BAIDU]: 'BaiDuSdk',
  [EPlatform.QTT_GAME]: 'QttGameSdk',
  [EPlatform.JKW_GAME]: 'JkwGameSdk',
  [EPlatform.OPPO_ANDROID]: 'OppoAndroidSdk',
  [EPlatform.OPPP_MICRO]: 'OppoMicroSdk',
  [EPlatform.VIVO_MICRO]: 'VivoMicroSdk',
  [EPlatform.VIVO_ANDROID]: 'VivoAndroidSdk',
  [EPlatform.XIAOMI_ANDROID]: 'XiaomiAndroidSdk',
  [EPlatform.GOOGLE_ANDROID]: 'NativeAndroid',
  [EPlatform.XIAOMI_MICRO]: 'XmMicroSdk',
  [EPlatform.KWAI_MICRO]: 'KwaiSdk',
  [EPlatform.SSJJ_ANDROID]: 'NativeAndroid',
  [EPlatform.MEIZU_MICRO]: 'MeiZuMicroSdk',
  [EPlatform.HUAWEI_MICRO]: 'HuaWeiMicroSdk',
  [EPlatform.TAPTAP_ANDROID]: 'JUHEAndroid',
  [EPlatform.MMY_ANDROID]: 'JUHEAndroid',
  [EPlatform.HYKB_ANDROID]: 'JUHEAndroid',
  [EPlatform.ANDROID_233]: 'JUHEAndroid',
  [EPlatform.AMZ_ANDROID]: 'NativeAndroid',
  [EPlatform.CN_IOS]: 'IOSSdk',
  [EPlatform.FXR_ANDROID]: 'JUHEAndroid',
  [EPlatform.HHR_ANDROID]: 'JUHEAndroid',
  [EPlatform.ALIPAY_MICRO]: 'AlipayMicroSdk',
  [EPlatform.BL_MICRO]: 'BLMicroSdk',
};

/** The platforms that are native Android and iOS apps. */
export const NativePlatform = createPlatformMap(
  1,
  EPlatform.NA_ANDROID,
  EPlatform.FXR_ANDROID,
  EPlatform.HHR_ANDROID,
  EPlatform.NA_IOS,
  EPlatform.OPPO_ANDROID,
  EPlatform.VIVO_ANDROID,
  EPlatform.XIAOMI_ANDROID,
  EPlatform.GOOGLE_ANDROID,
  EPlatform.SSJJ_ANDROID,
  EPlatform.TAPTAP_ANDROID,
  EPlatform.MMY_ANDROID,
  EPlatform.HYKB_ANDROID,
  EPlatform.AMZ_ANDROID,
  EPlatform.CN_IOS,
  EPlatform.ANDROID_233NXH,
  EPlatform.ANDROID_233,
);

/** The native apps for app stores outside China. */
export const HWNative = createPlatformMap(
  1,
  EPlatform.NA_IOS,
  EPlatform.GOOGLE_ANDROID,
  EPlatform.AMZ_ANDROID,
);

export const ShieldPlatform = createPlatformMap(1, EPlatform.WECHAT_GAME, EPlatform.BYTE_DANCE, EPlatform.QQ);

/** Whether the game sells products for real money: 1 = yes, 0 = no. */
export const PayPlatform: PlatformMap<number> = {
  [EPlatform.GOOGLE_ANDROID]: 0,
  [EPlatform.NA_IOS]: 1,
  [EPlatform.KWAI_MICRO]: 0,
  [EPlatform.WEB_DEV]: 0,
};

export const NoSwitchAcount = createPlatformMap(1, EPlatform.WECHAT_GAME);

/** The platforms that also save the player's data on the backend server. */
export const FarDataSaveList: readonly EPlatform[] = [
  EPlatform.BYTE_DANCE,
  EPlatform.WECHAT_GAME,
  EPlatform.GOOGLE_ANDROID,
];

export const TaSdkID = createPlatformMap(
  buildSettings.analyticsId,
  EPlatform.GOOGLE_ANDROID,
  EPlatform.BYTE_DANCE,
);

export const RLAppId = buildSettings.openApiId;
export const AppSecret = buildSettings.openApiSecret;

export interface BackendAppInfo {
  KDS_APP_NAME: string;
  KDS_VERSION: string;
  CHANNEL_NAME?: string;
}

const DISTRIBUTION_CHANNEL_NAMES: PlatformMap<string> = {
  [EPlatform.WECHAT_GAME]: '微信小游戏',
  [EPlatform.WEB_DEV]: 'h5',
  [EPlatform.NA_ANDROID]: '自家聚合安卓',
};

/** Platforms that have an adapter, but no account on the backend server. */
const PLATFORMS_WITHOUT_BACKEND_ACCOUNT = [EPlatform.FXR_ANDROID, EPlatform.HHR_ANDROID];

/**
 * The app name and version that each build sends to the backend server. The launcher may replace the version of its own
 * platform.
 */
export const KDSInfoList: PlatformMap<BackendAppInfo> = Object.fromEntries(
  Object.keys(SdkClass)
    .map((key) => Number(key) as EPlatform)
    .filter((platform) => !PLATFORMS_WITHOUT_BACKEND_ACCOUNT.includes(platform))
    .map((platform) => {
      const info: BackendAppInfo = {
        KDS_APP_NAME: buildSettings.appName,
        KDS_VERSION: buildSettings.appVersion,
      };
      if (DISTRIBUTION_CHANNEL_NAMES[platform]) info.CHANNEL_NAME = DISTRIBUTION_CHANNEL_NAMES[platform];
      return [platform, info];
    }),
);

export const SoftRightHodler = createPlatformMap(
  buildSettings.rightsHolder,
  EPlatform.WEB_DEV,
  EPlatform.BYTE_DANCE,
  EPlatform.OPPP_MICRO,
  EPlatform.VIVO_MICRO,
  EPlatform.KWAI_MICRO,
  EPlatform.ALIPAY_MICRO,
  EPlatform.BL_MICRO,
);

export const SoftICP = createPlatformMap(buildSettings.filingNumber, EPlatform.WEB_DEV, EPlatform.BYTE_DANCE);
